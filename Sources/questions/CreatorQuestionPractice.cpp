/*
 * Empties the fields that the current module and its settings don't use, and tells whether
 * anything was changed. removeInactivePracticeFields runs one helper for each part of the
 * question, and these write through replace, which reports real changes only. The question is
 * altered in place, so what is cleared is gone from that object.
 */
#include "questions/CreatorQuestion.h"

// What a question tells beside itself is taken from it before it goes to players.

namespace {

/// Sets a value and gives whether it was another one.
template <class T>
bool replace(T& value, T replacement)
{
    // T is deduced from the value alone, so callers can pass {} for an empty one of the same type.
    if (records::same(value, replacement))
        return false;
    value = std::move(replacement);
    return true;
}

bool clearClues(CreatorQuestion& question)
{
    bool changed = false;
    // Only the clue and the other spellings go; the primary solution of each entry stays.
    if (question.module == QuizLogicKind::search)
        for (QuizGridState::Entry& entry : question.grid.entries) {
            changed |= replace(entry.clue, QString());
            changed |= replace(entry.solution.alternatives, {});
        }
    return changed;
}

/// How many of the pictures the kind shows.
qsizetype shownPictures(const CreatorQuestion& question)
{
    const qsizetype all = question.visual.assets.size();
    if (question.module == QuizVisualKind::collage)
        return question.visual.displayCollageCount();
    // Collage and sequence have counts of their own and must be asked before the general rule for
    // visual kinds.
    if (question.module == QuizVisualKind::sequence)
        return all;
    if (const auto kind = question.module.as<QuizVisualKind>())
        return pictureSlots(*kind);
    if (question.module == QuizAnimeKind::pictures || question.module == QuizCatalogKind::pictures)
        return 4;
    return question.module == QuizActivityKind::pictures || (question.module.isExclusion() && question.logic.images)
               ? all
               : 0;
}

bool clearPictures(CreatorQuestion& question)
{
    // The image is only touched where the module allows none beside the prompt.
    bool changed = !question.module.allowsPromptImage() && replace(question.image, {});
    QList<QuizAsset>& assets = question.visual.assets;
    if (const qsizetype shown = shownPictures(question); shown < assets.size()) {
        // Cuts from the end: of six pictures with four shown, the last two go.
        assets.resize(shown);
        changed = true;
    }
    for (QuizAsset& asset : assets)
        if (question.module != QuizVisualKind::sequence || asset.image.isNull())
            changed |= replace(asset.name, QString());
    return changed;
}

bool clearNumbers(CreatorQuestion& question)
{
    QuizNumbersState& numbers = question.numbers;
    const bool usesCode = question.module.isMath() && needsCode(question.mathMode()) && numbers.knowledge;
    // The manual result is kept only if no code is used and the prompt is not calculated
    // automatically. With automatic on and a prompt that calculate can solve, it is cleared.
    const bool usesManual = question.module.isMath() && question.mathMode() != QuizMathMode::single && !usesCode
                            && (!numbers.automatic || !calculate(question.prompt()));
    // An unset slider counts as off for number but as on for range, hence the two different
    // comparisons.
    const bool usesStep = (question.module == QuizLogicKind::number && numbers.slider == true)
                          || (question.module == QuizLogicKind::range && numbers.slider != false);
    bool changed = !usesCode && replace(numbers.code, QString());
    changed |= !usesManual && replace(numbers.manual, QString());
    changed |= !usesStep && replace(numbers.sliderStep, {});
    return changed;
}

bool usesAnswers(const CreatorQuestion& question)
{
    if (question.module.isMath())
        return question.mathMode() == QuizMathMode::single;
    // Basic choices keep their answers even if the mode is left at text.
    return !question.module.requiresTextInput()
           && (question.answerMode != QuizAnswerMode::text || question.module.basicChoice());
}

bool clearAnswers(CreatorQuestion& question)
{
    bool changed = false;
    if (question.module.isExclusion()) {
        // With pictures only the texts go. The answers themselves stay, as their places and marks
        // belong to the pictures.
        if (question.logic.images)
            for (CreatorQuestion::Answer& answer : question.answers)
                changed |= replace(answer.text, QString());
    } else if (!usesAnswers(question)) {
        changed |= replace(question.answers, {});
    }
    // Has to follow the clearing above: a free text has no answers left by now and so keeps its
    // solution.
    if (question.module.isMath() || question.module == QuizMediaKind::beats || !question.answers.isEmpty())
        changed |= replace(question.solution, {});
    return changed;
}

} // namespace

bool CreatorQuestion::removeInactivePracticeFields()
{
    bool changed = replace(catalog.candidates, {});
    // Joined with |= so that each helper runs even after an earlier one has changed something.
    changed |= clearClues(*this);
    changed |= clearPictures(*this);
    changed |= clearNumbers(*this);
    changed |= clearAnswers(*this);
    return changed;
}
