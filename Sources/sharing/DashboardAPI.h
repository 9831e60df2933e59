#pragma once

#include "platform/Web.h"
#include "sharing/DashboardSnapshot.h"

/// Asks the web service for the towers of the author who is signed in.
class DashboardAPI
{
public:
    enum class Problem { unauthorized };
    /// What the service answered in place of the towers.
    struct Refusal {
        int status;
        friend bool operator==(Refusal, Refusal) = default;
    };
    using Failure = std::variant<SnapshotProblem, Problem, Refusal, WebProblem, Cancelled>;
    template <class T>
    using Result = QCoro::Task<tl::expected<T, Failure>>;

    /// `authenticatedSession` signs in by itself and outlives the requests.
    explicit DashboardAPI(QNetworkAccessManager& authenticatedSession,
                          QUrl endpoint = WebService::ofThisBuild().address(QStringLiteral("/api/tower/creator-workspace")))
        : m_session(&authenticatedSession), m_endpoint(std::move(endpoint))
    {
    }

    /// A page of towers: the first one, or the one after a cursor that a page gave.
    Result<DashboardSnapshot> page(std::optional<QString> after, std::stop_token stopped) const;
    Result<DashboardSummary> summary(std::stop_token stopped) const;

private:
    static Result<DashboardSnapshot> get(QNetworkAccessManager* session, QUrl address, std::stop_token stopped);

    QNetworkAccessManager* m_session;
    QUrl m_endpoint;
};
QString sentence(DashboardAPI::Problem problem);
QString sentence(DashboardAPI::Refusal refusal);
