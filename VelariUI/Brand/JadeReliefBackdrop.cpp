/*
 * Paints three curved sheets, each over the last, in coordinates of 1000 by 900 that paint()
 * stretches to the item. A sheet is one edge curve: body() closes it outside the picture for the
 * shadow and the fill, while the rim light follows the bare curve. Colours are looked up from the
 * current appearance during painting, so a change of appearance needs no more than update(). Until
 * componentComplete() has fetched the surroundings, paint() goes by the width alone when it
 * decides whether to dim.
 */
#include "VelariUI/Brand/JadeReliefBackdrop.h"

#include "SceneCore/brindor_scene.h"
#include "VelariUI/Appearance/Alpha.h"
#include "VelariUI/Appearance/AppearanceStore.h"
#include "VelariUI/Appearance/Theme.h"
#include "VelariUI/Layout/Tokens.h"
#include "VelariUI/Pictures/SoftShape.h"
#include "VelariUI/SurroundingsType.h"

#include <QPainter>
#include <QPainterPath>
#include <QQmlEngine>

namespace {

constexpr double compactWindowWidth = 880; // from here on the entry has room beside the art
constexpr QSizeF artSize(1000, 900);       // the sheets are laid out for

QLinearGradient gradient(QPointF from, QPointF to, const QGradientStops& stops)
{
    QLinearGradient gradient(from, to);
    gradient.setStops(stops);
    return gradient;
}

struct Sheet {
    enum Place { center, front, back };

    Place place;
    QPainterPath edge;
    quint32 jadeLight, jadeMiddle, jadeRim; ///< in the appearance that the art was made for

    QColor light() const { return color(jadeLight, &VelariPalette::panel, &VelariPalette::reflected); }
    QColor middle() const { return color(jadeMiddle, &VelariPalette::ambient, &VelariPalette::stack); }
    QColor rim() const
    {
        // color() tells only the front sheet from the others, so the centre gets its own rim here:
        // warm for the centre, action for front and back.
        return color(jadeRim, &VelariPalette::action, place == center ? &VelariPalette::warm : &VelariPalette::action);
    }

private:
    // Jade uses the sheet's own pigment. Any other appearance has its palette read through one of
    // the two member pointers, so a sheet needs no colours for each of them.
    QColor color(quint32 jade, quint32 VelariPalette::*ofFront, quint32 VelariPalette::*ofOthers) const
    {
        const VelariAppearance appearance = VelariTheme::appearance();
        if (appearance == VelariAppearance::jade())
            return studioColor(jade);
        return studioColor(appearance.palette().*(place == front ? ofFront : ofOthers));
    }
};

// The nine points are three cubic curves, each of two control points and an end, hence the step of
// 3. The level run from -10000 to -2000 keeps the line's left end far outside the picture. The
// centre sheet, for example, stays at 1815, then passes (-125, 918) and (548, 617) and leaves
// above the top at (894, -124).
QPainterPath edge(double start, const std::array<QPointF, 9>& curve)
{
    QPainterPath path({-10000, start});
    path.lineTo(-2000, start);
    for (size_t i = 0; i < curve.size(); i += 3)
        path.cubicTo(curve[i], curve[i + 1], curve[i + 2]);
    return path;
}

/// In the order in which they are painted.
const std::array<Sheet, 3>& sheets()
{
    static const VelariPalette& jade = VelariAppearance::jade().palette();
    // Built at the first call and kept. That works in all appearances because only jade's values
    // are stored here; color() makes the choice at each painting.
    static const std::array<Sheet, 3> sheets{
        Sheet{Sheet::center,
              edge(1815, {{{-760, 1845},
                           {-570, 874},
                           {-125, 918},
                           {171, 947},
                           {415, 803},
                           {548, 617},
                           {754, 328},
                           {890, 115},
                           {894, -124}}}),
              jade.reflected, VelariPigment::jadeCenterMiddle, jade.warm},
        Sheet{Sheet::front,
              edge(1800, {{{-796, 1830},
                           {-580, 851},
                           {-125, 853},
                           {160, 855},
                           {316, 702},
                           {486, 520},
                           {673, 320},
                           {802, 168},
                           {821, -118}}}),
              VelariPigment::jadeFrontLight, VelariPigment::jadeFrontMiddle, VelariPigment::jadeFrontRim},
        Sheet{Sheet::back,
              edge(1620, {{{-760, 1650},
                           {-570, 639},
                           {-125, 634},
                           {151, 631},
                           {275, 515},
                           {437, 342},
                           {583, 182},
                           {657, 65},
                           {673, -116}}}),
              VelariPigment::jadeBackLight, VelariPigment::jadeBackMiddle, VelariPigment::jadeBackRim},
    };
    return sheets;
}

// Fills what lies above and to the left of the edge. The added corners are at -1300, so the
// closing lines stay out of sight above the top.
QPainterPath body(const Sheet& sheet)
{
    QPainterPath path = sheet.edge;
    path.lineTo(1300, -1300);
    path.lineTo(-10000, -1300);
    path.closeSubpath();
    path.setFillRule(Qt::WindingFill);
    return path;
}

/// Light that sits on the front sheet's edge, where the wind has left it.
void paintReflection(QPainter& painter, const QPainterPath& edge)
{
    const BREWind wind = bre_jade_wind(0, 0.54, 0.39);
    // The wind moves only the centre of the light: with x and y both 2 it lies at (539, 437.9).
    // The edge itself stays where it is.
    QRadialGradient light(QPointF(533 + 3 * wind.x, 435 + 1.45 * wind.y), 195);
    const QColor accent = VelariTheme::accent();
    // The spark is even for the first 4 units, falls to the tail at 97.5 and to nothing at 195.
    // Beyond that the last, transparent colour goes on, so only the near part of the edge is lit
    // although all of it is stroked.
    light.setStops({{4.0 / 195, withAlpha(accent, VelariAlpha::reliefSpark)},
                    {0.5, withAlpha(accent, VelariAlpha::reliefTail)},
                    {1, withAlpha(accent, 0)}});
    painter.strokePath(edge, QPen(light, VelariStroke::reflection, Qt::SolidLine, Qt::RoundCap, Qt::MiterJoin));
}

void paintSheet(QPainter& painter, const Sheet& sheet)
{
    const QPainterPath shape = body(sheet);
    const QColor base = VelariTheme::base(), rim = sheet.rim();
    // The shadow comes first, so that the sheet lies over it. As each sheet is finished before the
    // next begins, its shadow also falls on those already painted.
    paintSoftly(painter, shape.translated(VelariSize::reliefShadowX, VelariSize::reliefShadowY),
                withAlpha(base, VelariAlpha::reliefShadow), VelariRadius::reliefShadow);
    // Runs from the upper left to the lower right; the middle colour is reached at about (515,
    // 568).
    painter.fillPath(shape, gradient({118, 60}, {815, 951},
                                     {{0, withAlpha(sheet.light(), VelariAlpha::reliefLight)},
                                      {0.57, withAlpha(sheet.middle(), VelariAlpha::reliefMiddle)},
                                      {1, withAlpha(base, VelariAlpha::reliefBase)}}));
    const QLinearGradient glow = gradient({-70, 855}, {848, 40},
                                          {{0, withAlpha(rim, 0)},
                                           {0.28, withAlpha(rim, VelariAlpha::reliefUpperRim)},
                                           {0.62, withAlpha(rim, VelariAlpha::reliefLowerRim)},
                                           {1, withAlpha(rim, 0)}});
    // Strokes the open edge, not the body, or the closing lines would be lit as well. The glow is
    // transparent at both ends, so the line fades out.
    painter.strokePath(sheet.edge, QPen(glow, VelariStroke::relief, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
    if (sheet.place == Sheet::front)
        paintReflection(painter, sheet.edge);
}

} // namespace

JadeReliefBackdrop::JadeReliefBackdrop(QQuickItem* parent) : QQuickPaintedItem(parent)
{
    setAntialiasing(true);
    connect(&VelariAppearanceStore::shared(), &VelariAppearanceStore::currentChanged, this, [this] { update(); });
}

void JadeReliefBackdrop::componentComplete()
{
    QQuickPaintedItem::componentComplete();
    // The engine is known only once QML has made the item, which is too late for the constructor.
    // That is why paint() checks the pointer for null.
    m_surroundings = SurroundingsType::create(qmlEngine(this), nullptr);
    connect(m_surroundings, &Surroundings::textScaleChanged, this, [this] { update(); });
}

// A window of 800 gives a dimmed art 600 wide, one of 1000 gives 640 undimmed. The limit of 1260
// is reached at about 1969, or at 1680 with accessibility text.
JadeReliefBackdrop::Layout JadeReliefBackdrop::layout(double windowWidth, bool accessibilityText)
{
    const bool dimmed = windowWidth < compactWindowWidth || accessibilityText;
    return {std::min(windowWidth * (dimmed ? 0.75 : 0.64), 1260.0), dimmed};
}

void JadeReliefBackdrop::paint(QPainter* painter)
{
    const Layout art = layout(width(), m_surroundings && m_surroundings->accessibilityText());
    // Width and height are scaled apart: the art fills the full height, whatever its proportions
    // become.
    painter->scale(art.width / artSize.width(), height() / artSize.height());
    for (const Sheet& sheet : sheets())
        paintSheet(*painter, sheet);
    if (art.dimmed) { // all of it at once, or the sheets would shine through one another
        // The art's scale has to go first, or the rectangle would be scaled with it and miss part
        // of the surface.
        painter->resetTransform();
        // Multiplies what is painted already by the alpha of the fill; the black itself leaves no
        // colour. It has to follow the last sheet.
        painter->setCompositionMode(QPainter::CompositionMode_DestinationIn);
        painter->fillRect(painter->window(), withAlpha(Qt::black, VelariAlpha::compactRelief));
    }
}
