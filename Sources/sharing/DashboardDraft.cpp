/*
 * Turns a project into a draft with a trimmed title and the name of its game mode, or gives the
 * issue that prevents it. The title is checked first, so a project with both issues reports the
 * title.
 */
#include "sharing/DashboardDraft.h"

using namespace Qt::StringLiterals;

QString sentence(DashboardDraft::Issue issue)
{
    return issue == DashboardDraft::Issue::title
        ? u"Gib dem Projekt im Editor einen Titel mit 3 bis 40 Zeichen."_s
        : u"Für diesen Modus gibt es noch keinen passenden Brindor-Export."_s;
}

QString gameMode(StudioMode mode)
{
    switch (mode) {
    case StudioMode::tower: return u"SOLO_TOWER"_s;
    case StudioMode::moderated: return u"MODERATED_TOWER"_s;
    // These have no name here. The empty string tells `of` that the mode is unsupported.
    case StudioMode::classic:
    case StudioMode::world: break;
    }
    return {};
}

const records::Description<DashboardDraft>& DashboardDraft::description()
{
    static const records::Description<DashboardDraft> fields{
        records::field<&DashboardDraft::title>("title"),
        records::field<&DashboardDraft::gameMode>("gameMode"),
        records::field<&DashboardDraft::isPublic>("isPublic"),
    };
    return fields;
}

tl::expected<DashboardDraft, DashboardDraft::Issue> DashboardDraft::of(const DashboardProject& project)
{
    const QString title = project.title.trimmed();
    // Counted after trimming, in UTF-16 units: " ab " has 2 and fails.
    if (!project.hasName || title.size() < 3 || title.size() > 40)
        return tl::unexpected(Issue::title);
    const QString mode = ::gameMode(project.mode);
    if (mode.isEmpty())
        return tl::unexpected(Issue::unsupportedMode);
    // `isPublic` isn't given and keeps its default.
    return DashboardDraft{title, mode};
}
