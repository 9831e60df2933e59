#include "VelariUI/Controls/VelariTextLink.h"

#include "platform/Numbers.h"
#include "platform/Text.h"

#include <QQuickTextDocument>
#include <QScopedValueRollback>
#include <QTextBlock>
#include <QTextCursor>

namespace {

QMetaMethod slot(const char* name)
{
    const QMetaObject& type = VelariTextLink::staticMetaObject;
    return type.method(type.indexOfSlot(name));
}

/// Lets a paragraph that somebody writes in remember where its letters stand. Otherwise Qt forgets that as soon as the
/// lines are broken, and works it out a second time at each key, to find the cursor and to paint.
void rememberLetters(QTextDocument* document)
{
    QObject::connect(document, &QTextDocument::contentsChange, document, [document](int place) {
        if (QTextLayout* paragraph = document->findBlock(place).layout())
            paragraph->setCacheEnabled(true);
    });
}

} // namespace

void VelariTextLink::setArea(QQuickItem* area)
{
    m_area = area;
    const QMetaObject& type = *area->metaObject();
    connect(area, type.property(type.indexOfProperty("text")).notifySignal(), this, slot("give()"));
    connect(area, &QQuickItem::activeFocusChanged, this, &VelariTextLink::take);
    if (const auto* document = area->property("textDocument").value<QQuickTextDocument*>())
        rememberLetters(document->textDocument());
    take();
}

void VelariTextLink::setTarget(QObject* target)
{
    if (!m_target.change(target, this))
        return;
    follow();
}

void VelariTextLink::setProperty(const QString& property)
{
    m_property = property.toLatin1();
    follow();
}

void VelariTextLink::follow()
{
    if (!m_target || m_property.isEmpty())
        return;
    const QMetaObject& type = *m_target->metaObject();
    m_source = type.property(type.indexOfProperty(m_property));
    connect(m_target, m_source.notifySignal(), this, slot("look()"));
    look();
}

void VelariTextLink::look() { setValue(m_source.read(m_target).toString()); }

void VelariTextLink::setValue(const QString& value)
{
    if (value == m_value)
        return;
    m_value = value;
    take();
    emit valueChanged();
}

/// Passes on what the author has written, and shows what has been made of it. What came along with a pasted text and
/// can't be seen stays out: whoever types the same is right.
void VelariTextLink::give()
{
    const QString typed = m_area->property("text").toString();
    if (m_taking || typed == m_value)
        return;
    const QScopedValueRollback giving(m_giving, true);
    const int cursor = m_area->property("cursorPosition").toInt();
    const QString seen = withoutBreakHints(typed), text = m_numeric ? withoutGroups(seen) : seen;
    if (m_target) {
        m_source.write(m_target, text);
        look();
    } else {
        emit edited(text);
    }
    take();
    if (seen != typed) // what has gone may have lain on both sides of the cursor
        m_area->setProperty("cursorPosition", int(withoutBreakHints(typed.left(cursor)).size()));
    emit written();
}

void VelariTextLink::take()
{
    if (!m_area)
        return;
    const QString text = m_area->property("text").toString();
    if (text == m_value || (m_numeric && m_area->hasActiveFocus() && withoutGroups(text) == m_value))
        return; // 3.141 may yet become 3.1415, so a number is left alone until it is whole
    const QScopedValueRollback taking(m_taking, true);
    // Nothing that could be taken back, or an area that is still being made and has no document to change yet.
    if (text.isEmpty() || m_area->property("length").toInt() != text.size()) {
        m_area->setProperty("text", m_value);
        return;
    }
    const auto start = std::mismatch(text.begin(), text.end(), m_value.begin(), m_value.end()).first - text.begin();
    const qsizetype most = std::min(text.size(), m_value.size()) - start;
    const auto end = std::mismatch(text.rbegin(), text.rbegin() + most, m_value.rbegin()).first - text.rbegin();
    QTextCursor differing(m_area->property("textDocument").value<QQuickTextDocument*>()->textDocument());
    differing.setPosition(int(start));
    differing.setPosition(int(text.size() - end), QTextCursor::KeepAnchor);
    const int cursor = m_area->property("cursorPosition").toInt();
    const bool added = !differing.hasSelection();
    if (m_giving)
        differing.joinPreviousEditBlock(); // undone alone, it would come back at once
    else
        differing.beginEditBlock();
    differing.insertText(m_value.mid(start, m_value.size() - end - start)); // in one step, as it is undone
    differing.endEditBlock();
    if (added && cursor == start) // it would go along, and the author write on in what somebody else has written
        m_area->setProperty("cursorPosition", cursor);
}
