/*
 * Keeps one personal start in memory and works out which tools of its dashboard kind are seen
 * under it. Every later change is made on a copy and passes through setStart(), which emits
 * changed only if the copy differs.
 */
#include "app/views/PersonalStartDraft.h"

PersonalStartDraft::PersonalStartDraft(PersonalStart start, DashboardKind kind, QObject* parent)
    : QObject(parent), m_start(std::move(start)), m_kind(kind)
{
}

void PersonalStartDraft::setStart(const PersonalStart& start)
{
    if (start == m_start)
        return;
    m_start = start;
    emit changed();
}

QStringList PersonalStartDraft::shown() const
{
    QStringList names;
    for (const WorkspaceTool tool : workspaceTools(m_kind)) {
        if (m_start.shows(tool))
            names += records::textOf(tool);
    }
    return names;
}

bool PersonalStartDraft::sketchIsMissing() const
{
    using enum WorkspaceTool;
    // One of the three tools is enough to miss the sketch.
    return !m_start.shows(sketch)
           && (m_start.shows(geometry) || m_start.shows(chemistry) || m_start.shows(formulas));
}

QList<WorkspaceToolGroup> PersonalStartDraft::find(const QString& query) const
{
    const QList<WorkspaceTool> found = matching(workspaceTools(m_kind), query, m_kind);
    QList<WorkspaceToolGroup> groups;
    // Groups come in the order of the sections, whatever order the matches have, and a section
    // without a match gets no heading.
    for (const WorkspaceSection heading : records::allCases<WorkspaceSection>) {
        WorkspaceToolGroup group{records::textOf(heading), {}};
        for (const WorkspaceTool tool : found) {
            if (section(tool) == heading)
                group.tools += {records::textOf(tool), title(tool, m_kind)};
        }
        if (!group.tools.isEmpty())
            groups += group;
    }
    return groups;
}

void PersonalStartDraft::show(const QStringList& tools, bool visible)
{
    std::vector<WorkspaceTool> known;
    for (const QString& name : tools) {
        // An unknown name is skipped and the others still take effect.
        if (const auto tool = records::named<WorkspaceTool>(name.toStdString()))
            known.push_back(*tool);
    }
    PersonalStart start = m_start;
    start.set(known, visible);
    setStart(start);
}

void PersonalStartDraft::restoreSuggestion()
{
    // Roles, launch and preferred destination stay as they are.
    PersonalStart start = m_start;
    start.choices.reset();
    start.quizTools.reset();
    setStart(start);
}
