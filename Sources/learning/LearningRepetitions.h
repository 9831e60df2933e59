#pragma once

#include "learning/LearningCollection.h"
#include "learning/LearningSession.h"

/// What a learner wants to repeat, and from when on. The companion tells that only of the topic which it is asked for,
/// so the account's preferences keep it for all.
class LearningRepetitions : public QObject
{
public:
    struct Entry {
        QString title; ///< the topic's own
        UnixTime from;
        friend bool operator==(const Entry& a, const Entry& b) { return records::same(a, b); }
        static const records::Description<Entry>& description();
    };
    static QString key() { return QStringLiteral("learning.repetitions.v1"); }

    LearningRepetitions(const Surroundings& surroundings, std::shared_ptr<LearningSession> session,
                        std::shared_ptr<LearningCollection> tasks, std::shared_ptr<Preferences> preferences);

    using Entries = std::map<QString, Entry>; ///< by the topic's id

    using Permission = std::function<bool(const LearningTopic&)>;
    /// Takes the learner to a topic that is due. Who goes on with another one after that is left in peace.
    void remind(const Permission& permits);

private:
    Entries entries() const;
    void note();
    std::optional<LearningTopic> topic(const QString& id, const QString& title) const;

    const Surroundings& m_surroundings;
    const std::shared_ptr<LearningSession> m_session;
    const std::shared_ptr<LearningCollection> m_tasks;
    const std::shared_ptr<Preferences> m_preferences;
    std::map<QString, QDateTime> m_reminded; ///< of which times
};
