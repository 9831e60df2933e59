/*
 * Maps the service's record of a tower to DashboardTower, decides whether its values agree with
 * each other, and derives from them what views show. The descriptions name the keys for the
 * records reader, and the codec for InternetMoment handles the one type with a notation of its
 * own. `isValid` is separate from reading and has to be called on what was read. `status`,
 * `studioMode`, `motif` and `remoteCover` compute their results anew from the fields and store
 * nothing.
 */
#include "sharing/DashboardTower.h"

#include "sharing/DashboardDraft.h"

#include <QRegularExpression>

using namespace Qt::StringLiterals;
using records::field;

void records::Codec<InternetMoment>::read(const Value& value, InternetMoment& into, Reader& reader)
{
    // Stricter than Qt::ISODate, which also takes a date alone or a time without a zone and would
    // read the latter as local time. Seconds and a zone are required here, and fractions of a
    // second are refused.
    static const QRegularExpression form(
        QRegularExpression::anchoredPattern(u"\\d{4}-\\d\\d-\\d\\dT\\d\\d:\\d\\d:\\d\\d(Z|[+-]\\d\\d:?\\d\\d)"_s));
    QString text;
    reader.read(value, text);
    into.time = form.match(text).hasMatch() ? QDateTime::fromString(text, Qt::ISODate) : QDateTime();
    // Catches both a wrong form and a day that doesn't exist: "2026-02-30T08:30:00Z" has the form,
    // but gives no valid QDateTime.
    if (!into.time.isValid())
        reader.refuse("no moment");
}

void records::Codec<InternetMoment>::write(const InternetMoment& value, Writer& writer)
{
    // Written in UTC whatever zone was read: "2026-02-12T09:30:00+01:00" comes out as
    // "2026-02-12T08:30:00Z".
    writer.write(value.time.toUTC().toString(Qt::ISODate));
}

const records::Description<DashboardTower::Version>& DashboardTower::Version::description()
{
    static const records::Description<Version> fields{
        field<&Version::id>("id"),
        field<&Version::version>("version"),
    };
    return fields;
}

const records::Description<DashboardTower::Lifecycle>& DashboardTower::Lifecycle::description()
{
    static const records::Description<Lifecycle> fields{
        field<&Lifecycle::availability>("availability"),
        field<&Lifecycle::isLocked>("isLocked"),
    };
    return fields;
}

const records::Description<DashboardTower::Structure>& DashboardTower::Structure::description()
{
    static const records::Description<Structure> fields{
        field<&Structure::stageCount>("stageCount"),
        field<&Structure::questionCount>("questionCount"),
    };
    return fields;
}

const records::Description<DashboardTower::Performance>& DashboardTower::Performance::description()
{
    static const records::Description<Performance> fields{
        field<&Performance::completedPlayCount>("completedPlayCount"),
        field<&Performance::playerFeedbackScale>("playerFeedbackScale"),
        field<&Performance::playerFeedbackCount>("playerFeedbackCount"),
        field<&Performance::unreadPlayerFeedbackCount>("unreadPlayerFeedbackCount"),
        field<&Performance::playerFeedbackAverage>("playerFeedbackAverage"),
        field<&Performance::uniquePlayerCount>("uniquePlayerCount"),
    };
    return fields;
}

const records::Description<DashboardTower::Eligibility>& DashboardTower::Eligibility::description()
{
    static const records::Description<Eligibility> fields{field<&Eligibility::eligible>("eligible")};
    return fields;
}

const records::Description<DashboardTower>& DashboardTower::description()
{
    using Tower = DashboardTower;
    static const records::Description<Tower> fields{
        field<&Tower::workspaceId>("workspaceId"),
        field<&Tower::title>("title"),
        field<&Tower::category>("category"),
        field<&Tower::gameMode>("gameMode"),
        field<&Tower::coverImageUrl>("coverImageUrl"),
        field<&Tower::coverColor>("coverColor"),
        field<&Tower::familyUpdatedAt>("familyUpdatedAt"),
        field<&Tower::derivedWorkState>("derivedWorkState"),
        field<&Tower::displayVersionId>("displayVersionId"),
        field<&Tower::displayVersion>("displayVersion"),
        field<&Tower::liveVersion>("liveVersion"),
        field<&Tower::lifecycle>("lifecycle"),
        field<&Tower::structure>("structure"),
        field<&Tower::performance>("performance"),
        field<&Tower::submitEligibility>("submitEligibility"),
    };
    return fields;
}

// Doubles hold whole numbers without gaps up to 2^53, so the largest count to pass is
// 9007199254740991. Negative ones fail.
bool isSafeCount(qint64 count) { return count >= 0 && count < qint64(1) << 53; }

// An average of 0 from 3 ratings passes, since 0 is on the scale; an average without ratings
// fails, and so do ratings without an average. NaN fails both comparisons.
bool isRating(const std::optional<double>& average, qint64 ratings)
{
    return average ? ratings >= 1 && *average >= 0 && *average <= 10 : ratings == 0;
}

bool DashboardTower::isValid() const
{
    constexpr qsizetype longestID = 128;
    const Performance& plays = performance;
    // A missing number of unique players counts as 0 here and so passes.
    const qint64 counts[] = {structure.stageCount,      structure.questionCount,
                             plays.completedPlayCount,  plays.unreadPlayerFeedbackCount,
                             plays.playerFeedbackCount, plays.uniquePlayerCount.value_or(0)};
    // The displayed version is named twice in the record, and both ids have to agree. Versions
    // count from 1, so a Version left at its default of 0 is refused. The feedback scale has to be
    // 10 because `isRating` measures averages against that.
    return !workspaceId.isEmpty() && characterCount(workspaceId) <= longestID && !displayVersionId.isEmpty()
           && sameText(displayVersionId, displayVersion.id) && displayVersion.version >= 1
           && (!liveVersion || liveVersion->version >= 1)
           && std::all_of(std::begin(counts), std::end(counts), isSafeCount)
           && plays.playerFeedbackCount >= plays.unreadPlayerFeedbackCount && plays.playerFeedbackScale == 10
           && isRating(plays.playerFeedbackAverage, plays.playerFeedbackCount);
}

QString DashboardTower::status() const
{
    // Comes before the work state, since a pending deletion outweighs it: a draft marked for
    // deletion shows as the latter.
    if (lifecycle.availability == Availability::deletionPending)
        return u"Zur Löschung vorgemerkt"_s;
    switch (derivedWorkState) {
    case State::draft: return u"Entwurf"_s;
    case State::changesRequired: return u"Änderungen nötig"_s;
    case State::adminRevision: return u"Von der Moderation überarbeitet"_s;
    case State::inReview: return u"In Prüfung"_s;
    // Only live towers get past the switch. With the pending deletion dealt with above, online and
    // offline are all that is left to tell apart.
    case State::live: break;
    }
    return lifecycle.availability == Availability::online ? u"Veröffentlicht"_s : u"Offline"_s;
}

std::optional<StudioMode> DashboardTower::studioMode() const
{
    // Searches backwards through the names that the free function `gameMode` gives; the member of
    // that name hides it, hence the `::`. Modes unknown to the service have an empty name, so
    // without the check for emptiness a tower with no mode would match the first of them.
    for (const StudioMode mode : records::allCases<StudioMode>)
        if (!gameMode.isEmpty() && gameMode == ::gameMode(mode))
            return mode;
    return std::nullopt;
}

DashboardCover DashboardTower::motif(const WebService& service) const
{
    // A build that knows of no service can't ask for covers, but this one is among its own pictures.
    const QUrl cover = service.host.isEmpty() ? QUrl(coverImageUrl.value_or(QString())) : coverURL(service);
    // Sakura is also the answer for a missing or refused cover, whose URL has an empty path.
    return cover.path().contains("/momiji-tower/"_L1) ? DashboardCover::momiji : DashboardCover::sakura;
}

QUrl DashboardTower::remoteCover(const WebService& service) const
{
    const QUrl cover = coverURL(service);
    // Of the paths that `dashboardCoverURL` accepts, only its presets begin with "/assets/". The
    // others lead to uploaded covers and are returned for fetching.
    return cover.path().startsWith("/assets/"_L1) ? QUrl() : cover;
}
