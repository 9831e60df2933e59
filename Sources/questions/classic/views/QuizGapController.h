#pragma once

#include "questions/classic/views/QuizTextSolutionController.h"

/// A word of the prompt that players fill in.
class QuizGapController : public QuestionPartOf<QuizGap>
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Its rows are in a question.")
    Q_PROPERTY(QuizTextSolutionController* solution READ solution CONSTANT)

public:
    explicit QuizGapController(QuestionPlace<QuizGap> place)
        : QuestionPartOf(std::move(place)), m_solution(this->place().member(&QuizGap::solution))
    {
        connect(this, &QuestionPart::questionChanged, this, [this] { m_solution.setQuestion(question()); });
    }

    QuizTextSolutionController* solution() { return &m_solution; }
    Q_INVOKABLE void remove()
    {
        question()->edit([word = data().index](CreatorQuestion& question) { question.toggleGap(word); });
    }

private:
    QuizTextSolutionController m_solution;
};

class QuizGapRows : public QuestionRowsOf<QuizGapController, QuizGap>
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int limit READ limit CONSTANT)

public:
    explicit QuizGapRows(QObject* parent = nullptr)
        : QuestionRowsOf([](auto& question) { return &question.gaps; }, parent)
    {
    }

    int limit() const { return int(QuizGap::limit); }
};

/// The words of a question's prompt, to choose gaps from.
class QuizPromptWords : public QuestionPart
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int count READ count NOTIFY changed)

public:
    using QuestionPart::QuestionPart;

    int count() const { return int(m_words.size()); }

    /// The prompt as rich text in which every word is a link. Those with a gap are shown in their own colours, and the
    /// word that the keyboard is on is framed by lines.
    Q_INVOKABLE QString sentence(int current, const QColor& text, const QColor& gapText, const QColor& gap) const;
    Q_INVOKABLE QString word(int index) const;
    Q_INVOKABLE bool hasGap(int index) const;
    Q_INVOKABLE void toggle(int index);
    /// Sets or removes the gap of a link in the sentence; any other link does nothing.
    Q_INVOKABLE void toggleLink(const QString& link);

protected:
    void follow() override;

private:
    QString m_prompt;
    QList<QuizGap::Word> m_words;
    QSet<qint64> m_gaps;
};
