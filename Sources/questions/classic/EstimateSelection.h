#pragma once

#include "questions/classic/QuizEstimate.h"

/// Which of the estimates of a chain is being written.
struct EstimateSelection {
    /// The place of the one with this id, else the first. -1 without any.
    static qsizetype index(const QUuid& selected, const QList<QuizEstimate>& estimates);
    /// Removes an estimate, unless it is the only one, and gives the id of the one to select then. Null when nothing was
    /// removed.
    static QUuid remove(QUuid id, QList<QuizEstimate>& estimates);
};
