#pragma once

#include "app/views/PersonalStartDraft.h"
#include "app/views/StudioAppearance.h"
#include "app/views/StudioMusic.h"
#include "dashboard/LocalAccounts.h"

#include <QTemporaryDir>

/// What the studio hands to the views around a workspace. Nothing of it stays on the disk, and nothing is heard.
class SampleStudio : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(StudioAppearance* appearance READ appearance CONSTANT)
    Q_PROPERTY(StudioMusic* music READ music CONSTANT)
    Q_PROPERTY(PersonalStartDraft* start READ start CONSTANT)
    Q_PROPERTY(LocalAccounts* accounts READ accounts CONSTANT)
    Q_PROPERTY(int projects READ projects WRITE setProjects NOTIFY projectsChanged) ///< on the dashboard
    Q_PROPERTY(int towers READ towers WRITE setTowers NOTIFY towersChanged)         ///< taken over from the web

public:
    explicit SampleStudio(QObject* parent = nullptr);

    StudioAppearance* appearance() { return &m_appearance; }
    StudioMusic* music() { return &m_music; }
    PersonalStartDraft* start() { return &m_start; }
    LocalAccounts* accounts() { return &m_accounts; }
    int projects() const { return m_projects; }
    void setProjects(int count);
    int towers() const { return m_towers; }
    void setTowers(int count);
    /// Has the user of the dashboard say that learning comes first.
    Q_INVOKABLE void beginLearning();
    /// Puts these widgets on the board of the home page, by their ids, or all that there are.
    Q_INVOKABLE void fillBoard(const QStringList& widgets);

signals:
    void projectsChanged();
    void towersChanged();

private:
    const QTemporaryDir m_folder;
    const std::shared_ptr<Preferences> m_preferences;
    StudioAppearance m_appearance;
    StudioMusic m_music;
    PersonalStartDraft m_start{{}, DashboardKind::personal};
    Surroundings m_surroundings;
    LocalAccounts m_accounts;
    int m_projects = 0;
    int m_towers = 0;
};
