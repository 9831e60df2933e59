#pragma once

#include "Records/Names.h"

#include <QString>

/// Whom a dashboard is for.
enum class DashboardKind { personal, school, club, business };

template <>
struct records::Names<DashboardKind> {
    static constexpr std::pair<DashboardKind, std::string_view> table[] = {
        {DashboardKind::personal, "personal"},
        {DashboardKind::school, "school"},
        {DashboardKind::club, "club"},
        {DashboardKind::business, "business"},
    };
};

struct DashboardKindInfo {
    QString title;
    QString groupTitle; ///< what its groups of people are called
    QString symbol;     ///< the name of a system symbol
};
const DashboardKindInfo& info(DashboardKind kind);
