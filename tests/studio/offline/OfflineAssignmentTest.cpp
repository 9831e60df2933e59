/*
 * Tries the rules that an offline copy of an assignment has to meet: which altered copies
 * validate() refuses, when a copy expires, what a structured question must declare and when two
 * copies count as the same material. Cases that need a whole copy start from sampleAssignment()
 * and change it from there, so that a failure points to one rule. The last test writes a valid
 * copy to bytes, has them damaged and asks that whatever still reads and validates can be written
 * again.
 */
#include "offline/OfflineAssignment.h"
#include "SampleAssignment.h"
#include "support/DamagedDocuments.h"

#include <gmock/gmock.h>

using namespace Qt::StringLiterals;
using namespace testing;
using Error = OfflineAssignmentError;
using Question = OfflineAssignment::Question;

namespace {

// Made of letters, so that toUpper() below really gives another text.
const QString digest = QString(64, u'a'), otherDigest = QString(64, u'b');

// No value means success. std::get throws if the failure is of another kind than Error, so such a
// failure can't pass for one of the rules' refusals.
std::optional<Error> errorOf(const OfflineResult<void>& result)
{
    return result ? std::nullopt : std::optional(std::get<Error>(result.error()));
}

Question& firstQuestion(OfflineAssignment& assignment) { return assignment.questions.begin()->second; }

// Media that are left out stay unset, which isn't the same as an empty list.
Question structured(const QString& json, const std::optional<QStringList>& media = {})
{
    Question question;
    question.structured = json;
    question.media = media;
    return question;
}

} // namespace

TEST(OfflineAssignment, Validate_CopyWithAFault_IsRefused)
{
    using Fault = std::function<void(OfflineAssignment&)>;
    const std::pair<const char*, Fault> faults[] = {
        {"of another learner", [](auto& copy) { copy.user = 8; }},
        {"of another revision", [](auto& copy) { copy.revision = 1; }},
        {"no questions", [](auto& copy) { copy.questions.clear(); }},
        {"run 0", [](auto& copy) { copy.progress.run = 0; }},
        {"too many points", [](auto& copy) { copy.correctPoints = 10'001; }},
        {"an attempt after a right one",
         [](auto& copy) {
             // The attempts lie in the order in which they were made, so a false behind a true
             // says that the learner went on after solving the question.
             copy.progress.attempts[copy.questions.begin()->first] = {true, false};
         }},
        {"no attempts in a list", [](auto& copy) { copy.progress.attempts[copy.questions.begin()->first] = {}; }},
        {"an attempt at another question", [](auto& copy) { copy.progress.attempts[u"x"_s] = {false}; }},
        {"an order of too few questions",
         [](auto& copy) {
             // The sample asks more than one question and this order names just the first.
             copy.choiceOrder = {{copy.questions.begin()->first, copy.questions.begin()->second.solution}};
         }},
        {"a question's key in capitals",
         [](auto& copy) {
             // A map's keys are const in place. Taking the node out lets its key change while the
             // question stays as it was; it then has to be put back.
             auto question = copy.questions.extract(copy.questions.begin());
             question.key() = question.key().toUpper();
             copy.questions.insert(std::move(question));
         }},
        {"an empty prompt", [](auto& copy) { firstQuestion(copy).prompt.clear(); }},
        {"a choice without a text", [](auto& copy) { firstQuestion(copy).choices.begin()->second.clear(); }},
        {"one choice", [](auto& copy) { firstQuestion(copy).choices.erase(firstQuestion(copy).choices.begin()); }},
        {"two solutions for one answer",
         [](auto& copy) {
             // Both solutions are choices that exist, so it is their number that is refused and
             // not an unknown choice.
             Question& question = firstQuestion(copy);
             question.solution = {question.choices.begin()->first, question.choices.rbegin()->first};
         }},
        {"media that nothing shows", [](auto& copy) { firstQuestion(copy).media = {digest}; }},
    };
    // The sample has to pass unaltered, or the refusals below would prove nothing about the
    // faults.
    EXPECT_EQ(errorOf(sampleAssignment().validate(sampleID)), std::nullopt);
    for (const auto& [name, fault] : faults) {
        // Each fault gets a new copy, so that faults don't add up.
        OfflineAssignment copy = sampleAssignment();
        fault(copy);
        EXPECT_EQ(errorOf(copy.validate(sampleID)), Error::invalidRelease) << name;
    }
}

TEST(OfflineAssignment, Validate_AtItsDeadline_HasExpired)
{
    const OfflineAssignment copy = sampleAssignment();
    const QDateTime deadline = QDateTime::fromSecsSinceEpoch(qint64(copy.expires));
    // The deadline itself is already too late. With expires at 1000 s, a copy still holds at
    // 999.999 s and has expired at 1000.000 s.
    EXPECT_EQ(errorOf(copy.validate(sampleID, deadline.addMSecs(-1))), std::nullopt);
    EXPECT_EQ(errorOf(copy.validate(sampleID, deadline)), Error::expired);
}

TEST(OfflineAssignment, StructuredQuestion_NamesTheMediaThatItComesWith)
{
    const QString json = uR"({"public":{},"key":null,"media":["%1","%2"]})"_s.arg(digest, otherDigest);
    // The JSON names a before b and the list has b before a: the order doesn't matter, and neither
    // does a key that is null.
    EXPECT_TRUE(structured(json, QStringList{otherDigest, digest}).validate());
    // In turn: media named but not given, one of two given, a digest in capitals on both sides, an
    // array for the whole, an array for the public part, and no key at all.
    const Question faults[] = {
        structured(json),
        structured(json, QStringList{digest}),
        structured(QString(json).replace(digest, digest.toUpper()), QStringList{otherDigest, digest.toUpper()}),
        structured(u"[]"_s),
        structured(uR"({"public":[],"key":1,"media":[]})"_s),
        structured(uR"({"public":{},"media":[]})"_s),
    };
    for (const Question& question : faults)
        EXPECT_EQ(errorOf(question.validate()), Error::invalidRelease) << question.structured->toStdString();
    // Text that isn't JSON fails on being read, before the rules apply, so its error is a Refusal.
    // errorOf() would throw here.
    EXPECT_TRUE(std::holds_alternative<records::Refusal>(structured(u"{"_s).validate().error()));
}

// What was stored before may lack what came up since, and the service may move the deadline.
TEST(OfflineAssignment, SameMaterial_LooksAtWhatIsAskedOnly)
{
    const OfflineAssignment kept = sampleAssignment();
    OfflineAssignment fresh = kept;
    fresh.expires += 1;
    fresh.correctPoints = 1;
    fresh.progress.run = 2;
    firstQuestion(fresh).rotate = true;
    firstQuestion(fresh).media = QStringList();
    // Deadline, points, run, rotate and media all differ by now and the material still counts as
    // the same.
    EXPECT_TRUE(fresh.sameMaterial(kept));

    OfflineAssignment knowing = kept;
    firstQuestion(knowing).rotate = false;
    // Here the stored copy, the argument, says that rotate is false and the copy that is compared
    // with it doesn't. That counts as a difference.
    EXPECT_FALSE(kept.sameMaterial(knowing));
    // This is the one change since the comparison that passed, so wrongPoints alone makes it other
    // material.
    fresh.wrongPoints = -1;
    EXPECT_FALSE(fresh.sameMaterial(kept));
    OfflineAssignment other = kept;
    firstQuestion(other).prompt += u'?';
    EXPECT_FALSE(other.sameMaterial(kept));
}

TEST(OfflineAssignment, ProgressWithoutHistory_GetsOneFromItsAttempts)
{
    OfflineAssignment::Progress progress;
    progress.attempts[u"q"_s] = {false, true};
    // Two attempts, wrong and then right, become one run with 1 point and two entries in its
    // detail, the right one last.
    progress.ensureHistory();
    ASSERT_EQ(progress.runs->size(), 1);
    EXPECT_EQ(progress.runs->first().points, 1);
    EXPECT_EQ(progress.runs->first().detail[u"q"_s].size(), 2);
    EXPECT_TRUE(progress.runs->first().detail[u"q"_s].last().correct);

    // The total stands at the largest qint64, so one more point would overflow. append() has to
    // refuse before it notes the attempt, or attempts and runs would no longer agree.
    progress.runs->first().points = std::numeric_limits<qint64>::max();
    EXPECT_EQ(errorOf(progress.append({.correct = true}, u"p"_s, 1, 2)), Error::invalidRelease);
    EXPECT_FALSE(progress.attempts.contains(u"p"_s));
}

TEST(Reader, OfflineAssignment)
{
    OfflineAssignment assignment = sampleAssignment();
    firstQuestion(assignment) =
        structured(uR"({"public":{},"key":1,"media":["%1"]})"_s.arg(digest), QStringList{digest});
    assignment.progress.attempts[assignment.questions.begin()->first] = {false, true};
    // The history is built from the attempts, so these have to be set first. Question, media,
    // attempts and runs are filled in so that damage can strike these parts too.
    assignment.progress.ensureHistory();
    ASSERT_TRUE(assignment.validate(sampleID));
    readDamaged({*records::write(assignment)}, [](auto bytes) {
        const auto read = records::read<OfflineAssignment>(bytes);
        // Damaged bytes may be refused by the reader or by validate(), and either is fine. Just a
        // copy that gets past both has to be writable.
        if (read && read->validate(sampleID)) {
            EXPECT_TRUE(records::write(*read));
        }
    });
}
