#pragma once

#include "entry/FirstVisitEnd.h"

/// Where newcomers are in the questions of their first visit, and what they can do there: choose an activity, try its
/// example, then answer what narrows it down. What doesn't belong to the place where they are changes nothing.
struct FirstChoice {
    std::optional<FirstActivity> selected = {};
    bool showingExample = false;            ///< also while the questions are asked, which lead back to it
    QString answer = {};                    ///< that was tried in the example
    bool personalizing = false;             ///< the questions are asked
    std::optional<FirstRoute> context = {}; ///< the answer that led to the current question; none at the first
    bool browsingTopics = false;            ///< the search for a topic is open

    /// What the current question offers.
    QList<FirstRoute> options() const;

    void select(FirstActivity activity);
    void tryAnswer(FirstActivity activity, const QString& text);
    void proceed(FirstActivity activity);

    /// One step back. False at the beginning, where one can only leave.
    bool goBack();
    /// Gives the end of the visit when the answer was the last one.
    std::optional<FirstVisitEnd> pick(FirstRoute route);
    /// A topic that newcomers name themselves.
    std::optional<FirstVisitEnd> create(const QString& title) const;
    FirstVisitEnd skip() const;

    friend bool operator==(const FirstChoice&, const FirstChoice&) = default;
};
