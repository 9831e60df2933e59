/*
 * Goes through a table of carry states and compares the hint for each, its text, symbol and
 * refusal, with what is expected.
 */
#include "board/cards/BoardCarry.h"

#include <gmock/gmock.h>

// The dwell outranks an occupied place: an invalid placement alone expects the refusing lock, but
// the same placement with a dwell that bundles expects the hourglass.
TEST(BoardCarry, Hint_WhateverTheCardIsHeldOver_SaysWhatLettingGoDoes)
{
    const CreatorQuestionDwell inserts{.inserts = true}, bundles{}, full{.inserts = true, .full = true};
    const struct {
        BoardCarry carry;
        const char* text; ///< none: the card just lands
        const char* symbol = "";
        bool refuses = false;
    } cases[] = {
        {{}, nullptr},
        {{.dwell = bundles}, nullptr},
        {{.overBoard = false, .placementValid = false}, nullptr},
        {{.overBoard = false, .placementValid = false, .shaken = true},
         "Loslassen zum Aufteilen",
         "rectangle.split.2x1"},
        {{.placementValid = false}, "Belegt", "lock", true},
        {{.placementValid = false, .dwell = bundles}, "Zum Bündeln halten", "hourglass"},
        {{.dwell = inserts}, "Zum Einfügen halten", "hourglass"},
        {{.dwell = full}, "Keine freien Plätze", "lock", true},
        {{.dwell = inserts, .inserting = true}, "Loslassen zum Einfügen", "checkmark"},
    };
    for (const auto& [carry, text, symbol, refuses] : cases) {
        const auto hint = carry.hint();
        ASSERT_EQ(hint.has_value(), text != nullptr) << (text ? text : "no hint");
        if (hint) {
            // The texts hold umlauts, two bytes each in UTF-8, so they need fromUtf8; the symbols
            // are plain ASCII.
            EXPECT_EQ(*hint, (BoardCarry::Hint{QString::fromUtf8(text), QLatin1String(symbol), refuses}));
        }
    }
}
