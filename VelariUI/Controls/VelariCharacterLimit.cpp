#include "VelariUI/Controls/VelariCharacterLimit.h"

#include "platform/Text.h"

#include <QRegularExpression>

QValidator::State VelariCharacterLimit::validate(QString& text, int& cursor) const
{
    static const QRegularExpression lineEnd(QStringLiteral("[\\n\\r\\x{2028}\\x{2029}]"));
    text.replace(lineEnd, QStringLiteral(" "));
    if (m_most == 0)
        return Acceptable;
    const qsizetype beyond = characterCount(text) - m_most;
    if (beyond <= 0)
        return Acceptable;
    // The new characters are those before the cursor.
    const QString before = text.left(cursor);
    const QString kept = firstCharacters(before, std::max<qsizetype>(0, characterCount(before) - beyond));
    text = firstCharacters(kept + text.mid(cursor), m_most);
    cursor = int(kept.size());
    return Acceptable;
}
