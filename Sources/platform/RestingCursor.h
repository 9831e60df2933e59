#pragma once

#include "platform/RestingHands.h"

/// Lets the cursor in a text stand still once nobody has typed or clicked for a while. Each time it blinks, the studio
/// wakes up and draws, all night long if somebody leaves a question open.
class RestingCursor
{
public:
    explicit RestingCursor(std::chrono::milliseconds patience = std::chrono::seconds(10));

private:
    RestingHands m_hands;
    int m_blinking = 0; ///< as the desktop wants it, while it rests
};
