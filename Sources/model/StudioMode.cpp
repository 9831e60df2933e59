/*
 * Gives each mode its symbol, colour and description from a fixed table.
 */
#include "model/StudioMode.h"

using namespace Qt::StringLiterals;

const StudioModeInfo& info(StudioMode mode)
{
    static const StudioModeInfo table[] = {
        {u"rectangle.stack"_s, ThemeColor::sky, u"Eine Runde, Frage für Frage."_s},
        {u"square.3.layers.3d"_s, ThemeColor::accent, u"Bündle Fragen zu Etagen und verbinde sie."_s},
        {u"mic"_s, ThemeColor::orchid, u"Plane eine Live-Runde, die du selbst leitest."_s},
        {u"globe.europe.africa"_s, ThemeColor::lagoon, u"Verbinde Orte und Rätsel zu einer Reise."_s},
    };
    // This checks the number of rows only. Their order must follow the enum, whose value is the
    // index: moderated is 2, the "mic" row.
    static_assert(std::size(table) == records::allCases<StudioMode>.size());
    return table[std::size_t(mode)];
}
