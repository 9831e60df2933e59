#pragma once

#include <QString>

/// What each desktop offers programs, under one name on the session's bus.
inline const QString portal = QStringLiteral("org.freedesktop.portal.Desktop");
inline const QString portalPath = QStringLiteral("/org/freedesktop/portal/desktop");
