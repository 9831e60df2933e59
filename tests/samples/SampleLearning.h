#pragma once

#include "learning/LearningCollection.h"
#include "learning/LearningSession.h"

#include <QTemporaryDir>
#include <QtQml/qqml.h>

/// A learner with some tasks and templates, who practises with the companion. Nothing of it stays on the disk.
class SampleLearning : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(LearningCollection* collection READ collection CONSTANT)
    Q_PROPERTY(LearningSession* session READ session CONSTANT)
    Q_PROPERTY(QUuid task READ task CONSTANT) ///< the first of the learner's own

public:
    explicit SampleLearning(QObject* parent = nullptr);
    ~SampleLearning() override;

    LearningCollection* collection() { return &m_collection; }
    LearningSession* session() { return &m_session; }
    QString folder() const { return m_folder.filePath(QStringLiteral("Learning")); } ///< of the journeys
    QUuid task() const { return m_collection.library()->exercises.value(0).id; }

    /// Practises the learner's own task instead of fractions.
    Q_INVOKABLE void practiseTask();

private:
    const QTemporaryDir m_folder;
    const Surroundings m_surroundings;
    LearningCollection m_collection;
    LearningSession m_session;
};
