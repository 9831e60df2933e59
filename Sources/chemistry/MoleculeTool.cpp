/*
 * Supplies what the user reads about a tool: a hint for each kind, and the typeset form of a
 * piece's label.
 */
#include "chemistry/MoleculeTool.h"

#include "Molecules/MoleculeIsotopes.h"

using namespace Qt::StringLiterals;

// Labels that start with a bracket are typeset by MoleculeIsotopes. In the others the digits 2 to
// 4 are lowered and signs are raised, so NH4+ becomes NH₄⁺.
QString MoleculeTool::display(std::string_view piece)
{
    if (piece.starts_with('['))
        return QString::fromStdString(MoleculeIsotopes::display(piece));
    QString text = QString::fromLatin1(piece.data(), qsizetype(piece.size()));
    for (const auto& [plain, set] : {std::pair(u'2', u'₂'), {u'3', u'₃'}, {u'4', u'₄'}, {u'+', u'⁺'}, {u'-', u'⁻'}})
        text.replace(plain, set);
    return text;
}

QString MoleculeTool::hint() const
{
    if (const auto* place = as<Place>())
        return u"Klicke auf eine freie Stelle für %1."_s.arg(display(place->piece));
    if (as<Connect>())
        return u"Wähle zwei Bausteine oder eine vorhandene Bindung."_s;
    if (as<Wedge>())
        return u"Wähle das Zentrum und danach eine direkt gebundene Gruppe."_s;
    if (as<Select>())
        return u"Ziehe einen Baustein oder wähle eine Bindungsart."_s;
    if (as<Planar>())
        return u"Klicke in die Mitte der Doppelbindung, um E oder Z zu bestimmen."_s;
    if (as<Erase>())
        return u"Wähle einen Baustein oder eine Bindung zum Löschen."_s;
    // Label is the one kind left here, so the pointer isn't null. A new kind needs its own branch
    // above, or this line would dereference null.
    switch (as<Label>()->configuration) {
    case MoleculeStereo::Configuration::none: return u"Wähle die markierte Gruppe oder Bindung."_s;
    case MoleculeStereo::Configuration::E:
    case MoleculeStereo::Configuration::Z: return u"Wähle die fertig aufgebaute Doppelbindung."_s;
    default: return u"Wähle das vollständig gebundene Stereozentrum."_s;
    }
}
