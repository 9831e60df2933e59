#pragma once

#include "Records/Value.h"

#include <optional>
#include <string>
#include <system_error>

namespace assignments::subjects {

/// Hands an answer to the checker that the "kind" in `spec` names, and gives its reply as JSON. Nothing where the kind is
/// unknown or the checker refuses.
std::optional<std::string> dispatch(const records::Value& spec, const records::Value& answer);

/// The reply to one sketch request: null for everything but a handwritten formula or an expression to plot.
std::string sketch(std::string_view request);

/// Answers the request on standard input.
std::error_code sketch_stdin();

} // namespace assignments::subjects
