#pragma once

#include "platform/Followed.h"

#include <QMetaProperty>
#include <QQmlProperty>
#include <QQmlPropertyValueSource>
#include <QTimer>

/// Shows a second time what somebody is writing elsewhere in the window:
///
///     Text { VelariTextEcho on text { source: question; property: "title" } }
///
/// A short text follows each key at once. A long one does when the hands rest, so that no key waits until its lines
/// have been laid out twice.
class VelariTextEcho : public QObject, public QQmlPropertyValueSource
{
    Q_OBJECT
    Q_INTERFACES(QQmlPropertyValueSource)
    QML_ELEMENT
    Q_PROPERTY(QObject* source READ source WRITE setSource REQUIRED) ///< without one there is no text
    Q_PROPERTY(QString property READ property WRITE setProperty REQUIRED)
    Q_PROPERTY(QString otherwise READ otherwise WRITE setOtherwise) ///< stands for an empty text

public:
    VelariTextEcho();

    void setTarget(const QQmlProperty& target) override;
    QObject* source() const { return m_source; }
    void setSource(QObject* source);
    QString property() const { return QString::fromLatin1(m_property); }
    void setProperty(const QString& property);
    QString otherwise() const { return m_otherwise; }
    void setOtherwise(const QString& text);

private slots:
    void hear();

private:
    void follow();
    QString text() const;
    void show();

    QQmlProperty m_target;
    Followed<QObject> m_source;
    QByteArray m_property;
    QMetaProperty m_text; ///< of the source
    QString m_otherwise;
    QTimer m_rest;
};
