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
        // In long pieces, as each is laid out by itself. What may follow the last letter would make it an emoji.
        static const QRegularExpression letters(QStringLiteral("[ -\u1FFF\u2010-\u2027\u2122]+(?![\uFE0F\u20E3])"));
        QTextCharFormat format;
        format.setFontFamilies(VelariTypography::display().families());
        for (auto found = letters.globalMatch(text); found.hasNext();) {
            const auto piece = found.next();
            setFormat(int(piece.capturedStart()), int(piece.capturedLength()), format);
        }
    }

private:
    QQuickTextDocument* m_text = nullptr;
};
