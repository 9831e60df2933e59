#include "questions/views/QuestionViews.h"

// A kind that is missing here doesn't compile.
#pragma GCC diagnostic error "-Wswitch"

namespace {

using Plain = CreatorQuestionModule::Plain;

QString editor(Plain kind)
{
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
    case QuizActivityKind::risk: break;
    }
    return {};
}

QString editor(QuizCatalogKind) { return QStringLiteral("QuizCatalogEditor"); }
QString editor(QuizAnimeKind) { return QStringLiteral("QuizAnimeEditor"); }

// These have no editor of their own yet. Whichever of them shows a set of pictures has that, others their prompt alone.
template <class Family>
QString editor(Family family)
{
    return CreatorQuestionModule(family).usesImageSlots() ? QStringLiteral("QuizPicturePlaces") : QString();
}

TrialForm trial(Plain kind, const CreatorQuestion&)
{
    return {.view = kind == Plain::definitions ? QStringLiteral("ActivityTrial") : QStringLiteral("TrialStage")};
}

TrialForm trial(QuizActivityKind kind, const CreatorQuestion&)
{
    if (kind == QuizActivityKind::pictures)
        return {.view = QStringLiteral("QuizPictureTrial")};
    return {.view = kind == QuizActivityKind::risk ? QString() : QStringLiteral("ActivityTrial")};
}

TrialForm trial(QuizMediaKind, const CreatorQuestion&) { return {}; }

TrialForm trial(QuizAnimeKind kind, const CreatorQuestion&)
{
    return {.game = kind == QuizAnimeKind::pictures ? QStringLiteral("TrialPictures") : QString()};
}

TrialForm trial(QuizCatalogKind kind, const CreatorQuestion&)
{
    return {.game = kind == QuizCatalogKind::pictures ? QStringLiteral("TrialPictures") : QString()};
}

TrialForm trial(QuizLogicKind kind, const CreatorQuestion& question)
{
    switch (kind) {
    case QuizLogicKind::number:
    case QuizLogicKind::fact:
    case QuizLogicKind::analogy:
    case QuizLogicKind::emoji:
    case QuizLogicKind::sequence:
    case QuizLogicKind::puzzle:
    case QuizLogicKind::rule: return {};
    case QuizLogicKind::math:
    case QuizLogicKind::lock:
        return {.view = question.mathMode() == QuizMathMode::single ? QStringLiteral("TrialStage") : QString()};
    case QuizLogicKind::higher:
    case QuizLogicKind::range:
    case QuizLogicKind::crossword:
    case QuizLogicKind::odd:
    case QuizLogicKind::elimination:
    case QuizLogicKind::anagram:
    case QuizLogicKind::cipher:
    case QuizLogicKind::search:
    case QuizLogicKind::elements: break;
    }
    return {.view = QString()};
}

TrialForm trial(QuizVisualKind kind, const CreatorQuestion&)
{
    return {.game = QStringLiteral("TrialPictures"), .replies = usesAnswers(kind)};
}

} // namespace

TrialForm trialFormOf(const CreatorQuestion& question)
{
    return std::visit([&](auto kind) { return trial(kind, question); }, question.module.kind());
}

QString editorOf(const CreatorQuestionModule& module)
{
    return std::visit([](auto kind) { return editor(kind); }, module.kind());
}

PromptField promptFieldOf(const CreatorQuestionModule& module)
{
    if (module == Plain::quote)
        return {PromptField::quote, 1, true};
    if (module == Plain::distance)
        return {PromptField::places, 1, true};
    if (module == Plain::estimateChain)
        return {PromptField::step, 2, true};
    const bool oneLine = module.as<QuizVisualKind>() || module.as<QuizAnimeKind>() || module == Plain::wordRelation
                        || module == Plain::acronym || module == Plain::definitions || module == Plain::completion
                        || module == Plain::freeText || module == QuizLogicKind::fact;
    const bool optional = module == Plain::definitions || module == QuizLogicKind::crossword;
    return {PromptField::text, oneLine ? 1 : 2, !module.hasStandardPrompt() && !optional};
}
