#pragma once

#include "questions/catalog/QuizCatalogItem.h"

/// A thing that Wikidata knows, as it answers: what it is called, and what is claimed of it.
struct WikidataEntity {
    /// What a claim says: a text, or one of the others.
    struct Value {
        QString plain;
        std::optional<QString> id; ///< of another entity
        std::optional<QString> text;
        std::optional<QString> time;
        std::optional<qint64> precision; ///< of the time
        std::optional<QString> amount;
        std::optional<QString> unit; ///< of the amount
    };
    struct DataValue {
        Value value;
        static const records::Description<DataValue>& description();
    };
    struct Snak {
        std::optional<DataValue> datavalue; ///< nothing where it is unknown
        static const records::Description<Snak>& description();

        std::optional<QString> id() const { return datavalue ? datavalue->value.id : std::nullopt; }
    };
    struct Qualifiers {
        QList<Snak> character;
        QList<Snak> characterName;
        static const records::Description<Qualifiers>& description();
    };
    struct Statement {
        QString rank;
        Snak mainsnak;
        Qualifiers qualifiers;
        static const records::Description<Statement>& description();
    };
    using Statements = QList<Statement>;
    struct Claims {
        Statements instance, form, title, publication, duration, director, composer, cast, performer, partOf,
            publishedIn, genre;
        static const records::Description<Claims>& description();
    };
    struct Label {
        QString value;
        static const records::Description<Label>& description();
    };

    std::map<QString, Label> labels; ///< by language, as the next two
    std::map<QString, Label> descriptions;
    std::map<QString, QList<Label>> aliases;
    Claims claims; ///< without those that are known to be wrong

    static const records::Description<WikidataEntity>& description();

    /// In German, else in English.
    static std::optional<QString> preferred(const std::map<QString, Label>& texts);
    /// The entities that claims name, each once.
    static QList<QString> ids(const Statements& claims, qsizetype limit = 50);

    std::optional<QString> name() const { return preferred(labels); }
    bool isFilm() const;
    bool isSong() const;
    bool isAlbum() const;
    std::optional<qint64> year() const; ///< in which it first came out
    std::optional<qint64> minutes() const;
    QList<QString> otherNames(const QString& title) const;
};
