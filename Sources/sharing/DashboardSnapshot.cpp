/*
 * Turns the bytes of the web service's answer into a DashboardSnapshot, or into the reason why
 * there is none. `decode` checks the size, has the records reader fill an Envelope by the
 * descriptions given here, and lets `Envelope::isValid` judge the whole before a snapshot is made
 * of it. That check asks the towers and the summary, and the summary asks its highlights.
 * Afterwards `coverage` tells from the cursor and the total how much of the list the items are.
 */
#include "sharing/DashboardSnapshot.h"

using namespace Qt::StringLiterals;
using records::field;

namespace {

/// The document as it comes.
struct Envelope {
    bool success = false;
    // Kept apart from an empty list: `isValid` wants items or a summary, and an empty list counts
    // as items.
    std::optional<QList<DashboardTower>> items;
    std::optional<DashboardSummary> summary;
    std::optional<qint64> total;
    std::optional<bool> hasNextPage;
    std::optional<QString> nextCursor;

    bool isValid() const;
    static const records::Description<Envelope>& description();
};

const records::Description<Envelope>& Envelope::description()
{
    // Built at the first call and shared from then on, so the reference stays good. The strings
    // are the document's keys, whatever the members are called.
    static const records::Description<Envelope> fields{
        field<&Envelope::success>("success"),         field<&Envelope::items>("items"),
        field<&Envelope::summary>("summary"),         field<&Envelope::total>("total"),
        field<&Envelope::hasNextPage>("hasNextPage"), field<&Envelope::nextCursor>("nextCursor"),
    };
    return fields;
}

bool isCursor(const QString& cursor)
{
    // An empty cursor is refused like one of more than 4000 characters.
    return !cursor.isEmpty() && characterCount(cursor) <= DashboardSnapshot::longestCursor;
}

bool Envelope::isValid() const
{
    constexpr qsizetype page = 50;
    const QList<DashboardTower> towers = items.value_or(QList<DashboardTower>());
    // Ids are compared as `composed` gives them. A duplicate leaves the set smaller than the list,
    // say 2 ids for 3 towers, and the comparison of sizes below fails.
    QSet<QString> known;
    for (const DashboardTower& tower : towers)
        known.insert(composed(tower.workspaceId));
    // A missing hasNextPage counts as false and has to agree with the cursor: true without a
    // cursor fails, and so does a cursor without true. The total may exceed the page, as 120 does
    // with 50 towers, but not fall below it.
    return success && (items || summary) && towers.size() <= page && known.size() == towers.size()
        && std::all_of(towers.begin(), towers.end(), [](const DashboardTower& tower) { return tower.isValid(); })
        && (!summary || summary->isValid()) && (!total || (isSafeCount(*total) && *total >= towers.size()))
        && hasNextPage.value_or(false) == nextCursor.has_value() && (!nextCursor || isCursor(*nextCursor));
}

} // namespace

QString sentence(SnapshotProblem problem)
{
    return problem == SnapshotProblem::unreadable ? u"Das sind keine lesbaren Brindor-Daten."_s
                                                  : u"Ungültige Brindor-Daten."_s;
}

const records::Description<DashboardHighlight>& DashboardHighlight::description()
{
    using Highlight = DashboardHighlight;
    static const records::Description<Highlight> fields{
        field<&Highlight::workspaceId>("workspaceId"),
        field<&Highlight::versionId>("versionId"),
        field<&Highlight::title>("title"),
        field<&Highlight::category>("category"),
        field<&Highlight::coverImageUrl>("coverImageUrl"),
        field<&Highlight::coverColor>("coverColor"),
        field<&Highlight::availability>("availability"),
        field<&Highlight::completedPlayCount>("completedPlayCount"),
        field<&Highlight::ratingCount>("ratingCount"),
        field<&Highlight::ratingAverage>("ratingAverage"),
    };
    return fields;
}

const records::Description<DashboardSummary>& DashboardSummary::description()
{
    using Summary = DashboardSummary;
    static const records::Description<Summary> fields{
        field<&Summary::towerCount>("towerCount"),
        field<&Summary::completedPlayCount>("completedPlayCount"),
        field<&Summary::ratingCount>("ratingCount"),
        field<&Summary::ratingScale>("ratingScale"),
        field<&Summary::minimumHighlightRatings>("minimumHighlightRatings"),
        field<&Summary::ratingAverage>("ratingAverage"),
        field<&Summary::mostPlayed>("mostPlayed"),
        field<&Summary::bestRated>("bestRated"),
    };
    return fields;
}

bool DashboardHighlight::isValid() const
{
    // A tower waiting for its deletion is no highlight, though the list of items may hold one.
    return !workspaceId.isEmpty() && !versionId.isEmpty() && availability != DashboardTower::Availability::deletionPending
        && isSafeCount(completedPlayCount) && isSafeCount(ratingCount) && isRating(ratingAverage, ratingCount);
}

bool DashboardSummary::isValid() const
{
    // Only a scale of 10 and a minimum of 5 pass. `isRating` takes averages up to 10 for granted,
    // and the check of bestRated below uses the minimum.
    if (ratingScale != 10 || minimumHighlightRatings != 5 || !isSafeCount(towerCount) || !isSafeCount(completedPlayCount)
        || !isSafeCount(ratingCount) || !isRating(ratingAverage, ratingCount))
        return false;
    const auto holds = [this](qint64 towers, qint64 plays, qint64 ratings) {
        return towerCount >= towers && completedPlayCount >= plays && ratingCount >= ratings;
    };
    // Each highlight has to fit into the totals by itself. Its own `isValid` comes first and
    // bounds the counts that are added up at the end.
    for (const auto& highlight : {mostPlayed, bestRated})
        if (highlight && !(highlight->isValid() && holds(1, highlight->completedPlayCount, highlight->ratingCount)))
            return false;
    if (mostPlayed && mostPlayed->completedPlayCount < 1)
        return false;
    if (bestRated && bestRated->ratingCount < minimumHighlightRatings)
        return false;
    // Two different towers have to fit into the totals together: with 30 and 20 plays, the author
    // needs at least 50 plays and 2 towers. Where one tower is both, a sum would count it twice.
    // Valid counts lie below 2^53, so adding two can't overflow.
    return !mostPlayed || !bestRated || sameText(mostPlayed->workspaceId, bestRated->workspaceId)
        || holds(2, mostPlayed->completedPlayCount + bestRated->completedPlayCount,
                 mostPlayed->ratingCount + bestRated->ratingCount);
}

tl::expected<DashboardSnapshot, SnapshotProblem> DashboardSnapshot::decode(QByteArrayView document)
{
    // Measured before reading, so that an oversized document is never parsed. Exactly 8 MiB still
    // pass.
    if (document.size() > byteLimit)
        return tl::unexpected(SnapshotProblem::invalidResponse);
    const std::string_view bytes(document.data(), std::size_t(document.size()));
    auto read = records::read<Envelope>(bytes);
    if (!read)
        return tl::unexpected(SnapshotProblem::unreadable);
    if (!read->isValid())
        return tl::unexpected(SnapshotProblem::invalidResponse);
    // An answer with only a summary is valid and gives an empty list here.
    return DashboardSnapshot{read->items.value_or(QList<DashboardTower>()), read->summary, read->total, read->nextCursor};
}

DashboardSnapshot::Coverage DashboardSnapshot::coverage() const
{
    if (hasNextPage())
        return Coverage::partial;
    if (!total)
        return Coverage::unknown;
    // The total covers all pages: a last page of 10 towers out of 60 has no cursor and is still
    // partial.
    return *total == items.size() ? Coverage::complete : Coverage::partial;
}
