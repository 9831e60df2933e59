/*
 * Runs the checkers of short answers on JSON text, the task and the answer both parsed first and
 * then handed to dispatch(). Each table fixes one task and lists answers with the exact reply
 * text. A reply is right, wrong or "null"; the last means that the checker refuses to judge,
 * because either the task or the answer breaks its rules.
 */
#include "realtime/assignments/subjects/Subjects.h"

#include "Records/Records.h"

#include <gmock/gmock.h>

using namespace testing;

// The checkers of short answers, as requests reach them.

namespace {

/// The reply to an answer, or "null" where the checker refuses.
std::string reply(const std::string& spec, const std::string& answer)
{
    const auto wanted = records::parse(spec);
    const auto given = records::parse(answer);
    // Kept apart from "null", so a slip in the JSON of a table cannot pass for a refusal.
    if (!wanted || !given)
        return "no JSON";
    return assignments::subjects::dispatch(wanted->root(), given->root()).value_or("null");
}

const std::string yes = R"({"correct":true})";
const std::string no = R"({"correct":false})";
const std::string refused = "null";

struct Case {
    std::string answer;
    std::string reply;
};

void expect(const std::string& spec, const std::vector<Case>& cases)
{
    for (const Case& expected : cases)
        EXPECT_EQ(reply(spec, expected.answer), expected.reply) << spec << " " << expected.answer;
}

} // namespace

TEST(Exercises, CodeOrder_SameCodes_AreRightOnlyInTheirOrder)
{
    // An answer with the right codes in another order is wrong, but one with a repeated, absent or
    // additional part is refused. The members may also come as a list, by position.
    expect(R"({"kind":"code_order","order":["a","b-1","c_2"]})", {
                                                                     {R"({"order":["a","b-1","c_2"]})", yes},
                                                                     {R"([["a","b-1","c_2"]])", yes},
                                                                     {R"({"order":["b-1","a","c_2"]})", no},
                                                                     {R"({"order":["a","b-1","b-1"]})", refused},
                                                                     {R"({"order":["a","b-1"]})", refused},
                                                                     {R"({"order":["a","b-1","c_2"],"x":1})", refused},
                                                                 });
    // Task and answer carry the same list, so the answer would be right if the list were allowed.
    // Refused are a single code, a repeated one, and codes that are empty or hold a blank or a
    // letter beyond ASCII.
    for (const char* order : {R"(["a"])", R"(["a","a"])", R"(["a","b c"])", R"(["a","ä"])", R"(["a",""])"})
        EXPECT_EQ(reply(R"({"kind":"code_order","order":)" + std::string(order) + "}",
                        R"({"order":)" + std::string(order) + "}"),
                  refused);
}

TEST(Exercises, Dimensions_EachUnit_IsComparedInMicrometres)
{
    // The value is pasted in as text, so the tables decide how the number is spelled, as in
    // "1e300".
    const auto measured = [](const std::string& value, const std::string& unit) {
        return R"({"dimensions":{"width":{"value":)" + value + R"(,"unit":")" + unit + R"("}}})";
    };
    // The limit itself still counts as right: 5.05 cm are 50500 µm, exactly 500 off, while 5.06 cm
    // are 600 off. 5.00004 cm would be 50000.4 µm. Names of units are compared with their case.
    expect(R"({"kind":"dimensions","dimensions":{"width":{"um":50000,"tolerance_um":500}}})",
           {
               {measured("5", "cm"), yes},
               {measured("5.05", "cm"), yes},
               {measured("5.06", "cm"), no},
               {measured("50", "mm"), yes},
               {measured("0.05", "m"), yes},
               {measured("50000", "µm"), yes},
               {measured("50000", "um"), yes},
               {measured("5.00004", "cm"), refused}, // no whole micrometre
               {measured("5", "CM"), refused},
               {measured("0", "cm"), refused},
               {measured("1e300", "m"), refused},
               {R"({"dimensions":{"height":{"value":5,"unit":"cm"}}})", refused},
               {R"({"dimensions":{}})", refused},
           });
    expect(R"({"kind":"dimensions","dimensions":{"a":[10,1],"b":[10,10]}})",
           {{R"({"dimensions":{"a":[50,"um"],"b":[10,"um"]}})", refused}});
}

TEST(Exercises, Triangle_RightAngle_IsJudgedAtItsCorner)
{
    // The right angle is at the second point, (0,100), from where one side goes straight up and
    // the other straight across.
    const std::string right = R"({"points":[[0,0],[0,100],[100,100]]})";
    // Moving the first point by 8 over a length of 100 turns that side by atan(0.08), about 4.6
    // degrees, which lies between the tolerances 0 and 5 used below.
    const std::string slanted = R"({"points":[[8,0],[0,100],[100,100]]})"; // by 4.6 degrees
    const std::string flat = R"({"points":[[0,0],[100,100],[200,200]]})";
    expect(R"({"kind":"right_angle","tolerance_deg":0})", {{right, yes}, {slanted, no}, {flat, no}});
    expect(R"({"kind":"right_angle","tolerance_deg":5})", {{right, yes}, {slanted, yes}, {flat, no}});
    // At the first point the angles are 45 and about 47 degrees, far from a right one.
    expect(R"({"kind":"triangle","right_at":0,"tolerance_deg":4})", {{right, no}, {slanted, no}});
    // Without "right_at" a real triangle is enough, whatever its angles; three points on one line
    // are none.
    expect(R"({"kind":"triangle","tolerance_deg":0})",
           {{slanted, yes}, {flat, no}, {R"({"points":[[0,0],[0,100],[100,4096]]})", refused}});
    // The drawing fits, so these refusals come from the tasks: a tolerance without a corner to
    // apply it to, a corner beyond the indexes 0 to 2, and a tolerance of 11 degrees.
    expect(R"({"kind":"triangle","tolerance_deg":5})", {{right, refused}});
    expect(R"({"kind":"triangle","right_at":3,"tolerance_deg":0})", {{right, refused}});
    expect(R"({"kind":"right_angle","tolerance_deg":11})", {{right, refused}});
}

TEST(Exercises, Ring_Drawn_MayStartAnywhereAndRunEitherWay)
{
    const auto drawn = [](const std::string& labels, const std::string& edges) {
        return R"({"labels":[)" + labels + R"(],"edges":[)" + edges + "]}";
    };
    // Each edge joins two indexes into the drawn labels, here in the order in which they are
    // listed.
    const std::string around = "[0,1],[1,2],[2,3],[3,4],[4,5],[5,0]";
    // The path along the edges counts, not the order of the labels: 0-4-2-1-3-5 in the fifth row
    // reads C C O C N C, which is the wanted ring from another start. Two triangles also give
    // every label two neighbours, yet they are not one ring. An additional edge across the ring is
    // wrong, but a repeated edge, one from a label to itself or one to index 6 is refused.
    expect(R"({"kind":"ring","labels":["C","N","C","C","C","O"]})",
           {
               {drawn(R"("C","N","C","C","C","O")", around), yes},
               {drawn(R"("C","C","O","C","N","C")", around), yes},
               {drawn(R"("C","C","C","N","C","O")", around), yes}, // the other way
               {drawn(R"("C","C","N","C","C","O")", around), no},
               {drawn(R"("C","C","O","N","C","C")", "[0,4],[4,2],[2,1],[1,3],[3,5],[5,0]"), yes},
               {drawn(R"("C","N","O","C","C","C")", "[0,1],[1,3],[3,4],[4,5],[5,2],[2,0]"), yes},
               {drawn(R"("C","N","C","C","C","O")", "[0,1],[1,2],[2,0],[3,4],[4,5],[5,3]"), no}, // two triangles
               {drawn(R"("C","N","C","C","C","O")", around + ",[0,3]"), no},
               {drawn(R"("C","N","C","C","C","O")", around + ",[1,0]"), refused},
               {drawn(R"("C","N","C","C","C","O")", around + ",[3,3]"), refused},
               {drawn(R"("C","N","C","C","C","O")", around + ",[3,6]"), refused},
               {drawn(R"("C","N","C","C","C"," ")", around), refused},
               {drawn(R"("C","N","C","C","O")", "[0,1],[1,2],[2,3],[3,4],[4,0]"), refused},
           });
}

TEST(Exercises, RingDrag_Laid_IsToldWhatIsMissing)
{
    // Placements name the tile in each slot, or null for an empty one; a connection is two slots
    // and its order.
    const auto laid = [](const std::string& placements, const std::string& connections) {
        return R"({"placements":[)" + placements + R"(],"connections":[)" + connections + "]}";
    };
    const auto verdict = [](const std::string& feedback) {
        return R"({"correct":false,"feedback":")" + feedback + R"("})";
    };
    const std::string matched = R"({"correct":true,"feedback":"matched_ring"})";
    // orders[i] belongs to the connection from labels[i] to the next label, and the last one
    // closes the ring: N-A 2, A-B 1, B-C 3, C-D 1, D-N 1. Tiles count by their label, so "spare"
    // can stand in for "a". A connection between slots that are no neighbours, like 0 and 2, is
    // reported before the empty slot. With three of the five connections laid, two are missing. A
    // tile used twice, an unknown tile, order 4 or a pair connected twice is refused.
    expect(R"({"kind":"ring_drag","labels":["N","A","B","C","D"],"orders":[2,1,3,1,1],)"
           R"("tiles":{"n":"N","a":"A","b":"B","c":"C","d":"D","spare":"A"}})",
           {
               {laid(R"("n","a","b","c","d")", "[0,1,2],[1,2,1],[2,3,3],[3,4,1],[4,0,1]"), matched},
               {laid(R"("b","c","d","n","a")", "[3,4,2],[4,0,1],[1,0,3],[1,2,1],[2,3,1]"), matched},
               {laid(R"("d","c","b","spare","n")", "[4,3,2],[3,2,1],[2,1,3],[1,0,1],[0,4,1]"), matched}, // mirrored
               {laid(R"("n","a","b","c","d")", "[0,1,1],[1,2,2],[2,3,3],[3,4,1],[4,0,1]"),
                verdict("check_connection_orders")},
               {laid(R"("n","b","a","c","d")", "[0,1,2],[1,2,1],[2,3,3],[3,4,1],[4,0,1]"), verdict("check_labels")},
               {laid(R"("n",null,"b","c","d")", "[0,2,1]"), verdict("check_connections")},
               {laid(R"("n",null,"b","c","d")", "[0,1,2],[1,2,1],[2,3,3]"),
                R"({"correct":false,"empty_slots":1,"feedback":"incomplete_ring","missing_connections":2})"},
               {laid(R"("n","n","b","c","d")", ""), refused},
               {laid(R"("n","x","b","c","d")", ""), refused},
               {laid(R"("n","a","b","c")", ""), refused},
               {laid(R"("n","a","b","c","d")", "[0,1,4]"), refused},
               {laid(R"("n","a","b","c","d")", "[0,1,1],[1,0,1]"), refused},
           });
    // Empty slots are allowed in an answer, so the refusal comes from the task. It has five tiles
    // for five slots, and only a count for each label shows the lack.
    const std::string nothing = laid("null,null,null,null,null", "");
    expect(R"({"kind":"ring_drag","labels":["A","A","B","C","D"],"orders":[1,1,1,1,1],)"
           R"("tiles":{"1":"A","2":"B","3":"B","4":"C","5":"D"}})",
           {{nothing, refused}}); // one "A" too few
}
