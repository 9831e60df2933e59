/*
 * Opens a project session in a temporary folder and fills it with a sample project. The session
 * exists from the constructor on, so QML can bind to it early, but the project is made only in
 * componentComplete(), when mode, counts and offer are set.
 */
#include "samples/SampleSession.h"

#include "model/ProjectStore.h"
#include "support/SampleProject.h"

SampleSession::SampleSession(QObject* parent)
    : QObject(parent),
      m_session(m_surroundings, m_folder.path(),
                std::make_shared<PreferenceTitles>(std::make_shared<Preferences>(m_folder.filePath("preferences"))),
                std::make_shared<ProjectStore>(), std::make_shared<EditorTrace>(m_surroundings))
{
}

namespace {

CreatorShopRules shopWith(const QString& offer)
{
    CreatorShopRules rules;
    // An unknown name keeps the offer that the rules have by default.
    rules.offer = records::named<CreatorShopRules::Offer>(offer.toStdString()).value_or(rules.offer);
    if (rules.offer != CreatorShopRules::Offer::standard)
        rules.jokerIDs = {QStringLiteral("FIFTY_FIFTY"), QStringLiteral("HINT"), QStringLiteral("SKIP_QUESTION")};
    if (rules.offer == CreatorShopRules::Offer::random)
        rules.randomCount = 5;
    return rules;
}

} // namespace

void SampleSession::componentComplete()
{
    CreatorProject project = sampleProject(m_stages, m_questions);
    project.mode = records::named<StudioMode>(m_mode.toStdString()).value_or(StudioMode::tower);
    project.quizRules.shops = m_shops > 0;
    // With 3 shops and 5 routes the first three routes get one. With fewer routes than shops, each
    // route gets one and the rest are dropped.
    int left = m_shops;
    for (const auto& [route, link] : project.sequence.routes())
        if (left-- > 0)
            project.sequence.shopRules[route] = shopWith(m_offer);
    m_session.setData(std::move(project));
}
