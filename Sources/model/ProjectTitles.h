#pragma once

#include "model/StudioMode.h"
#include "platform/Preferences.h"

#include <QUuid>

/// The titles of the saved projects, so that they can be listed without opening them.
class ProjectTitles
{
public:
    virtual ~ProjectTitles() = default;
    virtual std::map<QUuid, QString> entries(StudioMode mode) const = 0;
    virtual void record(StudioMode mode, const QUuid& id, const QString& name) = 0;
};

/// Keeps them in an account's preferences, a list for each mode.
class PreferenceTitles : public ProjectTitles
{
public:
    explicit PreferenceTitles(std::shared_ptr<Preferences> preferences) : m_preferences(std::move(preferences)) {}

    std::map<QUuid, QString> entries(StudioMode mode) const override;
    void record(StudioMode mode, const QUuid& id, const QString& name) override;

private:
    std::shared_ptr<Preferences> m_preferences;
};
