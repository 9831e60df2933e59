/*
 * Offers the emoji table to QML, where each emoji or group becomes a map with named entries. The
 * search words stay behind, as searching happens in QuizEmoji::find().
 */
#pragma once

#include "questions/logic/QuizEmoji.h"

#include <QObject>
#include <QtQml/qqml.h>
#include <QVariant>

/// The emojis to choose from, each with `text` and `name`.
class QuizEmojis : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    /// Each with `title` and `emoji`, its first one.
    Q_PROPERTY(QVariantList groups READ groups CONSTANT)

public:
    static QVariantList groups()
    {
        QVariantList groups;
        // first() needs at least one emoji in the group, so a title without emojis must not appear
        // in the table.
        for (const QuizEmoji::Group& group : QuizEmoji::groups())
            groups.append(QVariantMap{{QStringLiteral("title"), group.title},
                                      {QStringLiteral("emoji"), group.emojis.first().text}});
        return groups;
    }
    // value() gives an empty group for an index out of range, so the view then gets an empty list.
    Q_INVOKABLE static QVariantList group(int index) { return forViews(QuizEmoji::groups().value(index).emojis); }
    Q_INVOKABLE static QString named(const QString& text) { return QuizEmoji::named(text); }
    Q_INVOKABLE static QVariantList find(const QString& text) { return forViews(QuizEmoji::find(text)); }

private:
    static QVariantList forViews(const QList<QuizEmoji>& emojis)
    {
        QVariantList list;
        for (const QuizEmoji& emoji : emojis)
            list.append(QVariantMap{{QStringLiteral("text"), emoji.text}, {QStringLiteral("name"), emoji.name}});
        return list;
    }
};
