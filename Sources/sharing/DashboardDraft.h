#pragma once

#include "dashboard/DashboardIndex.h"
#include "platform/RecordTypes.h"

/// What the web service wants to know of a project to begin a draft of it.
struct DashboardDraft {
    enum class Issue { title, unsupportedMode };

    QString title;
    QString gameMode; ///< as the service calls it
    bool isPublic = false;

    static tl::expected<DashboardDraft, Issue> of(const DashboardProject& project);

    static const records::Description<DashboardDraft>& description();
};
QString sentence(DashboardDraft::Issue issue);

/// What the web service calls a mode; empty for those that it doesn't know.
QString gameMode(StudioMode mode);
