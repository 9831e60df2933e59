#pragma once

#include "platform/ThemeColor.h"

#include <QString>

/// What a project becomes. Its stored text is also the name that people read.
enum class StudioMode { classic, tower, moderated, world };

template <>
struct records::Names<StudioMode> {
    static constexpr std::pair<StudioMode, std::string_view> table[] = {
        {StudioMode::classic, "Quiz"},
        {StudioMode::tower, "Brindor"},
        {StudioMode::moderated, "Moderated"},
        {StudioMode::world, "Quiz World"},
    };
};

struct StudioModeInfo {
    QString symbol; ///< the name of a system symbol
    ThemeColor color;
    QString detail; ///< one line that says what it is for
};
const StudioModeInfo& info(StudioMode mode);
