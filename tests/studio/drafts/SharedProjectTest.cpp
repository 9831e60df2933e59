/*
 * Runs whole studios against a DraftPeer over a real local socket and checks that edits, pictures
 * and sound reach the other author. A test first puts its questions into the project, then calls
 * share, which creates the draft and opens it in both studios, and only then edits through the
 * sessions. Results arrive through the event loop, so the tests wait for a state and don't expect
 * it right after an edit. Conflicts, a restart, projects that don't fit and a line that breaks at
 * random are covered too.
 */
#include "drafts/SharedProject.h"

#include "support/Comes.h"
#include "support/MadeMedia.h"
#include "support/Pictures.h"
#include "support/SampleProject.h"
#include "support/TestSession.h"

#include "studio/drafts/DraftPeer.h"
#include "studio/drafts/WrittenWords.h"

#include <QtCore/qtestsupport_core.h>

#include <random>

using namespace Qt::StringLiterals;
using Status = SharedProject::Status;

namespace {

/// One author's studio with the project open.
struct Studio {
    // The session is built on the surroundings and the file on the folder, so each has to follow
    // what it uses.
    TestSurroundings surroundings;
    TestSession session{surroundings};
    QTemporaryDir folder;
    std::shared_ptr<DraftSyncFile> file = std::make_shared<DraftSyncFile>(folder.path());
    std::shared_ptr<SharedProject> shared;
    std::set<QString> givenUp; ///< words of texts that were not chosen

    // Stops the sharing, lets go of it and waits until nothing else holds it. This happens before
    // the members go, since work still under way may need the session or the file.
    ~Studio()
    {
        if (shared)
            shared->stop();
        // The weak pointer is all that remains after this line. If nothing was shared, it has
        // expired from the start.
        const std::weak_ptr ending = std::exchange(shared, {});
        EXPECT_TRUE(comes([&] { return ending.expired(); })) << "its work never ends";
    }

    void open(const CreatorProject& project, const DraftSync& draft, const DraftPeer& peer)
    {
        // The project has to be in the session first, because open refuses a session whose project
        // is not the draft's.
        session.setData(project);
        auto link = std::make_shared<RealtimeLink>(peer.path(), QUuid::createUuid(),
                                                   std::make_shared<EditorTrace>(surroundings));
        link->connect();
        shared = SharedProject::open(session, link, QUuid(peer.draft), draft, file).value();
    }

    bool reaches(Status status)
    {
        return comes([&] { return shared->status() == status; });
    }

    const CreatorQuestion& question(qint64 number) const { return *session.data().questions.at(number); }

    /// Into one of the first questions, where the authors get in each other's way.
    void addWord(std::mt19937& random, const QString& word)
    {
        auto question = session.data().questions.begin();
        // Needs a project of at least 12 questions, or the iterator would run past the end.
        std::advance(question, random() % 12);
        session.updateQuestion(question->first, [&](CreatorQuestion& edited) {
            switch (random() % 3) {
            case 0: edited.setPrompt(edited.prompt() + word); break;
            case 1: edited.hint += word; break;
            case 2: edited.answers[0].text += word; break;
            }
        });
    }

    // Settles at most one conflict per call by a random choice, so callers repeat it until none is
    // left.
    void settle(std::mt19937& random)
    {
        if (shared->status() != Status::conflict)
            return;
        // A copy, as the conflicts may change while waiting for the choice to be taken.
        const auto [field, conflict] = *shared->conflicts().begin();
        const bool own = random() % 2;
        // If the choice is not taken, nothing has been given up and a later call can try again.
        if (!QCoro::waitFor(shared->resolve(field, own)))
            return;
        const QString kept = own ? conflict.local : *conflict.remote;
        for (const QString& word : writtenWords(own ? *conflict.remote : conflict.local))
            if (!kept.contains(word))
                givenUp.insert(word);
    }
};

struct SharedProjectTest : testing::Test {
    // Members go in reverse order, so both studios end while the peer still exists.
    DraftPeer peer;
    CreatorProject project = sampleProject(1, 12);
    DraftSync draft;
    Studio anna, ben;

    /// Has both authors open the project.
    void share()
    {
        std::map<qint64, QUuid> ids;
        for (const auto& [number, question] : project.questions)
            ids[number] = QUuid::createUuid();
        draft = DraftSync::start(QUuid::createUuid(), project, ids).value();
        // This link serves only to create the draft. The studios open their own.
        const auto link = std::make_shared<RealtimeLink>(peer.path(), QUuid::createUuid(),
                                                         std::make_shared<EditorTrace>(anna.surroundings));
        link->connect();
        ASSERT_TRUE(comes([&] { return link->ready(); }));
        const auto send = [&](const DraftMessage& message) { return link->send(message); };
        const auto id = QCoro::waitFor(DraftBridge::create(draft, {}, send));
        // Checks that the answer reached the bridge with the id that the peer gave the draft.
        ASSERT_EQ(id, QUuid(peer.draft));
        anna.open(project, draft, peer);
        ben.open(project, draft, peer);
        // Both have to be up to date before a test edits, or its edits would mix with the opening.
        ASSERT_TRUE(anna.reaches(Status::current));
        ASSERT_TRUE(ben.reaches(Status::current));
    }
    qint64 number() const { return project.questions.begin()->first; }
};

} // namespace

TEST_F(SharedProjectTest, Edit_OfOneAuthor_ReachesTheOther)
{
    const qint64 listening = project.nextID++;
    project.questions[listening] = filledQuestion(QuizMediaKind::audio);
    share();
    anna.session.updateQuestion(number(), [](CreatorQuestion& question) { question.setPrompt(u"Von Anna"_s); });
    EXPECT_TRUE(comes([&] { return ben.question(number()).prompt() == u"Von Anna"_s; }));

    MadeMedia made;
    const QString file = made.make(u"Ton.wav"_s, u"-f lavfi -i sine=duration=1"_s);
    ben.session.updateQuestion(listening, [&](CreatorQuestion& question) {
        question.image = picture(Qt::red);
        question.media.source = QuizMediaSource::open(file, false).value();
    });
    // Picture and sound were set in one update, so once the picture is here the sound is expected
    // without more waiting.
    ASSERT_TRUE(comes([&] { return !anna.question(listening).image.isNull(); }));
    EXPECT_EQ(anna.question(listening).image.picture(), picture(Qt::red));
    EXPECT_EQ(readFile(anna.question(listening).media.source.media()->file), readFile(file));
}

TEST_F(SharedProjectTest, Edit_OfBothAuthors_WaitsForAChoice)
{
    share();
    // Both edits are made before the test waits, so each is based on the old hint. The peer takes
    // the one that arrives first, and the other author gets the conflict.
    ben.session.updateQuestion(number(), [](CreatorQuestion& question) { question.hint = u"Von Ben"_s; });
    anna.session.updateQuestion(number(), [](CreatorQuestion& question) { question.hint = u"Von Anna"_s; });
    Studio* late = nullptr;
    // Which of them is late is left open, so both are asked.
    ASSERT_TRUE(comes([&] {
        late = anna.shared->status() == Status::conflict  ? &anna
               : ben.shared->status() == Status::conflict ? &ben
                                                          : nullptr;
        return late != nullptr;
    }));
    // Kept as a copy because the chosen text is still needed after the conflict is settled.
    const auto conflicts = late->shared->conflicts();
    ASSERT_EQ(conflicts.size(), 1);
    const DraftField field = conflicts.begin()->first;
    EXPECT_EQ(field.part.kind, DraftField::hint);
    // The prompt is not in conflict, so there is nothing to choose.
    EXPECT_FALSE(QCoro::waitFor(late->shared->resolve({field.question, {DraftField::prompt}}, true)));
    EXPECT_TRUE(QCoro::waitFor(late->shared->resolve(field, true)));
    const QString chosen = conflicts.begin()->second.local;
    EXPECT_TRUE(comes([&] { return anna.question(number()).hint == chosen && ben.question(number()).hint == chosen; }));
}

TEST_F(SharedProjectTest, Restart_WithAnEditOnItsWay_SendsItAgain)
{
    share();
    int broken = 0;
    // The peer asks before and after each request: the first call counts 1 and lets the edit
    // through, the second counts 2 and cuts the line. Later calls change nothing.
    peer.lineBreaks = [&] { return ++broken == 2; }; // after the edit was taken, before the answer
    anna.session.updateQuestion(number(), [](CreatorQuestion& question) { question.hint = u"Von Anna"_s; });
    ASSERT_TRUE(comes([&] { return broken >= 2; }));
    const CreatorProject left = anna.session.data();
    anna.shared->stop();
    EXPECT_EQ(anna.session.shared(), nullptr);

    Studio again;
    const auto stored = anna.file->read(draft.key).result().value();
    // The change is stored as still being sent, under its old id. The peer therefore repeats its
    // first answer; under a new id the edit would conflict with itself.
    ASSERT_TRUE(stored && stored->sending);
    // A new studio with the old project and the stored draft stands for the program started again.
    again.open(left, *stored, peer);
    EXPECT_TRUE(again.reaches(Status::current));
    EXPECT_TRUE(comes([&] { return ben.question(number()).hint == u"Von Anna"_s; }));
    EXPECT_EQ(again.question(number()).hint, u"Von Anna"_s);
}

TEST_F(SharedProjectTest, Open_WhatDoesNotFit_LeavesTheSessionAlone)
{
    share();
    const auto open = [&](ProjectSession& session) {
        const auto link = std::make_shared<RealtimeLink>(peer.path(), QUuid::createUuid(),
                                                         std::make_shared<EditorTrace>(anna.surroundings));
        return SharedProject::open(session, link, QUuid(peer.draft), draft, anna.file).has_value();
    };
    EXPECT_FALSE(open(anna.session)) << "it is shared already";
    TestSession other(anna.surroundings);
    EXPECT_FALSE(open(other)) << "it has another project";
    EXPECT_EQ(other.shared(), nullptr);

    // The directory now goes out without the draft, which a studio that has it open must notice.
    peer.draft.clear();
    peer.publish();
    EXPECT_TRUE(anna.reaches(Status::unavailable));
}

TEST_F(SharedProjectTest, TwoAuthors_OnALineThatBreaks_HaveTheSameInTheEnd)
{
    // Has to come before share, which starts the draft from this project.
    project = sampleProject(20, 60);
    share();
    std::mt19937 random;
    int breaks = 0;
    // The counter rises only when the limit is not reached and the one-in-three chance comes up,
    // so the line breaks 12 times at most.
    peer.lineBreaks = [&] { return breaks < 12 && random() % 3 == 0 && ++breaks; };
    std::set<QString> words;
    // Runs for at least 40 rounds and then on until the line has broken 4 times, so that the
    // breaks are really put to the test.
    for (int round = 0; round < 40 || breaks < 4; ++round) {
        words.insert(u"w%1."_s.arg(round));
        (random() % 2 ? anna : ben).addWord(random, u" w%1."_s.arg(round));
        // Lets the event loop run for up to 29 milliseconds, so edits meet requests at different
        // stages.
        QTest::qWait(int(random() % 30));
        (random() % 2 ? anna : ben).settle(random);
    }
    peer.lineBreaks = [] { return false; };
    // Each time it is asked it also settles a conflict for either author, since two studios
    // waiting for a choice would not come to rest. The texts are compared only when both are up to
    // date.
    const auto same = [&] {
        anna.settle(random);
        ben.settle(random);
        if (anna.shared->status() != Status::current || ben.shared->status() != Status::current)
            return false;
        const auto texts = [&](const Studio& studio) {
            DraftTexts texts;
            for (const auto& [number, id] : draft.questions)
                texts.merge(DraftModule::encode(studio.question(number), id).value().texts);
            return texts;
        };
        return texts(anna) == texts(ben);
    };
    ASSERT_TRUE(comes(same, 240'000)); // seconds of work, of which a busy computer does little at a time

    // The words consist of letters, digits and a dot, which JSON doesn't escape, so they can be
    // searched for in the written document.
    const QString all = QString::fromUtf8(QJsonDocument(peer.fields).toJson());
    for (const QString& word : words)
        EXPECT_TRUE(all.contains(word) || anna.givenUp.contains(word) || ben.givenUp.contains(word))
            << word.toStdString();
}
