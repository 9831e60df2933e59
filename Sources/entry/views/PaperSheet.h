#pragma once

#include "entry/PaperOutline.h"

#include <QQuickPaintedItem>

/// A sheet of paper with a notch in one of its sides, whole or as far as it is uncovered. What lies on it is cut at
/// `uncovered`, for it comes with the paper.
class PaperSheet : public QQuickPaintedItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(double center MEMBER m_center NOTIFY changed)   ///< of the notch, from 0 at the top to 1
    Q_PROPERTY(double depth MEMBER m_depth NOTIFY changed)     ///< of the notch, for the usual: 1
    Q_PROPERTY(double reserve MEMBER m_reserve NOTIFY changed) ///< no corner and no notch takes more; 0 for no limit
    Q_PROPERTY(bool notchedLeft MEMBER m_notchedLeft NOTIFY changed) ///< otherwise on its right
    Q_PROPERTY(double reveal MEMBER m_reveal NOTIFY changed)         ///< from 0, covered, to 1
    Q_PROPERTY(double uncovered READ uncovered NOTIFY changed)       ///< from its left edge, in pixels

public:
    explicit PaperSheet(QQuickItem* parent = nullptr);

    double uncovered() const;

    void paint(QPainter* painter) override;

signals:
    void changed();

protected:
    void geometryChange(const QRectF& now, const QRectF& before) override;

private:
    double m_center = 0.5;
    double m_depth = 1;
    double m_reserve = 0;
    bool m_notchedLeft = false;
    double m_reveal = 1;
};
