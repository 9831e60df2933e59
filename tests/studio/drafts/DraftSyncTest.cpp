/*
 * Follows a draft through its cycle: capture takes the project's edits, next hands out one change
 * to send, receive takes the confirmed texts with the receipt, and apply brings them into the
 * project. A text changed on both sides becomes a conflict, which holds back its sending until it
 * is resolved. The fixture's tests go through single steps of this, and two further ones cover
 * texts that make sense only together. The last test lets two authors and a small server run
 * through thousands of random steps and then looks for lost words.
 */
#include "drafts/DraftSync.h"

#include "studio/drafts/WrittenWords.h"
#include "support/SampleProject.h"

#include <gmock/gmock.h>

#include <random>

using namespace Qt::StringLiterals;

namespace {

/// A project of some questions of all kinds, and a draft of it.
struct DraftSyncTest : testing::Test {
    CreatorProject project = sampleProject(1, 5);
    // Built in place because the draft below is started from it; project, ids and draft have to
    // stay in this order.
    std::map<qint64, QUuid> ids = [this] {
        std::map<qint64, QUuid> ids;
        for (const auto& [number, question] : project.questions)
            ids[number] = QUuid::createUuid();
        return ids;
    }();
    DraftSync draft = DraftSync::start(QUuid::createUuid(), project, ids).value();

    const qint64 number = ids.begin()->first;
    const DraftField prompt{ids.at(number), {DraftField::prompt}};

    // Edits the project and has the draft capture it at once, so that no edit is left uncaptured.
    void type(const QString& text)
    {
        project.questions[number].edit().setPrompt(text);
        ASSERT_TRUE(draft.capture(project));
    }
    QString shown() const { return std::as_const(project.questions).at(number)->prompt(); }
    /// The confirmed texts with another prompt.
    DraftTexts theirs(const QString& text) const
    {
        // Starts from the confirmed texts, not the local ones, so that own edits don't slip into
        // what the others are said to have.
        DraftTexts texts = draft.confirmed;
        texts[prompt] = text;
        return texts;
    }
};

/// The server's side in short: it takes an edit of a text that nobody has changed since, and each edit once.
struct Server {
    quint64 revision = 0;
    DraftTexts texts;
    std::map<DraftField, quint64> changed;
    std::map<QUuid, DraftSync::Receipt> receipts;

    // Accepts a change if its field has not changed after the base revision: a field last changed
    // at 3 takes a change based on 3, but not one based on 2. A field without an entry counts as
    // 0.
    DraftSync::Receipt take(const DraftChange& change)
    {
        if (const auto known = receipts.find(change.id); known != receipts.end())
            return known->second;
        const bool accepted = changed[change.field] <= change.base;
        if (accepted) {
            texts[change.field] = change.text;
            changed[change.field] = ++revision;
        }
        // Refusals are remembered as well, so a repeated change gets the same verdict. Only an
        // accepted one has a revision.
        return receipts[change.id] = {change.id, accepted, accepted ? std::optional(revision) : std::nullopt};
    }
};

/// An author who never takes anything away: each edit adds a word of its own.
struct Author {
    CreatorProject project;
    DraftSync draft;
    std::set<QString> givenUp; ///< words of texts that were not chosen

    void write(std::mt19937& random, const QString& word)
    {
        auto question = project.questions.begin();
        std::advance(question, random() % project.questions.size());
        CreatorQuestion& edited = question->second.edit();
        // Text is only appended, so a word can disappear on purpose only when a conflict is
        // settled against it.
        switch (random() % 3) {
        case 0: edited.setPrompt(edited.prompt() + word); break;
        case 1: edited.hint += word; break;
        case 2: edited.answers[0].text += word; break;
        }
        ASSERT_TRUE(draft.capture(project));
    }

    /// Sends an edit if there is one. The line may break before it arrives, or before the answer does.
    void exchange(Server& server, std::mt19937& random, bool breaks)
    {
        // A change stays the next one until its receipt arrives, so after a break the same change
        // goes out again under the same id.
        const auto change = draft.next();
        if (breaks && random() % 4 == 0)
            return;
        const auto receipt = change ? std::optional(server.take(*change)) : std::nullopt;
        // The server has taken the change by now and the author doesn't know. The next exchange
        // gets the remembered receipt.
        if (breaks && random() % 4 == 0)
            return;
        // Also runs when there was nothing to send, which is how the other author's texts get
        // here.
        ASSERT_TRUE(draft.receive(server.texts, server.revision, receipt));
    }

    void settle(std::mt19937& random)
    {
        while (!draft.conflicts.empty()) {
            // A copy, since resolve removes the entry that is being looked at.
            const auto [field, conflict] = *draft.conflicts.begin();
            const bool own = random() % 2;
            // The server of this test does not remove texts, so there is a remote text to read.
            const QString kept = own ? conflict.local : *conflict.remote;
            // Notes the words that exist only in the rejected text. If "a w1." is kept over "a
            // w2.", then "w2." is given up while "a" is not.
            for (const QString& word : writtenWords(own ? *conflict.remote : conflict.local))
                if (!kept.contains(word))
                    givenUp.insert(word);
            ASSERT_TRUE(draft.resolve(field, own));
        }
    }
};

} // namespace

TEST_F(DraftSyncTest, Capture_Edit_IsSentUntilThereIsAReceipt)
{
    // The project's texts at the start count as confirmed, so there is nothing to send yet.
    EXPECT_EQ(draft.next(), std::nullopt);
    type(u"Neu"_s);
    const auto change = draft.next();
    ASSERT_TRUE(change);
    EXPECT_EQ(change->field, prompt);
    EXPECT_EQ(change->text, u"Neu"_s);
    EXPECT_EQ(draft.next(), change);

    const DraftSync before = draft;
    // Three replies that don't add up: the sent text without a receipt, a receipt for an unknown
    // change, and an accepted change whose text is not among the confirmed ones.
    EXPECT_EQ(draft.receive(theirs(u"Neu"_s), 1).error(), DraftFailure::invalidReceipt);
    EXPECT_EQ(draft.receive(theirs(u"Neu"_s), 1, DraftSync::Receipt{QUuid::createUuid(), true}).error(),
              DraftFailure::invalidReceipt);
    EXPECT_EQ(draft.receive(theirs(u"Alt"_s), 1, DraftSync::Receipt{change->id, true}).error(),
              DraftFailure::invalidReceipt);
    // A refused reply leaves no trace, so the proper one can still be taken afterwards.
    EXPECT_EQ(draft, before);
    EXPECT_TRUE(draft.receive(theirs(u"Neu"_s), 1, DraftSync::Receipt{change->id, true}));
    EXPECT_EQ(draft.next(), std::nullopt);
}

TEST_F(DraftSyncTest, Capture_AnotherProjectOrOtherQuestions_ChangesNothing)
{
    const DraftSync before = draft;
    CreatorProject other = project;
    other.id = QUuid::createUuid();
    EXPECT_FALSE(draft.capture(other));
    other = project;
    // An added answer brings new fields. The draft takes over changed texts, not a changed set of
    // questions or answers.
    other.questions[number].edit().addAnswer();
    EXPECT_FALSE(draft.capture(other));
    other = project;
    other.questions.erase(number);
    EXPECT_FALSE(draft.capture(other));
    other = project;
    other.version = 99;
    EXPECT_FALSE(draft.capture(other));
    EXPECT_EQ(draft, before);

    std::map<qint64, QUuid> twice = ids;
    // Fields are found by question id, so two questions with the same id could not be told apart.
    twice.begin()->second = twice.rbegin()->second;
    EXPECT_FALSE(DraftSync::start(QUuid(), project, twice));
}

TEST_F(DraftSyncTest, Apply_TextOfTheOthers_ReachesTheProject)
{
    // This changes only the draft; the project follows with apply.
    ASSERT_TRUE(draft.receive(theirs(u"Von anderen"_s), 1));
    EXPECT_EQ(draft.changedQuestions(), QSet<QUuid>{prompt.question});
    const auto untouched = std::as_const(project.questions).at(ids.rbegin()->first);
    ASSERT_TRUE(draft.apply(project));
    EXPECT_EQ(shown(), u"Von anderen"_s);
    // A question without news still shares its data with the copy taken before, so apply has not
    // touched it.
    EXPECT_TRUE(untouched.sharesWith(std::as_const(project.questions).at(ids.rbegin()->first)));
    EXPECT_FALSE(draft.needsApplication());
    // The text just applied must not be taken for an own edit, or it would be sent back to where
    // it came from.
    EXPECT_TRUE(draft.capture(project));
    EXPECT_EQ(draft.next(), std::nullopt);

    project.questions[number].edit().setPrompt(u"Nicht erfasst"_s);
    // Applying now would overwrite an edit that the draft doesn't know of, so it is refused until
    // the edit is captured.
    EXPECT_FALSE(draft.apply(project));
}

TEST_F(DraftSyncTest, Receive_TextThatBothHaveChanged_IsAConflict)
{
    const QString original = shown();
    type(u"Von mir"_s);
    ASSERT_TRUE(draft.receive(theirs(u"Von anderen"_s), 1));
    EXPECT_EQ(draft.conflicts.at(prompt), (DraftSync::Conflict{original, u"Von mir"_s, u"Von anderen"_s}));
    // As long as nobody has chosen, the own text is held back.
    EXPECT_EQ(draft.next(), std::nullopt);

    // Each choice is tried on a copy of its own, so that both start from the same open conflict.
    DraftSync mine = draft;
    ASSERT_TRUE(mine.resolve(prompt, true));
    EXPECT_EQ(mine.next()->text, u"Von mir"_s);
    // The first call has removed the conflict, so there is no such field to resolve any more.
    EXPECT_EQ(mine.resolve(prompt, true).error(), DraftFailure::unknownField);

    DraftSync others = draft;
    ASSERT_TRUE(others.resolve(prompt, false));
    CreatorProject copy = project;
    ASSERT_TRUE(others.apply(copy));
    EXPECT_EQ(std::as_const(copy.questions).at(number)->prompt(), u"Von anderen"_s);

    type(u"Von anderen"_s); // typing the same settles it, too
    EXPECT_TRUE(draft.conflicts.empty());
}

TEST_F(DraftSyncTest, Capture_EditOfATextThatIsOutdated_IsAConflict)
{
    const QString original = shown();
    ASSERT_TRUE(draft.receive(theirs(u"Von anderen"_s), 1));
    // The draft knows the others' text, but this was typed over the old one. Taking it as an edit
    // of the new text would silently replace what the others wrote.
    type(u"Von mir"_s); // before the others' text has reached the project
    EXPECT_EQ(draft.conflicts.at(prompt), (DraftSync::Conflict{original, u"Von mir"_s, u"Von anderen"_s}));
}

TEST_F(DraftSyncTest, Receive_TextThatIsGone_GoesHereOrIsAConflict)
{
    type(u"Von mir"_s);
    DraftTexts remote = draft.confirmed;
    const DraftField hint{prompt.question, {DraftField::hint}};
    remote.erase(prompt);
    remote.erase(hint);
    // The hint was not edited here and simply goes. The prompt was, so its loss is a conflict
    // without a remote text.
    ASSERT_TRUE(draft.receive(remote, 1));
    EXPECT_FALSE(draft.local.contains(hint));
    EXPECT_EQ(draft.conflicts.at(prompt).remote, std::nullopt);
    // The field no longer exists on the other side, so the own text cannot be kept; only giving it
    // up works.
    EXPECT_EQ(draft.resolve(prompt, true).error(), DraftFailure::invalidSnapshot);
    EXPECT_TRUE(draft.resolve(prompt, false));
    EXPECT_FALSE(draft.local.contains(prompt));

    remote[{QUuid::createUuid(), {DraftField::hint}}] = u"Unbekannt"_s;
    EXPECT_EQ(draft.receive(remote, 2).error(), DraftFailure::invalidSnapshot);
    // Revision 1 was already received, and a draft does not go back to an older one.
    EXPECT_EQ(draft.receive(draft.confirmed, 0).error(), DraftFailure::invalidSnapshot);
}

TEST(DraftSync, Apply_HalfAnEditOfACloze_WaitsForTheRest)
{
    CreatorProject project;
    CreatorQuestion question(CreatorQuestionModule::cloze);
    question.setPrompt(u"Die Elbe ist lang"_s);
    question.toggleGap(1);
    project.questions[1] = question;
    const QUuid id = QUuid::createUuid();
    DraftSync draft = DraftSync::start(QUuid::createUuid(), project, {{1, id}}).value();

    question.setPrompt(u"Die Elbe ist breit"_s);
    const DraftTexts edited = DraftModule::encode(question, id)->texts;
    // Prompt and gaps travel as separate texts. This state has the new prompt with the rest still
    // old, as it may arrive between two edits.
    DraftTexts remote = draft.confirmed;
    remote[{id, {DraftField::prompt}}] = edited.at({id, {DraftField::prompt}});
    ASSERT_TRUE(draft.receive(remote, 1));
    ASSERT_TRUE(draft.apply(project));
    EXPECT_EQ(std::as_const(project.questions).at(1)->prompt(), u"Die Elbe ist lang"_s);
    ASSERT_TRUE(draft.capture(project));
    // The project is behind the draft now. That difference must not look like an own edit, or it
    // would undo the others' prompt.
    EXPECT_EQ(draft.next(), std::nullopt);

    ASSERT_TRUE(draft.receive(edited, 2));
    ASSERT_TRUE(draft.apply(project));
    EXPECT_EQ(std::as_const(project.questions).at(1)->prompt(), u"Die Elbe ist breit"_s);
}

TEST(DraftSync, Apply_TextsThatDoNotFitTogether_HoldUpTheirQuestionAlone)
{
    CreatorProject project;
    CreatorQuestion question = filledQuestion(CreatorQuestionModule::multipleChoice);
    question.answers[0].correct = question.answers[1].correct = true;
    project.questions[1] = question;
    project.questions[2] = filledQuestion(CreatorQuestionModule::freeText);
    const QUuid id = QUuid::createUuid(), other = QUuid::createUuid();
    DraftSync draft = DraftSync::start(QUuid::createUuid(), project, {{1, id}, {2, other}}).value();
    const auto kind = [&] { return std::as_const(project.questions).at(1)->module; };

    question.module = CreatorQuestionModule::singleChoice;
    question.answers[1].correct = false;
    const DraftTexts single = DraftModule::encode(question, id)->texts;
    const DraftField module{id, {DraftField::module}}, solution{id, {DraftField::solution}};
    DraftTexts remote = draft.confirmed;
    remote[module] = single.at(module); // which two correct answers don't go with
    remote[{other, {DraftField::prompt}}] = u"Neu"_s;
    ASSERT_TRUE(draft.receive(remote, 1));
    ASSERT_TRUE(draft.apply(project));
    EXPECT_EQ(std::as_const(project.questions).at(2)->prompt(), u"Neu"_s);
    EXPECT_EQ(kind(), CreatorQuestionModule::multipleChoice);
    // One question was applied and the other still waits, so the draft goes on asking to be
    // applied.
    EXPECT_TRUE(draft.needsApplication());
    ASSERT_TRUE(draft.capture(project));
    // The question that waits is not sent back in its old form.
    EXPECT_EQ(draft.next(), std::nullopt);

    remote[solution] = single.at(solution);
    // With the matching solution the two texts fit together, and the question held back can
    // follow.
    ASSERT_TRUE(draft.receive(remote, 2));
    ASSERT_TRUE(draft.apply(project));
    EXPECT_EQ(kind(), CreatorQuestionModule::singleChoice);
    EXPECT_FALSE(draft.needsApplication());
}

TEST(DraftSync, TwoAuthors_OnALineThatBreaks_LoseNoWordUnasked)
{
    // The default seed gives the same sequence in each run, so a failure can be repeated.
    std::mt19937 random;
    const CreatorProject project = sampleProject(1, 20);
    std::map<qint64, QUuid> ids;
    for (const auto& [number, question] : project.questions)
        ids[number] = QUuid::createUuid();
    const DraftSync draft = DraftSync::start(QUuid::createUuid(), project, ids).value();
    // Server and authors start from the same texts at revision 0, so the first change of any field
    // is based on the right state.
    Server server{0, draft.local, {}, {}};
    Author authors[] = {{project, draft, {}}, {project, draft, {}}};

    std::set<QString> words;
    for (int round = 0; round < 2000; ++round) {
        Author& author = authors[random() % 2];
        switch (random() % 4) {
        case 0:
            // The letter in front and the dot behind keep words apart when searching: "w1." is
            // found neither in "w12." nor in "w11.".
            words.insert(u"w%1."_s.arg(round));
            author.write(random, u" w%1."_s.arg(round));
            break;
        case 1:
        case 2: author.exchange(server, random, true); break;
        case 3:
            // Can be expected to succeed because write captures each edit at once.
            ASSERT_TRUE(author.draft.apply(author.project));
            if (random() % 8 == 0)
                author.settle(random);
        }
    }
    // An exchange sends at most one change, so with a steady line each author gets 300 turns to
    // work off what has piled up.
    for (int round = 0; round < 600; ++round) {
        Author& author = authors[round % 2];
        author.exchange(server, random, false);
        author.settle(random);
        ASSERT_TRUE(author.draft.apply(author.project));
    }

    EXPECT_EQ(authors[0].draft.captured, server.texts);
    EXPECT_EQ(authors[1].draft.captured, server.texts);
    QString all;
    for (const auto& [field, text] : server.texts)
        all += text + u'\n';
    for (const QString& word : words)
        EXPECT_TRUE(all.contains(word) || authors[0].givenUp.contains(word) || authors[1].givenUp.contains(word))
            << word.toStdString();
}
