/*
 * Leads a learner through one topic at a time and turns each action into a request and its reply
 * into state, answer and messages. Actions go through perform(), which admits one at a time;
 * carryOut() opens the line, asks by way of request() and ends in apply() or fail(). The session
 * may be stopped or destroyed while these wait, so after a wait they look at the stop token before
 * they touch it. finishAll() ends all living sessions and then waits for their companions.
 */
#include "learning/LearningSession.h"

#include "platform/Tasks.h"

using namespace Qt::StringLiterals;

namespace {

constexpr qsizetype longestAnswer = 64;
constexpr auto patienceAtTheEnd = std::chrono::seconds(1);

// Not owned: the constructor enters a session and the destructor takes it out, so finishAll()
// meets living ones.
std::vector<LearningSession*>& sessions()
{
    static std::vector<LearningSession*> living;
    return living;
}

struct Entry {
    static const records::Description<Entry>& description()
    {
        static const records::Description<Entry> fields{records::field<&Entry::id>("id"),
                                                        records::field<&Entry::title>("title")};
        return fields;
    }
    QString id, title;
};

template <class... Cases>
bool isOneOf(const LearningAction::Any& action)
{
    return (std::holds_alternative<Cases>(action) || ...);
}

} // namespace

/// One action on its way to the companion and back.
struct LearningSession::Operation {
    std::stop_source stop;
    QPromise<void> ended;
};

LearningSession::LearningSession(const Surroundings& surroundings, const QString& folder, const QString& program,
                                 LearningTopic topic, LearningConnection::Patience patience)
    : m_topic(std::move(topic)), m_connection(surroundings, folder, program, patience)
{
    connect(&m_connection, &LearningConnection::lost, this,
            [this] { setIssues(m_inputIssue, u"Verbindung unterbrochen. Bitte lade deinen Lernstand erneut."_s); });
    sessions().push_back(this);
}

LearningSession::~LearningSession()
{
    // The coroutine may still be waiting. The request to stop keeps it from using this object when
    // it goes on.
    std::erase(sessions(), this);
    if (m_operation)
        m_operation->stop.request_stop();
}

void LearningSession::setAnswer(const QString& answer)
{
    if (std::exchange(m_answer, answer) == answer)
        return;
    emit answerChanged();
    // What was wrong with the old text no longer applies to the new one; trouble with the
    // connection does.
    setIssues({}, m_connectionIssue);
}

void LearningSession::setState(std::optional<LearningSnapshot> state)
{
    if (m_state == state)
        return;
    m_state = std::move(state);
    emit stateChanged();
}

// Both messages are set together. A caller that means one of them passes the present value of the
// other.
void LearningSession::setIssues(const QString& input, const QString& connection)
{
    if (m_inputIssue == input && m_connectionIssue == connection)
        return;
    m_inputIssue = input;
    m_connectionIssue = connection;
    emit issuesChanged();
}

void LearningSession::select(const LearningTopic& topic)
{
    if (busy() || (topic.id == m_topic.id && topic.material == m_topic.material))
        return;
    // The state goes before the topic changes, so no listener sees the old state under the new
    // topic. LearningRepetitions::note() relies on that.
    setState({});
    setAnswer({});
    m_topic = topic;
    emit topicChanged();
    resume();
}

void LearningSession::resume() { detach(perform(LearningAction::Resume())); }

void LearningSession::resumeIfNeeded()
{
    // Whoever comes back cancels a rest that was still waiting for an action to end.
    m_resting = false;
    if (!m_state || !m_connection.ready())
        resume();
}

void LearningSession::submit()
{
    if (busy() || !m_state)
        return;
    if (const auto answer = preparedAnswer())
        detach(perform(LearningAction::Answer{m_state->attempt, *answer}));
}

/// The answer as it is sent. Without one, the learner has been told why.
std::optional<QString> LearningSession::preparedAnswer()
{
    const QString answer = m_topic.material ? LearningMaterial::normalizedAnswer(m_answer) : m_answer.trimmed();
    // As the companion counts: fractions in characters, all else in bytes.
    const bool fractions = m_topic.id == LearningTopic::fractions().id;
    // "½" is one character but two bytes in UTF-8: 64 of them fit as an answer on fractions,
    // elsewhere 32.
    const qsizetype length = fractions ? answer.toUcs4().size() : answer.toUtf8().size();
    QString issue;
    if (answer.isEmpty())
        issue = u"Bitte gib eine Antwort ein."_s;
    else if (length > longestAnswer)
        issue = u"Die Antwort ist zu lang. Bitte kürze sie."_s;
    else if (m_topic.material && !LearningAids::validAnswer(answer))
        issue = u"Bitte gib eine kurze Antwort ohne Steuerzeichen ein."_s;
    else
        return answer;
    setIssues(issue, m_connectionIssue);
    return std::nullopt;
}

void LearningSession::help(const QString& kind)
{
    if (m_state)
        detach(perform(LearningAction::Help{m_state->attempt, kind}));
}

void LearningSession::deferTask()
{
    if (m_state)
        detach(perform(LearningAction::Defer{m_state->attempt}));
}

void LearningSession::prefer(const QString& kind)
{
    detach(perform(LearningAction::Prefer{kind.isEmpty() ? std::nullopt : std::optional(kind)}));
}

void LearningSession::schedule(int days) { detach(perform(LearningAction::Schedule{days})); }

void LearningSession::stop()
{
    m_resting = false;
    // Taken out before the signal, so listeners find the session idle. The coroutine finishes by
    // itself and leaves the session alone.
    if (const auto operation = std::exchange(m_operation, nullptr)) {
        operation->stop.request_stop();
        emit busyChanged();
    }
    m_connection.close();
}

void LearningSession::rest()
{
    // A running action may end first; perform() then calls this again, and the line is closed.
    m_resting = busy();
    if (!m_resting)
        stop();
}

QCoro::Task<> LearningSession::perform(LearningAction::Any action)
{
    // A second action is dropped, not queued.
    if (busy())
        co_return;
    const auto operation = m_operation = std::make_shared<Operation>();
    operation->ended.start();
    emit busyChanged();
    setIssues({}, {});

    const std::stop_token stopped = operation->stop.get_token();
    auto work = carryOut(std::move(action), stopped);
    co_await work;
    // If it was stopped, `this` may be gone, and stop() has already reported the end.
    if (!stopped.stop_requested()) {
        m_operation = nullptr;
        emit busyChanged();
        if (std::exchange(m_resting, false))
            rest();
    }
    // Reached in both cases and through the local pointer, or finishAll() would wait for an action
    // that was stopped.
    operation->ended.finish();
}

QCoro::Task<> LearningSession::carryOut(LearningAction::Any action, std::stop_token stopped)
{
    auto opening = m_connection.open(stopped);
    const FileResult<void> open = co_await opening;
    if (stopped.stop_requested())
        co_return;
    if (open == tl::unexpected(FileProblem::busy))
        co_return setIssues(m_inputIssue, u"Dein Lernstand ist noch an anderer Stelle geöffnet, vielleicht an einem "
                                          "anderen Computer. Beende Tavvel dort und lade dann erneut."_s);
    if (!open)
        co_return fail(Failure::disconnected);

    // Copied before asking: the reply is judged by the attempt that the action was meant for.
    const std::optional<LearningSnapshot> previous = m_state;
    auto asking = request(action, stopped);
    Snapshot snapshot = co_await asking;
    if (stopped.stop_requested())
        co_return;
    if (!snapshot && snapshot.error() == Failure::rejected) {
        // The companion knows better where the journey stands.
        auto reloading = request(LearningAction::Resume(), stopped);
        snapshot = co_await reloading;
        if (stopped.stop_requested())
            co_return;
        // Both texts go into the connection's message, because apply() may clear the answer, and
        // setAnswer() drops the message about the input with it.
        if (snapshot)
            setIssues(m_inputIssue, previous && previous->attempt == snapshot->attempt
                                        ? u"Eingabe nicht übernommen. Bitte prüfe deine Antwort."_s
                                        : u"Die Aufgabe wurde bereits bearbeitet. Der aktuelle Stand ist geladen."_s);
    }
    if (snapshot)
        apply(*snapshot, action, previous);
    else
        fail(snapshot.error());
}

QCoro::Task<LearningSession::Snapshot> LearningSession::request(LearningAction::Any action, std::stop_token stopped)
{
    // Closed in the meantime, the link still says so to whoever sends.
    const std::shared_ptr<RealtimeLink> link = m_connection.link();
    if (!link)
        co_return tl::unexpected(Failure::disconnected);
    // One limit covers both questions below. It ends with this coroutine, so a reply in time
    // cancels it.
    const auto limit = m_connection.limit();
    // The list of topics is asked for once in a session's life, unless it came back empty or
    // failed.
    if (m_topics.isEmpty()) {
        const auto listing = link->send(LearningRequest::Any(LearningRequest::Topics()));
        co_await listing;
        // m_topics belongs to the session, which may be gone. After the second wait nothing of it
        // is used, and carryOut() checks for itself.
        if (stopped.stop_requested())
            co_return tl::unexpected(Failure::disconnected);
        const RealtimeLink::Reply reply = listing.result();
        if (!reply)
            co_return tl::unexpected(reply.error());
        const auto entries = reply->read<QList<Entry>>();
        if (!entries)
            co_return tl::unexpected(Failure::invalid);
        for (const Entry& entry : *entries)
            m_topics.append(LearningTopic::listed(entry.id, entry.title));
        emit topicsChanged();
    }
    const auto asking = link->send(journey(action));
    co_await asking;
    const RealtimeLink::Reply reply = asking.result();
    if (!reply)
        co_return tl::unexpected(reply.error());
    auto snapshot = LearningSnapshot::told(reply->value);
    if (!snapshot)
        co_return tl::unexpected(Failure::invalid);
    co_return std::move(*snapshot);
}

LearningRequest::Any LearningSession::journey(const LearningAction::Any& action) const
{
    // The topic is still the one the action was meant for, as select() does nothing during an
    // action.
    if (m_topic.material)
        return LearningRequest::PersonalJourney{*m_topic.material, action};
    return LearningRequest::Journey{m_topic.id, action};
}

void LearningSession::apply(const LearningSnapshot& snapshot, const LearningAction::Any& action,
                            const std::optional<LearningSnapshot>& previous)
{
    // The attempt decides what stays. A fault in the input of the same attempt changes just the
    // message, so the learner can correct the text. A new attempt clears the answer and begins a
    // task, except after help with an unchanged prompt.
    const bool sameAttempt = previous && previous->attempt == snapshot.attempt;
    if (snapshot.inputError && sameAttempt)
        return setIssues(*snapshot.inputError, m_connectionIssue);

    // Help makes a new attempt of the same task: what the learner has begun to write stays.
    const bool sameTask = isOneOf<LearningAction::Help>(action) && previous && previous->prompt == snapshot.prompt;
    if (!sameAttempt && !sameTask) {
        setAnswer({});
        emit taskBegun();
    }
    LearningSnapshot state = snapshot;
    // Choosing a kind of help or a date doesn't answer anything, so the result on view is kept.
    if (sameAttempt && isOneOf<LearningAction::Prefer, LearningAction::Schedule>(action))
        state.result = previous->result;
    setState(std::move(state));
}

void LearningSession::fail(Failure failure)
{
    if (failure == Failure::storage)
        return setIssues(m_inputIssue,
                         u"Der Lernstand konnte nicht gelesen oder gesichert werden. Bitte erneut laden."_s);
    if (failure == Failure::newer)
        return setIssues(m_inputIssue, u"Für diesen Lernstand ist eine neuere Version von Tavvel nötig."_s);
    // The other failures leave the line in doubt. Closed here, it is opened anew by the next
    // action.
    m_connection.close();
    setIssues(m_inputIssue, u"Der lokale Lerndienst ist nicht erreichbar. Bitte erneut laden."_s);
}

QCoro::Task<> LearningSession::finishAll()
{
    const auto stopAll = [] {
        for (LearningSession* session : std::vector(sessions()))
            session->stop();
    };
    // Futures are collected up front, because a session may go away during the waits while its
    // future stays usable.
    std::vector<QFuture<void>> running;
    for (const LearningSession* session : sessions())
        if (session->m_operation)
            running.push_back(session->m_operation->ended.future());
    {
        // Bounds the timer to this block: if all actions end within the second, it is dropped with
        // this object. Otherwise stopAll() makes the remaining ones give up.
        QObject waiting;
        QTimer::singleShot(patienceAtTheEnd, &waiting, stopAll);
        for (const QFuture<void>& ended : running)
            co_await ended;
    }
    // Idle sessions still have their lines open. They are closed before drain(), which waits for
    // what has been handed to LearningRuntime::close().
    stopAll();
    auto draining = LearningRuntime::drain();
    co_await draining;
}
