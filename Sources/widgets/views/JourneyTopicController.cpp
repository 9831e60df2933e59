/*
 * Moves a dashboard's learning session to a topic that the user's selection shows, while a widget
 * follows it. Changes of the session's business, the tasks or the preference lead straight to
 * keepVisible(), whereas a new dashboard or a change of followed goes through resume(), which also
 * has the repetitions remind and the session resume.
 */
#include "widgets/views/JourneyTopicController.h"

#include "widgets/WidgetCatalog.h"

void JourneyTopicController::setDashboard(DashboardState* dashboard)
{
    if (!m_dashboard.change(dashboard, this))
        return;
    if (dashboard) {
        connect(dashboard->learning(), &LearningSession::topicChanged, this, &JourneyTopicController::changed);
        // keepVisible() leaves a busy session alone, so the end of its work has to bring another
        // try.
        connect(dashboard->learning(), &LearningSession::busyChanged, this, &JourneyTopicController::keepVisible);
        connect(dashboard->tasks(), &LearningCollection::changed, this, &JourneyTopicController::keepVisible);
        dashboard->workspace().preferences->watch(PersonalStart::key(), this, [this] { keepVisible(); });
    }
    resume();
}

void JourneyTopicController::setFollowed(bool followed)
{
    if (std::exchange(m_followed, followed) != followed)
        resume();
}

bool JourneyTopicController::permitted() const
{
    return m_dashboard && WidgetCatalog(*m_dashboard).selection().permits(m_dashboard->learning()->topic());
}

/// What is due may have changed since the journey was last seen.
void JourneyTopicController::resume()
{
    if (m_dashboard && m_followed) {
        const PersonalStart start = WidgetCatalog(*m_dashboard).selection();
        m_dashboard->workspace().repetitions->remind([&](const LearningTopic& topic) { return start.permits(topic); });
    }
    // The topic comes before resuming, or the session would go on with one that may be hidden.
    // Whether it is busy is asked again afterwards, as selecting a topic may have changed that.
    keepVisible();
    if (m_dashboard && m_followed && !m_dashboard->learning()->busy())
        m_dashboard->learning()->resume();
}

void JourneyTopicController::keepVisible()
{
    if (m_dashboard && m_followed && !m_dashboard->learning()->busy()) {
        LearningSession& session = *m_dashboard->learning();
        if (const auto topic =
                WidgetCatalog(*m_dashboard).visibleTopic(session.topic(), m_dashboard->tasks()->library()))
            session.select(*topic);
    }
    emit changed();
}
