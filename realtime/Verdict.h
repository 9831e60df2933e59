#pragma once

#include "Records/Records.h"

#include <optional>
#include <string>

/// What a checker says of an answer.
struct Verdict {
    std::optional<bool> correct; ///< nothing: a person must judge, or the learner look again
    std::string feedback;        ///< a code that the studio puts into words
    friend bool operator==(const Verdict& a, const Verdict& b) { return records::same(a, b); }
    static const records::Description<Verdict>& description();
};
