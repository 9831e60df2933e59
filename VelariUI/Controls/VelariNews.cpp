#include "VelariUI/Controls/VelariNews.h"

#include "VelariUI/SurroundingsType.h"

#include <QCoreApplication>
#include <QQmlEngine>

#include <utility>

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

void VelariNews::customEvent(QEvent*)
{
    m_told = true;
    if (QQmlEngine* engine = m_item->isVisible() ? qmlEngine(m_item) : nullptr)
        SurroundingsType::create(engine, nullptr)->announce(m_text);
}
