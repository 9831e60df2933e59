/*
 * Searches the catalogue for anime, manga or characters and puts the chosen entry into the
 * question. find keeps the hits behind the rows it returns, and take uses a row's place to get its
 * hit back. Both take and takeTyped end in select, which edits the question through selectAnime.
 */
#include "questions/anime/views/QuizAnimeSearch.h"

#include "platform/Numbers.h"
#include "questions/anime/AnimeQuestion.h"
#include "questions/catalog/web/AnimeSearch.h"
#include "questions/catalog/web/CatalogAnswers.h"

using namespace Qt::StringLiterals;

void QuizAnimeSearch::setManga(bool manga)
{
    // exchange returns the old value, so results are cleared only when the switch really changes.
    if (std::exchange(m_manga, manga) != manga)
        clear();
}

QuizAnimeScope QuizAnimeSearch::scope() const
{
    // A question about a character searches characters whatever the manga switch says.
    const auto kind = question() ? question()->data().module.as<QuizAnimeKind>() : std::nullopt;
    return kind && character(*kind) ? QuizAnimeScope::character
           : m_manga                ? QuizAnimeScope::manga
                                    : QuizAnimeScope::anime;
}

QString QuizAnimeSearch::scopeName() const { return label(scope()); }

QCoro::Task<CatalogResult<QList<CatalogResultRow>>> QuizAnimeSearch::find(QString text, std::stop_token stopped)
{
    auto searching = searchAnime(text, scope(), stopped);
    const auto hits = co_await searching;
    QList<CatalogResultRow> rows;
    // Checked before any member is written, so a stopped search can't overwrite the hits or the
    // failure flag of a later one.
    if (stopped.stop_requested())
        co_return rows;
    m_failed = !hits;
    if (!hits)
        co_return tl::unexpected(hits.error());
    m_hits = *hits;
    // One row per hit in the same order; skipping or sorting rows here would make take pick the
    // wrong hit.
    for (const QuizAnimeHit& hit : m_hits)
        rows.append({hit.title, noteOf({hit.note, hit.year ? QString::number(*hit.year) : QString(),
                                        hit.score ? u"★ "_s + numberText(*hit.score, 3) : QString()})});
    co_return rows;
}

QCoro::Task<QString> QuizAnimeSearch::take(int result, std::stop_token)
{
    const QuizAnimeHit hit = m_hits[result];
    // "Family, Given" is split, reversed and joined to "Given Family". The hit keeps the
    // catalogue's spelling, which selectAnime can then accept as an alternative. Titles of shows
    // keep their commas.
    QStringList names = hit.title.split(u", "_s); // the catalogue puts a character's family first
    std::reverse(names.begin(), names.end());
    select(scope() == QuizAnimeScope::character ? names.join(u' ') : hit.title, hit);
    co_return QString();
}

QString QuizAnimeSearch::explain(std::optional<CatalogProblem> problem) const
{
    return problem ? u"Suche nicht verfügbar. Erneut versuchen oder manuell übernehmen."_s
                   : u"Kein Treffer. Schreibweise ändern oder manuell übernehmen."_s;
}

void QuizAnimeSearch::takeTyped()
{
    if (query().trimmed().isEmpty())
        return;
    // Without a hit, the question loses its former entry and its retrieval time.
    select(query().trimmed(), {});
    clear();
    emit taken();
}

void QuizAnimeSearch::select(const QString& title, const std::optional<QuizAnimeHit>& hit)
{
    // The lambda refers to the arguments of this call, so it may run only before select returns.
    if (question())
        question()->edit([&, now = m_surroundings->now()](CreatorQuestion& question) {
            selectAnime(question, title, scope(), hit, now);
        });
}
