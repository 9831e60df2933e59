#pragma once

#include "entry/FirstRoute.h"

/// With what newcomers leave the questions of their first visit.
struct FirstVisitEnd {
    Q_GADGET

public:
    std::optional<FirstRoute> route = {}; ///< none: they skipped the questions
    QString customTitle = {};             ///< of an own topic

    /// Whether a visit can end so: with a last answer, and an own topic has a title.
    bool possible() const
    {
        return !route || (isFinal(*route) && (*route != FirstRoute::custom || ::customTitle(customTitle)));
    }

    friend bool operator==(const FirstVisitEnd&, const FirstVisitEnd&) = default;
};
