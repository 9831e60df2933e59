/*
 * Reads a snapshot of towers from a file on a worker and turns it into the texts that views show.
 * An import is a child of its dashboard. read starts a coroutine that replaces m_snapshot when it
 * succeeds, and changed tells the views to ask again. The getters compute from that snapshot on
 * each call, so no derived value has to be kept in step with it.
 */
#include "sharing/views/TowerImport.h"

#include "platform/Numbers.h"
#include "platform/Tasks.h"
#include "platform/Worker.h"

#include <QCoroFuture>

using namespace Qt::StringLiterals;

QString ratingText(const std::optional<double>& average)
{
    return average ? numberText(*average, 1, 1) + u" / 10"_s : u"Noch keine Bewertung"_s;
}

TowerEntry::TowerEntry(const DashboardTower& tower)
    : id(tower.workspaceId), title(tower.title), motif(url(tower.motif())), cover(tower.remoteCover()),
      locked(tower.lifecycle.isLocked.value_or(false))
{
    using Availability = DashboardTower::Availability;
    const auto versionText = [](qint64 number, const QString& state) { return u"Version %1 · %2"_s.arg(number).arg(state); };
    const auto& plays = tower.performance;
    const Availability availability = tower.lifecycle.availability;
    if (const auto known = tower.studioMode())
        mode = records::textOf(*known);
    version = versionText(tower.displayVersion.version, tower.status());
    summary = versionText(tower.displayVersion.version, locked ? u"Gesperrt"_s : tower.status());
    // Named only when it differs from the version displayed: with 4 displayed and 3 live this
    // reads "Version 3 · Online", with both at 4 it stays empty.
    if (tower.liveVersion && tower.liveVersion->version != tower.displayVersion.version
        && availability != Availability::deletionPending)
        published = versionText(tower.liveVersion->version,
                                availability == Availability::online ? u"Online"_s : u"Offline"_s);
    if (tower.derivedWorkState == DashboardTower::State::draft && tower.submitEligibility) {
        eligible = tower.submitEligibility->eligible;
        eligibility = eligible ? u"Bereit zur Prüfung"_s : u"Noch nicht einreichbar"_s;
    }
    content = u"%1  ·  %2 Fragen"_s.arg(tower.category, countText(tower.structure.questionCount));
    // The local reference plays hides the member of that name, hence this->.
    this->plays.append(u"%1 abgeschlossene Spiele"_s.arg(countText(plays.completedPlayCount)));
    if (plays.uniquePlayerCount)
        this->plays.append(u"%1 verschiedene Spieler"_s.arg(countText(*plays.uniquePlayerCount)));
    rating = ratingText(plays.playerFeedbackAverage);
    ratings = u"%1 Bewertungen · %2 ungelesen"_s.arg(countText(plays.playerFeedbackCount),
                                                     countText(plays.unreadPlayerFeedbackCount));
}

TowerImport& TowerImport::of(DashboardState& dashboard)
{
    // Finds the import that an earlier call made, so a dashboard gets no second one. A new one is
    // owned by the dashboard, its QObject parent.
    auto* known = dashboard.findChild<TowerImport*>(QString(), Qt::FindDirectChildrenOnly);
    return known ? *known : *new TowerImport(dashboard);
}

QList<TowerEntry> TowerImport::towers() const
{
    QList<TowerEntry> entries;
    if (m_snapshot)
        for (const DashboardTower& tower : m_snapshot->items)
            entries.append(TowerEntry(tower));
    return entries;
}

QString TowerImport::gap() const
{
    // No snapshot counts as complete, so there is no warning before anything is loaded.
    switch (m_snapshot ? m_snapshot->coverage() : DashboardSnapshot::Coverage::complete) {
    case DashboardSnapshot::Coverage::complete: break;
    case DashboardSnapshot::Coverage::partial: return u"Der Import zeigt nur einen Teil deiner Tower."_s;
    case DashboardSnapshot::Coverage::unknown:
        return u"Gesamtzahl unbekannt. Der Import kann unvollständig sein."_s;
    }
    return {};
}

QList<double> TowerImport::figures() const
{
    const DashboardSummary summary = this->summary();
    return {double(summary.ratingCount), double(summary.completedPlayCount), double(summary.towerCount)};
}

void TowerImport::read(const QUrl& file) { detach(take(file, ++m_import)); }

void TowerImport::remove()
{
    // A read that is still under way finds another number when it returns and drops its result, so
    // it can't bring back what was removed here.
    ++m_import;
    m_snapshot.reset();
    emit changed();
}

QCoro::Task<> TowerImport::take(QUrl file, int import)
{
    static Worker reader(2); // a file on a slow drive holds up no other
    using Result = tl::expected<DashboardSnapshot, std::variant<FileProblem, SnapshotProblem>>;
    const QPointer self(this);
    // The job takes only the path, by value, and so touches nothing of this object while it runs.
    const auto reading = reader.run([path = file.toLocalFile()]() -> Result {
        const auto document = readWhileItComes(path, DashboardSnapshot::byteLimit);
        if (!document)
            return tl::unexpected(document.error());
        auto snapshot = DashboardSnapshot::decode(*document);
        if (!snapshot)
            return tl::unexpected(snapshot.error());
        return std::move(*snapshot);
    });
    const Result read = co_await reading;
    // If read 1 ends after read 2 has begun, 1 is not 2 and it leaves both snapshot and error
    // alone. self is asked first because m_import is a member.
    if (!self || import != m_import)
        co_return;
    if (!read) {
        // The snapshot from before stays in place when a new file can't be read.
        m_dashboard.setError(sentence(read.error()));
        co_return;
    }
    m_snapshot = *read;
    emit changed();
}
