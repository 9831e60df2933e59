/*
 * Words the hint for a held question, with full outranking inserts.
 */
#include "board/cards/CreatorQuestionDwell.h"

QString CreatorQuestionDwell::hint() const
{
    if (full)
        return QStringLiteral("Keine freien Plätze");
    return inserts ? QStringLiteral("Zum Einfügen halten") : QStringLiteral("Zum Bündeln halten");
}
