/*
 * Connects the two searches to their catalogues: titles come from TVmaze for series and from
 * Wikidata for films and songs, videos from searchVideos(). In both, find() keeps the full entries
 * and returns one row for each in the same order, so the place that take() gets fits the kept list
 * too. take() loads what is still needed and then changes the question in a single edit.
 */
#include "questions/catalog/views/CatalogSearches.h"

#include "platform/Numbers.h"
#include "questions/catalog/CatalogQuestion.h"
#include "questions/catalog/web/CatalogAnswers.h"
#include "questions/catalog/web/CommonsVideos.h"
#include "questions/catalog/web/QuizTVmaze.h"
#include "questions/catalog/web/QuizWikidata.h"
#include "questions/media/MediaQuestion.h"

void QuizTitleSearch::setScope(int scope)
{
    // The number is cast as it is, so it has to be one of the enum: 0 for films, 1 for series, 2
    // for music.
    m_scope = QuizCatalogScope(scope);
    emit changed();
}

QCoro::Task<CatalogResult<QList<CatalogResultRow>>> QuizTitleSearch::find(QString text, std::stop_token stopped)
{
    auto searching = m_scope == QuizCatalogScope::series
                         ? QuizTVmaze::search(text, stopped)
                         : QuizWikidata::search(text, m_scope == QuizCatalogScope::music, stopped);
    const auto items = co_await searching;
    QList<CatalogResultRow> rows;
    // Has to come before m_items is replaced: a stopped search would otherwise put its entries
    // under the rows of a newer one.
    if (stopped.stop_requested())
        co_return rows;
    if (!items)
        co_return tl::unexpected(items.error());
    m_items = *items;
    for (const QuizCatalogItem& item : m_items)
        rows.append({item.title, item.note});
    co_return rows;
}

QCoro::Task<QString> QuizTitleSearch::take(int result, std::stop_token stopped)
{
    // choose() has checked the place against the rows on show, which match m_items one to one.
    CatalogResult<QuizCatalogItem> item = m_items[result];
    const bool asksActor = question()->data().module == QuizCatalogKind::actor;
    // A series is taken as the search found it, unless an actor is asked for; films and songs
    // always need the second request.
    if (m_scope != QuizCatalogScope::series || asksActor) {
        auto asking = m_scope == QuizCatalogScope::series
                          ? QuizTVmaze::details(*item, stopped)
                          : QuizWikidata::details(*item, m_scope == QuizCatalogScope::music, stopped);
        item = co_await asking;
    }
    if (stopped.stop_requested())
        co_return QString();
    if (!item)
        co_return sentence(item.error());
    // The question is held by a QPointer and may have gone while the request ran.
    if (question())
        question()->edit([&](CreatorQuestion& question) { selectCatalogItem(question, *item, m_scope, m_items); });
    co_return QString();
}

QCoro::Task<CatalogResult<QList<CatalogResultRow>>> QuizVideoSearch::find(QString text, std::stop_token stopped)
{
    auto searching = searchVideos(text, stopped);
    const auto clips = co_await searching;
    QList<CatalogResultRow> rows;
    if (stopped.stop_requested())
        co_return rows;
    if (!clips)
        co_return tl::unexpected(clips.error());
    m_clips = *clips;
    for (const QuizOpenClip& clip : m_clips) {
        // A clip of unknown duration gets an empty length instead of a zero.
        const QString length = clip.duration ? numberText(*clip.duration, 3) + QStringLiteral(" s") : QString();
        rows.append({clip.title, noteOf({clip.creator, length, QStringLiteral("CC0")})});
    }
    co_return rows;
}

QCoro::Task<QString> QuizVideoSearch::take(int result, std::stop_token stopped)
{
    const QuizOpenClip clip = m_clips[result];
    // The file itself is loaded before the question is touched, so a failed download leaves the
    // question as it was and only gives a message.
    auto loading = QuizMediaSource::load(clip.file, true, {}, stopped);
    const MediaResult<QuizMediaSource::Pointer> media = co_await loading;
    if (stopped.stop_requested())
        co_return QString();
    if (!media)
        co_return sentence(media.error());
    if (question())
        question()->edit([&](CreatorQuestion& question) { takeClip(question, *media, clip); });
    co_return QString();
}
