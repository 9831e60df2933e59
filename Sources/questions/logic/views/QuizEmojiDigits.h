#pragma once

#include "VelariUI/Typography/Typography.h"

#include <QQuickTextDocument>
#include <QRegularExpression>
#include <QSyntaxHighlighter>

/// Shows the digits between emojis as those of any text. The font of emojis has its own, from which it builds keys, and
/// they are black wherever they stand:
///
///     TextEdit { id: riddle; font: VelariTypography.emojis; QuizEmojiDigits { text: riddle.textDocument } }
class QuizEmojiDigits : public QSyntaxHighlighter
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickTextDocument* text READ text WRITE setText NOTIFY textChanged)

public:
    explicit QuizEmojiDigits(QObject* parent = nullptr) : QSyntaxHighlighter(parent) {}

    QQuickTextDocument* text() const { return m_text; }
    void setText(QQuickTextDocument* text)
    {
        m_text = text;
        setDocument(text ? text->textDocument() : nullptr);
        emit textChanged();
    }

signals:
    void textChanged();

protected:
    void highlightBlock(const QString& text) override
    {
        static const QRegularExpression letters(
            QStringLiteral("[ 0-9#*\u00A9\u00AE\u2122](?![\uFE0F\u20E3])")); // what follows would make it an emoji
        QTextCharFormat format;
        format.setFontFamilies(VelariTypography::display().families());
        for (auto found = letters.globalMatch(text); found.hasNext();)
            setFormat(int(found.next().capturedStart()), 1, format);
    }

private:
    QQuickTextDocument* m_text = nullptr;
};
