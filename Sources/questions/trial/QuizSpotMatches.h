#pragma once

#include "questions/visual/QuizVisualState.h"

#include <set>

/// The places in a picture that a player has found so far. Places may overlap, and a tap finds only one of them: which
/// one stays open until later taps leave no choice.
class QuizSpotMatches
{
public:
    /// Gives whether a tap on a picture of this size finds one more place.
    bool accept(QPointF tap, QSizeF picture, const QList<QuizSpot>& spots);
    /// The ids of the places shown as found: as many as taps were accepted.
    const QSet<QUuid>& hits() const { return m_hits; }

private:
    std::set<quint64> m_possibilities{0}; // sets of found places, as bits by their order
    QSet<QUuid> m_hits;
};
