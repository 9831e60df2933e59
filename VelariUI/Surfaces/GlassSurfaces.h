#pragma once

#include "VelariUI/Surfaces/VelariSurface.h"

/// The gradient border of a glass plate, also for a border alone.
class VelariGlassRim : public VelariSurface
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool highlighted MEMBER m_highlighted NOTIFY changed) ///< in the action colour
    Q_PROPERTY(bool focused MEMBER m_focused NOTIFY changed)         ///< as a focus ring

public:
    using VelariSurface::VelariSurface;

    static void paintRim(SurfaceMesh& mesh, const VelariOutline& outline, bool highlighted, bool focused);

protected:
    void paint(SurfaceMesh& mesh, const VelariOutline& outline) const override;

private:
    bool m_highlighted = false;
    bool m_focused = false;
};

/// The faint glow and the shadow under a glass plate.
class VelariGlassBackdrop : public VelariSurface
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool highlighted MEMBER m_highlighted NOTIFY changed) ///< with a glow in the action colour
    Q_PROPERTY(double lift MEMBER m_lift NOTIFY changed)             ///< how far it hovers above the page
    Q_PROPERTY(double support MEMBER m_support NOTIFY changed)       ///< how much it rests on something
    Q_PROPERTY(double pressure MEMBER m_pressure NOTIFY changed)     ///< how hard it is pressed down

public:
    using VelariSurface::VelariSurface;

protected:
    void paint(SurfaceMesh& mesh, const VelariOutline& outline) const override;

private:
    bool m_highlighted = false;
    double m_lift = 0;
    double m_support = 0;
    double m_pressure = 0;
};

/// The glass that panels, bars and tiles stand on. It lies behind its content: anchors.fill it, or use it as the
/// background of a control.
class VelariGlassPlate : public VelariSurface
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool highlighted MEMBER m_highlighted NOTIFY changed) ///< border and glow in the action colour
    Q_PROPERTY(bool focused MEMBER m_focused NOTIFY changed)         ///< with the focus ring
    Q_PROPERTY(double lift MEMBER m_lift NOTIFY changed)             ///< how far it hovers above the page

public:
    using VelariSurface::VelariSurface;

protected:
    void paint(SurfaceMesh& mesh, const VelariOutline& outline) const override;

private:
    bool m_highlighted = false;
    bool m_focused = false;
    double m_lift = 0;
};

/// A satin pane with a soft shadow: questions and floors stand on it.
class VelariSatinGlass : public VelariSurface
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QColor tint MEMBER m_tint NOTIFY changed)         ///< of the sheen in its lower right corner
    Q_PROPERTY(bool focused MEMBER m_focused NOTIFY changed)     ///< with the focus ring
    Q_PROPERTY(double lift MEMBER m_lift NOTIFY changed)         ///< how far it hovers above the page
    Q_PROPERTY(double support MEMBER m_support NOTIFY changed)   ///< how much it rests on something
    Q_PROPERTY(double pressure MEMBER m_pressure NOTIFY changed) ///< how hard it is pressed down

public:
    using VelariSurface::VelariSurface;

protected:
    void paint(SurfaceMesh& mesh, const VelariOutline& outline) const override;

    // Within reach of plates that take all of it at once; they emit `changed`.
    QColor m_tint = VelariTheme::questionLight();
    bool m_focused = false;
    double m_lift = 0;
    double m_support = 0;
    double m_pressure = 0;
};

/// A smoky pane with a glow of its tint in two corners.
class VelariSmokeGlass : public VelariSurface
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QColor tint MEMBER m_tint NOTIFY changed)     ///< of glow and border
    Q_PROPERTY(bool focused MEMBER m_focused NOTIFY changed) ///< with the focus ring

public:
    using VelariSurface::VelariSurface;

protected:
    void paint(SurfaceMesh& mesh, const VelariOutline& outline) const override;

private:
    QColor m_tint = VelariTheme::questionLight();
    bool m_focused = false;
};

/// A round light that shines into a surface from its top right corner.
class VelariGlow : public VelariSurface
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QColor color MEMBER m_color NOTIFY changed) ///< in the corner
    Q_PROPERTY(double reach MEMBER m_reach NOTIFY changed)

public:
    using VelariSurface::VelariSurface;

    static void paintGlow(SurfaceMesh& mesh, const VelariOutline& outline, const QColor& color, double reach);

protected:
    void paint(SurfaceMesh& mesh, const VelariOutline& outline) const override;

private:
    QColor m_color;
    double m_reach = 0;
};

/// A fill of two or three colours that run from the top left corner to the bottom right one: the tint of glass unless
/// `colors` says otherwise.
class VelariGradient : public VelariSurface
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QList<QColor> colors MEMBER m_colors NOTIFY changed)

public:
    using VelariSurface::VelariSurface;

protected:
    void paint(SurfaceMesh& mesh, const VelariOutline& outline) const override;

private:
    QList<QColor> m_colors;
};
