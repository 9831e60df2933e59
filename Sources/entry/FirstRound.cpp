/*
 * Supplies the fixed questions of the first quiz and the line that tells whose turn it is. Only
 * the classroom and friends routes take turns; any other route gets the subject instead.
 */
#include "entry/FirstRound.h"

#include "questions/TypedQuestion.h"

using namespace Qt::StringLiterals;

const QList<CreatorQuestion>& FirstRound::questions()
{
    static const QList<CreatorQuestion> all{
        typedQuestion(u"Wie heißt die Hauptstadt von Österreich?"_s, u"Wien"_s),
        typedQuestion(u"Welcher Fluss fließt durch Wien?"_s, u"Donau"_s),
        typedQuestion(u"Wie heißt die Hauptstadt von Italien?"_s, u"Rom"_s),
        typedQuestion(u"Auf welchem Kontinent liegt Brasilien?"_s, u"Südamerika"_s),
    };
    return all;
}

QString FirstRound::turn(FirstRoute route, int index)
{
    // Two sides alternate: places 0, 1, 2 and 3 give 1, 2, 1 and 2.
    const QString number = QString::number(index % 2 + 1);
    switch (route) {
    case FirstRoute::classroom: return u"Team "_s + number + u" ist dran."_s;
    case FirstRoute::friends: return u"Gib das Gerät an Person "_s + number + u"."_s;
    default: return u"Geografie"_s;
    }
}
