#pragma once

#include <QRectF>

#include <optional>

/// Where the window stands: around the entry panel it is small and grows while the panel is open. Elsewhere it stands as
/// the user left it, and practice takes the whole screen.
class StudioWindowFrame
{
public:
    struct Stage {
        bool welcomeOnly = false; ///< there is nothing but the entry panel
        bool expanded = false;    ///< which has opened
        bool study = false;       ///< the user practises
    };

    /// The frame that the window takes when this stage follows. `room` is what the screen has for windows.
    QRectF follow(const Stage& next, QRectF frame, const QRectF& room);

private:
    QRectF entered(const QRectF& frame);
    QRectF left(const QRectF& frame, const QRectF& room);
    QRectF visited(const QRectF& frame, const QRectF& room);

    Stage m_stage;
    std::optional<QRectF> m_working;  ///< before the window became small
    std::optional<QSizeF> m_welcome;  ///< before the panel opened
    bool m_stays = false;             ///< the window doesn't go back to where it was before it became small
};
