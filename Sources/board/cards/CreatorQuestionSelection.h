#pragma once

#include <QRectF>

#include <functional>
#include <optional>
#include <set>

/// The single questions that the author has picked to bundle them.
struct CreatorQuestionSelection {
    bool active = false; ///< questions can be picked
    std::set<qint64> ids;
    std::optional<QRectF> rect; ///< the frame that is being dragged, in the view

    bool canGroup() const { return active && ids.size() > 1 && !rect; }

    void begin() { active = true; }
    void toggle(qint64 question);
    /// The frame has moved, or was let go. Then it replaces what was picked before by the questions in it.
    void update(const QRectF& frame, bool finished, const std::function<std::set<qint64>(const QRectF&)>& questionsIn);

    bool operator==(const CreatorQuestionSelection&) const = default;
};
