#include "platform/Announcer.h"

#include "platform/Surroundings.h"

#include <QAccessible>
#include <QCoreApplication>
#include <QRect>
#include <QWindow>

#include <algorithm>
#include <array>
#include <memory>
#include <utility>

#if QT_VERSION >= QT_VERSION_CHECK(6, 8, 0)
// Screen readers break off when the keyboard goes on, as from a button that a verdict takes away: it waits for that.
static constexpr bool waits = true;

class Announcer::Voice
{
public:
    explicit Voice(QWindow& window) : m_window(window) {}

    void say(const QString& text)
    {
        QAccessibleAnnouncementEvent event(&m_window, text);
        QAccessible::updateAccessibility(&event);
    }

private:
    QWindow& m_window;
};
#else
// Screen readers say one after the other: the verdict comes first.
static constexpr bool waits = false;

namespace {

/// An element of the window that only a screen reader meets.
class Element : public QAccessibleInterface
{
public:
    Element(QWindow& window, QAccessible::Role role, Element* parent = nullptr)
        : m_window(window), m_role(role), m_parent(parent)
    {
    }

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
    QAccessibleInterface* parent() const override
    {
        return m_parent ? m_parent : QAccessible::queryAccessibleInterface(&m_window);
    }
    QAccessibleInterface* child(int) const override { return nullptr; }
    QAccessibleInterface* childAt(int, int) const override { return nullptr; }
    int childCount() const override { return 0; }
    int indexOfChild(const QAccessibleInterface*) const override { return -1; }

    QString text(QAccessible::Text kind) const override { return kind == QAccessible::Name ? m_text : QString(); }
    void setText(QAccessible::Text, const QString&) override {}
    QRect rect() const override { return {}; }
    QAccessible::Role role() const override { return m_role; }
    QAccessible::State state() const override { return {}; }

private:
    QWindow& m_window;
    QAccessible::Role m_role;
    Element* m_parent;
    QString m_text;
};

} // namespace

class Announcer::Voice
{
public:
    explicit Voice(QWindow& window)
    {
        auto* bar = new Element(window, QAccessible::StatusBar); // else the word "notification" is read out first
        keep(bar);
        for (Element*& text : m_texts)
            keep(text = new Element(window, QAccessible::Notification, bar));
    }
    ~Voice()
    {
        for (const QAccessible::Id id : m_ids)
            QAccessible::deleteAccessibleInterface(id);
    }
    Q_DISABLE_COPY_MOVE(Voice)

    void say(const QString& text)
    {
        m_texts.front()->show(text);
        std::rotate(m_texts.begin(), m_texts.begin() + 1, m_texts.end());
    }

private:
    void keep(Element* element) { m_ids.append(QAccessible::registerAccessibleInterface(element)); } // which owns it

    std::array<Element*, 8> m_texts; ///< a screen reader asks for each a little later, when there may be another
    QList<QAccessible::Id> m_ids;
};
#endif

namespace {

/// Says a text when its turn has come.
class Announcement : public QEvent
{
public:
    explicit Announcement(QString text) : QEvent(User), text(std::move(text)) {}

    QString text;
};

} // namespace

Announcer::Announcer(Surroundings& surroundings, QWindow& window) : m_voice(std::make_unique<Voice>(window))
{
    connect(&surroundings, &Surroundings::announced, this, [this](const QString& text) {
        if (waits)
            QCoreApplication::postEvent(this, new Announcement(text), Qt::LowEventPriority);
        else
            m_voice->say(text);
    });
}

Announcer::~Announcer() = default;

void Announcer::customEvent(QEvent* event) { m_voice->say(static_cast<Announcement*>(event)->text); }
