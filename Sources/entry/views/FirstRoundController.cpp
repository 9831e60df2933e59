/*
 * Steps through the fixed list of questions, handing each to the same trial and stopping at the
 * last.
 */
#include "entry/views/FirstRoundController.h"

void FirstRoundController::advance()
{
    if (number() == count())
        return;
    m_trial.begin(FirstRound::questions()[++m_index]);
    emit changed();
}
