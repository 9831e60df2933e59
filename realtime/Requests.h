#pragma once

#include "realtime/catalog/Action.h"
#include "realtime/catalog/Personal.h"
#include "realtime/Host.h"
#include "realtime/Uuid.h"

#include "Records/Records.h"

#include <cstdint>
#include <string>
#include <variant>

/// What clients of the service can ask for.
namespace transport {

/// Lists the built-in lessons.
struct LearningTopics {
    static constexpr std::string_view caseName = "learning_topics";
    static const records::Description<LearningTopics>& description();
};

/// Acts on the journey through a learner's own exercise.
struct PersonalJourney {
    static constexpr std::string_view caseName = "personal_journey";
    catalog::personal::Exercise exercise;
    catalog::journey::Action action;
    static const records::Description<PersonalJourney>& description();
};

/// Acts on the journey through a built-in lesson.
struct LearningJourney {
    static constexpr std::string_view caseName = "learning_journey";
    std::string id;
    catalog::journey::Action action;
    static const records::Description<LearningJourney>& description();
};

struct Request : std::variant<LearningTopics, PersonalJourney, LearningJourney> {
    using variant::variant;
    static constexpr std::string_view tag = "type";
};

/// One line from a client.
struct Envelope {
    std::uint8_t v = 0; ///< the protocol's version
    Uuid request;
    Request body;
    static const records::Description<Envelope>& description();
};

/// Handles a request and gives the line to reply with. A request that can't be met has the result null.
std::string answer(const Envelope& envelope, Host& host);

} // namespace transport
