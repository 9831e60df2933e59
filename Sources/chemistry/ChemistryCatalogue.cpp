/*
 * Reads substances from a document, searches them by what is typed, and finds the building task
 * that fits a drawing. `read` refuses an empty list or a repeated id, puts plain rings first and
 * then prepares search words for each item; both lists share their index, on which `search`
 * relies. An entry becomes a molecule in two steps: `topology` joins the pieces and checks them
 * against the formula, and `structure` lays them out. Comparing with a drawing needs only the
 * first step.
 */
#include "chemistry/ChemistryCatalogue.h"

#include "chemistry/MoleculeComparison.h"
#include "chemistry/MoleculeComposition.h"
#include "chemistry/MoleculeLayout.h"
#include "Molecules/MoleculeIsotopes.h"
#include "platform/Text.h"

#include <QFile>

#include <algorithm>
#include <charconv>
#include <set>

using namespace Qt::StringLiterals;

namespace {

/// A formula without regard to how it was typed: with plain digits and signs, in small letters.
QString plainFormula(const QString& formula)
{
    // KC makes raised and lowered characters plain, and a raised minus becomes the long sign that
    // is replaced next: "SO₄²⁻" ends as "so42-".
    QString plain = formula.normalized(QString::NormalizationForm_KC);
    plain.remove(u'^').replace(u'−', u'-');
    return plain.toLower();
}

QString plainFormula(const std::string& formula) { return plainFormula(QString::fromStdString(formula)); }

/// A text that is searched at every key, or what is typed.
QString searchable(const QString& text) { return withoutAccents(asTyped(text)).toCaseFolded(); }

// Works on a copy, so that two lists compare regardless of order while the originals keep theirs,
// to which edges refer by index.
std::vector<std::string> sorted(std::vector<std::string> pieces)
{
    std::sort(pieces.begin(), pieces.end());
    return pieces;
}

} // namespace

QString ChemistryTemplate::prompt() const { return u"Baue %1."_s.arg(name); }

std::optional<int> ChemistryTemplate::ringSize() const
{
    std::string_view digits = id;
    if (!digits.starts_with("ring-"))
        return std::nullopt;
    digits.remove_prefix(5);
    // `from_chars` takes no plus sign, so it is skipped here.
    if (digits.starts_with('+'))
        digits.remove_prefix(1);
    int size = 0;
    const auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), size);
    const bool whole = error == std::errc() && end == digits.data() + digits.size();
    // The number must reach to the end of the id: "ring-5" gives 5, while "ring-5a" and "ring-7"
    // give none.
    return whole && size >= 3 && size <= 6 ? std::optional(size) : std::nullopt;
}

std::optional<MoleculeSheet> ChemistryTemplate::topology() const
{
    MoleculeSheet sheet{pieces, std::vector<QPointF>(pieces.size()), edges.value_or(std::vector<MoleculeSheet::Edge>()),
                        stereo, polymer};
    // Without edges the pieces form a chain: bonds {1, 2} join 0 to 1 singly and 1 to 2 doubly. An
    // edge list, even an empty one, makes `bonds` count for nothing.
    if (!edges)
        for (int i = 0; i < int(bonds.size()); ++i)
            sheet.edges.push_back({i, i + 1, bonds[std::size_t(i)]});
    const auto composition = MoleculeComposition::of(sheet);
    // An entry whose pieces don't add up to its formula gives no molecule at all.
    return composition && composition->agreesWith(formula) ? std::optional(std::move(sheet)) : std::nullopt;
}

std::optional<MoleculeSheet> ChemistryTemplate::structure() const
{
    auto sheet = topology();
    if (!sheet)
        return std::nullopt;
    sheet->points = MoleculeLayout::points(sheet->pieces, sheet->edges, sheet->stereo);
    // Comes after the layout, since until then all pieces lie on one point.
    sheet->illustrateStereo();
    return sheet->valid() ? sheet : std::nullopt;
}

const records::Description<ChemistryTemplate>& ChemistryTemplate::description()
{
    static const records::Description<ChemistryTemplate> fields{
        records::field<&ChemistryTemplate::id>("id"),
        records::field<&ChemistryTemplate::name>("name"),
        records::field<&ChemistryTemplate::formula>("formula"),
        records::defaulted<&ChemistryTemplate::aliases>("aliases"),
        records::field<&ChemistryTemplate::tags>("tags"),
        records::defaulted<&ChemistryTemplate::formula_variants>("formula_variants"),
        records::field<&ChemistryTemplate::pieces>("pieces"),
        records::field<&ChemistryTemplate::bonds>("bonds"),
        records::field<&ChemistryTemplate::edges>("edges"),
        records::defaulted<&ChemistryTemplate::stereo>("stereo"),
        records::field<&ChemistryTemplate::polymer>("polymer"),
    };
    return fields;
}

tl::expected<ChemistryCatalogue, records::Refusal> ChemistryCatalogue::read(std::string_view document)
{
    auto items = records::read<std::vector<ChemistryTemplate>>(document);
    if (!items)
        return tl::unexpected(std::move(items.error()));
    std::set<std::string> ids;
    // One repeated id refuses the whole document and is named in the refusal.
    for (const ChemistryTemplate& item : *items)
        if (!ids.insert(item.id).second)
            return tl::unexpected(records::Refusal{item.id, "more than one substance"});
    if (items->empty())
        return tl::unexpected(records::Refusal{{}, "no substances"});

    ChemistryCatalogue catalogue;
    catalogue.m_items = std::move(*items);
    // Must happen before the words are made, or their index would no longer match the items. Being
    // stable, it keeps the document's order among rings and among the rest.
    std::stable_partition(catalogue.m_items.begin(), catalogue.m_items.end(),
                          [](const ChemistryTemplate& item) { return item.ringSize().has_value(); });
    for (const ChemistryTemplate& item : catalogue.m_items) {
        Words& words = catalogue.m_words.emplace_back();
        // The name comes first and the id always follows, so a line break ends the name. `search`
        // uses this to tell a whole name.
        const QStringList names = QStringList{item.name, QString::fromStdString(item.id)} + item.tags + item.aliases;
        words.names = searchable(names.join(u'\n'));
        words.formulas.append(plainFormula(item.formula));
        for (const std::string& variant : item.formula_variants)
            words.formulas.append(plainFormula(variant));
        for (const MoleculeStereo& mark : item.stereo)
            words.configurations += QChar(char16_t(mark.configuration)).toLower();
    }
    return catalogue;
}

const ChemistryCatalogue& ChemistryCatalogue::bundled()
{
    // After a failure the catalogue is empty and stays so for the whole run.
    static const ChemistryCatalogue catalogue = [] {
        QFile file(u":/Chemistry/stoffe.json"_s);
        const QByteArray document = file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray();
        auto read = ChemistryCatalogue::read({document.constData(), std::size_t(document.size())});
        if (!read)
            qWarning("No substances: %s", read.error().message().c_str());
        return std::move(read).value_or(ChemistryCatalogue());
    }();
    return catalogue;
}

std::vector<const ChemistryTemplate*> ChemistryCatalogue::search(const QString& query) const
{
    const QString typed = query.trimmed();
    const QString formula = plainFormula(MoleculeIsotopes::searchTerm(typed.toStdString()));
    const QString word = searchable(typed);
    // Gives the fitting items in the catalogue's order. The pointers lead into `m_items` and hold
    // as long as the catalogue does.
    const auto all = [&](auto fits) {
        std::vector<const ChemistryTemplate*> found;
        for (std::size_t i = 0; i < m_items.size(); ++i)
            if (fits(m_words[i]))
                found.push_back(&m_items[i]);
        return found;
    };
    // A whole formula in any of its spellings; an empty query fits every item and so lists them
    // all.
    const auto exact = all([&](const Words& words) { return typed.isEmpty() || words.formulas.contains(formula); });
    if (!exact.empty())
        return exact;
    // Parts are looked for only in an item's own formula, not in its variants. A single letter
    // also finds configurations: "R" finds the items with an R centre.
    auto found = all([&](const Words& words) {
        return words.names.contains(word) || words.formulas.front().contains(formula)
               || (formula.size() == 1 && words.configurations.contains(formula));
    });
    // Whoever writes a whole name means that substance, though Ethanol is a part of Methanol, too.
    std::stable_partition(found.begin(), found.end(), [&, name = word + u'\n'](const ChemistryTemplate* item) {
        // The distance from the start of `m_items` is the item's index, which is also that of its
        // words.
        return m_words[item - m_items.data()].names.startsWith(name);
    });
    return found;
}

QString ChemistryCatalogue::instruction(const MoleculeSheet& drawing, const std::optional<QString>& previous) const
{
    const auto ours = [&](const ChemistryTemplate& item) { return item.prompt() == *previous; };
    // `ours` reads `previous`, so the check that there is one has to stand first.
    if (previous && std::none_of(m_items.begin(), m_items.end(), ours))
        return *previous;
    const auto pieces = sorted(drawing.pieces);
    const ChemistryTemplate* found = nullptr;
    for (const ChemistryTemplate& item : m_items) {
        // Comparing the pieces is cheap and rules out most candidates before a topology is built.
        if (item.pieces.size() != pieces.size() || sorted(item.pieces) != pieces)
            continue;
        const auto topology = item.topology();
        if (!topology || comparison(*topology, drawing) != true)
            continue;
        // A second match leaves the task open, so the search can't stop at the first.
        if (found)
            return {}; // it could be either
        found = &item;
    }
    // A previous task from the catalogue is replaced even when nothing matches, and then by an
    // empty text.
    return found ? found->prompt() : QString();
}
