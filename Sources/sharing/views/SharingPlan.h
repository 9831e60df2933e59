#pragma once

#include "dashboard/DashboardState.h"
#include "platform/KeyedList.h"
#include "sharing/DashboardAccessStore.h"

#include <QPointer>
#include <QtQml/qqml.h>

/// Somebody who is to get access to a project, as views show them.
struct SharingPerson {
    Q_GADGET
    Q_PROPERTY(QString email MEMBER email CONSTANT)
    Q_PROPERTY(QString initials MEMBER initials CONSTANT)
    Q_PROPERTY(int color MEMBER color CONSTANT) ///< of VelariTheme.groupColors
    Q_PROPERTY(int role MEMBER role CONSTANT)   ///< of SharingPlan::roles
    Q_PROPERTY(bool allowDownload MEMBER allowDownload CONSTANT)

public:
    QString email;
    QString initials;
    int color = 0;
    int role = 0;
    bool allowDownload = false;

    friend bool operator==(const SharingPerson&, const SharingPerson&) = default;
};

/// Who is to get access to a project, and what its author changes about that. Each change is stored at once. A delegate
/// gets the `person`.
class SharingPlan : public KeyedList
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(DashboardState* dashboard MEMBER m_dashboard NOTIFY placeChanged)
    Q_PROPERTY(QUuid project MEMBER m_project NOTIFY placeChanged)
    Q_PROPERTY(bool loaded READ loaded NOTIFY changed)
    Q_PROPERTY(QString failure READ failure WRITE setFailure NOTIFY changed) ///< of the last change, until another is made
    Q_PROPERTY(QStringList roles READ roles CONSTANT)

public:
    explicit SharingPlan(QObject* parent = nullptr);

    /// Without a plan nothing can be changed: it is read again first.
    bool loaded() const { return m_plan.has_value(); }
    QString failure() const { return m_failure; }
    void setFailure(const QString& failure);
    static QStringList roles();
    /// Which of ten colours an address has.
    static int color(const QString& email);

    Q_INVOKABLE void reload();
    /// Gives whether the person is in the plan now.
    Q_INVOKABLE bool add(const QString& address, int role, bool allowDownload);
    Q_INVOKABLE void setRole(const QString& email, int role);
    Q_INVOKABLE void allowDownload(const QString& email, bool allow);
    Q_INVOKABLE void remove(const QString& email);
    Q_INVOKABLE void exportTo(const QUrl& file);

    int count() const override { return int(m_rows.size()); }
    QVariant data(const QModelIndex& index, int role) const override;
    QHash<int, QByteArray> roleNames() const override { return {{Qt::UserRole, "person"}}; }

signals:
    void placeChanged();
    void changed();

private:
    struct Row {
        QString key;
        SharingPerson person;
    };
    using Plan = DashboardAccessPlan;

    DashboardAccessStore store() const { return DashboardAccessStore(m_dashboard->workspace().preferences); }
    bool change(const std::function<tl::expected<void, Plan::Problem>(Plan&)>& edit);
    void take(const std::optional<Plan>& plan, const QString& failure);
    QCoro::Task<> write(QUrl file, QByteArray document);

    QPointer<DashboardState> m_dashboard;
    QUuid m_project;
    std::optional<Plan> m_plan; ///< as it was last read or stored
    QString m_failure;
    QList<Row> m_rows;
};
