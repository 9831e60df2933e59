#pragma once

#include "realtime/catalog/HelpKind.h"

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace catalog {

struct Card {
    std::string prompt;
    std::string answer;
    std::string hint;
};

namespace card_journey {

/// A wrong answer that tells what went wrong.
struct Mistake {
    std::string id;
    std::string answer;
    std::string feedback;
    bool probe = false; ///< made on the check card
};

/// A number line from 0 to a maximum, with a marked section.
struct Graphic {
    std::int32_t start = 0;
    std::int32_t end = 0;
    std::int32_t maximum = 0;
};

/// What helps with one card.
struct Plan {
    std::string basics;
    std::vector<std::string> solution; ///< step by step
    std::optional<Graphic> graphic;
    /// The kinds of help on offer, in this order.
    assistance::Kinds order{assistance::Kind::basics, assistance::Kind::solution};
    std::vector<Mistake> mistakes;
    std::optional<Card> probe; ///< another card of the same kind, to check whether the first was understood
};

} // namespace card_journey

struct Lesson {
    std::string id;
    std::string topic;
    std::string explanation;
    std::vector<Card> cards;
    std::vector<card_journey::Plan> guidance; ///< one for each card, or none at all
    bool personal = false;                    ///< made by the learner: its answers are words
};

/// The lesson that isn't learned card by card but runs as a journey of its own.
constexpr std::string_view fraction_lesson = "de.mathematik.brueche";

/// The built-in lesson with this id, or null.
const Lesson* by_id(std::string_view id);

/// The built-in lessons as a list of {"id", "title"}, in the order of their titles.
const std::string& learning_topics();

} // namespace catalog
