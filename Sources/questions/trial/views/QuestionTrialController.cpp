/*
 * Connects a trial to its views. The controller holds the question being tried and announces a new
 * one with changed(); an attempt listens to that and rebuilds its input fields. Typed texts and
 * chosen answers are kept in the attempt, and checking passes both to the trial, which alone knows
 * what is right.
 */
#include "questions/trial/views/QuestionTrialController.h"

#include "questions/views/QuestionViews.h"

QuestionTrialController::QuestionTrialController(QObject* parent) : QObject(parent), m_trial(CreatorQuestion()) {}

void QuestionTrialController::setSource(QuestionController* source)
{
    if (m_source == source)
        return;
    m_source = source;
    // The question's data is taken over at this moment; nothing here listens for later edits.
    // Without a source the last trial stays.
    if (source)
        begin(source->data());
}

void QuestionTrialController::begin(const CreatorQuestion& question)
{
    m_trial = QuestionTrial(question);
    m_question.show(question);
    m_problem = m_trial.problem().value_or(QString());
    emit changed();
}

void QuestionTrialController::practise(const CreatorQuestion& question)
{
    begin(question);
    // begin() has set the message meant for authors. Players get a general one in its place, and a
    // second changed() is needed to show it.
    if (m_problem.isEmpty())
        return;
    m_problem = QStringLiteral("Diese Frage ist noch nicht fertig.");
    emit changed();
}

QString QuestionTrialController::view() const { return trialFormOf(m_trial.question()).view; }

QString QuestionTrialController::game() const { return trialFormOf(m_trial.question()).game; }

bool QuestionTrialController::replies() const { return trialFormOf(m_trial.question()).replies; }

QString QuestionTrialController::prompt() const
{
    return trialFormOf(m_trial.question()).prompt && m_trial.showsPrompt() ? m_trial.prompt() : QString();
}

QString TrialField::spoken() const
{
    // Title "Schätzwert", unit "km" and label "Wie weit?" are read as "Schätzwert, km: Wie weit?".
    // A label equal to the title isn't said twice.
    const QString field = unit.isEmpty() ? title : title + QStringLiteral(", ") + unit;
    return label.isEmpty() || label == title ? field : field + QStringLiteral(": ") + label;
}

void TrialAttempt::setTrial(QuestionTrialController* trial)
{
    if (!m_trial.change(trial, this))
        return;
    if (trial)
        connect(trial, &QuestionTrialController::changed, this, &TrialAttempt::follow);
    // Runs without a trial too, so that the old fields disappear.
    follow();
}

void TrialAttempt::follow()
{
    m_fields = makeFields();
    emit changed();
    emit inputsChanged();
}

bool TrialAttempt::chooses() const { return m_trial && m_trial->trial().usesChoices(); }

bool TrialAttempt::scaled() const { return m_trial && m_trial->trial().estimateScale().has_value(); }

QList<TrialField> TrialAttempt::makeFields() const
{
    // Choices and scales have controls of their own and need no text fields.
    if (!m_trial || chooses() || scaled())
        return {};
    const QuestionTrial& trial = m_trial->trial();
    const QString guess = QStringLiteral("Schätzwert");
    if (const auto estimate = trial.absoluteEstimate())
        return {{.title = guess, .unit = records::textOf(estimate->unit), .numeric = true}};

    QList<TrialField> fields;
    // The order of the fields is the key: field i is input i when the trial grades the steps.
    for (qsizetype i = 0; const QuizEstimate& estimate : trial.estimates()) {
        fields.append({trial.estimatePrompt(i).value_or(QString()), guess, records::textOf(estimate.unit),
                       trial.stepHint(i).value_or(QString()), true});
        ++i;
    }
    if (!fields.isEmpty())
        return fields;
    if (trial.question().module == QuizMediaKind::beats)
        return {{.title = QStringLiteral("Anzahl der Beats"), .numeric = true}};
    const QList<QuestionTrial::Field> texts = trial.fields();
    // A lone field gets no label; its name remains as the title.
    for (const QuestionTrial::Field& field : texts)
        fields.append({.label = texts.size() > 1 ? field.label : QString(), .title = field.label});
    return fields;
}

QStringList TrialAttempt::inputs() const
{
    QStringList inputs;
    // There are always at least two entries, empty where nothing was typed, so both ends of a
    // range can be read at once.
    for (qsizetype i = 0; i < std::max<qsizetype>(m_fields.size(), 2); ++i)
        inputs.append(m_inputs.value(int(i)));
    return inputs;
}

void TrialAttempt::type(int field, const QString& text)
{
    if (checked() || m_inputs.value(field) == text)
        return;
    m_inputs.insert(field, text);
    emit inputsChanged();
}

// Needs a trial to be set. An index outside the list gives the id of a default answer.
QUuid TrialAttempt::answer(int index) const { return m_trial->trial().question().answers.value(index).id; }

void TrialAttempt::choose(int index)
{
    const QUuid id = answer(index);
    if (checked())
        return;
    // With a single answer the new choice replaces the old one. Otherwise remove() fails if the id
    // wasn't chosen, and only then is it added, so a second tap takes a choice back.
    if (!m_trial->trial().question().multiple())
        m_selected = {id};
    else if (!m_selected.remove(id))
        m_selected.insert(id);
    emit inputsChanged();
}

bool TrialAttempt::chosen(int index) const { return m_selected.contains(answer(index)); }

QString TrialAttempt::problem() const
{
    const QString typed = m_inputs.value(0);
    const bool distance = m_trial && m_trial->trial().question().module == CreatorQuestionModule::distance;
    // An untouched field isn't faulted, only a text that is no distance.
    return distance && !typed.isEmpty() && !m_trial->trial().validDistanceInput(typed)
               ? QStringLiteral("Bitte eine Entfernung ab 0 eingeben.")
               : QString();
}

bool TrialAttempt::complete() const { return m_trial && m_trial->trial().answered(m_inputs, m_selected); }

void TrialAttempt::check()
{
    // Typing and choosing stop after the check as well, so the verdict keeps belonging to the
    // inputs shown.
    if (checked() || !complete())
        return;
    m_correct = m_trial->trial().check(m_inputs, m_selected);
    emit checkedChanged();
}

QString TrialAttempt::explanation() const
{
    return m_trial ? m_trial->trial().question().logic.explanation : QString();
}

QString TrialAttempt::answerSource() const
{
    return m_trial ? m_trial->trial().answerSource(m_correct).value_or(QString()) : QString();
}
