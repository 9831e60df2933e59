/*
 * Looks for newer versions, loads one on request and hands it over when the session ends. m_step
 * says how far this has come: look() and take() lead to Found, load() and fetch() to Ready, and
 * finish() lets the ready version wait for the next start. m_shown is kept apart from it, so that
 * a search in the background stays quiet. What runs gets a stop token and looks at it after each
 * wait, before it touches the shared state. Failures outlast the session in the preferences, where
 * begin() picks them up.
 */
#include "app/installation/StudioUpdates.h"

#include "platform/Preferences.h"
#include "platform/Surroundings.h"

#include <QCoroFuture>

#include <QProcess>

using namespace Qt::StringLiterals;

namespace {

const QString automaticKey = u"updates.automatic"_s;
const QString checkedKey = u"updates.checkedAt"_s; // in seconds since 1970
const QString failureKey = u"updates.failure"_s;   // why the last version did not get into its place
const QString refusedKey = u"updates.refused"_s;   // the build that doesn't start here

constexpr double opening = 10; // seconds that the studio has for itself at its start
constexpr double hour = 3600, day = 24 * hour;

/// Nobody wants to be offered every day what can't start. Whoever looks for it may try again.
void noteRefusal(Preferences& preferences, const InstallProblem& problem, qint64 build)
{
    if (problem == InstallProblem(InstallRefusal::notStarting))
        preferences.set(refusedKey, build);
}

} // namespace

StudioUpdates::StudioUpdates(Preferences& preferences, Surroundings& surroundings, StudioInstallation installation,
                             const QString& bundle, QObject* parent)
    : QObject(parent),
      m_preferences(preferences),
      m_surroundings(surroundings),
      m_installation(std::move(installation)),
      m_bundle(bundle)
{
    // A copy that isn't installed has nothing to update: m_installed stays empty and no schedule
    // runs.
    if (!m_installation.isInstalled(bundle))
        return;
    m_installed = *StudioBundle::read(bundle);
    preferences.watch(automaticKey, this, [this] { emit changed(); });
    m_schedule.start(true, [this](std::stop_token stopped) { return keepLooking(stopped); });
}

bool StudioUpdates::canCheck() const
{
    return available() && obstacle().isEmpty() && m_step != Step::Checking && m_step != Step::Loading;
}

QString StudioUpdates::obstacle() const
{
    return m_installed && m_installed->updates.scheme() != u"https" ? u"Keine Adresse für Updates eingestellt"_s
                                                                    : QString();
}

bool StudioUpdates::automatic() const { return m_preferences.get<bool>(automaticKey).value_or(false); }

void StudioUpdates::setAutomatic(bool automatic)
{
    if (available())
        m_preferences.set(automaticKey, automatic);
}

QCoro::Task<> StudioUpdates::keepLooking(std::stop_token stopped)
{
    // The first look comes after 10 seconds, the others hourly. Most of these find that nothing is
    // due, but a failed search is repeated within the hour.
    for (double wait = opening;; wait = hour) {
        const QFuture<void> waiting = m_surroundings.after(wait);
        co_await waiting;
        if (stopped.stop_requested())
            co_return;
        if (isDue())
            look(false);
    }
}

bool StudioUpdates::isDue() const
{
    const double since =
        double(m_surroundings.now().toSecsSinceEpoch()) - m_preferences.get<double>(checkedKey).value_or(0);
    // A negative span means that the clock has been set back; without that case no search would be
    // due until the noted time came round again. If nothing is noted, the span counts from 1970
    // and is long enough.
    return automatic() && canCheck() && m_step == Step::Idle && (since < 0 || since >= day);
}

void StudioUpdates::check()
{
    if (!canCheck())
        return;
    // A version that is found or loaded already is shown again. A new search would set the step
    // back and lose it.
    if (m_step == Step::Ready || m_step == Step::Found)
        show(m_step);
    else
        look(true);
}

void StudioUpdates::look(bool asked)
{
    m_shown = asked;
    m_step = Step::Checking;
    emit changed();
    m_work.cancel();
    m_work.start(Step::Checking, [this, asked](std::stop_token stopped) -> QCoro::Task<> {
        auto asking = latestRelease(m_installed->updates, m_installation.key, stopped);
        const auto release = co_await asking;
        // After a stop another step may have been set, which a late answer must not overwrite.
        if (!stopped.stop_requested())
            take(release, asked);
    });
}

void StudioUpdates::take(const UpdateResult<StudioRelease>& release, bool asked)
{
    if (release) // else the next try is due in an hour: shortly after its start a computer often has no network
        m_preferences.set(checkedKey, double(m_surroundings.now().toSecsSinceEpoch()));
    // A failed search counts as build 0, so it can't pass for a newer version and goes on to the
    // branches below.
    const qint64 build = release ? release->bundle.build : 0;
    // With 120 installed and 121 refused, a search in the background passes over 121, while one
    // that was asked for offers it. Build 122 is offered in both cases.
    if (build > m_installed->build && (asked || m_preferences.get<qint64>(refusedKey) != build)) {
        m_release = *release;
        m_step = Step::Found;
        m_shown = asked; // else it would take the keyboard from whoever writes
        emit changed();
    } else if (!asked) {
        // Nobody has asked, so neither a failure nor "up to date" is shown.
        dismiss();
    } else if (release) {
        show(Step::Current);
    } else {
        fail(release.error());
    }
}

void StudioUpdates::load()
{
    if (m_step != Step::Found)
        return;
    auto staged = StagedBundle::make(m_installation.target);
    if (!staged)
        return fail(InstallProblem(staged.error()));
    // Holds the staged folder beyond this call, for fetch() to fill and finish() to hand over.
    // dismiss() and fail() give it up.
    m_staged.emplace(std::move(*staged));
    m_progress = 0;
    emit progressChanged();
    show(Step::Loading);
    m_work.cancel();
    m_work.start(Step::Loading, [this](std::stop_token stopped) { return fetch(stopped); });
}

QCoro::Task<> StudioUpdates::fetch(std::stop_token stopped)
{
    const auto progress = [this, stopped](double part) {
        if (stopped.stop_requested())
            return;
        m_progress = part;
        emit progressChanged();
    };
    auto loading = downloadRelease(m_release, m_staged->path(), progress, stopped);
    const auto loaded = co_await loading;
    if (stopped.stop_requested())
        co_return;
    if (!loaded)
        co_return fail(loaded.error());

    const qint64 build = m_release.bundle.build;
    // The worker gets copies of the installation and the path, since dismiss() may reset m_staged
    // while the check runs.
    const auto checking = m_worker.run([installation = m_installation, path = m_staged->path(), build, stopped] {
        return installation.check(path, build, stopped);
    });
    const auto checked = co_await checking;
    if (stopped.stop_requested())
        co_return;
    if (!checked) {
        // Noted before it is shown, so that the background search doesn't offer this build again.
        // Other problems leave no such note.
        noteRefusal(m_preferences, checked.error(), build);
        co_return fail(checked.error());
    }
    show(Step::Ready);
}

void StudioUpdates::dismiss()
{
    m_restarting = false;
    m_shown = false;
    // A ready version survives being dismissed: its window closes, but finish() still lets it wait
    // for the next start.
    if (m_step != Step::Ready) {
        m_work.cancel();
        m_staged.reset();
        m_step = Step::Idle;
    }
    emit changed();
}

void StudioUpdates::restart()
{
    if (m_step != Step::Ready)
        return;
    // Nothing is started yet. finish() reads this flag once the new version has been put where it
    // waits.
    m_restarting = true;
    emit restartWanted();
}

void StudioUpdates::begin()
{
    m_worker.run([bundle = m_bundle, target = m_installation.target] { StagedBundle::noteStart(bundle, target); });
    const auto failure = m_preferences.get<QString>(failureKey);
    // Removed as soon as it is read, so that a failure is told once.
    m_preferences.remove(failureKey);
    if (failure && available()) {
        m_problem = *failure;
        show(Step::Failed);
    }
}

void StudioUpdates::finish()
{
    if (!available())
        return;
    // Done even if nothing new is ready: a version that was started from the waiting folder gets
    // into its place here. It has to come before letWait(), which puts the new one into that same
    // folder.
    const auto settled = m_installation.settle();
    if (m_step != Step::Ready)
        return;
    const auto waits = settled.and_then([this](bool) { return m_installation.letWait(*m_staged); });
    if (!waits && !isInstalled(waits.error()))
        noteFailure(m_preferences, waits.error(), m_release.bundle.build);
    m_step = Step::Idle;
    // Starts the installed studio, not the new one; startSuccessor() then tries the version that
    // waits. If letWait() has failed, the old studio comes back and begin() shows why.
    if (m_restarting)
        QProcess::startDetached(StudioBundle::program(m_installation.target), {});
}

// Also called by startSuccessor(), where no StudioUpdates exists, so it gets the preferences
// handed in. The text is stored as a finished sentence for the next begin().
void StudioUpdates::noteFailure(Preferences& preferences, const InstallProblem& problem, qint64 build)
{
    const QString text = sentence(problem);
    qWarning("%s", qUtf8Printable(text));
    preferences.set(failureKey, text);
    noteRefusal(preferences, problem, build);
}

void StudioUpdates::show(Step step)
{
    m_step = step;
    m_shown = true;
    emit changed();
}

void StudioUpdates::fail(const UpdateProblem& problem)
{
    m_staged.reset();
    // Set before show(), which emits changed() and has the text read.
    m_problem = sentence(problem);
    show(Step::Failed);
}
