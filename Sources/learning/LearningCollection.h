#pragma once

#include "learning/LearningLibrary.h"

/// A user's own tasks and templates, as views show and change them: always as the preferences have them now.
class LearningCollection : public QObject
{
    Q_OBJECT

public:
    explicit LearningCollection(std::shared_ptr<Preferences> preferences);

    /// Nothing when what is stored can't be read.
    const std::optional<LearningLibrary>& library() const { return m_library; }

    using Stored = tl::expected<void, LearningLibrary::Refusal>;
    Stored change(const LearningLibrary::Change& change);

signals:
    void changed();

private:
    QByteArray document() const;

    const std::shared_ptr<Preferences> m_preferences;
    std::optional<LearningLibrary> m_library;
};
