/*
 * Checks how typed chemistry is normalised, searched for and judged. The helpers reduce preview to
 * what a test compares: posed parses a JSON answer and passes its root on, correct keeps the
 * verdict, found the ids of the hits. Two kinds of no run through the tests: preview may yield
 * nothing at all, or a preview whose correct is empty, which is not the same as false. The last
 * test answers with the data of the substances themselves, so an entry that can't be solved shows
 * up there.
 */
#include "realtime/catalog/Preview.h"
#include "realtime/catalog/Notation.h"

#include <gmock/gmock.h>

using namespace testing;
using namespace catalog;

namespace {

std::optional<Preview> posed(std::string id, Mode mode, std::string_view answer)
{
    return preview(Material{std::move(id), mode}, records::parse(answer)->root());
}

std::optional<bool> correct(const std::string& id, Mode mode, const std::string& text)
{
    // The text goes into the JSON unescaped, so it must hold no quote or backslash; value() throws
    // when there is no preview.
    return posed(id, mode, R"({"text":")" + text + R"("})").value().correct;
}

std::vector<std::string> found(const std::string& query)
{
    std::vector<std::string> ids;
    // The result needs a name: a temporary in the head of the loop could be gone before the first
    // hit is read.
    const auto hits = preview(MaterialSearch{query});
    for (const Hit& hit : hits.value())
        ids.push_back(hit.id);
    return ids;
}

} // namespace

TEST(Preview, Notation_HoweverTyped_IsOneSpelling)
{
    // A charge above one keeps a caret, which parts it from the count before it: without the
    // caret, CO3^2- would read as 32 atoms of oxygen.
    const std::pair<const char*, const char*> cases[] = {
        {"CO₃²⁻", "CO3^2-"},
        {"CO3^2-", "CO3^2-"},
        {"CO3²−", "CO3^2-"},
        {"NH₄⁺", "NH4+"},
        {"NH4^+", "NH4+"},
        {"Cl^-", "Cl-"},
        {"(C₂H₄)ₙ", "(C2H4)n"},
        {"[2H]₂O", "D2O"},
        {"[13C]O₂", "[13C]O2"},
        {"[₂", "[₂"},
        {"", ""},
    };
    for (const auto& [typed, plain] : cases)
        EXPECT_EQ(notation(typed), plain);
}

TEST(Preview, Search_AFormula_FindsItsSubstances_AnyOtherText_WhatContainsIt)
{
    EXPECT_THAT(found(" h₂o "), ElementsAre("h2o"));
    EXPECT_THAT(found("C4H10"), UnorderedElementsAre("butane", "isobutane"));
    EXPECT_THAT(found("WASSERSTOFFPEROXID"), ElementsAre("peroxide"));
    EXPECT_THAT(found("alkan"), SizeIs(25));
    EXPECT_THAT(found("xyz"), IsEmpty());
    // Unlike "xyz", which finds an empty list, these get no result. The last is a single letter
    // once trimmed, but its 258 characters are refused all the same.
    for (const std::string& query : {std::string(" "), std::string(101, 'c'), std::string(257, ' ') + "c"})
        EXPECT_FALSE(preview(MaterialSearch{query}));
}

TEST(Preview, Material_TypedAnswer_IsJudgedInAnySpelling)
{
    EXPECT_EQ(correct("h2o", NameMode(), "  wasser "), true);
    EXPECT_EQ(correct("ammonium", NameMode(), "ammonium-ion"), true);
    EXPECT_EQ(correct("h2o", NameMode(), "Wasserstoff"), false);
    for (const char* formula : {"CO₃²⁻", "CO3^2-", "CO3²-"})
        EXPECT_EQ(correct("carbonate", FormulaMode(), formula), true);
    EXPECT_EQ(correct("carbonate", FormulaMode(), "CO3^₂-"), false);
    EXPECT_EQ(correct("carbonate", FormulaMode(), "co3^2-"), false);
    EXPECT_EQ(correct("co2", MissingMode{1}, "C"), true);
    EXPECT_EQ(correct("co2", MissingMode{1}, "O"), false);

    // Blank, overlong or absent text gets no verdict instead of a wrong one.
    EXPECT_EQ(correct("h2o", NameMode(), " "), std::nullopt);
    EXPECT_EQ(correct("h2o", NameMode(), std::string(257, 'w')), std::nullopt);
    EXPECT_EQ(posed("h2o", NameMode(), "{}")->correct, std::nullopt);
    // Slots count from zero, and the three atoms of water fill at most 0 to 2.
    EXPECT_FALSE(posed("h2o", MissingMode{3}, "{}"));
    EXPECT_FALSE(posed("H2O", NameMode(), "{}"));
}

TEST(Preview, Material_AssembledChain_MayStartAtEitherEnd)
{
    const auto assembled = [](const char* answer) { return posed("pvc", AssembleMode(), answer); };
    EXPECT_EQ(assembled(R"({"pieces":["CH2","CHCl"],"bonds":[1]})")->correct, true);
    EXPECT_EQ(assembled(R"({"pieces":["CHCl","CH2"],"bonds":[1]})")->correct, true);
    EXPECT_EQ(assembled(R"({"pieces":["CHCl","CH2"],"bonds":[2]})")->correct, false);
    EXPECT_EQ(posed("co2", AssembleMode(), R"({"pieces":["O","O","C"],"bonds":[2,2]})")->correct, false);
    EXPECT_EQ(assembled("{}")->correct, std::nullopt);
    // Unlike the empty object, these get no preview at all: a list, a lone piece, a bond order of
    // 4, and two pieces without the one bond between them.
    for (const char* answer : {"[]", R"({"pieces":["CH2"],"bonds":[]})", R"({"pieces":["CH2","CHCl"],"bonds":[4]})",
                               R"({"pieces":["CH2","CHCl"],"bonds":[]})", R"({"pieces":["CH2","CHCl"]})"})
        EXPECT_FALSE(assembled(answer)) << answer;
}

TEST(Preview, Material_EverySubstance_IsSolvedByItsOwnData)
{
    for (const Substance& substance : items()) {
        EXPECT_EQ(correct(substance.id, NameMode(), substance.name), true) << substance.id;
        EXPECT_EQ(correct(substance.id, FormulaMode(), substance.formula), true) << substance.id;
        for (std::size_t slot = 0; slot < substance.pieces.size(); ++slot)
            EXPECT_EQ(correct(substance.id, MissingMode{slot}, substance.pieces[slot]), true) << substance.id;

        const molecule::Structure structure{substance.pieces, substance.edges.value_or(std::vector<molecule::Edge>()),
                                            substance.stereo};
        const std::string chain = R"({"pieces":)" + records::write(substance.pieces).value() + R"(,"bonds":)"
                                  + records::write(substance.bonds).value() + "}";
        const auto assembled =
            posed(substance.id, AssembleMode(), substance.edges ? records::write(structure).value() : chain);
        // Ends the test at the first refusal, as the next line dereferences the result.
        ASSERT_TRUE(assembled) << substance.id;
        EXPECT_EQ(assembled->correct, true) << substance.id << " " << assembled->feedback.value_or("");
    }
}
