/*
 * Writes the catalogue part of a question as JSON, reads it back and compares the two. It also
 * checks how the people of a role are drawn from the chosen item's cast.
 */
#include "questions/catalog/QuizCatalogState.h"

#include <gmock/gmock.h>

using namespace Qt::StringLiterals;

TEST(QuizCatalogState, Write_NewState_HasItsMembersAndNoItem)
{
    // The declared order makes the text comparable as a whole. An item that is not set is left out
    // instead of being written as null.
    EXPECT_EQ(records::write(QuizCatalogState(), {}, records::Order::declared).value(),
              R"({"scope":"Film","title":"","role":"","value":"","tolerance":0,"candidates":[]})");
}

TEST(QuizCatalogState, Read_ChosenItem_ComesBackWhole)
{
    QuizCatalogState state;
    state.item = {.id = u"Q1"_s,
                  .title = u"Käse"_s,
                  .page = QUrl(u"https://example.org/K%C3%A4se"_s),
                  .year = 1999,
                  .aliases = {u"Fromage"_s},
                  .cast = {{u"Ada"_s, u"Die Maus"_s}}};
    const std::string written = records::write(state).value();
    // The minutes were never set, so their key must be missing too.
    EXPECT_EQ(written.find("minutes"), std::string::npos);
    const auto read = records::read<QuizCatalogState>(written);
    ASSERT_TRUE(read) << read.error().message();
    EXPECT_TRUE(records::same(*read, state));
}

TEST(QuizCatalogState, RolePeople_AreThoseOfTheRoleEachOnce)
{
    QuizCatalogState state;
    state.role = u" die maus "_s;
    EXPECT_TRUE(state.rolePeople().isEmpty());
    // Names and roles are compared without regard to case and outer spaces: "ADA " is Ada again.
    // The blank name is skipped and Ben has another role.
    state.item = {.cast = {{u"Ada"_s, u"Die Maus"_s},
                           {u"ADA "_s, u"DIE MAUS"_s},
                           {u"Ben"_s, u"Die Katze"_s},
                           {u" "_s, u"Die Maus"_s},
                           {u"Cleo"_s, u"Die Maus"_s}}};
    EXPECT_THAT(state.rolePeople(), testing::ElementsAre(u"Ada"_s, u"Cleo"_s));
    // A blank role matches nobody.
    state.role = u" "_s;
    EXPECT_TRUE(state.rolePeople().isEmpty());
}
