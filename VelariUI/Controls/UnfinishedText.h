#pragma once

#include <QObject>

/// Keeps the syllable that an input method is still putting together when a person presses something else. Few buttons
/// take the keyboard, and without that it would never reach the text.
class UnfinishedText : public QObject
{
public:
    explicit UnfinishedText(QObject* parent);

protected:
    bool eventFilter(QObject* receiver, QEvent* event) override;
};
