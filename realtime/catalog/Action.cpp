/*
 * Describes the members of the six actions a learner can take on a journey, which gives each
 * action its record form. Each description is a local static, built on the first call and handed
 * out by reference afterwards.
 */
#include "realtime/catalog/Action.h"

namespace catalog::journey {

const records::Description<Resume>& Resume::description()
{
    // Resume carries no data, so its description has no members.
    static const records::Closed<Resume> fields{};
    return fields;
}

const records::Description<Prefer>& Prefer::description()
{
    // An empty kind is a valid choice here and means no favourite.
    static const records::Closed<Prefer> fields{records::field<&Prefer::kind>("kind")};
    return fields;
}

const records::Description<Answer>& Answer::description()
{
    static const records::Closed<Answer> fields{
        records::field<&Answer::attempt>("attempt"),
        records::field<&Answer::answer>("answer"),
    };
    return fields;
}

const records::Description<Schedule>& Schedule::description()
{
    static const records::Closed<Schedule> fields{records::field<&Schedule::days>("days")};
    return fields;
}

const records::Description<Help>& Help::description()
{
    static const records::Closed<Help> fields{
        records::field<&Help::attempt>("attempt"),
        records::field<&Help::kind>("kind"),
    };
    return fields;
}

const records::Description<Defer>& Defer::description()
{
    static const records::Closed<Defer> fields{records::field<&Defer::attempt>("attempt")};
    return fields;
}

} // namespace catalog::journey
