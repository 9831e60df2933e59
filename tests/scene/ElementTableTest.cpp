/*
 * Reads the element table as JSON, row by row, and collects numbers and symbols in sets, so that a
 * duplicate shows as a missing entry.
 */
#include "SceneCore/brindor_scene.h"

#include <gmock/gmock.h>
#include <nlohmann/json.hpp>
#include <set>

namespace {

TEST(ElementTable, EveryElement_StandsOnceInItsRow)
{
    const nlohmann::json rows = nlohmann::json::parse(bre_element_rows());
    std::vector<std::size_t> sizes;
    std::set<int> numbers;
    std::set<std::string> symbols;
    for (const auto& row : rows) {
        sizes.push_back(row.size());
        int column = 0;
        for (const auto& element : row) {
            numbers.insert(element.at("id").get<int>());
            symbols.insert(element.at("symbol").get<std::string>());
            // Columns count from 1 and must rise within a row, though they may skip places.
            EXPECT_GT(element.at("column").get<int>(), column);
            column = element.at("column").get<int>();
        }
        EXPECT_LE(column, 18);
    }
    // The sizes add up to 118; the last two rows hold 15 elements each.
    EXPECT_THAT(sizes, testing::ElementsAre(2, 8, 8, 18, 18, 17, 17, 15, 15));
    EXPECT_EQ(numbers.size(), 118);
    EXPECT_EQ(*numbers.rbegin(), 118);
    EXPECT_EQ(symbols.size(), 118);
    EXPECT_EQ(rows[5][10]["name"], "Quecksilber");
}

} // namespace
