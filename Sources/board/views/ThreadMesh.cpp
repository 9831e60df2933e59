#include "board/views/ThreadMesh.h"

#include "board/cards/CreatorMotion.h"
#include "board/surface/CreatorCardEdge.h"

#include <numbers>

namespace {

constexpr double farAway = 40; // further from a card than the samples of a thread lie apart

using Line = std::vector<QPointF>;

const std::vector<double> dashes{3, 3.5}; // of threads that aren't there yet

/// How far places lie from the cards. Places that are asked for one after another mostly lie close together, so the few
/// cards around them are kept.
class CardClearance
{
public:
    explicit CardClearance(const std::vector<CreatorContactFloor>& cards) : m_cards(cards.begin(), cards.end()) {}

    double operator()(QPointF place)
    {
        if (!holds(m_area, place)) {
            constexpr double step = 64;
            m_area = centered(place, {2 * step, 2 * step});
            m_near.clear();
            for (std::size_t card = 0; card < m_cards.size(); ++card)
                if (touches(grown(m_cards[card].bounds(), farAway), m_area))
                    m_near.push_back(card);
        }
        double clear = farAway;
        for (const std::size_t card : m_near)
            clear = std::min(clear, m_cards[card].distance(place));
        return clear;
    }

private:
    std::vector<CreatorCardEdge> m_cards;
    QRectF m_area{0, 0, -1, -1};
    std::vector<std::size_t> m_near; ///< cards that matter to places in the area
};

/// A straight part of a thread between the cards.
class Passage
{
public:
    Passage(QPointF from, QPointF to, const InkMesh::Clearance& clearance)
        : m_from(from),
          m_to(to),
          m_clear{clearance(from), clearance(from + 0.25 * (to - from)), clearance((from + to) / 2),
                  clearance(from + 0.75 * (to - from)), clearance(to)}
    {
    }

    /// Whether a card hides all of it.
    bool isHidden() const { return std::ranges::max(m_clear) < -margin(); }
    /// Into how many pieces it has to be cut to end exactly at the round corners of cards.
    int pieces() const
    {
        constexpr double finest = 4, most = 2000; // a stranger's project may have cards at the end of the world
        return isHidden() || isFree() || isEven() ? 1 : int(std::min(std::ceil(distance(m_from, m_to) / finest), most));
    }

private:
    /// How far from all edges the places have to lie so that there is none between them, nor across the line.
    double margin() const { return (threadWidth + 4) / 2 + 2.5 + distance(m_from, m_to) / 8; }
    bool isFree() const { return std::ranges::min(m_clear) > margin(); }
    /// Whether the distance from the cards changes evenly from one end to the other, as along a straight edge.
    bool isEven() const
    {
        const auto fits = [&](std::size_t i) {
            return std::abs(m_clear[i] - std::lerp(m_clear.front(), m_clear.back(), double(i) / 4)) < 0.05;
        };
        return fits(2) && fits(1) && fits(3);
    }

    QPointF m_from, m_to;
    std::array<double, 5> m_clear; ///< how far places that lie evenly apart are from the cards
};

/// The parts of a line in a window that can be seen, cut so short near cards that they end exactly at their round
/// corners. Dashed lines go on under cards, or their dashes would move.
std::vector<Line> drawnParts(const Line& line, const QRectF& window, const InkMesh::Clearance& clearance, bool dashed)
{
    std::vector<std::optional<Passage>> passages(1); // none outside the window
    for (std::size_t i = 0; i + 1 < line.size(); ++i)
        passages.push_back(touches(window, spanned(line[i], line[i + 1]))
                               ? std::optional<Passage>({line[i], line[i + 1], clearance})
                               : std::nullopt);
    passages.emplace_back();

    const auto isSeen = [&](const auto& passage) { return passage && (dashed || !passage->isHidden()); };
    std::vector<Line> parts;
    bool inside = false;
    for (std::size_t i = 0; i + 1 < line.size(); ++i) {
        // What is seen keeps its neighbours, which have a say in how it ends.
        const auto* passage = &passages[i + 1];
        if (!*passage || std::none_of(passage - 1, passage + 2, isSeen)) {
            inside = false;
            continue;
        }
        if (!std::exchange(inside, true))
            parts.push_back({line[i]});
        const int pieces = (*passage)->pieces();
        for (int piece = 1; piece <= pieces; ++piece)
            parts.back().push_back(line[i] + double(piece) / pieces * (line[i + 1] - line[i]));
    }
    return parts;
}

/// Draws one thread.
class ThreadPainter
{
public:
    explicit ThreadPainter(const DrawnThread& drawn)
        : m_drawn(drawn),
          m_thread(drawn.thread),
          m_color(drawn.shopZoom ? VelariTheme::lagoon() : VelariTheme::accent()),
          m_clearance(clearOf(drawn.cards)),
          m_mesh(drawn.thread.bounds.center(), m_clearance)
    {
    }

    InkMesh painted() &&
    {
        if (m_thread.growth < 1)
            paintRest();
        for (const Line& line : drawnParts(m_thread.line(), m_drawn.window, m_clearance, m_thread.preview)) {
            if (m_thread.active)
                paintLine(line, threadWidth + 4, m_color, 0.1);
            paintLine(line, threadWidth + 1.2, Qt::black, m_drawn.appearance.light() ? 0.18 : 0.45);
            paintLine(line, threadWidth, m_color, m_thread.active ? 0.8 : 0.48);
        }
        if (m_thread.growth < 1) // it swells and shrinks on its way
            m_mesh.disc(m_thread.point(m_thread.growth), 2.6 * std::sin(m_thread.growth * std::numbers::pi),
                        ink(VelariTheme::text()));
        if (!m_thread.preview && m_thread.growth > CreatorFloorThread::markerShare) {
            paintMarker();
            if (m_drawn.shopZoom)
                paintShop(1 / *m_drawn.shopZoom);
        }
        return std::move(m_mesh);
    }

private:
    Shade ink(const QColor& color, double opacity = 1) const { return shade(color, opacity * m_thread.visibility); }

    void paintLine(const Line& line, double width, const QColor& color, double opacity)
    {
        m_mesh.line(line, {width, ink(color, opacity), true, m_thread.preview ? dashes : std::vector<double>()});
    }

    /// The way that a new connection still has before it.
    void paintRest()
    {
        for (const Line& part : drawnParts(m_thread.curve->line(m_thread.growth, 1), m_drawn.window, m_clearance, true))
            m_mesh.line(part, {threadWidth, ink(m_color, 0.42 * (1 - m_thread.growth)), true, dashes});
    }

    /// An arrowhead with a round back. Only a thread that play reaches has a light dot on it.
    void paintMarker()
    {
        constexpr double share = CreatorFloorThread::markerShare;
        const double size =
            CreatorMotion::ease((m_thread.growth - share) / (1 - share)) * std::min(m_thread.curve->length() / 9, 1.0);
        const QPointF center = m_thread.point(share),
                      ahead = m_thread.point(share + 0.008) - m_thread.point(share - 0.008);
        const QPointF forward = ahead / std::max(std::hypot(ahead.x(), ahead.y()), 0.001);
        const auto arrow = [&](double outline, const Shade& shade) {
            std::vector<InkMesh::Point> points;
            for (const auto& [along, radius] :
                 {std::pair(-1.0, 2.9), {0.5, 2.75}, {1.9, 2.25}, {3.1, 1.6}, {4.3, 0.9}, {5.6, 0.1}})
                points.push_back({center + size * along * forward, size * radius + outline, shade});
            m_mesh.stroke(points);
        };
        arrow(0.5, ink(Qt::black, 0.64));
        arrow(0, ink(m_color, m_thread.active ? 1 : 0.65));
        if (m_thread.active)
            m_mesh.disc(center, 1.2 * size, ink(VelariTheme::text(), 0.54));
    }

    /// A round badge with a shop front. It makes itself smaller to fit between two cards.
    void paintShop(double point)
    {
        const QPointF center = m_thread.shopCenter();
        point *= std::clamp(m_clearance(center) / (point * (CreatorFloorThread::shopRadius + 1)), 0.7, 1.0);
        const double radius = CreatorFloorThread::shopRadius * point;
        m_mesh.disc(center, radius + point / 2, ink(m_color));
        m_mesh.disc(center, radius - point / 2, ink(VelariTheme::base()));
        const Line front[] = {
            {{-6, -1}, {-4.6, -5}, {4.6, -5}, {6, -1}},                         // awning
            {{-6, -1}, {-5.2, 0.5}, {-3.8, 0.9}, {-2.4, 0.5}, {-1.9, -1}},      // and its scallops
            {{-2, -1}, {-1.3, 0.5}, {0, 0.9}, {1.3, 0.5}, {2, -1}},             //
            {{1.9, -1}, {2.4, 0.5}, {3.8, 0.9}, {5.2, 0.5}, {6, -1}, {-6, -1}}, //
            {{-4.6, 2}, {-4.6, 5.4}, {4.6, 5.4}, {4.6, 2}},                     // house
            {{0.4, 5.4}, {0.4, 2.8}, {2.6, 2.8}, {2.6, 5.4}},                   // door
        };
        for (Line line : front) {
            for (QPointF& corner : line)
                corner = center + point * corner;
            m_mesh.line(line, {1.1 * point, ink(m_color)});
        }
    }

    const DrawnThread& m_drawn;
    const CreatorFloorThread& m_thread;
    QColor m_color;
    InkMesh::Clearance m_clearance;
    InkMesh m_mesh;
};

} // namespace

InkMesh threadMesh(const DrawnThread& drawn) { return ThreadPainter(drawn).painted(); }

InkMesh::Clearance clearOf(const std::vector<CreatorContactFloor>& cards) { return CardClearance(cards); }
