#pragma once

#include "model/CreatorFloorSequence.h"
#include "model/CreatorQuizRules.h"

struct CreatorProject;

/// The rules of a tower as one text that authors hand on. Nothing reads it back.
struct CreatorRuleDraft {
    struct Stage {
        qint64 id = 0;
        std::vector<qint64> questionIDs;
        CreatorStageRules rules;
        std::vector<CreatorStageEffect> effects;
        std::optional<QString> colorSRGB; ///< the standard colour has none

        static const records::Description<Stage>& description();
    };
    struct PathRule {
        CreatorRoute route;
        std::optional<CreatorShopRules> shop;

        static const records::Description<PathRule>& description();
    };

    CreatorRuleDraft(bool world, const CreatorQuizRules& quiz, const CreatorFloorSequence& sequence,
                     std::vector<Stage> stages);
    explicit CreatorRuleDraft(const CreatorProject& project);

    qint64 version = 1;
    bool world;
    CreatorQuizRules quiz;
    std::optional<qint64> start;
    std::vector<Stage> stages;
    std::vector<PathRule> paths;

    /// Fails where the rules contradict each other.
    tl::expected<QString, records::Refusal> json() const;

    static const records::Description<CreatorRuleDraft>& description();
};
