#pragma once

#include <string_view>

namespace assignments::catalog {

/// The family that a kind of question belongs to, or an empty text for an unknown kind.
std::string_view family_of(std::string_view kind);

} // namespace assignments::catalog
