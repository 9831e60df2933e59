#pragma once

#include "model/CreatorFloorColor.h"
#include "model/CreatorQuizRules.h"

/// A thing on the board: a single question, or a stage on which questions are stacked.
struct ProjectFloor {
    qint64 id = 0; ///< of a single question: that question's id
    QPointF position;
    QList<qint64> members; ///< the questions of a stage
    CreatorFloorColor color;
    CreatorStageRules rules;
    std::set<CreatorStageEffect> effects;

    bool isQuestion() const { return members.isEmpty(); }

    static const records::Description<ProjectFloor>& description();
    friend bool operator==(const ProjectFloor& a, const ProjectFloor& b) { return records::same(a, b); }
};
