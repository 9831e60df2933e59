#include "platform/Joined.h"

#include <QStringList>

#include <vector>

namespace {

QStringList linesOf(const QString& text) { return text.isEmpty() ? QStringList() : text.split(u'\n'); }

/// Where a line stands in two texts.
struct SameLine {
    qsizetype first, second;
};

/// The lines that two texts have in common: as many as can be, in their order. The last entry is where both end.
std::vector<SameLine> sameLines(const QStringList& first, const QStringList& second)
{
    const qsizetype shorter = std::min(first.size(), second.size());
    const qsizetype start = std::mismatch(first.begin(), first.begin() + shorter, second.begin()).first - first.begin();
    const qsizetype end =
        std::mismatch(first.rbegin(), first.rbegin() + (shorter - start), second.rbegin()).first - first.rbegin();

    std::vector<SameLine> lines;
    for (qsizetype i = 0; i < start; ++i)
        lines.push_back({i, i});

    constexpr qsizetype most = 2000; // each of them is compared with each, so long texts are gone through in parts
    const SameLine last{first.size() - end, second.size() - end};
    for (SameLine next{start, start}; next.first < last.first && next.second < last.second;) {
        const SameLine from = next;
        const qsizetype rows = std::min(last.first - from.first, most);
        const qsizetype columns = std::min(last.second - from.second, most);
        std::vector<int> counts((rows + 1) * (columns + 1)); // of what is common from a row and a column on
        const auto count = [&](qsizetype row, qsizetype column) -> int& {
            return counts[row * (columns + 1) + column];
        };
        const auto same = [&](qsizetype row, qsizetype column) {
            return first[from.first + row] == second[from.second + column];
        };
        for (qsizetype row = rows - 1; row >= 0; --row)
            for (qsizetype column = columns - 1; column >= 0; --column)
                count(row, column) = same(row, column) ? count(row + 1, column + 1) + 1
                                                       : std::max(count(row + 1, column), count(row, column + 1));

        next = {from.first + rows, from.second + columns};
        for (qsizetype row = 0, column = 0; row < rows && column < columns;) {
            if (same(row, column)) {
                lines.push_back({from.first + row++, from.second + column++});
                next = {from.first + row, from.second + column}; // what follows may go on in the next part
            } else if (count(row + 1, column) >= count(row, column + 1)) {
                ++row;
            } else {
                ++column;
            }
        }
    }
    for (qsizetype i = end; i >= 0; --i)
        lines.push_back({first.size() - i, second.size() - i});
    return lines;
}

/// What has become of each line of an earlier text.
struct Rewritten {
    std::vector<QStringList> added; ///< in its place or before it; the last ones at the end of the text
    std::vector<bool> kept;
};

Rewritten rewritten(const QStringList& before, const QStringList& after)
{
    Rewritten lines{std::vector<QStringList>(before.size() + 1), std::vector<bool>(before.size() + 1)};
    SameLine next{0, 0};
    for (const SameLine& line : sameLines(before, after)) {
        lines.added[next.first] += after.mid(next.second, line.second - next.second);
        lines.kept[line.first] = true;
        next = {line.first + 1, line.second + 1};
    }
    return lines;
}

/// Whether some lines are others with which somebody has gone on, perhaps amid a word.
bool goesOn(const QStringList& less, const QStringList& more, bool amidWord)
{
    const QString begun = less.join(u'\n'), whole = more.join(u'\n');
    if (more.isEmpty() || !whole.startsWith(begun))
        return false;
    return amidWord || begun.isEmpty() || begun == whole || whole[begun.size()].isSpace();
}

/// Lines that two have written in one place, the second one's last. What both have written is there once, also where
/// one of them has only gone on with it.
QStringList bothParts(const QStringList& first, const QStringList& second, bool amidWord)
{
    QStringList both;
    SameLine next{0, 0};
    for (const SameLine& line : sameLines(first, second)) {
        const QStringList one = first.mid(next.first, line.first - next.first);
        const QStringList other = second.mid(next.second, line.second - next.second);
        if (!goesOn(one, other, amidWord))
            both += one;
        if (goesOn(one, other, amidWord) || !goesOn(other, one, amidWord))
            both += other;
        both += first.mid(line.first, 1);
        next = {line.first + 1, line.second + 1};
    }
    return both;
}

} // namespace

QString joinedText(const QString& before, const QString& here, const QString& there)
{
    const QStringList began = linesOf(before);
    const Rewritten ours = rewritten(began, linesOf(here));
    const Rewritten theirs = rewritten(began, linesOf(there));
    const bool amidWord = began.isEmpty(); // an older copy may end there; else Jana is another than Jan
    QStringList all;
    for (qsizetype i = 0; i <= began.size(); ++i) {
        all += bothParts(theirs.added[i], ours.added[i], amidWord);
        if (ours.kept[i] && theirs.kept[i])
            all += began.mid(i, 1);
    }
    return all.join(u'\n');
}
