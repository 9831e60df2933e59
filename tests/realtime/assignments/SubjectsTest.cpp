/*
 * Feeds JSON requests to sketch and task and answer pairs to dispatch, then compares the JSON
 * replies, mostly character by character. Sketch answers with measurements or a reading of the
 * strokes and falls back to the text "null" for whatever it refuses. Dispatch takes records that
 * are already parsed, picks a checker by the task's kind and gives an empty optional when the task
 * fits none.
 */
#include "tests/realtime/assignments/Handwriting.h"

#include "realtime/assignments/subjects/Subjects.h"

#include <gmock/gmock.h>

using namespace testing;
using namespace assignments::subjects;

namespace {

std::optional<std::string> dispatched(std::string_view spec, std::string_view answer)
{
    // Both texts must parse, since the results are dereferenced unchecked. The parsed documents
    // are temporaries that live until dispatch returns.
    return dispatch(records::parse(spec)->root(), records::parse(answer)->root());
}

} // namespace

TEST(Subjects, Sketch_Plot_RepliesInOneLineWithSortedKeys)
{
    // The vertical axis points up while pixels count down: probe [4095,0] gives x = (4095 - 0) /
    // 4095 = 1 and y = (4095 - 0) / 4095 = 1. An expression that can't be drawn still gets its
    // ticks and coordinates.
    EXPECT_EQ(
        sketch(
            R"( {"kind":"ink_plot","answer":{"origin":[0,4095],"scale":4095,"expression":"sin x","probe":[4095,0]}} )"),
        R"({"coordinates":[1.0,1.0],"feedback":"unsupported_function","origin":[0,4095],)"
        R"("x_ticks":[{"position":0.0,"value":0},{"position":4095.0,"value":1}],)"
        R"("y_ticks":[{"position":4095.0,"value":0},{"position":0.0,"value":1}]})");
    EXPECT_THAT(sketch(R"({"kind":"ink_plot","answer":{"origin":[0,0],"scale":100,"expression":"x"}})"),
                HasSubstr(R"("points":[[0.0,0.0],[8.0,-8.0],)"));
}

TEST(Subjects, Sketch_Handwriting_RepliesWithTheReading)
{
    EXPECT_EQ(sketch(R"({"kind":"ink_formula","answer":{"strokes":[[[10,10],[10,210]],[[90,100],[94,104]]]}})"),
              R"({"correct":null,"suggestion":"1?","symbols":[{"bounds":[10,10,10,210],"label":"1"},)"
              R"({"bounds":[90,100,94,104],"label":"?"}],"uncertain":[1]})");
}

TEST(Subjects, Sketch_AnyOtherRequest_IsNull)
{
    const std::string plot = R"({"kind":"ink_plot","answer":{"origin":[0,0],"scale":100}})";
    ASSERT_NE(sketch(plot), "null");
    // Pads the request to exactly 262,144 bytes, which is accepted; one more space is refused.
    const std::string room(262'144 - plot.size(), ' ');
    EXPECT_NE(sketch(plot + room), "null");
    EXPECT_EQ(sketch(plot + room + " "), "null");

    for (const std::string_view request :
         {"", "{", "[]", R"({"kind":"ink_plot"})", R"({"kind":"ink_plot","answer":[[0,0],100,null,null]})",
          R"({"kind":"INK_PLOT","answer":{"origin":[0,0],"scale":100}})",
          R"({"kind":"ink_plot","answer":{"origin":[0,0],"scale":100,"more":1}})",
          R"({"kind":"ink_plot","answer":{"origin":[0,0],"scale":100.0}})",
          R"({"kind":"ink_plot","kind":"ink_plot","answer":{"origin":[0,0],"scale":100}})",
          R"({"kind":"formula","expression":"x","answer":{"expression":"x"}})",
          R"({"kind":"ink_formula","expression":"1","answer":{"strokes":[[[10,10],[10,210]]],"confirmed":"1"}})"})
        EXPECT_EQ(sketch(request), "null") << request;
}

TEST(Subjects, Dispatch_EachKind_ReachesItsChecker)
{
    const std::string right = R"({"correct":true,"feedback":"equivalent"})";
    EXPECT_EQ(dispatched(R"({"kind":"formula","expression":"2x"})", R"({"expression":"x+x"})"), right);
    EXPECT_EQ(dispatched(R"({"kind":"formula","expression":"2x"})", R"(["x+x"])"), right);
    EXPECT_EQ(dispatched(R"({"kind":"quantity","target":[1,"km"],"tolerance":0})", R"({"value":1000,"unit":"m"})"),
              right);
    // The confirmed text is graded apart from the strokes: 2/2 equals 1, so the inner evaluation
    // is right while the outer "correct" stays null.
    EXPECT_EQ(dispatched(R"({"kind":"ink_formula","expression":"1"})",
                         R"({"strokes":[[[10,10],[10,210]]],"confirmed":"2/2"})"),
              R"({"correct":null,"evaluation":)" + right
                  + R"(,"suggestion":"1","symbols":[{"bounds":[10,10,10,210],"label":"1"}],"uncertain":[]})");

    EXPECT_FALSE(dispatched(R"({"kind":"formula","expression":"2x","more":1})", R"(["x+x"])"));
    EXPECT_FALSE(dispatched(R"({"kind":"weather"})", "{}"));
    EXPECT_FALSE(dispatched(R"({"kind":1})", "{}"));
}
