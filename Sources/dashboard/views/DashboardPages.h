#pragma once

#include "dashboard/views/ShownDashboard.h"
#include "questions/views/QuestionFields.h"

#include <QtQml/qqml.h>

/// The pages by name: `dashboard.page === DashboardPage.home`
class DashboardPage : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    QUIZ_CASE(DashboardState::Page, home)
    QUIZ_CASE(DashboardState::Page, projects)
    QUIZ_CASE(DashboardState::Page, analytics)
    QUIZ_CASE(DashboardState::Page, groups)
};

/// What the user of a dashboard has chosen to see of it: its pages, and whether there are projects to work on.
class DashboardPages : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(DashboardState* dashboard READ dashboard WRITE setDashboard NOTIFY changed)
    Q_PROPERTY(QList<int> all READ all NOTIFY changed) ///< of DashboardPage
    Q_PROPERTY(bool quizTools READ quizTools NOTIFY changed)
    Q_PROPERTY(QStringList studies READ studies NOTIFY changed) ///< the home pages to choose from, if there are several
    Q_PROPERTY(QString study READ study WRITE setStudy NOTIFY studyChanged) ///< the one that is shown

public:
    using QObject::QObject;

    DashboardState* dashboard() const { return m_dashboard; }
    void setDashboard(DashboardState* dashboard);

    QList<int> all() const;
    bool quizTools() const { return start().showsQuizTools(); }
    QStringList studies() const;
    QString study() const;
    void setStudy(const QString& study);

    Q_INVOKABLE QString title(int page) const;
    Q_INVOKABLE static QString symbol(int page);
    /// What the settings do on this page.
    Q_INVOKABLE static QString settingsTitle(int page)
    {
        return DashboardState::settingsTitle(DashboardState::Page(page));
    }

signals:
    void changed();
    void studyChanged();

private:
    PersonalStart start() const;
    void follow();

    ShownDashboard m_dashboard;
};
