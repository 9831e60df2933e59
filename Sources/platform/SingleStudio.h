#pragma once

#include "platform/Files.h"

#include <QLocalServer>
#include <QObject>

#include <chrono>
#include <memory>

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
    ~SingleStudio() override;

    /// Comes before the first window and the first file that is read. A studio that is just ending is waited for.
    Start start();
    /// All work has been written, and the program ends by itself. Should that take longer than this, it is made to end:
    /// it may hang on a drive that is gone, and until then nobody could start the studio again.
    void end(std::chrono::milliseconds patience);

signals:
    /// The user has started the studio again.
    void startedAgain();

private:
    bool listen(const QString& socket);
    void answer();

    std::shared_ptr<FileLock> m_lock;
    QLocalServer m_server;
};

/// Keeps the right to come forward that the desktop gave to this start, for the window or for a studio that runs. It
/// comes before the application object, which forgets it.
void findActivation();

/// Brings a window before all others, as far as the desktop lets it.
void bringForward(QWindow& window);
