/*
 * Follows a handwritten formula from its strokes to text and on to the points of a graph. The
 * session tests replace the companion program by a small shell script that notes its input and
 * prints a prepared reply, so both the request and the handling of the reply can be checked. Two
 * clocks are at work: the surroundings' time is moved by hand for the writer's pauses, while
 * waiting for the script takes real time. One test uses the real companion.
 */
#include "platform/Files.h"
#include "sketch/formula/FormulaSession.h"
#include "support/Places.h"
#include "support/TestSurroundings.h"

#include <QDeadlineTimer>
#include <QTemporaryDir>

#include <gmock/gmock.h>

using namespace testing;
using namespace Qt::StringLiterals;
using Phase = FormulaSession::Phase;
using Stroke = SketchPage::Stroke;
using Tool = SketchPage::Tool;

namespace {

Stroke strokeOf(QList<QPointF> points, Tool tool = Tool::pen) { return {tool, 0, 2, std::move(points)}; }

/// A session whose companion is a line of the shell. It notes each request in a file.
class FormulaSessions : public Test
{
protected:
    // The folder has to exist before the session, which is given the path of the script in it.
    const QTemporaryDir folder;
    TestSurroundings surroundings;
    FormulaSession session{surroundings, {folder.filePath(u"companion"_s)}};
    const QList<Stroke> formula{strokeOf({{0, 0}, {10, 10}}), strokeOf({{10, 0}, {0, 10}})};

    // Can be called again within a test: the path stays the same, so the next request meets the
    // new reply.
    void answer(const QByteArray& reply)
    {
        // cat reads until its input ends, so the whole request is noted before the reply is
        // printed. Requests are appended and add up over a test.
        const QByteArray line = "#!/bin/sh\ncat >> " + folder.filePath(u"asked"_s).toLocal8Bit() + "\n" + reply;
        // The owner needs the right to execute, or the script can't be started.
        ASSERT_TRUE(writeFile(folder.filePath(u"companion"_s), line, 0700));
    }
    // No file means that nothing was asked, which reads as empty.
    QByteArray asked() const { return readFile(folder.filePath(u"asked"_s)).value_or(QByteArray()); }
    void settle()
    {
        QCoreApplication::processEvents();
        // The script is a process of its own, so this deadline runs in real time. Waiting in
        // slices of 50 ms lets it be checked even if no event arrives.
        for (const QDeadlineTimer deadline(5'000); session.busy() && !deadline.hasExpired();)
            QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents, 50);
        ASSERT_FALSE(session.busy());
    }
    void SetUp() override { answer(R"(printf '{"suggestion":"x?","uncertain":[1]}')"); }
};

} // namespace

TEST(VudiriDuzu, Ink_SpansTheGrid_WithAtMost128PointsAStroke)
{
    using Ink = VudiriDuzu::Ink;
    // One scale serves both axes and all strokes: x spans 10 and y spans 20, so 20 become 4000 and
    // (20, 30) ends at (2000, 4000). A stroke of one point is sent with that point twice.
    EXPECT_EQ(VudiriDuzu::ink({strokeOf({{10, 10}, {20, 30}}), strokeOf({{15, 20}})}),
              (Ink{{{0, 0}, {2000, 4000}}, {{1000, 2000}, {1000, 2000}}}));

    Stroke line;
    // The gaps grow from 1 to 1997. Taking every eighth point would keep them uneven, whereas the
    // result has to be evenly spaced along the stroke, with both ends kept.
    for (int i = 0; i < 1000; ++i)
        line.points.append({double(i * i), 0});
    const auto thinned = VudiriDuzu::ink({line}).value()[0];
    ASSERT_THAT(thinned, SizeIs(128));
    for (int i = 0; i < 128; ++i)
        EXPECT_NEAR(thinned[i][0], 4000.0 * i / 127, 1);
    // Two hundred equal points have no length to divide and shrink to two.
    EXPECT_EQ(VudiriDuzu::ink({line, strokeOf(QList<QPointF>(200, {4, 0}))}).value()[1].size(), 2);

    // At most 96 strokes are taken. One empty stroke or an infinite coordinate spoils the whole
    // ink, even beside good strokes.
    EXPECT_TRUE(VudiriDuzu::ink(QList<Stroke>(96, line)));
    EXPECT_FALSE(VudiriDuzu::ink(QList<Stroke>(97, line)));
    EXPECT_FALSE(VudiriDuzu::ink({}));
    EXPECT_FALSE(VudiriDuzu::ink({strokeOf({{3, 3}})})) << "a dot has no extent";
    EXPECT_FALSE(VudiriDuzu::ink({line, strokeOf({})}));
    EXPECT_FALSE(VudiriDuzu::ink({strokeOf({{0, 0}, {HUGE_VAL, 0}})}));
}

TEST(VudiriDuzu, TheCompanion_DrawsAPolynomial)
{
    const VudiriDuzu math{QString::fromLocal8Bit(places::realtimeProgram)};
    const auto points = QCoro::waitFor(math.plot(u"x² + 1"_s, {}));
    ASSERT_TRUE(points);
    // Without enough points the loop below would prove little.
    ASSERT_GT(points->size(), 50);
    for (const QPointF& point : *points)
        EXPECT_NEAR(point.y(), point.x() * point.x() + 1, 0.02 + std::abs(point.x()) * 0.02);
    EXPECT_FALSE(QCoro::waitFor(math.plot(u"sin("_s, {})));
}

TEST(SketchGraph, StandsOnTheGrid_AndIsCutAtItsBorder)
{
    using Line = std::pair<QPointF, QPointF>;
    // The expected places are multiples of 19: 57 is 3 · 19, 228 is 12 · 19 and 38 is 2 · 19.
    EXPECT_EQ(SketchGraph::center(QRectF(0, 0, 100, 50), {}), QPointF(57, 228));
    EXPECT_EQ(SketchGraph::center({}, {30, 30}), QPointF(38, 38));
    // The graph reaches from -6 to 6 on both axes. What sticks out is cut, what lies inside stays
    // as it is.
    EXPECT_EQ(SketchGraph::clipped({-10, 0}, {10, 0}), Line({-6, 0}, {6, 0}));
    EXPECT_EQ(SketchGraph::clipped({0, 0}, {1, 1}), Line({0, 0}, {1, 1}));
    EXPECT_EQ(SketchGraph::clipped({5, 5}, {5, 100}), Line({5, 5}, {5, 6}));
    // The third line is the subtle one: its ends span a box that overlaps the square, but x + y is
    // 13 along it and only 12 at the corner (6, 6).
    for (const Line& outside :
         {Line{{7, 7}, {8, 8}}, Line{{7, 0}, {7, 1}}, Line{{0, 13}, {13, 0}}, Line{{0, 0}, {HUGE_VAL, 0}}})
        EXPECT_FALSE(SketchGraph::clipped(outside.first, outside.second));
}

TEST_F(FormulaSessions, Recognize_ReadsWhatLiesInTheFrame)
{
    QList<Stroke> page = formula;
    // Three things that must not be sent: a stroke that leaves the frame at x = 11, one of the
    // circle tool, and a text, although the last two lie inside.
    page << strokeOf({{5, 5}, {11, 5}}) << strokeOf({{1, 1}, {2, 2}}, Tool::circle);
    page.append({Tool::pen, 0, 2, {{5, 5}}, u"y"_s});
    session.recognize(page);
    EXPECT_EQ(session.phase(), Phase::Idle) << "nothing is selected";

    session.select();
    session.setSelection(FormulaSession::Selection{QRectF(0, 0, 10, 10)});
    session.recognize(page);
    EXPECT_EQ(session.phase(), Phase::Reading);
    settle();

    EXPECT_EQ(session.phase(), Phase::Review);
    EXPECT_EQ(session.text(), u"x?"_s);
    EXPECT_TRUE(session.uncertain());
    EXPECT_FALSE(session.usable()) << "a question mark is left";
    // The list opens with "[[[", which holds the pair twice as overlapping matches count, and the
    // second stroke adds one. A third stroke would make it four.
    EXPECT_EQ(asked().count("[["), 2 + 1) << "two strokes were sent: " << asked().constData();
}

TEST_F(FormulaSessions, Recognize_WithoutAFormula_SaysWhatToDo)
{
    session.setSelection(FormulaSession::Selection{QRectF(50, 50, 10, 10)});
    session.recognize(formula);
    EXPECT_EQ(session.message(), u"Umschließe die ganze Formel."_s);
    // A selection without an area means the whole page, here one stroke more than the ink takes.
    session.setSelection(FormulaSession::Selection{});
    session.recognize(QList<Stroke>(97, formula[0]));
    EXPECT_EQ(session.message(), u"Bitte nur eine kurze Formel markieren."_s);
    EXPECT_EQ(asked(), "");

    // A reply without content, a failed program and an empty suggestion all end in the same
    // advice.
    for (const char* reply : {"printf null", "exit 1", R"(printf '{"suggestion":"","uncertain":[]}')"}) {
        answer(reply);
        session.recognize(formula);
        settle();
        EXPECT_EQ(session.phase(), Phase::Failed) << reply;
        EXPECT_EQ(session.message(), u"Keine Formel erkannt. Markiere eine einzelne Zeile oder gib sie ein."_s);
    }
}

TEST_F(FormulaSessions, Automatic_ReadsOnceTheWriterPauses)
{
    // One stroke is on the page already, so only those after it belong to the formula.
    session.startAutomatic(1);
    session.finishStroke({formula[0]});
    surroundings.advance(1);
    EXPECT_EQ(session.phase(), Phase::Idle) << "that stroke was there before";

    session.finishStroke({formula[0], formula[1]});
    // The next stroke comes during the pause and starts it anew. Otherwise 0.5 + 0.84 seconds
    // would be long enough and the session would be reading too early.
    surroundings.advance(0.5);
    session.finishStroke(formula + formula);
    surroundings.advance(0.84);
    EXPECT_EQ(session.phase(), Phase::Idle);
    surroundings.advance(0.02);
    EXPECT_EQ(session.phase(), Phase::Reading);
    // The strokes fill the square from 0 to 10, and a margin of 1 is put around them.
    EXPECT_EQ(session.selection()->area, QRectF(-1, -1, 12, 12));
    settle();
    EXPECT_EQ(session.phase(), Phase::Review);

    session.startAutomatic(1);
    session.finishStroke(formula);
    // Starting again has to cancel the pause that is still running.
    session.startAutomatic(1);
    surroundings.advance(1);
    EXPECT_EQ(session.phase(), Phase::Idle) << "a new stroke has begun meanwhile";
}

TEST_F(FormulaSessions, Reset_WhileReading_DropsTheLateAnswer)
{
    answer(R"(sleep 0.2; printf '{"suggestion":"x","uncertain":[]}')");
    session.setSelection(FormulaSession::Selection{});
    session.recognize(formula);
    QCoreApplication::processEvents();
    session.reset();
    EXPECT_FALSE(session.busy());
    // Outlasts the 0.2 seconds of the script. Without this wait the test would end before the late
    // answer could do harm.
    for (const QDeadlineTimer deadline(400); !deadline.hasExpired();)
        QCoreApplication::processEvents(QEventLoop::AllEvents, 20);
    EXPECT_EQ(session.phase(), Phase::Idle);
    EXPECT_EQ(session.text(), u""_s);
}

TEST_F(FormulaSessions, Graph_HandsOverItsPoints_OrSaysWhatItTakes)
{
    session.write();
    session.setText(u"x"_s);
    std::optional<QList<QPointF>> drawn;
    // The companion's grid has its origin at 2048 with 128 units to one, and y grows downwards:
    // 2176 becomes x = 1 and 1920 becomes y = 1. The entry with three numbers is left out.
    answer(R"(printf '{"points":[[2048,2048],[2176,1920],[1,2,3]]}')");
    session.graph([&](QList<QPointF> points) { drawn = std::move(points); });
    settle();
    EXPECT_EQ(drawn, (QList<QPointF>{{0, 0}, {1, 1}}));

    answer("printf null");
    session.graph([](QList<QPointF>) { FAIL(); });
    settle();
    EXPECT_THAT(session.message().toStdString(), StartsWith("Für einen Graphen"));
    EXPECT_EQ(session.text(), u"x"_s);

    session.finishInsertion(false);
    EXPECT_EQ(session.phase(), Phase::Review);
    session.suspend();
    // The second call finds nothing new to put aside and must not replace what the first one kept.
    session.suspend();
    session.select();
    EXPECT_EQ(session.text(), u"x"_s) << "what was put aside comes back";
    // The text was already brought back, so this time a selection begins.
    session.select();
    EXPECT_EQ(session.phase(), Phase::Selecting);
}
