/*
 * Checks the limits of a learning task and its aids, and the texts derived from them. Tables pair
 * an input with the sentence a user would be shown, or with no value if nothing is wrong. The
 * boundary cases use letters of more than one byte, because several limits count UTF-8 bytes
 * rather than characters. Other tests cover the normalized answer, the preview of a solution and
 * the stored form.
 */
#include "learning/LearningMaterial.h"

#include <gmock/gmock.h>

using namespace Qt::StringLiterals;

namespace {

// These sentences are compared word for word, so a case fails if a fault is found but the wrong
// field is named.
const QString textsTooLong = u"Kürze die Grundlagen oder den Lösungsweg auf jeweils 2.000 UTF-8-Bytes."_s;
const QString marksOutOfRange = u"Die Werte des Zahlenstrahls liegen außerhalb des zulässigen Bereichs."_s;
const QString marksOutOfOrder = u"Wähle einen Start vor dem Ziel und ein Ziel innerhalb des Zahlenstrahls."_s;
const QString probeIncomplete = u"Ergänze die Folgeaufgabe und eine kurze Antwort ohne Zeilenumbruch."_s;
const QString probeIsTask = u"Verwende für die Probe eine andere Aufgabe."_s;
const QString promptFaulty = u"Gib eine einzeilige Aufgabe mit bis zu 500 Zeichen ein."_s;
const QString answerFaulty = u"Gib eine kurze, einzeilige Musterantwort ein."_s;
constexpr auto none = std::nullopt;

LearningAids line(bool graphic, qint64 start, qint64 end, qint64 maximum)
{
    return {.graphic = graphic, .start = start, .end = end, .maximum = maximum};
}

LearningAids probe(const QString& probe, const QString& expected) { return {.probe = probe, .expected = expected}; }

} // namespace

TEST(LearningAids, Problem_FirstFaultyField_IsNamed)
{
    // Basics and solution may take 2,000 bytes each: 1,000 ä at two bytes just fit, 2,001 a don't.
    // The expected answer may take 64, so 64 digits pass and 33 ä, 66 bytes, are refused. On the
    // number line the start has to lie before the end, and the end may be 40 at most, even if the
    // maximum is higher. With the graphic off the order is ignored, but a value of 2^31 is still
    // out of range.
    const struct {
        LearningAids aids;
        std::optional<QString> problem;
    } cases[] = {
        {{}, none},
        {{.basics = QString(1000, u'ä')}, none},
        {{.solution = QString(2001, u'a')}, textsTooLong},
        {line(true, 0, 40, 40), none},
        {line(true, 3, 3, 10), marksOutOfOrder},
        {line(true, 0, 41, 41), marksOutOfOrder},
        {line(true, -1, 3, 10), marksOutOfOrder},
        {line(false, 9, 3, 1), none},
        {line(false, 2147483648, 3, 10), marksOutOfRange},
        {probe(u"2 + 3"_s, {}), probeIncomplete},
        {probe({}, u"5"_s), probeIncomplete},
        {probe(u"2 + 3"_s, QString(64, u'5')), none},
        {probe(u"2 + 3"_s, QString(65, u'5')), probeIncomplete},
        {probe(u"2 + 3"_s, QString(33, u'ä')), probeIncomplete},
        {probe(u"2\t+ 3"_s, u"5"_s), probeIncomplete},
        {probe(u" WAS  ist das?"_s, u"5"_s), probeIsTask},
    };
    // The prompt is passed along because a probe must be another task. Case and extra spaces don't
    // make it one, as " WAS  ist das?" shows.
    for (const auto& [aids, problem] : cases)
        EXPECT_EQ(aids.problem(u"Was ist das?"_s), problem) << records::write(aids).value();
    // With true as the second argument, a probe equal to the prompt is accepted.
    EXPECT_EQ(probe(u"Was ist das?"_s, u"5"_s).problem(u"Was ist das?"_s, true), none);
}

TEST(LearningAids, Empty_WhiteSpaceCountsInTheProbeOnly)
{
    EXPECT_TRUE(LearningAids().empty());
    // A line break or a line separator alone is no content here, whereas a single space in the
    // probe counts. The graphic counts as soon as it is on, even with its default values 0, 3 and
    // 10.
    EXPECT_TRUE((LearningAids{.basics = u" \n"_s, .solution = u"\u2028"_s}).empty());
    EXPECT_FALSE(probe(u" "_s, {}).empty());
    EXPECT_FALSE(line(true, 0, 3, 10).empty());
}

TEST(LearningMaterial, Problem_PromptAndAnswer_AreSingleLines)
{
    // A prompt may have 500 characters. An answer is measured in bytes like the expected one
    // above, so 33 ä are too long. The line separator U+2028 is refused in the same way as a line
    // feed.
    const struct {
        QString prompt, answer;
        std::optional<QString> problem;
    } cases[] = {
        {QString(500, u'x'), u"7"_s, none},        {QString(501, u'x'), u"7"_s, promptFaulty},
        {u"  "_s, u"7"_s, promptFaulty},           {u"a\nb"_s, u"7"_s, promptFaulty},
        {u"a\u2028b"_s, u"7"_s, promptFaulty},     {u"a"_s, {}, answerFaulty},
        {u"a"_s, QString(33, u'ä'), answerFaulty},
    };
    for (const auto& [prompt, answer, problem] : cases)
        EXPECT_EQ((LearningMaterial{.prompt = prompt, .answer = answer}).problem(), problem) << prompt.toStdString();
}

TEST(LearningMaterial, NormalizedAnswer_HasSingleSpacesAndComposedLetters)
{
    // Outer white space goes, inner runs shrink to one space, and a with a combining diaeresis
    // becomes ä. A text with U+2028 comes back untouched, even with its leading space.
    EXPECT_EQ(LearningMaterial::normalizedAnswer(u"  a\u0308 \n b "_s), u"\u00E4 b"_s);
    EXPECT_EQ(LearningMaterial::normalizedAnswer(u" a\u2028b"_s), u" a\u2028b"_s);
    // These letters grow when they are composed, past what an answer may hold.
    const QString growing(21, QChar(0xFB1D));
    // 21 letters of three bytes make 63 and fit into 64. Normalized, each becomes two code points
    // of two bytes, 84 in all, so the text is returned as it was.
    EXPECT_EQ(LearningMaterial::normalizedAnswer(growing), growing);
}

TEST(LearningMaterial, PreviewSolution_EndsWithTheResult)
{
    LearningMaterial task{.prompt = u"3 + 4"_s, .answer = u"7"_s, .aids = probe(u"2 + 3"_s, u"5"_s)};
    // Without a written solution there is nothing to preview for the task itself.
    EXPECT_EQ(task.previewSolution(false), none);
    task.aids.solution = u"Zähle.\nNenne die Zahl.\n\n"_s;
    // The line breaks at the end of the solution are replaced by one blank line before the result.
    EXPECT_EQ(task.previewSolution(false), u"Zähle.\nNenne die Zahl.\n\nErgebnis: 7"_s);
    // The preview of the probe has a fixed hint and the expected answer of the probe; the solution
    // of the task plays no part.
    EXPECT_EQ(task.previewSolution(true), u"Versuche es noch einmal.\nErgebnis: 5"_s);
    task.aids.probe = task.prompt;
    // A probe that repeats the task is no usable probe, so it has no preview.
    EXPECT_EQ(task.previewSolution(true), none);
    task.answer.clear();
    // Without an answer no result is added, and the solution keeps its line breaks at the end.
    EXPECT_EQ(task.previewSolution(false), task.aids.solution);
}

TEST(LearningMaterial, Write_HasItsMembersInOrder)
{
    // The id is given because a new one would differ in each run and couldn't be compared with a
    // fixed text. Fields left out here show their defaults, such as an end of 3 and a maximum of
    // 10.
    const LearningMaterial task{.id = uuidFromText(u"0A1B2C3D-0A1B-4C3D-8A1B-0A1B2C3D4E5F"_s), .prompt = u"p"_s};
    const std::string written = records::write(task, {}, records::Order::declared).value();
    EXPECT_EQ(written, R"({"id":"0A1B2C3D-0A1B-4C3D-8A1B-0A1B2C3D4E5F","prompt":"p","answer":"","aids":{"basics":"",)"
                       R"("solution":"","probe":"","expected":"","graphic":false,"start":0,"end":3,"maximum":10}})");
    EXPECT_EQ(records::read<LearningMaterial>(written), task);
}
