#pragma once

#include "VelariUI/Appearance/Theme.h"
#include "VelariUI/Layout/Tokens.h"
#include "VelariUI/Surfaces/SurfaceMesh.h"

#include <QPainterPath>
#include <QQuickItem>

class Surroundings;

/// What all glass surfaces have in common: an outline that fills the item, and colours that follow the appearance and
/// the wish for reduced transparency. They are decoration: they take no clicks and aren't read out.
class VelariSurface : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Use one of the glass surfaces.")
    Q_PROPERTY(double radius MEMBER m_radius NOTIFY changed)         ///< of the corners; Infinity for a capsule
    Q_PROPERTY(QPainterPath outline MEMBER m_outline NOTIFY changed) ///< in place of the rounded corners, when set
    Q_PROPERTY(bool onPaper MEMBER m_onPaper NOTIFY changed) ///< the page below is light, whatever appearance there is

public:
    explicit VelariSurface(QQuickItem* parent = nullptr);

signals:
    void changed();

protected:
    virtual void paint(SurfaceMesh& mesh, const VelariOutline& outline) const = 0;
    virtual int strips() const { return 1; } ///< in which it is drawn

    bool opaque() const;           ///< the person asked for reduced transparency
    double shadowStrength() const; ///< on light pages a shadow of full strength would look like dirt

    void componentComplete() override;
    QSGNode* updatePaintNode(QSGNode* old, UpdatePaintNodeData*) override;
    void geometryChange(const QRectF& now, const QRectF& before) override;

    QPainterPath m_outline;

private:
    double m_radius = VelariTheme::radius;
    bool m_onPaper = false;
    Surroundings* m_surroundings = nullptr;
    bool m_changed = true;
};

/// The shadow under a surface that is lifted off the page, or pressed onto it by what lies on top.
VelariLighting::ContactShadow contactShadow(double lift, double support, double pressure);
