#pragma once

#include "Records/Names.h"

#include <QString>
#include <QUrl>

/// The pictures that come with the studio, for projects without one of their own.
enum class DashboardCover { sakura, momiji, nightglass, verdant };

template <>
struct records::Names<DashboardCover> {
    static constexpr std::pair<DashboardCover, std::string_view> table[] = {
        {DashboardCover::sakura, "sakura"},
        {DashboardCover::momiji, "momiji"},
        {DashboardCover::nightglass, "nightglass"},
        {DashboardCover::verdant, "verdant"},
    };
};

QString title(DashboardCover cover);
/// Where the picture lies in the program.
QUrl url(DashboardCover cover);
