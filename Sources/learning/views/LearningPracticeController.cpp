/*
 * Translates a session and a collection into what the practice view shows. The topics are put
 * together anew at each call, and the view names one by its place in that list, so a place holds
 * only until the next change. The texts, aids and help are read from the session's snapshot and
 * are empty or have a default without one. Answer and busy changes emit only canSubmitChanged(),
 * which spares the view from reading everything again while the learner writes.
 */
#include "learning/views/LearningPracticeController.h"

using namespace Qt::StringLiterals;

namespace {

/// What a topic says for a step of the journey, or else for all of them.
QString forStep(const std::map<QString, QString>& steps, const LearningSnapshot* state, const QString& otherwise)
{
    // Without a snapshot there is no step to look up, and the general text is used.
    const auto found = state ? steps.find(state->step) : steps.end();
    return found == steps.end() ? otherwise : found->second;
}

} // namespace

void LearningPracticeController::setSession(LearningSession* session)
{
    if (!m_session.change(session, this))
        return;
    if (session) {
        for (const auto change :
             {&LearningSession::topicChanged, &LearningSession::topicsChanged, &LearningSession::stateChanged})
            connect(session, change, this, &LearningPracticeController::changed);
        // A new state is in both lists because canSubmit() has a signal of its own.
        for (const auto change :
             {&LearningSession::stateChanged, &LearningSession::answerChanged, &LearningSession::busyChanged})
            connect(session, change, this, &LearningPracticeController::canSubmitChanged);
    }
    emit changed();
}

void LearningPracticeController::setCollection(LearningCollection* collection)
{
    if (!m_collection.change(collection, this))
        return;
    if (collection)
        connect(collection, &LearningCollection::changed, this, &LearningPracticeController::changed);
    emit changed();
}

void LearningPracticeController::offer(Permission permits, std::optional<LearningTopic> first,
                                       std::optional<LearningTopic> starter)
{
    // Has to be callable: topics() calls it for each topic, and an empty std::function would
    // throw.
    m_permits = std::move(permits);
    m_first = std::move(first);
    m_starter = std::move(starter);
    emit changed();
}

QList<LearningTopic> LearningPracticeController::topics() const
{
    QList<LearningTopic> topics = m_session ? m_session->topics() : QList<LearningTopic>();
    if (m_collection && m_collection->library())
        for (const LearningMaterial& task : m_collection->library()->exercises)
            topics.append(LearningTopic::personal(task));
    const auto isStarter = [this](const LearningTopic& topic) { return topic.id == m_starter->id; };
    // The starter goes to the front unless its id is already listed; the topic then keeps its
    // place.
    if (m_starter && std::none_of(topics.begin(), topics.end(), isStarter))
        topics.prepend(*m_starter);
    // Comes last, so the permission also covers the learner's own tasks and the starter.
    topics.removeIf([this](const LearningTopic& topic) { return !m_permits(topic); });
    return topics;
}

QStringList LearningPracticeController::topicTitles() const
{
    QStringList titles;
    for (const LearningTopic& topic : topics())
        titles.append(topic.displayTitle());
    return titles;
}

int LearningPracticeController::topicIndex() const
{
    // Kept in a variable because each call of topics() returns another list, and the iterators
    // must belong to the same one.
    const auto all = topics();
    const auto found = std::find_if(all.begin(), all.end(), [this](const LearningTopic& topic) {
        return m_session && topic.id == m_session->topic().id;
    });
    return found == all.end() ? -1 : int(found - all.begin());
}

void LearningPracticeController::select(int topic)
{
    const auto all = topics();
    // A place outside the list is ignored, also the -1 that topicIndex() gives for none.
    if (m_session && topic >= 0 && topic < all.size())
        m_session->select(all[topic]);
}

void LearningPracticeController::begin(bool withStarter)
{
    if (!m_session)
        return;
    // The starter wins only if it is permitted and not already chosen; otherwise the checks below
    // decide.
    if (withStarter && m_starter && m_permits(*m_starter) && m_session->topic().id != m_starter->id)
        return m_session->select(*m_starter);
    // The learner may have removed the task since, or written it anew.
    const int index = topicIndex();
    const auto& own = m_session->topic().material;
    // An own task that is no longer on offer gives way to the first topic. A topic without
    // material stays chosen even when it is not listed.
    if (index < 0 && own)
        return m_first ? m_session->select(*m_first) : select(0);
    // Same id but other material: the task was rewritten, and selecting it again hands the session
    // the new version.
    if (index >= 0 && topics()[index].material != own)
        return select(index);
    m_session->resumeIfNeeded();
}

QString LearningPracticeController::instruction() const
{
    return m_session ? forStep(m_session->topic().steps, state(), m_session->topic().instruction) : QString();
}

QString LearningPracticeController::field() const
{
    // Has no general text to fall back on, unlike answerLabel(), so it may be empty.
    return m_session ? forStep(m_session->topic().fields, state(), {}) : QString();
}

QString LearningPracticeController::answerLabel() const
{
    return m_session ? forStep(m_session->topic().fields, state(), m_session->topic().answerLabel) : QString();
}

bool LearningPracticeController::canSubmit() const
{
    if (!ready() || m_session->busy() || m_session->answer().trimmed().isEmpty())
        return false;
    // A question mark stands where handwriting could not be read, unless an own task asks for one.
    const auto& own = m_session->topic().material;
    const bool wanted = own && (own->answer.contains(u'?') || own->aids.expected.contains(u'?'));
    // With an answer such as "3?" nothing can be submitted, unless the own task has a question
    // mark in its answer or in the one expected for its second task.
    return wanted || !m_session->answer().contains(u'?');
}

QList<PracticeAid> LearningPracticeController::aids() const
{
    QList<PracticeAid> aids;
    if (state())
        for (const LearningTopic::Aid& aid : state()->guidance.choices())
            aids.append({aid.id, aid.title, aid.symbol});
    return aids;
}

QString LearningPracticeController::suggestion() const
{
    // Speaks up only after a wrong answer or in the retry step.
    if (!state() || !((judged() && !correct()) || state()->step == u"retry"_s))
        return {};
    for (const LearningTopic::Aid& aid : state()->guidance.choices())
        if (aid.id == state()->guidance.recommended)
            return aid.title;
    return {};
}

QString LearningPracticeController::helpSymbol() const
{
    for (const LearningTopic::Aid& aid : LearningTopic::aids())
        if (aid.id == helpKind())
            return aid.symbol;
    // Stands in when no help is open or its kind is not among the known aids.
    return u"lightbulb"_s;
}

PracticeNumberLine LearningPracticeController::numberLine() const
{
    if (!help() || !help()->numberLine)
        return {};
    const LearningNumberLine& line = *help()->numberLine;
    return {int(line.denominator), int(line.start), int(line.end), line.whole.value_or(false)};
}

QString LearningPracticeController::deferred() const
{
    const qint64 count = state() ? state()->deferredCount : 0;
    if (count < 1)
        return {};
    return count == 1 ? u"Eine Aufgabe ist für später vorgemerkt."_s
                      : u"%1 Aufgaben sind für später vorgemerkt."_s.arg(count);
}
