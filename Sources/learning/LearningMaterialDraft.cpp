#include "learning/LearningMaterialDraft.h"

#include <QPointer>

LearningMaterialDraft::LearningMaterialDraft(LearningMaterial source, DocumentExit& exit)
    : m_source(std::move(source)), m_value(m_source), m_exit(exit)
{
    // Only the author can say whether it is to be saved or dropped.
    const auto refuse = [this]() -> QCoro::Task<bool> {
        m_exitRequested = true;
        emit changed();
        co_return false;
    };
    m_exit.add(m_exitID, {[this] { return dirty(); }, refuse});
}

void LearningMaterialDraft::setValue(const LearningMaterial& value)
{
    if (m_value == value)
        return;
    m_value = value;
    emit changed();
}

LearningCollection::Stored LearningMaterialDraft::save(LearningCollection& collection)
{
    // A task that was opened empty is a new one.
    const auto replaced = m_source.prompt.isEmpty() ? std::nullopt : std::optional(m_source);
    const auto stored = collection.change(LearningLibrary::Write{m_value, replaced});
    if (stored)
        settle();
    return stored;
}

bool LearningMaterialDraft::attach(const std::function<bool(const LearningAids&)>& take)
{
    const bool taken = take(m_value.aids);
    if (taken)
        settle();
    return taken;
}

void LearningMaterialDraft::discard()
{
    setValue(m_source);
    settle();
}
