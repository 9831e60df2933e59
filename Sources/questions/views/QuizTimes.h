#pragma once

#include <QObject>
#include <QtQml/qqml.h>

/// The time to answer a question, as authors type it: "90" or "1:30".
class QuizTimes : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    /// The seconds that a text stands for; 0 where it is none, or too few or too many.
    Q_INVOKABLE static int read(const QString& text);
    /// So many seconds more or less than the text says, within what is allowed; 0 where that changes nothing.
    Q_INVOKABLE static int adjusted(const QString& text, int by);
    /// "1:30"
    Q_INVOKABLE static QString clock(int seconds);
};
