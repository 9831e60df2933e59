/*
 * Builds a crossword board from the numbers that bre_crossword() writes, and takes what a player
 * types into the tiles of its word. Typed text is split into graphemes, so a letter with its
 * accents fills one tile. write() then spreads these over the tiles and tells where typing goes
 * on.
 */
#include "questions/grid/CrosswordBoard.h"

#include "platform/Text.h"
#include "SceneCore/brindor_scene.h"

#include <QTextBoundaryFinder>

#include <array>

std::optional<CrosswordBoard> CrosswordBoard::make(const QString& word, bool english, quint64 seed)
{
    constexpr std::size_t mostCells = 700;
    // Two numbers for columns and rows, then column, row and letter of each cell: the second cell
    // starts at output[5].
    std::array<int32_t, 2 + 3 * mostCells> output{};
    const QByteArray text = word.toUtf8();
    const auto count =
        bre_crossword(text.constData(), std::size_t(text.size()), english, seed, output.data(), output.size());
    const int length = int(word.toUcs4().size());
    // Fewer cells than the word has code points can't hold it, which also covers a count of 0.
    if (length < 1 || int(count) < length)
        return std::nullopt;

    CrosswordBoard board{output[0], output[1], length, {}};
    for (std::size_t i = 0; i < count; ++i) {
        const char32_t letter = char32_t(output[4 + 3 * i]);
        board.cells.append({output[2 + 3 * i], output[3 + 3 * i], letter ? QString::fromUcs4(&letter, 1) : QString()});
    }
    return board;
}

QStringList tileLetters(const QString& text)
{
    QStringList letters;
    const QString clean = withoutBreakHints(text).normalized(QString::NormalizationForm_C);
    QTextBoundaryFinder characters(QTextBoundaryFinder::Grapheme, clean);
    // toNextBoundary() gives -1 after the last character, which ends the loop.
    for (qsizetype start = 0, end = characters.toNextBoundary(); end > 0;
         start = end, end = characters.toNextBoundary())
        if (const QString letter = clean.sliced(start, end - start); !letter.trimmed().isEmpty())
            letters.append(letter);
    return letters;
}

QString CrosswordInput::answer() const { return tiles.contains(QString()) ? QString() : tiles.join(QString()); }

int CrosswordInput::write(const QString& text, int tile)
{
    if (text == tiles.value(tile))
        return -1;
    QStringList letters = tileLetters(text);
    const QString before = tiles[tile];
    if (letters.isEmpty()) {
        tiles[tile].clear();
        return tile;
    }
    // A key in a filled tile arrives as two letters: where A stood, AB or BA leaves B, and AA
    // leaves A.
    if (!before.isEmpty() && letters.size() == 2)
        letters.removeOne(before);
    for (qsizetype i = 0; i < letters.size() && tile + i < tiles.size(); ++i)
        tiles[tile + i] = letters[i];
    // One letter in tile 2 of 5 leads on to tile 3; in the last tile it stays there.
    return int(std::min(tiles.size() - 1, tile + letters.size()));
}
