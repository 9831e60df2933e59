#pragma once

#include <QFont>
#include <QObject>
#include <QtQml/qqml.h>

/// The width that a text needs to stay on one line: `width: Math.min(VelariTextWidth.of(text, font), parent.width)`
///
/// A Text whose lines are wrapped gives another implicitWidth, by a pixel or so, for each width that it gets. A width
/// that follows that one goes round in circles.
class VelariTextWidth : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    Q_INVOKABLE static double of(const QString& text, const QFont& font);

    /// The height of a Text of that width whose lines are wrapped. It takes far less time than the Text.
    Q_INVOKABLE static double heightIn(double width, const QString& text, const QFont& font);

    /// The font, made smaller where a word would be broken in that width. Words that would need it smaller than `least`
    /// of its size are broken all the same.
    Q_INVOKABLE static QFont fitted(const QFont& font, const QString& text, double width, double least);

    /// The text for a Text of that width: where one of its words is wider, it is parted by a hyphen.
    Q_INVOKABLE static QString parted(const QString& text, const QFont& font, double width);
};
