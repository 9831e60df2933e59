/*
 * Turns taps, drags and keys into edits of a sheet, and their outcome into messages. Every edit is
 * made on a copy, which replaces the sheet through `write` only once the sheet's own rules have
 * accepted it. Tools that need two pieces keep the first in `m_first` between taps, and replacing
 * the sheet clears it. `choose` also clears the status, so a message meant to stay has to be said
 * after it.
 */
#include "chemistry/MoleculeEditor.h"

#include "chemistry/MoleculeComparison.h"
#include "chemistry/MoleculeComposition.h"
#include "chemistry/MoleculeLayout.h"
#include "chemistry/SpatialExample.h"
#include "platform/Plane.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <numbers>

using namespace Qt::StringLiterals;
using Type = MoleculeStereo::Type;

QString MoleculeEditor::guidance() const
{
    if (m_status.message)
        return *m_status.message;
    if (m_first)
        return u"Wähle jetzt den zweiten Baustein."_s;
    // Only while no other tool is chosen; once one is, its own hint is the more useful.
    if (m_sheet.pieces.empty() && m_tool == MoleculeTool())
        return u"Wähle unten einen Baustein und setze ihn auf das Blatt."_s;
    return m_tool.hint();
}

std::vector<std::string> MoleculeEditor::inventory() const
{
    if (!m_target) {
        const auto labels = m_sheet.availablePieces();
        return {labels.begin(), labels.end()};
    }
    // Each piece on the sheet strikes out one equal label: a target of C, C and O with one C drawn
    // leaves C and O. Pieces that the target doesn't have are ignored.
    std::vector<std::string> missing = m_target->pieces;
    for (const std::string& piece : m_sheet.pieces)
        if (const auto found = std::find(missing.begin(), missing.end(), piece); found != missing.end())
            missing.erase(found);
    std::sort(missing.begin(), missing.end());
    return missing;
}

void MoleculeEditor::setSheet(MoleculeSheet sheet)
{
    if (sheet == m_sheet)
        return;
    m_sheet = std::move(sheet);
    // The index could mean another piece in the new sheet. An equal sheet returns earlier and
    // keeps the selection.
    m_first.reset();
}

void MoleculeEditor::setTarget(std::optional<MoleculeSheet> target)
{
    if (target == m_target)
        return;
    m_target = std::move(target);
    // The chosen piece may not be on offer for the new target, and the old message was about the
    // old one.
    choose({});
}

void MoleculeEditor::choose(MoleculeTool tool)
{
    m_first.reset();
    m_status = {};
    m_tool = std::move(tool);
}

bool MoleculeEditor::occupied(const QPointF& point, double zoom, std::optional<int> except) const
{
    // Distances on the sheet times the zoom are distances on the screen: 20 units at zoom 2 are
    // 40, within the spacing of 44, so the place is taken. `except` keeps a dragged piece from
    // blocking itself.
    for (int i = 0; i < int(m_sheet.points.size()); ++i)
        if (i != except && zoom * plane::distance(m_sheet.points[std::size_t(i)], point) <= spacing)
            return true;
    return false;
}

void MoleculeEditor::tapFree(const QPointF& point, double zoom)
{
    const auto* place = m_tool.as<MoleculeTool::Place>();
    const auto offered = inventory();
    // Without a piece to place, or once the target needs no more of it, a tap on the empty sheet
    // puts the tool away.
    if (!place || std::find(offered.begin(), offered.end(), place->piece) == offered.end())
        return choose({});
    if (occupied(point, zoom))
        return say(u"Lass etwas mehr Platz zwischen den Bausteinen."_s);
    MoleculeSheet edited = m_sheet;
    // Taken over before `add`, which judges the sheet as a whole.
    if (m_target)
        edited.polymer = m_target->polymer;
    if (!edited.add(place->piece, point))
        return say(u"Kein weiterer Baustein möglich."_s);
    write(std::move(edited));
    // One choice places one piece. The refusals above return earlier and keep the tool for another
    // try.
    choose({});
}

/// Remembers the first of two pieces. Gives it back with the second, unless that is the same one.
std::optional<int> MoleculeEditor::pickPair(int piece)
{
    // The second tap empties `m_first` and hands back the first piece even if it was the same one.
    // For Connect the caller compares the two, so tapping a piece twice just deselects it.
    const auto first = std::exchange(m_first, std::nullopt);
    if (!first)
        m_first = piece;
    return first;
}

void MoleculeEditor::tapPiece(int piece)
{
    if (piece < 0 || piece >= int(m_sheet.pieces.size()))
        return;
    m_status = {};
    MoleculeSheet edited = m_sheet;
    if (m_tool.as<MoleculeTool::Connect>()) {
        if (const auto first = pickPair(piece); first && first != piece)
            tapBond(*first, piece);
    } else if (const auto* label = m_tool.as<MoleculeTool::Label>()) {
        if (edited.setStereo({Type::center, piece, std::nullopt, label->configuration}))
            writeStereo(std::move(edited));
        else
            say(u"R/S braucht ein unterstütztes Zentrum mit vier verschiedenen Gruppen."_s);
    } else if (const auto* wedge = m_tool.as<MoleculeTool::Wedge>()) {
        // The first tap names the centre, the second the tip. If the projection is refused the
        // tool stays, but the centre has to be picked again.
        const auto center = pickPair(piece);
        if (!center)
            return;
        if (!edited.project(*center, piece, wedge->toward))
            return say(u"R/S ist unklar. Prüfe Zentrum, Einfachbindung und räumliche Anordnung."_s);
        // Has to come before `writeStereo`, whose message about lost marks it would otherwise wipe
        // out.
        choose({});
        writeStereo(std::move(edited));
    } else if (m_tool.as<MoleculeTool::Erase>() && edited.remove(piece)) {
        write(std::move(edited));
    }
}

// Also the second half of connecting two pieces, which need not have a bond yet.
void MoleculeEditor::tapBond(int a, int b)
{
    m_first.reset();
    m_status = {};
    MoleculeSheet edited = m_sheet;
    if (const auto* connect = m_tool.as<MoleculeTool::Connect>()) {
        if (!edited.setBond(a, b, connect->order))
            return say(u"Diese Bindung überschreitet die verfügbare Wertigkeit."_s);
    } else if (const auto* label = m_tool.as<MoleculeTool::Label>()) {
        if (!edited.setStereo({Type::alkene, std::nullopt, std::array{a, b}, label->configuration}))
            return say(u"E/Z braucht eine unterstützte Doppelbindung mit unterscheidbaren Gruppen."_s);
        // Said before `writeStereo`, so that a notice about removed marks replaces it.
        if (label->configuration != MoleculeStereo::Configuration::none)
            say(u"Die Kennzeichnung gilt unabhängig von der Position auf dem Blatt."_s);
    } else if (m_tool.as<MoleculeTool::Planar>()) {
        if (!edited.project(a, b))
            return say(u"E/Z ist unklar. Prüfe die Doppelbindung und die Stellung der Gruppen."_s);
        // Comes only after success, so a refused reading keeps the tool while the pieces are
        // moved.
        choose({});
    } else if (!m_tool.as<MoleculeTool::Erase>() || !edited.setBond(a, b, 0)) {
        return;
    }
    writeStereo(std::move(edited));
}

void MoleculeEditor::drop(int piece, const QPointF& point, double zoom)
{
    if (!m_tool.as<MoleculeTool::Select>())
        return;
    if (occupied(point, zoom, piece))
        return say(u"Diese Stelle ist belegt."_s);
    MoleculeSheet edited = m_sheet;
    if (!edited.move(piece, point))
        return;
    m_status = {};
    // `move` succeeds even if marks were lost on the way, so only comparing their number with the
    // sheet from before reveals it. That works only until `write` replaces that sheet.
    if (edited.stereo.size() < m_sheet.stereo.size())
        say(u"Räumliche Zuordnung unklar. Kennzeichnung entfernt."_s);
    write(std::move(edited));
}

void MoleculeEditor::write(MoleculeSheet edited) { setSheet(std::move(edited)); }

/// Says so when the edit took marks along that nobody asked to take away.
void MoleculeEditor::writeStereo(MoleculeSheet edited)
{
    // Counts the marks whose atom or bond carries none after the edit; a mark that only changed
    // its letter isn't counted. The old sheet must still be in place here.
    const auto dropped = std::count_if(m_sheet.stereo.begin(), m_sheet.stereo.end(), [&](const MoleculeStereo& before) {
        return std::none_of(edited.stereo.begin(), edited.stereo.end(), [&](const MoleculeStereo& now) {
            return now.atom == before.atom && now.bond == before.bond;
        });
    });
    // With a default label as the tool, one lost mark is the one that was tapped and goes without
    // a message; a second one is reported. With other tools even one is.
    const bool asked = m_tool == MoleculeTool{MoleculeTool::Label{}};
    if (dropped > (asked ? 1 : 0))
        say(u"Abhängige Stereomarkierungen sind nicht mehr eindeutig und wurden entfernt."_s);
    write(std::move(edited));
}

QPointF MoleculeEditor::freePoint(double zoom, const QRectF& seen) const
{
    // At least 1.1 times the spacing on the screen, so points of neighbouring rings don't block
    // each other: 48.4 units at zoom 1, 96.8 at zoom 0.5, unless the span of the layout is larger.
    const double step = std::max(MoleculeLayout::span, 1.1 * spacing / zoom);
    const QPointF last = m_sheet.points.empty() ? QPointF() : m_sheet.points.back();
    const QPointF start = seen.contains(last) ? last : seen.center();
    // A row goes up and down: in a straight one, a piece would lie on the bonds between its neighbours.
    const double slope = (m_sheet.points.size() % 2 == 0 ? -1 : 1) * std::numbers::pi / 6;
    std::optional<QPointF> unseen;
    // Twenty rings are searched for a free place that is seen, and the first free one out of sight
    // is kept in reserve. The search goes on past them until there is one, so `unseen` is set
    // after the loop.
    for (int ring = 0; ring < 20 || !unseen; ++ring) { // a sheet holds few pieces, so some ring has room
        // Ring 0 is the starting point alone, ring 1 has 8 points, ring 2 has 16.
        const int parts = std::max(8 * ring, 1);
        for (int part = 0; part < parts; ++part) {
            const double angle = slope + 2 * std::numbers::pi * part / parts;
            const QPointF point = start + ring * step * QPointF(std::cos(angle), std::sin(angle));
            if (occupied(point, zoom))
                continue;
            if (seen.contains(point))
                return point;
            if (!unseen)
                unseen = point;
        }
    }
    return *unseen;
}

int MoleculeEditor::nextPiece(int piece, const QPointF& direction) const
{
    int next = -1;
    double nearest = std::numeric_limits<double>::infinity();
    for (int i = 0; i < int(m_sheet.points.size()); ++i) {
        const QPointF way = m_sheet.points[std::size_t(i)] - m_sheet.points[std::size_t(piece)];
        const double ahead = QPointF::dotProduct(way, direction);
        const double aside = std::abs(way.x() * direction.y() - way.y() * direction.x());
        // Takes pieces up to about 63° off the direction and counts distance aside double. To the
        // right, a piece at (100, 0) scores 100 and beats a nearer one at (40, 40), which scores
        // 120. The piece itself has `ahead` 0 and drops out; its index must be valid.
        if (ahead > 0 && ahead >= aside / 2 && ahead + 2 * aside < nearest) {
            nearest = ahead + 2 * aside;
            next = i;
        }
    }
    return next;
}

void MoleculeEditor::changePolymer()
{
    MoleculeSheet switched = m_sheet;
    switched.polymer = !switched.polymer;
    if (const auto issue = switched.polymerIssue())
        return say(*issue);
    // A named issue returns before this and keeps the tool. From here on the tool is put away,
    // whether or not the switch succeeds.
    choose({});
    if (switched.valid())
        write(std::move(switched));
    else
        say(u"Diese Struktur kann hier keine Wiederholeinheit sein."_s);
}

void MoleculeEditor::grade()
{
    choose({});
    const auto issue = m_sheet.validationIssue();
    if (!m_target) {
        // Built even if there is an issue, but shown only without one.
        const QString known = formattedFormula(QString::fromStdString(formula(m_sheet)))
                              + u" · Bindungszahlen und Zusammenhang stimmen."_s;
        return say(issue.value_or(known), !issue);
    }
    const auto same = comparison(m_sheet, *m_target);
    // `same` has three outcomes: none isn't equal to true, and `!same` below means none, not
    // false. Missing pieces and faults of the drawing are named first, as they tell more than a
    // failed comparison.
    if (same == true)
        say(u"Struktur und Kennzeichnungen stimmen."_s, true);
    else if (!inventory().empty())
        say(u"Es fehlen noch Bausteine."_s);
    else if (issue)
        say(*issue);
    else if (!same)
        say(u"Die Zuordnung ist nicht eindeutig. Bitte gemeinsam prüfen."_s);
    else
        say(u"Prüfe die Anordnung, die Bindungen und die Stereochemie."_s);
}
