/*
 * Chooses by the kind of a question which view it is written in, how it is tried and what its
 * prompt looks like. The kind is a variant of several enums: std::visit passes the one it holds to
 * the overloads of editor and trial, so its type selects the function and its value the result
 * within. Views are given as names in plain strings, which the compiler can't check, so renaming a
 * view means changing it here as well. The prompt is decided apart from this, by comparing the
 * module with single kinds.
 */
#include "questions/views/QuestionViews.h"

namespace {

using Plain = CreatorQuestionModule::Plain;

QString editor(Plain kind)
{
    // Without a default, a compiler that warns of unhandled enumerators points here when a kind is
    // added. The empty name at the end is for a value that has no case.
    switch (kind) {
    case Plain::singleChoice:
    case Plain::multipleChoice:
    case Plain::trueFalse: return QStringLiteral("QuizChoiceEditor");
    case Plain::freeText:
    case Plain::acronym: return QStringLiteral("QuizTextEditor");
    case Plain::completion: return QStringLiteral("QuizCompletionEditor");
    case Plain::cloze: return QStringLiteral("QuizClozeEditor");
    case Plain::quote: return QStringLiteral("QuizQuoteEditor");
    case Plain::wordRelation: return QStringLiteral("QuizWordRelationEditor");
    case Plain::definitions: return QStringLiteral("QuizDefinitionsEditor");
    case Plain::distance: return QStringLiteral("QuizDistanceEditor");
    case Plain::estimateChain: return QStringLiteral("QuizEstimateChainEditor");
    }
    return {};
}

// The value isn't looked at where a whole family shares one editor; the parameter is there to
// select the overload.
QString editor(QuizMediaKind) { return QStringLiteral("QuizMediaEditor"); }
QString editor(QuizVisualKind) { return QStringLiteral("QuizVisualEditor"); }

QString editor(QuizActivityKind kind)
{
    switch (kind) {
    case QuizActivityKind::order:
    case QuizActivityKind::ranking:
    case QuizActivityKind::pairs:
    case QuizActivityKind::categories: return QStringLiteral("QuizActivityEditor");
    case QuizActivityKind::pictures: return QStringLiteral("QuizPicturePairs");
    case QuizActivityKind::risk: return QStringLiteral("QuizRiskEditor");
    }
    return {};
}

QString editor(QuizLogicKind kind)
{
    switch (kind) {
    case QuizLogicKind::fact: return QStringLiteral("QuizFactEditor");
    case QuizLogicKind::analogy: return QStringLiteral("QuizAnalogyEditor");
    case QuizLogicKind::anagram:
    case QuizLogicKind::cipher: return QStringLiteral("QuizCipherEditor");
    case QuizLogicKind::odd:
    case QuizLogicKind::elimination: return QStringLiteral("QuizExclusionEditor");
    case QuizLogicKind::emoji: return QStringLiteral("QuizEmojiEditor");
    case QuizLogicKind::sequence: return QStringLiteral("QuizSequenceEditor");
    case QuizLogicKind::puzzle: return QStringLiteral("QuizPuzzleEditor");
    case QuizLogicKind::rule: return QStringLiteral("QuizRuleEditor");
    case QuizLogicKind::search:
    case QuizLogicKind::crossword: return QStringLiteral("QuizGridEditor");
    case QuizLogicKind::elements: return QStringLiteral("QuizElementsEditor");
    case QuizLogicKind::number:
    case QuizLogicKind::range: return QStringLiteral("QuizNumbersEstimate");
    case QuizLogicKind::higher: return QStringLiteral("QuizNumbersSequence");
    case QuizLogicKind::math:
    case QuizLogicKind::lock: return QStringLiteral("QuizMathEditor");
    }
    return {};
}

QString editor(QuizCatalogKind) { return QStringLiteral("QuizCatalogEditor"); }
QString editor(QuizAnimeKind) { return QStringLiteral("QuizAnimeEditor"); }

/// A calculation is chosen like other answers, or played as its mode says, which shows what is to be calculated.
TrialForm mathTrial(QuizMathMode mode)
{
    // Empty braces don't mean that there is no trial: the defaults of TrialForm apply, which are
    // TrialStage with replies and prompt but no game.
    if (mode == QuizMathMode::single)
        return {};
    // The game takes the place of the replies, and the prompt stays above it just for modes where
    // needsCode is true.
    return {.game = QStringLiteral("QuizMathGame"), .replies = false, .prompt = needsCode(mode)};
}

TrialForm trial(Plain kind, const CreatorQuestion&)
{
    // Definitions share their view with the activities that are neither risk nor pictures.
    return {.view = kind == Plain::definitions ? QStringLiteral("ActivityTrial") : QStringLiteral("TrialStage")};
}

TrialForm trial(QuizActivityKind kind, const CreatorQuestion&)
{
    if (kind == QuizActivityKind::risk)
        return {.view = QStringLiteral("QuizRiskTrial")};
    return {.view = kind == QuizActivityKind::pictures ? QStringLiteral("QuizPictureTrial")
                                                       : QStringLiteral("ActivityTrial")};
}

TrialForm trial(QuizMediaKind, const CreatorQuestion&) { return {}; }

TrialForm trial(QuizAnimeKind kind, const CreatorQuestion&)
{
    // An empty name is the same as the default, so the other kinds end up on the plain stage
    // without a game.
    return {.game = kind == QuizAnimeKind::pictures ? QStringLiteral("TrialPictures") : QString()};
}

TrialForm trial(QuizCatalogKind kind, const CreatorQuestion&)
{
    return {.game = kind == QuizCatalogKind::pictures ? QStringLiteral("TrialPictures") : QString()};
}

// Alone among the overloads this one needs the question itself, because for math and lock the mode
// decides as well as the kind.
TrialForm trial(QuizLogicKind kind, const CreatorQuestion& question)
{
    switch (kind) {
    case QuizLogicKind::number:
    case QuizLogicKind::range:
    case QuizLogicKind::fact:
    case QuizLogicKind::analogy:
    case QuizLogicKind::sequence:
    case QuizLogicKind::puzzle:
    case QuizLogicKind::rule: return {};
    case QuizLogicKind::emoji: return {.game = QStringLiteral("QuizEmojiSequence")};
    case QuizLogicKind::math:
    case QuizLogicKind::lock: return mathTrial(question.mathMode());
    // No choices or text field go with this game, while its prompt is still shown.
    case QuizLogicKind::higher: return {.game = QStringLiteral("QuizComparisonGame"), .replies = false};
    case QuizLogicKind::crossword: return {};
    case QuizLogicKind::search: return {.view = QStringLiteral("QuizWordPlay")};
    case QuizLogicKind::elements: return {.view = QStringLiteral("ElementTrial")};
    case QuizLogicKind::odd:
    case QuizLogicKind::elimination: return {.view = QStringLiteral("QuizExclusionTrial")};
    case QuizLogicKind::anagram:
    case QuizLogicKind::cipher: return {.view = QStringLiteral("CipherTrial")};
    }
    return {};
}

TrialForm trial(QuizVisualKind kind, const CreatorQuestion&)
{
    // All these kinds are played with pictures; only whether a reply is given below them differs.
    return {.game = QStringLiteral("TrialPictures"), .replies = usesAnswers(kind)};
}

} // namespace

TrialForm trialFormOf(const CreatorQuestion& question)
{
    // The lambda is compiled for every enum in the variant, so a new family of kinds needs its own
    // overload of trial before this builds, and likewise one of editor for editorOf.
    return std::visit([&](auto kind) { return trial(kind, question); }, question.module.kind());
}

QString editorOf(const CreatorQuestionModule& module)
{
    return std::visit([](auto kind) { return editor(kind); }, module.kind());
}

PromptField promptFieldOf(const CreatorQuestionModule& module)
{
    // These three return early because they have a form of their own. Their prompt is required
    // even if the module has a standard one, which is considered only further below.
    if (module == Plain::quote)
        return {PromptField::quote, 1, true};
    if (module == Plain::distance)
        return {PromptField::places, 1, true};
    if (module == Plain::estimateChain)
        return {PromptField::step, 2, true};
    // The two calls of as ask for a whole family, the comparisons for a single kind.
    const bool oneLine = module.as<QuizVisualKind>() || module.as<QuizAnimeKind>() || module == Plain::wordRelation
                         || module == Plain::acronym || module == Plain::definitions || module == Plain::completion
                         || module == Plain::freeText || module == QuizLogicKind::fact;
    const bool optional = module == Plain::definitions || module == QuizLogicKind::crossword;
    // So definitions get one line that may stay empty, a crossword two lines that may stay empty,
    // and a fact one line that must be filled unless the module has a standard prompt.
    return {PromptField::text, oneLine ? 1 : 2, !module.hasStandardPrompt() && !optional};
}
