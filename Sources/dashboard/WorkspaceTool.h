#pragma once

#include "dashboard/DashboardKind.h"
#include "learning/LearningTopic.h"

/// The tools and areas of a personal workspace that can be hidden. Those that open a topic are stored under its id.
enum class WorkspaceTool {
    author,
    play,
    analytics,
    exercises,
    sketch,
    fractions,
    addition,
    geometry,
    formulas,
    chemistry,
    speed,
    groups,
    notes,
    tasks,
    timer,
    picker,
    agenda
};

template <>
struct records::Names<WorkspaceTool> {
    static constexpr std::pair<WorkspaceTool, std::string_view> table[] = {
        {WorkspaceTool::author, "author"},
        {WorkspaceTool::play, "play"},
        {WorkspaceTool::analytics, "analytics"},
        {WorkspaceTool::exercises, "exercises"},
        {WorkspaceTool::sketch, "sketch"},
        {WorkspaceTool::fractions, "de.mathematik.brueche"},
        {WorkspaceTool::addition, "de.mathematik.addition"},
        {WorkspaceTool::geometry, "geometry"},
        {WorkspaceTool::formulas, "formulas"},
        {WorkspaceTool::chemistry, "chemistry"},
        {WorkspaceTool::speed, "de.physik.geschwindigkeit"},
        {WorkspaceTool::groups, "groups"},
        {WorkspaceTool::notes, "notes"},
        {WorkspaceTool::tasks, "tasks"},
        {WorkspaceTool::timer, "timer"},
        {WorkspaceTool::picker, "picker"},
        {WorkspaceTool::agenda, "agenda"},
    };
};

/// Under which heading tools are listed. The stored text is the heading.
enum class WorkspaceSection { learning, math, science, quizzes, organization, planning };

template <>
struct records::Names<WorkspaceSection> {
    static constexpr std::pair<WorkspaceSection, std::string_view> table[] = {
        {WorkspaceSection::learning, "Lernen"},
        {WorkspaceSection::math, "Mathematik"},
        {WorkspaceSection::science, "Naturwissenschaften"},
        {WorkspaceSection::quizzes, "Brindor"},
        {WorkspaceSection::organization, "Organisation"},
        {WorkspaceSection::planning, "Planung"},
    };
};

WorkspaceSection section(WorkspaceTool tool);
QString title(WorkspaceTool tool, DashboardKind kind);
/// The topic that the tool opens, if it opens one.
std::optional<LearningTopic> topic(WorkspaceTool tool);

/// The tools that a kind of dashboard has.
QList<WorkspaceTool> workspaceTools(DashboardKind kind);
/// Those of the tools that a person finds with a query, by their title or their section's heading.
QList<WorkspaceTool> matching(const QList<WorkspaceTool>& tools, const QString& query, DashboardKind kind);
