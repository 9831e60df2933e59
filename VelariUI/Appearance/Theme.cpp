/*
 * Answers the colour functions from the store's current appearance at the moment of the call and
 * keeps no colours of its own. Palette colours are read from the appearance directly; inks go
 * through VelariTokens::hex, which needs only its light flag. The theme passes the store's
 * currentChanged on as changed, which makes QML bindings read the properties again. Code that
 * paints with the static functions needs no theme object, but has to repaint by itself.
 */
#include "VelariUI/Appearance/Theme.h"

#include "VelariUI/Appearance/Alpha.h"
#include "VelariUI/Appearance/AppearanceStore.h"

#include <QJSEngine>

using VelariTokens::Ink;

VelariTheme::VelariTheme(QJSEngine& engine)
{
    connect(&VelariAppearanceStore::shared(), &VelariAppearanceStore::currentChanged, this, &VelariTheme::changed);
    // A binding follows the properties it reads, not the functions it calls. So the function itself is a property.
    m_verdict = engine.newQObject(this).property(QStringLiteral("verdictColor"));
}

// QML calls this factory because the constructor needs the engine: m_verdict holds a function that
// belongs to it.
VelariTheme* VelariTheme::create(QQmlEngine*, QJSEngine* engine) { return new VelariTheme(*engine); }

// Takes a fresh copy under the store's lock, so nothing has to be reset here after a change.
VelariAppearance VelariTheme::appearance() { return VelariAppearanceStore::shared().current(); }

QColor VelariTheme::ink(Ink ink) { return studioColor(VelariTokens::hex(ink, appearance().light())); }

QColor VelariTheme::ink(ThemeColor color)
{
    switch (color) {
    // Leaves the switch for the return at the end, which also catches values outside the enum.
    case ThemeColor::accent: break;
    case ThemeColor::sky: return sky();
    case ThemeColor::orchid: return orchid();
    case ThemeColor::apricot: return apricot();
    case ThemeColor::lagoon: return lagoon();
    case ThemeColor::lime: return lime();
    case ThemeColor::rose: return rose();
    case ThemeColor::iris: return iris();
    case ThemeColor::sun: return sun();
    }
    return accent();
}

QList<QColor> VelariTheme::inks()
{
    QList<QColor> colors;
    // The order of allCases decides which index each colour has in QML.
    for (const ThemeColor color : records::allCases<ThemeColor>)
        colors += ink(color);
    return colors;
}

// Some names differ from the palette's: petrol reads reflected, brass reads warm, and smoke reads
// surface.
QColor VelariTheme::base() { return studioColor(appearance().palette().base); }
QColor VelariTheme::petrol() { return studioColor(appearance().palette().reflected); }
QColor VelariTheme::brass() { return studioColor(appearance().palette().warm); }
QColor VelariTheme::smoke() { return studioColor(appearance().palette().surface); }
QColor VelariTheme::questionShell() { return studioColor(appearance().palette().stack); }
QColor VelariTheme::questionBody() { return studioColor(appearance().palette().panel); }
QColor VelariTheme::questionField() { return studioColor(appearance().palette().field); }
QColor VelariTheme::opaqueGlass() { return studioColor(appearance().palette().glass); }
QColor VelariTheme::accent() { return studioColor(appearance().palette().accent); }
QColor VelariTheme::action() { return studioColor(appearance().palette().action); }

QColor VelariTheme::text() { return ink(Ink::text); }
QColor VelariTheme::muted() { return ink(Ink::muted); }
QColor VelariTheme::success() { return ink(Ink::success); }
QColor VelariTheme::warning() { return ink(Ink::warning); }
QColor VelariTheme::danger() { return ink(Ink::danger); }

QColor VelariTheme::sky() { return ink(Ink::sky); }
QColor VelariTheme::orchid() { return ink(Ink::orchid); }
QColor VelariTheme::apricot() { return ink(Ink::apricot); }
QColor VelariTheme::lagoon() { return ink(Ink::lagoon); }
QColor VelariTheme::lime() { return ink(Ink::lime); }
QColor VelariTheme::rose() { return ink(Ink::rose); }
QColor VelariTheme::iris() { return ink(Ink::iris); }
QColor VelariTheme::sun() { return ink(Ink::sun); }

QList<QColor> VelariTheme::groupColors()
{
    using enum Ink;
    QList<QColor> colors;
    // The order is the index of a group's colour. Clay and slate have no function of their own, so
    // all ten go through Ink. The loop variable hides the function ink, hence the qualified call.
    for (const Ink ink :
         {Ink::sky, Ink::orchid, Ink::apricot, Ink::lagoon, Ink::lime, Ink::rose, Ink::iris, Ink::sun, clay, slate})
        colors += VelariTheme::ink(ink);
    return colors;
}

// The text ink is nearly white on dark appearances and nearly black on light ones, so the second
// colour lightens or darkens accordingly.
QList<QColor> VelariTheme::glassTint() { return {withAlpha(petrol(), 0.29), withAlpha(text(), 0.055)}; }

QPainterPath VelariTheme::glassOutline(const QRectF& frame) { return VelariGlass::outline(frame); }
