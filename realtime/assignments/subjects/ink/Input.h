/*
 * Lists the three devices a drawing can come from and ties each to the text that stands for it in
 * a record.
 */
#pragma once

#include "Records/Names.h"

namespace assignments::subjects::ink {

/// What the learner draws with.
enum class Input { mouse, stylus, touch };

} // namespace assignments::subjects::ink

template <>
struct records::Names<assignments::subjects::ink::Input> {
    using Input = assignments::subjects::ink::Input;
    static constexpr std::pair<Input, std::string_view> table[] = {
        {Input::mouse, "mouse"}, {Input::stylus, "stylus"}, {Input::touch, "touch"}};
};
