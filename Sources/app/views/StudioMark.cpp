/*
 * Draws the emblem on a child canvas that is larger than the item, so that the tail can start
 * outside the item's square. The assembly value goes through bre_studio_mark(), whose angles and
 * shares place the ring, the bead and the tail anew at each painting. Size only sets the implicit
 * size; geometryChange() then fits the canvas to the real one.
 */
#include "app/views/StudioMark.h"

#include "app/StudioMotion.h"
#include "VelariUI/Appearance/AppearanceStore.h"
#include "VelariUI/Appearance/Theme.h"
#include "VelariUI/Layout/Tokens.h"

#include <QPainter>
#include <QQuickPaintedItem>

namespace {

constexpr double side = 100;  // of the square that the figures below are laid out for
constexpr double margin = 12; // around it, which the tail crosses on its way
constexpr QPointF middle(46, 46);
constexpr double radius = 35;

QPen brush(const QBrush& ink) { return QPen(ink, VelariStroke::brand, Qt::SolidLine, Qt::RoundCap); }

class Canvas : public QQuickPaintedItem
{
public:
    explicit Canvas(StudioMark& mark) : QQuickPaintedItem(&mark), m_mark(mark)
    {
        setAntialiasing(true);
        // The colors are read while painting, so a new appearance needs a new painting.
        connect(&VelariAppearanceStore::shared(), &VelariAppearanceStore::currentChanged, this, [this] { update(); });
    }

    void paint(QPainter* painter) override;

private:
    StudioMark& m_mark;
};

void Canvas::paint(QPainter* painter)
{
    const BREStudioMark mark = bre_studio_mark(m_mark.assembly());
    // The canvas spans 124 units, 100 and a margin of 12 on either side. For an item of 50 pixels
    // it is 62 wide, which gives half a pixel per unit, and the translation puts the origin back
    // at the item's corner.
    painter->scale(width() / (side + 2 * margin), height() / (side + 2 * margin));
    painter->translate(margin, margin);

    QLinearGradient light(20, 10, 72, 84);
    light.setColorAt(0, VelariTheme::text());
    light.setColorAt(0.5, VelariTheme::accent());
    light.setColorAt(1, VelariTheme::brass());
    painter->setPen(brush(light));
    const QRectF ring(middle - QPointF(radius, radius), QSizeF(2 * radius, 2 * radius));
    // The mark's angles run clockwise, those of the painter the other way, in sixteenths of a degree.
    painter->drawArc(ring, int(std::lround(-16 * mark.start)), int(std::lround(-16 * mark.sweep)));

    painter->setPen(Qt::NoPen);
    painter->setBrush(VelariTheme::text());
    painter->drawEllipse(middle, 8.5 * mark.bead, 8.5 * mark.bead);

    // The tail slides in along the diagonal as it grows: at 0 it is a point at 103, outside the
    // square, at 0.5 it runs from 83.5 to 95, and at 1 from 64 to 87.
    const double end = 87 + 16 * (1 - mark.tail);
    const double start = end - 23 * mark.tail;
    painter->setOpacity(mark.tail);
    painter->setPen(brush(VelariTheme::accent()));
    painter->drawLine(QPointF(start, start), QPointF(end, end));
}

} // namespace

StudioMark::StudioMark(QQuickItem* parent) : QQuickItem(parent), m_canvas(new Canvas(*this))
{
    // The canvas must exist by now, since a new implicit size can resize the item and
    // geometryChange() uses it.
    setSize(StudioMotion::cueSize);
}

void StudioMark::setSize(double size)
{
    if (size == this->size())
        return;
    setImplicitSize(size, size);
    emit sizeChanged();
}

void StudioMark::setAssembly(double assembly)
{
    if (assembly == m_assembly)
        return;
    m_assembly = assembly;
    m_canvas->update();
    emit assemblyChanged();
}

void StudioMark::geometryChange(const QRectF& now, const QRectF& before)
{
    QQuickItem::geometryChange(now, before);
    const QPointF outside(width() * margin / side, height() * margin / side);
    m_canvas->setPosition(-outside);
    m_canvas->setSize({width() + 2 * outside.x(), height() + 2 * outside.y()});
}
