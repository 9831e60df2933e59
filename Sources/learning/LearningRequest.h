/*
 * Holds the messages to the companion as plain types. A request is one case of
 * LearningRequest::Any; both kinds of journey carry one case of LearningAction::Any inside. The
 * tag of a variant and the caseName of its case together say which one it is, so an answer on a
 * listed topic has the type "learning_journey" and in its action the op "answer".
 */
#pragma once

#include "learning/LearningMaterial.h"

#include <variant>

/// What a learner does on a journey. An attempt names the task that it was meant for.
struct LearningAction {
    // Asks how the journey stands. The session also sends it after a rejection, to catch up.
    struct Resume {
        static constexpr std::string_view caseName = "resume";
        static const records::Description<Resume>& description();
    };
    // The attempt comes from the snapshot that the learner saw, so an answer can't count for a
    // later task.
    struct Answer {
        static constexpr std::string_view caseName = "answer";
        QUuid attempt;
        QString answer;
        static const records::Description<Answer>& description();
    };
    struct Help {
        static constexpr std::string_view caseName = "help";
        QUuid attempt;
        QString kind;
        static const records::Description<Help>& description();
    };
    struct Defer {
        static constexpr std::string_view caseName = "defer";
        QUuid attempt;
        static const records::Description<Defer>& description();
    };
    struct Prefer {
        static constexpr std::string_view caseName = "prefer";
        std::optional<QString> kind;
        static const records::Description<Prefer>& description();
    };
    // The number of days is passed on as it is given; no range is checked on this side.
    struct Schedule {
        static constexpr std::string_view caseName = "schedule";
        qint64 days = 0;
        static const records::Description<Schedule>& description();
    };
    // A type of its own rather than an alias, so that it can carry the tag. The inherited
    // constructors let any case convert to it.
    struct Any : std::variant<Resume, Answer, Help, Defer, Prefer, Schedule> {
        using variant::variant;
        static constexpr std::string_view tag = "op";
    };
};

/// What the companion is asked for. It knows no other members than these, and hangs up on whoever adds one.
struct LearningRequest {
    struct Topics {
        static constexpr std::string_view caseName = "learning_topics";
        static const records::Description<Topics>& description();
    };
    struct Journey {
        static constexpr std::string_view caseName = "learning_journey";
        QString id;
        LearningAction::Any action;
        static const records::Description<Journey>& description();
    };
    struct PersonalJourney {
        static constexpr std::string_view caseName = "personal_journey";
        LearningMaterial exercise;
        LearningAction::Any action;
        static const records::Description<PersonalJourney>& description();
    };
    struct Any : std::variant<Topics, Journey, PersonalJourney> {
        using variant::variant;
        static constexpr std::string_view tag = "type";
    };
};
