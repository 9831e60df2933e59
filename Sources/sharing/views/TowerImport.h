#pragma once

#include "dashboard/DashboardState.h"
#include "sharing/DashboardSnapshot.h"

#include <QtQml/qqml.h>

/// A tower of the web service as views show it.
struct TowerEntry {
    Q_GADGET
    Q_PROPERTY(QString id MEMBER id CONSTANT)
    Q_PROPERTY(QString title MEMBER title CONSTANT)
    Q_PROPERTY(QString mode MEMBER mode CONSTANT)           ///< by its name; empty for one that the studio doesn't know
    Q_PROPERTY(QString version MEMBER version CONSTANT)     ///< and what has become of it
    Q_PROPERTY(QString summary MEMBER summary CONSTANT)     ///< the same where there is room for one line
    Q_PROPERTY(QString published MEMBER published CONSTANT) ///< another version, if that is the one in use
    Q_PROPERTY(bool locked MEMBER locked CONSTANT)
    Q_PROPERTY(QString eligibility MEMBER eligibility CONSTANT) ///< whether a draft can be handed in
    Q_PROPERTY(bool eligible MEMBER eligible CONSTANT)
    Q_PROPERTY(QString content MEMBER content CONSTANT)
    Q_PROPERTY(QStringList plays MEMBER plays CONSTANT)
    Q_PROPERTY(QString rating MEMBER rating CONSTANT)
    Q_PROPERTY(QString ratings MEMBER ratings CONSTANT)
    Q_PROPERTY(QUrl motif MEMBER motif CONSTANT) ///< the studio's picture, as long as there is no other
    Q_PROPERTY(QUrl cover MEMBER cover CONSTANT) ///< on the web

public:
    explicit TowerEntry(const DashboardTower& tower);
    TowerEntry() = default;

    QString id, title, mode, version, summary, published, eligibility, content, rating, ratings;
    QStringList plays;
    QUrl motif, cover;
    bool locked = false, eligible = false;

    friend bool operator==(const TowerEntry&, const TowerEntry&) = default;
};

/// "8,0 / 10"
QString ratingText(const std::optional<double>& average);

/// The towers that the user of a dashboard has taken over from the web service. They are kept as long as the dashboard
/// is, and never stored.
class TowerImport : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("TowerImports.of(dashboard) has it.")
    Q_PROPERTY(bool loaded READ loaded NOTIFY changed)
    Q_PROPERTY(QString gap READ gap NOTIFY changed) ///< says that there are more towers; empty when these are all
    Q_PROPERTY(bool summarized READ summarized NOTIFY changed)
    Q_PROPERTY(QString rating READ rating NOTIFY changed)
    Q_PROPERTY(QList<double> figures READ figures NOTIFY changed) ///< ratings, completed plays, towers
    Q_PROPERTY(QString mostPlayed READ mostPlayed NOTIFY changed)
    Q_PROPERTY(QString bestRated READ bestRated NOTIFY changed)

public:
    /// The dashboard's own, which lives as long as it.
    static TowerImport& of(DashboardState& dashboard);

    bool loaded() const { return m_snapshot.has_value(); }
    QList<TowerEntry> towers() const; ///< TowerList shows them
    QString gap() const;
    bool summarized() const { return m_snapshot && m_snapshot->summary; }
    QString rating() const { return ratingText(summary().ratingAverage); }
    QList<double> figures() const;
    QString mostPlayed() const { return summary().mostPlayed.value_or(DashboardHighlight()).title; }
    QString bestRated() const { return summary().bestRated.value_or(DashboardHighlight()).title; }

    /// A file that is chosen later counts, however long an earlier one takes. What fails is told by the dashboard.
    Q_INVOKABLE void read(const QUrl& file);
    Q_INVOKABLE void remove();

signals:
    void changed();

private:
    explicit TowerImport(DashboardState& dashboard) : QObject(&dashboard), m_dashboard(dashboard) {}
    DashboardSummary summary() const { return summarized() ? *m_snapshot->summary : DashboardSummary(); }
    QCoro::Task<> take(QUrl file, int import);

    DashboardState& m_dashboard;
    std::optional<DashboardSnapshot> m_snapshot;
    int m_import = 0; ///< the latest one
};

/// `TowerImports.of(dashboard)`
class TowerImports : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    Q_INVOKABLE static TowerImport* of(DashboardState* dashboard)
    {
        return dashboard ? &TowerImport::of(*dashboard) : nullptr;
    }
};
