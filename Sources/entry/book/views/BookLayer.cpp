#include "entry/book/views/BookLayer.h"

#include "entry/book/BookLeaf.h"
#include "entry/book/views/BookDrawing.h"
#include "entry/book/views/EntryWave.h"
#include "VelariUI/Appearance/Alpha.h"
#include "VelariUI/Pictures/SoftShape.h"

#include <QPainter>
#include <QtConcurrent>

namespace {

// The shadow of the plate, in pixels.
constexpr double softness = 10, drop = 8;

/// The picture of the open book, with its shadow.
QFuture<QImage> readArtwork()
{
    return QtConcurrent::run([] { return QImage(QStringLiteral(":/Entry/TavvelBook.webp")); });
}

/// What a layer can cover, whichever way leaf and ribbon swing.
QRectF room(BookLayer::Part part, double unit)
{
    const double shadow = unit > 0 ? (2 * softness + drop) / unit : 0; // which is as soft around a small book
    switch (part) {
    case BookLayer::Plate: return EntryWave::path({}, 0).boundingRect().adjusted(-shadow, -shadow, shadow, shadow);
    case BookLayer::Pages: return BookLeaf::artwork;
    case BookLayer::Leaf: return {80, 40, 660, 520};
    case BookLayer::Ribbon: return {220, 520, 290, 320};
    }
    return {};
}

void paintPlate(QPainter& painter, double unit, bool lying)
{
    constexpr double darkness = 0.39; // of its shadow
    const QPointF down = lying ? QPointF(drop / unit, 0) : QPointF(0, drop / unit);
    paintSoftly(painter, EntryWave::path({}, 0).translated(down), withAlpha(Qt::black, darkness), softness / unit);
    BookDrawing().plate(painter);
}

/// Whole pixels keep the picture sharp, and so does making it smaller in one go.
void paintPages(QPainter& painter, const QImage& picture)
{
    if (picture.isNull())
        return;
    const QSize size = painter.transform().mapRect(BookLeaf::artwork).size().toSize();
    painter.resetTransform(); // in which a painted item also has the scale of its screen
    painter.drawImage(0, 0, picture.scaled(size, Qt::IgnoreAspectRatio, Qt::SmoothTransformation));
}

} // namespace

BookLayer::BookLayer(QQuickItem* parent) : QQuickPaintedItem(parent) { setAntialiasing(true); }

void BookLayer::setPart(Part part)
{
    if (part == m_part)
        return;
    m_part = part;
    if (part == Pages) // while the page around it still appears
        m_artwork = readArtwork();
    place();
}

void BookLayer::setUnit(double unit)
{
    if (unit == m_unit)
        return;
    m_unit = unit;
    place();
}

void BookLayer::setTime(double time)
{
    if (time == m_time)
        return;
    const bool turned = m_part == Ribbon || BookOpening::pages(time) != BookOpening::pages(m_time);
    m_time = time;
    if (turned)
        update();
    emit changed();
}

void BookLayer::place()
{
    const QRectF room = ::room(m_part, m_unit);
    const QRect place = QRectF(room.topLeft() * m_unit, room.size() * m_unit).toAlignedRect();
    setPosition(place.topLeft());
    setSize(place.size());
    update();
    emit changed();
}

void BookLayer::paint(QPainter* painter)
{
    painter->translate(-position());
    painter->scale(m_unit, m_unit);
    switch (m_part) {
    case Plate: return paintPlate(*painter, m_unit, m_lying);
    case Pages: return paintPages(*painter, m_artwork.result());
    case Leaf: return BookDrawing().leaf(*painter, BookOpening::pages(m_time));
    case Ribbon: return BookDrawing().bookmark(*painter, m_time < 0 ? std::nullopt : std::optional(m_time));
    }
}
