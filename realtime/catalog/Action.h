#pragma once

#include "realtime/catalog/HelpKind.h"
#include "realtime/Uuid.h"

#include "Records/Records.h"

#include <cstdint>
#include <optional>
#include <string>
#include <variant>

namespace catalog::journey {

struct Resume {
    static constexpr std::string_view caseName = "resume";
    static const records::Description<Resume>& description();
};

/// Chooses a favourite kind of help, or none.
struct Prefer {
    static constexpr std::string_view caseName = "prefer";
    std::optional<assistance::Kind> kind;
    static const records::Description<Prefer>& description();
};

struct Answer {
    static constexpr std::string_view caseName = "answer";
    Uuid attempt;
    std::string answer;
    static const records::Description<Answer>& description();
};

/// Chooses after how many days to come back.
struct Schedule {
    static constexpr std::string_view caseName = "schedule";
    std::uint8_t days = 0;
    static const records::Description<Schedule>& description();
};

struct Help {
    static constexpr std::string_view caseName = "help";
    Uuid attempt;
    assistance::Kind kind{};
    static const records::Description<Help>& description();
};

/// Puts the task aside.
struct Defer {
    static constexpr std::string_view caseName = "defer";
    Uuid attempt;
    static const records::Description<Defer>& description();
};

/// What a learner does on a journey. An attempt that is no longer the current one is out of date.
struct Action : std::variant<Resume, Prefer, Answer, Schedule, Help, Defer> {
    using variant::variant;
    static constexpr std::string_view tag = "op";
};

} // namespace catalog::journey
