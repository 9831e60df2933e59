#pragma once

#include "platform/Preferences.h"

#include <QCoroTask>
#include <QUuid>

/// The preferences of every account that was used since the start. Work of people lies in them too, such as plans and
/// lists: the studio doesn't end before it is on the disk, and says so when it can't be written.
class AccountPreferences : public QObject
{
    Q_OBJECT
    Q_PROPERTY(QString problem READ problem NOTIFY problemChanged)

public:
    /// Begins with those of the first account, which are the whole studio's too.
    explicit AccountPreferences(std::shared_ptr<Preferences> first);
    ~AccountPreferences() override;

    /// The same ones each time: two of one file would lose what the other wrote.
    std::shared_ptr<Preferences> of(const QUuid& account);

    QString problem() const; ///< why something is not on the disk; empty while all goes well
    /// Lets the studio end without what can't be written.
    Q_INVOKABLE void abandon() { m_abandoned = true; }

signals:
    void problemChanged();

private:
    void add(const QUuid& account, std::shared_ptr<Preferences> preferences);
    bool unsaved() const;
    QCoro::Task<bool> write();

    const QUuid m_document = QUuid::createUuid(); ///< as which DocumentExit knows them
    std::map<QUuid, std::shared_ptr<Preferences>> m_opened;
    bool m_abandoned = false;
};
