/*
 * Ties a verdict's members to their names in records, in a description built once.
 */
#include "realtime/Verdict.h"

const records::Description<Verdict>& Verdict::description()
{
    static const records::Description<Verdict> fields{records::nullable<&Verdict::correct>("correct"),
                                                      records::field<&Verdict::feedback>("feedback")};
    return fields;
}
