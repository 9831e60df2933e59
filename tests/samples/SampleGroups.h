#pragma once

#include "samples/SampleStudio.h"

/// Dashboards of other kinds than the studio's own, with groups on them.
class SampleGroups : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    /// Each group has so many members and works on so many of the studio's projects.
    Q_INVOKABLE static DashboardState* dashboard(SampleStudio* studio, const QString& kind, int groups = 0,
                                                 int members = 0, int assignments = 0);
};
