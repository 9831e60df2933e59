/*
 * Sends a typed character from a focused button on to the next text field in the same editor.
 */
#include "questions/views/QuizTypist.h"

#include <QCoreApplication>
#include <QKeyEvent>
#include <QQuickWindow>

namespace {

bool isField(const QQuickItem& item) { return item.inherits("QQuickTextInput") || item.inherits("QQuickTextEdit"); }

QQuickItem* fieldBehind(QQuickItem& button, const QQuickItem& editor)
{
    // The search ends at the first item outside the editor or back at the button, so it never
    // reaches a field elsewhere.
    for (QQuickItem* item = button.nextItemInFocusChain(); item != &button && editor.isAncestorOf(item);
         item = item->nextItemInFocusChain())
        if (isField(*item))
            return item;
    return nullptr;
}

} // namespace

bool QuizTypist::writeOn(QQuickItem* editor, const QString& text, int modifiers)
{
    // Shift isn't among these, so capital letters are passed on.
    const bool command = modifiers & (Qt::ControlModifier | Qt::AltModifier | Qt::MetaModifier);
    if (command || text.isEmpty() || text.front().isSpace() || !text.front().isPrint())
        return false;
    QQuickItem* focused = editor->window()->activeFocusItem();
    QQuickItem* field = focused->inherits("QQuickAbstractButton") ? fieldBehind(*focused, *editor) : nullptr;
    if (!field)
        return false;
    field->forceActiveFocus(Qt::TabFocusReason);
    // The focus has moved too late for the original key press, so its text is sent again to the
    // field.
    QKeyEvent typed(QEvent::KeyPress, Qt::Key_unknown, Qt::NoModifier, text);
    QCoreApplication::sendEvent(field, &typed);
    return true;
}
