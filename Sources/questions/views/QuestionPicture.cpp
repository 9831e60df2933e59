#include "questions/views/QuestionPicture.h"

#include "VelariUI/Pictures/ScreenPlace.h"
#include "VelariUI/Surfaces/ClipCorners.h"

#include <QCoroTimer>
#include <QPointer>
#include <QQuickWindow>
#include <QSGImageNode>
#include <QtConcurrentRun>

using namespace std::chrono_literals;

namespace {

/// In pixels. Of a picture that is looked at from nearer only a part is on the screen.
constexpr double largestCopy = 4'000'000;

/// The part of a picture with round corners that lies in one of them.
QImage roundCorner(const QImage& picture, const QRect& corner, const QRectF& frame, double radius)
{
    QImage part = picture.copy(corner).convertToFormat(QImage::Format_ARGB32_Premultiplied);
    cutRound(part, frame.translated(-corner.topLeft()), radius, false);
    return part;
}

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
    emit roundedChanged();
}

void QuestionPicture::setCovers(bool covers)
{
    if (m_covers == covers)
        return;
    m_covers = covers;
    update();
    emit coversChanged();
}

void QuestionPicture::setKeepsTop(bool keepsTop)
{
    if (m_keepsTop == keepsTop)
        return;
    m_keepsTop = keepsTop;
    update();
    emit coversChanged();
}

void QuestionPicture::setRadius(double radius)
{
    if (m_radius == radius)
        return;
    m_radius = radius;
    update();
    emit roundedChanged();
}

void QuestionPicture::geometryChange(const QRectF& now, const QRectF& before)
{
    QQuickItem::geometryChange(now, before);
    update();
    if (now.size() != before.size())
        emit roundedChanged();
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
    if (m_keepsTop)
        part.moveTop(0);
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
        emit roundedChanged();
    });
}

/// Shows the picture or its copy. One with round corners consists of nine pieces, in rows and columns: only its corners
/// are translucent, so nothing needs to be drawn behind the rest.
class QuestionPicture::Node : public QSGNode
{
public:
    explicit Node(QuestionPicture& item) : m_item(&item), m_canBeRounded(item.m_radius > 0)
    {
        const bool software = item.window()->rendererInterface()->graphicsApi() == QSGRendererInterface::Software;
        for (int row = 0; row < 3; ++row)
            for (int column = 0; column < 3; ++column)
                if ((row == 1 && column == 1) || (software && m_canBeRounded))
                    m_pieces.push_back({column, row, item.window()->createImageNode(), nullptr});
        for (const Piece& piece : m_pieces) {
            piece.image->setMipmapFiltering(QSGTexture::Linear);
            appendChildNode(piece.image);
        }
        setFlag(UsePreprocess, software);
        showPicture();
    }

    bool canBeRounded() const { return m_canBeRounded; }

    void showPicture() { show(m_item->m_picture, m_item->place(), m_item->part(), QSGTexture::Linear); }

    void preprocess() override
    {
        if (!m_item)
            return;
        const ScreenPlace screen = ScreenPlace::of(*this, m_item->window()->effectiveDevicePixelRatio());
        const QRectF place = m_item->place();
        const double radius = screen.pixels * std::min({m_item->m_radius, m_item->width() / 2, m_item->height() / 2});
        const auto pixels = [&screen](double side) { return int(std::ceil(screen.pixels * side - 0.01)); }; // no gap
        const Fit wanted{
            m_item->m_covers, m_item->m_keepsTop, {pixels(place.width()), pixels(place.height())}, m_item->size()};
        if (screen.upright && m_item->m_fit == wanted) {
            const QPointF corner = screen.origin + screen.pixels * place.topLeft();
            const QPointF shift = QPointF(corner.toPoint()) - corner;
            const QSize seen = radius > 0 ? (screen.pixels * place.size()).toSize() : wanted.pixels;
            show(m_item->m_copy, {place.topLeft() + shift / screen.pixels, QSizeF(seen) / screen.pixels},
                 QRect({}, seen), QSGTexture::Nearest, radius);
            return;
        }
        if (m_item->isRounded()) // nobody else cuts the corners now
            show(m_item->m_copy, place, m_item->m_copy.rect(), QSGTexture::Linear, radius);
        else
            showPicture();
        const double count = double(wanted.pixels.width()) * wanted.pixels.height();
        if (screen.upright && count > 0 && count <= largestCopy)
            m_item->fit(wanted);
    }

private:
    struct Piece {
        int column, row;
        QSGImageNode* image;
        std::unique_ptr<QSGTexture> corner; ///< what it shows while it is one
    };

    std::unique_ptr<QSGTexture> textureOf(const QImage& picture) const
    {
        return std::unique_ptr<QSGTexture>(
            m_item->window()->createTextureFromImage(picture, QQuickWindow::TextureHasMipmaps));
    }

    /// Changes nothing that is so already, or all of it would be drawn anew.
    void show(const QImage& picture, const QRectF& place, const QRectF& part, QSGTexture::Filtering filtering,
              double radius = 0)
    {
        if (std::exchange(m_shown, picture.cacheKey()) != picture.cacheKey()) {
            auto texture = textureOf(picture);
            for (const Piece& piece : m_pieces)
                piece.image->setTexture(texture.get());
            m_texture = std::move(texture);
            m_cut = {};
        }
        const double edge = std::min({std::ceil(radius), std::floor(part.width() / 2), std::floor(part.height() / 2)});
        const double right = place.width() / part.width(), down = place.height() / part.height();
        const std::array columns{0.0, edge, part.width() - edge, part.width()};
        const std::array rows{0.0, edge, part.height() - edge, part.height()};
        const bool cut = radius > 0 && std::exchange(m_cut, {part, radius}) != std::pair(part, radius);
        for (Piece& piece : m_pieces) {
            const auto column = std::size_t(piece.column), row = std::size_t(piece.row);
            QRectF source(QPointF(columns[column], rows[row]), QPointF(columns[column + 1], rows[row + 1]));
            const QRectF rect = QTransform(right, 0, 0, down, place.left(), place.top()).mapRect(source);
            source.translate(part.topLeft());
            if (radius > 0 && piece.column != 1 && piece.row != 1) {
                if (cut) {
                    auto corner = textureOf(roundCorner(picture, source.toRect(), part, radius));
                    piece.image->setTexture(corner.get());
                    piece.corner = std::move(corner);
                }
                source.moveTo(0, 0);
            }
            if (piece.image->rect() != rect)
                piece.image->setRect(rect);
            if (piece.image->sourceRect() != source)
                piece.image->setSourceRect(source);
            if (piece.image->filtering() != filtering)
                piece.image->setFiltering(filtering);
        }
    }

    QPointer<QuestionPicture> m_item;
    const bool m_canBeRounded;
    std::vector<Piece> m_pieces;
    std::unique_ptr<QSGTexture> m_texture;
    qint64 m_shown = 0;              ///< which picture that is
    std::pair<QRectF, double> m_cut; ///< how the corners were made
};

QSGNode* QuestionPicture::updatePaintNode(QSGNode* old, UpdatePaintNodeData*)
{
    auto* node = static_cast<Node*>(old);
    const bool hidden = m_picture.isNull() || width() <= 0 || height() <= 0;
    // Software drawing wouldn't know the place of pieces that come later.
    if (node && (hidden || node->canBeRounded() != (m_radius > 0))) {
        delete node;
        node = nullptr;
    }
    if (hidden)
        return nullptr;
    if (!node)
        return new Node(*this);
    if (!node->flags().testFlag(QSGNode::UsePreprocess))
        node->showPicture();
    return node;
}
