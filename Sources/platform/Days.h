#pragma once

#include <QDateTime>

// Days as a German reader names them, whatever the language of the desktop.

/// "12. Feb. 2026"
QString dayText(QDate day);

/// How long ago a day was: "gestern", "vor 3 Wochen". One to come is named as by `dayText`.
QString sinceText(QDate day, QDate today);
