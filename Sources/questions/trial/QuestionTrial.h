#pragma once

#include "questions/classic/AbsoluteEstimate.h"
#include "questions/CreatorQuestion.h"
#include "questions/numbers/QuizEstimateScale.h"

/// A question as it meets a player: an author tries it, a learner practises with it. It tells whether the question can
/// be played, what is read beside it, and whether an answer is right. The question is a copy, so edits never reach a
/// trial that has begun.
class QuestionTrial
{
public:
    /// A text to be typed.
    struct Field {
        QString label;
        QuizTextSolution solution;
    };

    explicit QuestionTrial(const CreatorQuestion& question);

    const QUuid& id() const { return m_id; } ///< another one for each trial, also of the same question
    const CreatorQuestion& question() const { return m_question; }

    /// What keeps the question from being played, in the words shown to the author. Of several problems it is the one
    /// to mend first.
    std::optional<QString> problem() const;

    // How it is answered: by choosing, or by typing texts, estimates or a code.
    bool usesChoices() const;
    QList<Field> fields() const;
    QList<QuizEstimate> estimates() const;
    std::optional<AbsoluteEstimate> absoluteEstimate() const;
    std::optional<QuizEstimateScale> estimateScale() const;
    std::optional<double> mathValue() const; ///< what a calculation comes to
    std::optional<QString> code() const;     ///< opens a lock

    /// Whether an answer is right: the typed texts by the place of their field or estimate, or the chosen answers. What
    /// is played in another way, such as things to be put in order, is judged by its own family.
    bool check(const QMap<int, QString>& inputs, const QSet<QUuid>& selected) const;
    /// Whether there is an answer that can be checked.
    bool answered(const QMap<int, QString>& inputs, const QSet<QUuid>& selected) const;
    bool validDistanceInput(const QString& text) const;

    // What is read beside the answer.
    QString prompt() const;
    bool showsPrompt() const; ///< not where it would only say that the question is new
    std::optional<QuizMediaKind> clip() const;
    std::optional<QString> generalHint() const;
    std::optional<QString> stepHint(qsizetype step) const; ///< of a chain of estimates, as the next
    std::optional<QString> estimatePrompt(qsizetype step) const;
    QList<QString> animeContext() const;
    std::optional<QString> logicHint() const;
    QStringList context() const; ///< all that stands between the prompt and the answer, line by line
    /// Where a statement or a quote comes from, which is told with the verdict.
    std::optional<QString> answerSource(std::optional<bool> verdict) const;

    // What is heard of it. It holds each text as it is seen: screen readers leave out below what the panel's name says.
    QString spoken() const;                                            ///< all that one has to know to answer
    QString spokenVerdict(const QString& verdict, bool correct) const; ///< with all that is told beside it

private:
    using Spellings = std::vector<quiz_rules::ComparableText>;
    QStringList gameTexts() const; ///< that its game shows beside the prompt
    std::vector<Spellings> expectedTexts() const;
    bool acceptsEstimates(const QMap<int, QString>& inputs) const;
    bool acceptsTexts(const QMap<int, QString>& inputs) const;
    /// The gaps of a cloze as they follow one another in the text.
    QList<QuizGap> orderedGaps() const;

    QUuid m_id = QUuid::createUuid();
    CreatorQuestion m_question;
    std::vector<Spellings> m_expected; // of each field; ready to be compared, so that long texts hold up no verdict
};
