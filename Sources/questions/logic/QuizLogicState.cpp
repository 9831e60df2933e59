/*
 * Pairs the members of QuizLogicState and its rows with the names they carry in records. The names
 * are plain strings, so renaming a member leaves them as they are. Each description is built on
 * first use and shared afterwards.
 */
#include "questions/logic/QuizLogicState.h"

const records::Description<QuizLogicState::Row>& QuizLogicState::Row::description()
{
    static const records::Description<Row> fields{
        records::field<&Row::id>("id"),
        records::field<&Row::text>("text"),
    };
    return fields;
}

const records::Description<QuizLogicState>& QuizLogicState::description()
{
    static const records::Description<QuizLogicState> fields{
        records::field<&QuizLogicState::rows>("rows"),
        records::field<&QuizLogicState::explanation>("explanation"),
        records::field<&QuizLogicState::images>("images"),
        records::field<&QuizLogicState::emojis>("emojis"),
        records::field<&QuizLogicState::testInput>("testInput"),
    };
    return fields;
}
