#include "learning/LearningCollection.h"

LearningCollection::LearningCollection(std::shared_ptr<Preferences> preferences)
    : m_preferences(std::move(preferences)), m_library(LearningLibrary::read(document()))
{
    m_preferences->watch(LearningLibrary::key(), this, [this] {
        m_library = LearningLibrary::read(document());
        emit changed();
    });
}

/// What lies there in another form than that of a document is as unreadable as a damaged one, and stays as well.
QByteArray LearningCollection::document() const
{
    const QString key = LearningLibrary::key();
    return m_preferences->get(key, LearningLibrary::joined).value_or(m_preferences->contains(key) ? "?" : QByteArray());
}

LearningCollection::Stored LearningCollection::change(const LearningLibrary::Change& change)
{
    const QByteArray before = document();
    const auto after = LearningLibrary::applying(change, before);
    if (!after)
        return tl::unexpected(after.error());
    if (*after != before)
        m_preferences->set(LearningLibrary::key(), *after, LearningLibrary::joined);
    return {};
}
