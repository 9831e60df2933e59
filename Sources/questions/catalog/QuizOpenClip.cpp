/*
 * Ties each member of an archive video to its name in a record, in one table that is built once
 * and handed out by reference.
 */
#include "questions/catalog/QuizOpenClip.h"

const records::Description<QuizOpenClip>& QuizOpenClip::description()
{
    static const records::Description<QuizOpenClip> fields{
        records::field<&QuizOpenClip::id>("id"),           records::field<&QuizOpenClip::title>("title"),
        records::field<&QuizOpenClip::creator>("creator"), records::field<&QuizOpenClip::page>("page"),
        records::field<&QuizOpenClip::file>("file"),       records::field<&QuizOpenClip::duration>("duration"),
    };
    return fields;
}
