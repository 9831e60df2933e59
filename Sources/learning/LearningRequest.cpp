/*
 * Gives the member names under which requests and their actions are written. The records functions
 * work from these descriptions, so the names here are the protocol itself: a changed or added one
 * no longer fits a companion that knows the old ones. The cases are told apart by the names in the
 * header, not by anything listed here.
 */
#include "learning/LearningRequest.h"

using records::field;

const records::Description<LearningAction::Resume>& LearningAction::Resume::description()
{
    // Nothing goes along, not even an attempt, so the journey can be asked for before any state is
    // known.
    static const records::Description<Resume> fields{};
    return fields;
}

const records::Description<LearningAction::Answer>& LearningAction::Answer::description()
{
    static const records::Description<Answer> fields{
        field<&Answer::attempt>("attempt"),
        field<&Answer::answer>("answer"),
    };
    return fields;
}

const records::Description<LearningAction::Help>& LearningAction::Help::description()
{
    static const records::Description<Help> fields{
        field<&Help::attempt>("attempt"),
        field<&Help::kind>("kind"),
    };
    return fields;
}

const records::Description<LearningAction::Defer>& LearningAction::Defer::description()
{
    static const records::Description<Defer> fields{field<&Defer::attempt>("attempt")};
    return fields;
}

const records::Description<LearningAction::Prefer>& LearningAction::Prefer::description()
{
    // Nullable, because no preference is a choice too: LearningSession::prefer() makes an empty
    // optional of an empty text.
    static const records::Description<Prefer> fields{records::nullable<&Prefer::kind>("kind")};
    return fields;
}

const records::Description<LearningAction::Schedule>& LearningAction::Schedule::description()
{
    static const records::Description<Schedule> fields{field<&Schedule::days>("days")};
    return fields;
}

const records::Description<LearningRequest::Topics>& LearningRequest::Topics::description()
{
    static const records::Description<Topics> fields{};
    return fields;
}

const records::Description<LearningRequest::Journey>& LearningRequest::Journey::description()
{
    static const records::Description<Journey> fields{
        field<&Journey::id>("id"),
        field<&Journey::action>("action"),
    };
    return fields;
}

const records::Description<LearningRequest::PersonalJourney>& LearningRequest::PersonalJourney::description()
{
    // The whole task travels with every such request, including its answer and aids, where a
    // listed journey sends an id.
    static const records::Description<PersonalJourney> fields{
        field<&PersonalJourney::exercise>("exercise"),
        field<&PersonalJourney::action>("action"),
    };
    return fields;
}
