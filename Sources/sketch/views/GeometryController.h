#pragma once

#include "platform/KeyedList.h"
#include "sketch/geometry/GeometryFigure.h"
#include "sketch/views/SketchLayer.h"
#include "VelariUI/Ink/VelariInk.h"

#include <QVariantList>

/// The name of a point, or how wide an angle is.
struct GeometryMark {
    Q_GADGET
    Q_PROPERTY(QPointF place MEMBER place CONSTANT)   ///< on the page
    Q_PROPERTY(QPointF toText MEMBER toText CONSTANT) ///< the way from there, on the screen
    Q_PROPERTY(QString text MEMBER text CONSTANT)
    Q_PROPERTY(QColor color MEMBER color CONSTANT)
    Q_PROPERTY(bool diamond MEMBER diamond CONSTANT)

public:
    QPointF place;
    QPointF toText;
    QString text;
    QColor color;
    bool diamond = false;

    bool operator==(const GeometryMark&) const = default;
};

/// The marks of a construction by their order. While a point is dragged, those of all others stay as they are.
class GeometryMarks : public KeyedValues<qsizetype, GeometryMark>
{
public:
    GeometryMarks() : KeyedValues("mark") {}

    void show(const QList<GeometryMark>& marks)
    {
        QList<Row> keyed;
        for (const GeometryMark& mark : marks)
            keyed.append({keyed.size(), mark});
        KeyedValues::show(keyed);
    }
};

/// The construction on a page, as it is seen and worked on. Its lines are as wide at every zoom.
class GeometryController : public SketchLayer
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVariantList tools READ tools CONSTANT) ///< the name of each, and its symbol or sign
    Q_PROPERTY(int tool READ tool WRITE setTool NOTIFY changed)
    Q_PROPERTY(bool drags READ drags NOTIFY changed) ///< the tool moves what it is pressed on
    Q_PROPERTY(QString hint READ hint NOTIFY changed)
    Q_PROPERTY(QString error READ error NOTIFY changed)
    Q_PROPERTY(bool busy READ busy NOTIFY changed)            ///< something was begun that can be dropped
    Q_PROPERTY(int candidates READ candidates NOTIFY changed) ///< places between which one must be chosen

    Q_PROPERTY(qsizetype steps READ steps NOTIFY changed)
    Q_PROPERTY(QList<InkLine> areas READ areas NOTIFY changed)
    Q_PROPERTY(QList<InkLine> lines READ lines NOTIFY changed)
    Q_PROPERTY(QAbstractItemModel* marks READ marks CONSTANT) ///< a GeometryMark for each

public:
    explicit GeometryController(QObject* parent = nullptr);

    bool active() const override;
    static QVariantList tools();
    int tool() const { return int(m_work.tool()); }
    void setTool(int tool);
    bool drags() const { return m_work.tool() == GeometryTool::move; }
    QString hint() const { return ::hint(m_work.tool(), m_work.picked().size()); }
    QString error() const { return m_work.error(); }
    bool busy() const { return m_work.busy(); }
    int candidates() const { return int(m_work.candidates().size()); }

    qsizetype steps() const { return m_work.shown().steps.size(); }
    QList<InkLine> areas() const;
    QList<InkLine> lines() const;
    QAbstractItemModel* marks() { return &m_marks; }

    Q_INVOKABLE void press(QPointF place);
    Q_INVOKABLE void drag(QPointF place);
    Q_INVOKABLE void release(QPointF place);
    Q_INVOKABLE void takeBack(); ///< as if it had never been pressed
    Q_INVOKABLE void placeIntersection(int candidate);
    Q_INVOKABLE void drop() override;

signals:
    void madeStep(const QString& told);

protected:
    void follow() override;
    void restart() override;
    void rescale() override;
    void shift() override;

private:
    void keep(GeometryWork::Made made);
    void showMarks();

    GeometryWork m_work;
    GeometryFigure m_figure;
    GeometryMarks m_marks;
    QPointF m_pressed;
    double m_reach = 0; ///< no end of an endless line is so near to the page's origin
};
