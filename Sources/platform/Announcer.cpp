#include "platform/Announcer.h"

#include "platform/Surroundings.h"

#include <QRect>
#include <QWindow>

namespace {

/// An element of the window that only a screen reader meets.
class Notification : public QAccessibleInterface
{
public:
    explicit Notification(QWindow& window) : m_window(window) {}

    void show(const QString& text)
    {
        m_text = text;
        for (const auto kind : {QAccessible::NameChanged, QAccessible::ObjectShow}) {
            QAccessibleEvent event(this, kind);
            QAccessible::updateAccessibility(&event);
        }
    }

    bool isValid() const override { return true; }
    QObject* object() const override { return nullptr; }
    QWindow* window() const override { return &m_window; }
    QAccessibleInterface* parent() const override { return QAccessible::queryAccessibleInterface(&m_window); }
    QAccessibleInterface* child(int) const override { return nullptr; }
    QAccessibleInterface* childAt(int, int) const override { return nullptr; }
    int childCount() const override { return 0; }
    int indexOfChild(const QAccessibleInterface*) const override { return -1; }

    QString text(QAccessible::Text kind) const override { return kind == QAccessible::Name ? m_text : QString(); }
    void setText(QAccessible::Text, const QString&) override {}
    QRect rect() const override { return {}; }
    QAccessible::Role role() const override { return QAccessible::Notification; }
    QAccessible::State state() const override { return {}; }

private:
    QWindow& m_window;
    QString m_text;
};

} // namespace

Announcer::Announcer(Surroundings& surroundings, QWindow& window)
{
    auto* notification = new Notification(window);
    m_notification = QAccessible::registerAccessibleInterface(notification); // which owns it from now on
    connect(&surroundings, &Surroundings::announced, this,
            [notification](const QString& text) { notification->show(text); });
}

Announcer::~Announcer() { QAccessible::deleteAccessibleInterface(m_notification); }
