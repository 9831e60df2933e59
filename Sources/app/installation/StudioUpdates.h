#pragma once

#include "app/installation/StudioInstallation.h"
#include "app/installation/StudioRelease.h"
#include "platform/Tasks.h"
#include "platform/Worker.h"

class Preferences;
class Surroundings;

/// Keeps the installed studio up to date. A new version is fetched, verified and tried at once, but comes into play
/// only when this one has ended, so that none ever runs with the companion of another version.
class StudioUpdates : public QObject
{
    Q_OBJECT
    Q_PROPERTY(bool available READ available CONSTANT)
    Q_PROPERTY(bool canCheck READ canCheck NOTIFY changed)
    Q_PROPERTY(QString obstacle READ obstacle CONSTANT)
    Q_PROPERTY(bool automatic READ automatic WRITE setAutomatic NOTIFY changed)
    Q_PROPERTY(Step step READ step NOTIFY changed)
    Q_PROPERTY(bool shown READ shown NOTIFY changed)
    Q_PROPERTY(QString installedVersion READ installedVersion CONSTANT)
    Q_PROPERTY(QString newVersion READ newVersion NOTIFY changed)
    Q_PROPERTY(QString problem READ problem NOTIFY changed)
    Q_PROPERTY(double progress READ progress NOTIFY progressChanged)

public:
    enum class Step { // QML sees no name that begins with a small letter
        Idle,
        Checking,
        Current, ///< there is nothing newer
        Found,   ///< there is, and the user may want it
        Loading,
        Ready, ///< it will be there at the next start
        Failed
    };
    Q_ENUM(Step)

    StudioUpdates(Preferences& preferences, Surroundings& surroundings, StudioInstallation installation = {},
                  const QString& bundle = StudioBundle::running(), QObject* parent = nullptr);

    /// Only the studio that is installed updates itself.
    bool available() const { return m_installed.has_value(); }
    bool canCheck() const;
    QString obstacle() const; ///< why there can never be updates; empty if there can
    bool automatic() const;   ///< looks for a new version every day
    void setAutomatic(bool automatic);

    Step step() const { return m_step; }
    bool shown() const { return m_shown; } ///< whether the user is to see the step, and answers it
    QString installedVersion() const { return m_installed ? m_installed->version : QString(); }
    QString newVersion() const { return m_release.bundle.version; }
    QString problem() const { return m_problem; }
    double progress() const { return m_progress; } ///< of the loading, from 0 to 1

    /// Shows what is known already, or looks for a new version.
    Q_INVOKABLE void check();
    Q_INVOKABLE void load();
    /// Ends what can be ended and shows nothing more. A version that is ready stays so.
    Q_INVOKABLE void dismiss();
    /// Asks for the end of the studio, which then starts anew.
    Q_INVOKABLE void restart();
    /// The studio goes on, and when it ends later it doesn't start anew.
    void forgetRestart() { m_restarting = false; }

    /// The first page is there. So this version may take its place if it waits for that, and people can be told why
    /// there is no newer one.
    void begin();
    /// Leaves a version that is ready to the next start, and starts the studio if that was asked for. Comes last when
    /// the studio ends.
    void finish();
    /// Has the next start tell why there is no new version. Nobody is there to read it before.
    static void noteFailure(Preferences& preferences, const InstallProblem& problem, qint64 build);

signals:
    void changed();
    void progressChanged();
    void restartWanted();

private:
    QCoro::Task<> keepLooking(std::stop_token stopped);
    bool isDue() const;
    void look(bool asked);
    void take(const UpdateResult<StudioRelease>& release, bool asked);
    QCoro::Task<> fetch(std::stop_token stopped);
    void show(Step step);
    void fail(const UpdateProblem& problem);

    Preferences& m_preferences;
    Surroundings& m_surroundings;
    const StudioInstallation m_installation;
    const QString m_bundle;
    std::optional<StudioBundle> m_installed;

    Step m_step = Step::Idle;
    bool m_shown = false;
    bool m_restarting = false;
    double m_progress = 0;
    QString m_problem;
    StudioRelease m_release;
    std::optional<StagedBundle> m_staged;
    Worker m_worker; // is waited for when its work has been told to stop
    KeyedTask<Step> m_work;
    KeyedTask<bool> m_schedule;
};
