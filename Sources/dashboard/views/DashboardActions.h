#pragma once

#include "dashboard/DashboardState.h"

#include <QPointer>
#include <QtQml/qqml.h>

/// One of the studio's covers as views show it.
struct DashboardCoverEntry {
    Q_GADGET
    Q_PROPERTY(QString name MEMBER name CONSTANT)
    Q_PROPERTY(QString title MEMBER title CONSTANT)
    Q_PROPERTY(QUrl url MEMBER url CONSTANT)

public:
    QString name;
    QString title;
    QUrl url;

    friend bool operator==(const DashboardCoverEntry&, const DashboardCoverEntry&) = default;
};

/// What the user of a dashboard does with a project or with the account's picture. What fails is told by
/// DashboardState::error. Where another part of the screen has to answer, a signal asks it to.
class DashboardActions : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(DashboardState* dashboard MEMBER m_dashboard NOTIFY dashboardChanged REQUIRED)
    Q_PROPERTY(QList<DashboardCoverEntry> covers READ covers CONSTANT)
    Q_PROPERTY(bool features MEMBER m_features NOTIFY featuresChanged) ///< the home page lets one project stand out

public:
    explicit DashboardActions(QObject* parent = nullptr);

    static QList<DashboardCoverEntry> covers();
    Q_INVOKABLE void chooseCover(const QString& cover, const QUuid& project);
    /// The project's own cover, in place of the studio's.
    Q_INVOKABLE void restoreCover(const QUuid& project);
    Q_INVOKABLE void importCover(const QUrl& picture, const QUuid& project);
    Q_INVOKABLE void importAvatar(const QUrl& picture);
    Q_INVOKABLE void removeAvatar();
    Q_INVOKABLE void showFolder(const QUuid& project);
    /// Features the project so many places further on; after the last one comes the first.
    Q_INVOKABLE void featureNext(int places);
    Q_INVOKABLE int place(const QUuid& project) const; ///< counted from 1; 0 for none of the dashboard's

signals:
    void dashboardChanged();
    void featuresChanged();
    void projectNear();                       ///< somebody points at one, and may want it next
    void projectWanted(const QUuid& project); ///< to work on it
    void newProjectWanted();
    void projectBegun(const QString& mode);   ///< by the mode's name
    void pictureWanted(const QUuid& project); ///< a file, for its cover
    void sharingWanted();                     ///< of the featured project
    void draftWanted(const DashboardProject& project);
    void pageWanted(int page); ///< of DashboardPage

private:
    QCoro::Task<> perform(QCoro::Task<ProjectResult<void>> work);

    DashboardState* m_dashboard = nullptr;
    bool m_features = true;
};
