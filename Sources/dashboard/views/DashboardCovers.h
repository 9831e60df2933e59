#pragma once

#include "dashboard/views/DashboardActions.h"
#include "platform/KeyedList.h"

/// The studio's covers, without the one that is already shown. A delegate gets its `cover`:
///
///     DashboardRail { model: DashboardCovers { shown: project.image } … }
class DashboardCovers : public KeyedValues<QString, DashboardCoverEntry>
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QUrl shown MEMBER m_shown NOTIFY shownChanged)

public:
    explicit DashboardCovers(QObject* parent = nullptr) : KeyedValues("cover", parent)
    {
        connect(this, &DashboardCovers::shownChanged, this, &DashboardCovers::filter);
        filter();
    }

signals:
    void shownChanged();

private:
    void filter()
    {
        QList<Row> others;
        for (const DashboardCoverEntry& cover : DashboardActions::covers())
            if (cover.url != m_shown)
                others.append({cover.name, cover});
        show(others);
    }

    QUrl m_shown;
};
