#pragma once

#include "platform/RecordTypes.h"

/// What holds for the whole quiz. Shops need points, for those buy the jokers.
struct CreatorQuizRules {
    bool points = true;
    bool shops = false;

    bool valid() const { return points || !shops; }
    /// Players have something to spend and somewhere to spend it.
    bool coins() const { return points && shops; }

    void setPoints(bool on);
    void setShops(bool on);

    static const records::Description<CreatorQuizRules>& description();
    bool operator==(const CreatorQuizRules&) const = default;
};

/// What holds on one floor.
struct CreatorStageRules {
    std::optional<qint64> requiredAnswers; ///< to move on; none is asked for without it
    qint64 thresholdPercentage = 60;       ///< the share of the floor's points that a player needs
    std::optional<qint64> capacity;        ///< how many questions the floor may hold

    bool accepts(qint64 current, qint64 adding) const { return !capacity || current + adding <= *capacity; }

    static const records::Description<CreatorStageRules>& description();
    bool operator==(const CreatorStageRules&) const = default;
};

enum class CreatorStageEffect { timePressure, doubleReward, noJokers };

template <>
struct records::Names<CreatorStageEffect> {
    static constexpr std::pair<CreatorStageEffect, std::string_view> table[] = {
        {CreatorStageEffect::timePressure, "timePressure"},
        {CreatorStageEffect::doubleReward, "doubleReward"},
        {CreatorStageEffect::noJokers, "noJokers"}};
};

QString title(CreatorStageEffect effect);
