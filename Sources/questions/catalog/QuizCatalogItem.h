#pragma once

#include "platform/RecordTypes.h"

/// Who plays whom.
struct QuizCredit {
    QString person;
    QString role;

    friend bool operator==(const QuizCredit& a, const QuizCredit& b) { return records::same(a, b); }
    static const records::Description<QuizCredit>& description();
};

/// A film, series or piece of music as a catalogue describes it.
struct QuizCatalogItem {
    QString id; ///< the catalogue's own: two entries with it are one
    QString title;
    QString note; ///< one line that tells it from others of its title
    QUrl page;
    std::optional<qint64> year;
    std::optional<qint64> minutes;
    QList<QString> aliases;
    QList<QString> directors;
    QList<QString> composers;
    QList<QuizCredit> cast;
    QList<QString> artists;
    QList<QString> albums;
    QList<QString> genres;

    friend bool operator==(const QuizCatalogItem& a, const QuizCatalogItem& b) { return records::same(a, b); }
    static const records::Description<QuizCatalogItem>& description();
};
