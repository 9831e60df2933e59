#pragma once

#include <QFile>
#include <QLocalSocket>

#include <csignal>
#include <stdexcept>
#include <sys/socket.h>

/// Sends a signal to the companion that serves journeys from a folder.
inline void signalCompanion(const QString& folder, int signal)
{
    QLocalSocket socket;
    socket.connectToServer(folder + QStringLiteral("/live.sock"));
    ucred peer{};
    socklen_t size = sizeof peer;
    if (!socket.waitForConnected()
        || getsockopt(int(socket.socketDescriptor()), SOL_SOCKET, SO_PEERCRED, &peer, &size) != 0
        || kill(peer.pid, signal) != 0)
        throw std::runtime_error("no companion can be reached in " + folder.toStdString());
}
