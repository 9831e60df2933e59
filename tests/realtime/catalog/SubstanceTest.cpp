/*
 * Holds the substance list to its own formulas and checks which tasks are read. One overload of
 * atoms counts the elements of a text, the other adds up the pieces of a substance, so equal maps
 * mean that formula and pieces have the same atoms. The shape is checked in one of two ways: edges
 * must connect all pieces, and without edges the bonds must be one fewer than the pieces, as in a
 * chain.
 */
#include "realtime/catalog/Substance.h"
#include "realtime/catalog/Task.h"

#include <map>
#include <regex>
#include <set>

#include <gmock/gmock.h>

using namespace testing;
using catalog::Substance;
using catalog::Task;

namespace {

/// The atoms of a formula or a piece. "CH3" has one C and three H, "[18O]" one of its own kind.
std::map<std::string, int> atoms(const std::string& formula, std::map<std::string, int> sum = {})
{
    static const std::regex term(R"((\[\d+[A-Z][a-z]?\]|[A-Z][a-z]?)(\d*))");
    // Drops the charge and the brackets of a repeated unit: CO3^2- leaves CO3 and (C2H4)n leaves
    // C2H4. Digits go only behind a caret, so NH4+ keeps its 4.
    const std::string neutral = std::regex_replace(formula, std::regex(R"((\^\d+)?[+-]$|^\(|\)n$)"), "");
    for (std::sregex_iterator match(neutral.begin(), neutral.end(), term), end; match != end; ++match)
        sum[(*match)[1]] += (*match)[2].length() ? std::stoi((*match)[2]) : 1;
    return sum;
}

std::map<std::string, int> atoms(const Substance& substance)
{
    std::map<std::string, int> sum;
    for (const std::string& piece : substance.pieces)
        sum = atoms(piece, std::move(sum));
    return sum;
}

/// Whether the bonds join all pieces into one molecule.
bool is_connected(const Substance& substance)
{
    std::set<std::size_t> reached{0};
    // While a connected molecule has pieces left, each round reaches at least one more, so as many
    // rounds as pieces are enough. Edges 1-2 and 0-1, listed in this order, need two.
    for (std::size_t round = 0; round < substance.pieces.size(); ++round)
        for (const auto& [a, b, order] : *substance.edges)
            if (reached.contains(a) || reached.contains(b))
                reached.insert({a, b});
    // The set is sorted, so its last element is the highest index and gives away an edge that
    // points past the pieces.
    return reached.size() == substance.pieces.size() && *reached.rbegin() < substance.pieces.size();
}

} // namespace

TEST(Substances, Items_EachOne_IsAMoleculeOfItsFormula)
{
    std::set<std::string> ids;
    for (const Substance& substance : catalog::items()) {
        EXPECT_TRUE(ids.insert(substance.id).second) << substance.id;
        for (const std::string& formula : substance.formula_variants)
            EXPECT_EQ(atoms(formula), atoms(substance)) << substance.id;
        EXPECT_EQ(atoms(substance.formula), atoms(substance)) << substance.id;
        if (substance.edges)
            EXPECT_TRUE(is_connected(substance)) << substance.id;
        else
            EXPECT_EQ(substance.bonds.size() + 1, substance.pieces.size()) << substance.id;
    }
    EXPECT_EQ(ids.size(), 1050);
}

TEST(Substances, ReadTask_OnlyWhatTheExerciseKnows_IsTaken)
{
    // A slot beside the name mode is let through, while the unknown "more" below is refused on
    // both levels.
    for (const char* task : {R"({"kind":"material_search","query":"wasser"})",
                             R"({"kind":"material","id":"h2o","mode":{"type":"missing","slot":1}})",
                             R"({"kind":"material","id":"h2o","mode":{"type":"name","slot":1}})"})
        EXPECT_TRUE(records::read<Task>(task)) << task;
    for (const char* task :
         {R"({"kind":"material","id":"h2o","mode":{"type":"missing","slot":1},"more":1})",
          R"({"kind":"material","id":"h2o","mode":{"type":"missing","slot":1,"more":1}})",
          R"({"kind":"material","id":"h2o","mode":{"type":"missing","slot":-1}})", R"({"kind":"material","id":"h2o"})"})
        EXPECT_FALSE(records::read<Task>(task)) << task;
}
