#pragma once

#include "dashboard/views/ShownDashboard.h"
#include "platform/KeyedList.h"

#include <QtQml/qqml.h>

/// A project among the largest.
struct RankedProject {
    Q_GADGET
    QML_VALUE_TYPE(rankedProject)
    Q_PROPERTY(DashboardProject project MEMBER project CONSTANT)
    Q_PROPERTY(int amount MEMBER amount CONSTANT) ///< of its questions or its stages
    Q_PROPERTY(double part MEMBER part CONSTANT)  ///< of what the largest has

public:
    DashboardProject project;
    int amount = 0;
    double part = 0;

    friend bool operator==(const RankedProject&, const RankedProject&) = default;
};

/// The largest projects of a dashboard. A delegate gets one as `ranked`.
class ProjectRanking : public KeyedValues<QUuid, RankedProject>
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(DashboardState* dashboard READ dashboard WRITE setDashboard NOTIFY soughtChanged)
    Q_PROPERTY(bool byStages MEMBER m_byStages NOTIFY soughtChanged) ///< or else by questions

public:
    static constexpr int most = 5;

    explicit ProjectRanking(QObject* parent = nullptr);

    DashboardState* dashboard() const { return m_dashboard; }
    void setDashboard(DashboardState* dashboard);

signals:
    void soughtChanged();

private:
    void follow();

    ShownDashboard m_dashboard;
    bool m_byStages = false;
};
