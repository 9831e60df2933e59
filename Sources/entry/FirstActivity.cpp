/*
 * Maps each first activity to its look, its start page and the shape of the paper's notch. No
 * choice is valid too and gives a default start and a notch halfway down.
 */
#include "entry/FirstActivity.h"

using namespace Qt::StringLiterals;

const FirstActivityInfo& info(FirstActivity activity)
{
    using enum PersonalStart::Destination;
    // Rows are found by the enum's value, so they must keep its order. The assertion below only
    // notices a wrong number of rows, not swapped ones.
    static const FirstActivityInfo table[] = {
        {u"book.pages"_s, QColor(0x06, 0x5A, 0x58), learning},
        {u"person.crop.rectangle.stack"_s, QColor(0x84, 0x3B, 0x16), learning},
        {u"gamecontroller"_s, QColor(0x68, 0x39, 0x89), dashboard},
        {u"square.and.pencil"_s, QColor(0x12, 0x55, 0x79), dashboard},
    };
    static_assert(std::size(table) == records::allCases<FirstActivity>.size());
    return table[std::size_t(activity)];
}

PersonalStart startOf(const std::optional<FirstActivity>& activity)
{
    PersonalStart start;
    if (activity)
        start.preferred = info(*activity).destination;
    return start;
}

ActivityWave::ActivityWave(const std::optional<FirstActivity>& activity) : center(0.5), depth(1)
{
    if (!activity)
        return;
    // The centres go down the sheet in the order of the list, from 0.18 for the first activity to
    // 0.82 for the last.
    switch (*activity) {
    case FirstActivity::practice: center = 0.18, depth = 0.85; break;
    case FirstActivity::prepare: center = 0.4, depth = 1.14; break;
    case FirstActivity::play: center = 0.6, depth = 0.94; break;
    case FirstActivity::create: center = 0.82, depth = 1.05; break;
    }
}
