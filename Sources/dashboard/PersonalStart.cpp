/*
 * Derives what a user's dashboard shows from a handful of optional choices. An explicit choice
 * wins, and otherwise the roles or a fixed default decide, so later changes to the roles still
 * take effect where nothing was chosen. The visibility of single tools is settled in shows, on
 * which the topics, the desk's actions and the preview build. Nothing here stores anything: read
 * and encoded convert from and to the bytes that callers keep.
 */
#include "dashboard/PersonalStart.h"

using namespace Qt::StringLiterals;
using enum WorkspaceTool;

const records::Description<PersonalStart>& PersonalStart::description()
{
    // These strings are the field names in stored documents. Renaming one would cut existing
    // accounts off from the value saved under it.
    static const records::Description<PersonalStart> fields{
        records::field<&PersonalStart::roles>("roles"),         records::field<&PersonalStart::quizTools>("quizTools"),
        records::field<&PersonalStart::choices>("choices"),     records::field<&PersonalStart::launch>("launch"),
        records::field<&PersonalStart::preferred>("preferred"),
    };
    return fields;
}

std::optional<PersonalStart> PersonalStart::read(const QByteArray& document)
{
    if (document.isEmpty())
        return PersonalStart();
    auto start = records::read<PersonalStart>(std::string_view(document));
    return start ? std::optional(std::move(*start)) : std::nullopt;
}

QByteArray PersonalStart::encoded() const { return QByteArray::fromStdString(records::write(*this).value()); }

PersonalStart::Launch PersonalStart::launchMode(const std::optional<QByteArray>& document, bool locked)
{
    // Locked accounts, a missing document and an unreadable one all give the animated opening,
    // even if another was chosen.
    const auto start = document && !locked ? read(*document) : std::nullopt;
    return start ? start->launch.value_or(Launch::animated) : Launch::animated;
}

QString title(PersonalStart::Role role)
{
    switch (role) {
    case PersonalStart::Role::player: return u"Quizspieler"_s;
    case PersonalStart::Role::learner: return u"Schüler"_s;
    case PersonalStart::Role::teacher: return u"Lehrkraft"_s;
    case PersonalStart::Role::creator: break;
    }
    return u"Quiz-Ersteller"_s;
}

DashboardStudy study(PersonalStart::Destination destination)
{
    return destination == PersonalStart::Destination::learning ? DashboardStudy::journey : DashboardStudy::own;
}

bool PersonalStart::showsQuizTools() const
{
    // Without roles the tools are shown. Someone who is only a player doesn't get them, unless
    // quizTools says so.
    return quizTools.value_or(roles.empty() || roles.contains(Role::creator));
}

PersonalStart::Destination PersonalStart::suggestion() const
{
    // Learner and teacher outweigh the other roles: a creator who is also a learner is led to
    // learning.
    return roles.contains(Role::learner) || roles.contains(Role::teacher) ? Destination::learning
                                                                          : Destination::dashboard;
}

std::optional<DashboardStudy> PersonalStart::study(DashboardKind kind) const
{
    // The leading colons reach the free function; a plain call would find this member instead.
    return kind == DashboardKind::personal ? std::optional(::study(start())) : std::nullopt;
}

std::optional<bool> PersonalStart::choice(WorkspaceTool tool) const
{
    if (!choices)
        return std::nullopt;
    const auto found = choices->find(records::textOf(tool));
    return found == choices->end() ? std::nullopt : std::optional(found->second);
}

bool PersonalStart::shows(WorkspaceTool tool) const
{
    // The editor's state lives in quizTools, so an entry for it in choices has no effect.
    if (tool == author)
        return showsQuizTools();
    // Tools are visible by default, except analytics, which follow the quiz tools. A mere player
    // without choices sees the sketch but no analytics.
    return choice(tool).value_or(tool != analytics || showsQuizTools());
}

void PersonalStart::set(std::span<const WorkspaceTool> tools, bool visible)
{
    for (const WorkspaceTool tool : tools) {
        if (!choices)
            choices.emplace();
        if (tool == author) {
            // Analytics follow the editor until they are chosen themselves. Hiding one shall not hide both.
            choices->try_emplace(records::textOf(analytics), showsQuizTools());
            // Assigned after the analytics entry, which has to capture the old state. With no
            // roles or choices, hiding the editor stores true for analytics and false here. An
            // existing analytics entry is kept.
            quizTools = visible;
        } else {
            choices->insert_or_assign(records::textOf(tool), visible);
        }
    }
}

std::optional<LearningTopic> PersonalStart::firstTopic() const
{
    for (const WorkspaceTool tool : records::allCases<WorkspaceTool>)
        if (shows(tool))
            if (auto found = topic(tool))
                return found;
    return std::nullopt;
}

bool PersonalStart::permits(const LearningTopic& topic) const
{
    if (topic.material)
        return shows(exercises) && !topic.material->problem();
    const auto tool = records::named<WorkspaceTool>(topic.id.toStdString());
    // A topic whose id names no tool can't have been hidden, so it is permitted.
    return !tool || shows(*tool);
}

QList<WorkspaceTool> PersonalStart::learningActions() const
{
    QList<WorkspaceTool> actions;
    // The result is dereferenced unchecked, so the id of a topic that a tool offers must be that
    // tool's stored name.
    if (const auto first = firstTopic())
        actions.append(*records::named<WorkspaceTool>(first->id.toStdString()));
    for (const WorkspaceTool tool : {exercises, sketch})
        if (shows(tool))
            actions.append(tool);
    // Players find play first, others last. With fractions as first topic, a player gets play,
    // fractions, exercises, sketch if all are shown.
    if (shows(play))
        actions.insert(roles.contains(Role::player) ? 0 : actions.size(), play);
    return actions;
}

bool PersonalStart::showsLearningDesk(DashboardKind kind, DashboardStudy study) const
{
    // Past this line only the personal board other than journey remains, with quiz tools shown.
    // There the desk needs a reason to appear.
    if (kind != DashboardKind::personal || study == DashboardStudy::journey || !showsQuizTools())
        return true;
    if (roles.contains(Role::player) && shows(play))
        return true;
    const auto& tools = records::allCases<WorkspaceTool>;
    return std::any_of(tools.begin(), tools.end(), [this](WorkspaceTool tool) {
        const bool learns = tool == play || tool == exercises || tool == sketch || topic(tool);
        // Only a tool switched on explicitly counts. An absent choice doesn't equal true, although
        // shows would treat that tool as visible.
        return learns && choice(tool) == true;
    });
}

QStringList PersonalStart::startPreview() const
{
    constexpr DashboardKind kind = DashboardKind::personal;
    QStringList titles;
    if (showsLearningDesk(kind, ::study(start())))
        for (const WorkspaceTool tool : learningActions())
            titles.append(title(tool, kind));
    // Own projects are announced only if the dashboard comes first and quiz tools are shown; a
    // mere player's preview omits them.
    if (start() == Destination::dashboard && showsQuizTools())
        titles.append(u"Eigene Projekte"_s);
    return titles;
}
