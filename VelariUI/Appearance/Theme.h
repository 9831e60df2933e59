#pragma once

#include "platform/ThemeColor.h"
#include "SceneCore/brindor_scene.h"
#include "VelariUI/Appearance/Appearance.h"
#include "VelariUI/Surfaces/GlassOutline.h"

#include <QJSValue>
#include <QObject>
#include <QPainterPath>

class QJSEngine;
class QQmlEngine;

/// Where views get their colours. In QML every property follows the current appearance; painted items call the
/// functions of the same names and paint again on VelariAppearanceStore::currentChanged.
class VelariTheme : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

#define VELARI_COLOR(NAME)                                                                                             \
    Q_PROPERTY(QColor NAME READ NAME NOTIFY changed)                                                                   \
public:                                                                                                                \
    static QColor NAME();

    VELARI_COLOR(base)          ///< background of windows and pages
    VELARI_COLOR(petrol)        ///< cool tint of glass
    VELARI_COLOR(brass)         ///< warm tint
    VELARI_COLOR(smoke)         ///< opaque surfaces
    VELARI_COLOR(questionShell) ///< outer shell of question panels
    VELARI_COLOR(questionBody)  ///< body of question panels
    VELARI_COLOR(questionField) ///< answer and input fields of questions
    VELARI_COLOR(opaqueGlass)   ///< stands in for glass with reduced transparency
    VELARI_COLOR(accent)        ///< highlights
    VELARI_COLOR(action)        ///< buttons, active controls, selection

    VELARI_COLOR(text)
    VELARI_COLOR(muted)
    VELARI_COLOR(success)
    VELARI_COLOR(warning)
    VELARI_COLOR(danger)

    VELARI_COLOR(sky) // from here to sun: inks of data
    VELARI_COLOR(orchid)
    VELARI_COLOR(apricot)
    VELARI_COLOR(lagoon)
    VELARI_COLOR(lime)
    VELARI_COLOR(rose)
    VELARI_COLOR(iris)
    VELARI_COLOR(sun)
#undef VELARI_COLOR

    Q_PROPERTY(QColor questionLight READ questionLight CONSTANT)              ///< sheen of question plates
    Q_PROPERTY(QList<QColor> inks READ inks NOTIFY changed)                   ///< by ThemeColor
    Q_PROPERTY(QList<QColor> groupColors READ groupColors NOTIFY changed)     ///< ten colours to tell groups apart
    Q_PROPERTY(double radius MEMBER radius CONSTANT)                          ///< corners of glass plates
    Q_PROPERTY(VelariAppearance appearance READ appearance NOTIFY changed)    ///< the current one
    Q_PROPERTY(QList<VelariAppearance> appearances READ appearances CONSTANT) ///< the ten presets
    Q_PROPERTY(QJSValue verdict READ verdictFunction NOTIFY changed)          ///< verdict(correct): success or danger

public:
    static constexpr double radius = VelariGlass::radius;

    explicit VelariTheme(QJSEngine& engine);
    static VelariTheme* create(QQmlEngine*, QJSEngine* engine);

    static VelariAppearance appearance();
    /// An ink on the current appearance.
    static QColor ink(VelariTokens::Ink ink);
    /// A colour that records and rules name.
    static QColor ink(ThemeColor color);
    static QList<QColor> inks();
    static QColor verdict(bool correct) { return correct ? success() : danger(); }
    Q_INVOKABLE QColor verdictColor(bool correct) const { return verdict(correct); } ///< what `verdict` is in QML
    static QColor questionLight() { return studioColor(0x92E5DA); }
    static QList<QColor> groupColors();
    /// What tints glass from its top left corner to its bottom right one, as VelariGradient paints it.
    static QList<QColor> glassTint();
    /// The outline of a glass plate that fills a frame.
    static QPainterPath glassOutline(const QRectF& frame);

    // The palette's tints as numbers 0xRRGGBB, for the scene core.
    static quint32 baseHex() { return appearance().palette().base; }
    static quint32 jadeHex() { return appearance().palette().ambient; }
    static quint32 petrolHex() { return appearance().palette().reflected; }
    static quint32 brassHex() { return appearance().palette().warm; }
    static BREPalette ambiencePalette() { return {baseHex(), jadeHex(), petrolHex(), brassHex()}; }

signals:
    void changed();

private:
    static QList<VelariAppearance> appearances() { return VelariAppearance::allCases(); }
    QJSValue verdictFunction() const { return m_verdict; }

    QJSValue m_verdict;
};
