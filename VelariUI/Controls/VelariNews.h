#pragma once

#include <QQuickItem>
#include <QtQml/qqml.h>

/// A text that people hear as soon as its item is seen, and again whenever it changes:
///     VelariText { visible: play.evaluated; text: play.result; VelariNews.text: text }
/// Where the same may come of what somebody does next, tellAgain() says so. Who writes hears it in the next pause: every
/// key breaks off what is said.
class VelariNews : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("It belongs to an item.")
    QML_ATTACHED(VelariNews)
    Q_PROPERTY(QString text READ text WRITE setText NOTIFY textChanged)

public:
    explicit VelariNews(QObject* item);
    static VelariNews* qmlAttachedProperties(QObject* item) { return new VelariNews(item); }

    QString text() const { return m_text; }
    void setText(const QString& text);
    Q_INVOKABLE void tellAgain() { tellSoon(); }

signals:
    void textChanged();

protected:
    void customEvent(QEvent*) override;

private:
    void tellSoon();
    void tell();

    QQuickItem* m_item;
    QString m_text;
    bool m_told = true; // or nothing new
};
