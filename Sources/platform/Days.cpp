/*
 * Turns dates and times into fixed German wording and typed text back into a time. The functions
 * keep no state. Those that build a moment go through `momentAt`, which settles what happens to a
 * time that the local clocks skip.
 */
#include "platform/Days.h"

#include <QLocale>
#include <QRegularExpression>

using namespace Qt::StringLiterals;

QString dayText(QDate day) { return QLocale(QLocale::German, QLocale::Germany).toString(day, u"d. MMM yyyy"_s); }

QString sinceText(QDate day, QDate today)
{
    const qint64 days = day.daysTo(today);
    // `daysTo` gives 0 for an invalid day, which would otherwise be called "heute".
    if (!day.isValid() || days < 0)
        return dayText(day);
    switch (days) {
    case 0: return u"heute"_s;
    case 1: return u"gestern"_s;
    case 2: return u"vorgestern"_s;
    default: break;
    }
    // A month counts once its day is reached: 31 January to 28 February is 1 − 1 = 0 months, so
    // its 28 days become "vor 4 Wochen".
    const int months =
        (today.year() - day.year()) * 12 + today.month() - day.month() - (today.day() < day.day() ? 1 : 0);
    if (days < 7)
        return u"vor %1 Tagen"_s.arg(days);
    if (months < 1)
        return days < 14 ? u"vor einer Woche"_s : u"vor %1 Wochen"_s.arg(days / 7);
    if (months < 12)
        return months == 1 ? u"vor einem Monat"_s : u"vor %1 Monaten"_s.arg(months);
    return months < 24 ? u"vor einem Jahr"_s : u"vor %1 Jahren"_s.arg(months / 12);
}

QString timeText(QTime time) { return time.toString(u"HH:mm"_s); }

QString momentText(const QDateTime& moment)
{
    const QDateTime here = moment.toLocalTime();
    return dayText(here.date()) + u", "_s + timeText(here.time());
}

QDateTime momentAt(QDate day, QTime time)
{
    const QDateTime moment(day, time);
    // For a skipped 2:30 this takes 1:30 and adds an hour of real time, which gives 3:30.
    // Comparing the time also catches a moment that Qt has shifted instead of calling it invalid.
    return moment.isValid() && moment.time() == time ? moment : QDateTime(day, time.addSecs(-3600)).addSecs(3600);
}

QDateTime turnedMoment(const QDateTime& moment, int minutes)
{
    const QDateTime here = moment.toLocalTime();
    // `QTime` wraps at midnight: 23:50 and 20 minutes give 0:10 on the same day.
    const QTime time = here.time().addSecs(60 * minutes);
    const QDateTime turned = momentAt(here.date(), time);
    return turned.time() == time ? turned
                                 : here.addSecs(60 * minutes); // over the hour that is left out, also backwards
}

QTime timeFromText(const QString& text)
{
    static const QRegularExpression time(
        QRegularExpression::anchoredPattern(u"\\s*(\\d{1,2})(?:\\s*[:.,]?\\s*(\\d{2}))?\\s*(?:Uhr)?\\s*"_s));
    const auto match = time.match(text);
    // "930" first matches as 93, then falls back to 9 and 30. Without minutes the empty capture
    // reads as 0, and "25" gives an invalid time.
    return match.hasMatch() ? QTime(match.captured(1).toInt(), match.captured(2).toInt()) : QTime();
}
