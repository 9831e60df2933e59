/*
 * Names the fields under which each request is written as a record. The texts are the keys that
 * the service sees, so they can't follow a renamed member. Each table is built on the first call
 * and shared afterwards, and C++ makes that first call safe across threads.
 */
#include "offline/AssignmentRequest.h"

using records::field;

const records::Description<AssignmentRequest::Download>& AssignmentRequest::Download::description()
{
    static const records::Description<Download> fields{field<&Download::id>("id")};
    return fields;
}

const records::Description<AssignmentRequest::Answer>& AssignmentRequest::Answer::description()
{
    // The choices travel with the operation, the attempt and the run they belong to. The key for
    // the duration carries its unit, unlike the others.
    static const records::Description<Answer> fields{
        field<&Answer::id>("id"),
        field<&Answer::question>("question"),
        field<&Answer::operation>("operation"),
        field<&Answer::attempt>("attempt"),
        field<&Answer::choices>("choices"),
        field<&Answer::run>("run"),
        field<&Answer::durationMs>("duration_ms"),
    };
    return fields;
}

const records::Description<AssignmentRequest::Repeat>& AssignmentRequest::Repeat::description()
{
    static const records::Description<Repeat> fields{
        field<&Repeat::id>("id"),
        field<&Repeat::operation>("operation"),
        field<&Repeat::run>("run"),
    };
    return fields;
}

const records::Description<AssignmentRequest::Assignment>& AssignmentRequest::Assignment::description()
{
    // The action is itself a choice of records, so an answer lies two levels down: under "command"
    // of the change, then under "action" of the assignment.
    static const records::Description<Assignment> fields{field<&Assignment::action>("action")};
    return fields;
}

const records::Description<AssignmentRequest::Change>& AssignmentRequest::Change::description()
{
    static const records::Description<Change> fields{field<&Change::command>("command")};
    return fields;
}
