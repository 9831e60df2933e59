#pragma once

#include <QObject>
#include <QtQml/qqml.h>

/// Whether a person used the keys last, or a pointer. Who uses the keys must see where the keyboard is, also where it
/// came by itself: to the first button of a panel, or back from one that closed.
class LastInput : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    explicit LastInput(QObject* parent = nullptr);

    Q_INVOKABLE bool byKeys() const { return m_byKeys; }

protected:
    bool eventFilter(QObject*, QEvent* event) override;

private:
    bool m_byKeys = false;
};
