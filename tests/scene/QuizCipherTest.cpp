/*
 * Checks bre_cipher, which turns a word into secret writing in the caller's buffer and returns the
 * length written or a negative code. The tests go through a helper that folds both outcomes into
 * one string, so a failure is compared like a text. The helper also checks that the buffer past
 * the reported length stays untouched. Only the calls with null pointers bypass it.
 */
#include "SceneCore/brindor_scene.h"

#include <algorithm>
#include <gtest/gtest.h>
#include <string>

namespace {

// The order gives the codes 0 to 5 that are passed to bre_cipher, so 6 is the first mode refused
// below.
enum Mode { caesar, morse, binary, atbash, anagram, plain };

/// The secret writing, or the code of the failure.
std::string cipher(const std::string& text, std::uint32_t mode, std::uint32_t key = 1, std::uint32_t seed = 0,
                   std::size_t capacity = 1024)
{
    std::string output(capacity, '#');
    const std::int32_t written = bre_cipher(text.data(), text.size(), mode, key, seed, output.data(), capacity);
    const std::size_t length = std::max(written, 0);
    // On failure length is 0, so the whole buffer must still hold '#'.
    EXPECT_EQ(std::count(output.begin() + length, output.end(), '#'), capacity - length);
    return written < 0 ? std::to_string(written) : output.substr(0, length);
}

std::string repeated(int count, const std::string& letter)
{
    std::string text;
    for (int i = 0; i < count; ++i)
        text += letter;
    return text;
}

TEST(Cipher, EachMode_WritesTheWord)
{
    EXPECT_EQ(cipher("Zug", caesar, 3), "CXJ");
    // 259 is 256 + 3 and shifts by 3; taken modulo 26 it would shift by 25.
    EXPECT_EQ(cipher("Zug", caesar, 259), "CXJ");
    EXPECT_EQ(cipher("cxj", caesar, 23), "ZUG");
    EXPECT_EQ(cipher("Öl", caesar, 1), "PFM");
    EXPECT_EQ(cipher("SOS", morse), "... --- ...");
    EXPECT_EQ(cipher("jqxyz", morse), ".--- --.- -..- -.-- --..");
    EXPECT_EQ(cipher("Ab", binary), "01000001 01000010");
    EXPECT_EQ(cipher("Abc", atbash), "ZYX");
    EXPECT_EQ(cipher("Größe", plain), "GROESSE");
    EXPECT_EQ(cipher("Straße", anagram), "STRAẞE");
}

TEST(Cipher, Anagrams_KeepTheLettersButNeverTheirOrder)
{
    EXPECT_EQ(cipher("Äpfel", anagram, 1, 42), cipher("äPFEL", anagram, 9, 42));
    EXPECT_EQ(cipher("Schatzkiste", anagram, 1, 12345), "TTSZKSAHEIC");
    for (std::uint32_t seed = 1; seed < 200; ++seed) {
        EXPECT_EQ(cipher("AB", anagram, 1, seed), "BA");
        std::string letters = cipher("AABC", anagram, 1, seed);
        // This has to come before the sorting, which destroys the order under test.
        EXPECT_NE(letters, "AABC");
        std::ranges::sort(letters);
        EXPECT_EQ(letters, "AABC");
    }
}

TEST(Cipher, BadInput_GivesItsCode)
{
    const std::string invalid = "-1", too_long = "-2", identical = "-3", no_room = "-4";
    EXPECT_EQ(cipher("Hallo Welt", plain), invalid);
    EXPECT_EQ(cipher("Café", plain), invalid);
    EXPECT_EQ(cipher("\xc3", plain), invalid);
    EXPECT_EQ(cipher("", plain), invalid);
    EXPECT_EQ(cipher("Zug", 6), invalid);
    EXPECT_EQ(cipher("Zug", caesar, 26), invalid);
    EXPECT_EQ(cipher("Zug", caesar, 256), invalid);
    EXPECT_EQ(cipher(repeated(48, "A"), atbash), repeated(48, "Z"));
    EXPECT_EQ(cipher(repeated(49, "A"), atbash), too_long);
    // Ü is written as UE, so 24 of them fill the 48 letters and a 25th is too many.
    EXPECT_EQ(cipher(repeated(24, "Ü"), caesar).size(), 48);
    EXPECT_EQ(cipher(repeated(25, "Ü"), caesar), too_long);
    EXPECT_EQ(cipher(repeated(24, "A") + "B", anagram).size(), 25);
    EXPECT_EQ(cipher(repeated(25, "A") + "B", anagram), too_long);
    // The length decides first: the answer is -2, not the -1 of a bad letter.
    EXPECT_EQ(cipher(repeated(145, "!"), plain), too_long);
    EXPECT_EQ(cipher("AAA", anagram), identical);
    // Two letters need 8 + 1 + 8 = 17 characters, with no terminator.
    EXPECT_EQ(cipher("AB", binary, 1, 0, 16), no_room);
    EXPECT_EQ(cipher("AB", binary, 1, 0, 17), "01000001 01000010");
    char byte = 0;
    EXPECT_EQ(bre_cipher(nullptr, 1, plain, 1, 0, &byte, 1), -1);
    EXPECT_EQ(bre_cipher("A", 1, plain, 1, 0, nullptr, 0), -1);
}

} // namespace
