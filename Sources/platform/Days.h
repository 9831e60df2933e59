#pragma once

#include <QDateTime>

// Days as a German reader names them, whatever the language of the desktop.

/// "12. Feb. 2026"
QString dayText(QDate day);

/// How long ago a day was: "gestern", "vor 3 Wochen". One to come is named as by `dayText`.
QString sinceText(QDate day, QDate today);

/// "14:30"
QString timeText(QTime time);

/// "12. Feb. 2026, 14:30", by the clocks where the computer stands.
QString momentText(const QDateTime& moment);

/// A time on a day, by the clocks where the computer stands. A time that they leave out as summer time begins is as
/// much later: 2:30 is 3:30 then.
QDateTime momentAt(QDate day, QTime time);

/// The same day with its time moved on, like the hands of a clock.
QDateTime turnedMoment(const QDateTime& moment, int minutes);

/// The time of day that somebody types: "9", "930", "9:30", "21.15 Uhr". Any other text gives none.
QTime timeFromText(const QString& text);
