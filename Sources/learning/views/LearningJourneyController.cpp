/*
 * Words a session's latest snapshot as German texts for the dashboard. Nothing is stored but the
 * session: each getter reads the snapshot anew, and the one signal changed tells that all of them
 * may differ. Without a session or snapshot the texts and lists are empty.
 */
#include "learning/views/LearningJourneyController.h"

#include "platform/Days.h"

using namespace Qt::StringLiterals;

void LearningJourneyController::setSession(LearningSession* session)
{
    // Returning early keeps the connections below from being made a second time.
    if (!m_session.change(session, this))
        return;
    // Both signals have the same type, so one loop connects them. Changes of the answer or of
    // being busy are not passed on.
    if (session)
        for (const auto change : {&LearningSession::topicChanged, &LearningSession::stateChanged})
            connect(session, change, this, &LearningJourneyController::changed);
    // Also needed when the session was taken away, so that the texts become empty.
    emit changed();
}

QString LearningJourneyController::deferred() const
{
    return ready() && state()->deferredCount > 0 ? u"Für später vorgemerkt: %1"_s.arg(state()->deferredCount)
                                                 : QString();
}

// The order decides: a repetition that is due wins over any date. Without a date, 0 days means
// practice at one's own pace, while 3 days announce a first date after the next answer.
QString LearningJourneyController::nextTime() const
{
    if (!ready())
        return {};
    if (state()->due)
        return u"Eine Wiederholung ist verfügbar."_s;
    if (!state()->dueAt)
        return state()->days == 0 ? u"Du kannst jederzeit in deinem Tempo üben."_s
                                  : u"Der erste Termin folgt auf deine nächste Antwort."_s;
    return u"Nächste Wiederholung am "_s + momentText(state()->dueAt->moment);
}

// Either all four lines or none: once there is activity, counts of zero are shown too.
QList<JourneyMetric> LearningJourneyController::solved() const
{
    if (!ready() || !state()->progress.hasActivity())
        return {};
    const LearningProgress& progress = state()->progress;
    return {{u"Direkt gelöst"_s, QString::number(progress.practiceSolved)},
            {u"Mit Hilfe gelöst"_s, QString::number(progress.assistedSolved)},
            {u"Korrigiert"_s, QString::number(progress.corrections)},
            {u"Hinweise angezeigt"_s, QString::number(progress.hintsShown)}};
}

QList<JourneyMetric> LearningJourneyController::probes() const
{
    if (!ready() || !state()->progress.hasActivity())
        return {};
    const auto ratio = [](quint64 solved, quint64 attempts) { return u"%1 von %2"_s.arg(solved).arg(attempts); };
    const LearningProgress& progress = state()->progress;
    // Without an attempt this says "Noch offen" instead of "0 von 0"; two solved of three give "2
    // von 3".
    QList<JourneyMetric> probes{
        {u"Proben ohne Hilfe"_s,
         progress.transferAttempts == 0 ? u"Noch offen"_s : ratio(progress.transferSolved, progress.transferAttempts)}};
    // This line appears only when the companion sent a recall, which is also what pause asks for.
    if (const auto& recall = progress.afterBreak)
        probes.append({u"Nach einer Pause ohne Hilfe"_s, ratio(recall->solved, recall->attempts)});
    return probes;
}

QString LearningJourneyController::pause() const
{
    if (!ready() || !state()->progress.hasActivity() || !state()->progress.afterBreak)
        return {};
    // Only 1 takes the singular: "1 Tag", but "0 Tage" and "2 Tage".
    const quint64 days = state()->progress.afterBreak->lastGapDays;
    return u"Erste Versuche nach mindestens 24 Stunden. Pause vor dem letzten gezählten Versuch mindestens %1 %2."_s
        .arg(days)
        .arg(days == 1 ? u"Tag"_s : u"Tage"_s);
}
