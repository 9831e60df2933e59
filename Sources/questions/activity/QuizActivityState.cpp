/*
 * Creates and edits the rows of an activity and describes its fields for the records. Items,
 * partners and groups are separate lists, tied together only by ids, so an edit to one has to keep
 * links and top in step. For pairs, append adds a term, its partner and their link together, and
 * remove takes them away together.
 */
#include "questions/activity/QuizActivityState.h"

#include "questions/classic/QuizDefinition.h"

namespace {

using Item = QuizActivityState::Item;

auto find(const QList<Item>& rows, const QUuid& id)
{
    return std::find_if(rows.begin(), rows.end(), [&](const Item& row) { return row.id == id; });
}

bool holds(const QList<Item>& rows, const QUuid& id) { return find(rows, id) != rows.end(); }

/// The lowest colour that none of the rows has.
qint64 freeColor(const QList<Item>& rows)
{
    // Colours 0, 1 and 3 in use give 2, so a colour freed by a removed row is taken again before a
    // new one is begun.
    QSet<qint64> used;
    for (const Item& row : rows)
        used.insert(row.color);
    qint64 color = 0;
    while (used.contains(color))
        ++color;
    return color;
}

} // namespace

QuizActivityState QuizActivityState::starter(QuizActivityKind kind)
{
    QuizActivityState state;
    // Two groups are the fewest that groupLimitProblem accepts.
    if (kind == QuizActivityKind::categories)
        state.groups = {Item(), Item()};
    for (int i = 0; i < 4; ++i)
        state.append(kind);
    return state;
}

QuizActivityState QuizActivityState::pairing(const QList<QuizDefinition>& definitions)
{
    QuizActivityState state;
    // Checked up front because append silently refuses beyond the limit; the loop would then
    // overwrite the texts of the last pair.
    if (definitions.size() < 2 || definitions.size() > itemLimit(QuizActivityKind::pairs))
        return state;
    for (const QuizDefinition& definition : definitions) {
        state.append(QuizActivityKind::pairs);
        state.items.last().text = definition.term;
        state.partners.last().text = definition.definition;
    }
    return state;
}

void QuizActivityState::append(QuizActivityKind kind)
{
    if (items.size() >= itemLimit(kind))
        return;
    items.append(Item{.color = freeColor(items)});
    if (kind == QuizActivityKind::pairs) {
        partners.append(Item());
        // New pairs are linked at once, so author edits start from a complete matching that
        // connect merely rearranges.
        links[items.last().id] = partners.last().id;
    }
}

void QuizActivityState::addGroup()
{
    if (groups.size() < groupLimit)
        groups.append(Item());
}

void QuizActivityState::remove(QUuid item, QuizActivityKind kind)
{
    // At least two items remain, the fewest that can be ordered or paired.
    if (items.size() < 3)
        return;
    const auto withId = [](const QUuid& id) { return [id](const Item& row) { return row.id == id; }; };
    items.removeIf(withId(item));
    // extract removes the link and hands over its partner's id in one step, so no link is left
    // that points from a missing term.
    if (const auto link = links.extract(item); link && kind == QuizActivityKind::pairs)
        partners.removeIf(withId(link.mapped()));
    // Runs after the removal, as maximumTop counts the remaining rows. In a ranking by choice with
    // four items and top 3, removing one leaves three items and lowers top to 2.
    top = std::min(top, kind == QuizActivityKind::ranking ? maximumTop() : qint64(items.size()));
}

void QuizActivityState::move(QUuid item, qsizetype to)
{
    const auto row = find(items, item);
    // A target outside the list is ignored, not moved to the nearest end.
    if (row != items.cend() && to >= 0 && to < items.size())
        items.move(row - items.cbegin(), to);
}

void QuizActivityState::connect(QUuid item, QUuid partner)
{
    if (!holds(items, item) || !holds(partners, partner))
        return;
    // Links are keyed by term, so finding who has a partner takes a search through the values.
    const auto owner =
        std::find_if(links.begin(), links.end(), [&](const auto& link) { return link.second == partner; });
    // Frees the partner before it is given away, so that it doesn't end up with two terms. With
    // A–1 and B–2, connecting A to 2 gives B the 1. Had A no link, B would be left open.
    // Connecting a term to the partner it already has changes nothing.
    if (owner != links.end()) {
        if (const auto former = links.find(item); former != links.end())
            owner->second = former->second;
        else
            links.erase(owner);
    }
    links[item] = partner;
}

const records::Description<QuizActivityState::Item>& QuizActivityState::Item::description()
{
    // Built on the first call and shared by later ones.
    static const records::Description<Item> fields{
        records::field<&Item::id>("id"),
        records::field<&Item::text>("text"),
        records::field<&Item::group>("group"),
        records::field<&Item::color>("color"),
    };
    return fields;
}

const records::Description<QuizActivityState>& QuizActivityState::description()
{
    static const records::Description<QuizActivityState> fields{
        records::field<&QuizActivityState::items>("items"),   records::field<&QuizActivityState::partners>("partners"),
        records::field<&QuizActivityState::groups>("groups"), records::field<&QuizActivityState::links>("links"),
        records::field<&QuizActivityState::top>("top"),       records::field<&QuizActivityState::ordered>("ordered"),
    };
    return fields;
}
