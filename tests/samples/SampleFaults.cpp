#include "samples/SampleFaults.h"

using namespace Qt::StringLiterals;
using Kind = CreatorQuestionModule;
using Question = CreatorQuestion;

namespace {

const std::vector<Kind> choices{Kind::singleChoice, Kind::multipleChoice, Kind::quote, Kind::wordRelation};
const std::vector<Kind> typed{Kind::freeText, Kind::completion, Kind::acronym};
const std::vector<Kind> estimates{Kind::distance, Kind::estimateChain};
const std::vector<Kind> activities{QuizActivityKind::order, QuizActivityKind::ranking, QuizActivityKind::pairs,
                                   QuizActivityKind::categories};
const std::vector<Kind> calculations{QuizLogicKind::math};
const std::vector<Kind> ciphers{QuizLogicKind::cipher, QuizLogicKind::anagram};
const std::vector<Kind> grids{QuizLogicKind::crossword, QuizLogicKind::search};
const std::vector<Kind> scales{QuizLogicKind::number, QuizLogicKind::range};

std::vector<Kind> also(std::vector<Kind> kinds, Kind more)
{
    kinds.push_back(more);
    return kinds;
}

void addSpellings(Question& question, int count, const QString& text)
{
    for (int i = 0; i < count; ++i)
        question.solution.alternatives.append({newID(), text});
}

const std::vector<SampleFault> classicFaults{
    {also(choices, Kind::trueFalse), u"Keine richtig"_s,
     [](Question& question) {
         for (auto& answer : question.answers)
             answer.correct = false;
     }},
    {choices, u"Zwei gleich"_s, [](Question& question) { question.answers[1].text = question.answers[0].text; }},
    {choices, u"Eine leer"_s, [](Question& question) { question.answers[1].text.clear(); }},
    {choices, u"Ohne Antworten"_s, [](Question& question) { question.answers.clear(); }},
    {choices, u"Zu viele Antworten"_s,
     [](Question& question) {
         while (question.answers.size() < 9)
             question.answers.append({newID(), u"Antwort Nummer %1"_s.arg(question.answers.size() + 1), false});
     }},
    {choices, u"Gleiche Kennung"_s, [](Question& question) { question.answers[1].id = question.answers[0].id; }},
    {{Kind::quote}, u"Mehrere richtig"_s, [](Question& question) { question.answerMode = QuizAnswerMode::multiple; }},
    {{Kind::trueFalse}, u"Andere Antworten"_s, [](Question& question) { question.answers[1].text = u"Nein"_s; }},

    {typed, u"Ohne Lösung"_s, [](Question& question) { question.solution.primary.clear(); }},
    {typed, u"Leere Schreibweise"_s, [](Question& question) { addSpellings(question, 2, {}); }},
    {typed, u"Zu viele Schreibweisen"_s, [](Question& question) { addSpellings(question, 7, u"Die Elbe"_s); }},
    {typed, u"Zu lange Lösung"_s, [](Question& question) { question.solution.primary = u"Elbe "_s.repeated(850); }},

    {{Kind::cloze}, u"Ohne Lücke"_s, [](Question& question) { question.gaps.clear(); }},
    {{Kind::cloze}, u"Ohne Wörter"_s, [](Question& question) { question.setPrompt(u"— …"_s); }},
    {{Kind::cloze}, u"Leere Schreibweise"_s, [](Question& question) { question.gaps[0].solution.addVariant(); }},
    {{Kind::cloze}, u"Zu viele Tippfehler"_s, [](Question& question) { question.rules.typos = 40; }},
    {{Kind::cloze},
     u"Alle Lücken vergeben"_s,
     [](Question& question) {
         question.setPrompt(u"Wort "_s.repeated(130));
         for (int word = 0; word < 128; ++word)
             question.toggleGap(word);
     }},

    {{Kind::definitions},
     u"Zwei gleich"_s,
     [](Question& question) { question.pairs[1].term = question.pairs[0].term; }},
    {{Kind::definitions}, u"Eine leer"_s, [](Question& question) { question.pairs[1].definition.clear(); }},
    {{Kind::definitions}, u"Nur eine"_s, [](Question& question) { question.pairs.resize(1); }},

    {estimates, u"Keine Zahl"_s, [](Question& question) { question.estimates[0].value = u"rund 300"_s; }},
    {estimates, u"Unter null"_s, [](Question& question) { question.estimates[0].value = u"-5"_s; }},
    {estimates, u"Toleranz zu groß"_s, [](Question& question) { question.estimates[0].tolerance = 150; }},
    {estimates, u"Ohne Schätzung"_s, [](Question& question) { question.estimates.clear(); }},
    {{Kind::distance}, u"Ohne Ziel"_s, [](Question& question) { question.destination.clear(); }},
    {{Kind::distance}, u"Keine Länge"_s, [](Question& question) { question.estimates[0].unit = QuizUnit::kilograms; }},
    {{Kind::distance},
     u"Drei Entfernungen"_s,
     [](Question& question) {
         for (const auto& value : {u"288"_s, u"ungefähr dreihundert, je nach Strecke"_s}) {
             question.estimates.append(question.estimates.first());
             question.estimates.last().id = newID();
             question.estimates.last().value = value;
         }
     }},
    {{Kind::estimateChain}, u"Eine ohne Frage"_s, [](Question& question) { question.estimates[0].prompt.clear(); }},
};

const std::vector<SampleFault> familyFaults{
    {activities, u"Zwei gleich"_s,
     [](Question& question) { question.activity.items[1].text = question.activity.items[0].text; }},
    {{QuizActivityKind::categories},
     u"Ohne Kategorie"_s,
     [](Question& question) { question.activity.items[0].group.reset(); }},
    {{QuizActivityKind::ranking}, u"Top zu groß"_s, [](Question& question) { question.activity.top = 40; }},
    {{QuizActivityKind::risk},
     u"Mehrere richtig"_s,
     [](Question& question) { question.answerMode = QuizAnswerMode::multiple; }},

    {calculations, u"Kein Ergebnis"_s,
     [](Question& question) {
         question.setPrompt(u"5 : 0"_s);
         question.numbers.manual = u"viele"_s;
         question.numbers.automatic = false;
     }},
    {calculations, u"Kein Zahlencode"_s,
     [](Question& question) {
         question.selectMathMode(QuizMathMode::lock);
         question.numbers.knowledge = true;
         question.numbers.code = u"12a"_s;
     }},
    {ciphers, u"Fremde Zeichen"_s, [](Question& question) { question.solution.primary = u"Elbe 3 ♥"_s; }},
    {ciphers, u"Zu lang"_s, [](Question& question) { question.solution.primary = u"Elbe"_s.repeated(20); }},
    {grids, u"Wort zu lang"_s,
     [](Question& question) { question.grid.entries[0].solution.primary = u"Donaudampfschifffahrtsgesellschaft"_s; }},
    {grids, u"Zwei gleich"_s,
     [](Question& question) {
         question.grid.entries.append(question.grid.entries[0]);
         question.grid.entries.last().id = newID();
     }},
    {grids, u"Raster zu groß"_s, [](Question& question) { question.grid.side = 40; }},
    {grids, u"Fremde Zeichen"_s, [](Question& question) { question.grid.entries[0].solution.primary = u"3 Elben!"_s; }},
    {scales, u"Skala verkehrt"_s, [](Question& question) { question.numbers.maximum = u"-10"_s; }},
    {scales, u"Schritt zu groß"_s,
     [](Question& question) {
         question.numbers.slider = true;
         question.numbers.sliderStep = u"700"_s;
     }},
    {scales, u"Keine Zahl"_s, [](Question& question) { question.numbers.estimate.value = u"viele"_s; }},
    {{QuizLogicKind::higher},
     u"Keine Zahl"_s,
     [](Question& question) { question.numbers.items[1].value = u"viele"_s; }},
    {{QuizLogicKind::higher},
     u"Zwei gleich"_s,
     [](Question& question) { question.numbers.items[1].value = question.numbers.items[0].value; }},
    {{QuizLogicKind::higher},
     u"Nur ein Wert"_s,
     [](Question& question) { question.numbers.items = {question.numbers.items[0]}; }},
    {{QuizLogicKind::analogy},
     u"Zu viele Begriffe"_s,
     [](Question& question) {
         question.logic.rows.append({newID(), u"Ein Begriff, der überzählig ist"_s});
     }},
    {{QuizLogicKind::analogy}, u"Zu wenige Begriffe"_s, [](Question& question) { question.logic.rows.resize(2); }},
    {{QuizLogicKind::emoji},
     u"Mehrere richtig"_s,
     [](Question& question) { question.answerMode = QuizAnswerMode::multiple; }},
    {{QuizLogicKind::odd, QuizLogicKind::elimination},
     u"Keine richtig"_s,
     [](Question& question) {
         for (auto& answer : question.answers)
             answer.correct = false;
     }},
    {{QuizLogicKind::odd, QuizLogicKind::elimination},
     u"Ohne Bilder"_s,
     [](Question& question) {
         question.logic.images = true;
         for (auto& asset : question.visual.assets)
             asset.image = {};
     }},
    {{QuizLogicKind::rule},
     u"Zwei gleich"_s,
     [](Question& question) { question.pairs[1].term = question.pairs[0].term; }},
    {{QuizLogicKind::puzzle, QuizLogicKind::fact, QuizLogicKind::sequence},
     u"Ohne Frage"_s,
     [](Question& question) {
         question.setPrompt({});
         question.logic.rows.clear();
     }},

    {{QuizVisualKind::flag},
     u"Zu viele Antworten"_s,
     [](Question& question) {
         while (question.answers.size() < 9)
             question.answers.append({newID(), u"Land %1"_s.arg(question.answers.size()), false});
     }},
    {{QuizVisualKind::logo, QuizVisualKind::shadow},
     u"Mehrere richtig"_s,
     [](Question& question) { question.answerMode = QuizAnswerMode::multiple; }},
    {{QuizVisualKind::overlay},
     u"Andere Antwortart"_s,
     [](Question& question) { question.answerMode = QuizAnswerMode::text; }},
    {{QuizVisualKind::puzzle}, u"Anderes Raster"_s, [](Question& question) { question.visual.reveal.tiles = 7; }},
    {{QuizVisualKind::hotspot, QuizVisualKind::differences},
     u"Ohne Markierung"_s,
     [](Question& question) { question.visual.spots = {}; }},
    {{QuizVisualKind::hotspot, QuizVisualKind::differences},
     u"Übereinander"_s,
     [](Question& question) {
         question.visual.addSpot({0.25, 0.5});
         question.visual.addSpot({0.26, 0.5});
     }},

    {{QuizMediaKind::beats}, u"Keine Beats"_s, [](Question& question) { question.media.beats = 0; }},
    {{QuizMediaKind::lyrics},
     u"Mehrere richtig"_s,
     [](Question& question) { question.answerMode = QuizAnswerMode::multiple; }},
    {{QuizMediaKind::lyrics},
     u"Keine richtig"_s,
     [](Question& question) {
         for (auto& answer : question.answers)
             answer.correct = false;
     }},

    {{QuizAnimeKind::score, QuizAnimeKind::year, QuizCatalogKind::screenYear, QuizCatalogKind::songYear,
      QuizCatalogKind::runtime},
     u"Keine Zahl"_s,
     [](Question& question) { question.anime.value = question.catalog.value = u"lange her"_s; }},
    {{QuizCatalogKind::actor}, u"Ohne Figur"_s, [](Question& question) { question.catalog.role.clear(); }},
};

} // namespace

std::vector<SampleFault> SampleFault::of(const CreatorQuestionModule& kind)
{
    std::vector<SampleFault> found;
    for (const auto* faults : {&classicFaults, &familyFaults})
        std::copy_if(faults->begin(), faults->end(), std::back_inserter(found), [&](const SampleFault& fault) {
            return std::find(fault.kinds.begin(), fault.kinds.end(), kind) != fault.kinds.end();
        });
    return found;
}
