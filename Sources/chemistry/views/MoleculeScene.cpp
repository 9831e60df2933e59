/*
 * Paints a molecule in space as shaded balls and rods. The picture gives the shapes for a pose and
 * a size, and draw() paints them in that order, later ones over earlier ones. A repaint follows
 * when the space turns or is replaced, when the appearance changes and when symbolsChanged() is
 * raised. Outlines of letters are kept in m_letters from one painting to the next.
 */
#include "chemistry/views/MoleculeScene.h"

#include "chemistry/MoleculeTool.h"
#include "Molecules/MoleculeIsotopes.h"
#include "VelariUI/Appearance/AppearanceStore.h"
#include "VelariUI/Appearance/Theme.h"
#include "VelariUI/Typography/Typography.h"

#include <QPainter>

namespace {

QColor colorOf(std::string_view atom)
{
    // Looks up the element, so that an isotope gets the same color as its other atoms.
    const std::string_view element = MoleculeIsotopes::symbol(atom);
    const auto oneOf = [&](std::initializer_list<std::string_view> some) {
        return std::find(some.begin(), some.end(), element) != some.end();
    };
    if (oneOf({"1", "2", "3", "4", "5", "6", "C", "CH", "CH2"}))
        return VelariTheme::muted();
    if (oneOf({"H", "H2O"}))
        return VelariTheme::text();
    if (oneOf({"O", "O-", "O+"}))
        return VelariTheme::rose();
    if (oneOf({"Cl", "F"}))
        return VelariTheme::success();
    if (oneOf({"N", "N+", "N-", "NH2", "NH3"}))
        return VelariTheme::sky();
    // Whatever stands in none of the lists ends up apricot.
    return oneOf({"Br", "I"}) ? VelariTheme::orchid() : VelariTheme::apricot();
}

QColor readableOn(const QColor& color)
{
    // Weighs the channels by how bright they look: pure green gives 0.7152 and gets black letters,
    // pure red 0.2126 and gets white ones.
    const double light = 0.2126 * color.redF() + 0.7152 * color.greenF() + 0.0722 * color.blueF();
    return light > 0.48 ? Qt::black : Qt::white;
}

/// Light from the upper left makes a disc a ball.
QRadialGradient ball(const QPointF& center, double radius, const QColor& color)
{
    // The bright spot lies about 0.57 of the radius from the center, and so within the disc.
    QRadialGradient light(center, radius, center - QPointF(0.38, 0.42) * radius);
    light.setColorAt(0, color.lighter(135));
    light.setColorAt(0.45, color);
    light.setColorAt(1, color.darker(190));
    return light;
}

void drawRod(QPainter& painter, const SpatialPicture::Shape& shape)
{
    const QColor color = VelariTheme::muted();
    // The wide dark line goes first and the lighter one over it, which leaves a rim: at thickness
    // 10 the upper line is 5.5 wide, with 2.25 dark on each side.
    painter.setPen(QPen(color.darker(170), shape.thickness, Qt::SolidLine, Qt::FlatCap));
    painter.drawLine(shape.from, shape.to);
    painter.setPen(QPen(color, shape.thickness * 0.55, Qt::SolidLine, Qt::FlatCap));
    painter.drawLine(shape.from, shape.to);
}

} // namespace

MoleculeScene::MoleculeScene(QQuickItem* parent) : QQuickPaintedItem(parent)
{
    setAntialiasing(true);
    connect(&VelariAppearanceStore::shared(), &VelariAppearanceStore::currentChanged, this, [this] { update(); });
    connect(this, &MoleculeScene::symbolsChanged, this, [this] { update(); });
}

void MoleculeScene::setSpace(MoleculeSpaceController* space)
{
    if (!m_space.change(space, this))
        return;
    if (space)
        connect(space, &MoleculeSpaceController::turned, this, [this] { update(); });
    update();
    emit spaceChanged();
}

void MoleculeScene::drawAtom(QPainter& painter, const SpatialPicture::Shape& shape, const std::string& atom)
{
    const QColor color = colorOf(atom);
    painter.setPen(Qt::NoPen);
    // For an atom the thickness is the radius of the ball, for a rod the width of its line.
    painter.setBrush(ball(shape.from, shape.thickness, color));
    painter.drawEllipse(shape.from, shape.thickness, shape.thickness);
    if (!m_symbols || shape.thickness < 5)
        return;
    // A name of digits alone is written as it is, any other as display() gives it.
    const bool number = std::all_of(atom.begin(), atom.end(), [](char c) { return c >= '0' && c <= '9'; });
    const QString text = number ? QString::fromStdString(atom) : MoleculeTool::display(atom);
    // One outline for each text, made at its first use and scaled for each ball, so the text isn't
    // laid out again at every turn.
    QPainterPath& letters = m_letters[text];
    if (letters.isEmpty())
        letters.addText(0, 0, VelariTypography::heading(), text);
    const QRectF box = letters.boundingRect();
    // The tighter limit wins: at most 1.52 radii wide and 0.7 high. For radius 20 and a box of 38
    // by 14 the divisor is the larger of 25 and 20, the scale 0.8, and the letters measure 30.4 by
    // 11.2.
    const double scale = shape.thickness / std::max(box.width() / 1.52, box.height() / 0.7);
    painter.save();
    painter.translate(shape.from);
    painter.scale(scale, scale);
    // The last step acts on the letters first: their middle moves to zero, then they are scaled,
    // then carried to the ball. In another order they would sit off its center.
    painter.translate(-box.center());
    painter.fillPath(letters, readableOn(color));
    painter.restore();
}

void MoleculeScene::paint(QPainter* painter)
{
    if (m_space && m_space->picture())
        draw(*painter, *m_space->picture(), m_space->camera(), size());
}

void MoleculeScene::draw(QPainter& painter, const SpatialPicture& picture, const MoleculePose& pose, const QSizeF& size)
{
    for (const SpatialPicture::Shape& shape : picture.seen(pose, size)) {
        // A negative atom marks a rod; otherwise it is the index of the atom's name in the
        // picture.
        if (shape.atom < 0)
            drawRod(painter, shape);
        else
            drawAtom(painter, shape, picture.atoms()[std::size_t(shape.atom)]);
    }
}
