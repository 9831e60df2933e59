#pragma once

#include "entry/book/BookOpening.h"

#include <QFuture>
#include <QQuickPaintedItem>

/// One layer of the welcome book. It takes its place in the frame of the book, which is `unit` × 760 wide.
class BookLayer : public QQuickPaintedItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Part part READ part WRITE setPart NOTIFY changed)
    Q_PROPERTY(double unit READ unit WRITE setUnit NOTIFY changed) ///< pixels in a unit of the frame
    Q_PROPERTY(double time READ time WRITE setTime NOTIFY changed) ///< seconds; the ribbon hangs still below 0
    Q_PROPERTY(bool lying MEMBER m_lying NOTIFY changed)           ///< on its side, where its shadow falls along it
    Q_PROPERTY(double duration MEMBER duration CONSTANT)           ///< seconds until the book has opened

public:
    enum Part {
        Plate,
        Pages, ///< the picture of the open book
        Leaf,  ///< that turns
        Ribbon
    };
    Q_ENUM(Part)

    static constexpr double duration = BookOpening::duration;

    explicit BookLayer(QQuickItem* parent = nullptr);

    Part part() const { return m_part; }
    double unit() const { return m_unit; }
    double time() const { return m_time; }
    void setPart(Part part);
    void setUnit(double unit);
    void setTime(double time);

    void paint(QPainter* painter) override;

signals:
    void changed();

private:
    void place();

    Part m_part = Plate;
    double m_unit = 0;
    double m_time = 0;
    QFuture<QImage> m_artwork; ///< of the pages
    bool m_lying = false;
};
