#pragma once

#include "model/CreatorFloorSequence.h"
#include "model/ProjectFloor.h"
#include "model/StudioMode.h"
#include "platform/SharedMap.h"
#include "questions/CreatorQuestion.h"

class QuestionTrial;

/// A whole quiz project as its author sees it. It is copied freely: copies share their questions.
struct CreatorProject {
    static constexpr qint64 newest = 1; ///< rises with new members, and with kinds that older studios don't know
    qint64 version = newest;            ///< of the document's form
    QUuid id = QUuid::createUuid();
    QString name;
    StudioMode mode = StudioMode::tower;
    QList<ProjectFloor> floors;
    SharedMap<qint64, Shared<CreatorQuestion>> questions;
    qint64 nextID = 1; ///< free for the next floor or question
    CreatorFloorSequence sequence;
    CreatorQuizRules quizRules;

    /// Whether every question stands in one place and the routes join stages that are there.
    bool hasValidBoard() const;
    /// Whether all that is in another version of the project is in this one too.
    bool holds(const CreatorProject& other) const;
    /// The questions as they are practised: in the order of the board, without the notes of their author.
    QList<QuestionTrial> practiceTrials() const;

    static const records::Description<CreatorProject>& description();
    /// For a document of so many bytes. Written projects have half as many values at most; one full of empty lists, as
    /// only strangers send it, would take many times the memory of its file.
    static records::Limits limits(qsizetype bytes) { return {.values = std::size_t(bytes / 8 + 1'000'000)}; }
};
