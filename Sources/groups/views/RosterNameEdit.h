#pragma once

#include <QObject>
#include <QtQml/qqml.h>

#include <functional>

/// Asks for the name of a group or a member and tells at each key whether it fits.
class RosterNameEdit : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("A RosterController has one.")
    Q_PROPERTY(bool active READ active NOTIFY changed)  ///< a name is wanted
    Q_PROPERTY(QString title READ title NOTIFY changed) ///< for what
    Q_PROPERTY(QString draft READ draft WRITE setDraft NOTIFY changed)
    Q_PROPERTY(bool fits READ fits NOTIFY changed)
    Q_PROPERTY(QString hint READ hint NOTIFY changed)
    Q_PROPERTY(bool warning READ warning NOTIFY changed) ///< the hint tells why the name doesn't fit

public:
    using QObject::QObject;

    bool active() const { return bool(m_apply); }
    const QString& title() const { return m_title; }
    const QString& draft() const { return m_draft; }
    void setDraft(const QString& draft);
    bool fits() const;
    QString hint() const;
    bool warning() const;

    /// Names that are taken already are refused. `apply` gets the one that is chosen.
    void begin(const QString& title, const QString& draft, const QStringList& taken,
               std::function<void(QString)> apply);
    /// Does nothing with a name that doesn't fit.
    Q_INVOKABLE void save();
    Q_INVOKABLE void cancel();

signals:
    void changed();

private:
    QString name() const;
    bool isTaken() const;

    QString m_title, m_draft;
    QStringList m_taken; ///< by their keys
    std::function<void(QString)> m_apply;
};
