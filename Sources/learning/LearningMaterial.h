#pragma once

#include "questions/LearningAids.h"

/// A task that learners write for themselves.
struct LearningMaterial {
    QUuid id = newID();
    QString prompt;
    QString answer; ///< short, on one line
    LearningAids aids;

    /// The first thing that keeps the task from being stored.
    std::optional<QString> problem() const;

    /// What is shown once the task, or the probe of its aids, was tried; nothing without a way to the solution.
    std::optional<QString> previewSolution(bool probing) const;

    /// The form in which an answer is checked.
    static QString normalizedAnswer(const QString& answer);

    friend bool operator==(const LearningMaterial& a, const LearningMaterial& b) { return records::same(a, b); }
    static const records::Description<LearningMaterial>& description();
};
