#pragma once

#include "platform/Followed.h"

#include <QMetaProperty>
#include <QPointer>
#include <QQuickItem>

/// Keeps what stands in a text area and the text that it is for alike, whoever changes either:
///
///     VelariTextLink { area: field; target: notebook; property: "text" }
///
/// Without a target it has the text itself, as `value`, and tells of each key by `edited`. Of a text that has changed
/// it exchanges only what differs, so a cursor before or behind that stays with its words.
///
/// Scripts are kept out of it: QML copies each text that one of them touches, and after a few long ones the window
/// stands still to clear them away.
class VelariTextLink : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem* area READ area WRITE setArea REQUIRED)
    Q_PROPERTY(QString value READ value WRITE setValue NOTIFY valueChanged)
    Q_PROPERTY(QObject* target READ target WRITE setTarget)
    Q_PROPERTY(QString property READ property WRITE setProperty)
    Q_PROPERTY(bool numeric MEMBER m_numeric) ///< a number is written, as by withoutGroups

public:
    using QObject::QObject;

    QQuickItem* area() const { return m_area; }
    void setArea(QQuickItem* area);
    const QString& value() const { return m_value; }
    void setValue(const QString& value);
    QObject* target() const { return m_target; }
    void setTarget(QObject* target);
    QString property() const { return QString::fromLatin1(m_property); }
    void setProperty(const QString& property);

signals:
    void valueChanged();
    void edited(const QString& text); ///< the author has changed it
    void written();                   ///< the same, also with a target

private slots:
    void give();
    void look();

private:
    void follow();
    void take();

    QPointer<QQuickItem> m_area;
    QString m_value;
    Followed<QObject> m_target;
    QByteArray m_property;
    bool m_numeric = false;
    QMetaProperty m_source; ///< the target's text
    bool m_taking = false;  ///< what changes in the area comes from here
    bool m_giving = false;  ///< and belongs to what the author has just done
};
