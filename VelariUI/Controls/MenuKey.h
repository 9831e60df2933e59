#pragma once

#include <QObject>

/// Lets F10 with Shift do what the menu key does, which many keyboards don't have.
class MenuKey : public QObject
{
public:
    explicit MenuKey(QObject* parent);

protected:
    bool eventFilter(QObject* receiver, QEvent* event) override;
};
