/*
 * Exercises a library of tasks and named templates that is kept as one JSON document. Each change
 * goes through a function that takes the old document and returns a new one or the problem that
 * prevents it. A change carries the state its author last saw, which is how a meanwhile altered
 * entry is noticed. Further tests merge two versions, fill a document to its limit, and follow an
 * unsaved draft that keeps the program from ending.
 */
#include "learning/LearningMaterialDraft.h"
#include "support/DamagedDocuments.h"

#include <QTemporaryDir>

#include <gmock/gmock.h>

using namespace Qt::StringLiterals;
using namespace testing;
using Problem = LearningLibrary::Problem;
using Write = LearningLibrary::Write;
using Remove = LearningLibrary::Remove;
using Template = LearningLibrary::Template;

namespace {

// Each call makes a task with an id of its own, so two tasks of the same words are still different
// entries.
LearningMaterial task(const QString& prompt) { return {.prompt = prompt, .answer = u"4"_s}; }

// Applies a change that is expected to succeed. On a refusal the test is marked as failed with the
// sentence of the error, and the empty document lets it run on.
QByteArray with(const LearningLibrary::Change& change, const QByteArray& document = {})
{
    const auto changed = LearningLibrary::applying(change, document);
    EXPECT_TRUE(changed) << (changed ? "" : qPrintable(changed.error().sentence));
    return changed.value_or(QByteArray());
}

// No value means that the change was accepted.
std::optional<Problem> refusal(const LearningLibrary::Change& change, const QByteArray& document)
{
    const auto changed = LearningLibrary::applying(change, document);
    return changed ? std::nullopt : std::optional(changed.error().problem);
}

// One shared constant instead of a call in each test, since the id has to be the same in the
// stored document and in the changes that refer to it.
const LearningMaterial sum = task(u"2 + 2"_s);
const LearningAids basics{.basics = u"Zähle."_s};
// Built from the inside out: the task goes into an empty document, then the template is added. It
// relies on sum and basics, which therefore have to be defined above it.
const QByteArray stored = with(Template{u"Zählen"_s, {}, basics}, with(Write{sum, {}}));

} // namespace

TEST(LearningLibrary, Read_DocumentsOfOthers_OnlyWhatIsWhollyKnown)
{
    EXPECT_EQ(LearningLibrary::read({}), LearningLibrary());
    EXPECT_EQ(LearningLibrary::read(stored)->exercises, QList{sum});
    // Each case replaces one piece of the stored document. A missing version is accepted, but a
    // newer one, a null one, an unknown member at any depth, or a blank prompt or answer makes the
    // document unreadable.
    const struct {
        const char *part, *instead;
        bool readable;
    } cases[] = {
        {R"(,"version":1)", "", true},
        {R"("version":1)", R"("version":99)", false},
        {R"("version":1)", R"("version":null)", false},
        {R"("version":1)", R"("version":1,"other":1)", false},
        {R"("answer":"4")", R"("answer":"4","other":1)", false},
        {R"("answer":"4")", R"("answer":" ")", false},
        {R"("end":3)", R"("end":3,"other":1)", false},
        {R"("prompt":"2 + 2")", R"("prompt":"")", false},
    };
    for (const auto& [part, instead, readable] : cases) {
        // Without this, a piece that no longer occurs would leave the document unchanged, and the
        // case would test nothing.
        ASSERT_TRUE(stored.contains(part)) << part;
        const QByteArray changed = QByteArray(stored).replace(part, instead);
        EXPECT_EQ(LearningLibrary::read(changed).has_value(), readable) << instead;
        // Even a removal is refused on a document that can't be read, so content of an unknown
        // form isn't replaced.
        EXPECT_EQ(refusal(Remove{sum}, changed), readable ? std::nullopt : std::optional(Problem::unreadable));
    }
}

TEST(Reader, LearningLibrary)
{
    readDamaged({stored.toStdString()}, [](std::string_view bytes) {
        const QByteArray document(bytes.data(), qsizetype(bytes.size()));
        // A damaged document that can still be read must also bear a change; whether the change
        // succeeds doesn't matter.
        if (LearningLibrary::read(document))
            LearningLibrary::applying(Write{task(u"1 + 3"_s), {}}, document);
    });
}

TEST(LearningLibrary, Applying_WhatHasChangedMeanwhile_IsNeverOverwritten)
{
    LearningMaterial edited = sum;
    edited.answer = u"vier"_s;
    // Write takes the new task first and then the one it replaces; an empty second value means
    // that the task is new. The copy keeps the id of sum, so this is an edit and not an addition.
    const QByteArray after = with(Write{edited, sum}, stored);

    EXPECT_EQ(with(Write{sum, sum}, stored), stored) << "the very same bytes";
    EXPECT_EQ(LearningLibrary::read(after)->exercises, QList{edited});
    // The document now holds the edited task, so a change that expects sum comes too late, whether
    // it writes or removes.
    EXPECT_EQ(refusal(Write{sum, sum}, after), Problem::stale);
    EXPECT_EQ(refusal(Write{sum, {}}, after), Problem::stale) << "a new one of a known id";
    EXPECT_EQ(refusal(Remove{sum}, after), Problem::stale);
    EXPECT_TRUE(LearningLibrary::read(with(Remove{edited}, after))->exercises.isEmpty());

    // Template names the old value before the new one, the other way round than Write. No old
    // value claims that the name is free, and empty aids claim a template without content; both
    // are wrong here. No new value removes the template, as the last but one line of this block
    // group shows.
    EXPECT_EQ(refusal(Template{u"Zählen"_s, {}, basics}, stored), Problem::stale);
    EXPECT_EQ(refusal(Template{u"Zählen"_s, LearningAids(), {}}, stored), Problem::stale);
    EXPECT_EQ(with(Template{u"Zählen"_s, basics, basics}, stored), stored);
    EXPECT_TRUE(LearningLibrary::read(with(Template{u"Zählen"_s, basics, {}}, stored))->templates.empty());
    // The name is free, so the refusal is due to the content: a probe without an expected answer.
    EXPECT_EQ(refusal(Template{u"Neu"_s, {}, LearningAids{.probe = u"?"_s}}, stored), Problem::invalid);
    EXPECT_EQ(refusal(Write{task({}), {}}, stored), Problem::invalid);
}

TEST(LearningLibrary, Joined_TaskWrittenAnewByTwo_IsThereInBothVersions)
{
    // Both sides start from the same stored document. Each gives the shared task another answer
    // and adds a task of its own, whose prompt is that answer.
    const auto written = [](const QString& answer) {
        LearningMaterial edited = sum;
        edited.answer = answer;
        return with(Write{task(answer), {}}, with(Write{edited, sum}, stored));
    };
    const auto library = LearningLibrary::read(LearningLibrary::joined(stored, written(u"vier"_s), written(u"4,0"_s)));
    ASSERT_TRUE(library);
    QStringList tasks;
    for (const LearningMaterial& task : library->exercises)
        tasks.append(task.prompt + u" = "_s + task.answer);
    // Neither edit wins: the two versions of 2 + 2 stand side by side next to the two new tasks,
    // and the template, which nobody touched, is there once.
    EXPECT_THAT(tasks, UnorderedElementsAre(u"2 + 2 = vier"_s, u"2 + 2 = 4,0"_s, u"vier = 4"_s, u"4,0 = 4"_s));
    EXPECT_EQ(library->templates.size(), 1);
}

TEST(LearningLibrary, Applying_MoreThanFits_IsRefused)
{
    // 125 templates with two texts of 2,000 bytes make about 500,000 bytes. Writing them directly
    // saves as many single changes, each of which would read the whole document again.
    const LearningAids large{.basics = QString(2000, u'x'), .solution = QString(2000, u'x')};
    LearningLibrary library;
    for (int i = 0; i < 125; ++i)
        library.templates[QString::number(i)] = large;
    QByteArray document = QByteArray::fromStdString(*records::write(library));

    // The current size serves as the name. It grows with each addition, so no name comes twice,
    // and it is far above the 0 to 124 used before.
    const auto adding = [&] { return Template{QString::number(document.size()), {}, large}; };
    while (!refusal(adding(), document))
        document = with(adding(), document);
    // The loop stops at any refusal, so this makes sure that it was for lack of space. One more
    // template needs little more than 4,000 bytes, so less than 5,000 may be left.
    EXPECT_EQ(refusal(adding(), document), Problem::full);
    EXPECT_THAT(document.size(), AllOf(Le(LearningLibrary::maximumBytes), Gt(LearningLibrary::maximumBytes - 5000)));
}

TEST(LearningMaterialDraft, UnsavedTask_HoldsTheStudioUntilItIsSavedOrDropped)
{
    const QTemporaryDir folder;
    const auto preferences = std::make_shared<Preferences>(folder.filePath(u"preferences"_s));
    LearningCollection collection(preferences);
    DocumentExit exit;
    // Asks as the program does before it ends; the answer is no while a draft holds unsaved input.
    const auto mayEnd = [&] { return QCoro::waitFor(exit.prepare(nullptr)); };

    LearningMaterialDraft draft({}, exit);
    EXPECT_TRUE(mayEnd());
    // This task has an answer but no prompt. It counts as a change, yet it can't be saved, and the
    // failed attempt must not release the draft.
    draft.setValue(task({}));
    EXPECT_FALSE(mayEnd());
    EXPECT_TRUE(draft.exitRequested());
    EXPECT_FALSE(draft.save(collection)) << "it has no task";
    EXPECT_FALSE(mayEnd());
    draft.setValue(sum);
    EXPECT_TRUE(draft.save(collection));
    EXPECT_TRUE(mayEnd());
    EXPECT_EQ(collection.library()->exercises, QList{sum});

    // A draft of a stored task compares with that task: discard brings back sum, and then nothing
    // is left to hold the program.
    LearningMaterialDraft again(sum, exit);
    again.setValue(task(u"3 + 1"_s));
    EXPECT_FALSE(mayEnd());
    again.discard();
    EXPECT_TRUE(mayEnd());
    EXPECT_EQ(again.value(), sum);

    // With text in place that is no library, the collection gives none and refuses changes, and
    // the text stays as it is.
    preferences->set(LearningLibrary::key(), u"kein Dokument"_s);
    EXPECT_FALSE(collection.library());
    EXPECT_FALSE(collection.change(Remove{sum}));
    EXPECT_EQ(preferences->get<QString>(LearningLibrary::key()), u"kein Dokument"_s);
}
