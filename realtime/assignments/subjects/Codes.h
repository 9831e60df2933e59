#pragma once

#include "Records/Records.h"

#include <optional>
#include <string>
#include <vector>

namespace assignments::subjects {

/// Whether a text can name a thing in an exercise: a few letters, digits, "-" and "_".
bool is_code(std::string_view text);

/// Codes in the order that is wanted.
struct CodeOrder {
    std::vector<std::string> order;
    static const records::Description<CodeOrder>& description();
};

/// Codes as the learner arranged them.
struct Sequence {
    std::vector<std::string> order;
    static const records::Description<Sequence>& description();
};

/// Whether the learner found the order. Nothing where the two don't hold the same codes.
std::optional<bool> arrange(const CodeOrder& wanted, const Sequence& answer);

} // namespace assignments::subjects
