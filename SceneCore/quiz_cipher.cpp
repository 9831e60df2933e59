/*
 * Turns a German word into a secret writing for a quiz. bre_cipher() decodes and checks the text
 * and folds it to capitals, then takes one of two paths: an anagram reorders the letters and keeps
 * the umlauts, while the other modes first spell umlauts out and then encode letter by letter. The
 * result goes to the caller's buffer, and the return value is its length in bytes or a negative
 * Failure.
 */
#include "SceneCore/brindor_scene.h"
#include "SceneCore/shuffle.h"
#include "SceneCore/text.h"

#include <algorithm>
#include <bitset>
#include <cstdint>

namespace {

enum Mode : std::uint32_t { caesar, morse, binary, atbash, anagram, plain };
enum Failure : std::int32_t { invalid = -1, too_long = -2, identical = -3, no_room = -4 };

// Enough for 48 letters of three UTF-8 bytes each, which is what ẞ takes.
constexpr std::size_t most_bytes = 144;
constexpr std::size_t most_anagram_letters = 25;
constexpr std::size_t most_letters = 48;

constexpr std::string_view morse_codes[26] = {
    ".-", "-...", "-.-.", "-..",  ".",   "..-.", "--.", "....", "..",   ".---", "-.-",  ".-..", "--",
    "-.", "---",  ".--.", "--.-", ".-.", "...",  "-",   "..-",  "...-", ".--",  "-..-", "-.--", "--..",
};

/// The letters beyond A to Z.
constexpr struct Umlaut {
    char32_t small;
    char32_t capital;
    std::string_view utf8;
    std::string_view written_out;
} umlauts[] = {{U'ä', U'Ä', "Ä", "AE"}, {U'ö', U'Ö', "Ö", "OE"}, {U'ü', U'Ü', "Ü", "UE"}, {U'ß', U'ẞ', "ẞ", "SS"}};

/// 0 for what isn't a German letter.
char32_t capital(char32_t character)
{
    if (character >= 'A' && character <= 'Z')
        return character;
    if (character >= 'a' && character <= 'z')
        return character - 'a' + 'A';
    for (const Umlaut& umlaut : umlauts)
        if (character == umlaut.small || character == umlaut.capital)
            return umlaut.capital;
    return 0;
}

// Expects letters that came from capital(): whatever is not in the umlaut table is cast to a
// single char.
std::string spelled(const std::u32string& letters, std::string_view Umlaut::*form)
{
    std::string text;
    for (const char32_t letter : letters) {
        const auto umlaut = std::ranges::find(umlauts, letter, &Umlaut::capital);
        text += umlaut == std::end(umlauts) ? std::string(1, char(letter)) : std::string((*umlaut).*form);
    }
    return text;
}

/// Puts the letters, which are not all alike, into another order; the seed 0 keeps theirs.
void scramble(std::u32string& letters, std::uint32_t seed)
{
    if (seed == 0)
        return;
    const std::u32string before = letters;
    shuffle(letters, [&](std::uint32_t count) {
        seed ^= seed << 13;
        seed ^= seed >> 17;
        seed ^= seed << 5;
        return seed % count;
    });
    // The shuffle can end where it began or merely trade equal letters. Then the first letter
    // changes places with the next different one, so AAB becomes BAA. If all were alike, the
    // search would give npos, an index out of range.
    if (letters == before)
        std::swap(letters[0], letters[letters.find_first_not_of(letters[0])]);
}

/// One letter from A to Z in a secret writing.
std::string encoded(char letter, std::uint32_t mode, std::uint8_t key)
{
    switch (mode) {
    // Wraps around after Z: with key 3, Z gives (25 + 3) % 26 = 2, which is C.
    case caesar: return {char('A' + (letter - 'A' + key) % 26)};
    case morse: return std::string(morse_codes[letter - 'A']);
    case binary: return std::bitset<8>(letter).to_string();
    case atbash: return {char('A' + 'Z' - letter)};
    default: return {letter};
    }
}

// Adds no terminating zero, and leaves the output untouched when the text does not fit.
std::int32_t write(std::string_view text, char* output, std::size_t capacity)
{
    if (text.size() > capacity)
        return no_room;
    std::ranges::copy(text, output);
    return text.size();
}

} // namespace

int32_t bre_cipher(const char* text, size_t length, uint32_t mode, uint32_t key, uint32_t seed, char* output,
                   size_t capacity)
{
    if (!text || !output)
        return invalid;
    if (length > most_bytes)
        return too_long;
    const auto characters = text::scalars({text, length});
    const std::uint8_t shift = key;
    if (!characters || characters->empty() || mode > plain || (mode == caesar && (shift < 1 || shift > 25)))
        return invalid;

    std::u32string letters;
    for (const char32_t character : *characters) {
        const char32_t letter = capital(character);
        if (!letter)
            return invalid;
        // Tested before the letter is added, so exactly 25 or 48 letters still pass.
        if (letters.size() == (mode == anagram ? most_anagram_letters : most_letters))
            return too_long;
        letters += letter;
    }

    if (mode == anagram) {
        // scramble() needs at least two different letters.
        if (letters.find_first_not_of(letters[0]) == letters.npos)
            return identical;
        scramble(letters, seed);
        return write(spelled(letters, &Umlaut::utf8), output, capacity);
    }

    const std::string written_out = spelled(letters, &Umlaut::written_out);
    // Umlauts take two letters here: 25 times Ä passes the limit above but makes 50 letters.
    if (written_out.size() > most_letters)
        return too_long;
    // These codes are several signs long, so a space parts them: AB in Morse is ".- -...".
    const bool spaced = mode == morse || mode == binary;
    std::string secret;
    for (const char letter : written_out)
        secret.append(spaced && !secret.empty() ? " " : "").append(encoded(letter, mode, shift));
    return write(secret, output, capacity);
}
