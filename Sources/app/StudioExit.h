#pragma once

#include "app/installation/StudioInstallSession.h"

/// The way out: the studio ends only when everything in it has been written.
class StudioExit : public QObject
{
    Q_OBJECT
    Q_PROPERTY(bool leaving READ leaving NOTIFY leavingChanged)

public:
    explicit StudioExit(StudioInstallSession& installations, QObject* parent = nullptr);

    /// From the last write on nothing may be changed any more, or it would be lost. An installation before it takes
    /// its time, in which one can go on working.
    bool leaving() const { return m_leaving; }
    /// Waits for an installation, finishes the work and then ends the program. When something can't be written the
    /// studio stays, and the document says why.
    Q_INVOKABLE void request();

signals:
    void leavingChanged();
    void finished();
    void refused(); ///< something could not be written, and the studio stays

private:
    QCoro::Task<> finish();
    void setLeaving(bool leaving);

    StudioInstallSession& m_installations;
    bool m_requested = false;
    bool m_leaving = false;
};
