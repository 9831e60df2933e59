/*
 * Checks the rules by which an assignment and its waiting submissions change together. An accepted
 * answer or restart alters the progress in the lesson and adds one entry to the pending list,
 * while a refused one leaves that list alone. Answers come before a restart, since only a solved
 * assignment can begin again. The tests also compare receipts with what was sent, and read the
 * stored form back, including an older one.
 */
#include "offline/OfflineAssignmentRecord.h"
#include "SampleAssignment.h"

#include <gmock/gmock.h>

using namespace Qt::StringLiterals;
using namespace testing;
using Error = OfflineAssignmentError;

namespace {

const OfflineProblem invalidAnswer = Error::invalidAnswer;

struct OfflineAssignmentRecordTest : Test {
    // Must stay ahead of the two question IDs, which are read from its lesson.
    OfflineAssignmentRecord record{sampleAssignment()};
    const QUuid first = questionAt(record.lesson, 0), second = questionAt(record.lesson, 1);

    OfflineResult<bool> answer(const QUuid& question, bool right, std::optional<quint64> duration = {})
    {
        return record.record(question, answerTo(record.lesson, question, right), duration);
    }
    // The reference holds only until something is added to the pending list. It throws if the last
    // entry is a restart.
    const OfflineAttempt& lastAttempt() const { return std::get<OfflineAttempt>(record.pending.last()); }
};

} // namespace

TEST_F(OfflineAssignmentRecordTest, Record_UntilAllIsSolved_CountsAttemptsAndPoints)
{
    record.lesson.correctPoints = 5;
    record.lesson.wrongPoints = -2;
    // 86,400,000 milliseconds, a full day, is the longest duration taken; one more is refused in
    // the next test.
    EXPECT_EQ(answer(first, false, 86'400'000), false);
    EXPECT_EQ(answer(first, true), true);
    EXPECT_EQ(lastAttempt().attempt, 2);
    EXPECT_EQ(lastAttempt().provisional, true);
    // A solved question takes no more answers, and the refused one must not count as an attempt or
    // reach the pending list.
    EXPECT_EQ(answer(first, true).error(), invalidAnswer) << "it is solved";
    EXPECT_FALSE(record.lesson.progress.completed);
    EXPECT_EQ(answer(second, true), true);

    const OfflineAssignment::Progress& progress = record.lesson.progress;
    EXPECT_TRUE(progress.completed);
    EXPECT_TRUE(progress.runs->last().completed);
    // One wrong and two right answers: -2 + 5 + 5 = 8.
    EXPECT_EQ(progress.points(), 8);
    EXPECT_EQ(progress.runs->last().detail.at(OfflineAssignment::key(first)).first().durationMs, 86'400'000);
    EXPECT_EQ(record.pending.size(), 3);
}

TEST_F(OfflineAssignmentRecordTest, Record_WhatIsNoAnswer_ChangesNothing)
{
    // The euro sign takes three bytes in UTF-8, so 2,000 of them are 6,000 bytes, more than 4,096
    // although there are fewer characters.
    const QString longest(4096, u'x'), euros(2000, u'€');
    const QStringList right = answerTo(record.lesson, first, true);
    EXPECT_EQ(answer(first, true, 86'400'001).error(), invalidAnswer);
    EXPECT_EQ(record.record(QUuid::createUuid(), right, {}).error(), invalidAnswer);
    // No choice at all, an empty one, one that is too long by a character, one that is too long in
    // bytes, and the right choice given twice.
    for (const QStringList& responses :
         {QStringList(), QStringList{u""_s}, QStringList{longest + u'x'}, QStringList{euros}, right + right})
        EXPECT_EQ(record.record(first, responses, {}).error(), invalidAnswer);
    EXPECT_TRUE(record.pending.isEmpty());

    // A grader takes what the question itself can't judge.
    record.lesson.questions.begin()->second.structured = u"{}"_s;
    EXPECT_EQ(answer(first, true).error(), invalidAnswer);
    // The last argument is the grader's verdict, which takes the place of the question's own. The
    // limits still hold: 128 responses of 4,096 characters pass, 129 don't.
    EXPECT_EQ(record.record(first, QStringList(128, longest), {}, true), true);
    EXPECT_FALSE(record.asked(second, QStringList(129, longest), {}));
}

TEST_F(OfflineAssignmentRecordTest, Restart_OnceAllIsSolved_BeginsAnotherRun)
{
    // Nothing is solved yet, so there is no run to end.
    EXPECT_EQ(record.restart().error(), invalidAnswer);
    auto& question = record.lesson.questions.begin()->second;
    question.rotate = true;
    QStringList order;
    for (const auto& [key, text] : question.choices)
        order.append(key);
    // Both questions begin with the same order, but only the first has rotate set. After the
    // restart its two choices have changed places, and the second question's are as before.
    record.lesson.choiceOrder = {{OfflineAssignment::key(first), order}, {OfflineAssignment::key(second), order}};
    answer(first, true);
    answer(second, true);
    ASSERT_TRUE(record.restart());

    EXPECT_EQ(record.lesson.progress.currentRun(), 2);
    EXPECT_FALSE(record.lesson.progress.completed);
    EXPECT_EQ(record.lesson.progress.runs->size(), 2);
    // Points count for the current run only, although the first run is kept.
    EXPECT_EQ(record.lesson.progress.points(), 0);
    EXPECT_EQ(record.lesson.choiceOrder->at(OfflineAssignment::key(first)), (QStringList{order[1], order[0]}));
    EXPECT_EQ(record.lesson.choiceOrder->at(OfflineAssignment::key(second)), order);
    // The submission names the run that was ended, while the progress is already in run 2. Later
    // attempts carry the 2.
    EXPECT_EQ(std::get<OfflineRestart>(record.pending.last()).run, 1);
    answer(first, false);
    EXPECT_EQ(lastAttempt().run, 2);
}

TEST_F(OfflineAssignmentRecordTest, Receipt_OfSeveralChoices_ConfirmsThemInAnyOrder)
{
    auto& question = record.lesson.questions.begin()->second;
    question.multiple = true;
    // The solution lists the choices in the opposite order from the answer, so a comparison by
    // position would call it wrong.
    question.solution = {question.choices.rbegin()->first, question.choices.begin()->first};
    const QStringList choices{question.choices.begin()->first, question.choices.rbegin()->first};
    ASSERT_EQ(record.record(first, choices, {}), true);
    OfflineAttempt sent = lastAttempt();
    OfflineReceipt receipt{.operation = sent.operation, .attempt = 1, .correct = true, .run = 1};
    EXPECT_TRUE(receipt.confirms(sent, record.lesson));
    // Without a stored verdict the receipt has to be checked against the lesson's solution, which
    // again must not depend on the order.
    sent.provisional.reset(); // as older records are
    EXPECT_TRUE(receipt.confirms(sent, record.lesson));
    // The operation and the verdict still fit, but a receipt for another run confirms nothing.
    receipt.run = 2;
    EXPECT_FALSE(receipt.confirms(sent, record.lesson));
}

TEST_F(OfflineAssignmentRecordTest, Document_HasItsForm_AndOldOnesAreRead)
{
    // Both questions get solved so that the restart succeeds and the pending list holds both kinds
    // of submission.
    answer(first, true, 250);
    answer(second, true);
    record.restart();
    const std::string written = *records::write(record);
    EXPECT_THAT(written, HasSubstr(R"({"answer":{"_0":{"attempt":1,)"));
    // The one duration is written under two spellings, and stored documents depend on both.
    EXPECT_THAT(written, HasSubstr(R"("durationMs":250)"));
    EXPECT_THAT(written, HasSubstr(R"("duration_ms":250)"));
    EXPECT_THAT(written, HasSubstr(R"({"restart":{"_0":{)"));
    EXPECT_TRUE(records::same(*records::read<OfflineAssignmentRecord>(written), record));

    const std::string lesson = *records::write(record.lesson);
    const std::string attempt = *records::write(std::get<OfflineAttempt>(record.pending.first()));
    // In the older form an attempt stands in the pending list by itself, without the "answer"
    // object around it. It must read as the same submission.
    const auto old =
        records::read<OfflineAssignmentRecord>(R"({"lesson":)" + lesson + R"(,"pending":[)" + attempt + "]}");
    ASSERT_TRUE(old) << old.error().message();
    EXPECT_TRUE(records::same(old->pending.first(), record.pending.first()));
    // A submission is one kind or the other, so an object that names both is refused.
    EXPECT_FALSE(records::read<OfflineSubmission>(R"({"answer":{"_0":{}},"restart":{"_0":{}}})"));
}
