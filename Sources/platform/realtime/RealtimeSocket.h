#pragma once

#include "Records/Value.h"

#include <QLocalSocket>

/// One connection to the companion. It belongs into a thread of its own: the drafts that authors share come in messages
/// so long that the window would stand still while they are read.
class RealtimeSocket : public QObject
{
    Q_OBJECT

public:
    using Message = std::shared_ptr<const records::Document>;

    RealtimeSocket();
    ~RealtimeSocket() override;

    void open(const QString& path, const QByteArray& greeting);
    void write(const QByteArray& line);

signals:
    void said(const RealtimeSocket::Message& message);
    /// The connection has failed or ended, or what was said is no message.
    void lost();

private:
    void read();

    QLocalSocket m_socket{this};
    QByteArray m_received;    ///< of the next messages
    qsizetype m_searched = 0; ///< up to here for the end of one
};
