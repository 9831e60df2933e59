/*
 * Checks without any view how a question, its parts and its rows stay in step. An edit works on a
 * copy, which is stored and announced only if it was accepted and differs. Parts and rows are
 * bound by setQuestion() and write through the question, so the tests read the result from its
 * data. Rows must also cope with ids that occur twice.
 */
#include "questions/classic/views/QuizAnswerController.h"
#include "questions/classic/views/QuizDefinitionController.h"
#include "questions/classic/views/QuizTextSolutionController.h"

#include <QSignalSpy>

#include <gmock/gmock.h>

using namespace testing;

namespace {

/// Keeps what it is given, and counts.
struct KeptQuestion : QuestionController {
    explicit KeptQuestion(const CreatorQuestion& question) { show(question); }
    // Counts writes alone: showing the first question in the constructor leaves it at 0.
    int stored = 0;

protected:
    void store(Shared<CreatorQuestion> question) override
    {
        ++stored;
        QuestionController::store(std::move(question));
    }
};

// Fits rows of answers only, as the cast is not checked at run time.
QStringList textsOf(const QuestionRows& rows)
{
    QStringList texts;
    for (int i = 0; i < rows.count(); ++i)
        texts.append(static_cast<QuizAnswerController*>(rows.at(i))->text());
    return texts;
}

TEST(QuestionController, Edit_RefusedOrWithoutAChange_ReachesNobody)
{
    KeptQuestion question{CreatorQuestion(CreatorQuestionModule::freeText)};
    const QSignalSpy changed(&question, &QuestionController::changed);
    EXPECT_FALSE(question.edit([](CreatorQuestion& copy) { copy.hint = copy.hint; }));
    // The hint is already written when the edit is refused, so the copy has to be dropped as a
    // whole.
    EXPECT_FALSE(question.edit([](CreatorQuestion& copy) {
        copy.hint = QStringLiteral("Halb getan");
        return false;
    }));
    EXPECT_EQ(question.hint(), "");
    // Neither count can be negative, so a sum of 0 means that both are.
    EXPECT_EQ(question.stored + changed.count(), 0);
    EXPECT_TRUE(question.edit([](CreatorQuestion& copy) { copy.hint = QStringLiteral("Neu"); }));
    EXPECT_EQ(question.stored, 1);
    EXPECT_EQ(changed.count(), 1);
}

TEST(QuestionController, Part_OfSomethingElse_KeepsSilent)
{
    KeptQuestion question{CreatorQuestion(CreatorQuestionModule::freeText)};
    QuizTextSolutionController solution;
    solution.setQuestion(&question);
    const QSignalSpy changed(&solution, &QuestionPart::changed);
    question.setPrompt(QStringLiteral("Wo?"));
    EXPECT_EQ(changed.count(), 0);
    solution.write_primary(QStringLiteral("Hier"));
    EXPECT_EQ(changed.count(), 1);
    EXPECT_EQ(question.data().solution.primary, "Hier");
}

TEST(QuestionController, Part_WhoseQuestionHasGone_TellsThatThereIsNone)
{
    QuizTextSolutionController solution;
    {
        KeptQuestion question{CreatorQuestion(CreatorQuestionModule::freeText)};
        solution.setQuestion(&question);
    }
    // Watches from after the question has died. The first null must still be told, although the
    // question is gone by then; the second changes nothing.
    const QSignalSpy changed(&solution, &QuestionPart::questionChanged);
    solution.setQuestion(nullptr);
    solution.setQuestion(nullptr);
    EXPECT_EQ(changed.count(), 1);
}

TEST(QuestionRows, Remove_OneOfTwoRowsOfOneId_LeavesTheOther)
{
    CreatorQuestion document(CreatorQuestionModule::definitions);
    document.pairs = QList<QuizDefinition>(3);
    for (int i = 0; i < 3; ++i)
        document.pairs[i].term = QString(QChar(u'a' + i));
    document.pairs[2].id = document.pairs[0].id;
    KeptQuestion question{document};
    QuizDefinitionRows rows;
    rows.setQuestion(&question);
    // Rows 0 and 2 share an id. A removal by id alone could take "a" or both, so the position has
    // to count too.
    rows.remove(static_cast<QuizDefinitionController*>(rows.at(2)));
    ASSERT_EQ(question.data().pairs.size(), 2);
    EXPECT_EQ(question.data().pairs[0].term, "a");
    EXPECT_EQ(question.data().pairs[1].term, "b");
}

TEST(QuestionRows, RowsOfOneId_InADocumentOfAStranger_AreWrittenEachOnItsOwn)
{
    CreatorQuestion document(CreatorQuestionModule::singleChoice);
    document.answers = QList<CreatorQuestion::Answer>(4);
    for (int i = 0; i < 4; ++i)
        document.answers[i].text = QString(QChar(u'a' + i));
    document.answers[2].id = document.answers[0].id;
    KeptQuestion question{document};
    QuizAnswerRows rows;
    rows.setQuestion(&question);
    static_cast<QuizAnswerController*>(rows.at(2))->write_text(QStringLiteral("c!"));
    EXPECT_EQ(textsOf(rows), QStringList({"a", "b", "c!", "d"}));

    QPointer<QuestionPart> last = rows.at(3);
    const QSignalSpy reset(&rows, &QAbstractItemModel::modelReset);
    // From a, b, c!, d the removal leaves b, c!, d, and the move puts d first. The removed row
    // shares its id with c!, which must survive. A reset of the model would discard the rows
    // instead of moving them.
    question.edit([](CreatorQuestion& copy) {
        copy.answers.removeFirst();
        copy.answers.move(2, 0);
    });
    EXPECT_EQ(textsOf(rows), QStringList({"d", "b", "c!"}));
    EXPECT_EQ(rows.at(0), last) << "a row that moves stays the same";
    EXPECT_EQ(reset.count(), 0);
}

} // namespace
