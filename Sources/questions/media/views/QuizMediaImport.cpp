/*
 * Loads a file or an HTTPS link and puts the result into the question. Both ways in meet in
 * load(), whose task hands its result to take() unless it was stopped. The key of that task
 * doubles as the loading state, so changed() follows each start and end.
 */
#include "questions/media/views/QuizMediaImport.h"

#include "questions/media/MediaQuestion.h"

bool QuizMediaImport::open(const QList<QUrl>& files)
{
    if (loading() || files.isEmpty() || !files.first().isLocalFile())
        return false;
    load(files.first());
    return true;
}

void QuizMediaImport::openLink(const QString& link)
{
    const QUrl url(link.trimmed(), QUrl::StrictMode);
    if (url.scheme() == QStringLiteral("https") && !url.host().isEmpty())
        return load(url);
    m_failure = QStringLiteral("Gib einen direkten HTTPS-Link an.");
    emit changed();
}

void QuizMediaImport::cancel()
{
    m_loading.cancel();
    emit changed();
}

void QuizMediaImport::forget()
{
    m_failure.clear();
    emit changed();
}

void QuizMediaImport::load(const QUrl& url)
{
    m_failure.clear();
    // The kind is read once here, so a later change of the module doesn't reach this load.
    const bool video = m_question->data().module.clipKind() == QuizMediaKind::video;
    m_loading.start(url, [this, url, video](std::stop_token stopped) -> QCoro::Task<> {
        auto loading = QuizMediaSource::load(url, video, {}, stopped);
        const MediaResult<QuizMediaSource::Pointer> media = co_await loading;
        if (!stopped.stop_requested())
            take(media);
    });
    emit changed();
}

void QuizMediaImport::take(const MediaResult<QuizMediaSource::Pointer>& media)
{
    // Clears the key first, so loading() is already false when the signals below go out.
    m_loading.cancel();
    if (!media) {
        m_failure = sentence(media.error());
    } else if (m_question) {
        // The question may have been deleted during the load; its pointer is then null and the
        // media is dropped.
        m_question->edit([&media](CreatorQuestion& question) { takeClip(question, *media); });
        emit loaded();
    }
    emit changed();
}
