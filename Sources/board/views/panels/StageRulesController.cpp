/*
 * Shows and changes the rules of one stage straight in the project, with no draft in between. Only
 * the stage's id is kept, so the getters look the stage up anew each time. Setters hand a small
 * change to `edit`, which applies it to a copy and gives that to the session.
 */
#include "board/views/panels/StageRulesController.h"

#include <cmath>

void StageRulesController::setStage(qint64 stage)
{
    if (m_stage == stage)
        return;
    m_stage = stage;
    // The id has a signal of its own, while the values read from the stage hang on `changed`, so
    // another stage needs both.
    emit stageChanged();
    emit changed();
}

const ProjectFloor& StageRulesController::floor() const
{
    // Static, because a reference to it is returned.
    static const ProjectFloor none;
    const auto& floors = project().floors;
    const auto found =
        std::find_if(floors.begin(), floors.end(), [this](const ProjectFloor& floor) { return floor.id == m_stage; });
    return found == floors.end() ? none : *found;
}

template <class Edit>
void StageRulesController::edit(Edit edit)
{
    ProjectFloor changed = floor();
    edit(changed);
    // Without a difference the session isn't asked: 50.2 on a threshold of 50 rounds to 50 and
    // ends here.
    if (session() && !(changed == floor()))
        session()->updateStage(changed);
}

void StageRulesController::setLimited(bool limited)
{
    constexpr qint64 usual = 4;
    edit([&](ProjectFloor& floor) {
        // The limit never starts below what already stands there: 6 questions give 6, 2 give 4.
        floor.rules.capacity = limited ? std::optional(std::max<qint64>(floor.members.size(), usual)) : std::nullopt;
    });
}

void StageRulesController::setCapacity(qint64 questions)
{
    edit([&](ProjectFloor& floor) { floor.rules.capacity = questions; });
}

void StageRulesController::setRequiredAnswers(qint64 answers)
{
    edit([&](ProjectFloor& floor) { floor.rules.requiredAnswers = answers; });
}

void StageRulesController::setThreshold(double percentage)
{
    edit([&](ProjectFloor& floor) { floor.rules.thresholdPercentage = std::llround(percentage); });
}

void StageRulesController::resetRules()
{
    // Capacity, required answers and threshold go back to their defaults; effects and colour stay.
    edit([](ProjectFloor& floor) { floor.rules = {}; });
}

QList<StageEffect> StageRulesController::allEffects()
{
    QList<StageEffect> all;
    for (const CreatorStageEffect effect : records::allCases<CreatorStageEffect>)
        all.push_back({QString::fromUtf8(records::nameOf(effect)), title(effect)});
    return all;
}

QStringList StageRulesController::effects() const
{
    QStringList names;
    for (const CreatorStageEffect effect : floor().effects)
        names.push_back(QString::fromUtf8(records::nameOf(effect)));
    return names;
}

void StageRulesController::setEffect(const QString& name, bool on)
{
    const auto effect = records::named<CreatorStageEffect>(name.toStdString());
    // An unknown name changes nothing.
    if (!effect)
        return;
    edit([&](ProjectFloor& floor) {
        if (on)
            floor.effects.insert(*effect);
        else
            floor.effects.erase(*effect);
    });
}

void StageRulesController::removeEffects()
{
    edit([](ProjectFloor& floor) { floor.effects.clear(); });
}

void StageRulesController::setColor(const QString& color)
{
    if (const auto chosen = CreatorFloorColor::fromStored(color))
        edit([&](ProjectFloor& floor) { floor.color = *chosen; });
}
