/*
 * Compares a typed answer with accepted spellings. Both sides must be prepared by comparable()
 * under the same rules, or case and accents would be treated differently on each.
 */
#include "questions/classic/QuizTextRules.h"

quiz_rules::ComparableText QuizTextRules::comparable(const QString& spelling) const
{
    const QByteArray text = (ignoreAccents ? withoutAccents(spelling) : composed(spelling)).toUtf8();
    return {{text.constData(), std::size_t(text.size())}, caseSensitive};
}

bool QuizTextRules::accepts(const QString& answer, const std::vector<quiz_rules::ComparableText>& spellings) const
{
    const quiz_rules::ComparableText given = comparable(answer);
    // Clamped before the cast, because quint8 would wrap: 256 typos would become 0. A negative
    // number forgives none.
    const auto forgiven = quint8(std::clamp<qint64>(typos, 0, 255));
    return std::any_of(spellings.begin(), spellings.end(),
                       [&](const auto& spelling) { return spelling.matches(given, forgiven); });
}

const records::Description<QuizTextRules>& QuizTextRules::description()
{
    static const records::Description<QuizTextRules> fields{
        records::field<&QuizTextRules::caseSensitive>("caseSensitive"),
        records::field<&QuizTextRules::ignoreAccents>("ignoreAccents"),
        records::field<&QuizTextRules::typos>("typos"),
    };
    return fields;
}
