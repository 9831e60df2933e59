/*
 * Keeps the two switches of a quiz consistent and describes the rules and effects for storage and
 * display. Each setter adjusts the other switch where needed, so that shops are never on without
 * points.
 */
#include "model/CreatorQuizRules.h"

using namespace Qt::StringLiterals;

void CreatorQuizRules::setPoints(bool on)
{
    points = on;
    // Turning points off closes the shops; turning them on doesn't open any.
    shops = shops && on;
}

void CreatorQuizRules::setShops(bool on)
{
    shops = on;
    // Opening shops brings points with it; closing them leaves points as they were.
    points = points || on;
}

const records::Description<CreatorQuizRules>& CreatorQuizRules::description()
{
    static const records::Description<CreatorQuizRules> fields{
        records::field<&CreatorQuizRules::points>("points"),
        records::field<&CreatorQuizRules::shops>("shops"),
    };
    return fields;
}

const records::Description<CreatorStageRules>& CreatorStageRules::description()
{
    static const records::Description<CreatorStageRules> fields{
        records::field<&CreatorStageRules::requiredAnswers>("requiredAnswers"),
        records::field<&CreatorStageRules::thresholdPercentage>("thresholdPercentage"),
        records::field<&CreatorStageRules::capacity>("capacity"),
    };
    return fields;
}

QString title(CreatorStageEffect effect)
{
    switch (effect) {
    case CreatorStageEffect::timePressure: return u"Zeitdruck"_s;
    case CreatorStageEffect::doubleReward: return u"Doppelte Belohnung"_s;
    case CreatorStageEffect::noJokers: return u"Ohne Joker"_s;
    }
    // Reached only by a value outside the enumeration.
    return {};
}
