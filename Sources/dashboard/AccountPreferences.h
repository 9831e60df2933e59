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
    Q_PROPERTY(QString notice READ notice NOTIFY problemChanged)
    Q_PROPERTY(QString damaged READ damaged NOTIFY damagedChanged)

public:
    /// Begins with those of the first account, which are the whole studio's too.
    explicit AccountPreferences(std::shared_ptr<Preferences> first);
    ~AccountPreferences() override;

    /// The same ones each time: two of one file would lose what the other wrote.
    std::shared_ptr<Preferences> of(const QUuid& account);

    QString problem() const; ///< why something can't be written or read now; empty while all goes well
    QString notice() const;  ///< the same, with what it means for the user
    /// Something would be lost if the studio ended now, and nobody has agreed to that.
    Q_INVOKABLE bool unsaved() const;
    /// Where a damaged file lies now, until its user has read that.
    const QString& damaged() const { return m_damaged; }
    Q_INVOKABLE void forgetDamage() { setDamaged({}); }
    /// Lets the studio end without what can't be written.
    Q_INVOKABLE void abandon() { m_abandoned = true; }

signals:
    void problemChanged();
    void damagedChanged();

private:
    void add(const QUuid& account, std::shared_ptr<Preferences> preferences);
    void setDamaged(const QString& file);
    QCoro::Task<bool> write();

    const QUuid m_document = QUuid::createUuid(); ///< as which DocumentExit knows them
    std::map<QUuid, std::shared_ptr<Preferences>> m_opened;
    bool m_abandoned = false;
    QString m_damaged;
};
