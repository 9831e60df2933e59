/*
 * Fetches the cover whenever the address changes, decodes it on a worker and shows it.
 */
#include "sharing/views/TowerCoverPicture.h"

#include "platform/PictureFile.h"
#include "platform/Web.h"
#include "platform/Worker.h"

using namespace std::chrono_literals;

TowerCoverPicture::TowerCoverPicture(QQuickItem* parent) : QuestionPicture(parent)
{
    setCovers(true);
    connect(this, &TowerCoverPicture::urlChanged, this, &TowerCoverPicture::load);
}

void TowerCoverPicture::load()
{
    // Removes the previous cover first, so that it doesn't stand for the new address and nothing
    // is shown if loading fails.
    setPicture({});
    if (m_url.isEmpty())
        return m_loading.cancel();
    m_loading.start(m_url, [this, url = m_url](std::stop_token stopped) -> QCoro::Task<> {
        constexpr qint64 largest = 8 * 1024 * 1024;
        constexpr int shownSize = 832; // pixels
        QByteArray bytes;
        const auto take = [&bytes](const QByteArray& part) -> FileResult<void> {
            bytes += part;
            return {};
        };
        // At most 8 MiB within 60 seconds, and only from the address itself, since redirects are
        // refused.
        const auto downloading = download(url, {largest, 60s}, take, stopped, nullptr, Redirects::refused);
        const auto type = co_await downloading;
        if (!type || stopped.stop_requested())
            co_return;
        static Worker reader(2);
        const auto reading = reader.run([bytes] { return readPicture(bytes, shownSize); });
        const QImage picture = co_await reading;
        // Asked again because the stop may have come during decoding; a late picture would
        // otherwise replace a newer one.
        if (!stopped.stop_requested())
            setPicture(picture);
    });
}
