/*
 * Changes of text or visibility post at most one event to the object itself, and tell() then
 * announces the text as it stands at that moment, unless the item is hidden.
 */
#include "VelariUI/Controls/VelariNews.h"

#include "VelariUI/Controls/LastInput.h"
#include "VelariUI/SurroundingsType.h"

#include <QCoreApplication>
#include <QQmlEngine>
#include <QTimer>

#include <utility>

namespace {

bool isWriting(QQmlEngine& engine)
{
    return engine.singletonInstance<LastInput*>(qmlTypeId("VelariUI", 1, 0, "LastInput"))->writing();
}

} // namespace

VelariNews::VelariNews(QObject* item) : QObject(item), m_item(qobject_cast<QQuickItem*>(item))
{
    Q_ASSERT(m_item);
    connect(m_item, &QQuickItem::visibleChanged, this, &VelariNews::tellSoon);
}

void VelariNews::setText(const QString& text)
{
    if (m_text == text)
        return;
    m_text = text;
    emit textChanged();
    tellSoon();
}

/// Once for all that a key changes, and before the keyboard goes on from a button that this has taken away.
void VelariNews::tellSoon()
{
    if (std::exchange(m_told, false))
        QCoreApplication::postEvent(this, new QEvent(QEvent::User), Qt::HighEventPriority);
}

void VelariNews::customEvent(QEvent*) { tell(); }

void VelariNews::tell()
{
    QQmlEngine* engine = m_item->isVisible() ? qmlEngine(m_item) : nullptr;
    if (engine && isWriting(*engine)) {
        QTimer::singleShot(LastInput::pause, this, &VelariNews::tell);
        return;
    }
    // While somebody writes, m_told stays false: further changes post nothing, and the timer's
    // call picks up the newest text. A hidden item counts as told too, since visibleChanged asks
    // again.
    m_told = true;
    if (engine)
        SurroundingsType::create(engine, nullptr)->announce(m_text);
}
