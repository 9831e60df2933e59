/*
 * Edits a question's answers, gaps, estimates, calculation mode and flag in place, and tells
 * whether exclusion, choice and video settings hold up. Editing functions mostly test the module
 * first and return without a change where they don't apply. For exclusion kinds the pictures in
 * visual.assets belong to the answers by index, so adding or removing an answer has to touch both
 * lists. Whether markCorrect flips one mark or moves the only one hangs on multiple(), so the mode
 * has to be settled before a mark is set.
 */
#include "questions/CreatorQuestion.h"
#include "questions/visual/QuizFlag.h"

using namespace Qt::StringLiterals;
using Module = CreatorQuestionModule;
using Answer = CreatorQuestion::Answer;

// The answers of a question, and what else an author adds to it or takes from it.

namespace {

const std::array<QString, 2>& binaryLabels()
{
    // The order counts: needsBinaryRepair and repairBinaryChoices expect the first label at place
    // 0 and the second at place 1.
    static const std::array labels{u"Wahr"_s, u"Falsch"_s};
    return labels;
}

/// The one answer that reads so, or a new one.
Answer soleAnswer(const QList<Answer>& answers, const QString& text)
{
    // Only a unique match is kept with its id and mark. No match, or two with the same text, gives
    // a fresh answer that takes over nothing but the text.
    QList<Answer> found;
    std::copy_if(answers.begin(), answers.end(), std::back_inserter(found),
                 [&](const Answer& answer) { return sameText(answer.text, text); });
    return found.size() == 1 ? found.front() : Answer{.text = text};
}

qsizetype correctCount(const QList<Answer>& answers)
{
    return std::count_if(answers.begin(), answers.end(), [](const Answer& answer) { return answer.correct; });
}

/// Gives blank and repeated answers the names of flags that don't stand among them yet.
void fillWithFlags(QList<Answer>& answers, const QString& correct)
{
    QSet<QString> taken{composed(correct)};
    // Pointers into the list stay valid because nothing is added or removed before the function
    // ends.
    QList<Answer*> open;
    // Place 0 holds the correct answer, whose name is already in the set. Of equal texts the first
    // stays: with Peru, Chile, Chile and a blank, places 2 and 3 are opened.
    for (qsizetype i = 1; i < answers.size(); ++i) {
        const QString name = composed(answers[i].text.trimmed());
        if (name.isEmpty() || taken.contains(name))
            open.append(&answers[i]);
        taken.insert(name);
    }
    QList<QuizFlag> flags = QuizFlag::all();
    std::shuffle(flags.begin(), flags.end(), *QRandomGenerator::system());
    for (Answer* answer : open) {
        // Names already among the answers are dropped from the back of the shuffled list. When no
        // flag is left, the answer becomes blank.
        while (!flags.isEmpty() && taken.contains(composed(flags.back().name)))
            flags.removeLast();
        answer->text = flags.isEmpty() ? QString() : flags.takeLast().name;
    }
}

} // namespace

qint64 CreatorQuestion::maximumAnswers() const
{
    if (module == QuizLogicKind::odd || module == QuizActivityKind::risk)
        return 10;
    if (module == QuizLogicKind::elimination)
        return 12;
    // Testing the optional for a value lets each anime kind through, whichever it is.
    if (module.as<QuizAnimeKind>() || module == QuizLogicKind::emoji || module == QuizLogicKind::puzzle
        || module == QuizLogicKind::rule)
        return 6;
    return choiceLimits.upper;
}

bool CreatorQuestion::canAddAnswer() const
{
    // An empty list can't be started here; chooseFlag and selectMathMode fill one themselves.
    return !module.fixedChoices() && !answers.isEmpty() && answers.size() < maximumAnswers();
}

bool CreatorQuestion::multiple() const
{
    // For basic kinds the module alone decides, whatever answerMode says. Word relations have
    // their own switch, and the rest follow answerMode.
    if (module.basicChoice())
        return module == Module::multipleChoice;
    return module == Module::wordRelation ? multipleWords : answerMode == QuizAnswerMode::multiple;
}

void CreatorQuestion::addAnswer()
{
    if (!canAddAnswer())
        return;
    answers.append(Answer());
    completeExclusionSlots();
}

void CreatorQuestion::removeAnswer(qsizetype place)
{
    if (module.fixedChoices() || answers.size() <= minimumAnswers())
        return;
    answers.removeAt(place);
    // There may be fewer pictures than answers, so the place is checked again. Without this step
    // the later pictures would move to the wrong answers.
    if (module.isExclusion() && place < visual.assets.size())
        visual.assets.removeAt(place);
}

void CreatorQuestion::completeExclusionSlots()
{
    if (!module.isExclusion())
        return;
    // Only grows the list; surplus pictures stay.
    while (visual.assets.size() < answers.size())
        visual.assets.append(QuizAsset());
}

void CreatorQuestion::markCorrect(qsizetype place)
{
    // With several allowed, a second call takes the mark away again, so none may be left.
    // Otherwise the given place gets the only mark. The place must lie within the list.
    if (multiple()) {
        answers[place].correct = !answers[place].correct;
        return;
    }
    for (qsizetype i = 0; i < answers.size(); ++i)
        answers[i].correct = i == place;
}

void CreatorQuestion::selectAnswerMode(QuizAnswerMode mode)
{
    answerMode = mode;
    // Asked after the mode is set, since multiple choice and word relations with multipleWords
    // ignore it and may keep several marks.
    if (mode == QuizAnswerMode::single && !multiple())
        keepFirstCorrect();
}

void CreatorQuestion::keepFirstCorrect()
{
    const auto first =
        std::find_if(answers.cbegin(), answers.cend(), [](const Answer& answer) { return answer.correct; });
    // Relies on multiple() being false, or markCorrect would flip this mark off. Without a mark
    // nothing changes.
    if (first != answers.cend())
        markCorrect(first - answers.cbegin());
}

bool CreatorQuestion::needsSingleAnswer() const
{
    return answerMode != QuizAnswerMode::single
           && (module == Module::quote || module == QuizVisualKind::flag || module == QuizActivityKind::risk);
}

bool CreatorQuestion::lacksAnswers() const { return answers.isEmpty() && !module.fixedChoices(); }

bool CreatorQuestion::needsBinaryRepair() const
{
    if (module != Module::trueFalse)
        return false;
    // The size is tested first, so the places read after it exist. Two answers with one id count
    // as broken too.
    return answers.size() != 2 || answers[0].id == answers[1].id || !sameText(answers[0].text, binaryLabels()[0])
           || !sameText(answers[1].text, binaryLabels()[1]);
}

void CreatorQuestion::repairBinaryChoices()
{
    if (!needsBinaryRepair())
        return;
    // Both calls read the old list before it is replaced, so a unique old answer keeps its mark.
    answers = {soleAnswer(answers, binaryLabels()[0]), soleAnswer(answers, binaryLabels()[1])};
    if (answers[0].id == answers[1].id)
        answers[1].id = newID();
    answerMode = QuizAnswerMode::single;
}

void CreatorQuestion::toggleGap(qsizetype word)
{
    // Unmarking comes before the limit is tested, so it works even when all gaps are used.
    if (gaps.removeIf([&](const QuizGap& gap) { return gap.index == word; }) > 0)
        return;
    const auto words = QuizGap::words(m_prompt);
    if (gaps.size() >= QuizGap::limit || word < 0 || word >= words.size())
        return;
    QuizGap gap;
    gap.index = word;
    gap.solution.primary = words[word].of(m_prompt);
    // Keeps the gaps sorted by word: with gaps at 1 and 6, word 4 goes between them.
    const auto place = std::upper_bound(gaps.begin(), gaps.end(), gap,
                                        [](const QuizGap& a, const QuizGap& b) { return a.index < b.index; });
    gaps.insert(place, gap);
}

void CreatorQuestion::addEstimate()
{
    if (module == Module::estimateChain && estimates.size() < 10)
        estimates.append(QuizEstimate());
}

QuizMathMode CreatorQuestion::mathMode() const
{
    // Until a mode is chosen, a lock counts as lock and other modules as inlined.
    return numbers.mathMode.value_or(module == QuizLogicKind::lock ? QuizMathMode::lock : QuizMathMode::inlined);
}

void CreatorQuestion::selectMathMode(QuizMathMode mode)
{
    numbers.mathMode = mode;
    if (mode != QuizMathMode::single)
        return;
    selectAnswerMode(QuizAnswerMode::single);
    if (answers.isEmpty())
        answers = QList<Answer>(4); // each with an id of its own
}

void CreatorQuestion::chooseFlag(const QuizFlag& flag, const ProjectImage& picture)
{
    if (module != QuizVisualKind::flag || answers.size() > maximumAnswers())
        return;
    if (visual.assets.isEmpty())
        visual.assets.append(QuizAsset());
    visual.replace(0, picture, flag.name);
    visual.flagCode = flag.code;
    // The list is filled up before front() and the place 0 are used.
    while (answers.size() < minimumAnswers())
        answers.append(Answer());
    // Must come before markCorrect, which would flip place 0 and leave other marks alone if
    // several were allowed.
    selectAnswerMode(QuizAnswerMode::single);
    answers.front().text = flag.name;
    markCorrect(0);
    fillWithFlags(answers, flag.name);
}

std::optional<QString> CreatorQuestion::exclusionProblem() const
{
    const auto empty = [](const QuizAsset& asset) { return asset.image.isNull(); };
    // With pictures, each answer needs a filled slot and the texts are not compared; without them,
    // the texts must differ.
    if (logic.images
        && (visual.assets.size() != answers.size() || std::any_of(visual.assets.begin(), visual.assets.end(), empty)))
        return u"Fülle für jedes Element einen Bildplatz aus."_s;
    if (!logic.images && !distinctTexts(answers))
        return u"Eindeutige Begriffe eintragen."_s;
    // An empty list ends at the first test. Two marks among five answers pass for elimination, but
    // not for odd.
    const qsizetype marked = correctCount(answers);
    if (marked == 0)
        return u"Markiere, was herausfallen soll."_s;
    if (marked == answers.size())
        return u"Mindestens ein Element muss übrig bleiben."_s;
    if (module == QuizLogicKind::odd && marked != 1)
        return u"Markiere genau einen Ausreißer."_s;
    return std::nullopt;
}

bool CreatorQuestion::readyForMathChoice() const
{
    return choiceLimits.contains(answers.size()) && distinctTexts(answers) && correctCount(answers) == 1;
}

bool CreatorQuestion::validVideoSettings() const
{
    constexpr ClosedRange<double> tempos{50, 200}, intensities{1, 100};
    // An unset tempo passes, and the intensity is only tested while an effect is chosen.
    return (!media.videoTempo || tempos.contains(*media.videoTempo))
           && (visual.effect == QuizImageEffect::none || intensities.contains(visual.intensity));
}
