/*
 * Gathers a project's rules into a plain value and writes it as indented JSON. The constructor for
 * a project collects the stages and hands them to the other one, which sorts them and lists the
 * paths; json() checks the quiz and shop rules before it writes. The description() functions tell
 * the records writer which members to put out and under which names.
 */
#include "board/routes/CreatorRuleDraft.h"

#include "model/CreatorProject.h"
#include "platform/ValueAt.h"

#include <QJsonDocument>

namespace {

std::vector<CreatorRuleDraft::Stage> stagesOf(const CreatorProject& project)
{
    std::vector<CreatorRuleDraft::Stage> stages;
    for (const ProjectFloor& floor : project.floors)
        if (!floor.isQuestion())
            stages.push_back({floor.id,
                              {floor.members.begin(), floor.members.end()},
                              floor.rules,
                              {floor.effects.begin(), floor.effects.end()}, // in the order in which they are declared
                              floor.color.hexSRGB()});
    return stages;
}

} // namespace

CreatorRuleDraft::CreatorRuleDraft(bool world, const CreatorQuizRules& quiz, const CreatorFloorSequence& sequence,
                                   std::vector<Stage> stages)
    : world(world), quiz(quiz), start(sequence.start), stages(std::move(stages))
{
    // Sorting by id makes the text independent of the order in which the floors come. The
    // parameter of the same name has been moved from by now, hence this->.
    std::stable_sort(this->stages.begin(), this->stages.end(),
                     [](const Stage& a, const Stage& b) { return a.id < b.id; });
    // A route without shop rules still gets an entry, with an empty shop.
    for (const auto& [route, link] : sequence.routes())
        paths.push_back({route, valueAt(sequence.shopRules, route)});
}

CreatorRuleDraft::CreatorRuleDraft(const CreatorProject& project)
    : CreatorRuleDraft(project.mode == StudioMode::world, project.quizRules, project.sequence, stagesOf(project))
{
}

tl::expected<QString, records::Refusal> CreatorRuleDraft::json() const
{
    // A path without a shop counts as valid.
    const bool shopsValid =
        std::all_of(paths.begin(), paths.end(), [](const PathRule& path) { return !path.shop || path.shop->valid(); });
    // This comes before any writing, so a refused draft yields no text at all.
    if (!quiz.valid() || !shopsValid)
        return tl::unexpected(records::Refusal{{}, "Ungültige Quiz- oder Shopregeln"});
    return records::write(*this).map([](const std::string& line) {
        // Parsing the written line again lets Qt lay it out with indentation, which is its
        // default.
        return QString::fromUtf8(QJsonDocument::fromJson(QByteArray::fromStdString(line)).toJson());
    });
}

const records::Description<CreatorRuleDraft::Stage>& CreatorRuleDraft::Stage::description()
{
    // Built on the first call and kept, since the caller gets a reference to it.
    static const records::Description<Stage> fields{
        records::field<&Stage::id>("id"),
        records::field<&Stage::questionIDs>("questionIDs"),
        records::field<&Stage::rules>("rules"),
        records::field<&Stage::effects>("effects"),
        records::field<&Stage::colorSRGB>("colorSRGB"),
    };
    return fields;
}

const records::Description<CreatorRuleDraft::PathRule>& CreatorRuleDraft::PathRule::description()
{
    static const records::Description<PathRule> fields{
        records::field<&PathRule::route>("route"),
        records::field<&PathRule::shop>("shop"),
    };
    return fields;
}

const records::Description<CreatorRuleDraft>& CreatorRuleDraft::description()
{
    // Members are paired with their names by hand, so a new member stays out of the text until it
    // is listed here.
    static const records::Description<CreatorRuleDraft> fields{
        records::field<&CreatorRuleDraft::version>("version"), records::field<&CreatorRuleDraft::world>("world"),
        records::field<&CreatorRuleDraft::quiz>("quiz"),       records::field<&CreatorRuleDraft::start>("start"),
        records::field<&CreatorRuleDraft::stages>("stages"),   records::field<&CreatorRuleDraft::paths>("paths"),
    };
    return fields;
}
