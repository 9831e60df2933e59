#pragma once

#include <QElapsedTimer>
#include <QGuiApplication>
#include <QObject>
#include <QPointF>
#include <QtQml/qqml.h>

class QKeyEvent;
class QPointerEvent;

/// Whether a person used the keys last, or a pointer. Who uses the keys must see where the keyboard is, also where it
/// came by itself: to the first button of a panel, or back from one that closed.
class LastInput : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    /// Whether a pointer has been used since the last key. One that only rests there wants no help, whatever comes to
    /// lie below it.
    Q_PROPERTY(bool pointing READ pointing NOTIFY pointingChanged)

public:
    explicit LastInput(QObject* parent = nullptr);

    Q_INVOKABLE bool byKeys() const { return m_byKeys; }
    /// Whether the pointer has just been pressed for the second time of a double click, on whatever lies there now.
    Q_INVOKABLE bool again() const { return m_again; }
    /// Which of Shift, Ctrl and their kin were held.
    Q_INVOKABLE static int modifiers() { return QGuiApplication::keyboardModifiers(); }
    bool pointing() const { return m_pointing; }
    /// Whether somebody is writing: each letter soon follows the last one.
    bool writing() const { return m_letter.isValid() && !m_letter.hasExpired(pause); }

    static constexpr int pause = 700; ///< milliseconds after which nobody is writing any more

signals:
    void pointingChanged();

protected:
    bool eventFilter(QObject*, QEvent* event) override;

private:
    void setPointing(bool pointing);
    void followKey(const QKeyEvent& key, bool inText);
    void followPress(const QPointerEvent& press);

    bool m_byKeys = false;
    bool m_again = false;
    quint64 m_pressed = 0; ///< when, in milliseconds
    QPointF m_place;       ///< of that press, on the screen
    bool m_pointing = true;
    QElapsedTimer m_letter; ///< since the last one; invalid once another key was pressed
};
