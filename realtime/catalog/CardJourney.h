#pragma once

#include "realtime/catalog/Adaptation.h"
#include "realtime/catalog/Assistance.h"
#include "realtime/catalog/Lesson.h"
#include "realtime/catalog/PosedCard.h"
#include "realtime/catalog/Progress.h"
#include "realtime/catalog/View.h"
#include "realtime/Uuid.h"

#include "Records/Records.h"

#include <cstdint>
#include <optional>
#include <set>
#include <string>
#include <utility>
#include <vector>

namespace catalog::card_journey {

/// Where a learner stands with one card.
struct Turn {
    bool retry = false; ///< after a wrong answer
    bool probe = false; ///< on the check card
    adaptation::Exposure exposure;
    std::optional<assistance::Kind> active;
    std::uint8_t misses = 0;
    static const records::Description<Turn>& description();

    journey::Step step() const;
};

/// A learner's way through the cards of a lesson, as it is stored.
struct Cards {
    static constexpr std::uint8_t newest = 1;
    std::uint8_t version = newest;
    std::string topic; ///< the lesson's id
    Uuid attempt = Uuid::random();
    std::size_t index = 0;
    std::optional<std::size_t> next_index;
    Turn turn;
    std::optional<assistance::Kind> preferred;
    std::vector<std::pair<std::size_t, Turn>> deferred; ///< cards put aside, oldest first
    std::set<std::size_t> seen;                         ///< cards whose check card was posed
    adaptation::History history;
    journey::Progress progress;
    std::optional<std::uint64_t> last_answer; ///< seconds since 1970
    std::uint8_t days = 0;                    ///< the review interval
    static const records::Description<Cards>& description();
};

/// A lesson and a learner's way through it. The cards stand in a ring. One that was answered wrong stays until it is
/// answered right; after that, and after help, a check card follows once.
class Journey
{
public:
    /// Begins at the first card.
    explicit Journey(const Lesson& lesson);
    Journey(const Lesson& lesson, Cards stored);

    /// Whether what was stored fits the lesson.
    bool valid() const;

    const Cards& stored() const { return m_cards; }
    journey::View view(std::uint64_t now) const;

    /// Sets the favourite help. False when the card doesn't offer it.
    bool prefer(std::optional<assistance::Kind> kind);
    /// False for an interval that isn't offered.
    bool schedule(std::uint8_t days);
    /// Shows help. False when the card doesn't offer it.
    bool help(assistance::Kind kind);
    /// Puts the card aside for another. False when there is no other.
    bool defer();
    /// Grades an answer and goes on. Nothing, and no change, when it can't be graded.
    std::optional<journey::Result> answer(const std::string& answer, std::uint64_t now);
    /// What to tell a learner whose answer can't be graded.
    std::string input_error() const;

private:
    PosedCard posed() const { return {m_lesson, m_cards.index, m_cards.turn.probe}; }
    bool fits(std::size_t position, const Turn& turn) const;
    void recognise(const std::string& answer, journey::Result& result);
    void advance(bool defer);
    std::optional<std::size_t> candidate() const;
    void go_to(std::size_t position);

    const Lesson& m_lesson;
    Cards m_cards;
};

} // namespace catalog::card_journey
