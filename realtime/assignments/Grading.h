#pragma once

#include <cstdint>
#include <optional>
#include <set>
#include <span>
#include <string>
#include <variant>
#include <vector>

/// Answer keys that travel with a question, so that it can be graded without the web service.
namespace assignments::grading {

/// What the learner sees of a question, as far as grading needs it. A text is empty where it is missing.
struct Public {
    std::string kind;
    std::string family;
    std::string math_mode;
    std::optional<std::pair<double, double>> range; ///< the ends of a slider, the lower one first
    bool slider = false;                            ///< whether the description speaks of a slider at all
    bool crosswords = false;
};

/// The question's own choices and solution are the key.
struct Choice {
};

struct Exact {
    static constexpr std::string_view caseName = "Exact";
    std::vector<std::string> answers;
    bool order_free = false;
};

struct Words {
    static constexpr std::string_view caseName = "Words";
    std::vector<std::vector<std::string>> groups; ///< for each blank the answers that count
    bool case_sensitive = false;
    bool fold = false; ///< whether accents count for nothing
    std::uint8_t typos = 0;
};

struct Target {
    double value = 0;
    std::optional<std::uint8_t> percent; ///< the tolerance in percent of the value; without it the margin holds
    double margin = 0;
};

struct Numbers {
    static constexpr std::string_view caseName = "Numbers";
    std::vector<Target> targets;
};

struct Scale {
    static constexpr std::string_view caseName = "Scale";
    double value = 0;
    std::uint8_t percent = 0;
};

struct Spot {
    static constexpr std::string_view caseName = "Spot";
    struct Circle {
        double x = 0;
        double y = 0;
        double radius = 0;
    };
    std::vector<Circle> circles; ///< in sizes of the picture
};

using Key = std::variant<Choice, Exact, Words, Numbers, Scale, Spot>;

struct Structured {
    Public shown;
    std::set<std::string> media; ///< SHA-256 digests
    Key key;

    bool valid_key() const;
    /// Whether the answers are right, or nothing where they can't be graded.
    std::optional<bool> grade(std::span<const std::string> answers) const;
};

/// Whether a text holds more than white space and is no longer than an answer may be.
bool acceptable(std::string_view text);

/// A typed number, with a point or a comma.
std::optional<double> number(std::string_view text);

/// Whether a number can be the answer to a kind of question, right or wrong.
bool domain(std::string_view kind, double number);

} // namespace assignments::grading
