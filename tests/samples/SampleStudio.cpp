/*
 * Puts together what the views need around a workspace: preferences, appearance, silent music and
 * local accounts, on top of one temporary folder. The setters then bring in content by way of the
 * disk, as project files or as an import file, and have the dashboard read it. Preferences of the
 * active workspace are written directly, and they hold the first answers and the widget board.
 */
#include "samples/SampleStudio.h"

#include "dashboard/WorkspacePreferences.h"
#include "model/ProjectStore.h"
#include "platform/Tasks.h"
#include "sharing/views/TowerImport.h"
#include "support/SampleProject.h"
#include "support/SampleTowers.h"
#include "VelariUI/Appearance/AppearanceStore.h"
#include "VelariUI/Typography/QuestionType.h"
#include "widgets/WidgetGrid.h"
#include "widgets/WidgetLayoutStore.h"

#include <QDir>

namespace {

/// Preferences that hold the look that there is, so that a scene is seen in the one that was asked for.
std::shared_ptr<Preferences> samplePreferences(const QString& file)
{
    // Both values are copied from the shared stores now, before the appearance is built on these
    // preferences. A later change in those stores doesn't reach them.
    auto preferences = std::make_shared<Preferences>(file);
    preferences->set(QStringLiteral("studio.appearance.v1"), VelariAppearanceStore::shared().current().rawValue());
    preferences->set(QStringLiteral("velari.questionType.extraLarge"), VelariQuestionType::shared().large());
    return preferences;
}

// Reports at once that playing has begun and ignores pause and volume, so the music logic can run
// without any sound.
class SilentPlayer : public StudioMusicPlayback
{
    QFuture<bool> play() override { return QtFuture::makeReadyFuture(true); }
    void pause() override {}
    void setVolume(double, double) override {}
};

} // namespace

SampleStudio::SampleStudio(QObject* parent)
    : QObject(parent),
      m_preferences(samplePreferences(m_folder.filePath(QStringLiteral("preferences.json")))),
      m_appearance(m_preferences),
      m_music({m_preferences}, [] { return std::make_unique<SilentPlayer>(); }),
      m_accounts(m_surroundings, m_folder.path(), m_preferences, std::make_shared<ProjectStore>())
{
    m_music.start();
}

void SampleStudio::setProjects(int count)
{
    const QString titles[] = {
        QStringLiteral("Flüsse Europas"),
        QStringLiteral("Bruchrechnen mit Pizza"),
        QStringLiteral("Das alte Rom"),
        QStringLiteral("Vögel im Garten"),
        QStringLiteral("Mein Leseabend mit Fragen zu allen sieben Büchern der Reihe"),
        QStringLiteral("Periodensystem"),
        QStringLiteral("Komponisten"),
    };
    const QString folder = m_accounts.activeWorkspace().projects;
    CreatorProject project = sampleProject(4, 12);
    // Counting goes on from the projects that there are: from 3 to 5 adds the indices 3 and 4. A
    // lower count removes nothing, and projects() keeps its value.
    for (; m_projects < count; ++m_projects) {
        // The same project is written again and again, so it needs a new id each time for a folder
        // of its own.
        project.id = QUuid::createUuid();
        // Modes repeat after 4 projects and titles after 7, so the same pair comes back only after
        // 28. Index 7 has the first title again, but mode 3 instead of 0.
        project.mode = StudioMode(m_projects % 4);
        project.name = titles[m_projects % std::size(titles)];
        const QString place = folder + u'/' + uuidText(project.id);
        QDir().mkpath(place);
        QFile document(place + QStringLiteral("/project.json"));
        if (document.open(QFile::WriteOnly))
            document.write(QByteArray::fromStdString(records::write(project).value()));
        document.setFileTime(m_surroundings.now().addDays(-m_projects * 3), QFile::FileModificationTime);
    }
    // An answer that is already stored stays as it is; only where there is none are the defaults
    // written.
    const auto preferences = m_accounts.activeWorkspace().preferences;
    if (!preferences->contains(PersonalStart::key())) // who has a dashboard was asked for that on the first visit
        WorkspacePreferences(preferences).set({});
    // The refresh isn't awaited, so projectsChanged can come before the dashboard has read the new
    // files.
    detach(m_accounts.dashboard()->refresh());
    emit projectsChanged();
}

// Each call overwrites the file and imports it anew. Nothing here takes back the towers of an
// earlier call.
void SampleStudio::setTowers(int count)
{
    m_towers = count;
    const QString file = m_folder.filePath(QStringLiteral("towers.json"));
    writeFile(file, bytesOf(sampleTowers(count)));
    TowerImport::of(*m_accounts.dashboard()).read(QUrl::fromLocalFile(file));
    emit towersChanged();
}

void SampleStudio::beginLearning()
{
    WorkspacePreferences(m_accounts.activeWorkspace().preferences).set({.roles = {PersonalStart::Role::learner}});
}

void SampleStudio::fillBoard(const QStringList& widgets)
{
    const WidgetCatalog catalog(*m_accounts.dashboard());
    QList<WidgetTile> tiles;
    // The tiles follow the order of the catalogue, not that of the ids. An unknown id is passed
    // over, and one that is given twice counts once. Each tile is added to the list so far, so the
    // grid knows what is already placed.
    for (const WidgetSpec& spec : catalog.entries())
        if (widgets.isEmpty() || widgets.contains(spec.id))
            tiles = WidgetGrid::append(spec.tile(), tiles);
    WidgetLayoutStore(m_accounts.activeWorkspace().preferences).save(tiles, {}, catalog);
}
