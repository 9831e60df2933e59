/*
 * Holds the texts that newcomers work on first, looked up by the answer they gave. starter() takes
 * a whole task from a table that is built once, lesson() gives a bare question and answer for four
 * other answers, and writingPrompt() has sentences of its own before it falls back on the starter
 * task. An answer without a text gets nothing from the first two, while writingPrompt() still
 * returns a general sentence.
 */
#include "entry/FirstRoute.h"

using namespace Qt::StringLiterals;
using enum FirstRoute;

// What newcomers find to work on, beside the topics that the companion deals tasks for.

namespace {

/// Fixed, so that a learner's progress with a task is found again.
QUuid starterId(uchar number)
{
    // Only the last byte tells the tasks apart. A number has to stay with its task and must not be
    // given twice: a new number makes a new id, under which earlier progress isn't found, and a
    // shared one gives two tasks the same id.
    return QUuid(0x54617676, 0x656C, 0x4812, 0xA2, 0x23, 0x93, 0x82, 0xF1, 0xE7, 0x77, number);
}

/// Task, answer and the aids: basics, the way to the solution, the probe and its answer.
const std::map<FirstRoute, LearningMaterial>& starters()
{
    // Built on the first call and kept from then on. Each key may stand here once, since a map
    // keeps a single entry per key and drops another without an error. The probe asks for the same
    // method with other values: in supplies, 17 m² at 3 m² a package take 6 packages, and 29 m² at
    // 4 m² take 8.
    static const std::map<FirstRoute, LearningMaterial> all{
        {english,
         {starterId(1),
          u"Wie lautet die Vergangenheitsform von „go“ auf Englisch?"_s,
          u"went"_s,
          {u"Bei unregelmäßigen Verben hilft die Endung „-ed“ nicht."_s,
           u"Die drei Formen sind go, went, gone. Für das Simple Past brauchst du die zweite."_s,
           u"Wie lautet das Simple Past von „see“?"_s, u"saw"_s}}},
        {space,
         {starterId(2),
          u"Welcher Planet ist als Roter Planet bekannt?"_s,
          u"Mars"_s,
          {u"Gesucht ist der äußere Nachbar der Erde."_s,
           u"Von der Sonne aus folgen auf Merkur und Venus die Erde und dann der Mars. Eisenoxid färbt seine Oberfläche rot."_s,
           u"Welcher Planet liegt zwischen Merkur und Erde?"_s, u"Venus"_s}}},
        {median,
         {starterId(3),
          u"Wie groß ist der Median der Messwerte 12, 4, 8, 3 und 40?"_s,
          u"8"_s,
          {u"Der Median ist bei einer ungeraden Anzahl der mittlere Wert der sortierten Reihe."_s,
           u"Sortiere die Werte aufsteigend.\n3, 4, 8, 12, 40. Zwei Werte liegen unter 8 und zwei darüber."_s,
           u"Wie groß ist der Median von 18, 7, 11, 24 und 9?"_s, u"11"_s}}},
        {logic,
         {starterId(4),
          u"Ada referiert vor Ben, Cleo nach Ben. Wer hält den zweiten Vortrag?"_s,
          u"Ben"_s,
          {u"Ordne die drei Namen von früh nach spät."_s,
           u"Ada steht vor Ben. Cleo steht hinter Ben. Damit ist die Reihenfolge Ada, Ben, Cleo."_s,
           u"Mira referiert nach Tom, aber vor Lina. Wer hält den letzten Vortrag?"_s, u"Lina"_s}}},
        {percent,
         {starterId(5),
          u"Von 240 Teilen sind 36 fehlerhaft. Wie hoch ist der Anteil in Prozent? Gib nur die Zahl ein."_s,
          u"15"_s,
          {u"Teile den Anteil durch die Gesamtzahl und multipliziere mit 100."_s,
           u"36 geteilt durch 240 ergibt 0,15.\n0,15 mal 100 ergibt 15 Prozent."_s,
           u"Von 320 Teilen sind 64 fehlerhaft. Wie viel Prozent sind das? Gib nur die Zahl ein."_s, u"20"_s}}},
        {scale,
         {starterId(6),
          u"Auf einem Plan im Maßstab 1 zu 50 ist eine Wand 8 cm lang. Wie viele Meter sind das in Wirklichkeit?"_s,
          u"4"_s,
          {u"Ein Zentimeter im Plan entspricht 50 Zentimetern in Wirklichkeit."_s,
           u"8 mal 50 sind 400 Zentimeter.\nTeile durch 100, um Meter zu erhalten."_s,
           u"Ein Tor ist im Plan bei 1 zu 50 genau 6 cm breit. Wie viele Meter sind das in Wirklichkeit?"_s, u"3"_s}}},
        {supplies,
         {starterId(7),
          u"Du brauchst 17 m² Bodenbelag. Ein Paket reicht für 3 m². Wie viele ganze Pakete musst du mindestens kaufen?"_s,
          u"6"_s,
          {u"Prüfe, ob die Anzahl der Pakete für die gesamte Fläche reicht."_s,
           u"5 Pakete reichen für 15 m². Es fehlen 2 m².\nMit 6 Paketen kannst du 18 m² abdecken."_s,
           u"Wie viele Pakete für je 4 m² brauchst du mindestens für 29 m²?"_s, u"8"_s}}},
        {recipe,
         {starterId(8),
          u"Für 4 Portionen brauchst du 300 g Reis. Wie viele Gramm brauchst du für 6 Portionen?"_s,
          u"450"_s,
          {u"Rechne zuerst aus, wie viel eine Portion wiegt."_s,
           u"300 geteilt durch 4 sind 75 Gramm pro Portion.\n6 mal 75 sind 450 Gramm."_s,
           u"Für 3 Portionen brauchst du 180 g Nudeln. Wie viele Gramm brauchst du für 5 Portionen?"_s, u"300"_s}}},
        {secretCode,
         {starterId(9),
          u"Der Tresorcode ist ein Wort. Gehe für jeden Buchstaben von „IBVT“ im Alphabet einen Schritt zurück. Wie lautet das Wort?"_s,
          u"Haus"_s,
          {u"Aus B wird A. Entschlüssle jeden Buchstaben einzeln."_s,
           u"Vor I steht H, vor B steht A, vor V steht U und vor T steht S.\nLies die vier Buchstaben zusammen."_s,
           u"Entschlüssle „NPOE“ mit demselben Trick. Welches Wort entsteht?"_s, u"Mond"_s}}},
    };
    return all;
}

} // namespace

std::optional<LearningMaterial> starter(FirstRoute route)
{
    const auto found = starters().find(route);
    // The caller gets a copy, so changing it leaves the table as it is. The explicit optional
    // gives both branches a common type.
    return found == starters().end() ? std::nullopt : std::optional(found->second);
}

// None of these four answers has an entry in starters(), so an answer has a starter task or a
// lesson, but not both.
std::optional<FirstLesson> lesson(FirstRoute route)
{
    switch (route) {
    case counting: return FirstLesson{u"Lina hat 8 Stifte und bekommt 5 dazu. Wie viele hat sie jetzt?"_s, u"13"_s};
    case biology:
        return FirstLesson{u"Wie heißt der grüne Farbstoff in den Blättern einer Pflanze?"_s, u"Chlorophyll"_s};
    case statistics: return FirstLesson{u"Wie groß ist der Median der Werte 2, 4, 7, 9 und 18?"_s, u"7"_s};
    case discount:
        // 15 % of 400 are 60, which leaves 340. The answer is the bare number because the question
        // already names the unit.
        return FirstLesson{u"Ein Rad kostet 400 €. Du erhältst 15 % Rabatt. Wie viel zahlst du in Euro?"_s, u"340"_s};
    default: return std::nullopt;
    }
}

QString writingPrompt(FirstRoute route)
{
    // These cases go before the starter tasks: english and percent have one too, but its short
    // question would leave little to write about.
    switch (route) {
    case custom: return u"Was weißt du schon über dieses Thema? Schreib deine erste Idee auf."_s;
    case fractions:
        return u"Zeichne eine Pizza mit acht Stücken. Wie viele Stücke sind drei Viertel? Erkläre deinen Rechenweg."_s;
    case addition: return u"Wie würdest du 38 + 27 im Kopf rechnen? Beschreibe deinen Trick."_s;
    case english: return u"Write three sentences about what you did yesterday."_s;
    case percent: return u"Ein Rucksack kostet 60 €. Heute gibt es 15 % Rabatt. Wie viel sparst du?"_s;
    default: break;
    }
    // space, median, logic, scale, supplies, recipe and secretCode find a task here and lend its
    // question to the page. Others get the general sentence, even counting, whose lesson isn't
    // consulted.
    const auto task = starter(route);
    return task ? task->prompt : u"Halte deine Gedanken auf dieser Seite fest."_s;
}
