/*
 * Maps the members of a definition to their record names, in one table built on the first call.
 */
#include "questions/classic/QuizDefinition.h"

const records::Description<QuizDefinition>& QuizDefinition::description()
{
    static const records::Description<QuizDefinition> fields{
        records::field<&QuizDefinition::id>("id"),
        records::field<&QuizDefinition::term>("term"),
        records::field<&QuizDefinition::definition>("definition"),
    };
    return fields;
}
