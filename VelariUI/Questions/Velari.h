#pragma once

#include <QQuickItem>

#include <optional>

/// What kind of surface a view lies on, told by an item to all items inside it:
///     Item { Velari.questionSurface: true; … }
/// An item that sets nothing has the value of the nearest one around it that did.
class Velari : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Velari is attached to items.")
    QML_ATTACHED(Velari)
    /// Inside a question panel, where wells are clear and buttons give way under a press.
    Q_PROPERTY(bool questionSurface READ questionSurface WRITE setQuestionSurface NOTIFY changed)
    /// A question inside another card or list, whose panel draws no background of its own.
    Q_PROPERTY(bool embeddedQuestion READ embeddedQuestion WRITE setEmbeddedQuestion NOTIFY changed)

public:
    explicit Velari(QObject* item);
    static Velari* qmlAttachedProperties(QObject* item) { return new Velari(item); }

    bool questionSurface() const { return m_questionSurface.value; }
    bool embeddedQuestion() const { return m_embeddedQuestion.value; }
    void setQuestionSurface(bool value) { set(&Velari::m_questionSurface, value); }
    void setEmbeddedQuestion(bool value) { set(&Velari::m_embeddedQuestion, value); }

signals:
    void changed();

private:
    struct Flag {
        bool value = false;
        bool own = false; ///< set here, not taken over
    };

    void set(Flag Velari::*flag, bool value);
    void inherit();

    QQuickItem* m_item = nullptr;
    Flag m_questionSurface;
    Flag m_embeddedQuestion;
};
