#pragma once

#include "platform/Tasks.h"
#include "Records/Records.h"

#include <tl/expected.hpp>

#include <QCache>
#include <QDeadlineTimer>
#include <QHash>
#include <QNetworkAccessManager>
#include <QtConcurrentRun>
#include <QUrl>

/// Why a catalogue gave nothing.
enum class CatalogProblem {
    unavailable, ///< nobody answered, or nothing that can be read
    untrusted,   ///< it can't show who it is
    limited      ///< it was asked too often
};
QString sentence(CatalogProblem problem);
template <class T>
using CatalogResult = tl::expected<T, CatalogProblem>;

/// Asks public catalogues on the web, without being a burden to them: it remembers what it was told, has no more than
/// two requests to a server under way, and leaves the one that wants it time between them.
///
///     auto asking = QuizCatalogHTTP::shared().get<Answer>(address, stopped);
///     const CatalogResult<Answer> answer = co_await asking;
///
/// What comes of a request that was stopped means nothing.
class QuizCatalogHTTP : public QObject
{
    Q_OBJECT

public:
    using QObject::QObject;

    /// Lives as long as the program does.
    static QuizCatalogHTTP& shared();

    /// What a catalogue answers as JSON. Members that the record doesn't name are ignored.
    template <class T>
    QCoro::Task<CatalogResult<T>> get(QUrl url, std::stop_token stopped = {})
    {
        for (const bool remembered : {m_answers.contains(url), false}) {
            auto asking = ask(url, stopped);
            const CatalogResult<QByteArray> bytes = co_await asking;
            if (!bytes)
                co_return tl::unexpected(bytes.error());
            const auto reading = QtConcurrent::run([bytes = *bytes] {
                return records::read<T>(std::string_view(bytes.constData(), std::size_t(bytes.size())));
            });
            auto answer = co_await reading;
            if (answer)
                co_return std::move(*answer);
            m_answers.remove(url);
            if (!remembered) // else it was remembered as something else
                break;
        }
        co_return tl::unexpected(CatalogProblem::unavailable);
    }
    /// A page as text.
    QCoro::Task<CatalogResult<QString>> html(QUrl url, std::stop_token stopped = {});

signals:
    void answered();

private:
    QCoro::Task<CatalogResult<QByteArray>> ask(QUrl url, std::stop_token stopped);
    QCoro::Task<> takeTurn(QUrl url);

    QNetworkAccessManager m_network;
    QCache<QUrl, QByteArray> m_answers{largestCache};
    QHash<QString, int> m_asking; ///< requests under way, by server
    QDeadlineTimer m_next;        ///< when the server that wants time may be asked again

    static constexpr int largestCache = 10 << 20; // bytes
};
