#pragma once

#include <QGuiApplication>
#include <QImage>
#include <QPainter>
#include <QQuickItem>
#include <QQuickView>

#include <functional>

/// Pictures of controls while a person uses them. A scene says of an item in a property `situation` that the pointer is
/// on it ("hovered"), that it is held down ("pressed") or that the keyboard has reached it ("focused"). A window has
/// one pointer and one keyboard: so they visit the items in turn, and the picture shows each item as it was then.
class Situations
{
public:
    /// `wait` lets the window live for some milliseconds.
    Situations(QQuickView& view, std::function<void(int)> wait) : m_view(view), m_wait(std::move(wait)) {}

    QImage picture()
    {
        m_picture = m_view.grabWindow();
        visit(*m_view.rootObject());
        return m_picture;
    }

private:
    void visit(QQuickItem& item)
    {
        const QString situation = item.property("situation").toString();
        if (situation == QStringLiteral("focused"))
            focus(item);
        else if (!situation.isEmpty())
            point(item, situation == QStringLiteral("pressed"));
        const auto children = item.childItems();
        for (QQuickItem* child : children)
            visit(*child);
    }

    void point(QQuickItem& item, bool pressed)
    {
        const QPointF center = item.mapToScene(item.boundingRect().center());
        send(QEvent::MouseMove, center);
        if (pressed)
            send(QEvent::MouseButtonPress, center, true);
        m_wait(150); // until it has taken its colours
        keep(item);
        send(QEvent::MouseMove, {-1, -1}, pressed); // away first, so that nothing is clicked
        if (pressed)
            send(QEvent::MouseButtonRelease, {-1, -1});
    }

    void focus(QQuickItem& item)
    {
        QQuickItem* control = item.nextItemInFocusChain();
        control->forceActiveFocus(Qt::TabFocusReason);
        keep(item);
        control->setFocus(false);
    }

    void keep(const QQuickItem& item)
    {
        const QRect frame = item.mapRectToScene(item.boundingRect()).toAlignedRect().adjusted(-6, -5, 6, 5);
        QPainter(&m_picture).drawImage(frame, m_view.grabWindow(), frame);
    }

    void send(QEvent::Type type, QPointF position, bool down = false)
    {
        const Qt::MouseButton button = type == QEvent::MouseMove ? Qt::NoButton : Qt::LeftButton;
        QMouseEvent event(type, position, m_view.mapToGlobal(position), button, down ? Qt::LeftButton : Qt::NoButton,
                          {});
        QCoreApplication::sendEvent(&m_view, &event);
    }

    QQuickView& m_view;
    const std::function<void(int)> m_wait;
    QImage m_picture;
};
