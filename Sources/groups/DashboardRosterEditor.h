#pragma once

#include "groups/DashboardRosterStore.h"

#include <QCoroTask>

#include <QObject>

#include <functional>

/// The roster of a kind of dashboard while a view shows it. What is shown was read or written: a change counts only
/// when it has reached the disk.
class DashboardRosterEditor : public QObject
{
    Q_OBJECT

public:
    /// `folder` is that of the account's rosters.
    DashboardRosterEditor(const QString& folder, DashboardKind kind, QObject* parent = nullptr)
        : QObject(parent), m_kind(kind), m_store(folder)
    {
    }

    /// Nothing until it has been read.
    const std::optional<DashboardRoster>& roster() const { return m_roster; }
    bool writing() const { return m_writing; }
    /// Of the last attempt to read or write, for people to read.
    const QString& failure() const { return m_failure; }

    /// Once there is a roster it isn't read again.
    void load();
    /// Puts a group into the roster, takes one out, or both, and calls `committed` when that is on the disk. Gives
    /// false, and does nothing, without a roster and while another change is being written. Where somebody else has
    /// changed the roster, theirs is shown and nothing of this change is left.
    bool save(const std::optional<DashboardRoster::Group>& group, const std::optional<QUuid>& removing,
              std::function<void()> committed = {});

signals:
    void changed();

private:
    QCoro::Task<> read();
    QCoro::Task<> write(DashboardRoster next, std::function<void()> committed);

    const DashboardKind m_kind;
    std::optional<DashboardRoster> m_roster;
    bool m_writing = false;
    QString m_failure;
    DashboardRosterStore m_store;
};
