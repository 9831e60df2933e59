/*
 * Reads a property known only by its name and writes it to the target, at once or after a rest of
 * 300 ms. Source and name may be set in either order, as follow() connects once both are there.
 */
#include "VelariUI/Controls/VelariTextEcho.h"

using namespace std::chrono_literals;

namespace {

constexpr qsizetype shortText = 500; // whose lines nobody waits for

} // namespace

VelariTextEcho::VelariTextEcho()
{
    m_rest.setSingleShot(true);
    m_rest.setInterval(300ms);
    connect(&m_rest, &QTimer::timeout, this, &VelariTextEcho::show);
}

void VelariTextEcho::setTarget(const QQmlProperty& target)
{
    m_target = target;
    show();
}

void VelariTextEcho::setSource(QObject* source)
{
    if (!m_source.change(source, this))
        return;
    follow();
}

void VelariTextEcho::setProperty(const QString& property)
{
    m_property = property.toLatin1();
    follow();
}

void VelariTextEcho::setOtherwise(const QString& text)
{
    m_otherwise = text;
    show();
}

void VelariTextEcho::follow()
{
    if (m_source && !m_property.isEmpty()) {
        const QMetaObject& type = *m_source->metaObject();
        m_text = type.property(type.indexOfProperty(m_property));
        connect(m_source, m_text.notifySignal(), this, staticMetaObject.method(staticMetaObject.indexOfSlot("hear()")));
    }
    show();
}

void VelariTextEcho::hear()
{
    // Starting the timer again puts it back to the full 300 ms, so a long text is written once
    // after the last of many quick changes.
    if (text().size() > shortText)
        m_rest.start();
    else
        show();
}

QString VelariTextEcho::text() const
{
    const QString text = m_source ? m_text.read(m_source).toString() : QString();
    return text.isEmpty() ? m_otherwise : text;
}

void VelariTextEcho::show()
{
    // What is written now is the newest text, so a pending timeout would only repeat it.
    m_rest.stop();
    m_target.write(text());
}
