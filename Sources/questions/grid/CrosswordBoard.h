#pragma once

#include <QList>
#include <QString>

#include <optional>

/// A small crossword around one word, whose tiles the player fills.
struct CrosswordBoard {
    struct Cell {
        int column = 0;
        int row = 0;
        QString helper; ///< the given letter; empty where the word stands
        bool operator==(const Cell&) const = default;
    };

    int columns = 0;
    int rows = 0;
    int length = 0; ///< of the word, whose tiles come first
    QList<Cell> cells;

    bool operator==(const CrosswordBoard&) const = default;

    /// None when the word can't be crossed. It can take some milliseconds.
    static std::optional<CrosswordBoard> make(const QString& word, bool english, quint64 seed);
};

/// The characters of a text as people count them, without white space: each has a tile of its own.
QStringList tileLetters(const QString& text);

/// What a player has written into the tiles of a word.
struct CrosswordInput {
    QStringList tiles; ///< a character each, or none

    explicit CrosswordInput(int length = 0) : tiles(length, QString()) {}

    /// Empty until the word is full.
    QString answer() const;
    /// Takes the text that one tile has now: a key in a filled tile replaces its letter, and more of them go on into
    /// the next tiles. Gives the tile to go on with, -1 where nothing has changed.
    int write(const QString& text, int tile);
};
