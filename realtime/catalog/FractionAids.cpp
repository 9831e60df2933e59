/*
 * Builds the German help texts for a sum n/d + 1/2d, and for the graphic also the marked section
 * of a number line. explain() picks one builder by kind. The step decides whether the help aims at
 * the expanded numerator alone or at the whole sum. Nothing is stored, so equal arguments give
 * equal help.
 */
#include "realtime/catalog/FractionAids.h"

namespace catalog::fraction_aids {

namespace {

using assistance::Aid;
using assistance::Kind;
using assistance::NumberLine;

/// The numbers of a sum n/d + 1/2d as texts.
struct Texts {
    explicit Texts(fraction_core::Sum sum)
        : n(std::to_string(sum.n)),
          d(std::to_string(sum.d)),
          twice_n(std::to_string(2 * sum.n)),
          twice_d(std::to_string(2 * sum.d)),
          first(n + "/" + d),
          expanded(twice_n + "/" + twice_d),
          total(std::to_string(2 * sum.n + 1) + "/" + twice_d)
    {
    }
    // The order matters: members are initialised as declared here, and the last three are put
    // together from those before them.
    std::string n, d, twice_n, twice_d, first, expanded, total;
};

Aid graphic(fraction_core::Sum sum, bool expanding)
{
    const Texts text(sum);
    const std::string counted =
        "Zähle von 0 bis " + text.first + ". Der Abschnitt umfasst " + text.twice_n + " Schritte.";
    const std::string added =
        "Starte bei " + text.first + " = " + text.expanded + ". Gehe einen Schritt nach rechts bis " + text.total + ".";
    const std::string steps = "Von 0 bis 1 sind es " + text.twice_d + " gleich große Schritte. Jeder Schritt ist 1/"
                              + text.twice_d + " lang.";
    // The line has 2d steps from 0 to 1. For 2/5 + 1/10, expanding marks 0 to 4 of 10 steps, and
    // adding marks the one step from 4 to 5.
    const NumberLine line =
        expanding ? NumberLine{2 * sum.d, 0, 2 * sum.n, {}} : NumberLine{2 * sum.d, 2 * sum.n, 2 * sum.n + 1, {}};
    return {Kind::graphic, "Am Zahlenstrahl", {expanding ? counted : added, steps}, line};
}

Aid solution(fraction_core::Sum sum, bool expanding)
{
    const Texts text(sum);
    Aid aid{Kind::solution, "Schritt für Schritt", {}, {}};
    aid.lines = {"Erweitere " + text.first + " auf den Nenner " + text.twice_d
                     + ". Multipliziere oben und unten mit 2.",
                 "(" + text.n + " × 2) / (" + text.d + " × 2) = " + text.expanded};
    // Both cases share the expansion. While expanding, the help ends with the missing numerator, 4
    // for 2/5, and doesn't reveal the total 5/10.
    if (expanding) {
        aid.lines.push_back("In die Lücke gehört " + text.twice_n + ".");
    } else {
        aid.lines.push_back("Addiere die Zähler. Der Nenner bleibt " + text.twice_d + ".");
        aid.lines.push_back(text.expanded + " + 1/" + text.twice_d + " = " + text.total);
    }
    return aid;
}

Aid basics(fraction_core::Sum sum)
{
    // Basics don't depend on the step. They lead up to the doubling but leave its result to the
    // learner.
    const Texts text(sum);
    return {Kind::basics,
            "Erweitern üben",
            {"Teile jedes Stück in zwei gleich große Teile. Aus " + text.d + " Stücken werden " + text.twice_d + ".",
             "Dein Anteil bleibt gleich. Wie viele der kleineren Stücke hast du jetzt? Rechne " + text.n + " × 2."},
            {}};
}

} // namespace

Aid explain(fraction_core::Sum sum, journey::Step step, Kind kind)
{
    const bool expanding = step == journey::Step::expand;
    switch (kind) {
    case Kind::graphic: return graphic(sum, expanding);
    case Kind::solution: return solution(sum, expanding);
    case Kind::basics: return basics(sum);
    }
    // Reached only by a value outside the three kinds.
    return {};
}

} // namespace catalog::fraction_aids
