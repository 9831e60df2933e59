#pragma once

#include "entry/FirstRoute.h"
#include "questions/CreatorQuestion.h"

/// The quiz that newcomers play at once, alone or taking turns at one computer.
namespace FirstRound {

const QList<CreatorQuestion>& questions();
/// Who answers the question at this place.
QString turn(FirstRoute route, int index);

} // namespace FirstRound
