#include "VelariUI/Typography/Syllables.h"

#include <QByteArray>
#include <QResource>

#include <algorithm>

namespace {

constexpr qsizetype fewest = 3; ///< letters on either side
constexpr qsizetype longestPattern = 12; ///< with the dots that stand for the ends of a word

/// The digits of the pattern with these letters, from the place before the first one on.
QByteArrayView patternDigits(QByteArrayView letters)
{
    static const QByteArray lines = QResource(QStringLiteral(":/VelariUI/syllables")).uncompressedData();
    const QByteArrayView all = lines;
    qsizetype first = 0;
    qsizetype last = all.size();
    while (first < last) {
        const qsizetype start = all.first((first + last) / 2).lastIndexOf('\n') + 1;
        const qsizetype end = all.indexOf('\n', start);
        const QByteArrayView line = all.sliced(start, end - start);
        const auto digits =
            std::find_if(line.begin(), line.end(), [](char sign) { return sign >= '0' && sign <= '9'; });
        const int order = QByteArrayView(line.begin(), digits).compare(letters);
        if (order == 0)
            return {digits, line.end()};
        if (order < 0)
            first = end + 1;
        else
            last = start;
    }
    return {};
}

} // namespace

QList<qsizetype> syllableEnds(QStringView word)
{
    QByteArray letters(".");
    for (const QChar letter : word)
        letters += letter.toLower().toLatin1();
    letters += '.';
    QByteArray places(letters.size() + 1, '0'); // before each letter and at the end: the highest digit of all patterns
    for (qsizetype start = 0; start < letters.size(); ++start)
        for (qsizetype size = 1; size <= std::min(longestPattern, letters.size() - start); ++size) {
            const QByteArrayView digits = patternDigits(QByteArrayView(letters).sliced(start, size));
            for (qsizetype place = 0; place < digits.size(); ++place)
                places[start + place] = std::max(places[start + place], digits[place]);
        }
    QList<qsizetype> ends;
    for (qsizetype end = fewest; end <= word.size() - fewest; ++end)
        if ((places[end + 1] - '0') % 2 == 1) // an odd one parts, an even one forbids it
            ends += end;
    return ends;
}
