#pragma once

#include "board/cards/CreatorContactFloor.h"
#include "model/ProjectFloor.h"
#include "platform/ValueAt.h"
#include "VelariUI/Motion/Durations.h"

#include <QHash>

/// The floors that are opened to the size of their editors, and how the others make room for them. A change runs by the
/// clock and starts from what is shown, so that nothing jumps when another one interrupts it.
///
/// `progress` runs from 0 to 1 while a change does. `home` is where the document has a floor. Times are seconds of
/// Surroundings::uptime.
class CreatorFloorExpansion
{
public:
    using Sizes = std::map<qint64, QSizeF>;

    static constexpr double duration = VelariDuration::expansion;
    /// How far a change has come: it is through after two thirds of its time, falls back a little and settles.
    static double blend(double progress, double rebound = 0.024);

    const Sizes& opened() const { return m_opened; }
    bool isOpened(qint64 floor) const { return m_opened.contains(floor); }
    std::optional<QSizeF> openedSize(qint64 floor) const { return valueAt(m_opened, floor); }
    std::optional<qint64> anchor() const { return m_anchor; } ///< the opened floor that stays in its place
    std::optional<double> startedAt() const { return m_startedAt; }

    /// Lets exactly these floors be opened, as far as they are there. The anchor stays in its place; without an opened
    /// one that is the floor with the smallest id. Without a time to start at, it is done at once. Floors that are new
    /// may come from an origin.
    void retarget(Sizes opened, std::optional<qint64> anchor, const QList<ProjectFloor>& floors,
                  std::optional<double> startingAt = {}, const QHash<qint64, QPointF>& origins = {});
    /// Lets a change go on later by so many seconds, in which nobody saw it.
    void postpone(double seconds);
    /// Ends a change where it leads. A change doesn't end by itself.
    void finish();

    /// The floor as it is shown, resting.
    CreatorContactFloor presentation(qint64 floor, QPointF home, double progress) const;
    /// How far it is opened, from 0 to 1.
    double amount(qint64 floor, double progress) const;
    /// How fast its edges move, from -1 (closing) to 1.
    double edgeMotion(qint64 floor, double progress) const;
    /// The size of what it shows; a closing floor keeps it to the end.
    std::optional<QSizeF> contentSize(qint64 floor) const;
    /// All that the floor covers at home and during the change.
    QRectF sweptFrame(qint64 floor, QPointF home) const;

    bool operator==(const CreatorFloorExpansion&) const = default;

private:
    struct Pose {
        QPointF center;
        QSizeF size = CreatorLayout::tileSize;
        double opening = 0;

        bool operator==(const Pose&) const = default;
    };
    static std::vector<Pose> arranged(const QList<ProjectFloor>& floors, const Sizes& opened,
                                      std::optional<qint64> anchor);
    Pose pose(qint64 floor, QPointF home, double progress) const;

    Sizes m_opened;
    std::optional<qint64> m_anchor;
    std::optional<double> m_startedAt;
    QHash<qint64, Pose> m_source;      ///< of the floors that the change moves
    QHash<qint64, Pose> m_destination; ///< of those and of all that don't rest at home
};
