#pragma once

#include "questions/numbers/QuizMathSolution.h"
#include "questions/views/QuestionPart.h"

/// A calculation: how it is answered, and what it comes to.
class QuizMathController : public QuestionPartOf<QuizNumbersState>
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int mode READ mode WRITE setMode NOTIFY followed) ///< a QuizMathMode
    Q_PROPERTY(bool opens READ opens NOTIFY followed)            ///< something, by a code
    Q_PROPERTY(QString prompt READ prompt NOTIFY followed)
    /// What the prompt comes to, and how its numbers were read where that may surprise. Empty unless it is a
    /// calculation.
    Q_PROPERTY(QString detected READ detected NOTIFY followed)
    Q_PROPERTY(bool asksValue READ asksValue NOTIFY followed) ///< the author has to give the solution

    // What follows from all that: one of them, or nothing where something is still to be written.
    Q_PROPERTY(QString code READ code NOTIFY followed)
    Q_PROPERTY(QString value READ value NOTIFY followed)
    Q_PROPERTY(QString fraction READ fraction NOTIFY followed) ///< the value, where the author calculates in fractions
    Q_PROPERTY(QString problem READ problem NOTIFY followed)   ///< what is wrong, for the author

    // What is tried, as short marks: another task has another one.
    Q_PROPERTY(QString task READ task NOTIFY followed)
    Q_PROPERTY(QString choices READ choices NOTIFY followed) ///< empty unless exactly one is right

public:
    explicit QuizMathController(QObject* parent = nullptr)
        : QuestionPartOf([](auto& question) { return &question.numbers; }, parent)
    {
    }

    QUIZ_FIELD(QString, manual)
    QUIZ_FIELD(bool, automatic)
    QUIZ_FIELD(int, tolerance)
    QUIZ_FIELD(bool, knowledge) ///< the author gives the code itself
    Q_PROPERTY(QString ownCode READ ownCode WRITE setOwnCode NOTIFY changed)

    int mode() const { return question() ? int(question()->data().mathMode()) : 0; }
    void setMode(int mode);
    bool opens() const { return needsCode(QuizMathMode(mode())); }
    QString prompt() const { return question() ? question()->prompt() : QString(); }
    QString detected() const;
    bool asksValue() const { return !asksCode() && !(data().automatic && m_solution.detected); }
    QString ownCode() const { return data().code; }
    void setOwnCode(const QString& code);

    QString code() const { return opens() ? m_solution.code.value_or(QString()) : QString(); }
    QString value() const;
    const QString& fraction() const { return m_solution.fraction; }
    QString problem() const;
    QString task() const;
    QString choices() const;

    /// Whether a reply is a number, which can be right or wrong.
    Q_INVOKABLE static bool reads(const QString& reply) { return QuizEstimate::number(reply).has_value(); }
    /// Whether a reply counts as right.
    Q_INVOKABLE bool accepts(const QString& reply) const { return m_solution.accepts(reply, data().tolerance); }

signals:
    void followed();

private:
    void follow() override;
    bool asksCode() const { return opens() && data().knowledge; }

    QuizMathSolution m_solution;
};

/// The ways to answer a calculation, by name.
class QuizMathModes : public QObject
{
    Q_OBJECT
    QML_NAMED_ELEMENT(QuizMathMode)
    QML_SINGLETON
    Q_PROPERTY(QList<int> all READ all CONSTANT)

public:
    QUIZ_CASE(QuizMathMode, inlined)
    QUIZ_CASE(QuizMathMode, single)
    QUIZ_CASE(QuizMathMode, text)
    QUIZ_CASE(QuizMathMode, lock)
    QUIZ_CASE(QuizMathMode, safe)
    QUIZ_CASE(QuizMathMode, calculator)

    static QList<int> all();
    Q_INVOKABLE static QString title(int mode) { return ::title(QuizMathMode(mode)); }
    /// Of VelariTheme.inks.
    Q_INVOKABLE static int color(int mode) { return int(tint(QuizMathMode(mode))); }
};
