#pragma once

#include <QList>
#include <QString>
#include <QUuid>

#include <optional>

struct QuizGridState;

/// A square of letters in which the words of a word search are hidden.
struct QuizWordBoard {
    /// Gives a practice package the same board each time it is built.
    static constexpr quint64 practiceSeed = 0;

    QUuid id = QUuid::createUuid();
    QStringList words; ///< as they were given; the player looks for exactly these
    qint64 side = 0;
    QStringList cells; ///< one letter each, row after row

    /// Hides the words, given as QuizGridState::Entry::letters. None when they don't fit. It can take some
    /// milliseconds.
    static std::optional<QuizWordBoard> make(const QStringList& words, qint64 side, quint64 seed = randomSeed());
    static std::optional<QuizWordBoard> of(const QuizGridState& grid, quint64 seed = randomSeed());

    /// The cells from one to another, both included; none when they are not on one straight line.
    QList<int> line(int from, int to) const;
    /// The hidden words that are read along that line, there or back.
    QStringList wordsAlong(int from, int to) const;

private:
    static quint64 randomSeed();
};
