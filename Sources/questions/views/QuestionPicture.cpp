#include "questions/views/QuestionPicture.h"

#include "VelariUI/Pictures/ScreenPlace.h"

#include <QCoroTimer>
#include <QPointer>
#include <QQuickWindow>
#include <QSGImageNode>
#include <QtConcurrentRun>

using namespace std::chrono_literals;

namespace {

/// In pixels. Of a picture that is looked at from nearer only a part is on the screen.
constexpr double largestCopy = 4'000'000;

} // namespace

QuestionPicture::QuestionPicture(QQuickItem* parent) : QQuickItem(parent) { setFlag(ItemHasContents); }

void QuestionPicture::setPicture(const QImage& picture)
{
    if (m_picture.cacheKey() == picture.cacheKey())
        return;
    m_picture = picture;
    m_fitting.cancel();
    m_fit = {};
    m_copy = {};
    m_onlyCopy = false;
    setImplicitSize(picture.width(), picture.height());
    update();
    emit pictureChanged();
}

void QuestionPicture::setCovers(bool covers)
{
    if (m_covers == covers)
        return;
    m_covers = covers;
    update();
    emit coversChanged();
}

void QuestionPicture::geometryChange(const QRectF& now, const QRectF& before)
{
    QQuickItem::geometryChange(now, before);
    update();
}

QRectF QuestionPicture::place() const
{
    QRectF place({}, m_covers ? size() : QSizeF(m_picture.size()).scaled(size(), Qt::KeepAspectRatio));
    place.moveCenter({width() / 2, height() / 2});
    return place;
}

QRectF QuestionPicture::part() const
{
    const QSizeF whole = m_picture.size();
    QRectF part({}, m_covers ? size().scaled(whole, Qt::KeepAspectRatio) : whole);
    part.moveCenter({whole.width() / 2, whole.height() / 2});
    return part;
}

void QuestionPicture::fit(const Fit& wanted)
{
    const auto copied = [picture = m_picture, part = part().toRect(), pixels = wanted.pixels] {
        const QImage copy = picture.copy(part).scaled(pixels, Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
        return copy.convertToFormat(copy.hasAlphaChannel() ? QImage::Format_ARGB32_Premultiplied
                                                           : QImage::Format_RGB32);
    };
    m_fitting.start(wanted, [this, wanted, copied](std::stop_token stopped) -> QCoro::Task<> {
        const QCoro::Task<> rest = QCoro::sleepFor(120ms);
        co_await rest;
        if (stopped.stop_requested())
            co_return;
        if (m_onlyCopy) { // a copy of it would be blurred
            m_read();
            co_return;
        }
        const auto copying = QtConcurrent::run(copied);
        const QImage copy = co_await copying;
        if (stopped.stop_requested())
            co_return;
        m_copy = copy;
        m_fit = wanted;
        update();
        if (m_read) {
            m_picture = copy;
            m_onlyCopy = true;
            emit pictureChanged();
        }
    });
}

/// Shows the picture or its copy.
class QuestionPicture::Node : public QSGNode
{
public:
    explicit Node(QuestionPicture& item) : m_item(&item), m_image(*item.window()->createImageNode())
    {
        m_image.setOwnsTexture(true);
        m_image.setMipmapFiltering(QSGTexture::Linear);
        appendChildNode(&m_image);
        setFlag(UsePreprocess, item.window()->rendererInterface()->graphicsApi() == QSGRendererInterface::Software);
        showPicture();
    }

    void showPicture() { show(m_item->m_picture, m_item->place(), m_item->part(), QSGTexture::Linear); }

    void preprocess() override
    {
        if (!m_item)
            return;
        const ScreenPlace screen = ScreenPlace::of(*this, m_item->window()->effectiveDevicePixelRatio());
        const QRectF place = m_item->place();
        const auto pixels = [&screen](double side) { return int(std::ceil(screen.pixels * side - 0.01)); }; // no gap
        const Fit wanted{m_item->m_covers, {pixels(place.width()), pixels(place.height())}};
        if (screen.upright && m_item->m_fit == wanted) {
            const QPointF corner = screen.origin + screen.pixels * place.topLeft();
            const QPointF shift = QPointF(corner.toPoint()) - corner;
            show(m_item->m_copy, {place.topLeft() + shift / screen.pixels, QSizeF(wanted.pixels) / screen.pixels},
                 m_item->m_copy.rect(), QSGTexture::Nearest);
            return;
        }
        showPicture();
        const double count = double(wanted.pixels.width()) * wanted.pixels.height();
        if (screen.upright && count > 0 && count <= largestCopy)
            m_item->fit(wanted);
    }

private:
    /// Changes nothing that is so already, or all of it would be drawn anew.
    void show(const QImage& picture, const QRectF& place, const QRectF& part, QSGTexture::Filtering filtering)
    {
        if (std::exchange(m_shown, picture.cacheKey()) != picture.cacheKey())
            m_image.setTexture(m_item->window()->createTextureFromImage(picture, QQuickWindow::TextureHasMipmaps));
        if (m_image.rect() != place)
            m_image.setRect(place);
        if (m_image.sourceRect() != part)
            m_image.setSourceRect(part);
        if (m_image.filtering() != filtering)
            m_image.setFiltering(filtering);
    }

    QPointer<QuestionPicture> m_item;
    QSGImageNode& m_image;
    qint64 m_shown = 0;
};

QSGNode* QuestionPicture::updatePaintNode(QSGNode* old, UpdatePaintNodeData*)
{
    if (m_picture.isNull() || width() <= 0 || height() <= 0) {
        delete old;
        return nullptr;
    }
    if (!old)
        return new Node(*this);
    if (!old->flags().testFlag(QSGNode::UsePreprocess))
        static_cast<Node*>(old)->showPicture();
    return old;
}
