#pragma once

#include <QTest>

/// Types a text, letter by letter, wherever the keyboard is.
inline void typeInto(QWindow& window, const char* text)
{
    for (const char* letter = text; *letter; ++letter)
        QTest::keyClick(&window, *letter);
}
