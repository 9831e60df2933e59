/*
 * Computes the window's next frame from the change between two stages. `follow` keeps the last
 * stage and passes the frame through `entered`, `left` and `visited`, which remember earlier sizes
 * to restore them later. A set `m_working` means that the window is in its small state.
 */
#include "app/StudioWindowFrame.h"

#include "entry/StudioEntryPolicy.h"

#include <algorithm>

namespace {

constexpr double widestWelcome = 1141.4772727272727;
constexpr double welcomeHeight = 0.65; ///< of the width
constexpr double mostGrowth = 1.35;

QRectF resized(const QRectF& frame, const QSizeF& size)
{
    QRectF changed(QPointF(), size);
    changed.moveCenter(frame.center());
    return changed;
}

/// Moved so that no edge lies outside, as far as it fits.
QRectF within(QRectF frame, const QRectF& room)
{
    // In a frame wider than the room the left edge wins and the right one sticks out.
    frame.moveLeft(std::max(room.left(), std::min(frame.left(), room.right() - frame.width())));
    frame.moveTop(std::max(room.top(), std::min(frame.top(), room.bottom() - frame.height())));
    return frame;
}

} // namespace

QRectF StudioWindowFrame::follow(const Stage& next, QRectF frame, const QRectF& room)
{
    // Replaced first, because the helpers below read the new stage from `m_stage`.
    const Stage before = std::exchange(m_stage, next);
    m_stays = m_stays || (before.welcomeOnly && !next.welcomeOnly && before.expanded);

    if (next.welcomeOnly && !m_working)
        frame = entered(frame);
    if (!next.welcomeOnly && m_working)
        frame = left(frame, room);
    if (next.welcomeOnly && before.expanded != next.expanded)
        frame = visited(frame, room);
    if (next.study && !before.study) {
        m_stays = true;
        frame = room;
    }
    return frame;
}

QRectF StudioWindowFrame::entered(const QRectF& frame)
{
    m_working = frame;
    m_stays = false; // what was practised before doesn't count any more
    // A frame of 1600 by 1000 becomes about 1141 by 742, while one of 800 by 500 keeps its size,
    // as 500 is below 520.
    const double width = std::min(frame.width(), widestWelcome);
    return resized(frame, {width, std::min(frame.height(), width * welcomeHeight)});
}

QRectF StudioWindowFrame::left(const QRectF& frame, const QRectF& room)
{
    const QRectF working = *std::exchange(m_working, std::nullopt);
    m_welcome.reset();
    const bool stays = std::exchange(m_stays, false);
    if (m_stage.study)
        return room;
    return stays ? frame : working;
}

/// The panel opens or closes.
QRectF StudioWindowFrame::visited(const QRectF& frame, const QRectF& room)
{
    if (!m_stage.expanded) {
        const auto size = std::exchange(m_welcome, std::nullopt);
        return size ? within(resized(frame, *size), room) : frame;
    }
    if (frame.width() < StudioEntryPolicy::compactWindowWidth)
        return frame;
    m_welcome = frame.size();
    // A room of 1920 by 1080 lets a frame of 1600 by 1000 grow by 1.08. The lower bound keeps one
    // that is larger than the room from shrinking.
    const double growth =
        std::clamp(std::min(room.width() / frame.width(), room.height() / frame.height()), 1.0, mostGrowth);
    return within(resized(frame, frame.size() * growth), room);
}
