#pragma once

#include <string>
#include <string_view>

/// The SHA-256 digest in hexadecimal small letters.
std::string sha256(std::string_view bytes);
