/*
 * Finds the first reason why a question can't be played and returns it as a sentence for its
 * author, or nothing when it is ready. QuestionTrial::problem() looks at the clip first and then
 * lets the module's kind pick the matching problemOf() overload. That overload checks what is
 * special to the kind and mostly ends in the shared checks for choices, texts or answers. Nothing
 * here changes the question, so the checks can run after every edit.
 */
#include "questions/media/QuizMediaSource.h"
#include "questions/trial/AnswerProblems.h"
#include "questions/trial/QuestionTrial.h"

using namespace Qt::StringLiterals;
using Module = CreatorQuestionModule;
using Problem = std::optional<QString>;

// What keeps a question from being played. Each function tells the first problem it finds: the order is that in which
// an author mends them.

namespace {

bool blank(const QString& text) { return text.trimmed().isEmpty(); }

/// How many pictures there are, and how many of them stand before the first empty place.
struct Pictures {
    // For picture, empty, picture this gives places 3, count 2 and leading 1. leading equals count
    // exactly when no picture stands behind a gap; empty places at the end don't matter.
    explicit Pictures(const QList<QuizAsset>& assets) : places(assets.size())
    {
        const auto empty = [](const QuizAsset& asset) { return asset.image.isNull(); };
        count = places - std::count_if(assets.begin(), assets.end(), empty);
        leading = std::find_if(assets.begin(), assets.end(), empty) - assets.begin();
    }
    qsizetype places, count, leading;
};

bool filledRows(const CreatorQuestion& question, ClosedRange<qsizetype> counts)
{
    const auto& rows = question.logic.rows;
    // Both limits of counts are included, and one blank row is enough to fail.
    return counts.contains(rows.size())
           && std::none_of(rows.begin(), rows.end(), [](const auto& row) { return blank(row.text); });
}

// Kinds without a clip have no problem here. The medium must be known to exist before its duration
// is read, so the source check has to stay ahead of the range check.
Problem clipProblem(const CreatorQuestion& question)
{
    const auto kind = question.module.clipKind();
    const QuizClipState& clip = question.media;
    if (!kind)
        return std::nullopt;
    if (!clip.source.media())
        return u"Füge zuerst einen abspielbaren Ausschnitt ein."_s;
    if (!clip.range.validFor(clip.source.media()->duration))
        return u"Korrigiere den Ausschnitt."_s;
    if (kind == QuizMediaKind::video)
        return question.validVideoSettings() ? Problem() : u"Korrigiere Videotempo und Bildeffekt."_s;
    return clip.validAudioEffects() ? Problem() : u"Korrigiere die Audioeffekte."_s;
}

// Plain kinds

Problem definitionsProblem(const CreatorQuestion& question)
{
    // ready() alone decides. repeatProblem() only looks for a more exact message afterwards, and
    // the general one stands in when it has none.
    if (question.activity.ready(QuizActivityKind::pairs))
        return std::nullopt;
    const auto repeat = question.activity.repeatProblem(QuizActivityKind::pairs);
    return repeat ? repeat : u"Gib 2 bis 30 eindeutige Begriffe und Beschreibungen ein."_s;
}

Problem clozeProblem(const CreatorQuestion& question)
{
    if (!QuizTextRules::typoChoices.contains(question.rules.typos))
        return u"Wähle eine Tippfehlertoleranz von 0 bis 10."_s;
    if (question.gaps.isEmpty())
        return u"Markiere mindestens eine Lücke."_s;
    // Gaps are checked against the present prompt, so editing the text can make gaps that were
    // fine before invalid.
    return QuizGap::valid(question.gaps, question.prompt()) ? Problem()
                                                            : u"Prüfe die markierten Wörter und ihre Schreibweisen."_s;
}

Problem distanceProblem(const CreatorQuestion& question)
{
    if (blank(question.prompt()) || blank(question.destination))
        return u"Trage beide Orte ein."_s;
    // The size is tested first because front() must not be called on an empty list.
    return question.estimates.size() == 1 && question.estimates.front().valid(true)
               ? Problem()
               : u"Prüfe Entfernung, Längeneinheit und Toleranz."_s;
}

Problem chainProblem(const CreatorQuestion& question)
{
    constexpr ClosedRange<qsizetype> counts{1, 10};
    const auto& steps = question.estimates;
    // Every step needs its own question text besides a valid estimate; a single blank prompt holds
    // back the whole chain.
    const bool ready = counts.contains(steps.size()) && std::all_of(steps.begin(), steps.end(), [](const auto& step) {
                           return !blank(step.prompt) && step.valid();
                       });
    return ready ? Problem() : u"Gib 1 bis 10 Schätzfragen mit Wert und gültiger Toleranz ein."_s;
}

Problem quoteProblem(const CreatorQuestion& question)
{
    return question.answerMode == QuizAnswerMode::single ? choiceProblem(question)
                                                         : u"Stelle das Zitat auf Single Choice um."_s;
}

Problem problemOf(const QuestionTrial& trial, Module::Plain kind)
{
    const CreatorQuestion& question = trial.question();
    // The prompt holds something different for each kind, such as a question, an abbreviation or a
    // quotation. The test is therefore shared while each case names what is missing in its own
    // words.
    const bool asked = !blank(question.prompt());
    switch (kind) {
    case Module::singleChoice:
    case Module::multipleChoice:
    case Module::trueFalse: return asked ? choiceProblem(question) : u"Trage den Fragetext ein."_s;
    case Module::freeText: return asked ? textProblem(question) : u"Trage den Fragetext ein."_s;
    case Module::completion: return asked ? textProblem(question) : u"Trage den Satzanfang ein."_s;
    case Module::acronym: return asked ? textProblem(question) : u"Trage die Abkürzung ein."_s;
    case Module::quote: return asked ? quoteProblem(question) : u"Trage das Zitat ein."_s;
    case Module::wordRelation: return asked ? choiceProblem(question) : u"Trage das Ausgangswort ein."_s;
    case Module::cloze: return clozeProblem(question);
    case Module::definitions: return definitionsProblem(question);
    case Module::distance: return distanceProblem(question);
    // Leaves the switch for the return below it, which gives the function a result on every path.
    case Module::estimateChain: break;
    }
    return chainProblem(question);
}

// Picture questions

bool hasPictures(const CreatorQuestion& question, QuizVisualKind kind)
{
    using enum QuizVisualKind;
    // A kind with one slot needs one picture, and a kind with nine needs just two, since min(9, 2)
    // is 2. Only pictures before the first gap count, so picture, empty, picture isn't enough for
    // two.
    return kind == collage ? question.visual.collageReady()
                           : Pictures(question.visual.assets).leading >= std::min(pictureSlots(kind), 2);
}

/// Of a flag or a logo, whose names are given by the picture.
Problem emblemProblem(const CreatorQuestion& question, QuizVisualKind kind)
{
    // Only a logo may be answered by typing; a flag in text mode falls through to the message
    // about the answer mode.
    if (kind == QuizVisualKind::logo && question.answerMode == QuizAnswerMode::text)
        return textProblem(question);
    if (question.answerMode != QuizAnswerMode::single)
        return u"Wähle eine gültige Antwortart."_s;
    return CreatorQuestion::choiceLimits.contains(question.answers.size()) ? choiceProblem(question)
                                                                           : u"Gib zwei bis sieben Antworten ein."_s;
}

Problem sequenceProblem(const CreatorQuestion& question)
{
    const Pictures pictures(question.visual.assets);
    if (pictures.places > 30)
        return u"Verwende höchstens 30 Bildplätze."_s;
    // Picture, picture, empty passes with 2 and 2, while picture, empty, picture fails with 1 and
    // 2.
    return pictures.leading == pictures.count ? Problem() : u"Schließe die Lücken zwischen den Bildern."_s;
}

Problem problemOf(const QuestionTrial& trial, QuizVisualKind kind)
{
    using enum QuizVisualKind;
    const CreatorQuestion& question = trial.question();
    const auto& tiles = QuizReveal::tileChoices;
    // Settings come before pictures: a tile count or an effect that the kind doesn't offer is
    // reported even while pictures are still missing.
    if (kind == puzzle && std::find(tiles.begin(), tiles.end(), question.visual.reveal.tiles) == tiles.end())
        return u"Wähle ein gültiges Kachelraster."_s;
    const auto offered = effects(kind);
    if (reveals(kind) && std::find(offered.begin(), offered.end(), question.visual.effect) == offered.end())
        return u"Wähle einen passenden Bildeffekt."_s;
    if (!hasPictures(question, kind))
        return u"Ergänze die fehlenden Bilder."_s;
    // Flags, logos and sequences leave before the prompt is tested, so they can be played without
    // a question text.
    if (kind == flag || kind == logo)
        return emblemProblem(question, kind);
    if (kind == sequence)
        return sequenceProblem(question);
    // Kinds without answers are solved in the picture itself, so their spots are checked in place
    // of prompt and answers.
    if (!usesAnswers(kind))
        return question.visual.spotProblem();
    if (blank(question.prompt()))
        return u"Trage den Fragetext ein."_s;
    return kind == overlay ? choiceProblem(question) : answerProblem(question);
}

// Audio and video questions, whose clip is in order

Problem problemOf(const QuestionTrial& trial, QuizMediaKind kind)
{
    const CreatorQuestion& question = trial.question();
    // Beats are answered with a count, so no answers are looked at. All other clip kinds need
    // them.
    if (kind == QuizMediaKind::beats)
        return question.media.validBeats() ? Problem() : u"Korrigiere die Beat-Zahl und die Toleranz."_s;
    if (kind == QuizMediaKind::lyrics && blank(question.source))
        return u"Trage den Beginn der Liedzeile ein."_s;
    return answerProblem(question);
}

// Questions that are answered by moving things

Problem riskProblem(const CreatorQuestion& question)
{
    const ClosedRange<qint64> counts{question.minimumAnswers(), question.maximumAnswers()};
    if (blank(question.prompt()))
        return u"Trage den Fragetext ein."_s;
    // The count is tested before the answer mode, so an author with one answer in the wrong mode
    // is first asked for more answers.
    if (!counts.contains(question.answers.size()))
        return u"Gib zwei bis zehn Antworten ein."_s;
    if (question.answerMode != QuizAnswerMode::single)
        return u"Stelle die Risikofrage auf Single Choice um."_s;
    return choiceProblem(question);
}

Problem problemOf(const QuestionTrial& trial, QuizActivityKind kind)
{
    const CreatorQuestion& question = trial.question();
    if (kind == QuizActivityKind::risk)
        return riskProblem(question);
    if (kind == QuizActivityKind::pictures) {
        const Pictures pictures(question.visual.assets);
        // Four pictures in four places pass. Three pictures can't form pairs, and four pictures in
        // six places leave a pair open.
        const bool paired = pictures.count >= 2 && pictures.count % 2 == 0 && pictures.count == pictures.places;
        return paired ? Problem() : u"Fülle alle Bildpaare aus."_s;
    }
    const QuizActivityState& activity = question.activity;
    // Categories are checked by their group limits, the other kinds by their list. Only when these
    // hold does ready() decide, with repeatProblem() again searching for the more exact message.
    const auto list = kind == QuizActivityKind::categories ? activity.groupLimitProblem() : activity.listProblem(kind);
    if (list)
        return list;
    if (activity.ready(kind))
        return std::nullopt;
    const auto repeat = activity.repeatProblem(kind);
    return repeat ? repeat : u"Vervollständige die Einträge und Zuordnungen."_s;
}

// Logic and word puzzles

/// What is wrong with the numbers that make no scale, each thing by itself.
QStringList scaleFaults(const QuizNumbersState& numbers)
{
    // Each value is parsed once and stays empty if it is no number. The comparisons below must
    // test for that before they read it.
    const auto lower = QuizEstimate::number(numbers.minimum), upper = QuizEstimate::number(numbers.maximum),
               target = QuizEstimate::number(numbers.estimate.value);
    QStringList faults;
    if (!lower)
        faults.append(u"Trage als Minimum eine Zahl ein."_s);
    if (!upper)
        faults.append(u"Trage als Maximum eine Zahl ein."_s);
    if (!target)
        faults.append(u"Trage als richtigen Wert eine Zahl ein."_s);
    // With 10 as minimum, 5 as maximum and 7 as target only the order is reported, because a
    // target can't be judged against a reversed scale. With 0, 10 and 12 the target is the fault.
    if (lower && upper && *lower >= *upper)
        faults.append(u"Das Maximum muss über dem Minimum liegen."_s);
    else if (lower && upper && target && !ClosedRange<double>{*lower, *upper}.contains(*target))
        faults.append(u"Der richtige Wert muss zwischen Minimum und Maximum liegen."_s);
    if (!QuizEstimate::tolerances.contains(numbers.estimate.tolerance))
        faults.append(u"Wähle eine Toleranz von 0 bis 100 Prozent."_s);
    // The step isn't tested itself. It is blamed only when everything else has been ruled out,
    // which holds because the caller has already failed to make a scale.
    if (faults.isEmpty() && numbers.sliderStep) // all else would be well
        faults.append(u"Wähle eine positive Schrittweite innerhalb der Skala, die einen gültigen Tipp erlaubt."_s);
    return faults;
}

Problem scaleProblem(const CreatorQuestion& question, QuizLogicKind kind)
{
    if (blank(question.prompt()))
        return u"Trage zuerst die Schätzfrage ein."_s;
    // Making the scale is the real test, and it is the same type that grading uses. The single
    // faults serve just to explain a failure.
    if (QuizEstimateScale::make(question.numbers, kind == QuizLogicKind::range, question.prompt()))
        return std::nullopt;
    const QStringList faults = scaleFaults(question.numbers);
    // One fault is told by its own sentence. Several at once, or none that could be named, get the
    // message that lists all the fields.
    return faults.size() == 1 ? faults.front() : u"Prüfe Minimum, Maximum, Schrittweite, Zielwert und Toleranz."_s;
}

Problem mathProblem(const QuestionTrial& trial)
{
    const CreatorQuestion& question = trial.question();
    // Either a picture or a text is enough to pose the task.
    if (question.image.isNull() && blank(question.prompt()))
        return u"Ergänze die Aufgabe oder ein Bild."_s;
    // The mode decides which solution must exist: a code, a choice, or a typed value with its
    // tolerance. Each mode returns by itself, so leftovers from another mode don't hold back the
    // question.
    if (needsCode(question.mathMode()))
        return trial.code() ? Problem() : u"Gib einen gültigen Zahlencode ein."_s;
    if (question.mathMode() == QuizMathMode::single)
        return question.readyForMathChoice()
                   ? choiceProblem(question)
                   : u"Gib zwei bis sieben eindeutige Antworten und eine richtige Lösung ein."_s;
    if (!QuizEstimate::tolerances.contains(question.numbers.tolerance))
        return u"Wähle eine Toleranz von 0 bis 100 Prozent."_s;
    return trial.mathValue() ? Problem() : u"Ergänze das Ergebnis."_s;
}

Problem puzzleProblem(const CreatorQuestion& question)
{
    if (blank(question.prompt()))
        return u"Situation und Frage eintragen."_s;
    return filledRows(question, {1, 10}) ? choiceProblem(question) : u"Gib ein bis zehn vollständige Hinweise ein."_s;
}

Problem ruleProblem(const CreatorQuestion& question)
{
    constexpr ClosedRange<qsizetype> counts{2, 8};
    if (!counts.contains(question.pairs.size()))
        return u"Gib zwei bis acht Beispiele ein."_s;
    // The new input and all example inputs go into one set, trimmed, so that blanks and repeats
    // can be found together.
    QSet<QString> inputs{composed(question.logic.testInput.trimmed())};
    bool complete = true;
    for (const QuizDefinition& example : question.pairs) {
        inputs.insert(composed(example.term.trimmed()));
        complete = complete && !blank(example.definition);
    }
    // An input of nothing but spaces has been trimmed to an empty text, which equals QString(), so
    // this finds a blank among the examples and the new input alike.
    if (!complete || inputs.contains(QString()))
        return u"Beispiele und neue Eingabe ausfüllen."_s;
    // Three examples and a new input make four entries if all differ, and 4 > 3 passes. If the new
    // input repeats an example, three are left and the check fails.
    return inputs.size() > question.pairs.size() ? choiceProblem(question) : u"Unterschiedliche Eingaben verwenden."_s;
}

Problem problemOf(const QuestionTrial& trial, QuizLogicKind kind)
{
    using enum QuizLogicKind;
    const CreatorQuestion& question = trial.question();
    switch (kind) {
    case number:
    case range: return scaleProblem(question, kind);
    case higher: return question.numbers.comparisonProblem();
    case fact: return blank(question.prompt()) ? u"Aussage eintragen."_s : choiceProblem(question);
    case analogy:
        return filledRows(question, {3, 3}) ? textProblem(question) : u"Fülle die drei Begriffe A, B und C aus."_s;
    case anagram:
    case cipher:
        // The question is ready when a puzzle can be made from the solution; the puzzle itself is
        // thrown away here.
        return question.cipher.puzzle(question.solution.primary, kind == anagram)
                   ? Problem()
                   : u"Überprüfe den zu verschlüsselnden Begriff."_s;
    case odd:
    case elimination: return question.exclusionProblem();
    case emoji: return blank(question.logic.emojis) ? u"Emoji-Folge eintragen."_s : answerProblem(question);
    case sequence:
        return filledRows(question, {2, 10}) ? textProblem(question) : u"Fülle 2 bis 10 Folgenglieder aus."_s;
    case math:
    case lock: return mathProblem(trial);
    case crossword: return question.grid.problem(false);
    case search: return question.grid.problem(true);
    case puzzle: return puzzleProblem(question);
    case rule: return ruleProblem(question);
    case elements: break;
    }
    return question.elements.count() > 0 ? Problem() : u"Wähle mindestens ein Element aus."_s;
}

// Questions about anime, films, series and music

/// Of a typed number or the answers, whichever the kind has.
Problem replyProblem(const QuestionTrial& trial)
{
    // Where the kind has an absolute estimate, that is checked and the answers are ignored.
    if (const auto estimate = trial.absoluteEstimate())
        return estimate->valid() ? Problem() : u"Prüfe Schätzwert und Toleranz."_s;
    return answerProblem(trial.question());
}

Problem fourPicturesProblem(const QuestionTrial& trial)
{
    // All of the first four places must be filled. Picture, picture, empty, picture, picture has
    // four pictures but only two leading ones, and fails.
    return Pictures(trial.question().visual.assets).leading >= 4 ? replyProblem(trial) : u"Füge vier Bilder hinzu."_s;
}

Problem problemOf(const QuestionTrial& trial, QuizAnimeKind kind)
{
    const QuizAnimeState& anime = trial.question().anime;
    switch (kind) {
    // Pictures and themes don't need the name. An attack needs a spelling of its own, and the
    // remaining kinds break out to the name test below.
    case QuizAnimeKind::pictures: return fourPicturesProblem(trial);
    case QuizAnimeKind::theme: return replyProblem(trial);
    case QuizAnimeKind::attack:
        return anime.attackNames().isEmpty() ? u"Trage mindestens eine Schreibweise der Attacke ein."_s
                                             : replyProblem(trial);
    case QuizAnimeKind::group:
    case QuizAnimeKind::score:
    case QuizAnimeKind::year: break;
    }
    return blank(anime.name) ? u"Trage den Namen ein."_s : replyProblem(trial);
}

Problem problemOf(const QuestionTrial& trial, QuizCatalogKind kind)
{
    const QuizCatalogState& catalog = trial.question().catalog;
    if (kind == QuizCatalogKind::pictures)
        return fourPicturesProblem(trial);
    // When the title is what players are asked for, the title kept in the catalog isn't tested.
    if (asksTitle(kind))
        return replyProblem(trial);
    if (blank(catalog.title))
        return u"Trage den Titel ein."_s;
    // Title faults are told before those of the role, and the role matters for actors only.
    if (QuizTextSolution::tooLong(catalog.title))
        return u"Kürze den Titel auf höchstens 4096 UTF-8-Bytes."_s;
    if (kind == QuizCatalogKind::actor && QuizTextSolution::tooLong(catalog.role))
        return u"Kürze den Rollennamen auf höchstens 4096 UTF-8-Bytes."_s;
    if (kind == QuizCatalogKind::actor && blank(catalog.role))
        return u"Trage den Namen der Figur ein."_s;
    return replyProblem(trial);
}

} // namespace

Problem QuestionTrial::problem() const
{
    // The clip goes first because the checks for audio and video kinds take it as valid.
    if (const auto clip = clipProblem(m_question))
        return clip;
    // The kind's type selects the overload at compile time, so a new type of kind needs its own
    // problemOf() in this file.
    return std::visit([this](auto kind) { return problemOf(*this, kind); }, m_question.module.kind());
}
