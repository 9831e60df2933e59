#pragma once

#include <QObject>

/// Lets only the left mouse button press a button. Qt lets all do so where the button holds a pointer handler, such as
/// the one that opens its menu.
class LeftClicks : public QObject
{
public:
    explicit LeftClicks(QObject* parent);

protected:
    bool eventFilter(QObject* receiver, QEvent* event) override;
};
