#pragma once

#include <QList>
#include <QString>

/// An emoji to write with.
struct QuizEmoji {
    QString text;
    QString name;
    QString words; ///< its name and whatever else people look for it by, ready to be compared

    struct Group;
    /// All there are, in the order of an emoji keyboard.
    static const QList<Group>& groups();
    /// Those that have something to do with every one of these words, which may still be unfinished. The likeliest come
    /// first.
    static QList<QuizEmoji> find(const QString& text);
    /// A text with the names of its emojis in their place: not every voice knows them.
    static QString named(const QString& text);
};

struct QuizEmoji::Group {
    QString title;
    QList<QuizEmoji> emojis;
};
