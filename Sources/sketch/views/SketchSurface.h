#pragma once

#include "sketch/page/SketchInk.h"
#include "VelariUI/Pictures/DrawnItem.h"

#include <QVariantList>

/// Shows strokes on plain or squared paper. A page with thousands of them costs as little as one that is empty: only
/// what is new is drawn. The texts of formulas are left to who places it.
class SketchSurface : public DrawnItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(SketchInk ink READ ink WRITE setInk NOTIFY inkChanged)
    Q_PROPERTY(SketchInk draft READ draft WRITE setDraft NOTIFY draftChanged) ///< what is being drawn now
    Q_PROPERTY(bool squared MEMBER m_squared NOTIFY changed)
    Q_PROPERTY(QPointF origin MEMBER m_origin NOTIFY changed) ///< where the page's (0, 0) lies in the item
    Q_PROPERTY(double zoom MEMBER m_zoom NOTIFY changed)
    Q_PROPERTY(QVariantList labels READ labels NOTIFY labelsChanged) ///< place on the page, text and ink of formulas

public:
    explicit SketchSurface(QQuickItem* parent = nullptr);

    /// The colours of the inks on the current appearance.
    static QList<QColor> inks();

    SketchInk ink() const { return m_ink; }
    void setInk(const SketchInk& ink);
    SketchInk draft() const { return m_draft; }
    void setDraft(const SketchInk& draft);
    const QVariantList& labels() const { return m_labels; }

signals:
    void inkChanged();
    void draftChanged();
    void labelsChanged();

protected:
    QSGNode* updatePaintNode(QSGNode* old, UpdatePaintNodeData*) override;

private:
    void updateLabels();

    SketchInk m_ink;
    SketchInk m_draft;
    qsizetype m_settled = 0; ///< so many strokes are drawn in large pieces, the later ones each by itself
    bool m_squared = false;
    QPointF m_origin;
    double m_zoom = 1;
    QVariantList m_labels;
};
