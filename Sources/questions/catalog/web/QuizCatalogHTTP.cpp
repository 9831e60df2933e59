#include "questions/catalog/web/QuizCatalogHTTP.h"

#include "platform/Web.h"
#include "questions/catalog/web/CatalogPlaces.h"

#include <QCoroSignal>
#include <QCoroTimer>

#include <QCoreApplication>
#include <QScopeGuard>
#include <QTimer>

using namespace std::chrono_literals;

namespace {

constexpr qint64 largestAnswer = 5 << 20; // bytes
constexpr int mostRemembered = 50;
constexpr int mostAtOnce = 2;    // requests to one server
constexpr auto interval = 400ms; // between two requests to the server that wants it

CatalogProblem catalogProblem(const DownloadProblem& problem)
{
    if (problem == DownloadProblem(WebProblem::tooMany))
        return CatalogProblem::limited;
    return problem == DownloadProblem(WebProblem::untrusted) ? CatalogProblem::untrusted : CatalogProblem::unavailable;
}

} // namespace

QString sentence(CatalogProblem problem)
{
    switch (problem) {
    case CatalogProblem::limited: return QStringLiteral("Zu viele Anfragen. Bitte in einer Minute erneut suchen.");
    case CatalogProblem::untrusted: return sentence(WebProblem::untrusted);
    case CatalogProblem::unavailable: break;
    }
    return QStringLiteral("Katalog nicht erreichbar. Erneut suchen oder manuell eintragen.");
}

QuizCatalogHTTP& QuizCatalogHTTP::shared()
{
    static QuizCatalogHTTP* client = nullptr;
    if (!client) {
        client = new QuizCatalogHTTP;
        qAddPostRoutine([] { delete std::exchange(client, nullptr); }); // while there still is an application
    }
    return *client;
}

/// Returns when it may be asked.
QCoro::Task<> QuizCatalogHTTP::takeTurn(QUrl url)
{
    while (m_asking.value(url.host()) >= mostAtOnce) {
        auto answer = qCoro(this, &QuizCatalogHTTP::answered);
        co_await answer;
    }
    ++m_asking[url.host()];
    if (url.host() != CatalogPlaces::current().jikan.host())
        co_return;
    // Taken before the wait, so that others who come meanwhile wait for a later one.
    const auto wait = std::chrono::milliseconds(m_next.remainingTime());
    m_next.setRemainingTime(wait + interval);
    if (wait <= 0ms)
        co_return;
    QTimer timer;
    timer.setSingleShot(true);
    timer.setTimerType(Qt::PreciseTimer);
    timer.start(wait);
    co_await timer;
}

QCoro::Task<CatalogResult<QByteArray>> QuizCatalogHTTP::ask(QUrl url, std::stop_token stopped)
{
    if (const QByteArray* known = m_answers.object(url))
        co_return *known;
    auto waiting = takeTurn(url);
    co_await waiting;
    const auto done = qScopeGuard([this, &url] {
        --m_asking[url.host()];
        emit answered();
    });
    if (stopped.stop_requested())
        co_return tl::unexpected(CatalogProblem::unavailable);

    QByteArray bytes;
    const auto take = [&bytes](const QByteArray& part) {
        bytes += part;
        return FileResult<void>();
    };
    auto loading = download(url, {largestAnswer, 10s, 6s}, take, stopped, &m_network);
    const auto loaded = co_await loading;
    if (!loaded)
        co_return tl::unexpected(catalogProblem(loaded.error()));
    m_answers.insert(url, new QByteArray(bytes), std::max(int(bytes.size()), largestCache / mostRemembered));
    co_return bytes;
}

QCoro::Task<CatalogResult<QString>> QuizCatalogHTTP::html(QUrl url, std::stop_token stopped)
{
    auto asking = ask(url, stopped);
    const CatalogResult<QByteArray> page = co_await asking;
    co_return page.map([](const QByteArray& bytes) { return QString::fromUtf8(bytes); });
}
