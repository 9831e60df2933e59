/*
 * Converts isotopes between the label, the bare element symbol and text with raised digits. A
 * table built on first use from elements() and label() decides what counts as an isotope, and
 * symbol(), display() and searchTerm() consult it through find(). Because label() ends in
 * canonical(), the table holds "D" and "T", not "[2H]" and "[3H]".
 */
#include "Molecules/MoleculeIsotopes.h"

#include <array>
#include <unordered_map>

namespace MoleculeIsotopes {

namespace {

constexpr std::array<std::string_view, 10> raised = {"⁰", "¹", "²", "³", "⁴", "⁵", "⁶", "⁷", "⁸", "⁹"};

struct Isotope {
    std::string_view symbol;
    int mass;
};

const std::unordered_map<std::string, Isotope>& isotopes()
{
    static const auto isotopes = [] {
        std::unordered_map<std::string, Isotope> isotopes;
        for (const Element& element : elements())
            for (int mass = element.lightest; mass <= element.heaviest; ++mass)
                isotopes.emplace(label(element.symbol, mass), Isotope{element.symbol, mass});
        return isotopes;
    }();
    return isotopes;
}

// Expects the canonical label: "D" is found, "[2H]" is not. The pointer stays valid, since the map
// does not change once built.
const Isotope* find(std::string_view piece)
{
    const auto found = isotopes().find(std::string(piece));
    return found == isotopes().end() ? nullptr : &found->second;
}

/// Takes a raised digit off the text.
std::string takeRaisedDigit(std::string_view& text)
{
    for (std::size_t digit = 0; digit < raised.size(); ++digit) {
        if (text.starts_with(raised[digit])) {
            // A raised digit takes several bytes in UTF-8, two for "¹" but three for "⁴", so the
            // matched entry tells how much to drop.
            text.remove_prefix(raised[digit].size());
            return std::to_string(digit);
        }
    }
    return {};
}

void replaceAll(std::string& text, std::string_view from, std::string_view to)
{
    // Goes on behind the inserted text, so that a replacement is not searched again. `from` must
    // not be empty, as that would match without end.
    for (std::size_t at = 0; (at = text.find(from, at)) != std::string::npos; at += to.size())
        text.replace(at, from.size(), to);
}

/// Takes an element symbol off the text, if it begins with a capital letter.
std::string_view takeSymbol(std::string_view& text)
{
    const auto letter = [&](std::size_t at, char first, char last) {
        return at < text.size() && text[at] >= first && text[at] <= last;
    };
    // A small letter after the capital belongs to the symbol: "Cl" is taken whole, while "CH"
    // yields "C".
    const std::size_t length = !letter(0, 'A', 'Z') ? 0 : letter(1, 'a', 'z') ? 2 : 1;
    const std::string_view symbol = text.substr(0, length);
    text.remove_prefix(length);
    return symbol;
}

} // namespace

const std::vector<Element>& elements()
{
    // Each symbol must also be the label of a plain piece, because allPieces() copies the piece it
    // looks up by that label.
    static const std::vector<Element> elements = {
        {"H", 1, 1, 7},       {"B", 5, 6, 19},     {"C", 6, 8, 22},    {"N", 7, 10, 25},   {"O", 8, 12, 28},
        {"F", 9, 14, 31},     {"Si", 14, 22, 44},  {"P", 15, 24, 46},  {"S", 16, 26, 49},  {"Cl", 17, 28, 51},
        {"Ge", 32, 58, 89},   {"As", 33, 60, 92},  {"Se", 34, 65, 94}, {"Br", 35, 67, 97}, {"Sb", 51, 103, 139},
        {"Te", 52, 105, 142}, {"I", 53, 108, 144},
    };
    return elements;
}

std::string canonical(std::string_view piece)
{
    return std::string(piece == "[2H]" ? "D" : piece == "[3H]" ? "T" : piece);
}

std::string label(std::string_view symbol, int mass)
{
    return canonical("[" + std::to_string(mass) + std::string(symbol) + "]");
}

std::string_view symbol(std::string_view piece)
{
    // For an isotope the view is of the element table's text; otherwise it is of the caller's, and
    // lasts no longer than that.
    const Isotope* isotope = find(piece);
    return isotope ? isotope->symbol : piece;
}

std::string display(std::string_view piece)
{
    // The table knows "D" and "T" too; asking for the bracket keeps them from turning into "²H"
    // and "³H".
    const Isotope* isotope = piece.starts_with('[') ? find(piece) : nullptr;
    if (!isotope)
        return std::string(piece);
    std::string text;
    for (const char digit : std::to_string(isotope->mass))
        text += raised[std::size_t(digit - '0')];
    return text.append(isotope->symbol);
}

std::string searchTerm(std::string_view text)
{
    std::string plain(text);
    replaceAll(plain, "[2H]", "D");
    replaceAll(plain, "[3H]", "T");
    std::string term;
    for (std::string_view rest = plain; !rest.empty();) {
        const std::string_view before = rest;
        std::string mass;
        for (std::string digit = takeRaisedDigit(rest); !digit.empty(); digit = takeRaisedDigit(rest))
            mass += digit;
        if (mass.empty()) {
            term += rest.front();
            rest.remove_prefix(1);
            continue;
        }
        // "¹³CH3" gives the mass "13" and the symbol "C", so "[13C]"; "H3" is then copied byte by
        // byte. "²H" becomes "D".
        const std::string isotope = canonical("[" + mass + std::string(takeSymbol(rest)) + "]");
        // What `rest` has lost since `before` is the text as typed. "¹⁰⁰C" is not in the table, so
        // it stays unchanged.
        term += find(isotope) ? isotope : std::string(before.substr(0, before.size() - rest.size()));
    }
    return term;
}

} // namespace MoleculeIsotopes
