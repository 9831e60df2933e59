#pragma once

#include "chemistry/MoleculeSheet.h"

#include <QString>

/// A substance of the catalogue.
struct ChemistryTemplate {
    std::string id;
    QString name;
    std::string formula;
    QList<QString> aliases;
    QList<QString> tags;                       ///< words by which it is found too
    std::vector<std::string> formula_variants; ///< other ways to write the formula
    std::vector<std::string> pieces;
    std::vector<int> bonds; ///< of a chain: the order of the bond after each piece but the last
    std::optional<std::vector<MoleculeSheet::Edge>> edges; ///< of anything else
    std::vector<MoleculeStereo> stereo;
    bool polymer = false;

    /// The task to build it: "Baue Ethanol."
    QString prompt() const;
    /// How many corners a plain ring has. None for a substance.
    std::optional<int> ringSize() const;
    /// The molecule, laid out and with its marks drawn. None where the entry describes none.
    std::optional<MoleculeSheet> structure() const;
    /// The same with all pieces on one point.
    std::optional<MoleculeSheet> topology() const;

    static const records::Description<ChemistryTemplate>& description();
};

/// The substances that the studio knows.
class ChemistryCatalogue
{
public:
    ChemistryCatalogue() = default;
    static tl::expected<ChemistryCatalogue, records::Refusal> read(std::string_view document);
    /// The one that comes with the program. Read when it is first asked for.
    static const ChemistryCatalogue& bundled();

    const std::vector<ChemistryTemplate>& items() const { return m_items; } ///< plain rings first

    /// Whoever types a whole formula gets the substances that have it; else it is looked for everywhere.
    std::vector<const ChemistryTemplate*> search(const QString& query) const;

    /// The task that a drawing calls for. A task that somebody wrote stays as it is.
    QString instruction(const MoleculeSheet& drawing, const std::optional<QString>& previous) const;

private:
    /// An entry as it is compared with what is typed.
    struct Words {
        QString names;           ///< name, id, tags and aliases, one a line
        QList<QString> formulas; ///< its own first
        QString configurations;
    };

    std::vector<ChemistryTemplate> m_items;
    std::vector<Words> m_words; ///< of each item
};
