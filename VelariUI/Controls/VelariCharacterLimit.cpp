#include "VelariUI/Controls/VelariCharacterLimit.h"

#include "platform/Text.h"

#include <QClipboard>
#include <QGuiApplication>
#include <QInputMethodEvent>

#include <algorithm>

namespace {

/// What a press or a click types or pastes into a field.
QString textOf(const QEvent& event)
{
    if (event.type() == QEvent::KeyPress) {
        const auto& key = static_cast<const QKeyEvent&>(event);
        if (key.matches(QKeySequence::Paste))
            return QGuiApplication::clipboard()->text();
        const QString typed = key.text(); // an emoji begins with half a sign, which can't be printed
        const bool command =
            key.modifiers() & Qt::ControlModifier || typed.isEmpty() || typed[0].category() == QChar::Other_Control;
        return command ? QString() : typed;
    }
    const bool middle = event.type() == QEvent::MouseButtonRelease
                        && static_cast<const QMouseEvent&>(event).button() == Qt::MiddleButton;
    return middle ? QGuiApplication::clipboard()->text(QClipboard::Selection) : QString();
}

bool endsLine(QChar sign)
{
    return sign == u'\n' || sign == u'\r' || sign == QChar::LineSeparator || sign == QChar::ParagraphSeparator;
}

/// What will be replaced by what is typed; after an undo, `selectionStart` and `selectionEnd` still tell of before.
std::pair<int, int> selection(const QQuickItem& field)
{
    return std::minmax(
        {field.inputMethodQuery(Qt::ImAnchorPosition).toInt(), field.inputMethodQuery(Qt::ImCursorPosition).toInt()});
}

/// What comes next is undone by itself. Qt begins a new step when the cursor moves.
void beginStep(QQuickItem& field)
{
    const auto [cursor, end] = selection(field);
    if (cursor != end)
        return; // typing over it is a step of its own
    field.setProperty("cursorPosition", cursor > 0 ? cursor - 1 : 1);
    field.setProperty("cursorPosition", cursor);
}

} // namespace

void VelariCharacterLimit::setField(QQuickItem* field)
{
    m_field = field;
    field->installEventFilter(this);
}

bool VelariCharacterLimit::eventFilter(QObject*, QEvent* event)
{
    if (event->type() == QEvent::InputMethod) {
        auto& typing = static_cast<QInputMethodEvent&>(*event);
        if (!typing.commitString().isEmpty() && typing.replacementLength() == 0)
            typing.setCommitString(fitting(typing.commitString()));
        return false;
    }
    const QString text = textOf(*event);
    const QString fits = text.isEmpty() ? text : fitting(text);
    if (fits == text)
        return false;
    if (!fits.isEmpty()) {
        QInputMethodEvent typing;
        typing.setCommitString(fits);
        beginStep(*m_field);
        QCoreApplication::sendEvent(m_field, &typing);
        beginStep(*m_field);
    }
    return true;
}

QString VelariCharacterLimit::fitting(const QString& typed) const
{
    QString text = withoutBreakHints(typed);
    while (!text.isEmpty() && endsLine(text.back())) // it comes from a cell of a table
        text.chop(1);
    const auto [start, end] = selection(*m_field);
    QString all = m_field->property("text").toString().replace(start, end - start, text);
    int cursor = start + int(text.size());
    validate(all, cursor);
    return all.mid(start, std::max(0, cursor - start));
}

QValidator::State VelariCharacterLimit::validate(QString& text, int& cursor) const
{
    std::replace_if(text.begin(), text.end(), endsLine, u' ');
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
