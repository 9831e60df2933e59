/*
 * Turns a question's prompt into a line of links from which words are chosen as gaps. follow()
 * keeps copies of the prompt, its words and the gap indices, and the sentence is built from these
 * copies, not from the question. A click goes the other way: toggleLink() reads the word's number
 * from the link and toggle() edits the question. Both directions name a word by its index in the
 * list of words.
 */
#include "questions/classic/views/QuizGapController.h"

#include <QColor>

void QuizPromptWords::follow()
{
    const QString prompt = question() ? question()->prompt() : QString();
    QSet<qint64> gaps;
    if (question())
        for (const QuizGap& gap : question()->data().gaps)
            gaps.insert(gap.index);
    // Returns before changed() when neither prompt nor gaps differ, so edits elsewhere in the
    // question don't emit it.
    if (prompt == m_prompt && gaps == m_gaps)
        return;
    // Words are stored as start and length within the prompt, so they must be replaced together
    // with m_prompt. A change of gaps alone leaves them valid.
    if (prompt != m_prompt)
        m_words = QuizGap::words(prompt);
    m_prompt = prompt;
    m_gaps = gaps;
    emit changed();
}

QString QuizPromptWords::sentence(int current, const QColor& text, const QColor& gapText, const QColor& gap) const
{
    // Cuts first and escapes afterwards: the offsets count the raw prompt, and escaping makes the
    // text longer.
    const auto between = [this](qsizetype start, qsizetype end) {
        return m_prompt.sliced(start, end - start).toHtmlEscaped().replace(u'\n', QStringLiteral("<br>"));
    };
    QString html = QStringLiteral("<div style=\"white-space: pre-wrap\">");
    qsizetype end = 0;
    for (int i = 0; i < count(); ++i) {
        const QuizGap::Word& word = m_words[i];
        QString style =
            QStringLiteral("color: %1; text-decoration: %2")
                .arg((hasGap(i) ? gapText : text).name(), i == current ? QStringLiteral("underline overline")
                                                          : hasGap(i)  ? QStringLiteral("underline")
                                                                       : QStringLiteral("none"));
        if (hasGap(i))
            style += QStringLiteral("; background-color: %1").arg(gap.name());
        html += between(end, word.start);
        html += QStringLiteral("<a href=\"quizgap://word/%1\" style=\"%2\">%3</a>")
                    .arg(QString::number(i), style, word.of(m_prompt).toHtmlEscaped());
        end = word.start + word.length;
    }
    return html + between(end, m_prompt.size()) + QStringLiteral("</div>");
}

QString QuizPromptWords::word(int index) const
{
    return index >= 0 && index < count() ? m_words[index].of(m_prompt) : QString();
}

bool QuizPromptWords::hasGap(int index) const { return m_gaps.contains(index); }

void QuizPromptWords::toggle(int index)
{
    if (question())
        question()->edit([&](CreatorQuestion& question) { question.toggleGap(index); });
}

void QuizPromptWords::toggleLink(const QString& link)
{
    const QString scheme = QStringLiteral("quizgap://word/");
    bool number = false;
    // number stays false for another scheme and for a rest that is no integer, so neither toggles
    // a word.
    const int index = link.startsWith(scheme) ? link.sliced(scheme.size()).toInt(&number) : -1;
    if (number)
        toggle(index);
}
