/*
 * Draws a picture scaled into an item, covering it or fitting inside, with round corners if
 * wanted. The setters note what has changed and call `update`; `updatePaintNode` then passes a
 * snapshot of the item to its `Node`. Before a rendering `preprocess` works out how many screen
 * pixels the picture takes and shows the scaled copy if it was made for just that, else the
 * picture itself or the older copy stretched. Where a fitting copy is missing it queues a call of
 * `fit`, which scales on another thread, stores the copy and calls `update`, so that the next
 * round finds it.
 */
#include "questions/views/QuestionPicture.h"

#include "VelariUI/Pictures/ScreenPlace.h"
#include "VelariUI/Surfaces/ClipCorners.h"

#include <QCoroTimer>
#include <QGuiApplication>
#include <QPointer>
#include <QQuickWindow>
#include <QSGImageNode>
#include <QtConcurrentRun>

#include <map>
#include <optional>

using namespace std::chrono_literals;

namespace {

/// In pixels. Of a picture that is looked at from nearer only a part is on the screen.
constexpr double largestCopy = 4'000'000;

/// The part of a picture with round corners that lies in one of them.
QImage roundCorner(const QImage& picture, const QRect& corner, const QRectF& frame, double radius)
{
    QImage part = picture.copy(corner).convertToFormat(QImage::Format_ARGB32_Premultiplied);
    // The cut-out begins at 0,0, so the frame moves along: for a corner that begins at 90,0 a
    // frame from 0,0 starts at -90,0.
    cutRound(part, frame.translated(-corner.topLeft()), radius, false);
    return part;
}

} // namespace

QuestionPicture::QuestionPicture(QQuickItem* parent) : QQuickItem(parent) { setFlag(ItemHasContents); }

void QuestionPicture::setPicture(const QImage& picture)
{
    // This compares the identity of the image data, not the pixels: an equal picture loaded anew
    // counts as another one.
    if (m_picture.cacheKey() == picture.cacheKey())
        return;
    m_picture = picture;
    // A copy still in the making shows the former picture and must not arrive after this.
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

bool QuestionPicture::hasCard() const
{
    return window() && window()->rendererInterface()->graphicsApi() != QSGRendererInterface::Software;
}

bool QuestionPicture::isRounded() const
{
    // With a card the corners are cut from whatever is shown. Without one they are cut only from a
    // copy, and that has to be made for the present size.
    return m_radius > 0 && (hasCard() ? !m_picture.isNull() : !m_copy.isNull() && m_fit.size == size());
}

void QuestionPicture::itemChange(ItemChange change, const ItemChangeData& data)
{
    QQuickItem::itemChange(change, data);
    if (change == ItemSceneChange)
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
    // A picture of 400 x 200 in an item of 100 x 100 gets 100 x 50, moved down by 25; one that
    // covers gets all of the item.
    QRectF place({}, m_covers ? size() : QSizeF(m_picture.size()).scaled(size(), Qt::KeepAspectRatio));
    place.moveCenter({width() / 2, height() / 2});
    return place;
}

QRectF QuestionPicture::part() const
{
    const QSizeF whole = m_picture.size();
    // Here the item is scaled into the picture, which gives the largest part with the item's
    // proportions. For an item of 100 x 100 a picture of 400 x 200 gives 200 x 200, starting at
    // 100,0.
    QRectF part({}, m_covers ? size().scaled(whole, Qt::KeepAspectRatio) : whole);
    part.moveCenter({whole.width() / 2, whole.height() / 2});
    if (m_keepsTop)
        part.moveTop(0);
    return part;
}

void QuestionPicture::fit(const Fit& wanted)
{
    // Picture and part are taken by value: the scaling runs on another thread, while the item may
    // change.
    const auto copied = [picture = m_picture, part = part().toRect(), pixels = wanted.pixels] {
        const QImage copy = picture.copy(part).scaled(pixels, Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
        return copy.convertToFormat(copy.hasAlphaChannel() ? QImage::Format_ARGB32_Premultiplied
                                                           : QImage::Format_RGB32);
    };
    m_fitting.start(wanted, [this, wanted, copied](std::stop_token stopped) -> QCoro::Task<> {
        // A request that is stopped during this pause costs no scaling. After both waits the token
        // is asked before any member of the item is used.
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
            // The item lets go of the large picture here. From now on picture and copy have the
            // same cache key and so share one texture.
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
    explicit Node(QuestionPicture& item)
        : m_window(*item.window()), m_software(!item.hasCard()), m_canBeRounded(item.m_radius > 0)
    {
        for (int row = 0; row < 3; ++row)
            for (int column = 0; column < 3; ++column)
                if ((row == 1 && column == 1) || m_canBeRounded)
                    m_pieces.push_back({column, row, m_window.createImageNode(), nullptr});
        for (const Piece& piece : m_pieces) {
            piece.image->setMipmapFiltering(QSGTexture::Linear);
            appendChildNode(piece.image);
        }
        // Without this flag `preprocess` would not be called.
        setFlag(UsePreprocess);
        follow(item);
        showPicture();
    }

    bool canBeRounded() const { return m_canBeRounded; }

    /// A graphics card is served by a thread of its own, which draws this while the item may change already.
    void follow(QuestionPicture& item)
    {
        m_item = &item;
        m_seen = {.picture = item.m_picture,
                  .place = item.place(),
                  .part = item.part(),
                  .copy = item.m_copy,
                  .fit = item.m_fit,
                  .next = {item.m_covers, item.m_keepsTop, {}, item.size()},
                  .radius = std::min({item.m_radius, item.width() / 2, item.height() / 2}),
                  .rounded = item.isRounded()};
        m_asked = {};
    }

    void preprocess() override
    {
        const ScreenPlace screen = ScreenPlace::of(*this, m_window.effectiveDevicePixelRatio());
        const QRectF& place = m_seen.place;
        const double radius = screen.pixels * m_seen.radius;
        // 100.2 pixels become 101, while 100.005, hardly more than a rounding error, stays 100.
        const auto pixels = [&screen](double side) { return int(std::ceil(screen.pixels * side - 0.01)); }; // no gap
        Fit wanted = m_seen.next;
        wanted.pixels = {pixels(place.width()), pixels(place.height())};
        if (screen.upright && m_seen.fit == wanted) {
            const QPointF corner = screen.origin + screen.pixels * place.topLeft();
            // The corner is moved to a whole pixel, so that the pixels of the copy meet those of
            // the screen. At 10.3 the shift is -0.3 pixels, which at a scale of 1.5 is -0.2 in the
            // item.
            const QPointF shift = QPointF(corner.toPoint()) - corner;
            const QSize seen = radius > 0 ? (screen.pixels * place.size()).toSize() : wanted.pixels;
            show(m_seen.copy, {place.topLeft() + shift / screen.pixels, QSizeF(seen) / screen.pixels}, QRect({}, seen),
                 m_software ? QSGTexture::Nearest : QSGTexture::Linear, radius);
            return;
        }
        if (m_software && m_seen.rounded) // nobody else cuts the corners now
            show(m_seen.copy, place, m_seen.copy.rect(), QSGTexture::Linear, radius);
        else
            showPicture();
        const double count = double(wanted.pixels.width()) * wanted.pixels.height();
        // Up to 2000 x 2000 pixels get a copy. The exchange stands last, so a fit is noted as
        // asked for only when it is requested, and the same one isn't requested again with every
        // rendering.
        if (screen.upright && count > 0 && count <= largestCopy && std::exchange(m_asked, wanted) != wanted)
            QMetaObject::invokeMethod(
                qGuiApp,
                [item = m_item, wanted] {
                    // By the time this runs on the application's thread the item may have been
                    // destroyed.
                    if (item)
                        item->fit(wanted);
                },
                Qt::QueuedConnection);
    }

private:
    struct Piece {
        int column, row;
        // The node tree owns this and deletes it with its parent; the textures are owned by the
        // smart pointers here.
        QSGImageNode* image;
        std::unique_ptr<QSGTexture> corner; ///< what it shows while it is one
    };
    /// The item as it was when it was last drawn anew.
    struct Seen {
        QImage picture;
        QRectF place, part;
        QImage copy;
        Fit fit;  ///< of the copy
        Fit next; ///< of another one, apart from its pixels
        double radius = 0;
        bool rounded = false;
    };

    void showPicture()
    {
        // Without a card a clip around it cuts the corners: smoothed pieces would have seams.
        const double scale = m_software ? 0 : m_seen.part.width() / m_seen.place.width();
        // The radius is needed in pixels of the picture: where 400 of them are shown on a width of
        // 100, a radius of 10 becomes 40.
        show(m_seen.picture, m_seen.place, m_seen.part, QSGTexture::Linear, scale * m_seen.radius);
    }

    std::unique_ptr<QSGTexture> textureOf(const QImage& picture) const
    {
        return std::unique_ptr<QSGTexture>(m_window.createTextureFromImage(picture, QQuickWindow::TextureHasMipmaps));
    }

    /// Changes nothing that is so already, or all of it would be drawn anew.
    void show(const QImage& picture, const QRectF& place, const QRectF& part, QSGTexture::Filtering filtering,
              double radius)
    {
        if (std::exchange(m_shown, picture.cacheKey()) != picture.cacheKey()) {
            auto& texture = m_textures[m_shown];
            if (!texture)
                texture = textureOf(picture);
            // The pieces get the new texture before unused ones are erased, so none is left
            // pointing at a deleted one. The corner pieces now have the whole picture as well, and
            // `m_cut` is emptied below to have them cut again.
            for (const Piece& piece : m_pieces)
                piece.image->setTexture(texture.get());
            std::erase_if(m_textures, [this](const auto& known) {
                return known.first != m_seen.picture.cacheKey() && known.first != m_seen.copy.cacheKey();
            });
            m_cut = {};
        }
        // A radius of 7.3 in a part 100 wide gives columns at 0, 8, 92 and 100. With a radius of 0
        // the edge is 0 too: the middle piece takes everything and outer ones are empty.
        const double edge = std::min({std::ceil(radius), std::floor(part.width() / 2), std::floor(part.height() / 2)});
        const double right = place.width() / part.width(), down = place.height() / part.height();
        const std::array columns{0.0, edge, part.width() - edge, part.width()};
        const std::array rows{0.0, edge, part.height() - edge, part.height()};
        const bool cut = radius > 0 && std::exchange(m_cut, {part, radius}) != std::pair(part, radius);
        for (Piece& piece : m_pieces) {
            const auto column = std::size_t(piece.column), row = std::size_t(piece.row);
            QRectF source(QPointF(columns[column], rows[row]), QPointF(columns[column + 1], rows[row + 1]));
            // This is mapped before `source` moves to its position in the picture, because the
            // place begins where the part does.
            const QRectF rect = QTransform(right, 0, 0, down, place.left(), place.top()).mapRect(source);
            source.translate(part.topLeft());
            if (radius > 0 && piece.column != 1 && piece.row != 1) {
                // With a pixel more on each side it is smoothed like its neighbours.
                const QRect corner = source.toAlignedRect().adjusted(-1, -1, 1, 1) & picture.rect();
                if (cut) {
                    auto texture = textureOf(roundCorner(picture, corner, part, radius));
                    // The next line frees the former corner, so the piece has to be given the new
                    // one first.
                    piece.image->setTexture(texture.get());
                    piece.corner = std::move(texture);
                }
                source.translate(-corner.topLeft());
            }
            if (piece.image->rect() != rect)
                piece.image->setRect(rect);
            if (piece.image->sourceRect() != source)
                piece.image->setSourceRect(source);
            if (piece.image->filtering() != filtering)
                piece.image->setFiltering(filtering);
        }
    }

    QQuickWindow& m_window;
    const bool m_software, m_canBeRounded;
    QPointer<QuestionPicture> m_item; ///< used only where it lives
    Seen m_seen;
    std::optional<Fit> m_asked; ///< for this copy
    std::vector<Piece> m_pieces;
    std::map<qint64, std::unique_ptr<QSGTexture>> m_textures; ///< of the picture and its copy
    qint64 m_shown = 0;                                       ///< which of them
    std::pair<QRectF, double> m_cut;                          ///< how the corners were made
};

// `old` is what this returned last time, or null. The item's own thread waits during this call, so
// its members may be read here.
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
    node->follow(*this);
    // This has the node drawn again, and with that `preprocess` called, though no piece has
    // changed yet.
    node->markDirty(QSGNode::DirtyMaterial);
    return node;
}
