#pragma once

#include <QObject>
#include <QtQml/qqml.h>

class Preferences;

/// Whether the category rail stays shown when the pointer leaves it.
class CategoryRailPin : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(bool pinned READ pinned WRITE setPinned NOTIFY pinnedChanged)

public:
    static CategoryRailPin& shared();
    static CategoryRailPin* create(QQmlEngine*, QJSEngine*);

    /// Takes the person's choice from the studio's preferences and keeps it there from now on.
    void rememberIn(Preferences& preferences);

    bool pinned() const { return m_pinned; }
    void setPinned(bool pinned);

signals:
    void pinnedChanged();

private:
    CategoryRailPin() = default;

    bool m_pinned = true;
};
