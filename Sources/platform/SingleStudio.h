#pragma once

#include "platform/Files.h"

#include <QLocalServer>
#include <QObject>

class QWindow;

/// There is one studio for each user: whoever starts it a second time sees the running one come forward.
class SingleStudio : public QObject
{
    Q_OBJECT

public:
    enum class Start {
        first,  ///< this is the studio
        shown,  ///< another runs and has come forward
        silent, ///< another runs and doesn't answer
        noPlace ///< there is no private folder for the lock
    };
    /// Comes before the first window and the first file that is read. A studio that is just ending is waited for.
    Start start();

signals:
    /// The user has started the studio again.
    void startedAgain();

private:
    bool listen(const QString& socket);
    void answer();

    std::optional<FileLock> m_lock;
    QLocalServer m_server;
};

/// Brings a window before all others, as far as the desktop lets it.
void bringForward(QWindow& window);
