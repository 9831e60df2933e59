/*
 * Fills a learning collection with two exercises and a template and sets up a practice session
 * beside it, both in one temporary folder. The constructor writes the content, and practiseTask()
 * then picks its topic from that same library.
 */
#include "samples/SampleLearning.h"

#include "support/Places.h"

#include <QCoroTask>

using namespace Qt::StringLiterals;

// The folder is declared before the collection and the session, so its path exists when they are
// built and it is removed only after both are gone.
SampleLearning::SampleLearning(QObject* parent)
    : QObject(parent),
      m_collection(std::make_shared<Preferences>(m_folder.filePath(u"preferences"_s))),
      m_session(m_surroundings, folder(), QString::fromUtf8(places::realtimeProgram))
{
    const LearningAids steps{.basics = u"Von 3 bis 7 sind es so viele Schritte wie von 0 bis 4."_s,
                             .solution = u"Geh von der 3 aus in Einerschritten bis zur 7.\nZähle die Schritte."_s,
                             .probe = u"Wie weit ist es von 2 bis 8?"_s,
                             .expected = u"6"_s,
                             .graphic = true,
                             .start = 3,
                             .end = 7};
    m_collection.change(
        LearningLibrary::Write{{.prompt = u"Wie weit ist es von 3 bis 7?"_s, .answer = u"4"_s, .aids = steps}, {}});
    m_collection.change(
        LearningLibrary::Write{{.prompt = u"Wie heißt die Hauptstadt von Frankreich?"_s, .answer = u"Paris"_s}, {}});
    m_collection.change(LearningLibrary::Template{u"Schritte zählen"_s, {}, steps});
}

// This body runs before the members are destroyed, so the session and its folder still exist while
// it waits.
SampleLearning::~SampleLearning() { QCoro::waitFor(LearningSession::finishAll()); }

void SampleLearning::practiseTask()
{
    m_session.select(LearningTopic::personal(m_collection.library()->exercises.first()));
}
