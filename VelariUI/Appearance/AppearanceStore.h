#pragma once

#include "VelariUI/Appearance/Appearance.h"

#include <QMutex>
#include <QObject>

/// Holds the one current appearance. It keeps nothing on disk: who remembers the choice selects it before the first
/// view and listens to currentChanged.
class VelariAppearanceStore : public QObject
{
    Q_OBJECT

public:
    static VelariAppearanceStore& shared();

    /// From any thread: never a half changed one.
    VelariAppearance current() const;
    /// On the main thread. The same appearance again changes nothing and tells nobody.
    void select(const VelariAppearance& appearance);

signals:
    void currentWillChange();
    void currentChanged();

private:
    VelariAppearanceStore() = default;

    mutable QMutex m_mutex;
    VelariAppearance m_current;
};
