/*
 * Checks the words of a grid puzzle and gives the author a message about what is wrong, in two
 * modes that search switches between. Words are first brought to one form, upper case and
 * composed, so that the checks and the comparison for repeats don't depend on how they were typed.
 * issues() finds at most one message per entry, for showing beside it, while problem() reduces
 * everything to a single one, with the bounds before the words.
 */
#include "questions/grid/QuizGridState.h"

#include <QRegularExpression>

namespace {

// The star also matches an empty word, so issue() has to test for that first.
bool onlyAllowedCharacters(const QString& word, bool search)
{
    static const QRegularExpression letters(QRegularExpression::anchoredPattern(QStringLiteral("\\p{Alphabetic}*")));
    static const QRegularExpression alsoDigits(
        QRegularExpression::anchoredPattern(QStringLiteral("[\\p{Alphabetic}0-9]*")));
    return (search ? letters : alsoDigits).match(word).hasMatch();
}

} // namespace

QString QuizGridState::Entry::letters() const
{
    // Upper-casing would make two letters of ß, but none of ẞ.
    return withoutBreakHints(solution.primary).replace(u'ß', u'ẞ').toUpper().normalized(QString::NormalizationForm_C);
}

QString QuizGridState::Entry::target() const
{
    QString word = letters();
    // New York becomes NEWYORK. In a search letters() is used instead, so inner spaces stay and
    // issue() refuses them.
    word.removeIf([](QChar character) { return character.isSpace(); });
    return word;
}

QuizGridState::Language QuizGridState::language(const QLocale& reader) const
{
    // A language set in the puzzle wins; otherwise English readers get en and all others de.
    return helperLanguage.value_or(reader.language() == QLocale::English ? Language::en : Language::de);
}

std::optional<QString> QuizGridState::boundsProblem(bool search) const
{
    if (!wordCounts.contains(entries.size()))
        return QStringLiteral("Gib ein bis zehn Wörter ein.");
    if (search && !sizes.contains(side))
        return QStringLiteral("Wähle eine Rastergröße von 8 bis 15.");
    return std::nullopt;
}

std::optional<QString> QuizGridState::issue(const Entry& entry, const QString& word, bool search) const
{
    if (word.isEmpty())
        return QStringLiteral("Wort eingeben.");
    if (!onlyAllowedCharacters(word, search))
        return search ? QStringLiteral("Nur Buchstaben ohne Leerzeichen eingeben.")
                      : QStringLiteral("Nur Buchstaben, Ziffern (0–9) und Leerzeichen eingeben.");
    // Counts code points, since a letter outside the basic plane takes two QChars and would count
    // double.
    if (search && word.toUcs4().size() > side)
        return QStringLiteral("Für dieses Raster höchstens %1 Buchstaben eingeben.").arg(side);
    // Measures the solution as it was typed, spaces included, not the word made from it.
    if (!search && (QuizTextSolution::tooLong(entry.solution.primary) || QuizTextSolution::tooLong(entry.clue)))
        return QStringLiteral("Lösung oder Hinweis ist zu lang.");
    return std::nullopt;
}

QHash<QUuid, QString> QuizGridState::issues(bool search) const
{
    QHash<QUuid, QString> issues;
    // Holds only words without an issue of their own. Of Haus, HAUS and haus the first passes and
    // the other two are reported as repeated.
    QSet<QString> accepted;
    for (const Entry& entry : entries) {
        const QString word = search ? entry.letters() : entry.target();
        if (const auto found = issue(entry, word, search))
            issues.insert(entry.id, *found);
        else if (accepted.contains(word))
            issues.insert(entry.id, QStringLiteral("Dieses Wort kommt schon vor."));
        else
            accepted.insert(word);
    }
    return issues;
}

std::optional<QString> QuizGridState::problem(bool search) const
{
    if (const auto bounds = boundsProblem(search))
        return bounds;
    const auto found = issues(search);
    // Goes through the entries because a QHash has no dependable order; this way the message
    // belongs to the first faulty word in the list.
    for (const Entry& entry : entries)
        if (const auto issue = found.find(entry.id); issue != found.end())
            return *issue;
    return std::nullopt;
}

const records::Description<QuizGridState::Entry>& QuizGridState::Entry::description()
{
    static const records::Description<Entry> fields{
        records::field<&Entry::id>("id"),
        records::field<&Entry::solution>("solution"),
        records::field<&Entry::clue>("clue"),
    };
    return fields;
}

const records::Description<QuizGridState>& QuizGridState::description()
{
    static const records::Description<QuizGridState> fields{
        records::field<&QuizGridState::entries>("entries"),
        records::field<&QuizGridState::helperLanguage>("helperLanguage"),
        records::field<&QuizGridState::side>("side"),
    };
    return fields;
}
