#pragma once

#include "dashboard/PersonalStart.h"

#include <QColor>

/// What newcomers want to do first. The stored text is also the title that they read.
enum class FirstActivity { practice, prepare, play, create };

template <>
struct records::Names<FirstActivity> {
    static constexpr std::pair<FirstActivity, std::string_view> table[] = {
        {FirstActivity::practice, "Üben"},
        {FirstActivity::prepare, "Unterricht vorbereiten"},
        {FirstActivity::play, "Quiz spielen"},
        {FirstActivity::create, "Erstellen"},
    };
};

struct FirstActivityInfo {
    QString icon;  ///< the name of a system symbol
    QColor accent; ///< the same in every appearance: the panel is always of light paper
    PersonalStart::Destination destination;
};
const FirstActivityInfo& info(FirstActivity activity);

/// The start that a newcomer gets who chose this, or nothing.
PersonalStart startOf(const std::optional<FirstActivity>& activity);

/// The notch in the paper sheets, beside the chosen activity's row.
struct ActivityWave {
    double center; ///< from 0 at the top of the sheet to 1
    double depth;  ///< for the usual depth: 1

    explicit ActivityWave(const std::optional<FirstActivity>& activity);
    friend bool operator==(const ActivityWave&, const ActivityWave&) = default;
};
