/*
 * Holds the built-in lessons as fixed data and finds them by id. The three builders run once, when
 * lessons() is first called, and both public functions draw on that one list: by_id() hands out
 * pointers into it, and learning_topics() turns ids and topics into a text that is kept for later
 * calls. Since the list never changes afterwards, the pointers and references given out stay
 * valid.
 */
#include "realtime/catalog/Lesson.h"

#include "Records/Records.h"

#include <algorithm>

namespace catalog {

namespace {

// Plans belong to cards by position, so the first plan helps with the first card, and a card can't
// be moved without its plan. A mistake's answer is what the wrong calculation gives: 7 + 10 = 17
// on the first card. Mistakes marked true belong to the probe instead, where the same error gives
// 6 + 10 = 16. Changing a number in a prompt therefore means working out the answer, the hint, the
// solution and the mistakes again.
Lesson addition()
{
    // Designated initializers have to follow the order in which the members are declared, also
    // within the plans. Members left out keep their defaults, so these plans have no graphic and
    // offer the basics before the solution.
    return {
        .id = "de.mathematik.addition",
        .topic = "Addition",
        .explanation = "Zerlege die zweite Zahl. Ergänze zuerst zum nächsten Zehner. Bei 8 + 5 rechnest du 8 + 2 + 3.",
        .cards = {{"Wie viel fehlt von 7 bis 10?", "3", "Zähle von 7 bis 10 weiter."},
                  {"7 + 6 = ?", "13", "Zerlege die 6 in 3 und 3."},
                  {"Im Regal stehen 18 Bücher. 7 kommen hinzu. Wie viele sind es jetzt?", "25",
                   "Ergänze zuerst auf 20."}},
        .guidance =
            {{.basics = "Ergänze die Zahl bis zum nächsten Zehner.",
              .solution = {"Starte bei 7 und zähle bis 10.", "8, 9, 10 sind drei Schritte."},
              .mistakes = {{"sum_instead_of_gap", "17",
                            "Hast du 7 und 10 addiert? Gesucht ist der Abstand von 7 bis 10. Zähle die Schritte."},
                           {"sum_instead_of_gap", "16",
                            "Hast du 6 und 10 zusammengezählt? Gesucht sind nur die fehlenden Schritte bis 10.", true}},
              .probe = Card{"Wie viel fehlt von 6 bis 10?", "4", "Rechne 10 − 6."}},
             {.basics = "Zerlege den zweiten Summanden, damit du zuerst 10 erreichst.",
              .solution = {"7 + 3 = 10", "Von 6 bleiben 3 übrig. Addiere sie zu 10."},
              .mistakes = {{"stopped_at_ten", "10",
                            "Die 10 ist ein guter Zwischenschritt. Wie viel von den 6 bleibt danach noch übrig?"},
                           {"stopped_at_ten", "10",
                            "Von 8 bis 10 brauchst du 2. Wie viel von den 7 musst du noch addieren?", true}},
              .probe = Card{"8 + 7 = ?", "15", "Ergänze 8 zuerst mit 2 und addiere dann 5."}},
             {.basics = "Wenn etwas dazukommt, addierst du die beiden Mengen.",
              .solution = {"18 + 2 = 20", "7 − 2 = 5", "20 + 5 = 25"},
              .mistakes = {{"subtracted_instead_of_added", "11",
                            "Das passt zu 18 minus 7. Werden es mehr oder weniger Bücher, wenn 7 hinzukommen?"},
                           {"subtracted_instead_of_added", "21",
                            "Das Ergebnis passt zu einer Subtraktion. Prüfe, ob die Anzahl der Bälle wächst.", true}},
              .probe = Card{"In einer Kiste liegen 27 Bälle. 6 kommen hinzu. Wie viele sind es jetzt?", "33",
                            "Ergänze 27 zuerst auf 30."}}},
    };
}

// Has no guidance, which the lesson allows only for all cards together. The store recognises this
// lesson by its id and runs it as a State, without handing over the cards below. Their answers are
// in lowest terms: 1/3 + 1/6 is 2/6 + 1/6 = 3/6, given as 1/2, and 1 − 2/8 − 1/8 leaves 5/8.
Lesson fractions()
{
    // The id comes from the shared constant because the store compares against it. A separate
    // spelling could drift apart and send the lesson down the path for cards.
    return {
        .id = std::string(fraction_lesson),
        .topic = "Bruchrechnen",
        .explanation =
            "Gleich große Teile lassen sich zusammenzählen. Schreibe 1/2 als 2/4. Dann ergibt 1/2 + 1/4 genau 3/4.",
        .cards = {{"Wie viele Sechstel sind ein Drittel? Gib die Anzahl an.", "2",
                   "Erweitere Zähler und Nenner mit 2."},
                  {"1/3 + 1/6 = ?", "1/2", "Schreibe 1/3 als 2/6 und addiere die Zähler."},
                  {"Von einer Tafel fehlen 1/4 und danach noch 1/8 der ganzen Tafel. Welcher Anteil bleibt?", "5/8",
                   "Rechne in Achteln. Ziehe beide Anteile vom Ganzen ab."}},
    };
}

// Each card asks for another of the three quantities, and the unit stands in the prompt, so that
// the answer is a bare number. The first card knows two different errors: 60 × 10 = 600 for
// multiplying, and 10 ÷ 60 = 1/6 for dividing the wrong way round. Only the first of them has a
// counterpart on the probe, 40 × 8 = 320.
Lesson speed()
{
    return {
        .id = "de.physik.geschwindigkeit",
        .topic = "Geschwindigkeit",
        .explanation = "Die mittlere Geschwindigkeit ergibt sich aus Strecke geteilt durch Zeit. Bei 12 Metern in 4 "
                       "Sekunden sind das 3 m/s.",
        .cards = {{"Ein Rad fährt 60 m in 10 s. Wie viele m/s sind das?", "6", "Teile 60 durch 10."},
                  {"Wie viele Meter legst du mit 5 m/s in 7 s zurück?", "35",
                   "Multipliziere Geschwindigkeit und Zeit."},
                  {"Wie viele Sekunden dauern 90 m bei 6 m/s?", "15", "Teile die Strecke durch die Geschwindigkeit."}},
        .guidance =
            {{.basics = "Die mittlere Geschwindigkeit ist die Strecke geteilt durch die Zeit.",
              .solution = {"Gesucht sind Meter pro Sekunde.", "Teile 60 m durch 10 s. Das ergibt 6 m/s."},
              .mistakes =
                  {{"multiplied_distance_time", "600",
                    "Das passt zu 60 mal 10. Für Meter pro Sekunde verteilst du die Strecke auf die Sekunden."},
                   {"multiplied_distance_time", "320", "Das passt zu 40 mal 8. Wie lang ist der Weg in einer Sekunde?",
                    true},
                   {"inverted_speed", "1/6",
                    "Hast du die Zeit durch die Strecke geteilt? Das ergäbe Sekunden pro Meter. Gesucht sind Meter pro "
                    "Sekunde."}},
              .probe = Card{"Ein Roller fährt 40 m in 8 s. Wie viele m/s sind das?", "5", "Teile 40 m durch 8 s."}},
             {.basics = "Bei gleichbleibender Geschwindigkeit gilt Strecke = Geschwindigkeit × Zeit.",
              .solution = {"In jeder Sekunde kommen 5 m dazu.", "5 m/s × 7 s = 35 m"},
              .mistakes = {{"added_speed_time", "12",
                            "Hast du 5 und 7 addiert? Pro Sekunde kommen 5 Meter dazu. Wie oft legst du diese Strecke "
                            "zurück?"},
                           {"added_speed_time", "13", "Du legst neunmal 4 Meter zurück. Welche Rechnung passt dazu?",
                            true}},
              .probe = Card{"Wie viele Meter fährt ein Rad mit 4 m/s in 9 s?", "36", "Multipliziere 4 m/s mit 9 s."}},
             {.basics = "Zeit = Strecke geteilt durch Geschwindigkeit.",
              .solution = {"Pro Sekunde legst du 6 m zurück.", "90 m ÷ 6 m/s = 15 s"},
              .mistakes = {{"multiplied_distance_speed", "540",
                            "Das entspricht 90 mal 6. Gesucht ist, wie oft 6 Meter in 90 Meter passen."},
                           {"multiplied_distance_speed", "400",
                            "Wie viele Abschnitte von je 5 Metern passen in 80 Meter?", true}},
              .probe = Card{"Wie viele Sekunden brauchst du für 80 m bei 5 m/s?", "16", "Teile 80 m durch 5 m/s."}}},
    };
}

/// In the order of their topics.
const std::vector<Lesson>& lessons()
{
    // Nothing sorts this list, so a new lesson has to be put in its alphabetical place by hand.
    static const std::vector<Lesson> lessons{addition(), fractions(), speed()};
    return lessons;
}

/// A lesson in the list of topics.
struct Topic {
    std::string id;
    std::string title;
    static const records::Description<Topic>& description()
    {
        static const records::Description<Topic> fields{records::field<&Topic::id>("id"),
                                                        records::field<&Topic::title>("title")};
        return fields;
    }
};

} // namespace

// Compares ids exactly, one lesson after the other. The pointer leads into the static list, so the
// caller neither owns nor frees it.
const Lesson* by_id(std::string_view id)
{
    const auto found = std::find_if(lessons().begin(), lessons().end(), [&](const Lesson& l) { return l.id == id; });
    return found == lessons().end() ? nullptr : &*found;
}

// The order of the topics is simply that of lessons().
const std::string& learning_topics()
{
    // The lambda runs on the first call only, and the language makes sure that threads calling at
    // the same time wait for it.
    static const std::string list = [] {
        std::vector<Topic> topics;
        for (const Lesson& lesson : lessons())
            topics.push_back({lesson.id, lesson.topic});
        return records::write(topics).value();
    }();
    return list;
}

} // namespace catalog
