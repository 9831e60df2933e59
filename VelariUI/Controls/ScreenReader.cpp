#include "VelariUI/Controls/ScreenReader.h"

#include "VelariUI/SurroundingsType.h"

#include <QAccessible>
#include <QElapsedTimer>
#include <QGuiApplication>
#include <QPointer>
#include <QQmlEngine>
#include <QQuickItem>
#include <QQuickWindow>

#if QT_VERSION < QT_VERSION_CHECK(6, 5, 0)
#include <QtQuick/private/qaccessiblequickitem_p.h>
#endif

#include <array>
#include <memory>
#include <typeinfo>
#include <utility>

namespace {

QAccessible::UpdateHandler others = nullptr; // who hears of it next; the desktop, if there is none
const QObject* holder = nullptr;             // of the keyboard, as screen readers know it; may be gone
bool arriving = false;                       // the keyboard has just come there: the holder is yet to be read

/// A control that has come so far in its destruction is nothing but an item. Plain ones have nothing to say either.
bool isPlainItem(const QObject* object) { return object && typeid(*object) == typeid(QQuickItem); }

/// It has been made, but shown nowhere yet. Who asks now where it lies is told "nowhere", and takes it for gone ever
/// after.
bool isUnplaced(const QObject* object)
{
    const auto* item = qobject_cast<const QQuickItem*>(object);
    return item && !item->window();
}

/// The panel or menu in which it lies; none on a page.
const QQuickItem* panelAround(const QQuickItem* item)
{
    while (item && !item->inherits("QQuickPopupItem"))
        item = item->parentItem();
    return item;
}

/// Qt names whoever opened a panel that takes the keyboard itself.
bool namesOpener(const QAccessibleEvent& event)
{
    const auto* item = event.type() == QAccessible::Focus ? qobject_cast<QQuickItem*>(event.object()) : nullptr;
    return item && item->window() && panelAround(item) != panelAround(item->window()->activeFocusItem());
}

void announce(QObject& item, QAccessible::Text part)
{
    const auto* speech = QAccessible::queryAccessibleInterface(&item);
    if (QQmlEngine* engine = speech ? qmlEngine(&item) : nullptr)
        SurroundingsType::create(engine, nullptr)->announce(speech->text(part));
}

#if QT_VERSION < QT_VERSION_CHECK(6, 5, 0)
/// What Qt tells of a new name or description is not the text itself.
void fillGaps(const QAccessibleEvent& event)
{
    static QElapsedTimer undescribed; // since the holder came without a description, which may be just on its way
    if (!event.object() || event.object() != holder)
        return;
    auto& speech = *event.accessibleInterface();
    if (event.type() == QAccessible::Focus) {
        undescribed.invalidate();
        if (speech.text(QAccessible::Description).isEmpty())
            undescribed.start();
    }
    const bool name = event.type() == QAccessible::NameChanged;
    if (!name && event.type() != QAccessible::DescriptionChanged)
        return;
    const bool complete = name || !undescribed.isValid() || undescribed.hasExpired(300);
    if (!name)
        undescribed.invalidate();
    if (arriving || !complete || speech.valueInterface()) // whose value is told anyway
        return;
    if (!name && speech.text(QAccessible::Description) == speech.text(QAccessible::Name)) // as fields describe themselves
        return;
    static std::array<int, 2> changes{};
    const auto tellLast = [object = event.object(), name, change = ++changes[name]] { // of all that a key makes
        if (object == holder && change == changes[name])
            announce(*object, name ? QAccessible::Name : QAccessible::Description);
    };
    QMetaObject::invokeMethod(event.object(), tellLast, Qt::QueuedConnection);
}
#else
/// Screen readers look for the text of a heading, and Qt tells only its name.
void fillGaps(const QAccessibleEvent& event)
{
    const auto* speech = event.type() == QAccessible::Focus ? event.accessibleInterface() : nullptr;
    if (speech && event.object() && speech->role() == QAccessible::Heading)
        announce(*event.object(), QAccessible::Name);
}
#endif

void tell(QAccessibleEvent* event);

bool settled = false; // what is told of a choice now is how it has ended

/// Buttons that show a choice go back when they are pressed, until their owner has made it: people hear once what has
/// come of that.
bool wavers(const QAccessibleEvent& event)
{
    if (settled || !event.object() || event.type() != QAccessible::StateChanged
        || !static_cast<const QAccessibleStateChangeEvent&>(event).changedStates().checked)
        return false;
    static QList<QPointer<QObject>> changed;
    const auto tellAll = [] {
        settled = true;
        QAccessible::State choice;
        choice.checked = true;
        for (QObject* const object : std::exchange(changed, {})) {
            if (!object)
                continue;
            QAccessibleStateChangeEvent last(object, choice);
            tell(&last);
        }
        settled = false;
    };
    if (changed.isEmpty())
        QMetaObject::invokeMethod(qGuiApp, tellAll, Qt::QueuedConnection);
    if (!changed.contains(event.object()))
        changed.append(event.object());
    return true;
}

void tell(QAccessibleEvent* event)
{
    if (isPlainItem(event->object()) || isUnplaced(event->object()) || namesOpener(*event)
        || (event->type() == QAccessible::TextCaretMoved && event->object() != holder) || wavers(*event))
        return;
    if (event->type() == QAccessible::Focus) {
        holder = event->object();
        arriving = true;
        const auto arrive = [] { arriving = false; };
        QMetaObject::invokeMethod(qGuiApp, arrive, Qt::QueuedConnection);
    }
    fillGaps(*event);
    if (others) {
        others(event);
        return;
    }
    const auto self = QAccessible::installUpdateHandler(nullptr); // else Qt doesn't tell the desktop
    QAccessible::updateAccessibility(event);
    QAccessible::installUpdateHandler(self);
}

void followKeyboard(QObject* focus)
{
    auto* item = QAccessible::isActive() ? qobject_cast<QQuickItem*>(focus) : nullptr;
    while (item && !QAccessible::queryAccessibleInterface(item)) // the list in a menu, for example
        item = item->parentItem();
    if (item && item->inherits("QQuickPopupItem")) {
        const auto tellPanel = [item, focus] { // once it has its name
            if (QGuiApplication::focusObject() != focus)
                return;
            QAccessibleEvent event(item, QAccessible::Focus);
            QAccessible::updateAccessibility(&event);
        };
        QMetaObject::invokeMethod(item, tellPanel, Qt::QueuedConnection);
    }
}

#if QT_VERSION < QT_VERSION_CHECK(6, 5, 0)
class Field : public QAccessibleQuickItem
{
public:
    using QAccessibleQuickItem::QAccessibleQuickItem;

    QString attributes(int, int* start, int* end) const override
    {
        *start = 0;
        *end = characterCount();
        return {};
    }
};

QAccessibleInterface* makeField(const QString& kind, QObject* object)
{
    if (kind != QLatin1String("QQuickTextInput") && kind != QLatin1String("QQuickTextEdit"))
        return nullptr;
    auto field = std::make_unique<Field>(static_cast<QQuickItem*>(object));
    return field->isAccessible() ? field.release() : nullptr;
}
#endif

} // namespace

void guideScreenReaders()
{
    const auto before = QAccessible::installUpdateHandler(tell);
    if (before != tell)
        others = before;
    static QMetaObject::Connection following;
    QObject::disconnect(following);
    following = QObject::connect(qGuiApp, &QGuiApplication::focusObjectChanged, qGuiApp, followKeyboard);
#if QT_VERSION < QT_VERSION_CHECK(6, 5, 0)
    QAccessible::installFactory(makeField);
#endif
}
