/*
 * Runs a catalogue search in two steps that share one task: search() fills the rows through
 * find(), and choose() hands the place of one row to take(). Neither starts while the other is
 * under way, and both end in finish(), which frees the task and sets the message.
 */
#include "questions/catalog/views/CatalogSearch.h"

void CatalogSearch::setQuery(const QString& query)
{
    if (m_query == query)
        return;
    m_query = query;
    clear(); // also what is under way: it was asked for something else
    emit queryChanged();
}

void CatalogSearch::clear()
{
    show({});
    finish({});
}

QString CatalogSearch::explain(std::optional<CatalogProblem> problem) const
{
    return problem ? sentence(*problem) : QStringLiteral("Kein passender Treffer. Versuche einen anderen Suchbegriff.");
}

void CatalogSearch::search()
{
    const QString text = m_query.trimmed();
    if (busy() || text.isEmpty())
        return;
    show({});
    m_message.clear();
    m_work.start(-1, [this, text](std::stop_token stopped) -> QCoro::Task<> {
        auto finding = find(text, stopped);
        const CatalogResult<QList<CatalogResultRow>> found = co_await finding;
        // Whoever stopped this may have started something newer, which finish() would cancel.
        if (stopped.stop_requested())
            co_return;
        show(found.value_or(QList<CatalogResultRow>()));
        finish(!found ? explain(found.error()) : found->isEmpty() ? explain({}) : QString());
    });
    emit changed();
}

void CatalogSearch::choose(int result)
{
    if (busy() || result < 0 || result >= m_results.size())
        return;
    m_message.clear();
    m_chosen = result;
    m_work.start(result, [this, result](std::stop_token stopped) -> QCoro::Task<> {
        auto taking = take(result, stopped);
        const QString problem = co_await taking;
        if (stopped.stop_requested())
            co_return;
        // Comes before the signal, so that whoever hears taken() finds the search no longer busy.
        finish(problem);
        if (problem.isEmpty())
            emit taken();
    });
    emit changed();
}

// Work under way has already emptied the message, so it ends without one; when nothing runs, the
// last message stays.
void CatalogSearch::cancel() { finish(m_message); }

void CatalogSearch::show(const QList<CatalogResultRow>& results)
{
    // Only going from empty to empty is kept quiet; the same rows shown again are still announced.
    const bool same = results.isEmpty() && m_results.isEmpty();
    m_results = results;
    if (!same)
        emit resultsChanged();
}

void CatalogSearch::finish(const QString& message)
{
    m_work.cancel();
    m_chosen = -1;
    m_message = message;
    emit changed();
}
