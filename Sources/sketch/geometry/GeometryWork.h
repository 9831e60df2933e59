#pragma once

#include "sketch/geometry/GeometrySheet.h"
#include "sketch/geometry/GeometryTool.h"

/// What a hand does on a construction until a step is complete. Only then does it give the sheet with that step; until
/// then new points belong to a draft that can be dropped.
class GeometryWork
{
public:
    /// A sheet for the page, where one has come about.
    using Made = std::optional<GeometrySheet>;

    GeometryTool tool() const { return m_tool; }
    const QList<qint64>& picked() const { return m_picked; }
    const QString& error() const { return m_error; }
    /// The construction as it is seen now.
    const GeometrySheet& shown() const { return m_draft ? *m_draft : m_sheet; }
    /// Whether there is something to drop.
    bool busy() const { return m_draft || !m_picked.isEmpty() || !m_error.isEmpty(); }
    /// The places between which an intersection has to be chosen.
    QList<GeometryShape::Meeting> candidates() const;

    /// The construction of the page. Another one ends what was begun.
    void follow(const GeometrySheet& sheet);
    void choose(GeometryTool tool);
    void drop();

    /// A drag goes from one place of the sheet to another, where it may end. `scale` is how many points of the screen
    /// one of the sheet takes: a hand aims on the screen.
    void drag(QPointF from, QPointF to, double scale);
    Made release(QPointF place, double scale);
    Made placeIntersection(qint64 branch);

private:
    Made finish(GeometrySheet sheet);
    Made finishMove();
    Made pickMeeting(QPointF place, double scale);
    void pickOutline(const QList<GeometryShape>& shapes, QPointF place, double tolerance);
    Made pickPoint(GeometrySheet sheet, const QList<GeometryShape>& shapes, QPointF place, double tolerance);
    QString refusal(qint64 point, qsizetype steps) const;
    void addStep(GeometrySheet& sheet) const;

    GeometrySheet m_sheet;
    GeometryTool m_tool = GeometryTool::segment;
    QList<qint64> m_picked;
    std::optional<GeometrySheet> m_draft;
    QString m_error;
};
