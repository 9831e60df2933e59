/*
 * Packs small quizzes into packages and opens them again for practice, to pin down what is
 * accepted and what is refused. The helpers build a project from ready questions, then pack it
 * either through QuizPackage::make, with its checks, or directly through the records, which lets
 * unfit content get as far as practice(). A release made from the package's own fingerprint goes
 * with it, so a refusal then comes from the content and not from a wrong digest. Tests of the
 * digest keep an older release and change the package instead.
 */
#include "offline/QuizPackage.h"

#include "model/CreatorProject.h"
#include "offline/QuizPracticeCheck.h"
#include "questions/media/QuizMediaSource.h"
#include "questions/trial/QuestionTrial.h"
#include "support/MadeMedia.h"
#include "support/ReadyQuestion.h"

#include <gmock/gmock.h>

using namespace Qt::StringLiterals;
using namespace testing;

namespace {

using Assets = QuizTransferAssets;
using Kind = CreatorQuestionModule;
const OfflineProblem invalidDocument = OfflineQuizError::invalidDocument, damaged = QuizTransferError::damaged;

// Makes a classic quiz with one floor for each question. The floor and its question share an id,
// so nextID may only move on once both are entered.
CreatorProject quizOf(const QList<CreatorQuestion>& questions)
{
    CreatorProject project;
    project.mode = StudioMode::classic;
    for (const CreatorQuestion& question : questions) {
        project.floors.append(ProjectFloor{.id = project.nextID});
        project.questions[project.nextID++] = question;
    }
    return project;
}

/// A question whose pictures can be told apart.
CreatorQuestion questionOf(const Kind& kind)
{
    CreatorQuestion question = readyQuestion(kind);
    for (qsizetype i = 0; i < question.visual.assets.size(); ++i) {
        QImage picture(8, 8, QImage::Format_RGB32);
        // Hues lie 30 degrees apart: picture 0 gets 0, picture 1 gets 30, picture 11 gets 330. A
        // thirteenth would start again at 0 and look like the first.
        picture.fill(QColor::fromHsv(int(i * 30 % 360), 200, 200));
        question.visual.assets[i].image = picture;
    }
    // Kinds without a clip of their own lose whatever media the ready question brought along.
    if (!kind.clipKind())
        question.media = {};
    return question;
}

// The digest is taken from the package itself, so it matches by construction. A package without a
// fingerprint makes value() throw.
QuizRelease releaseOf(const QuizPackage& package)
{
    return {package.project(), 3, QUuid::createUuid(), package.fingerprint().value()};
}

/// A quiz packed as it is, by somebody who leaves in what learners don't need.
QuizPackage packedAsItIs(const CreatorProject& project)
{
    Assets assets;
    // Writing comes first and in its own statement, because it gathers the media in assets, which
    // the next line hands over as files.
    const std::string document = records::write(project, records::Context(assets)).value();
    return {QuizRelease{.project = project.id}, {QByteArray::fromStdString(document), assets.files().toStdMap()}};
}

// Gives the reason of a refusal. A package that opens yields Cancelled, which differs from the
// invalidDocument that callers expect, so an unexpected success fails their comparison too.
OfflineProblem refusalOf(const QuizPackage& package, bool reopening = false)
{
    const auto trials = package.practice(releaseOf(package), reopening);
    return trials ? OfflineProblem(Cancelled()) : trials.error();
}

} // namespace

TEST(QuizPackage, QuizOfEveryKind_OpensForPractice)
{
    const MadeMedia made;
    const auto sound = QuizMediaSource::open(made.make(u"a.wav"_s, u"-f lavfi -i sine=duration=2"_s), false).value();
    const auto film =
        QuizMediaSource::open(made.make(u"a.mp4"_s, u"-f lavfi -i testsrc=duration=2:size=64x48:rate=5"_s), true)
            .value();
    QList<CreatorQuestion> questions;
    for (const Kind& kind : Kind::allCases()) {
        CreatorQuestion question = questionOf(kind);
        // The note is for the author alone. Every question gets one, so that the search in the
        // packed document covers each kind.
        question.authorNote = u"Nur für mich"_s;
        if (const auto clip = kind.clipKind()) {
            question.media.source = *clip == QuizMediaKind::video ? film : sound;
            // The made clips last two seconds, so this range fits into them whether its second
            // number is an end or a length.
            question.media.range = {0.5, 1};
        }
        questions.append(question);
    }
    const auto package = QuizPackage::make(quizOf(questions));
    ASSERT_TRUE(package);
    EXPECT_FALSE(package->content().document.contains("Nur für mich"));
    const auto trials = package->practice(releaseOf(*package), false);
    ASSERT_TRUE(trials);
    ASSERT_EQ(trials->size(), questions.size());
    // Comparing by index also checks that the trials keep the order of the questions.
    for (qsizetype i = 0; i < questions.size(); ++i)
        EXPECT_EQ((*trials)[i].question().module, questions[i].module);
}

TEST(QuizPackage, Make_WhatIsNoQuiz_IsRefused)
{
    // Three projects that fail for one reason each: the wrong mode, a question that no floor
    // holds, and no question at all.
    CreatorProject tower = quizOf({questionOf(Kind::freeText)});
    tower.mode = StudioMode::tower;
    CreatorProject loose = quizOf({questionOf(Kind::freeText)});
    loose.floors.clear();
    for (const CreatorProject& project : {tower, loose, quizOf({})})
        EXPECT_EQ(QuizPackage::make(project).error(), invalidDocument);

    // An audio question without its clip is refused with the reason of the media, not with the
    // general invalidDocument.
    CreatorQuestion silent = questionOf(QuizMediaKind::audio);
    silent.media = {};
    EXPECT_EQ(QuizPackage::make(quizOf({silent})).error(), OfflineProblem(QuizMediaFailure::clip));
}

TEST(QuizPackage, Practice_OtherPackageThanReleased_IsRefused)
{
    // The untouched package has to open with its release first. Only then do the refusals below
    // prove anything about the single thing that each of them changes.
    const QuizPackage package = QuizPackage::make(quizOf({questionOf(QuizVisualKind::picture)})).value();
    const QuizRelease release = releaseOf(package);
    EXPECT_EQ(package.fingerprint(), release.digest);
    ASSERT_TRUE(package.practice(release, false));

    QuizRelease other = release;
    other.revision = 0;
    EXPECT_EQ(package.practice(other, false).error(), damaged);
    // Start again from the good release, or the wrong revision would still be there and hide
    // whether the project is compared.
    other = release;
    other.project = QUuid::createUuid();
    EXPECT_EQ(package.practice(other, false).error(), damaged);
    OfflineQuizContent content = package.content();
    // Flips one bit in the last byte of the first file. The release keeps the old digest, so even
    // this smallest change must be noticed. The picture question makes sure that there is a file.
    content.media.begin()->second.back() ^= 1;
    EXPECT_EQ(QuizPackage(release, content).practice(release, false).error(), damaged);
    content = package.content();
    content.media.emplace(uuidText(QUuid::createUuid()), "x");
    // Here refusalOf makes a new release whose digest covers the additional file. The digest
    // therefore fits, and the refusal has to come from comparing the files with what the questions
    // use.
    EXPECT_EQ(refusalOf(QuizPackage(release, content)), invalidDocument) << "a file that nothing shows";

    // Writing and reading a package must not alter its fingerprint, or a stored package would no
    // longer fit its release.
    const auto read = records::read<QuizPackage>(*records::write(package));
    ASSERT_TRUE(read);
    EXPECT_EQ(read->fingerprint(), release.digest);
}

TEST(QuizPackage, Practice_WhatTellsMoreThanItShould_OnlyItsOwnerMayOpen)
{
    // The copies are taken before preview gets its address, so each of the four questions ends up
    // with just one flaw.
    CreatorQuestion preview = questionOf(Kind::freeText), note = preview, clip = preview, unplayable = preview;
    preview.anime.previewSource = QUrl(u"https://example.org/a"_s);
    const QuizPackage older = packedAsItIs(quizOf({preview}));
    EXPECT_EQ(refusalOf(older), invalidDocument);
    // Reopening tolerates the preview address that a first opening refuses, but the trial comes
    // without it.
    const auto trials = older.practice(releaseOf(older), true);
    ASSERT_TRUE(trials);
    EXPECT_FALSE(trials->first().question().anime.previewSource);

    note.authorNote = u"Nur für mich"_s;
    clip.media.libraryClip = QuizOpenClip{.page = *preview.anime.previewSource, .file = *preview.anime.previewSource};
    unplayable.solution.primary.clear();
    // Reopening makes no exception for these three: a note, a clip from the library and a question
    // without a solution are refused either way.
    for (const CreatorQuestion& question : {note, clip, unplayable})
        for (const bool reopening : {false, true})
            EXPECT_EQ(refusalOf(packedAsItIs(quizOf({question})), reopening), invalidDocument);
}

TEST(QuizPackage, Practice_AlikePictures_AreRefusedAndABrokenOffCheckIsNoAnswer)
{
    CreatorQuestion sequence = questionOf(QuizVisualKind::sequence);
    // Two equal pictures in a sequence can't be put in order by looking at them. The package is
    // packed directly so that practice() has to find this out.
    sequence.visual.assets[1].image = sequence.visual.assets[0].image.picture();
    const QuizPackage package = packedAsItIs(quizOf({sequence}));
    EXPECT_EQ(refusalOf(package), invalidDocument);

    std::stop_source stop;
    stop.request_stop();
    // The same package was refused as invalid just before. With a stop requested the answer is
    // Cancelled, so a check that was broken off isn't taken for a verdict on the quiz.
    EXPECT_EQ(package.practice(releaseOf(package), false, stop.get_token()).error(), OfflineProblem(Cancelled()));
    // This sequence has different pictures and nothing against it, yet a stopped check reports
    // Cancelled instead of yes or no.
    const auto ready = isReadyForPractice(QuestionTrial(questionOf(QuizVisualKind::sequence)), stop.get_token());
    EXPECT_EQ(ready, tl::unexpected(Cancelled()));
}

TEST(QuizPackage, Practice_QuestionsComeInTheOrderOfTheBoard)
{
    CreatorProject project = quizOf({});
    for (const qint64 id : {1, 2, 3, 7}) {
        CreatorQuestion question = questionOf(Kind::freeText);
        question.setPrompt(QString::number(id));
        project.questions[id] = question;
    }
    // A floor with members stands for those, in their order, and a floor without any for the
    // question that has its own id. So 10 gives 3 and 1, floor 7 gives question 7, and 11 gives 2,
    // while 9 is passed over because no such question exists. By ids alone the order would be 1,
    // 2, 3, 7.
    project.floors = {{.id = 10, .members = {3, 1}}, {.id = 7}, {.id = 11, .members = {2, 9}}};
    QStringList prompts;
    for (const QuestionTrial& trial : project.practiceTrials())
        prompts.append(trial.question().prompt());
    EXPECT_EQ(prompts, (QStringList{u"3"_s, u"1"_s, u"7"_s, u"2"_s}));
}
