#include "VelariUI/Controls/VelariCharacterLimit.h"

#include "platform/Text.h"

#include <QClipboard>
#include <QGuiApplication>
#include <QInputMethodEvent>
#include <QRegularExpression>

namespace {

QString onOneLine(QString text)
{
    static const QRegularExpression lineEnd(QStringLiteral("[\\n\\r\\x{2028}\\x{2029}]"));
    return text.replace(lineEnd, QStringLiteral(" "));
}

} // namespace

bool VelariCharacterLimit::pasteLines(QObject* field)
{
    const QString text = QGuiApplication::clipboard()->text(), line = onOneLine(text);
    if (line == text)
        return false;
    QInputMethodEvent typing;
    typing.setCommitString(line);
    QCoreApplication::sendEvent(field, &typing);
    return true;
}

QValidator::State VelariCharacterLimit::validate(QString& text, int& cursor) const
{
    text = onOneLine(text);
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
