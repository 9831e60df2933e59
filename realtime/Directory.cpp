/*
 * Judges a text by its decoded characters, not its bytes.
 */
#include "realtime/Directory.h"

#include "SceneCore/text.h"

#include <algorithm>

namespace directory {

namespace {

// Tab and line feed count too, so a valid text has one line.
bool is_control(char32_t scalar) { return scalar < 0x20 || (scalar >= 0x7f && scalar < 0xa0); }

} // namespace

bool valid(std::string_view text, std::size_t most)
{
    const auto scalars = text::scalars(text);
    return scalars && scalars->size() <= most && std::none_of(scalars->begin(), scalars->end(), is_control)
           && !text::blank(text);
}

} // namespace directory
