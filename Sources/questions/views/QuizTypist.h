#pragma once

#include <QQuickItem>

/// Whoever writes in an editor of questions.
class QuizTypist : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    using QObject::QObject;

    /// Who types on after the Tab key has led to a button means the next field, and mustn't press the button with a
    /// blank. Takes the text of a key and writes it there. False when the key means something else.
    Q_INVOKABLE static bool writeOn(QQuickItem* editor, const QString& text, int modifiers);
};
