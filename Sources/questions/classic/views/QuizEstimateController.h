#pragma once

#include "questions/classic/AbsoluteEstimate.h"
#include "questions/views/QuestionRows.h"

/// A number to be estimated.
class QuizEstimateController : public QuestionPartOf<QuizEstimate>
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("A question has them.")
    Q_PROPERTY(QString number READ number NOTIFY changed) ///< its value, or nothing while that isn't a number
    Q_PROPERTY(bool hasHint READ hasHint NOTIFY changed)

public:
    using QuestionPartOf::QuestionPartOf;

    QUIZ_FIELD(QString, prompt)
    QUIZ_FIELD(QString, value)
    QUIZ_CHOICE(unit)
    QUIZ_FIELD(int, tolerance)
    QUIZ_FIELD(QString, hint)

    QString number() const { return QuizEstimate::number(data().value) ? data().value : QString(); }
    bool hasHint() const { return !data().hint.isEmpty(); }
    Q_INVOKABLE QString unitName() const { return records::textOf(data().unit); }
    Q_INVOKABLE bool valid(bool distance) const { return data().valid(distance); }
    Q_INVOKABLE bool accepts(const QString& guess, bool distance) const { return data().accepts(guess, distance); }
    /// What is wrong with the value, for its author; empty when nothing is, or nothing has been written yet.
    Q_INVOKABLE QString problem(bool distance) const;
    /// The range that counts as right: "108 bis 132 km".
    Q_INVOKABLE QString accepted() const;
};

/// The estimates of a chain, of which one is being written.
class QuizEstimateRows : public QuestionRowsOf<QuizEstimateController, QuizEstimate>
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int place READ place NOTIFY selectionChanged) ///< of the selected one, -1 without any
    Q_PROPERTY(QuizEstimateController* selected READ selected NOTIFY selectionChanged)

public:
    explicit QuizEstimateRows(QObject* parent = nullptr);

    int place() const { return m_place; }
    QuizEstimateController* selected() const { return static_cast<QuizEstimateController*>(at(m_place)); }
    Q_INVOKABLE void select(int place);

    Q_INVOKABLE void add(); ///< and selects it
    Q_INVOKABLE void removeSelected();
    Q_INVOKABLE void startDistance();     ///< gives a distance that has lost its estimate a new one
    Q_INVOKABLE void keepOnly(int place); ///< of several, which a distance may not have

signals:
    void selectionChanged();

private:
    void reselect();

    QUuid m_selected;
    int m_place = -1;
    QPointer<QuestionPart> m_shown; ///< the selected one as views know it
};

/// The units of estimates, and what is read of numbers that stay as they were typed.
class QuizEstimates : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    using QObject::QObject;

    Q_INVOKABLE static QList<int> units(bool distances);
    Q_INVOKABLE static QString unitName(int unit) { return records::textOf(QuizUnit(unit)); }

    /// What a typed number comes to, for screen readers; 0 while it is none.
    Q_INVOKABLE static double number(const QString& text) { return QuizEstimate::number(text).value_or(0); }
    /// The text of a value that was turned by this many steps, or the same text where that changes nothing.
    Q_INVOKABLE static QString turned(const QString& value, const QString& from, double by, bool positiveOnly);

    // Estimates that may be wrong by a fixed amount, of AbsoluteEstimate::Unit.
    Q_INVOKABLE static QString heading(int unit) { return ::heading(AbsoluteEstimate::Unit(unit)); }
    Q_INVOKABLE static QString absoluteUnit(int unit) { return records::textOf(AbsoluteEstimate::Unit(unit)); }
    Q_INVOKABLE static QString absoluteProblem(int unit, const QString& value, int tolerance);
    Q_INVOKABLE static bool absoluteAccepts(int unit, const QString& value, int tolerance, const QString& guess);
};

/// What an AbsoluteEstimate counts, by name.
class AbsoluteEstimateUnits : public QObject
{
    Q_OBJECT
    QML_NAMED_ELEMENT(AbsoluteEstimateUnit)
    QML_SINGLETON

public:
    QUIZ_CASE(AbsoluteEstimate::Unit, year)
    QUIZ_CASE(AbsoluteEstimate::Unit, score)
    QUIZ_CASE(AbsoluteEstimate::Unit, minutes)
};
