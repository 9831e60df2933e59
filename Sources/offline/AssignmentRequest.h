/*
 * Models the requests to the assignment service as nested variants. Each alternative has a
 * caseName, and each variant has a tag, the key that tells its alternatives apart. An answer is
 * wrapped from the inside out: Answer in Action, Assignment, Command, Change and then Any.
 */
#pragma once

#include "platform/realtime/IncomingBlob.h"

#include <variant>

/// What the assignment service is asked for.
namespace AssignmentRequest {

struct Download {
    static constexpr std::string_view caseName = "download_assignment";
    QUuid id;
    static const records::Description<Download>& description();
};

// What a learner has done with an assignment.
struct Answer {
    // LocalAssignmentCatalog fills this struct by position, so the order of the members matters:
    // swapping two of the same type, such as question and operation, would still compile and send
    // the wrong ids.
    static constexpr std::string_view caseName = "answer";
    QUuid id; ///< of the assignment
    QUuid question;
    QUuid operation;
    qint64 attempt = 1;
    QStringList choices;
    qint64 run = 1;
    std::optional<quint64> durationMs;
    static const records::Description<Answer>& description();
};
struct Repeat {
    static constexpr std::string_view caseName = "repeat";
    QUuid id; ///< of the assignment
    QUuid operation;
    qint64 run = 1;
    static const records::Description<Repeat>& description();
};
// A struct of its own rather than an alias, so that it can carry a tag. The inherited constructors
// let an Answer or a Repeat be given where an Action is wanted.
struct Action : std::variant<Answer, Repeat> {
    using variant::variant;
    static constexpr std::string_view tag = "kind";
};
struct Assignment {
    static constexpr std::string_view caseName = "assignment";
    Action action;
    static const records::Description<Assignment>& description();
};
// With a single alternative it still has its tag, "op", beside the "kind" of the action inside.
struct Command : std::variant<Assignment> {
    using variant::variant;
    static constexpr std::string_view tag = "op";
};
struct Change {
    static constexpr std::string_view caseName = "change";
    Command command;
    static const records::Description<Change>& description();
};

struct Any : std::variant<Download, GetBlob, Change> {
    using variant::variant;
    static constexpr std::string_view tag = "type";
};

} // namespace AssignmentRequest
