/*
 * Stands between a molecule editor and the layer that shows it: taps, drops and tools go to the
 * editor, and update() then rebuilds the lists of pieces and bonds and raises changed(). The view
 * speaks in points of the layer, the editor in points of the sheet; placeOf() leads from sheet to
 * layer, and the taps go the other way. The user's changes to the sheet run through edit(), which
 * compares it before and after to decide whether edited() is due. A drag moves only what is shown
 * until drop() hands the new place to the editor.
 */
#include "chemistry/views/MoleculeController.h"

#include "chemistry/ChemistryBridge.h"
#include "Molecules/MoleculeIsotopes.h"
#include "Molecules/MoleculePiece.h"

#include <QThreadPool>

#include <algorithm>

using namespace Qt::StringLiterals;

namespace {

QString lettersAt(const MoleculeSheet& sheet, const std::array<int, 2>& target)
{
    // A target is two indices compared exactly: a piece has -1 as the second, a bond has its lower
    // index first.
    const auto mark = std::find_if(sheet.stereo.begin(), sheet.stereo.end(),
                                   [&](const MoleculeStereo& mark) { return mark.target() == target; });
    return mark == sheet.stereo.end() ? QString() : records::textOf(mark->configuration);
}

QString spokenBond(const MoleculeSheet& sheet, const MoleculeSheet::Edge& edge, const QString& mark)
{
    // Speech counts pieces from 1: the edge between 0 and 1 with order 2 reads "Bindung zwischen 1
    // und 2, Ordnung 2".
    const auto [a, b, order] = edge;
    QString text = u"Bindung zwischen %1 und %2, Ordnung %3"_s.arg(a + 1).arg(b + 1).arg(order);
    if (!mark.isEmpty())
        text += u' ' + mark;
    if (const auto wedge = sheet.wedge(a, b))
        text += u" Keil ab %1 nach %2"_s.arg(wedge->center + 1).arg(wedge->toward ? u"vorne"_s : u"hinten"_s);
    return text;
}

// Divides the inventory in two: offers() shows what fails this test, isotopes() and isotopesOf()
// what passes it.
bool isIsotope(const std::string& piece) { return piece.starts_with('[') || piece == "D" || piece == "T"; }

} // namespace

MoleculeController::MoleculeController(QObject* parent) : QObject(parent)
{
    // Runs on a thread of the pool, so that the constructor doesn't wait for it.
    QThreadPool::globalInstance()->start(ChemistryBridge::prepare);
}

void MoleculeController::setSheet(const MoleculeSheet& sheet)
{
    // A sheet that comes back after edited() equals the held one and ends here, without stopping a
    // drag that has begun since.
    if (sheet == m_editor.sheet())
        return;
    // In another sheet the index could mean a different piece, or none.
    m_dragged = -1;
    m_editor.setSheet(sheet);
    update();
}

void MoleculeController::setTarget(const MoleculeSheet& target)
{
    m_editor.setTarget(target);
    update();
}

void MoleculeController::resetTarget()
{
    m_editor.setTarget(std::nullopt);
    update();
}

void MoleculeController::setZoom(double zoom)
{
    // exchange() stores the new zoom and gives the old one, so an unchanged zoom rebuilds nothing.
    if (std::exchange(m_zoom, zoom) != zoom)
        update();
}

void MoleculeController::setOrigin(const QPointF& origin)
{
    if (std::exchange(m_origin, origin) != origin)
        update();
}

QPointF MoleculeController::placeOf(int piece) const
{
    // With origin (10, 10) and zoom 2, the point (5, 0) lies at (20, 10). The distance of a drag
    // is measured in the layer already and is added without the zoom.
    return m_origin + m_zoom * sheet().points[std::size_t(piece)] + (piece == m_dragged ? m_distance : QPointF());
}

/// Tells all that may look different now.
void MoleculeController::update()
{
    QList<MoleculePart> pieces;
    for (int i = 0; i < int(sheet().pieces.size()); ++i) {
        MoleculePart piece{placeOf(i), MoleculeTool::display(sheet().pieces[std::size_t(i)]),
                           lettersAt(sheet(), {i, -1})};
        // Without a mark the text would end in a space, which trimmed() takes away.
        piece.spoken = u"Baustein %1, %2 %3"_s.arg(i + 1).arg(piece.text, piece.mark).trimmed();
        piece.picked = m_editor.first() == i;
        pieces.append(std::move(piece));
    }
    QList<MoleculePart> bonds;
    for (const MoleculeSheet::Edge& edge : sheet().edges) {
        // lettersAt() wants the lower index first, whichever way the edge names its ends: 4 and 2
        // are looked up as 2 and 4.
        const auto [lower, upper] = std::minmax(edge[0], edge[1]);
        const QString mark = lettersAt(sheet(), {lower, upper});
        bonds.append({(placeOf(lower) + placeOf(upper)) / 2, {}, mark, spokenBond(sheet(), edge, mark)});
    }
    // Both lists are filled before changed() goes out, so whoever hears it finds them in step with
    // the sheet.
    m_pieces.show(std::move(pieces));
    m_bonds.show(std::move(bonds));
    emit changed();
}

void MoleculeController::choose(MoleculeTool tool)
{
    m_editor.choose(std::move(tool));
    update();
}

template <class Action>
void MoleculeController::edit(Action action)
{
    // A copy, because the action changes the editor's own sheet; a reference would always equal it
    // afterwards.
    const MoleculeSheet before = sheet();
    action();
    // Only after the action, since drop() still reads m_dragged, and placeOf() with it, inside its
    // action.
    m_dragged = -1;
    update();
    // An answer doesn't depend on a change of the sheet, while edited() does.
    if (notified())
        emit answered(guidance());
    if (before != sheet())
        emit edited(sheet());
}

QString MoleculeController::placing() const
{
    const auto* place = m_editor.tool().as<MoleculeTool::Place>();
    return place ? MoleculeTool::display(place->piece) : QString();
}

int MoleculeController::bond() const
{
    const auto* connect = m_editor.tool().as<MoleculeTool::Connect>();
    return connect ? connect->order : 0;
}

QString MoleculeController::marking() const
{
    if (const auto* wedge = m_editor.tool().as<MoleculeTool::Wedge>())
        return wedge->toward ? u"Keil vorn"_s : u"Keil hinten"_s;
    if (m_editor.tool().as<MoleculeTool::Planar>())
        return u"E/Z"_s;
    const auto* label = m_editor.tool().as<MoleculeTool::Label>();
    if (!label)
        return {};
    const QString letter = records::textOf(label->configuration);
    // A label without a letter shows a minus sign, which keeps it apart from the empty text for
    // tools that mark nothing.
    return u"Stereo "_s + (letter.isEmpty() ? u"−"_s : letter);
}

void MoleculeController::label(const QString& letter)
{
    choose({MoleculeTool::Label{records::named<MoleculeStereo::Configuration>(letter.toStdString()).value()}});
}

/// Each piece once, for students with its count.
QVariantList MoleculeController::offersWhere(const std::function<bool(const std::string&)>& fits) const
{
    std::map<std::string, int> counts;
    std::vector<std::string> order;
    // The count rises before it is compared, so a piece enters the order only when first met: C,
    // O, C gives C and O with counts 2 and 1.
    for (const std::string& piece : m_editor.inventory())
        if (fits(piece) && ++counts[piece] == 1)
            order.push_back(piece);
    QVariantList offers;
    for (const std::string& piece : order) {
        const QString count = student() ? u"  × %1"_s.arg(counts[piece]) : QString();
        offers.append(
            QVariant::fromValue(MoleculeOffer{QString::fromStdString(piece), MoleculeTool::display(piece) + count}));
    }
    return offers;
}

QVariantList MoleculeController::offers() const
{
    QVariantList offers = offersWhere([](const std::string& piece) { return !isIsotope(piece); });
    std::sort(offers.begin(), offers.end(), [](const QVariant& a, const QVariant& b) {
        return a.value<MoleculeOffer>().piece < b.value<MoleculeOffer>().piece;
    });
    return offers;
}

QStringList MoleculeController::isotopes() const
{
    std::set<std::string_view> elements;
    // Kept in a variable because the set holds views, not copies, and these may point into its
    // strings.
    const auto inventory = m_editor.inventory();
    for (const std::string& piece : inventory)
        if (isIsotope(piece))
            elements.insert(MoleculeIsotopes::symbol(piece));
    QStringList symbols;
    for (const std::string_view element : elements)
        symbols.append(records::toQString(element));
    return symbols;
}

QVariantList MoleculeController::isotopesOf(const QString& element) const
{
    QVariantList offers = offersWhere([&](const std::string& piece) {
        return isIsotope(piece) && records::toQString(MoleculeIsotopes::symbol(piece)) == element;
    });
    // Lightest first; a stable sort leaves pieces of equal mass in the order of the inventory.
    std::stable_sort(offers.begin(), offers.end(), [](const QVariant& a, const QVariant& b) {
        const auto mass = [](const QVariant& offer) {
            return MoleculePiece::find(offer.value<MoleculeOffer>().piece.toStdString())->mass;
        };
        return mass(a) < mass(b);
    });
    return offers;
}

void MoleculeController::tapFree(const QPointF& point)
{
    // The reverse of placeOf(): with origin (10, 10) and zoom 2, a tap at (20, 10) is the point
    // (5, 0) of the sheet.
    edit([&] { m_editor.tapFree((point - m_origin) / m_zoom, m_zoom); });
}

void MoleculeController::tapPiece(int piece)
{
    edit([&] { m_editor.tapPiece(piece); });
}

void MoleculeController::tapBond(int bond)
{
    // `bond` is a row of the bond list, which update() fills in the order of the edges.
    const auto [a, b, order] = sheet().edges.at(std::size_t(bond));
    edit([&, a = a, b = b] { m_editor.tapBond(a, b); });
}

void MoleculeController::drag(int piece, const QPointF& distance)
{
    // Pieces move only with the selecting tool; an index outside the sheet is ignored.
    if (!selecting() || piece < 0 || piece >= int(sheet().points.size()))
        return;
    m_dragged = piece;
    // Counted from the piece's place in the sheet, so each call replaces the last distance instead
    // of adding to it.
    m_distance = distance;
    update();
}

void MoleculeController::drop()
{
    // Nothing is being dragged, perhaps because a new sheet has ended the drag.
    if (m_dragged < 0)
        return;
    // While m_dragged is set, placeOf() includes the distance, so this is where the piece is seen,
    // led back to the sheet.
    edit([&] { m_editor.drop(m_dragged, (placeOf(m_dragged) - m_origin) / m_zoom, m_zoom); });
}

void MoleculeController::changePolymer()
{
    edit([&] { m_editor.changePolymer(); });
}

void MoleculeController::grade()
{
    edit([&] { m_editor.grade(); });
}

QPointF MoleculeController::freePlace(const QRectF& seen) const
{
    // The corner loses the origin and the zoom, the size only the zoom. The point found goes back
    // into the layer below.
    const QRectF part((seen.topLeft() - m_origin) / m_zoom, seen.size() / m_zoom);
    return m_origin + m_zoom * m_editor.freePoint(m_zoom, part);
}

int MoleculeController::nextPiece(int piece, const QPointF& direction) const
{
    // The direction needs no conversion, as the origin only shifts the sheet and the zoom only
    // scales it.
    return m_editor.nextPiece(piece, direction);
}
