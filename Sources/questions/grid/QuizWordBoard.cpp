/*
 * Lays words into a square of letters through the scene core and reads lines of cells back out of
 * it. A cell is a plain index, row times side plus column, and both reading methods rely on that
 * numbering. Whether a chosen line is a hidden word is decided by comparing its letters with the
 * word list, as the places of the words are not kept.
 */
#include "questions/grid/QuizWordBoard.h"

#include "questions/grid/QuizGridState.h"
#include "SceneCore/brindor_scene.h"

#include <QRandomGenerator>

namespace {

int sign(int number) { return (number > 0) - (number < 0); }

} // namespace

quint64 QuizWordBoard::randomSeed() { return QRandomGenerator::system()->generate64(); }

std::optional<QuizWordBoard> QuizWordBoard::make(const QStringList& words, qint64 side, quint64 seed)
{
    if (!QuizGridState::sizes.contains(side) || !QuizGridState::wordCounts.contains(words.size()))
        return std::nullopt;
    const QByteArray text = words.join(u'\n').toUtf8();
    std::vector<quint32> letters(side * side);
    const auto hide = [&](quint64 seed) {
        return bre_word_grid(text.constData(), text.size(), side, seed, letters.data(), letters.size());
    };
    // Tight squares take many tries, and each is quick. They are always the same ones, so that words which have found
    // room find it again.
    constexpr quint64 tries = 200;
    // The caller's seed goes first, then those from practiceSeed on: 0 to 199. When 199 fails too,
    // next becomes 200 and there is no board.
    if (!hide(seed))
        for (quint64 next = practiceSeed; !hide(next);)
            if (++next == practiceSeed + tries)
                return std::nullopt;

    QuizWordBoard board{.words = words, .side = side};
    for (const char32_t letter : letters)
        board.cells.append(QString::fromUcs4(&letter, 1));
    return board;
}

std::optional<QuizWordBoard> QuizWordBoard::of(const QuizGridState& grid, quint64 seed)
{
    QStringList words;
    for (const QuizGridState::Entry& entry : grid.entries)
        words.append(entry.letters());
    return make(words, grid.side, seed);
}

QList<int> QuizWordBoard::line(int from, int to) const
{
    const int columns = int(side);
    // With a side of 10, going from 12 to 45 is 3 down and 3 right, so the step is 11 and the
    // cells are 12, 23, 34 and 45. When both ends are the same the step is 0 and the line is that
    // one cell.
    const int down = to / columns - from / columns;
    const int right = to % columns - from % columns;
    if (down != 0 && right != 0 && std::abs(down) != std::abs(right))
        return {};
    const int step = columns * sign(down) + sign(right);
    QList<int> cells;
    for (int i = 0; i <= std::max(std::abs(down), std::abs(right)); ++i)
        cells.append(from + i * step);
    return cells;
}

QStringList QuizWordBoard::wordsAlong(int from, int to) const
{
    QString there, back;
    for (const int cell : line(from, to)) {
        there.append(cells[cell]);
        back.prepend(cells[cell]);
    }
    QStringList found{there, back};
    // A word that reads the same both ways is in the result twice.
    found.removeIf([this](const QString& word) { return !words.contains(word); });
    return found;
}
