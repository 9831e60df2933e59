#pragma once

#include "learning/LearningMaterial.h"

/// What a practice session works on: a topic of the companion's catalogue, or a task that the learner has written.
struct LearningTopic {
    QString id; ///< as the companion knows it; of an own task: that task's id
    QString subject;
    QString title;
    QString instruction;
    QString answerLabel;
    std::optional<LearningMaterial> material; ///< the learner's own task
    std::map<QString, QString> steps;         ///< instructions for single steps of the journey
    std::map<QString, QString> fields;        ///< labels of the answer for single steps

    /// A kind of help that a task can offer.
    struct Aid {
        QString id; ///< as the companion knows it
        QString title;
        QString symbol;
    };
    static const QList<Aid>& aids();

    /// For lists and menus: "Physik · Geschwindigkeit".
    QString displayTitle() const { return subject + QStringLiteral(" · ") + title; }

    static LearningTopic fractions();
    /// A topic of which the companion deals one task after another.
    static LearningTopic cards(const QString& id, const QString& subject, const QString& title);
    /// A topic as the companion lists it.
    static LearningTopic listed(const QString& id, const QString& title);
    /// An own task, which is titled by its beginning if it has no other title.
    static LearningTopic personal(const LearningMaterial& material, const std::optional<QString>& title = {});
};
