/*
 * Searches the catalogue's substances and poses exercises on them, keeping no state between calls.
 * A search compares the query with formulas first and widens to names and tags only when no
 * formula equals it. For an exercise, the substance is looked up by id and the type of the mode
 * selects a pose() overload, which builds what the learner sees and judges the answer, if there is
 * one. Throughout, an empty result means that the request can't be used, which differs from a
 * wrong answer.
 */
#include "realtime/catalog/Preview.h"

#include "realtime/catalog/Notation.h"

#include "Molecules/MoleculeIsotopes.h"
#include "SceneCore/text.h"

#include <algorithm>

namespace catalog {

namespace {

using records::Value;

constexpr std::size_t most_typed = 256; ///< bytes
// Bounds the query after it was trimmed and respelled, while most_typed bounds the raw text.
constexpr std::size_t longest_query = 100;
constexpr std::size_t most_hits = 25;

/// A learner's chain of pieces.
struct Assembly {
    std::vector<std::string> pieces;
    std::vector<std::uint8_t> bonds;
    static const records::Description<Assembly>& description()
    {
        static const records::Closed<Assembly> fields{records::field<&Assembly::pieces>("pieces"),
                                                      records::field<&Assembly::bonds>("bonds")};
        return fields;
    }
};

/// The text in small letters, with its accents composed.
std::string lower_cased(std::string_view text)
{
    // Text that can't be composed or lowered ends up empty, which a search then turns down.
    return text::lower_cased(text::composed(text).value_or("")).value_or("");
}

/// Whether any text that the substance goes by is accepted.
bool any_formula(const Substance& substance, const auto& accepts)
{
    return accepts(substance.formula) || std::ranges::any_of(substance.formula_variants, accepts);
}
bool any_name(const Substance& substance, const auto& accepts)
{
    return accepts(substance.name) || std::ranges::any_of(substance.aliases, accepts);
}

std::vector<Hit> first_hits(const auto& accepts)
{
    std::vector<Hit> hits;
    // Hits keep the catalogue's order, so that order decides which substances are left out once
    // there are 25.
    for (const Substance& substance : items())
        if (hits.size() < most_hits && accepts(substance))
            hits.push_back({substance.formula, substance.id, substance.name, substance.polymer});
    return hits;
}

/// What the learner typed, without white space around it.
std::optional<std::string> typed(const Value& answer)
{
    // A missing, overlong or blank text counts as no answer yet: the exercise is still shown, just
    // without a verdict. The size is taken before trimming, so white space counts towards it.
    const Value* value = answer.find("text");
    if (!value || value->kind() != records::Kind::text || value->text().size() > most_typed)
        return std::nullopt;
    const std::string_view text = text::trimmed(value->text()).value_or("");
    return text.empty() ? std::nullopt : std::optional(std::string(text));
}

/// Whether a digit stands both raised and lowered, which means nothing.
bool lowers_after_raising(std::string_view formula)
{
    static constexpr std::string_view lowered[] = {"₀", "₁", "₂", "₃", "₄", "₅", "₆", "₇", "₈", "₉"};
    // Without a "^" the rest is empty and nothing is found. "CO₃^2-" passes, since its lowered
    // digit stands before the sign, but "CO3^₂-" doesn't. This needs the text as typed, because
    // notation() would turn both into "CO3^2-".
    const std::string_view raised = formula.substr(std::min(formula.find('^'), formula.size()));
    return std::ranges::any_of(lowered, [&](std::string_view digit) { return raised.find(digit) != raised.npos; });
}

Exercise shown(const Substance& substance)
{
    Exercise exercise{.pieces{{substance.pieces.begin(), substance.pieces.end()}}, .repeat = substance.polymer};
    // A substance has either edges or the bonds of a chain to show, and the learner gets just the
    // one that applies.
    if (substance.edges)
        exercise.edges = substance.edges;
    else
        exercise.bonds = substance.bonds;
    if (!substance.stereo.empty())
        exercise.stereo = substance.stereo;
    return exercise;
}

std::optional<Preview> pose(const Substance& substance, const NameMode&, const Value& answer)
{
    Preview preview{{}, shown(substance), {}};
    if (const auto text = typed(answer)) {
        // The typed name is lowered once and kept in the lambda, while each name of the substance
        // is lowered as it is compared.
        const auto same = [name = lower_cased(*text)](const std::string& other) { return lower_cased(other) == name; };
        preview.correct = any_name(substance, same);
    }
    return preview;
}

std::optional<Preview> pose(const Substance& substance, const FormulaMode&, const Value& answer)
{
    Preview preview{{}, shown(substance), {}};
    if (const auto text = typed(answer)) {
        // Only the learner's text is respelled. The catalogue's formulas are compared as they
        // stand, so they have to be in the spelling that notation() gives. Upper and lower case
        // matter here, unlike in a search.
        const auto same = [plain = notation(*text)](const std::string& formula) { return formula == plain; };
        preview.correct = !lowers_after_raising(*text) && any_formula(substance, same);
    }
    return preview;
}

std::optional<Preview> pose(const Substance& substance, const MissingMode& missing, const Value& answer)
{
    // A slot past the last piece makes the exercise impossible, so there is no preview at all.
    if (missing.slot >= substance.pieces.size())
        return std::nullopt;
    Preview preview{{}, shown(substance), {}};
    // The slot stays in the list as an empty entry, so the other pieces keep the positions that
    // bonds and edges refer to.
    preview.exercise.pieces->at(missing.slot).reset();
    if (const auto text = typed(answer))
        preview.correct = notation(*text) == substance.pieces[missing.slot];
    return preview;
}

/// Whether the pieces form the chain, from either end. Nothing where they aren't all in one chain.
std::optional<bool> is_chain(const Substance& substance, Assembly assembly)
{
    for (std::string& piece : assembly.pieces)
        piece = MoleculeIsotopes::canonical(piece);
    const auto bond = [](int order) { return order >= 1 && order <= 3; };
    // Other pieces, a wrong number of bonds or an order outside 1 to 3 give no verdict. Only the
    // right pieces in a wrong arrangement are judged false: for CH3, CH2, OH with single bonds,
    // CH2, CH3, OH is false, while CH3, CH2 alone gives nothing.
    if (!std::ranges::is_permutation(assembly.pieces, substance.pieces)
        || assembly.bonds.size() + 1 != assembly.pieces.size() || !std::ranges::all_of(assembly.bonds, bond))
        return std::nullopt;

    const auto equal = [&] { return assembly.pieces == substance.pieces && assembly.bonds == substance.bonds; };
    if (equal())
        return true;
    // Both lists must be reversed together, so that each bond stays between its two pieces: A, B,
    // C with bonds 2, 1 becomes C, B, A with 1, 2. The lambda refers to the assembly and so sees
    // the reversed lists.
    std::ranges::reverse(assembly.pieces);
    std::ranges::reverse(assembly.bonds);
    return equal();
}

std::optional<Verdict> check(const Substance& substance, const Value& answer)
{
    // Substances with edges are compared as graphs, the others as chains. Only the graph
    // comparison can bring feedback; a chain's verdict leaves it empty.
    if (substance.edges) {
        const auto structure = molecule::Structure::read(answer);
        const molecule::Structure target{substance.pieces, *substance.edges, substance.stereo};
        return structure ? molecule::check(target, *structure) : std::nullopt;
    }
    auto assembly = records::read<Assembly>(answer);
    const auto correct = assembly ? is_chain(substance, std::move(*assembly)) : std::nullopt;
    return correct ? std::optional(Verdict{correct, {}}) : std::nullopt;
}

std::optional<Preview> pose(const Substance& substance, const AssembleMode&, const Value& answer)
{
    if (answer.kind() != records::Kind::object)
        return std::nullopt;
    Preview preview{{}, {.tiles = substance.pieces, .name = substance.name, .repeat = substance.polymer}, {}};
    // Sorted, the tiles don't give away the order of the chain: CH3, CH2, OH is shown as CH2, CH3,
    // OH.
    std::ranges::sort(*preview.exercise.tiles);
    // An object without members means that nothing has been put together yet, so the tiles come
    // without a verdict. Any other object must be readable as an assembly, or there is no preview.
    if (answer.members().empty())
        return preview;
    auto verdict = check(substance, answer);
    if (!verdict)
        return std::nullopt;
    preview.correct = verdict->correct;
    if (!verdict->feedback.empty())
        preview.feedback = std::move(verdict->feedback);
    return preview;
}

} // namespace

std::optional<std::vector<Hit>> preview(const MaterialSearch& search)
{
    if (search.query.size() > most_typed)
        return std::nullopt;
    // The spelling has to be made plain before the letters are lowered, since notation() looks for
    // capitals as in "[2H]". "CO₂" becomes "CO2" and then "co2".
    const std::string query = lower_cased(notation(text::trimmed(search.query).value_or("")));
    if (query.empty() || query.size() > longest_query)
        return std::nullopt;

    // An equal formula ends the search, so "co2" doesn't also list substances that merely contain
    // it.
    const auto equal = [&](std::string_view text) { return lower_cased(text) == query; };
    const auto hits = first_hits([&](const Substance& substance) { return any_formula(substance, equal); });
    if (!hits.empty())
        return hits;
    const auto found = [&](std::string_view text) { return lower_cased(text).find(query) != std::string::npos; };
    return first_hits([&](const Substance& substance) {
        return any_formula(substance, found) || any_name(substance, found)
               || std::ranges::any_of(substance.tags, found);
    });
}

std::optional<Preview> preview(const Material& material, const Value& answer)
{
    const auto substance = std::ranges::find(items(), material.id, &Substance::id);
    if (substance == items().end())
        return std::nullopt;
    // Each mode that a material can hold needs a pose() overload that takes it, or this doesn't
    // compile.
    return std::visit([&](const auto& mode) { return pose(*substance, mode, answer); }, material.mode);
}

const records::Description<Hit>& Hit::description()
{
    static const records::Description<Hit> fields{
        records::field<&Hit::formula>("formula"),
        records::field<&Hit::id>("id"),
        records::field<&Hit::name>("name"),
        records::field<&Hit::polymer>("polymer"),
    };
    return fields;
}

const records::Description<Exercise>& Exercise::description()
{
    static const records::Description<Exercise> fields{
        records::field<&Exercise::pieces>("pieces"), records::field<&Exercise::bonds>("bonds"),
        records::field<&Exercise::edges>("edges"),   records::field<&Exercise::stereo>("stereo"),
        records::field<&Exercise::tiles>("tiles"),   records::field<&Exercise::name>("name"),
        records::field<&Exercise::repeat>("repeat"),
    };
    return fields;
}

const records::Description<Preview>& Preview::description()
{
    static const records::Description<Preview> fields{
        records::nullable<&Preview::correct>("correct"),
        records::field<&Preview::exercise>("exercise"),
        records::field<&Preview::feedback>("feedback"),
    };
    return fields;
}

} // namespace catalog
