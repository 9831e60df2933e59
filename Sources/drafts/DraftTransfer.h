#pragma once

#include "drafts/DraftMessage.h"
#include "platform/Worker.h"
#include "questions/media/DraftMedia.h"

#include <QCoroTask>

/// Carries the pictures and clips of a draft to the side that keeps it, and from there. They go in small pieces, one
/// after the other, so that nothing else waits long for the line. It has to outlive what it was asked for.
class DraftTransfer
{
public:
    using Blobs = std::map<QString, QByteArray>; ///< bytes under their digests

    explicit DraftTransfer(DraftSend send) : m_send(std::move(send)) {}

    QCoro::Task<DraftResult<void>> upload(Blobs blobs);
    QCoro::Task<DraftResult<Blobs>> download(QStringList digests, QUuid draft);

private:
    QCoro::Task<DraftResult<void>> upload(QString digest, QByteArray bytes);
    QCoro::Task<DraftResult<QByteArray>> download(QString digest, QUuid draft);
    QFuture<bool> check(const QString& digest, const QByteArray& bytes);

    const DraftSend m_send;
    Worker m_worker;
};

/// Media that hold these blobs, with all clips that the texts "module" name ready to be played.
DraftResult<std::shared_ptr<DraftMedia>> preparedMedia(const DraftTransfer::Blobs& blobs, const QStringList& modules);
