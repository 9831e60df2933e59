#pragma once

#include <QRegularExpression>
#include <QStringList>

/// The words "w1.", "w2." … that authors in these tests write, each once. So one sees whether any was lost.
inline QStringList writtenWords(const QString& text)
{
    static const QRegularExpression word(QStringLiteral("w\\d+\\."));
    QStringList words;
    for (const auto& match : word.globalMatch(text))
        words.append(match.captured());
    return words;
}
