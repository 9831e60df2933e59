/*
 * Reads a folder of projects into an index. read() checks the folder, lists the entries that are
 * named by an id and has doEach() run readProject() on them, then parts the results into projects
 * and counted failures. readProject() takes a project from m_known if its document's time is
 * unchanged, and else lets readDocument() parse it. m_known is only looked at during doEach() and
 * is rebuilt afterwards, so two calls of read() on one object must not overlap.
 */
#include "dashboard/DashboardScan.h"

#include "dashboard/CoverFiles.h"
#include "dashboard/DashboardCover.h"
#include "model/CreatorProject.h"
#include "platform/Drives.h"
#include "platform/RecordTypes.h"
#include "platform/Worker.h"

#include <QDir>

using namespace Qt::StringLiterals;
using Status = EditorTrace::Status;

namespace {

/// How many entries a list or an object has.
struct Entries {
    std::size_t count = 0;
};
struct StageHeader {
    Entries members;
};
/// The little that the dashboard needs of a project's document.
struct ProjectHeader {
    QUuid id;
    QString name;
    StudioMode mode = StudioMode::classic;
    Entries questions;
    QList<StageHeader> floors;
};

} // namespace

template <>
struct records::Codec<Entries> {
    static void read(const Value& value, Entries& into, Reader& reader)
    {
        // Only the number of entries is taken; what they hold is not decoded.
        if (value.kind() == Kind::list) {
            into.count = value.items().size();
            return;
        }
        reader.expect(value, Kind::object);
        into.count = value.members().size();
    }
};

template <>
struct records::Codec<StageHeader> {
    static void read(const Value& value, StageHeader& into, Reader& reader)
    {
        reader.member(value, "members", into.members);
    }
};

template <>
struct records::Codec<ProjectHeader> {
    static void read(const Value& value, ProjectHeader& into, Reader& reader)
    {
        std::int64_t version = 0;
        // The version is checked first, as a later one may have other members than those below.
        reader.member(value, "version", version);
        reader.expectVersion(version, CreatorProject::newest);
        reader.member(value, "id", into.id);
        reader.member(value, "name", into.name);
        reader.member(value, "mode", into.mode);
        reader.member(value, "questions", into.questions);
        reader.member(value, "floors", into.floors);
    }
};

namespace {

DashboardCover coverOf(StudioMode mode)
{
    switch (mode) {
    case StudioMode::classic: return DashboardCover::nightglass;
    case StudioMode::tower: return DashboardCover::sakura;
    case StudioMode::moderated: return DashboardCover::momiji;
    case StudioMode::world: break;
    }
    return DashboardCover::verdant;
}

void choosePictures(DashboardProject& project, const CoverFiles& files)
{
    // A missing file or an unknown name leaves the cover to the mode: a tower project then gets
    // sakura.
    const auto presetName = readFile(files.presetName, 100, Links::refused);
    const auto preset = presetName ? records::named<DashboardCover>(std::string_view(*presetName)) : std::nullopt;
    project.fallbackImage = url(preset.value_or(coverOf(project.mode)));
    const QFileInfo photo(files.photo);
    // customCover is set whenever there is a photo, even if presetMark keeps it from being shown.
    // Whoever asks for the project's own picture thus still finds it.
    project.customCover = photo.isFile() && !photo.isSymLink() ? QUrl::fromLocalFile(files.photo) : QUrl();
    const bool showsPhoto = !project.customCover.isEmpty() && !QFileInfo::exists(files.presetMark);
    project.image = showsPhoto ? project.customCover : project.fallbackImage;
}

/// The ids that folders bear as names; other names are not the studio's.
QList<QUuid> projectsIn(const QDir& folder)
{
    QList<QUuid> ids;
    // System lists broken links too. Under a project's name they are then counted as unreadable
    // instead of vanishing.
    for (const QString& name : folder.entryList(QDir::AllEntries | QDir::Hidden | QDir::System, QDir::Unsorted))
        if (const QUuid id = uuidFromText(name); !id.isNull() && uuidText(id) == name)
            ids.append(id);
    return ids;
}

} // namespace

ProjectResult<DashboardIndex> DashboardScan::read(const QString& projects, const std::stop_token& stopped)
{
    // Asked first, since a folder that is merely missing passes the checks below and gives an
    // empty index.
    if (isAway(projects))
        return tl::unexpected(ProjectProblem::of(FileProblem::failed));
    const QDir folder(projects);
    if (!folder.exists() && QFileInfo::exists(projects))
        return tl::unexpected(ProjectProblem::of(FileProblem::wrongKind));
    if (folder.exists() && !folder.isReadable())
        return tl::unexpected(ProjectProblem::of(FileProblem::denied));

    const auto read = [&](const QUuid& id) {
        // After a stop, projects not yet begun are answered without touching the disk.
        return stopped.stop_requested() ? Found(tl::unexpected(Unread{Status::cancelled})) : readProject(folder, id);
    };
    const auto found = doEach<QList<Found>>(projectsIn(folder), read);
    // Leaves before m_known is cleared, so a cancelled run doesn't cost what was remembered.
    if (stopped.stop_requested())
        return tl::unexpected(ProjectProblem{Status::cancelled, {}});

    DashboardIndex index;
    // Filled again from this run alone: removed projects are forgotten, and those that failed are
    // parsed again next time.
    m_known.clear();
    for (const Found& project : found) {
        if (!project) {
            ++index.readFailures[project.error().status];
            // The flag adds 1 or 0. A newer project is counted among the failures as well.
            index.newer += project.error().newer;
            continue;
        }
        index.projects.append(*project);
        m_known.insert(project->id, *project);
    }
    // The project changed last comes first. Equal times are parted by id, because the folder was
    // listed unsorted and the order would otherwise vary between runs.
    std::sort(index.projects.begin(), index.projects.end(), [](const DashboardProject& a, const DashboardProject& b) {
        return a.modified != b.modified ? a.modified > b.modified : uuidText(a.id) > uuidText(b.id);
    });
    return index;
}

DashboardScan::Found DashboardScan::readDocument(const QFileInfo& document, const QUuid& id)
{
    const auto json = readFile(document.filePath(), largestFile, Links::refused);
    if (!json)
        return tl::unexpected(Unread{EditorTrace::classify(json.error())});
    const auto header = records::read<ProjectHeader>(std::string_view(*json), {}, CreatorProject::limits(json->size()));
    if (!header)
        return tl::unexpected(Unread{Status::corrupt, header.error().newer});
    // A folder copied under another id still holds the old id in its document. It is refused, or
    // two entries would claim to be one project.
    if (header->id != id)
        return tl::unexpected(Unread{Status::corrupt});

    DashboardProject project{.id = id, .title = header->name.trimmed(), .mode = header->mode};
    // A name of nothing but blanks is empty after trimming. hasName remembers that the title below
    // is only a substitute.
    project.hasName = !project.title.isEmpty();
    if (!project.hasName)
        project.title = u"Unbenannt"_s;
    project.questions = int(header->questions.count);
    // Floors without members don't count: floors with 3, 0 and 1 members give 2 stages.
    project.stages = int(std::count_if(header->floors.begin(), header->floors.end(),
                                       [](const StageHeader& stage) { return stage.members.count > 0; }));
    project.modified = document.lastModified();
    return project;
}

DashboardScan::Found DashboardScan::readProject(const QDir& projects, const QUuid& id) const
{
    const QString folder = projects.filePath(uuidText(id));
    const QFileInfo document(folder + u"/project.json"_s);
    // A link leads out of the account: what it shows is not this user's project.
    if (document.isSymLink() || QFileInfo(folder).isSymLink())
        return tl::unexpected(Unread{Status::corrupt});
    const auto known = m_known.constFind(id);
    // The time of the document is the only test, and it must be equal, not just no later. A
    // document put back from an older copy is therefore parsed again.
    const bool unchanged = known != m_known.constEnd() && known->modified == document.lastModified();
    Found project = unchanged ? Found(*known) : readDocument(document, id);
    // The pictures depend on files of their own, which can change while project.json keeps its
    // time. So they are chosen anew for a remembered project too.
    if (project)
        choosePictures(*project, CoverFiles(folder));
    return project;
}
