#pragma once

#include <QObject>
#include <QPointer>

/// Lets a press stop what the wheel has set in motion. Newer versions of Qt let a list that still moves keep the press
/// for itself: who turned the wheel and clicked soon after clicked in vain.
class WheelStop : public QObject
{
public:
    explicit WheelStop(QObject* parent);

protected:
    bool eventFilter(QObject* receiver, QEvent* event) override;

private:
    QList<QPointer<QObject>> m_turned; ///< since the last press
};
