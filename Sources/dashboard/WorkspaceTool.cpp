/*
 * Describes the tools of a workspace: their section, their title, and the learning topic that some
 * of them open. A single table holds sections and fixed titles, and the lookups, the topic cards
 * and the search draw on it. Titles depend on the kind of dashboard for groups alone.
 */
#include "dashboard/WorkspaceTool.h"

using namespace Qt::StringLiterals;

namespace {

struct ToolInfo {
    WorkspaceSection section;
    QString title;
};

const ToolInfo& info(WorkspaceTool tool)
{
    using enum WorkspaceSection;
    // Rows are found by the enum's numeric value, so they must follow its order. A new tool needs
    // its row at the same position.
    static const ToolInfo table[] = {
        {quizzes, u"Quizeditor"_s},
        {quizzes, u"Quiz üben"_s},
        {quizzes, u"Auswertungen"_s},
        {learning, u"Eigene Lernaufgaben"_s},
        {learning, u"Skizze"_s},
        {math, u"Brüche"_s},
        {math, u"Addition"_s},
        {math, u"Geometrie in der Skizze"_s},
        {math, u"Formeln und Graphen in der Skizze"_s},
        {science, u"Chemiebaukasten in der Skizze"_s},
        {science, u"Geschwindigkeit"_s},
        {organization, {}}, // named after the kind's groups
        {planning, u"Notizblock"_s},
        {planning, u"Aufgabenliste"_s},
        {planning, u"Fokuszeit"_s},
        {planning, u"Zufallsauswahl"_s},
        {planning, u"Termine"_s},
    };
    // Catches a missing or surplus row, but not two that are swapped.
    static_assert(std::size(table) == records::allCases<WorkspaceTool>.size());
    return table[std::size_t(tool)];
}

} // namespace

WorkspaceSection section(WorkspaceTool tool) { return info(tool).section; }

QString title(WorkspaceTool tool, DashboardKind kind)
{
    return tool == WorkspaceTool::groups ? info(kind).groupTitle : info(tool).title;
}

std::optional<LearningTopic> topic(WorkspaceTool tool)
{
    switch (tool) {
    case WorkspaceTool::fractions: return LearningTopic::fractions();
    // The stored name becomes the topic's id, by which PersonalStart finds the tool again.
    case WorkspaceTool::addition: return LearningTopic::cards(records::textOf(tool), u"Mathematik"_s, info(tool).title);
    case WorkspaceTool::speed: return LearningTopic::cards(records::textOf(tool), u"Physik"_s, info(tool).title);
    default: return std::nullopt;
    }
}

QList<WorkspaceTool> workspaceTools(DashboardKind kind)
{
    QList<WorkspaceTool> tools(records::allCases<WorkspaceTool>.begin(), records::allCases<WorkspaceTool>.end());
    // A personal dashboard has no groups, so the tool is left out for it.
    if (kind == DashboardKind::personal)
        tools.removeOne(WorkspaceTool::groups);
    return tools;
}

QList<WorkspaceTool> matching(const QList<WorkspaceTool>& tools, const QString& query, DashboardKind kind)
{
    const QString sought = query.trimmed();
    QList<WorkspaceTool> found;
    std::copy_if(tools.begin(), tools.end(), std::back_inserter(found), [&](WorkspaceTool tool) {
        // A hit in either the section's stored name or the visible title is enough, so searching
        // for a section finds all its tools. The order of the given list is kept.
        return findsText(records::textOf(section(tool)), sought) || findsText(title(tool, kind), sought);
    });
    return found;
}
