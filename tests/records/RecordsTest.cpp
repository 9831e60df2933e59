/*
 * Pins down the texts that the records library writes and the ones it refuses. Small types stand
 * for the ways to describe a member: many list their fields in a static description(), while Votes
 * and Length have a Codec and Colour a table of Names. Those specialisations can't stand in the
 * anonymous namespace, so it closes before them and opens again for Outer, which uses two of them.
 * sampleText is the exact text of a filled Outer, and the tests for faulty, cut and damaged input
 * start from it.
 */
#include "Records/ParsedValue.h"
#include "Records/Records.h"
#include "support/DamagedDocuments.h"

#include <cmath>
#include <limits>

#include <gmock/gmock.h>

using namespace testing;

namespace {

enum class Colour { red, green };

struct Dot {
    static constexpr std::string_view caseName = "dot";
    double x = 0;
    static const records::Description<Dot>& description()
    {
        static const records::Description<Dot> fields{records::field<&Dot::x>("_0")};
        return fields;
    }
};

struct Nothing {
    static constexpr std::string_view caseName = "nothing";
    static const records::Description<Nothing>& description()
    {
        static const records::Description<Nothing> fields{};
        return fields;
    }
};

// y comes before x, against the alphabet, so reading [1,2] as y 1 and x 2 shows that a list
// follows the declared order. closed() refuses members it doesn't know, alsoListed() admits the
// list.
struct Listed {
    int y = 0;
    int x = 0;
    static const records::Description<Listed>& description()
    {
        static const records::Description<Listed> fields =
            records::Description<Listed>{records::field<&Listed::y>("y"), records::field<&Listed::x>("x")}
                .closed()
                .alsoListed();
        return fields;
    }
};

// The initial 7 differs from zero, so a kept value can be told from a cleared one.
struct Spare {
    int count = 7;
    static const records::Description<Spare>& description()
    {
        static const records::Description<Spare> fields{records::defaulted<&Spare::count>("count")};
        return fields;
    }
};

/// A document that has grown once: the first ones had no `more`.
struct Grown {
    // A text with a lower version may lack later members, which then keep their initial values; a
    // text with this version may not.
    static constexpr int newest = 2;
    int version = newest;
    int count = 0;
    std::vector<Dot> more{Dot{0.5}};
    static const records::Description<Grown>& description()
    {
        static const records::Description<Grown> fields{records::version<&Grown::version>("version"),
                                                        records::field<&Grown::count>("count"),
                                                        records::field<&Grown::more>("more")};
        return fields;
    }
};

struct Wait {
    static constexpr std::string_view caseName = "wait";
    static const records::Description<Wait>& description()
    {
        static const records::Description<Wait> fields{};
        return fields;
    }
};

struct Walk {
    static constexpr std::string_view caseName = "walk";
    int steps = 0;
    bool back = false;
    static const records::Description<Walk>& description()
    {
        static const auto fields =
            records::Description<Walk>{records::field<&Walk::steps>("steps"), records::field<&Walk::back>("back")}
                .closed();
        return fields;
    }
};

struct Move : std::variant<Wait, Walk> {
    using variant::variant;
    // Makes the case name a member beside the case's own, as in {"do":"wait"}. A variant without a
    // tag, such as the shape of Outer, wraps the case instead: {"dot":{"_0":0.1}}.
    static constexpr std::string_view tag = "do";
};

struct Scale {
    double factor = 1;
};

/// Written in units of the context's scale.
struct Length {
    double metres = 0;
};

struct Inner {
    // One byte wide, so 255 is the last id that can be read and 256 is refused.
    std::uint8_t id = 0;
    std::string text;
    static const records::Description<Inner>& description()
    {
        static const records::Description<Inner> fields{records::field<&Inner::id>("id"),
                                                        records::field<&Inner::text>("text")};
        return fields;
    }
};

// A type of its own, so that its Codec leaves other maps alone: the items of Outer are written as
// an object, this one as a list.
struct Votes : std::map<Colour, int> {
    using map::map;
};

} // namespace

template <>
struct records::Names<Colour> {
    static constexpr std::pair<Colour, std::string_view> table[] = {{Colour::red, "Rot"}, {Colour::green, "Grün"}};
};

template <>
struct records::Codec<Votes> : AlternatingCodec<Votes> {
};

template <>
struct records::Codec<Length> {
    // The text holds the length in units of the context's scale: with a factor of 1000, 2 is read
    // as 2000 metres, and write divides it back to 2. Both dereference context<Scale>(), so a
    // Length needs a context with a Scale, also as a member of Outer.
    static void read(const Value& value, Length& into, Reader& reader)
    {
        reader.read(value, into.metres);
        into.metres *= reader.context<Scale>()->factor;
    }
    static void write(const Length& value, Writer& writer)
    {
        writer.write(value.metres / writer.context<Scale>()->factor);
    }
    static bool same(const Length& a, const Length& b) { return a.metres == b.metres; }
};

namespace {

struct Outer {
    std::map<std::int64_t, std::vector<Inner>> items;
    std::optional<std::string> note;
    std::optional<std::int64_t> limit;
    std::variant<Nothing, Dot> shape;
    Colour colour = Colour::red;
    Length length;
    static const records::Description<Outer>& description()
    {
        // An empty optional is left out of the text when it is a field and written as null when it
        // is nullable: sampleText has a limit but no note.
        static const records::Description<Outer> fields{
            records::field<&Outer::items>("items"),    records::field<&Outer::note>("note"),
            records::nullable<&Outer::limit>("limit"), records::field<&Outer::shape>("shape"),
            records::field<&Outer::colour>("colour"),  records::field<&Outer::length>("length"),
        };
        return fields;
    }
};

Outer sample() { return {{{17, {{1, "a\"\n\x01 ß"}, {255, ""}}}, {2, {}}}, {}, {}, Dot{0.1}, Colour::green, {2000}}; }

// Members and map keys are sorted as text, which puts "17" before "2" although the map holds 2
// first.
const std::string sampleText =
    R"({"colour":"Grün","items":{"17":[{"id":1,"text":"a\"\n\u0001 ß"},{"id":255,"text":""}],"2":[]},)"
    R"("length":2,"limit":null,"shape":{"dot":{"_0":0.1}}})";

} // namespace

TEST(Records, Write_EveryKindOfMember_ReadsBackTheSame)
{
    Scale scale{1000};
    const records::Context context(scale);

    const auto written = records::write(sample(), context);

    ASSERT_TRUE(written) << written.error().message();
    EXPECT_EQ(*written, sampleText);
    const auto read = records::read<Outer>(*written, context);
    ASSERT_TRUE(read) << read.error().message();
    EXPECT_TRUE(records::same(*read, sample()));
    Outer other = sample();
    other.items[17][1].text = "x";
    EXPECT_FALSE(records::same(*read, other));
}

TEST(Records, Read_FaultyMember_NamesThePlace)
{
    Scale scale;
    // The path leads to the place that is blamed. A faulty key is blamed on its map, and a
    // misspelt member is missed under its proper name. An integer beyond 64 bits, a real beyond
    // the range of double and a repeated key are refused without a place.
    const struct {
        std::string from, to, path;
    } cases[] = {
        {R"("id":255)", R"("id":256)", "items.17[1].id"},
        {R"("id":255)", R"("id":2.5)", "items.17[1].id"},
        {R"("id":255)", R"("id":1.0)", "items.17[1].id"},
        {R"("id":255)", R"("id":true)", "items.17[1].id"},
        {R"("id":255)", R"("id":-1)", "items.17[1].id"},
        {R"("id":255)", R"("id":99999999999999999999)", ""},
        {R"("id":255)", R"("ID":255)", "items.17[1].id"},
        {R"("id":255)", R"("id":255,"id":255)", ""},
        {R"("17")", R"("017")", "items"},
        {R"("Grün")", R"("Blau")", "colour"},
        {R"({"dot":{"_0":0.1}})", R"({"dot":{"_0":0.1},"nothing":{}})", "shape"},
        {R"({"dot":{"_0":0.1}})", R"({"line":{}})", "shape"},
        {R"("_0":0.1)", R"("_0":"0.1")", "shape.dot._0"},
        {R"("_0":0.1)", R"("_0":1e999)", ""},
        {R"("length":2)", R"("length":null)", "length"},
    };
    for (const auto& [from, to, path] : cases) {
        std::string text = sampleText;
        // Only the first match is replaced; a "from" that isn't in sampleText makes replace throw.
        text.replace(text.find(from), from.size(), to);
        const auto read = records::read<Outer>(text, records::Context(scale));
        ASSERT_FALSE(read) << text;
        EXPECT_EQ(read.error().path, path) << text;
    }
}

TEST(Records, AlternatingMap_KeysAndValuesInTurn_ReadsBackAndRefusesWhatIsNoMap)
{
    const Votes votes{{Colour::red, 3}, {Colour::green, 0}};
    EXPECT_EQ(records::write(votes).value(), R"(["Rot",3,"Grün",0])");
    EXPECT_TRUE(records::same(records::read<Votes>(R"(["Grün",0,"Rot",3])").value(), votes));
    // In turn: a key without its value, a key given twice, a value in the place of a key, and an
    // object.
    for (const char* faulty : {R"(["Rot"])", R"(["Rot",3,"Rot",4])", R"([3,"Rot"])", R"({"Rot":3})"})
        EXPECT_FALSE(records::read<Votes>(faulty)) << faulty;
}

TEST(Records, Pair_ListOfTwo_ReadsBackAndRefusesOthers)
{
    const std::pair<Colour, bool> pair{Colour::green, true};
    EXPECT_EQ(records::write(pair).value(), R"(["Grün",true])");
    EXPECT_TRUE(records::same(records::read<std::pair<Colour, bool>>(R"(["Grün",true])").value(), pair));
    for (const char* faulty : {R"(["Grün"])", R"(["Grün",true,true])", R"([true,"Grün"])"})
        EXPECT_FALSE((records::read<std::pair<Colour, bool>>(faulty))) << faulty;
}

TEST(Records, AlsoListed_ValuesInDeclaredOrder_ReadLikeTheObject)
{
    for (const char* text : {R"({"y":1,"x":2})", R"([1,2])"}) {
        const auto read = records::read<Listed>(text);
        ASSERT_TRUE(read) << read.error().message();
        EXPECT_EQ(read->y, 1);
        EXPECT_EQ(read->x, 2);
    }
    for (const char* faulty : {"[1]", "[1,2,3]", R"([1,"2"])", R"({"y":1,"x":2,"z":3})"})
        EXPECT_FALSE(records::read<Listed>(faulty)) << faulty;
}

TEST(Records, Tagged_CaseNamedInItsObject_ReadsBackAndRefusesWhatTheCaseDoesNotKnow)
{
    const Move move = Walk{3, true};
    EXPECT_EQ(records::write(move).value(), R"({"back":true,"do":"walk","steps":3})");
    // Sorted order is the default and files the tag among the members; declared order puts the tag
    // first.
    EXPECT_EQ(records::write(move, {}, records::Order::declared).value(), R"({"do":"walk","steps":3,"back":true})");
    EXPECT_EQ(records::write(Move()).value(), R"({"do":"wait"})");
    EXPECT_TRUE(records::same(records::read<Move>(R"({"back":true,"do":"walk","steps":3})").value(), move));
    for (const char* faulty : {R"({"do":"run"})", R"({"steps":3,"back":true})", R"({"do":"walk","steps":3})",
                               R"({"do":"walk","steps":3,"back":true,"far":true})"})
        EXPECT_FALSE(records::read<Move>(faulty)) << faulty;
}

TEST(Records, Defaulted_MemberAbsent_KeepsItsInitialValue)
{
    EXPECT_EQ(records::read<Spare>("{}").value().count, 7);
    EXPECT_EQ(records::read<Spare>(R"({"count":8})").value().count, 8);
    EXPECT_FALSE(records::read<Spare>(R"({"count":null})"));
}

TEST(Records, Version_OlderLacksLaterMembers_NewerIsToldAsSuch)
{
    const auto read = [](const char* text) { return records::read<Grown>(std::string_view(text)); };
    const auto older = read(R"({"count":5,"version":1})");
    ASSERT_TRUE(older) << older.error().message();
    // Reading an old text brings it up to date: "more" has its initial 0.5 and the version is
    // written as 2.
    EXPECT_EQ(records::write(*older), R"({"count":5,"more":[{"_0":0.5}],"version":2})");
    EXPECT_EQ(read(R"({"count":5,"version":2})").error(), (records::Refusal{"more", "missing"}));
    // A newer version has to be reported as such even though "count" is missing here, which in a
    // text of the current version would be an ordinary fault.
    EXPECT_TRUE(read(R"({"counts":"many","version":3})").error().newer);
    for (const char* damaged : {R"({"count":5})", R"({"count":5,"version":0})", R"({"count":5,"version":"3"})"}) {
        ASSERT_FALSE(read(damaged)) << damaged;
        EXPECT_FALSE(read(damaged).error().newer) << damaged;
    }
}

TEST(Records, Write_NumberThatIsNotFinite_IsRefusedWithItsPlace)
{
    Scale scale;
    // JSON has no spelling for these, so writing fails, with the same kind of path as reading.
    for (const double value : {std::nan(""), std::numeric_limits<double>::infinity()}) {
        Outer outer = sample();
        outer.shape = Dot{value};
        const auto written = records::write(outer, records::Context(scale));
        ASSERT_FALSE(written);
        EXPECT_EQ(written.error().path, "shape.dot._0");
    }
}

TEST(Records, Parse_BytesCutOrNestedTooDeep_AreRefused)
{
    // Tries each proper beginning of the text, from no byte to all but the last, with cuts inside
    // two-byte letters such as ü.
    for (std::size_t length = 0; length < sampleText.size(); ++length)
        EXPECT_FALSE(records::parse(std::string_view(sampleText).substr(0, length)));
    // Must come back as a refusal: a parser that called itself for each bracket without a bound
    // would use up the stack.
    EXPECT_FALSE(records::parse(std::string(1'000'000, '[')));
    EXPECT_FALSE(records::parse("[1] 2"));
    EXPECT_FALSE(records::parse("\"\xff\""));
    // The text has five bytes, one more than the limit.
    EXPECT_FALSE(records::parse("[1,2]", {.bytes = 4}));
}

TEST(Records, Write_WholeReals_ReadBackAsReals)
{
    // A whole number may be written without a point, as the length in sampleText is, and reading a
    // double has to take it back exactly, also beyond the 64-bit integers. The fourth literal is
    // odd and above 2^53, so the double already holds 9007199254740992.
    for (const double value : {1.2345678901234567e20, -0x1p63, 1e300, 9007199254740993.0, 2.0}) {
        const auto written = records::write(value);
        EXPECT_EQ(records::read<double>(std::string_view(*written)), value) << *written;
    }
    const records::Context context;
    records::Writer writer(context, records::Order::sorted);
    writer.beginList();
    for (const double value : {2.0, -0.5, 1e300})
        writer.decimal(value);
    writer.endList();
    EXPECT_EQ(writer.take(), "[2.0,-0.5,1e+300]");
}

TEST(Records, Write_ParsedValue_StandsAsItWasRead)
{
    // 18446744073709551615 is the largest unsigned 64-bit value and would not survive in a signed
    // one or a double. The members already stand in sorted order, so sorting leaves the text as it
    // is.
    const std::string document = R"({"a":[1,-2,18446744073709551615,0.5,true,null],"b":{"c":"\"/ä\n","d":{}},"e":[]})";
    EXPECT_EQ(records::write(records::parse(document)->root()), document);
}

TEST(Reader, Records)
{
    Scale scale;
    // The result is dropped: whether a damaged text is read or refused doesn't matter here, only
    // that read returns.
    readDamaged({sampleText}, [&](auto bytes) { records::read<Outer>(bytes, records::Context(scale)); });
}
