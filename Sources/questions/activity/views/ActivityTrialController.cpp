/*
 * Plays one activity question against a private solution. setTrial copies the trial's question
 * into m_solution and calls shuffle, which fills m_reply with a version for the player to arrange
 * and drops the last score. evaluate compares the reply with the solution, and a filled m_score
 * marks the attempt as evaluated until the next shuffle.
 */
#include "questions/activity/views/ActivityTrialController.h"

#include "platform/Numbers.h"

ActivityTrialController::ActivityTrialController(QObject* parent) : QObject(parent)
{
    connect(&m_reply, &QuestionController::changed, this, &ActivityTrialController::replyChanged);
}

void ActivityTrialController::setTrial(QuestionTrialController* trial)
{
    m_trial = trial;
    if (!trial)
        return;
    m_solution = trial->trial().question();
    // Definitions carry pairs instead of an activity. They are converted before shuffle, which
    // builds the reply from m_solution.activity, and evaluate scores against the same data.
    if (m_solution.module == CreatorQuestionModule::definitions)
        m_solution.activity = QuizActivityState::pairing(m_solution.pairs);
    emit trialChanged();
    shuffle();
}

QuizActivityKind ActivityTrialController::kind() const
{
    return m_solution.module.as<QuizActivityKind>().value_or(QuizActivityKind::pairs);
}

QString ActivityTrialController::prompt() const
{
    return m_solution.module == CreatorQuestionModule::definitions ? m_solution.definitionPrompt()
                                                                   : trialPrompt(kind(), m_solution.prompt());
}

bool ActivityTrialController::complete() const
{
    const QuizActivityState& reply = m_reply.data().activity;
    switch (kind()) {
    case QuizActivityKind::pairs: return reply.ready(QuizActivityKind::pairs);
    case QuizActivityKind::categories:
        // One item without a group keeps the reply incomplete; an empty list counts as complete.
        return std::all_of(reply.items.begin(), reply.items.end(),
                           [](const auto& item) { return item.group.has_value(); });
    case QuizActivityKind::order:
    case QuizActivityKind::ranking:
    case QuizActivityKind::pictures:
    // These kinds need no further input, so whatever the player leaves can be evaluated.
    case QuizActivityKind::risk: break;
    }
    return true;
}

void ActivityTrialController::evaluate()
{
    // A second call changes nothing until shuffle has cleared the score.
    if (evaluated() || !complete())
        return;
    const QuizActivityState &solution = m_solution.activity, &reply = m_reply.data().activity;
    m_score = m_solution.module == CreatorQuestionModule::definitions ? solution.definitionScore(reply)
                                                                      : solution.score(reply, kind());
    emit resultChanged();
}

QString ActivityTrialController::result() const
{
    // The score is a fraction, so 0.5 is shown as 50 percent; before evaluation the text shows 0.
    return QStringLiteral("Ergebnis: %1 %").arg(numberText(100 * m_score.value_or(0), 1));
}

void ActivityTrialController::shuffle()
{
    CreatorQuestion reply = m_solution;
    reply.activity = m_solution.activity.trial(kind());
    m_reply.show(reply);
    ++m_attempt;
    m_score.reset();
    emit attemptChanged();
    emit resultChanged();
}
