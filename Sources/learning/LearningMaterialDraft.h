#pragma once

#include "learning/LearningCollection.h"
#include "model/DocumentExit.h"

/// A task while it is being written: as it was opened, and as it is now. As long as there is something unsaved the
/// studio doesn't end.
class LearningMaterialDraft : public QObject
{
    Q_OBJECT

public:
    explicit LearningMaterialDraft(LearningMaterial source, DocumentExit& exit = DocumentExit::shared());
    ~LearningMaterialDraft() override { settle(); }

    const LearningMaterial& source() const { return m_source; }
    const LearningMaterial& value() const { return m_value; }
    void setValue(const LearningMaterial& value);
    bool dirty() const { return m_value != m_source; }
    /// The studio wanted to end meanwhile.
    bool exitRequested() const { return m_exitRequested; }

    // Each of these lets the studio end again, if it succeeds.
    LearningCollection::Stored save(LearningCollection& collection);
    bool attach(const std::function<bool(const LearningAids&)>& take);
    void discard();

signals:
    void changed();

private:
    void settle() { m_exit.remove(m_exitID); }

    const LearningMaterial m_source;
    LearningMaterial m_value;
    bool m_exitRequested = false;
    DocumentExit& m_exit;
    const QUuid m_exitID = newID();
};
