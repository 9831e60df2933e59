/*
 * Makes the shuffled copy that a player arranges and scores what comes back. Rows keep their ids
 * in the copy, so score can find each one in the solution again, wherever the player put it. trial
 * calls score in turn to notice a shuffle that is already right.
 */
#include "questions/activity/QuizActivityState.h"
#include "SceneCore/brindor_scene.h"

namespace {

/// What the row at this place of the reply earns.
double credit(const QuizActivityState& solution, const QuizActivityState& reply, qsizetype place, QuizActivityKind kind)
{
    const auto& row = reply.items[place];
    // The row's place in the solution is its correct rank, so the items must still be in the
    // author's order here. A row that the solution doesn't know earns nothing.
    const auto authored =
        std::find_if(solution.items.begin(), solution.items.end(), [&](const auto& item) { return item.id == row.id; });
    if (authored == solution.items.end())
        return 0;
    switch (kind) {
    case QuizActivityKind::order: return authored - solution.items.begin() == place;
    case QuizActivityKind::ranking:
        // Ranks count from 1, places from 0, hence the added ones.
        return bre_rank_credit(qint32(authored - solution.items.begin() + 1), qint32(place + 1), qint32(solution.top),
                               solution.ordered);
    case QuizActivityKind::pairs: {
        const auto link = solution.links.find(row.id);
        const auto given = reply.links.find(row.id);
        return link != solution.links.end() && given != reply.links.end() && link->second == given->second;
    }
    // An open element earns nothing, even if the solution left it open too.
    case QuizActivityKind::categories: return row.group && row.group == authored->group;
    case QuizActivityKind::pictures:
    case QuizActivityKind::risk: break;
    }
    return 0;
}

/// Whether each term stands beside its own counterpart.
bool sideBySide(const QuizActivityState& solution, const QuizActivityState& shown)
{
    // Lists of different lengths are not equal, so a partner too many or too few also gives false.
    return std::equal(shown.items.begin(), shown.items.end(), shown.partners.begin(), shown.partners.end(),
                      [&](const auto& item, const auto& partner) {
                          const auto link = solution.links.find(item.id);
                          return link != solution.links.end() && link->second == partner.id;
                      });
}

} // namespace

QuizActivityState QuizActivityState::trial(QuizActivityKind kind, QRandomGenerator& random) const
{
    QuizActivityState copy = *this;
    std::shuffle(copy.items.begin(), copy.items.end(), random);
    std::shuffle(copy.partners.begin(), copy.partners.end(), random);
    // Where chance has left the solution, the first row goes to the end.
    const auto turn = [](QList<Item>& rows) { std::rotate(rows.begin(), rows.begin() + 1, rows.end()); };
    // An empty or invalid list scores 0 and is therefore not turned, which matters because the
    // rotation needs at least one row. In a ranking by choice alone, the first row moves out of
    // the top places, as top is less than the number of items.
    if ((kind == QuizActivityKind::order || kind == QuizActivityKind::ranking) && score(copy, kind) == 1)
        turn(copy.items);
    // Moving the partners on by one parts each pair: A B C beside a b c becomes A B C beside b c
    // a.
    if (copy.partners.size() > 2 && sideBySide(*this, copy)) // two pairs would always lie crosswise
        turn(copy.partners);
    qint64 color = 0;
    for (Item& item : copy.items) {
        item.group.reset();
        // Colours are dealt anew in the shuffled order, since the author's colours would travel
        // with the rows and could hint at their former order.
        item.color = color++;
    }
    copy.links.clear();
    return copy;
}

double QuizActivityState::score(const QuizActivityState& reply, QuizActivityKind kind) const
{
    // Also keeps the division below from meeting zero, as a ranking that passes has a top of at
    // least 1.
    if (items.isEmpty() || listProblem(kind))
        return 0;
    const qsizetype places = kind == QuizActivityKind::ranking ? top : items.size();
    double points = 0;
    // Places that the reply leaves out still count in the divisor: two right rows of four give
    // 0.5.
    for (qsizetype place = 0; place < std::min(places, reply.items.size()); ++place)
        points += credit(*this, reply, place, kind);
    return points / double(places);
}

double QuizActivityState::definitionScore(const QuizActivityState& reply) const
{
    // Compares the whole maps, so one missing, extra or wrong link makes it 0.
    return ready(QuizActivityKind::pairs) && reply.links == links;
}
