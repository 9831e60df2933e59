/*
 * Runs the window as two state machines: the stage, which says where the user is, and the visit,
 * the panel that asks newcomers what to do first. After construction they change in setStage and
 * setVisit alone, which also start the task that waits for a timed state's end and then sets the
 * next. User actions, finished loads and changes of the surroundings or account all lead there.
 * `desk` and `project` are announced by stageChanged, so their members must be set before the
 * stage.
 */
#include "app/EditorStudio.h"

#include "dashboard/WorkspacePreferences.h"
#include "entry/StudioEntryPolicy.h"

namespace {

using Destination = StudioStage::Destination;
using Visit = FirstVisitTransition;

// The active workspace's stored start and the lock decide whether the door opens with its
// animation, stands still or is passed over for the dashboard.
StudioStage firstStage(const LocalAccounts& accounts)
{
    const auto stored = accounts.activeWorkspace().preferences->get<QByteArray>(PersonalStart::key());
    switch (PersonalStart::launchMode(stored, accounts.locked())) {
    case PersonalStart::Launch::animated: break;
    case PersonalStart::Launch::instant: return StudioStage::Entry{false};
    case PersonalStart::Launch::preferredArea: return StudioStage::Ready{Destination::dashboard};
    }
    return StudioStage::Entry{true};
}

const QString stillLoading = QStringLiteral("Dein Arbeitsbereich wird noch geladen. Versuche es gleich noch einmal.");

} // namespace

EditorStudio::EditorStudio(Surroundings& surroundings, LocalAccounts& accounts, QObject* parent)
    : QObject(parent),
      m_surroundings(surroundings),
      m_accounts(accounts),
      m_stage(firstStage(accounts)),
      m_account(accounts.active())
{
    // The first stage is set without setStage, so the projects that a dashboard needs are asked
    // for here.
    if (destination() == Destination::dashboard)
        detach(m_accounts.dashboard()->refresh());
    connect(&accounts, &LocalAccounts::directoryChanged, this, &EditorStudio::changeAccount);
    connect(&surroundings, &Surroundings::windowActiveChanged, this, [this] {
        if (!m_surroundings.windowActive())
            settleVisit();
    });
    connect(&surroundings, &Surroundings::reducedMotionChanged, this, &EditorStudio::skipAnimations);
    connect(&surroundings, &Surroundings::screenReaderChanged, this, &EditorStudio::skipAnimations);
}

bool EditorStudio::direct() const
{
    return StudioEntryPolicy::direct(m_surroundings.reducedMotion(), m_surroundings.screenReader());
}

double EditorStudio::emergence() const
{
    const auto* emerging = m_stage.as<StudioStage::Emerging>();
    return emerging ? emerging->since : std::numeric_limits<double>::quiet_NaN();
}

double EditorStudio::arrival() const
{
    const auto* arriving = m_stage.as<StudioStage::Arriving>();
    return arriving ? arriving->since : std::numeric_limits<double>::quiet_NaN();
}

bool EditorStudio::opensDoor() const
{
    const auto* entry = m_stage.as<StudioStage::Entry>();
    return entry && entry->animated;
}

bool EditorStudio::welcomeOnly() const
{
    return !m_accounts.locked() && (m_stage.atTheDoor() || m_stage.as<StudioStage::Arriving>());
}

bool EditorStudio::studying() const
{
    // A desk counts only with a first workspace whose route leads to practice; the dashboard can
    // present practice by itself.
    const bool atTheDesk = destination() == Destination::desk && m_firstWorkspace
                           && info(m_firstWorkspace->route).activity == FirstActivity::practice;
    return atTheDesk || m_accounts.dashboard()->practicePresented();
}

void EditorStudio::setVisitError(const QString& error)
{
    if (m_visitError == error)
        return;
    m_visitError = error;
    emit visitErrorChanged();
}

void EditorStudio::setStage(const StudioStage& stage)
{
    // The same stage again sends no signal and leaves a running wait alone.
    if (m_stage == stage)
        return;
    // Both answers come from m_stage, so they must be taken before it changes.
    const bool wasOnDashboard = onDashboard(), knewProjects = needsProjects();
    m_stage = stage;
    // The projects are read on entering the stages that need them. From Handoff to the dashboard
    // they aren't read again, as both need them.
    if (needsProjects() && !knewProjects)
        detach(m_accounts.dashboard()->refresh());
    else if (wasOnDashboard && !onDashboard())
        m_accounts.dashboard()->learning()->rest(); // nobody practises there any more
    if (const auto end = stage.end()) {
        m_stageEnd.start(stage, [this, end = *end](std::stop_token stopped) -> QCoro::Task<> {
            // The end is a point in time, so the wait is what remains of it now.
            const QFuture<void> due = m_surroundings.after(end.at - now());
            co_await due;
            // A task stopped during the wait must leave the stage alone, as another stage has
            // replaced its own.
            if (stopped.stop_requested())
                co_return;
            // The panel departs during an arrival and has to be gone before the next stage begins.
            if (m_stage.as<StudioStage::Arriving>())
                setVisit(Visit::Idle{});
            setStage(end.next);
        });
    } else {
        m_stageEnd.cancel();
    }
    // Sent last, so that whoever reads the stage on this signal finds its task already set up.
    emit stageChanged();
}

void EditorStudio::setVisit(const FirstVisitTransition& visit)
{
    if (m_visit == visit)
        return;
    m_visit = visit;
    // Checking has no fixed end: it lasts until the account has been read, and check sets what
    // follows.
    if (visit.is<Visit::Checking>()) {
        m_visitEnd.start(visit, [this](std::stop_token stopped) { return check(std::move(stopped)); });
    } else if (const auto end = visit.end()) {
        m_visitEnd.start(visit, [this, end = *end](std::stop_token stopped) -> QCoro::Task<> {
            const QFuture<void> due = m_surroundings.after(end.at - now());
            co_await due;
            if (!stopped.stop_requested())
                setVisit(end.next);
        });
    } else {
        m_visitEnd.cancel();
    }
    emit visitChanged();
}

/// Reads the account to find out whether its user has been here before.
QCoro::Task<> EditorStudio::check(std::stop_token stopped)
{
    // The dashboard can be replaced or destroyed during the wait; a QPointer becomes null then
    // instead of dangling.
    const QPointer<DashboardState> dashboard = m_accounts.dashboard();
    // Cleared first, or an earlier load would pass for the success of this one.
    dashboard->setLoaded(false);
    QCoro::Task<> refreshing = dashboard->refresh();
    co_await refreshing;
    // The answer counts only for the same dashboard, still active and unlocked. Otherwise nothing
    // is changed here.
    if (stopped.stop_requested() || !dashboard || dashboard != m_accounts.dashboard() || m_accounts.locked())
        co_return;

    if (!dashboard->loaded()) {
        const QString reason = dashboard->error();
        dashboard->setError({}); // it is told here, and not again on a dashboard that can be read by then
        setVisit(Visit::Idle{});
        setVisitError(reason.isEmpty() ? QStringLiteral("Das lokale Profil konnte nicht geladen werden.") : reason);
    } else if (!dashboard->needsFirstVisit()) {
        enterDashboard();
    } else if (direct() || !m_surroundings.windowActive()) {
        // Nobody would see the panel open, or nobody wants to, so it stands open at once.
        setVisit(Visit::Choosing{});
    } else {
        setVisit(Visit::Opening{now()});
    }
}

void EditorStudio::proceed()
{
    // While a visit is being checked or shown, another press does nothing.
    if (!m_stage.as<StudioStage::Entry>() || m_accounts.locked() || !m_visit.is<Visit::Idle>())
        return;
    // A stored start shows that the user has been here, which spares the check. A missing or empty
    // one leaves the question to check.
    const auto stored = m_accounts.activeWorkspace().preferences->get<QByteArray>(PersonalStart::key());
    if (stored.value_or(QByteArray()).isEmpty())
        setVisit(Visit::Checking{});
    else if (direct())
        setStage(StudioStage::Ready{Destination::dashboard});
    else
        setStage(StudioStage::Handoff{now()});
}

void EditorStudio::closeVisit()
{
    // Closing again would start the movement anew.
    if (m_visit.is<Visit::Closing>())
        return;
    if (direct() || !m_visit.expanded())
        setVisit(Visit::Idle{});
    else
        setVisit(Visit::Closing{now(), m_visit.time(now())}); // as long as it took to open
}

void EditorStudio::completeVisit(const FirstVisitEnd& end)
{
    // Input counts only while the panel accepts it, at the door of an unlocked account. A first
    // workspace already set means that an earlier press has led to a desk.
    const bool open = m_visit.acceptsInput(now()) && !m_accounts.locked() && m_stage.atTheDoor();
    if (!end.possible() || !open || m_firstWorkspace)
        return;
    DashboardState& dashboard = *m_accounts.dashboard();
    // The account no longer needs a first visit, so the choice is dropped and nothing is recorded.
    if (!dashboard.needsFirstVisit()) {
        enterDashboard();
        return;
    }

    // A dashboard that loads holds up every choice, busy learning only a route with a topic. The
    // panel stays open with the message, and the user can try again.
    const bool practises = end.route && topic(*end.route);
    if (dashboard.loading() || (practises && dashboard.learning()->busy())) {
        setVisitError(stillLoading);
        return;
    }
    const auto activity = end.route ? std::optional(info(*end.route).activity) : std::nullopt;
    // An empty text means success. On a problem the panel stays where it is and shows it, and
    // nothing is opened.
    const QString problem = dashboard.finishFirstVisit(startOf(activity));
    if (!problem.isEmpty())
        setVisitError(problem);
    else if (end.route)
        beginWith(*end.route, end.customTitle);
    else
        enterDashboard();
}

/// Opens what a first visit led to: a new project or a desk.
void EditorStudio::beginWith(FirstRoute route, const QString& customTitle)
{
    // Routes with a mode lead to a new project, for which the empty id stands. The stage changes
    // only once the session is there, and m_project is set before it, so that the board finds its
    // project.
    if (const auto mode = ::mode(route)) {
        m_accounts.dashboard()->editor({}, *mode, [this](std::shared_ptr<ProjectSession> project) {
            m_project = std::move(project);
            arriveAt(Destination::workspace);
        });
        return;
    }
    // The owner ties the desk to this dashboard; closeDesk compares it.
    m_firstWorkspace = FirstWorkspace{.owner = m_accounts.dashboard(), .route = route, .customTitle = customTitle};
    arriveAt(Destination::desk);
}

void EditorStudio::enterDashboard()
{
    setStage(StudioStage::Ready{Destination::dashboard}); // first, so that the panel leaves as it is
    setVisit(Visit::Idle{});
}

void EditorStudio::arriveAt(Destination destination)
{
    // The visit stays during an arrival, since the panel is still departing; the end of the stage
    // clears it. Without movement both change at once.
    if (!direct() && m_surroundings.windowActive()) {
        // This first change sends the signal on which the destination is made. The second differs
        // from it by its later time, so it passes setStage's comparison and restarts the wait.
        setStage(StudioStage::Arriving{destination, now()});
        // Now the destination has been made, which may have taken as long as the whole arrival.
        setStage(StudioStage::Arriving{destination, now()});
        return;
    }
    setVisit(Visit::Idle{});
    setStage(StudioStage::Ready{destination});
}

void EditorStudio::openProject(const QUuid& project)
{
    DashboardState& dashboard = *m_accounts.dashboard();
    // The stored mode is needed to open a project, so an id that the dashboard doesn't list does
    // nothing.
    const auto known = std::find_if(dashboard.projects().begin(), dashboard.projects().end(),
                                    [&](const DashboardProject& candidate) { return candidate.id == project; });
    if (known != dashboard.projects().end())
        dashboard.editor(project, known->mode, [this](auto session) { enterProject(session); });
}

void EditorStudio::newProject(const QString& mode)
{
    // A name that stands for no mode does nothing.
    if (const auto known = records::named<StudioMode>(mode.toStdString()))
        m_accounts.dashboard()->editor({}, *known, [this](auto session) { enterProject(session); });
}

void EditorStudio::enterProject(std::shared_ptr<ProjectSession> project)
{
    // The session comes through a callback, and the user may have left the dashboard by then; it
    // is dropped in that case.
    if (!atDashboard())
        return;
    // Swapped rather than assigned, the old session lives in the parameter until this method ends,
    // after stageChanged has announced the new one.
    m_project.swap(project); // the one before may still be on a board that fades, which goes now
    if (direct())
        setStage(StudioStage::Ready{Destination::workspace});
    else
        setStage(StudioStage::Emerging{Destination::workspace, now()});
}

void EditorStudio::openDesk()
{
    if (!atDashboard() || m_accounts.locked())
        return;
    // Set before the stage, as `desk` is read on stageChanged. It has an owner but no chosen
    // route.
    m_firstWorkspace = FirstWorkspace{.owner = m_accounts.dashboard()};
    setStage(StudioStage::Ready{Destination::desk});
}

void EditorStudio::closeDesk()
{
    // A desk that belongs to another dashboard than the active one is left alone.
    if (destination() != Destination::desk || !m_firstWorkspace || m_firstWorkspace->owner != m_accounts.dashboard())
        return;
    m_firstWorkspace.reset();
    // The arrival keeps its start, so the departing panel goes on from where it is instead of
    // beginning again.
    if (const auto* arriving = m_stage.as<StudioStage::Arriving>())
        setStage(StudioStage::Arriving{Destination::dashboard, arriving->since}); // in place of a desk without anything
    else
        setStage(StudioStage::Ready{Destination::dashboard});
}

void EditorStudio::leaveWorkspace()
{
    // Does nothing while the workspace still arrives or emerges. m_project stays for the board
    // that fades; closeProject lets go of it.
    if (m_stage == StudioStage::Ready{Destination::workspace})
        setStage(StudioStage::Ready{Destination::dashboard});
}

void EditorStudio::closeProject()
{
    // The user may have opened another project while the old board faded, and m_project is that
    // one by now.
    if (!onBoard())
        m_project.reset();
}

void EditorStudio::restart()
{
    setStage(StudioStage::Entry{false}); // before, the home screen would be made anew for nobody
    m_accounts.resetDashboard();
}

/// A panel that would go on moving unseen is where it was going.
void EditorStudio::settleVisit()
{
    if (m_visit.is<Visit::Closing>())
        setVisit(Visit::Idle{});
    else if (m_visit.is<Visit::Opening>())
        setVisit(Visit::Choosing{});
}

void EditorStudio::skipAnimations()
{
    // Sent at each change of either setting, even if the answer stays the same.
    emit directChanged();
    if (!direct())
        return;
    settleVisit();
    // A timed stage goes straight to the one that would have followed it.
    const auto end = m_stage.end();
    if (!end)
        return;
    // The stage's own task would have cleared the visit at the end, but the jump below replaces
    // that task.
    if (m_stage.as<StudioStage::Arriving>())
        setVisit(Visit::Idle{});
    setStage(end->next);
}

void EditorStudio::changeAccount()
{
    // The directory can change without another account becoming active; then nothing here is out
    // of date.
    if (m_account == m_accounts.active())
        return;
    m_account = m_accounts.active();
    setVisit(Visit::Idle{});
    // The first workspace belongs to the dashboard of the account before.
    m_firstWorkspace.reset();
    // From a desk, setStage asks for the new account's projects itself. On the dashboard it would
    // find the same stage and return, so they are asked for directly.
    if (destination() == Destination::desk)
        setStage(StudioStage::Ready{Destination::dashboard});
    else if (needsProjects())
        detach(m_accounts.dashboard()->refresh());
}
