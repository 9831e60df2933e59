/*
 * Gets the songs of a show out of text that was already fetched, either a whole HTML page or plain
 * lines. For a page, songsOfPage cuts out the blocks of songs and their table cells, and lineOf
 * makes one readable line of a cell. Both ways end in songsOfLines, which splits a line into
 * number, title and artist.
 */
#include "questions/catalog/web/QuizAnimeThemes.h"

#include <QRegularExpression>

using namespace Qt::StringLiterals;

namespace {

const QString artistMark = u"theme-song-artist"_s;

/// What a reader sees of a piece of a page.
QString readable(QString html)
{
    static const QRegularExpression tags(u"<[^>]*>"_s), reference(u"&#(x?)([0-9a-fA-F]+);"_s);
    // Tags go before the named characters are decoded; the other way round, a title with angle
    // brackets of its own would lose what is between them.
    html.remove(tags);
    html.replace(u"&nbsp;"_s, u" "_s).replace(u"&quot;"_s, u"\""_s).replace(u"&#039;"_s, u"'"_s);
    html.replace(u"&lt;"_s, u"<"_s).replace(u"&gt;"_s, u">"_s);

    QString text;
    qsizetype end = 0;
    for (auto matches = reference.globalMatch(html); matches.hasNext();) {
        const auto match = matches.next();
        bool isNumber = false;
        // The x decides the base, so &#x41; is read as 65 and becomes A. What is no number in its
        // base, too large or half of a surrogate pair stays as written.
        const char32_t letter = match.captured(2).toUInt(&isNumber, match.captured(1).isEmpty() ? 10 : 16);
        text += QStringView(html).mid(end, match.capturedStart() - end);
        text += isNumber && letter <= 0x10FFFF && !QChar::isSurrogate(letter) ? QString::fromUcs4(&letter, 1)
                                                                              : match.captured();
        end = match.capturedEnd();
    }
    text += QStringView(html).mid(end);
    return text.replace(u"&amp;"_s, u"&"_s); // last, or what is written as such would be read twice
}

/// The line of a song in a cell, up to its artist. Empty where the cell has none.
QString lineOf(const QString& cell)
{
    // The cell starts inside its opening tag, whose end is the first bracket. Where there is none,
    // -1 + 1 gives 0, which the check of begin below turns down.
    const qsizetype begin = cell.indexOf(u'>') + 1, artist = cell.indexOf(artistMark);
    const qsizetype end = artist < 0 ? -1 : cell.indexOf(u"</span>"_s, artist);
    return begin > 0 && artist >= begin && end >= 0 ? readable(cell.mid(begin, end - begin)) : QString();
}

/// Without these characters at its ends.
QString stripped(const QString& text, const QString& marks)
{
    qsizetype from = 0, to = text.size();
    while (from < to && marks.contains(text[from]))
        ++from;
    while (to > from && marks.contains(text[to - 1]))
        --to;
    return text.mid(from, to - from);
}

} // namespace

QList<QuizAnimeSong> QuizAnimeThemes::songsOfPage(const QString& page, qint64 malID)
{
    QList<QuizAnimeSong> songs;
    // The first part is what precedes all blocks. The others start with the rest of the class,
    // which tells endings from openings further down.
    for (const QString& part : page.split(u"class=\"theme-songs js-theme-songs "_s).mid(1)) {
        const qsizetype artist = part.indexOf(artistMark);
        const qsizetype end = artist < 0 ? -1 : part.indexOf(u"</table>"_s, artist);
        if (end < 0)
            continue;
        QStringList lines;
        for (const QString& cell : part.left(end).split(u"<td"_s).mid(1))
            if (const QString line = lineOf(cell); !line.isEmpty())
                lines.append(line);
        songs += songsOfLines(lines, malID, part.startsWith(u"ending"));
    }
    return songs;
}

QList<QuizAnimeSong> QuizAnimeThemes::songsOfLines(const QStringList& lines, qint64 malID, bool ending)
{
    static const QRegularExpression index(u"^#?(\\d+)\\s*:\\s*"_s);
    static const QRegularExpression episodes(u"\\s*\\((?i:eps?\\.?|episodes?)\\s*\\d[^)]*\\)\\s*$"_s);
    QList<QuizAnimeSong> songs;
    for (qsizetype place = 0; place < lines.size(); ++place) {
        QString line = lines[place].trimmed();
        qint64 number = place + 1;
        const auto match = index.match(line);
        // Without a match the captured text is empty and reads as 0, so the place in the list
        // counts, from 1. "#2: Title" gives 2 and loses its prefix; "#0: Title" keeps it.
        if (const qint64 given = match.captured(1).toLongLong(); given >= 1) {
            number = given;
            line.remove(0, match.capturedLength());
        }
        line.remove(episodes);
        // The last one separates, as titles may hold the word too: "Stand by Me by Somebody" gives
        // "Stand by Me" and "Somebody".
        const qsizetype by = line.lastIndexOf(u" by "_s, -1, Qt::CaseInsensitive);
        const QString title = stripped(by < 0 ? line : line.left(by), u" \"\u201C\u201D"_s);
        // The place keeps lines with the same number apart, as in 5:OP1:0 and 5:OP1:1.
        const QString id = u"%1:%2%3:%4"_s.arg(malID).arg(ending ? u"ED"_s : u"OP"_s).arg(number).arg(place);
        if (!title.isEmpty())
            songs.append({id, ending, number, title, by < 0 ? QString() : line.mid(by + 4).trimmed(), {}});
    }
    return songs;
}
