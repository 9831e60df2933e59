/*
 * Paints a branch into a picture, first the wood and then what grows on it. The recursion draws
 * each piece of wood at once but only collects the places for blossoms or leaves; a second pass
 * calls the branch's Growth function there, so these cover the wood. One generator, seeded by the
 * branch, feeds both passes and the Growth function, so a draw added anywhere changes all that
 * follows it.
 */
#include "Branch.h"

#include <QPainterPath>

#include <cmath>

namespace {

double between(std::mt19937& random, double from, double to)
{
    return std::uniform_real_distribution(from, to)(random);
}

/// One petal from the origin upwards, notched at its tip.
QPainterPath petal()
{
    // An empty path starts at the origin, so both curves meet there. The petal is half a unit
    // long, and five around the origin make a blossom of size 1.
    QPainterPath path;
    path.cubicTo(-0.28, -0.12, -0.36, -0.42, -0.09, -0.5);
    path.lineTo(0, -0.44);
    path.lineTo(0.09, -0.5);
    path.cubicTo(0.36, -0.42, 0.28, -0.12, 0, 0);
    return path;
}

/// Seven pointed lobes around the end of the stem.
QPainterPath mapleLeaf()
{
    QPainterPath path(QPointF(0, 0.06));
    // Angle, clockwise from straight up, and length of each lobe. The edges meet between lobes at
    // a distance of 0.17: the notch after lobe 0 is at 21 degrees, about halfway to the next lobe
    // at 41.
    const std::pair<double, double> lobes[] = {{-128, 0.34}, {-84, 0.52}, {-41, 0.62}, {0, 0.7},
                                               {41, 0.62},   {84, 0.52},  {128, 0.34}};
    const auto at = [](double angle, double far) {
        return QPointF(std::sin(angle * M_PI / 180) * far, -std::cos(angle * M_PI / 180) * far);
    };
    for (const auto& [angle, far] : lobes) {
        path.quadTo(at(angle - 15, far * 0.62), at(angle, far));
        path.quadTo(at(angle + 15, far * 0.62), at(angle + 21, 0.17));
    }
    path.closeSubpath();
    return path;
}

class Grower
{
public:
    Grower(const Branch& branch, QPainter& painter) : m_branch(branch), m_painter(painter), m_random(branch.seed) {}

    void grow(QPointF at, double direction, double length, double thickness)
    {
        const int steps = 12;
        double bend = between(m_random, -22, 22);
        for (int i = 0; i < steps; ++i) {
            const double left = 1 - double(i) / steps;
            direction += bend / steps + between(m_random, -7, 7);
            const QPointF next =
                at + QPointF(std::cos(direction * M_PI / 180), std::sin(direction * M_PI / 180)) * length / steps;
            const double width = thickness * (0.2 + 0.8 * left);
            m_painter.setPen(QPen(m_branch.bark, width, Qt::SolidLine, Qt::RoundCap));
            m_painter.drawLine(at, next);
            at = next;
            // The main branch bears only at its tip. A side branch has at most 0.44 of its
            // parent's thickness (at step 3, 0.8 * 0.55), so it counts as thin and bears from step
            // 3 on.
            const bool thin = thickness < m_branch.thickness * 0.55;
            if (thin && i > 2)
                bear(at);
            // Forks at steps 3, 6 and 9, to alternating sides. Thickness ends the recursion: at
            // its thickest it runs 1, 0.44, 0.19, 0.085 of the main branch's, and the last is too
            // thin to fork.
            if (i > 1 && i % 3 == 0 && thickness > m_branch.thickness * 0.16) {
                const double side = i % 2 ? 1 : -1;
                grow(at, direction + side * between(m_random, 26, 58), length * between(m_random, 0.36, 0.6),
                     width * 0.55);
            }
        }
        bear(at);
    }

    void flower()
    {
        for (const QPointF& place : m_places) {
            m_painter.save();
            m_painter.translate(place
                                + QPointF(between(m_random, -1, 1), between(m_random, -0.7, 1)) * m_branch.size * 0.8);
            // Hanging narrows the random turn and moves its middle to 180 degrees, tip down: 0
            // allows any direction, 0.5 gives 0 to 180, and 1 makes all point straight down.
            m_painter.rotate(between(m_random, -180, 180) * (1 - m_branch.hanging) + 180 * m_branch.hanging);
            const double size = m_branch.size * between(m_random, 0.7, 1.15);
            m_painter.scale(size, size * between(m_random, 0.55, 1)); // each is seen from another side
            m_branch.growth(m_painter, m_random);
            m_painter.restore();
        }
    }

private:
    void bear(QPointF at)
    {
        // The random start turns a fraction into a chance: a crowd of 1.5 gives two places if the
        // start is below 0.5, otherwise one.
        for (double i = between(m_random, 0, 1); i < m_branch.crowd; ++i)
            m_places.push_back(at);
    }

    const Branch& m_branch;
    QPainter& m_painter;
    std::mt19937 m_random;
    std::vector<QPointF> m_places;
};

} // namespace

void Branch::paint(QImage& picture) const
{
    QPainter painter(&picture);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.scale(picture.height(), picture.height());
    Grower grower(*this, painter);
    grower.grow(root, direction, length, thickness);
    grower.flower();
}

void paintPetal(QPainter& painter, std::mt19937& random)
{
    painter.setPen(Qt::NoPen);
    painter.setBrush(QColor::fromHslF(0.945f, 0.75f, float(between(random, 0.82, 0.92))));
    painter.drawPath(petal());
}

void paintBlossom(QPainter& painter, std::mt19937& random)
{
    static const QPainterPath shape = petal();
    const double shade = between(random, 0, 1);
    const QColor outside = QColor::fromHslF(0.945f, 0.75f, float(0.93 - 0.10 * shade));
    const QColor inside = QColor::fromHslF(0.935f, 0.6f, float(0.76 - 0.12 * shade));
    QRadialGradient gradient({}, 0.5);
    gradient.setColorAt(0, inside);
    gradient.setColorAt(0.45, outside);
    gradient.setColorAt(1, outside.lighter(104));
    painter.setPen(Qt::NoPen);
    for (int i = 0; i < 5; ++i) {
        painter.rotate(72);
        painter.setBrush(gradient);
        painter.drawPath(shape);
    }
    painter.setBrush(QColor(0xB8, 0x4A, 0x72));
    for (int i = 0; i < 9; ++i) {
        painter.rotate(40);
        painter.drawEllipse(QPointF(0, -between(random, 0.1, 0.2)), 0.018, 0.018);
    }
}

void paintMapleLeaf(QPainter& painter, std::mt19937& random)
{
    static const QPainterPath shape = mapleLeaf();
    const double ripe = between(random, 0, 1);
    // The square holds the hue near red for longer: half ripe gives 0.0275, only a quarter of the
    // way from 0.015 to 0.065.
    const QColor color = QColor::fromHslF(float(0.015 + 0.05 * ripe * ripe), 0.82f, float(0.33 + 0.17 * ripe));
    QRadialGradient gradient({}, 0.75);
    gradient.setColorAt(0, color.lighter(125));
    gradient.setColorAt(1, color);
    painter.setPen(Qt::NoPen);
    painter.setBrush(gradient);
    painter.drawPath(shape);
    painter.setPen(QPen(color.darker(130), 0.012));
    for (const int angle : {-84, -41, 0, 41, 84}) {
        const double far = 0.5 - std::abs(angle) * 0.0016;
        painter.drawLine(QPointF(), QPointF(std::sin(angle * M_PI / 180), -std::cos(angle * M_PI / 180)) * far);
    }
    painter.setPen(QPen(color.darker(150), 0.022));
    painter.drawLine(QPointF(), QPointF(0.03, 0.34));
}

void paintFalling(QImage& picture, const Branch::Growth& growth, double size, int count)
{
    // The fixed seed repeats the same scatter on each call with the same growth and count. The
    // growth draws from this generator too, so one that takes more or fewer numbers moves all
    // pieces after the first.
    std::mt19937 random(3);
    QPainter painter(&picture);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.scale(picture.height(), picture.height());
    for (int i = 0; i < count; ++i) {
        painter.save();
        painter.translate(between(random, 0.1, 1.75), between(random, 0.2, 0.95));
        painter.rotate(between(random, 0, 360));
        const double each = size * between(random, 0.5, 1.1);
        painter.scale(each, each * between(random, 0.3, 0.9));
        growth(painter, random);
        painter.restore();
    }
}
