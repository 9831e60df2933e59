/*
 * Feeds hand-built JSON requests to assignments::offline::grade and compares the whole reply with
 * one of three fixed lines: correct, not correct or invalid. The first two tests cover plain
 * choice questions, built by ChoiceQuestion; the next two cover questions with a structured key,
 * built by graded(); the last varies the outer form and the size of the request. Throughout, a
 * wrong answer is kept apart from an answer, key or request that cannot be used, which gives the
 * invalid reply.
 */
#include "realtime/assignments/Offline.h"

#include "Records/Records.h"

#include <gmock/gmock.h>

using namespace testing;

namespace {

const std::string right = "{\"correct\":true}\n";
const std::string wrong = "{\"correct\":false}\n";
const std::string invalid = "{\"error\":\"invalid\"}\n";

using Answers = std::vector<std::string>;

// A string comes out quoted and escaped, so this also serves to nest one document inside another.
std::string json(const auto& value) { return records::write(value).value(); }

/// Grades answers by a structured key, given as it stands in a document. `shown` are members of the public description.
std::string graded(const std::string& shown, const std::string& key, const Answers& answers,
                   const std::string& media = "[]")
{
    // The key goes in unescaped, so a case can pass a malformed one. The finished document is then
    // escaped as a whole below, because the question carries it as a string and not as an object.
    const std::string structured = "{\"public\":{" + shown + "},\"media\":" + media + ",\"key\":" + key + "}";
    return assignments::offline::grade(
        R"({"question":{"prompt":"?","choices":{},"multiple":false,"solution":[],"structured":)" + json(structured)
        + "},\"choices\":" + json(answers) + "}");
}

constexpr const char* a = "00000000-0000-4000-8000-00000000000a";
constexpr const char* b = "00000000-0000-4000-8000-00000000000b";

// As initialised, a is the one right choice of two; the tests override just the members they are
// about.
struct ChoiceQuestion {
    std::map<std::string, std::string> choices{{a, "A"}, {b, "B"}};
    bool multiple = false;
    Answers solution{a};
    // Must begin with a comma unless it is empty, since it is appended straight after the
    // solution.
    std::string more; ///< members beside these

    std::string graded(const Answers& answers) const
    {
        return assignments::offline::grade("{\"question\":{\"prompt\":\"?\",\"choices\":" + json(choices)
                                           + ",\"multiple\":" + json(multiple) + ",\"solution\":" + json(solution)
                                           + more + "},\"choices\":" + json(answers) + "}");
    }
};

} // namespace

TEST(Offline, Grade_Choices_ComparesWithTheSolution)
{
    const ChoiceQuestion single;
    EXPECT_EQ(single.graded({a}), right);
    EXPECT_EQ(single.graded({b}), wrong);
    // No choice, two where one is allowed, the same one twice, a label in place of an id, and a
    // blank.
    for (const Answers& answers : {Answers{}, {a, b}, {a, a}, {"A"}, {" "}})
        EXPECT_EQ(single.graded(answers), invalid);

    // The solution lists b before a and the answer a before b, so order does not count. Leaving
    // out b is a wrong answer here, not an invalid one.
    const ChoiceQuestion multiple{.multiple = true, .solution = {b, a}, .more = R"(,"media":[],"rotate":true)"};
    EXPECT_EQ(multiple.graded({a, b}), right);
    EXPECT_EQ(multiple.graded({a}), wrong);
}

TEST(Offline, Grade_ChoicesWithoutAUsableKey_AreInvalid)
{
    const std::string capital = "00000000-0000-4000-8000-00000000000A";
    // The answer is a in each case, so the refusal comes from the question. Two solutions
    // contradict a question with a single choice, and a structured member beside the choices
    // spoils the question even when it is null.
    const ChoiceQuestion unusable[] = {
        {.solution = {a, b}},
        {.solution = {}},
        {.solution = {a}, .more = R"(,"structured":null)"},
        {.solution = {a}, .more = R"(,"structured":"null")"},
        {.solution = {a}, .more = R"(,"structured":{})"},
        {.choices = {{a, "A"}}},
        {.choices = {{a, "A"}, {b, " "}}},
        {.choices = {{a, "A"}, {capital, "B"}}},
        {.solution = {"00000000-0000-4000-8000-00000000000c"}},
    };
    for (const ChoiceQuestion& question : unusable)
        EXPECT_EQ(question.graded({a}), invalid) << json(question.choices) << json(question.solution) << question.more;
}

TEST(Offline, Grade_StructuredKey_ComparesByItsRules)
{
    const std::string text = R"("kind":"freeText","family":"text")";
    // The last number is how many edits are forgiven. "grösse" needs two against "Größe", ß to s
    // and one more s, so 1 is not enough, while "größen" needs one.
    const std::string word = R"({"Words":[[["Größe","Umfang"]],false,false,1]})";
    // With the second flag set, an umlaut matches its plain vowel: "große" passes with no edits
    // allowed, but ss for ß still fails.
    const std::string folded = R"({"Words":[[["Größe"]],false,true,0]})";
    const std::string order = R"("kind":"activity.order","family":"order")";
    const std::string pictures = R"("kind":"logic.search","family":"special")";
    const std::string crossword = R"("kind":"logic.crossword","family":"special","crosswords":[])";
    // Case counts for this kind, and the forgiven edits do not help: "CO" fails against "Co"
    // although the key says 2.
    const std::string elements = R"("kind":"logic.elements","family":"special")";
    const std::string number = R"("kind":"logic.math","family":"numeric","mathMode":"inline")";
    const std::string year = R"("kind":"anime.year","family":"numeric")";
    const std::string slider = R"("kind":"logic.number","family":"numeric","slider":true,"range":[0,100])";
    const std::string range = R"("kind":"logic.range","family":"numeric","slider":false,"range":[0,100])";
    const std::string hotspot = R"("kind":"visual.hotspot","family":"special")";
    const std::string exactly42 = R"({"Numbers":[{"value":42,"margin":0}]})";
    // 10 percent of 200 is 20, so 180 and 220 still count and 179 does not. The entry sits in an
    // inner list here, unlike in exactly42, and both forms are read.
    const std::string about200 = R"({"Numbers":[[{"value":200,"margin":0,"percent":10}]]})";
    // The percentage is taken of the value, not of the range: 5 percent of 40 is 2, so 42 passes
    // and 43 fails. For a range answer the same margin applies to the interval, so 42 to 50 still
    // covers 40.
    const std::string forty = R"({"Scale":{"value":40,"percent":5}})";
    // Entries are x, y and radius. The point at 0.5 lies in both circles and the one at 0.25 just
    // in the first, so the match must be found whichever point comes first. Points at 0.25 and 0.3
    // both miss the second circle, which leaves it unmatched.
    const std::string two_spots = R"({"Spot":[[0.4,0.5,0.2],[0.6,0.5,0.2]]})";
    // In an Exact key a true flag lets the order vary, but entries are still used up: "z" twice
    // does not match "z" and "a".
    const struct {
        std::string shown, key;
        Answers answers;
        std::string reply;
    } cases[] = {
        {text, word, {"grösse"}, wrong}, // two characters away
        {text, word, {"größen"}, right},
        {text, word, {"UMFANG"}, right},
        {text, word, {"Gro\u0308\u00DFe"}, right}, // decomposed
        {text, word, {"Größe", "Umfang"}, invalid},
        {text, R"({"Words":[[["don’t\u00AD"]],true,false,0]})", {"don't"}, right},
        {text, folded, {"große"}, right},
        {text, folded, {"grösse"}, wrong},
        {crossword, R"({"Words":[[["ROTE GRÜTZE"]],false,false,0]})", {"rotegrütze"}, right},
        {elements, R"({"Words":[[["Co"]],false,false,2]})", {"CO"}, wrong},
        {elements, R"({"Words":[[["Co"]],false,false,2]})", {"Co"}, right},
        {order, R"({"Exact":[["x","y"],false]})", {"x", "y"}, right},
        {order, R"({"Exact":[["x","y"],false]})", {"y", "x"}, wrong},
        {pictures, R"({"Exact":[["z","\u00e4"],true]})", {"a\u0308", "z"}, right},
        {pictures, R"({"Exact":[["z","a"],true]})", {"z", "z"}, wrong},
        {number, exactly42, {"42,0"}, right},
        {number, exactly42, {"+42"}, right},
        {number, exactly42, {"42.1"}, wrong},
        {number, R"({"Numbers":[{"value":-1200.5,"margin":0}]})", {"−1’200.50"}, right},
        {number, R"({"Numbers":[{"value":1.125,"margin":0}]})", {"1.125"}, right}, // as programs write it
        {number, exactly42, {"42'"}, invalid},
        {number, exactly42, {"0x2A"}, invalid},
        {number, exactly42, {"inf"}, invalid},
        {number, exactly42, {"viel"}, invalid},
        {number, about200, {"180"}, right},
        {number, about200, {"220"}, right},
        {number, about200, {"179"}, wrong},
        {year, R"({"Numbers":[{"value":1999,"margin":1}]})", {"2000"}, right},
        {year, R"({"Numbers":[{"value":1999,"margin":1}]})", {"1799"}, invalid},
        {slider, forty, {"42"}, right},
        {slider, forty, {"43"}, wrong},
        {slider, forty, {"101"}, invalid},
        {range, forty, {"10", "50"}, right},
        {range, forty, {"42", "50"}, right},
        {range, forty, {"50", "60"}, wrong},
        {range, forty, {"50", "10"}, invalid},
        {hotspot, two_spots, {"0.25", "0.5", "0.5", "0.5"}, right},
        {hotspot, two_spots, {"0.5", "0.5", "0.25", "0.5"}, right},
        {hotspot, two_spots, {"0.25", "0.5", "0.3", "0.5"}, wrong},
        {hotspot, two_spots, {"0.5", "0.5", "0.5", "1.5"}, invalid},
    };
    for (const auto& [shown, key, answers, reply] : cases)
        EXPECT_EQ(graded(shown, key, answers), reply) << key << " with " << json(answers);
}

TEST(Offline, Grade_StructuredKeyThatCannotBeUsed_IsInvalid)
{
    const std::string text = R"("kind":"freeText","family":"text")";
    const std::string word = R"({"Words":[[["a"]],false,false,0]})";
    const std::string digest(64, 'a');
    // Asserted first, so that the refusal on the next line can be put down to the capital A in the
    // digest.
    ASSERT_EQ(graded(text, word, {"a"}, json(Answers{digest})), right);
    EXPECT_EQ(graded(text, word, {"a"}, json(Answers{"A" + digest.substr(1)})), invalid);

    // The kind and family must be known and fit each other, the key must have the form its kind
    // expects, and its numbers must be usable: a reversed range or a spot of radius 0 is refused.
    const std::pair<std::string, std::string> cases[] = {
        {R"("kind":"weather","family":"text")", word},
        {R"("kind":"freeText","family":"cloze")", word},
        {R"("family":"text")", word},
        {text, R"({"Words":[[["a"]],false,false,11]})"},
        {text, R"({"Words":[[[]],false,false,0]})"},
        {text, R"({"Words":[[["a"]],false,false]})"},
        {text, R"({"Words":[[["a"]],false,false,0],"Exact":[["a"],false]})"},
        {text, R"({"Exact":[["a"],false]})"},
        {text, R"("Choice")"},
        {R"("kind":"anime.year","family":"numeric")", R"({"Numbers":[{"value":1799,"margin":0}]})"},
        {R"("kind":"logic.number","family":"numeric","range":[0,9])", R"({"Scale":{"value":4,"percent":5}})"},
        {R"("kind":"logic.number","family":"numeric","slider":true,"range":[9,0])",
         R"({"Scale":{"value":4,"percent":5}})"},
        {R"("kind":"visual.hotspot","family":"special")", R"({"Spot":[[0.5,0.5,0]]})"},
    };
    for (const auto& [shown, key] : cases)
        EXPECT_EQ(graded(shown, key, {"4"}), invalid) << shown << key;
}

TEST(Offline, Grade_RequestOfAnotherForm_IsInvalid)
{
    const std::string question =
        R"("question":{"prompt":"?","choices":{"00000000-0000-4000-8000-00000000000a":"A",)"
        R"("00000000-0000-4000-8000-00000000000b":"B"},"multiple":false,"solution":["00000000-0000-4000-8000-00000000000a"]})";
    const std::string choices = R"("choices":["00000000-0000-4000-8000-00000000000a"])";
    const std::string request = "{" + question + "," + choices + "}";
    // Blanks after the end are valid JSON, so they fill the request to exactly 4,194,304 bytes,
    // the largest size accepted. One more blank makes the same request invalid.
    const std::string room(4'194'304 - request.size(), ' ');
    EXPECT_EQ(assignments::offline::grade(request + room), right);
    EXPECT_EQ(assignments::offline::grade(request + room + " "), invalid);
    // An empty request, a missing member, an unknown one, text after the end, and a question that
    // is a list.
    for (const std::string& other :
         {std::string(), "{" + question + "}", "{" + question + "," + choices + ",\"more\":1}", request + "1",
          std::string("{\"question\":[],") + choices + "}"})
        EXPECT_EQ(assignments::offline::grade(other), invalid) << other;
}
