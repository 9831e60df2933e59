/*
 * Paints a soft green light and shares one copy of it among callers that ask for the same size.
 * The picture is painted small, enlarged and remembered in last, which does not own it: the pixels
 * live only while somebody holds what picture() returned. An item therefore puts it into m_kept
 * after painting, so that the next frame finds it again instead of painting anew.
 */
#include "entry/book/views/EntryLight.h"

#include "entry/book/views/BookDrawing.h"
#include "VelariUI/Appearance/Alpha.h"
#include "VelariUI/Appearance/Appearance.h"
#include "VelariUI/Surfaces/GlassOutline.h"

#include <QMutex>
#include <QPainter>

namespace {

constexpr int reduction = 4; // painted so much smaller: there is nothing in it but soft light

QImage paintLight(QSize size)
{
    const BookDrawing book;
    const QColor ambient = VelariAppearance::fromRawValue(QStringLiteral("lagoon"))->ambient();
    const QColor bright = QColor::fromRgbF(0.58F * book.mint.redF() + 0.42F * book.jade.redF(),
                                           0.58F * book.mint.greenF() + 0.42F * book.jade.greenF(),
                                           0.58F * book.mint.blueF() + 0.42F * book.jade.blueF());
    QImage picture(size, QImage::Format_RGB32);
    QPainter painter(&picture);
    const double wide = size.width(), high = size.height(), longer = std::max(wide, high);
    painter.fillRect(picture.rect(), BookDrawing::gradient({book.jade, book.deep, ambient}, {0, 0}, {wide, high}));

    // The share sets both radius and opacity: in a picture of 250 × 150 pixels, 0.72 gives a
    // radius of 180 and an opacity of 0.72.
    const auto glow = [&](QPointF center, double share, const QColor& middle) {
        QRadialGradient light(center, share * longer);
        light.setStops({{0, bright}, {0.5, middle}, {1, Qt::transparent}});
        painter.setOpacity(share);
        painter.fillRect(picture.rect(), light);
    };
    glow({-0.06 * wide, 0.03 * high}, 0.72, withAlpha(book.jade, 0.72));
    glow({1.1 * wide, 0.77 * high}, 0.56, book.jade);
    return picture;
}

QMutex mutex;                    // each window may draw in a thread of its own
std::weak_ptr<const QImage> last; // the same one is asked for in every frame

} // namespace

EntryLight::Picture EntryLight::picture(QSize size)
{
    const QMutexLocker lock(&mutex);
    Picture picture = last.lock();
    // One size is remembered at a time. A request for another replaces it, while earlier holders
    // keep theirs.
    if (!picture || picture->size() != size) {
        // A side of 1 pixel divided by 4 rounds to 0, so expandedTo leaves at least one pixel to
        // paint on.
        picture = std::make_shared<const QImage>(paintLight((size / reduction).expandedTo({1, 1}))
                                                     .scaled(size, Qt::IgnoreAspectRatio, Qt::SmoothTransformation)
                                                     .convertToFormat(QImage::Format_ARGB32_Premultiplied));
        last = picture;
    }
    return picture;
}

EntryLight::EntryLight(QQuickItem* parent) : PassingPicture(parent)
{
    setAntialiasing(true);
    connect(this, &EntryLight::insetChanged, this, [this] { update(); });
}

void EntryLight::paint(QPainter* painter)
{
    const QSize size = this->size().toSize();
    const QRectF lit =
        QRectF({}, this->size()).adjusted(m_inset.width(), m_inset.height(), -m_inset.width(), -m_inset.height());
    if (size.isEmpty())
        return;
    const Picture light = picture(size);
    painter->fillPath(VelariGlass::outline(lit), *light);
    m_kept = light;
}
