/*
 * Counts the atoms of a drawing and of a typed formula with the same parser, `read`, so that both
 * end up as maps that can be compared directly. `of` adds up the labels of a sheet's pieces, and
 * `notation` puts the sum in order and writes it. `agreesWith` goes the other way: it takes
 * blanks, brackets and charge off a typed text and reads what is left. The helpers eat their part
 * off a shared `string_view`, atoms and counts from the front, the charge from the end, so their
 * order of calls matters.
 */
#include "chemistry/MoleculeComposition.h"

#include "chemistry/MoleculeSheet.h"
#include "Molecules/MoleculeIsotopes.h"
#include "Molecules/MoleculePiece.h"

#include <algorithm>
#include <array>

namespace {

constexpr std::array<std::string_view, 10> lowered = {"₀", "₁", "₂", "₃", "₄", "₅", "₆", "₇", "₈", "₉"};
constexpr std::array<std::string_view, 10> raised = {"⁰", "¹", "²", "³", "⁴", "⁵", "⁶", "⁷", "⁸", "⁹"};

// Leaves the text alone when it doesn't match, so that callers can try several spellings in a row
// with `||`.
bool take(std::string_view& text, std::string_view start)
{
    if (!text.starts_with(start))
        return false;
    text.remove_prefix(start.size());
    return true;
}

/// An element's symbol or an isotope's label. None where the text goes on with something else.
std::optional<std::string> takeAtom(std::string_view& text)
{
    // "Cl" gives length 2, "CO" gives 1. For a bracket that is never closed, npos + 1 wraps to 0
    // and nothing is taken off the text.
    std::size_t length = 1;
    if (text.starts_with('['))
        length = text.find(']') + 1; // 0 where there is none
    else if (text.size() > 1 && text[1] >= 'a' && text[1] <= 'z')
        length = 2;
    std::string label = MoleculeIsotopes::canonical(text.substr(0, length));
    text.remove_prefix(length);
    const MoleculePiece* piece = MoleculePiece::find(label);
    // Labels with hydrogens or a charge of their own are pieces but not atoms; `read` has to split
    // those.
    const bool atom = piece && piece->number != 0 && piece->hydrogens == 0 && piece->charge == 0;
    return atom ? std::optional(std::move(label)) : std::nullopt;
}

/// The count after an atom; 1 where there is none. No other count begins with 0 or is a written 1.
std::optional<int> takeCount(std::string_view& text)
{
    std::string digits;
    for (bool found = true; found;) {
        found = false;
        // Each round takes one digit, plain or lowered, so "1₂" also reads as 12. The first round
        // without a digit ends the loop.
        for (std::size_t digit = 0; digit < lowered.size() && !found; ++digit) {
            const char plain = char('0' + digit);
            found = take(text, {&plain, 1}) || take(text, lowered[digit]);
            if (found)
                digits += plain;
        }
    }
    if (digits.empty())
        return 1;
    // Refuses "C0", "C02", "C1" and "C1000". The limit of three digits also keeps `std::stoi`
    // within range.
    if (digits.front() == '0' || digits == "1" || digits.size() > 3)
        return std::nullopt;
    return std::stoi(digits);
}

/// Symbols in the order of formulas, each with a group's atoms behind it.
std::vector<std::string_view> elementOrder(const MoleculeComposition& composition)
{
    std::set<std::string_view> elements;
    for (const auto& [label, count] : composition.counts)
        elements.insert(MoleculeIsotopes::symbol(label));
    const auto only = [&](std::string_view a, std::string_view b) {
        return std::all_of(elements.begin(), elements.end(),
                           [&](auto element) { return element == a || element == b; });
    };
    const MoleculeComposition::Counts& counts = composition.counts;
    std::vector<std::string_view> first;
    // These two ions keep their customary order only with exactly these labels and counts. With
    // [13C] instead of C, the second falls through to the rule for carbon.
    if (composition.charge == -1 && counts == MoleculeComposition::Counts{{"O", 1}, {"H", 1}})
        first = {"O", "H"};
    else if (composition.charge == -1 && counts == MoleculeComposition::Counts{{"H", 1}, {"C", 1}, {"O", 3}})
        first = {"H", "C", "O"};
    else if (elements.contains("C"))
        first = {"C", "H"};
    else if (only("N", "H"))
        first = {"N", "H"};
    else if (only("O", "H"))
        first = {"H", "O"};
    else
        return {};
    // The set is sorted, so the remaining symbols follow alphabetically. `first` may name elements
    // that the molecule lacks, which does no harm because `notation` only looks up places in it.
    for (const std::string_view element : elements)
        if (std::find(first.begin(), first.end(), element) == first.end())
            first.push_back(element);
    return first;
}

// 1 gives "+", -2 gives "^2-".
std::string chargeSuffix(int charge)
{
    if (charge == 0)
        return {};
    return (std::abs(charge) == 1 ? std::string() : "^" + std::to_string(std::abs(charge))) + (charge > 0 ? "+" : "-");
}

/// Takes the charge off a typed formula, which may also be written with raised digits and signs.
bool takeCharge(std::string_view& formula, int charge)
{
    const auto takeEnd = [&](std::string_view end) {
        const bool found = formula.ends_with(end);
        formula.remove_suffix(found ? end.size() : 0);
        return found;
    };
    // The sign is the last character, so it has to come off before the number in front of it can
    // be found.
    const bool sign = charge > 0 ? takeEnd("+") || takeEnd("⁺") : takeEnd("-") || takeEnd("⁻") || takeEnd("−");
    if (!sign)
        return false;
    const std::string count = std::abs(charge) == 1 ? "" : std::to_string(std::abs(charge));
    std::string high;
    for (const char digit : count)
        high += raised[std::size_t(digit - '0')];
    // For a charge of -2 this takes "^2" or "²", so "CO3^2-" and "CO3²⁻" pass but "CO32-" doesn't.
    // For a single charge `high` is empty and always matches, with or without a "^" before the
    // sign.
    return takeEnd("^" + count) || takeEnd(high);
}

std::string_view trimmed(std::string_view text)
{
    constexpr std::string_view space = " \t\r\n";
    const auto start = std::min(text.find_first_not_of(space), text.size());
    // In a blank text the start is the size and npos + 1 is 0; the length then wraps to a huge
    // number, which `substr` cuts down to an empty view.
    return text.substr(start, text.find_last_not_of(space) + 1 - start);
}

} // namespace

std::optional<MoleculeComposition::Counts> MoleculeComposition::read(std::string_view formula)
{
    Counts counts;
    while (!formula.empty()) {
        auto atom = takeAtom(formula);
        const auto count = atom ? takeCount(formula) : std::nullopt;
        // An atom may occur only once: "C2H6" is read, "COOH" isn't, because its second O can't be
        // inserted. An empty text gives empty counts, not none.
        if (!count || !counts.emplace(std::move(*atom), *count).second)
            return std::nullopt;
    }
    return counts;
}

std::optional<MoleculeComposition> MoleculeComposition::of(const MoleculeSheet& sheet)
{
    if (sheet.validationIssue())
        return std::nullopt;
    MoleculeComposition composition;
    composition.polymer = sheet.polymer;
    for (const std::string& label : sheet.pieces) {
        // At most one sign is cut off a label: "OH-" adds one O, one H and a charge of -1.
        const int charge = label.ends_with('+') ? 1 : label.ends_with('-') ? -1 : 0;
        const auto counts = read(std::string_view(label).substr(0, label.size() - std::size_t(charge != 0)));
        if (!counts)
            return std::nullopt;
        for (const auto& [atom, count] : *counts)
            composition.counts[atom] += count;
        composition.charge += charge;
    }
    return composition;
}

std::string MoleculeComposition::notation() const
{
    std::vector<std::pair<std::string, int>> atoms(counts.begin(), counts.end());
    const auto order = elementOrder(*this);
    // Compares by place in the order first and by mass second, which keeps the isotopes of an
    // element together. Every label must be one that `MoleculePiece::find` knows, as those from
    // `read` are.
    const auto place = [&](const std::string& label) {
        const MoleculePiece* piece = MoleculePiece::find(label);
        return std::pair(std::find(order.begin(), order.end(), piece->element), piece->mass);
    };
    // Without an order the atoms stay as the map sorts them, by label.
    if (!order.empty())
        std::sort(atoms.begin(), atoms.end(),
                  [&](const auto& a, const auto& b) { return place(a.first) < place(b.first); });
    std::string text;
    for (const auto& [label, count] : atoms)
        text += count == 1 ? label : label + std::to_string(count);
    // The charge of a repeating unit isn't written, and `agreesWith` doesn't ask for it either.
    return polymer ? "(" + text + ")n" : text + chargeSuffix(charge);
}

bool MoleculeComposition::agreesWith(std::string_view formula) const
{
    if (formula.size() > 128)
        return false;
    formula = trimmed(formula);
    const std::string_view end = formula.ends_with(")n") ? ")n" : ")ₙ";
    const bool repeats = formula.starts_with('(') && formula.ends_with(end);
    if (repeats != polymer)
        return false;
    if (repeats)
        formula = formula.substr(1, formula.size() - 1 - end.size());
    // For a neutral molecule nothing is taken off, so a typed sign stays in the text and makes
    // `read` fail.
    if (charge != 0 && !polymer && !takeCharge(formula, charge))
        return false;
    // None from `read` equals no counts, so unreadable text counts as disagreement.
    return read(formula) == counts;
}

std::string formula(const MoleculeSheet& sheet)
{
    const auto composition = MoleculeComposition::of(sheet);
    return composition ? composition->notation() : std::string();
}
