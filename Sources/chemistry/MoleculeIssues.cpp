/*
 * Turns what keeps a drawn molecule from being complete into one German sentence for the user. The
 * checks run from coarse to fine and stop at the first that fails, since the later ones rely on
 * the earlier ones. When adjacency yields nothing, bondIssue goes through the same data again to
 * find the reason. An empty optional means that every check has passed.
 */
#include "chemistry/MoleculeSheet.h"

#include "Molecules/MoleculePiece.h"

#include <algorithm>

using namespace Qt::StringLiterals;

namespace {

QString named(std::size_t index, const std::string& piece)
{
    return u"Baustein %1 (%2)"_s.arg(index + 1).arg(QString::fromStdString(piece));
}

/// Why the pieces and bonds can't be put together.
QString bondIssue(const MoleculeSheet& sheet)
{
    const int count = int(sheet.pieces.size());
    const auto faulty = [count](const MoleculeSheet::Edge& edge) {
        const auto [a, b, order] = edge;
        return a < 0 || a >= count || b < 0 || b >= count || a == b || order < 1 || order > 3;
    };
    if (std::any_of(sheet.edges.begin(), sheet.edges.end(), faulty))
        return u"Verbinde zwei verschiedene Bausteine mit einer gültigen Bindung."_s;
    for (std::size_t i = 0; i < sheet.pieces.size(); ++i) {
        const MoleculePiece* piece = MoleculePiece::find(sheet.pieces[i]);
        if (!piece)
            return u"Baustein %1 wird noch nicht unterstützt."_s.arg(i + 1);
        int used = 0;
        // Summed over the raw edges, so a bond drawn twice counts twice here and may be reported
        // as too many bonds.
        for (const auto& [a, b, order] : sheet.edges)
            used += a == int(i) || b == int(i) ? order : 0;
        if (used > piece->capacity())
            return named(i, sheet.pieces[i]) + u" hat zu viele Bindungen."_s;
    }
    // What adjacency can still have refused by now is a pair bound twice or more stereo marks than
    // pieces.
    return u"Prüfe doppelte Bindungen und die Anzahl der Stereomarkierungen."_s;
}

/// The repeating units of polyethylene and polyvinyl chloride.
bool repeats(const MoleculeSheet& sheet)
{
    const auto count = [&](std::string_view piece) {
        return std::count(sheet.pieces.begin(), sheet.pieces.end(), piece);
    };
    // CH2 with CH2 or CH2 with CHCl, in either order, joined by one single bond. Two CHCl fail for
    // want of a CH2.
    return sheet.pieces.size() == 2 && count("CH2") >= 1 && count("CH2") + count("CHCl") == 2 && sheet.edges.size() == 1
           && sheet.edges.front()[2] == 1;
}

std::optional<QString> openBonds(std::size_t index, const std::string& label, int used)
{
    const auto valences = MoleculePiece::find(label)->valences;
    // Needs the valences in ascending order and one among them that is at least used. With
    // valences 2, 4 and 6 and three units used, lower_bound stops at 4 and one unit is missing.
    const int missing = *std::lower_bound(valences.begin(), valences.end(), used) - used;
    if (missing == 0)
        return std::nullopt;
    return u"Bei "_s + named(index, label)
           + (missing == 1 ? u" fehlt eine Bindungseinheit."_s : u" fehlen %1 Bindungseinheiten."_s.arg(missing));
}

} // namespace

std::optional<QString> MoleculeSheet::polymerIssue() const
{
    const bool foreign = !polymer && std::find(pieces.begin(), pieces.end(), "CHCl") != pieces.end();
    return foreign ? std::optional(u"CHCl gehört zur PVC-Wiederholeinheit."_s) : std::nullopt;
}

std::optional<QString> MoleculeSheet::validationIssue() const
{
    if (pieces.empty())
        return u"Lege zuerst einen Baustein auf das Blatt."_s;
    if (pieces.size() > pieceLimit || edges.size() > bondLimit)
        return u"Maximal 32 Bausteine und 64 Bindungen sind möglich."_s;
    if (points.size() != pieces.size() || !std::all_of(points.begin(), points.end(), reachable))
        return u"Prüfe die Positionen der Bausteine."_s;
    if (auto issue = polymerIssue())
        return issue;
    const auto bonds = adjacency();
    if (!bonds)
        return bondIssue(*this);
    if (!valid())
        return u"Prüfe die Stereomarkierung am Zentrum oder an der Doppelbindung."_s;
    if (!connected(*bonds))
        return u"Verbinde die einzelnen Teile zu einer Struktur."_s;
    // A repeating unit has open ends, so polymers return here and never reach openBonds.
    if (polymer)
        return repeats(*this)
                   ? std::nullopt
                   : std::optional(u"Im Polymermodus wird eine einzelne Wiederholeinheit von PE oder PVC benötigt."_s);
    // Unknown pieces have made adjacency fail above, so openBonds can use the result of find
    // unchecked.
    for (std::size_t i = 0; i < pieces.size(); ++i)
        if (auto issue = openBonds(i, pieces[i], used((*bonds)[i])))
            return issue;
    return std::nullopt;
}
