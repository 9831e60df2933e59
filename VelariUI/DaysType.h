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

private:
    Surroundings& m_surroundings;
};
