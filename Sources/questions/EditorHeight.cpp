/*
 * Estimates an editor's height from fixed numbers, without building or measuring a widget. A
 * visitor picks the height for the kind that the question's module holds, and
 * estimatedEditorHeight adds the prompt row, the spacing and, where there is one, the prompt
 * picture. For picture questions the visitor builds on pictureEditorHeight, so both estimates
 * change together.
 */
#include "questions/EditorHeight.h"

#include "questions/CreatorQuestion.h"

namespace {

/// Answers lie in two columns, a single one in one.
double answerGridHeight(qsizetype answers, bool compact)
{
    // Rounds up, so that an odd last answer gets a row of its own: 3 answers make 2 rows, which is
    // 114 + 92 = 206 compact and 226 otherwise. Without answers just the base height remains.
    const qsizetype rows = (answers + 1) / 2;
    return compact ? 114 + 46 * double(rows) : 120 + 53 * double(rows);
}

struct KindHeight {
    const CreatorQuestion& question;
    bool compact;

    double operator()(CreatorQuestionModule::Plain kind) const
    {
        // Worked out before the switch because several kinds build on it; it also serves for a
        // value that no case names.
        const double answers = answerGridHeight(question.answers.size(), compact);
        switch (kind) {
        case CreatorQuestionModule::singleChoice:
        case CreatorQuestionModule::multipleChoice: return answers;
        case CreatorQuestionModule::quote: return answers + 43;
        case CreatorQuestionModule::wordRelation: return answers + 67;
        case CreatorQuestionModule::trueFalse: return 149;
        case CreatorQuestionModule::freeText:
        case CreatorQuestionModule::definitions: return 190;
        case CreatorQuestionModule::cloze: return 152 + 37 * double(question.gaps.size());
        case CreatorQuestionModule::completion: return 240;
        case CreatorQuestionModule::acronym: return 173;
        case CreatorQuestionModule::distance: return 201;
        case CreatorQuestionModule::estimateChain: return 255;
        }
        return answers;
    }
    double operator()(QuizVisualKind kind) const
    {
        return pictureEditorHeight(kind, compact) + (usesAnswers(kind) ? 215 : 140);
    }
    // Goes by the reference, not by loaded media, so a clip that is still to be restored already
    // counts with its full height.
    double operator()(QuizMediaKind) const { return question.media.source.reference() ? 530 : 310; }
    double operator()(QuizActivityKind) const { return 330; }
    double operator()(QuizLogicKind kind) const { return kind == QuizLogicKind::elements ? 540 : 325; }
    double operator()(QuizAnimeKind kind) const { return kind == QuizAnimeKind::pictures ? 710 : 390; }
    double operator()(QuizCatalogKind kind) const { return kind == QuizCatalogKind::pictures ? 710 : 350; }
};

} // namespace

double estimatedEditorHeight(const CreatorQuestion& question, bool compact)
{
    constexpr double promptRow = 39, spacing = 9, promptImage = 165;
    // A picture that the module doesn't allow adds nothing, even if the question holds one.
    const bool pictured = question.module.allowsPromptImage() && !question.image.isNull();
    // A true-or-false question with a picture comes to 149 + 39 + 9 + 165 = 362.
    return std::visit(KindHeight{question, compact}, question.module.kind()) + promptRow + spacing
           + (pictured ? promptImage : 0);
}

double pictureEditorHeight(QuizVisualKind kind, bool compact)
{
    if (kind == QuizVisualKind::sequence)
        return 180;
    if (kind == QuizVisualKind::collage)
        return compact ? 340 : 540;
    return compact ? 228 : 420;
}
