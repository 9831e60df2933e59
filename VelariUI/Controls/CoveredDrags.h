#pragma once

#include <QObject>

/// Keeps a drag from what lies below the item that took the press. A DragHandler hears it there, too, even below a
/// panel that covers the window, and takes the pointer away from that panel.
class CoveredDrags : public QObject
{
public:
    explicit CoveredDrags(QObject* parent);

protected:
    bool eventFilter(QObject* receiver, QEvent* event) override;
};
