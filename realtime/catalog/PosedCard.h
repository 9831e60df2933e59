#pragma once

#include "realtime/catalog/Assistance.h"
#include "realtime/catalog/Lesson.h"

namespace catalog::card_journey {

/// A card of a lesson, or its check card, and the help that goes with it.
struct PosedCard {
    const Lesson& lesson;
    std::size_t position = 0;
    bool probe = false;

    const Card& card() const;
    const Plan* plan() const; ///< null where the lesson has no guidance for it

    assistance::Kinds offered() const;
    bool offers(assistance::Kind kind) const;
    assistance::Aid aid(assistance::Kind kind) const;

    /// Whether this help of a learner's own card is nothing but white space. It isn't offered now, but once was, and
    /// journeys stored then go on.
    bool was_blank(assistance::Kind kind) const;
};

} // namespace catalog::card_journey
