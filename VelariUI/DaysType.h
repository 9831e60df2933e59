#pragma once

#include "platform/Days.h"
#include "VelariUI/SurroundingsType.h"

/// Days in QML as a German reader names them: `Days.text(project.modified)`
class DaysType : public QObject
{
    Q_OBJECT
    QML_NAMED_ELEMENT(Days)
    QML_SINGLETON

public:
    explicit DaysType(Surroundings& surroundings) : m_surroundings(surroundings) {}
    static DaysType* create(QQmlEngine* engine, QJSEngine* scripts)
    {
        return new DaysType(*SurroundingsType::create(engine, scripts));
    }

    Q_INVOKABLE QString text(const QDateTime& moment) const { return dayText(moment.toLocalTime().date()); }
    Q_INVOKABLE QString since(const QDateTime& moment) const
    {
        return sinceText(moment.toLocalTime().date(), m_surroundings.now().toLocalTime().date());
    }
    Q_INVOKABLE static QString time(const QDateTime& moment) { return timeText(moment.toLocalTime().time()); }

    /// The minute that it is.
    Q_INVOKABLE QDateTime now() const
    {
        const QDateTime now = m_surroundings.now().toLocalTime();
        return now.addMSecs(-now.time().msecsSinceStartOfDay() % 60'000);
    }
    /// Days and months later, at the same time. The last day of a month becomes that of a shorter one.
    Q_INVOKABLE static QDateTime later(const QDateTime& moment, int days, int months)
    {
        return moment.toLocalTime().addMonths(months).addDays(days);
    }
    /// Another day at the same time. Months count from 0, as in QML.
    Q_INVOKABLE static QDateTime on(const QDateTime& moment, int year, int month, int day)
    {
        return momentAt(QDate(year, month + 1, day), moment.toLocalTime().time());
    }
    /// The same day at the time that somebody types, see timeFromText; no moment if that is no time.
    Q_INVOKABLE static QDateTime at(const QDateTime& moment, const QString& typed)
    {
        const QTime time = timeFromText(typed);
        return time.isValid() ? momentAt(moment.toLocalTime().date(), time) : QDateTime();
    }
    Q_INVOKABLE static QDateTime turned(const QDateTime& moment, int minutes) { return turnedMoment(moment, minutes); }

private:
    Surroundings& m_surroundings;
};
