/*
 * Decides whether an activity can be played and tells the author what is missing. ready is the
 * strict answer: it asks listProblem first, then wants distinct texts, and for pairs and
 * categories goes on to the links or groups. The other methods give single reasons, in an order
 * that lets the most specific message win.
 */
#include "questions/activity/QuizActivityState.h"

namespace {

using Rows = QList<QuizActivityState::Item>;

QSet<QUuid> ids(const Rows& rows)
{
    QSet<QUuid> ids;
    for (const auto& row : rows)
        ids.insert(row.id);
    return ids;
}

// Wants a one-to-one match. Three items need three partners and three links; since the keys of a
// map differ, equal sets of ids then also prove that no id stands twice among the items or
// partners.
bool paired(const QuizActivityState& state)
{
    QSet<QUuid> terms, counterparts;
    for (const auto& [term, counterpart] : state.links) {
        terms.insert(term);
        counterparts.insert(counterpart);
    }
    return state.partners.size() == state.items.size() && state.links.size() == std::size_t(state.partners.size())
           && counterparts.size() == state.partners.size() && terms == ids(state.items)
           && counterparts == ids(state.partners) && distinctTexts(state.partners);
}

// Each element must name a category that still exists; one that is open, or whose category is
// gone, keeps the activity from being ready.
bool sorted(const QuizActivityState& state)
{
    const QSet<QUuid> categories = ids(state.groups);
    return ids(state.items).size() == state.items.size() && !state.groupLimitProblem()
           && categories.size() == state.groups.size() && distinctTexts(state.groups)
           && std::all_of(state.items.begin(), state.items.end(),
                          [&](const auto& item) { return item.group && categories.contains(*item.group); });
}

} // namespace

qint64 QuizActivityState::maximumTop() const
{
    // Where only the choice counts, at least one row must be a wrong one.
    return ordered ? items.size() : std::max<qint64>(0, items.size() - 1);
}

// With five items, top may be 1 to 5 where the order counts, but 1 to 4 where only the choice
// does.
bool QuizActivityState::validTop() const { return top > 0 && top <= maximumTop(); }

std::optional<QString> QuizActivityState::listProblem(QuizActivityKind kind) const
{
    // Other kinds have no problem reported here; ready checks their number of items itself.
    if (kind != QuizActivityKind::order && kind != QuizActivityKind::ranking)
        return std::nullopt;
    if (items.size() < 2 || items.size() > itemLimit(kind))
        return QStringLiteral("Die Liste braucht 2 bis %1 Elemente.").arg(itemLimit(kind));
    if (kind == QuizActivityKind::order || validTop())
        return std::nullopt;
    // Tells apart the one case that maximumTop forbids just because the order doesn't count: four
    // items and top 4.
    if (!ordered && top == items.size())
        return QStringLiteral("Bei „Nur Auswahl“ muss mindestens ein Element außerhalb der Top-Plätze bleiben.");
    return QStringLiteral("Wähle eine gültige Anzahl an Spitzenplätzen.");
}

std::optional<QString> QuizActivityState::groupLimitProblem() const
{
    if (groups.size() < 2)
        return QStringLiteral("Lege mindestens zwei Kategorien an.");
    if (groups.size() > groupLimit)
        return QStringLiteral("Entferne überzählige Kategorien. Maximal %1 sind möglich.").arg(groupLimit);
    return std::nullopt;
}

std::optional<QString> QuizActivityState::repeatProblem(QuizActivityKind kind) const
{
    if (const auto item = ::repeatProblem(items))
        return item;
    if (kind == QuizActivityKind::categories)
        return ::repeatProblem(groups);
    const auto partner = kind == QuizActivityKind::pairs ? ::repeatProblem(partners) : std::nullopt;
    return partner ? std::optional(*partner + QStringLiteral(" Gehören mehrere Begriffe dazu, nimm „Kategorisieren“."))
                   : std::nullopt;
}

bool QuizActivityState::ready(QuizActivityKind kind) const
{
    if (listProblem(kind) || !distinctTexts(items))
        return false;
    if (kind != QuizActivityKind::pairs && kind != QuizActivityKind::categories)
        return true;
    return items.size() >= 2 && items.size() <= itemLimit(kind)
           && (kind == QuizActivityKind::pairs ? paired(*this) : sorted(*this));
}
