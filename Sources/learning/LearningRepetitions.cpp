/*
 * Keeps a list of topics with the time from which they are due, and takes the learner to one of
 * them. Whenever the session's state changes, note() enters or removes the current topic in the
 * preferences; remind() reads the list from there and selects a topic in the session. The list is
 * read anew each time, so nothing but the reminders already given is held in memory.
 */
#include "learning/LearningRepetitions.h"

#include "platform/Joined.h"

namespace {

using Repetitions = LearningRepetitions::Entries;

Repetitions repetitionsIn(const QByteArray& document)
{
    // A missing or unreadable document counts as an empty list.
    return records::read<Repetitions>(std::string_view(document)).value_or(Repetitions());
}

QByteArray documentOf(const Repetitions& repetitions)
{
    return QByteArray::fromStdString(records::write(repetitions).value());
}

QByteArray joinedRepetitions(const QByteArray& before, const QByteArray& here, const QByteArray& there)
{
    return documentOf(joinedMap(repetitionsIn(before), repetitionsIn(here), repetitionsIn(there)));
}

} // namespace

const records::Description<LearningRepetitions::Entry>& LearningRepetitions::Entry::description()
{
    static const records::Description<Entry> fields{records::field<&Entry::title>("title"),
                                                    records::field<&Entry::from>("from")};
    return fields;
}

LearningRepetitions::LearningRepetitions(const Surroundings& surroundings, std::shared_ptr<LearningSession> session,
                                         std::shared_ptr<LearningCollection> tasks,
                                         std::shared_ptr<Preferences> preferences)
    : m_surroundings(surroundings),
      m_session(std::move(session)),
      m_tasks(std::move(tasks)),
      m_preferences(std::move(preferences))
{
    connect(m_session.get(), &LearningSession::stateChanged, this, &LearningRepetitions::note);
}

LearningRepetitions::Entries LearningRepetitions::entries() const
{
    return repetitionsIn(m_preferences->get(key(), joinedRepetitions).value_or(QByteArray()));
}

void LearningRepetitions::note()
{
    // The session clears its state before it changes the topic. That moment says nothing about a
    // repetition, so the entry stays.
    if (!m_session->state())
        return;
    const LearningTopic& topic = m_session->topic();
    const Entries before = entries();
    Entries after = before;
    if (const auto& from = m_session->state()->dueAt)
        after[topic.id] = {topic.title, *from};
    else
        after.erase(topic.id);
    // States change often, the due time rarely: the preference is written when the list differs.
    if (!records::same(before, after))
        m_preferences->set(key(), documentOf(after));
}

std::optional<LearningTopic> LearningRepetitions::topic(const QString& id, const QString& title) const
{
    // An id that reads as a UUID belongs to a learner's own task, which is looked up so that its
    // present text is used. Other ids need just the stored title.
    const auto uuid = uuidFromText(id);
    if (uuid.isNull())
        return LearningTopic::listed(id, title);
    if (m_tasks->library())
        for (const LearningMaterial& task : m_tasks->library()->exercises)
            if (task.id == uuid)
                return LearningTopic::personal(task);
    return std::nullopt; // it was removed
}

void LearningRepetitions::remind(const Permission& permits)
{
    // A running action or a begun answer must not be interrupted.
    if (m_session->busy() || !m_session->answer().isEmpty())
        return;
    std::optional<LearningTopic> wanted;
    // The bound starts at now and moves down to each topic that is taken, so the earliest one due
    // wins. With now at 100 and entries at 80, 60 and 90, the first two are taken in turn and 90
    // is passed over.
    QDateTime first = m_surroundings.now();
    for (const auto& [id, entry] : entries()) {
        // The time is compared as well as the id: a topic that gets a new date is reminded of
        // again.
        const auto reminded = m_reminded.find(id);
        if (entry.from.moment > first || (reminded != m_reminded.end() && reminded->second == entry.from.moment))
            continue;
        const auto due = topic(id, entry.title);
        if (due && permits(*due)) {
            wanted = due;
            first = entry.from.moment;
        }
    }
    if (!wanted)
        return;
    m_reminded[wanted->id] = first;
    m_session->select(*wanted);
}
