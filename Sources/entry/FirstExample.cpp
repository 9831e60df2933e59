/*
 * Holds the example for each activity, the feedback on a tried answer, and the timing by which one
 * example replaces another. A switch first fades out the old example, then fades in the new one.
 * begin() can start from the middle of a running switch, using frame() to learn what is visible at
 * that moment.
 */
#include "entry/FirstExample.h"

#include "SceneCore/smoothstep.h"

#include <cmath>

using namespace Qt::StringLiterals;

const FirstExample& FirstExample::of(FirstActivity activity)
{
    // In the order of the enum, whose value is the index.
    static const FirstExample table[] = {
        {.title = u"Üben"_s, .question = {u"Welcher Bruch"_s, u"ist größer?"_s}, .answers = {u"½"_s, u"¼"_s}},
        {.title = u"Unterricht"_s,
         .question = {u"Eine Aufgabe"_s, u"für deine Stunde"_s},
         .description = {{u"Schreib eine Frage"_s, u"mit deiner Lösung."_s},
                         {u"Du brauchst dafür"_s, u"keine Klasse."_s}}},
        {.title = u"Quiz spielen"_s,
         .question = {u"Welcher Planet"_s, u"ist der Sonne"_s, u"am nächsten?"_s},
         .answers = {u"Venus"_s, u"Merkur"_s, u"Mars"_s}},
        {.title = u"Erstellen"_s,
         .question = {u"Dein erstes Quiz"_s},
         .description = {{u"Schreib eine Frage"_s, u"und füge Antworten hinzu."_s}}},
    };
    static_assert(std::size(table) == records::allCases<FirstActivity>.size());
    return table[std::size_t(activity)];
}

QList<FirstExample::Lines> feedback(FirstActivity activity, const QString& answer)
{
    switch (activity) {
    case FirstActivity::practice:
        // Only the first line depends on the answer; the explanation is the same for right and
        // wrong.
        return {{answer == u"½" ? u"Richtig!"_s : u"½ ist größer."_s, u"Eine Hälfte entspricht"_s, u"zwei Vierteln."_s},
                {u"Zwei Viertel sind"_s, u"mehr als ein Viertel."_s}};
    case FirstActivity::play:
        if (answer == u"Merkur")
            return {{u"Richtig!"_s, u"Merkur ist der Sonne"_s, u"am nächsten."_s}};
        return {{u"Die richtige Antwort"_s, u"ist Merkur."_s}};
    default: return {};
    }
}

ExampleSwitch::Frame ExampleSwitch::frame(double elapsed, FirstActivity destination) const
{
    // Going down the list, the old example leaves upwards to -10 and the new one rises from 10 to
    // 0. Going up, both signs turn.
    const double way = destination > previous ? 10 : -10; // what comes later in the list comes from below
    if (elapsed < VelariDuration::depart) {
        const double gone = smoothstep(elapsed / VelariDuration::depart);
        return {previous, 1 - gone, -way * gone};
    }
    const double come = smoothstep((elapsed - VelariDuration::depart) / VelariDuration::contentChange);
    return {destination, come, way * (1 - come)};
}

std::optional<ExampleSwitch> ExampleSwitch::begin(const std::optional<ExampleSwitch>& running, double now,
                                                  FirstActivity from, const QString& answer, FirstActivity to)
{
    ExampleSwitch next{from, answer, now};
    if (running) {
        // The running switch was leading to `from`, so that is its destination here.
        const Frame seen = running->frame(now - running->start, from);
        // The old example is still fading and `from` hasn't appeared yet, so the new switch leaves
        // from the old one, with the answer that belongs to it.
        if (seen.item != from)
            next.previous = seen.item, next.previousAnswer = running->previousAnswer;
        // The moment at which a switch from there would be as faint: smoothstep turned around.
        const double elapsed = 0.5 - std::sin(std::asin(2 * seen.opacity - 1) / 3);
        next.start -= elapsed * VelariDuration::depart;
    }
    // Happens when somebody returns to an example that hasn't finished leaving: it is still what
    // is seen, so there is nothing to switch.
    return next.previous == to ? std::nullopt : std::optional(next);
}

bool returnsToChoices(double startX, QPointF way)
{
    // The sideways way must be more than twice the vertical one: 60 across and 20 down goes back,
    // 60 across and 30 down doesn't.
    return startX <= 44 && way.x() >= 44 && 2 * std::abs(way.y()) < way.x();
}
