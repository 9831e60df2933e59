#pragma once

#include <cstddef>
#include <string_view>

namespace directory {

/// Whether a text from a learner may stand: not blank, without control characters, of at most so many characters.
bool valid(std::string_view text, std::size_t most);

} // namespace directory
