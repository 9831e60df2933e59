/*
 * Words a project's size for the dashboard and sums up the projects that could not be read.
 */
#include "dashboard/DashboardIndex.h"

#include "platform/RecordTypes.h"

using namespace Qt::StringLiterals;

QString DashboardProject::modeName() const { return records::textOf(mode); }

QString DashboardProject::detail() const
{
    const QString content = questions == 1 ? u"1 Frage"_s : u"%1 Fragen"_s.arg(questions);
    // Without stages only the questions are told. In world mode, 12 questions in 3 stages give "12
    // Fragen  ·  3 Checkpoints".
    if (stages == 0)
        return content;
    const QString stage = mode == StudioMode::world ? (stages == 1 ? u"Checkpoint"_s : u"Checkpoints"_s)
                                                    : (stages == 1 ? u"Etage"_s : u"Etagen"_s);
    return u"%1  ·  %2 %3"_s.arg(content).arg(stages).arg(stage);
}

QString DashboardProject::rosterTitle(bool duplicate) const
{
    // The start of the id tells projects of the same title apart.
    return duplicate ? title + u" · "_s + uuidText(id).first(6) : title;
}

int DashboardIndex::unreadable() const
{
    return std::accumulate(readFailures.begin(), readFailures.end(), 0,
                           [](int sum, const auto& failure) { return sum + failure.second; });
}

EditorTrace::Status DashboardIndex::readStatus() const
{
    // Counts different reasons, not projects: five projects that failed for one reason report that
    // reason, while two reasons together report a general failure.
    switch (readFailures.size()) {
    case 0: return EditorTrace::Status::ok;
    case 1: return readFailures.begin()->first;
    default: return EditorTrace::Status::failed;
    }
}
