#pragma once

#include <QObject>

/// Lets a finger tap what a mouse can click, and nothing else. Two faults of Qt 6.4 are in the way, and later versions
/// don't mind the help.
class FingerTaps : public QObject
{
public:
    explicit FingerTaps(QObject* parent);

protected:
    bool eventFilter(QObject* receiver, QEvent* event) override;
};
