#include "samples/SampleStudio.h"

#include "dashboard/WorkspacePreferences.h"
#include "model/ProjectStore.h"
#include "VelariUI/Appearance/AppearanceStore.h"
#include "VelariUI/Typography/QuestionType.h"

namespace {

/// Preferences that hold the look that there is, so that a scene is seen in the one that was asked for.
std::shared_ptr<Preferences> samplePreferences(const QString& file)
{
    auto preferences = std::make_shared<Preferences>(file);
    preferences->set(QStringLiteral("studio.appearance.v1"), VelariAppearanceStore::shared().current().rawValue());
    preferences->set(QStringLiteral("velari.questionType.extraLarge"), VelariQuestionType::shared().large());
    return preferences;
}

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

void SampleStudio::beginLearning()
{
    WorkspacePreferences(m_accounts.activeWorkspace().preferences).set({.roles = {PersonalStart::Role::learner}});
}
