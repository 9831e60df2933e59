#pragma once

#include "questions/activity/QuizActivityKind.h"
#include "questions/UniqueQuizRows.h"

#include <QRandomGenerator>

struct QuizDefinition;

/// What a player puts in order, ranks, pairs up or sorts into categories.
struct QuizActivityState {
    struct Item {
        QUuid id = newID();
        QString text;
        std::optional<QUuid> group; ///< the category that an element belongs to
        qint64 color = 0;           ///< place in the palette of the number badges
        static const records::Description<Item>& description();
    };
    /// From the id of a term to that of its counterpart.
    struct Links : std::map<QUuid, QUuid> {
        using map::map;
    };
    static constexpr qsizetype groupLimit = 30;

    UniqueQuizRows<Item> items;    ///< in the correct order, best first, where an order is asked for
    UniqueQuizRows<Item> partners; ///< the counterparts of pairs
    UniqueQuizRows<Item> groups;   ///< the categories, as they are shown
    Links links;
    qint64 top = 3;      ///< how many places of a ranking are to be filled
    bool ordered = true; ///< whether the order within those places counts

    /// What a new question of this kind starts with.
    static QuizActivityState starter(QuizActivityKind kind);
    /// The terms to be paired with their definitions; empty where there are too few or too many.
    static QuizActivityState pairing(const QList<QuizDefinition>& definitions);

    // Edits. One that the state has no room or no row for changes nothing. Ids are taken by value: they often come
    // from the very row that goes.
    void append(QuizActivityKind kind);
    void addGroup();
    void remove(QUuid item, QuizActivityKind kind);
    void move(QUuid item, qsizetype to);
    /// Whoever had the partner takes the item's former one in exchange.
    void connect(QUuid item, QUuid partner);

    // Whether it can be played. The problems are in the words shown to the author.
    qint64 maximumTop() const;
    bool validTop() const;
    std::optional<QString> listProblem(QuizActivityKind kind) const;
    std::optional<QString> groupLimitProblem() const;
    std::optional<QString> repeatProblem(QuizActivityKind kind) const; ///< a text that stands in two rows
    bool ready(QuizActivityKind kind) const;

    /// A shuffled copy without the solution, for a player to arrange. It never scores fully as it is.
    QuizActivityState trial(QuizActivityKind kind, QRandomGenerator& random = *QRandomGenerator::system()) const;
    /// How much of what the player arranged is right, from 0 to 1.
    double score(const QuizActivityState& reply, QuizActivityKind kind) const;
    /// Definitions are right only as a whole: 0 or 1.
    double definitionScore(const QuizActivityState& reply) const;

    static const records::Description<QuizActivityState>& description();
};

template <>
struct records::Codec<QuizActivityState::Links> : AlternatingCodec<QuizActivityState::Links> {
};
