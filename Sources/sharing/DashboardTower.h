#pragma once

#include "dashboard/DashboardCover.h"
#include "model/StudioMode.h"
#include "platform/RecordTypes.h"
#include "sharing/TowerCover.h"

/// A moment as the web service writes it: "2026-02-12T08:30:00Z".
struct InternetMoment {
    QDateTime time;
};

template <>
struct records::Codec<InternetMoment> {
    static void read(const Value& value, InternetMoment& into, Reader& reader);
    static void write(const InternetMoment& value, Writer& writer);
    static bool same(const InternetMoment& a, const InternetMoment& b) { return a.time == b.time; }
};

/// A quiz that its author keeps on the web service. The names are the service's own.
struct DashboardTower {
    enum class State { draft, changesRequired, adminRevision, inReview, live };
    enum class Availability { online, offline, deletionPending };

    struct Version {
        QString id;
        qint64 version = 0;
        static const records::Description<Version>& description();
    };
    struct Lifecycle {
        Availability availability = Availability::online;
        std::optional<bool> isLocked;
        static const records::Description<Lifecycle>& description();
    };
    struct Structure {
        qint64 stageCount = 0;
        qint64 questionCount = 0;
        static const records::Description<Structure>& description();
    };
    struct Performance {
        qint64 completedPlayCount = 0;
        qint64 playerFeedbackScale = 0;
        qint64 playerFeedbackCount = 0;
        qint64 unreadPlayerFeedbackCount = 0; ///< of these, what the author has not read
        std::optional<double> playerFeedbackAverage;
        std::optional<qint64> uniquePlayerCount;
        static const records::Description<Performance>& description();
    };
    struct Eligibility {
        bool eligible = false;
        static const records::Description<Eligibility>& description();
    };

    QString workspaceId;
    QString title;
    QString category;
    QString gameMode;
    std::optional<QString> coverImageUrl; ///< from outside: `coverURL` says whether it may be asked
    std::optional<QString> coverColor;
    InternetMoment familyUpdatedAt;
    State derivedWorkState = State::draft;
    QString displayVersionId;
    Version displayVersion; ///< the one that its author sees
    std::optional<Version> liveVersion;
    Lifecycle lifecycle;
    Structure structure;
    Performance performance;
    std::optional<Eligibility> submitEligibility;

    bool isValid() const;

    QString status() const;
    /// Nothing for a game that the studio doesn't know.
    std::optional<StudioMode> studioMode() const;

    QUrl coverURL(const WebService& service = WebService::ofThisBuild()) const
    {
        return dashboardCoverURL(coverImageUrl, service);
    }
    /// The studio's picture that stands in for the cover.
    DashboardCover motif(const WebService& service = WebService::ofThisBuild()) const;
    /// The cover to fetch; empty where the studio has it itself.
    QUrl remoteCover(const WebService& service = WebService::ofThisBuild()) const;

    static const records::Description<DashboardTower>& description();
};

template <>
struct records::Names<DashboardTower::State> {
    using State = DashboardTower::State;
    static constexpr std::pair<State, std::string_view> table[] = {
        {State::draft, "DRAFT"},
        {State::changesRequired, "CHANGES_REQUIRED"},
        {State::adminRevision, "ADMIN_REVISION"},
        {State::inReview, "IN_REVIEW"},
        {State::live, "LIVE"},
    };
};

template <>
struct records::Names<DashboardTower::Availability> {
    using Availability = DashboardTower::Availability;
    static constexpr std::pair<Availability, std::string_view> table[] = {
        {Availability::online, "ONLINE"},
        {Availability::offline, "OFFLINE"},
        {Availability::deletionPending, "DELETION_PENDING"},
    };
};

/// Whether a count survives in programs whose only numbers are reals.
bool isSafeCount(qint64 count);
/// Whether an average from 0 to 10 stands for so many ratings: without ratings there is none.
bool isRating(const std::optional<double>& average, qint64 ratings);
