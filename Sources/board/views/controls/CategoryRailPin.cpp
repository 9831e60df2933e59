/*
 * Keeps one flag in a single object shared by C++ and QML.
 */
#include "board/views/controls/CategoryRailPin.h"

#include "platform/Preferences.h"

#include <QJSEngine>

CategoryRailPin& CategoryRailPin::shared()
{
    static CategoryRailPin pin;
    return pin;
}

CategoryRailPin* CategoryRailPin::create(QQmlEngine*, QJSEngine*)
{
    // The object is static, so the QML engine must not delete it.
    QJSEngine::setObjectOwnership(&shared(), QJSEngine::CppOwnership);
    return &shared();
}

void CategoryRailPin::rememberIn(Preferences& preferences)
{
    const auto key = QStringLiteral("creator.categories.pinned");
    // Set before connecting, so that reading the choice doesn't write it back. Without a stored
    // one, the rail is pinned.
    setPinned(preferences.get<bool>(key).value_or(true));
    connect(this, &CategoryRailPin::pinnedChanged, &preferences,
            [this, key, &preferences] { preferences.set(key, m_pinned); });
}

void CategoryRailPin::setPinned(bool pinned)
{
    if (m_pinned == pinned)
        return;
    m_pinned = pinned;
    emit pinnedChanged();
}
