#pragma once

#include "board/surface/CreatorBoardPicture.h"

#include <QObject>
#include <QPainterPath>
#include <QSizeF>
#include <QtQml/qqml.h>
#include <QVariantList>

/// A board with stages and routes, as far as it is drawn behind and between its cards.
class SampleBoard : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QSizeF viewport MEMBER m_viewport NOTIFY changed)
    Q_PROPERTY(QPointF center MEMBER m_center NOTIFY changed)
    Q_PROPERTY(double zoom MEMBER m_zoom NOTIFY changed)
    Q_PROPERTY(int floors MEMBER m_floors NOTIFY changed)          ///< more than eight stand in rows
    Q_PROPERTY(bool carrying MEMBER m_carrying NOTIFY changed)     ///< a card is being pulled off its place
    Q_PROPERTY(bool connecting MEMBER m_connecting NOTIFY changed) ///< one route is being drawn and one has just been
    Q_PROPERTY(double surfacing MEMBER m_surfacing NOTIFY changed) ///< how far a control has come out of the board
    Q_PROPERTY(std::shared_ptr<const CreatorBoardPicture> picture READ picture NOTIFY changed)
    Q_PROPERTY(QVariantList cards READ cards NOTIFY changed) ///< frame in the view, outline and lift of each

public:
    using QObject::QObject;

    std::shared_ptr<const CreatorBoardPicture> picture() const;
    QVariantList cards() const;

signals:
    void changed();

private:
    QSizeF m_viewport{1366, 768};
    QPointF m_center;
    double m_zoom = 1;
    int m_floors = 8;
    bool m_carrying = false;
    bool m_connecting = false;
    double m_surfacing = 1;
};
