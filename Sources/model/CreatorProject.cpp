/*
 * Checks a project's board, compares two states of a project and turns its questions into trials.
 * The board check feeds the floors one by one to BoardIDs, which collects the ids, and then hands
 * the collected stages to the sequence to check the routes. Floors and questions draw their ids
 * from one range of numbers, which is why both are gathered together.
 */
#include "model/CreatorProject.h"

#include "questions/trial/QuestionTrial.h"

#include <cmath>

namespace {

/// The ids of a board, gathered floor by floor.
class BoardIDs
{
public:
    // Holds a reference, so the project has to outlive this object.
    explicit BoardIDs(const CreatorProject& project) : m_project(project) {}

    // Registers a floor with its questions. False at the first fault, and what was gathered until
    // then stays, so the object is of no use afterwards.
    bool add(const ProjectFloor& floor)
    {
        const bool placed = std::isfinite(floor.position.x()) && std::isfinite(floor.position.y());
        // Positions that are infinite or not a number are refused, as are ids below 1 and ids that
        // an earlier floor has.
        if (!placed || floor.id < 1 || !m_floors.insert(floor.id).second)
            return false;
        // A floor that is a question has the same id as that question and doesn't count as a
        // stage, so no route may touch it.
        if (floor.isQuestion())
            return addQuestion(floor.id);
        m_stages.insert(floor.id);
        // A stage must not share its id with a question.
        return !m_project.questions.contains(floor.id)
               && std::all_of(floor.members.begin(), floor.members.end(),
                              [this](qint64 id) { return addQuestion(id); });
    }

    const std::set<qint64>& stages() const { return m_stages; }
    std::size_t questionCount() const { return m_questions.size(); }
    qint64 largest() const
    {
        return std::max(m_floors.empty() ? 0 : *m_floors.rbegin(), m_questions.empty() ? 0 : *m_questions.rbegin());
    }

private:
    // The question must exist and not be placed yet: if 7 is a member of two stages, the second
    // insert fails.
    bool addQuestion(qint64 id) { return id >= 1 && m_project.questions.contains(id) && m_questions.insert(id).second; }

    const CreatorProject& m_project;
    std::set<qint64> m_floors, m_stages, m_questions;
};

} // namespace

bool CreatorProject::hasValidBoard() const
{
    BoardIDs ids(*this);
    for (const ProjectFloor& floor : floors)
        if (!ids.add(floor))
            return false;
    // The gathered questions are distinct and known, so equal counts mean that none was left off
    // the board. With 12 as the largest id, nextID must be at least 13, or the next new item would
    // collide.
    return quizRules.valid() && ids.questionCount() == questions.size() && nextID > ids.largest()
           && sequence.isValid(ids.stages(), mode == StudioMode::world);
}

// Works in one direction: this project may have more floors and questions than the other. Name,
// quiz rules and sequence must be equal, while the order of the floors plays no part.
bool CreatorProject::holds(const CreatorProject& other) const
{
    const auto holdsQuestion = [this](const auto& entry) {
        const auto found = questions.find(entry.first);
        return found != questions.end() && records::same(found->second, entry.second);
    };
    return name == other.name && quizRules == other.quizRules && sequence == other.sequence
           && std::all_of(other.floors.begin(), other.floors.end(),
                          [this](const ProjectFloor& floor) { return floors.contains(floor); })
           && std::all_of(other.questions.begin(), other.questions.end(), holdsQuestion);
}

QList<QuestionTrial> CreatorProject::practiceTrials() const
{
    QList<QuestionTrial> trials;
    // A question floor stands for itself, a stage for its members in their order. Ids without a
    // question are skipped.
    for (const ProjectFloor& floor : floors)
        for (const qint64 id : floor.isQuestion() ? QList{floor.id} : floor.members)
            if (const auto found = questions.find(id); found != questions.end()) {
                // The note is cleared on a copy, because the question itself is shared with other
                // copies of the project.
                CreatorQuestion question = *found->second;
                question.authorNote.reset();
                trials.append(QuestionTrial(question));
            }
    return trials;
}

const records::Description<CreatorProject>& CreatorProject::description()
{
    static const records::Description<CreatorProject> fields{
        records::version<&CreatorProject::version>("version"),
        records::field<&CreatorProject::id>("id"),
        records::field<&CreatorProject::name>("name"),
        records::field<&CreatorProject::mode>("mode"),
        records::field<&CreatorProject::floors>("floors"),
        records::field<&CreatorProject::questions>("questions"),
        records::field<&CreatorProject::nextID>("nextID"),
        records::field<&CreatorProject::sequence>("sequence"),
        records::field<&CreatorProject::quizRules>("quizRules"),
    };
    return fields;
}

const records::Description<ProjectFloor>& ProjectFloor::description()
{
    static const records::Description<ProjectFloor> fields{
        records::field<&ProjectFloor::id>("id"),           records::field<&ProjectFloor::position>("position"),
        records::field<&ProjectFloor::members>("members"), records::field<&ProjectFloor::color>("color"),
        records::field<&ProjectFloor::rules>("rules"),     records::field<&ProjectFloor::effects>("effects"),
    };
    return fields;
}
