#pragma once

#include "platform/Files.h"
#include "sharing/DashboardTower.h"

/// Why the web service's records of towers can't be used.
enum class SnapshotProblem {
    unreadable,     ///< no such document
    invalidResponse ///< one that contradicts itself or is too large
};
QString sentence(SnapshotProblem problem);

/// A tower that stands out among those of its author.
struct DashboardHighlight {
    QString workspaceId;
    QString versionId;
    QString title;
    QString category;
    std::optional<QString> coverImageUrl;
    std::optional<QString> coverColor;
    DashboardTower::Availability availability = DashboardTower::Availability::online;
    qint64 completedPlayCount = 0;
    qint64 ratingCount = 0;
    std::optional<double> ratingAverage;

    bool isValid() const;
    QUrl coverURL(const WebService& service = WebService::ofThisBuild()) const
    {
        return dashboardCoverURL(coverImageUrl, service);
    }

    static const records::Description<DashboardHighlight>& description();
};

/// Figures over all towers of an author.
struct DashboardSummary {
    qint64 towerCount = 0;
    qint64 completedPlayCount = 0;
    qint64 ratingCount = 0;
    qint64 ratingScale = 0;
    qint64 minimumHighlightRatings = 0; ///< fewer ratings make no tower the best rated
    std::optional<double> ratingAverage;
    std::optional<DashboardHighlight> mostPlayed;
    std::optional<DashboardHighlight> bestRated;

    bool isValid() const;

    static const records::Description<DashboardSummary>& description();
};

/// The towers that the web service keeps for an author, or a page of them.
struct DashboardSnapshot {
    static constexpr qint64 byteLimit = 8 * 1024 * 1024;
    static constexpr qsizetype longestCursor = 4000; // as a reader counts characters

    enum class Coverage { complete, partial, unknown };

    QList<DashboardTower> items;
    std::optional<DashboardSummary> summary;
    std::optional<qint64> total;
    std::optional<QString> nextCursor; ///< where the next page begins

    /// What passes is consistent: nobody has to check it again.
    static tl::expected<DashboardSnapshot, SnapshotProblem> decode(QByteArrayView document);

    bool hasNextPage() const { return nextCursor.has_value(); }
    Coverage coverage() const;
};
