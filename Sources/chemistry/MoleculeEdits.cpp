/*
 * Changes the pieces, bonds and marks of a sheet. Each edit alters a copy and swaps it in only if
 * the result is valid, so a refused edit leaves the sheet untouched. Most go through `accept`,
 * which drops or rereads the marks that the change affects. `setStereo` does this itself, because
 * it has to refuse a wanted mark that doesn't hold instead of dropping it. Edges and marks name
 * pieces by index, so `remove` has to renumber them.
 */
#include "chemistry/MoleculeSheet.h"

#include "Molecules/MoleculeIsotopes.h"

#include <algorithm>

namespace {

/// Where a piece stands once the removed one is gone.
void closeGap(int& piece, int removed)
{
    // With piece 2 removed, 3 becomes 2 and 1 stays. Whatever names the removed piece itself must
    // be gone by then, or it would point to its successor.
    if (piece > removed)
        --piece;
}

void closeGap(MoleculeStereo& mark, int removed)
{
    if (mark.atom)
        closeGap(*mark.atom, removed);
    if (mark.bond)
        for (int& end : *mark.bond)
            closeGap(end, removed);
    if (auto* wedge = mark.wedge())
        closeGap(wedge->tip, removed);
}

bool joins(const MoleculeSheet::Edge& edge, int a, int b)
{
    return (edge[0] == a && edge[1] == b) || (edge[0] == b && edge[1] == a);
}

} // namespace

bool MoleculeSheet::accept(MoleculeSheet candidate)
{
    if (const auto bonds = candidate.adjacency(); bonds && !candidate.stereo.empty()) {
        std::vector<MoleculeStereo> supported;
        std::copy_if(candidate.stereo.begin(), candidate.stereo.end(), std::back_inserter(supported),
                     [&](const MoleculeStereo& mark) { return candidate.supports(mark, *bonds); });
        // Unsupported marks go first, so that the others are resolved without them. The results
        // are collected apart, so each mark is resolved against the same list.
        candidate.stereo = std::move(supported);
        std::vector<MoleculeStereo> read;
        for (const MoleculeStereo& mark : candidate.stereo)
            if (auto now = candidate.resolved(mark))
                read.push_back(std::move(*now));
        candidate.stereo = std::move(read);
    }
    if (!candidate.valid())
        return false;
    *this = std::move(candidate);
    return true;
}

bool MoleculeSheet::add(std::string_view piece, const QPointF& point)
{
    MoleculeSheet candidate = *this;
    // Appended at the end, so the indices in edges and marks stay right.
    candidate.pieces.push_back(MoleculeIsotopes::canonical(piece));
    candidate.points.push_back(point);
    return accept(std::move(candidate));
}

bool MoleculeSheet::move(int piece, const QPointF& point)
{
    if (piece < 0 || piece >= int(points.size()) || !reachable(point))
        return false;
    MoleculeSheet candidate = *this;
    candidate.points[std::size_t(piece)] = point;
    // Marks may change or vanish here, as `accept` reads them again with the piece in its new
    // place.
    return accept(std::move(candidate));
}

bool MoleculeSheet::remove(int piece)
{
    if (piece < 0 || piece >= int(pieces.size()) || !valid())
        return false;
    MoleculeSheet candidate = *this;
    candidate.pieces.erase(candidate.pieces.begin() + piece);
    candidate.points.erase(candidate.points.begin() + piece);
    // Has to come before the renumbering, after which the removed index belongs to the next piece.
    // Removing 2 turns an edge between 1 and 3 into one between 1 and 2; its third number is the
    // order and stays.
    std::erase_if(candidate.edges, [&](const Edge& edge) { return edge[0] == piece || edge[1] == piece; });
    for (Edge& edge : candidate.edges) {
        closeGap(edge[0], piece);
        closeGap(edge[1], piece);
    }
    // A mark goes with its centre, with either end of its bond and also with the tip of its wedge.
    std::erase_if(candidate.stereo, [&](const MoleculeStereo& mark) {
        const auto* wedge = mark.wedge();
        const auto target = mark.target();
        return target[0] == piece || target[1] == piece || (wedge && wedge->tip == piece);
    });
    for (MoleculeStereo& mark : candidate.stereo)
        closeGap(mark, piece);
    return accept(std::move(candidate));
}

bool MoleculeSheet::setBond(int a, int b, int order)
{
    const int count = int(pieces.size());
    if (a == b || a < 0 || a >= count || b < 0 || b >= count || order < 0 || order > 3 || !valid())
        return false;
    const auto same = [&](const Edge& edge) { return joins(edge, a, b) && edge[2] == order; };
    // The bond is already there, so neither the order of the edges nor the marks are touched.
    if (std::any_of(edges.begin(), edges.end(), same))
        return true;
    MoleculeSheet candidate = *this;
    // The old bond goes before the new one is added, so a pair never has two. Order 0 just leaves
    // it out.
    std::erase_if(candidate.edges, [&](const Edge& edge) { return joins(edge, a, b); });
    if (order != 0)
        candidate.edges.push_back({a, b, order});
    return accept(std::move(candidate));
}

bool MoleculeSheet::setStereo(MoleculeStereo mark)
{
    if (!valid())
        return false;
    MoleculeSheet candidate = *this;
    const auto sameTarget = [&](const MoleculeStereo& other) { return other.target() == mark.target(); };
    const auto old = std::find_if(candidate.stereo.begin(), candidate.stereo.end(), sameTarget);
    const bool wanted = mark.configuration != Configuration::none;
    if (old == candidate.stereo.end()) {
        if (wanted)
            candidate.stereo.push_back(mark);
    } else if (!wanted) {
        candidate.stereo.erase(old);
    } else {
        // Keeps the stored direction, so that the comparison below recognises the same mark given
        // from the other end.
        if (old->bond)
            mark.bond = old->bond; // the same pieces, perhaps the other way round
        if (*old == mark)
            return true;
        *old = mark;
    }
    const auto bonds = candidate.adjacency();
    // A wanted mark must resolve to exactly itself; one whose projection shows another
    // configuration is refused.
    if (!bonds || (wanted && (!candidate.supports(mark, *bonds) || candidate.resolved(mark) != mark)))
        return false;

    // Some letters hang on how other groups stand.
    std::vector<MoleculeStereo> kept;
    for (const MoleculeStereo& other : candidate.stereo) {
        const bool dependent = other.configuration == Configuration::r || other.configuration == Configuration::s;
        // The new mark was checked above. Of the others, only those with a dependent letter are
        // tested for support here.
        if (sameTarget(other) || !dependent || candidate.supports(other, *bonds))
            kept.push_back(other);
    }
    candidate.stereo = std::move(kept);
    std::vector<MoleculeStereo> read;
    // The new mark is taken as it is; the others are read again and vanish if they no longer
    // resolve.
    for (const MoleculeStereo& other : candidate.stereo)
        if (const auto now = sameTarget(other) ? other : candidate.resolved(other))
            read.push_back(*now);
    candidate.stereo = std::move(read);
    if (!candidate.valid())
        return false;
    *this = std::move(candidate);
    return true;
}
