/*
 * Loads the emoji table from a resource and answers two questions from it: which emojis fit a
 * search, and how a text reads with its emojis replaced by names. Both sides of a search pass
 * through plain(), so that stored words and typed ones are compared in the same form. distance()
 * ranks one emoji, and find() gathers the hits by that rank.
 */
#include "questions/logic/QuizEmoji.h"

#include "platform/Text.h"

#include <QFile>

using namespace Qt::StringLiterals;

namespace {

/// The words of a text, each after a space, without what people leave out when they search.
QString plain(const QString& text)
{
    QString words = withoutAccents(text).toCaseFolded();
    std::replace_if(
        words.begin(), words.end(), [](QChar c) { return !c.isLetterOrNumber(); }, u' ');
    // The space in front marks where a word begins: “Herz, rot” becomes “ herz rot”, so looking
    // for a space plus a word hits the start of a word and not its middle. An empty text gives a
    // lone space.
    return u' ' + words.simplified();
}

QList<QuizEmoji::Group> read()
{
    QFile file(QStringLiteral(":/Questions/emojis.txt"));
    if (!file.open(QIODevice::ReadOnly))
        return {};
    QList<QuizEmoji::Group> groups;
    for (const QString& line : QString::fromUtf8(file.readAll()).split(u'\n', Qt::SkipEmptyParts)) {
        const QStringList parts = line.split(u'\t');
        // A line without a tab opens a group and other lines go into the last group, so the
        // resource has to begin with a title and give each emoji three columns.
        if (parts.size() == 1)
            groups.append({line, {}});
        else
            groups.last().emojis.append({parts[0], parts[1], plain(parts[1]) + plain(parts[2])});
    }
    return groups;
}

/// How far an emoji is from what is sought: 0 when it is called that, 3 when it only has the letters somewhere.
std::optional<int> distance(const QuizEmoji& emoji, const QString& sought)
{
    const QString name = plain(emoji.name);
    int farthest = name == sought ? 0 : 1;
    for (const QString& word : sought.split(u' ', Qt::SkipEmptyParts)) {
        // One missing word rules the emoji out; otherwise the worst word decides. For the name “
        // herz rot”, “her” gives 1, “rot” gives 2 and “er” gives 3. A blank search has no word to
        // fail on, so it finds all emojis.
        if (!emoji.words.contains(word))
            return std::nullopt;
        if (!name.startsWith(u' ' + word))
            farthest = std::max(farthest, emoji.words.contains(u' ' + word) ? 2 : 3);
    }
    return farthest;
}

} // namespace

const QList<QuizEmoji::Group>& QuizEmoji::groups()
{
    static const QList<Group> groups = read();
    return groups;
}

QList<QuizEmoji> QuizEmoji::find(const QString& text)
{
    const QString sought = plain(text);
    std::array<QList<QuizEmoji>, 4> found;
    for (const Group& group : groups())
        for (const QuizEmoji& emoji : group.emojis)
            if (const auto farness = distance(emoji, sought))
                found[*farness].append(emoji);
    return found[0] + found[1] + found[2] + found[3];
}

QString QuizEmoji::named(const QString& text)
{
    // Applied to the keys and to the lookups alike, so that an emoji is found with or without this
    // selector.
    const auto plainEmoji = [](QString emoji) { return emoji.remove(u'\uFE0F'); }; // which only asks for its colours
    static const QHash<QString, QString> names = [&] {
        QHash<QString, QString> names;
        for (const Group& group : groups())
            for (const QuizEmoji& emoji : group.emojis)
                names.insert(plainEmoji(emoji.text), emoji.name);
        return names;
    }();
    QStringList parts;
    for (qsizetype at = 0; at < text.size();) {
        const QString character = firstCharacters(text.mid(at), 1);
        // A character may take several UTF-16 units, so the position moves by the size of what was
        // cut off. One without a name stands for itself.
        at += character.size();
        parts.append(names.value(plainEmoji(character), character));
    }
    parts.removeAll(u" "_s);
    return parts.join(u", "_s);
}
