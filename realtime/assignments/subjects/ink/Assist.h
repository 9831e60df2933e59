#pragma once

#include "realtime/assignments/subjects/Ink.h"
#include "realtime/assignments/subjects/ink/Input.h"

#include <optional>
#include <string>

/// Straightening a freehand line while the pen rests at its end.
namespace assignments::subjects::ink {

enum class Action { preview, accept, undo, reject, cancel };

struct InkAssist {
    std::optional<std::uint32_t> hold_ms; ///< how long the pen has to rest; half a second if not said
    static const records::Description<InkAssist>& description();
};

struct Gesture {
    Input input = Input::mouse;
    std::vector<std::array<std::uint32_t, 3>> samples; ///< x, y and the time in milliseconds
    std::uint32_t now_ms = 0;
    Action action = Action::preview;
    static const records::Description<Gesture>& description();
};

struct Assisted {
    std::optional<bool> correct; ///< always nothing: a line is no answer
    std::string state;
    Stroke points;              ///< what is to be seen now
    std::optional<Stroke> undo; ///< the stroke as it was drawn, where a line stands in its place
    std::string feedback;
    static const records::Description<Assisted>& description();
};

/// Nothing for samples that can't come from one stroke.
std::optional<Assisted> assist(const InkAssist& wanted, const Gesture& gesture);

} // namespace assignments::subjects::ink

template <>
struct records::Names<assignments::subjects::ink::Action> {
    using Action = assignments::subjects::ink::Action;
    static constexpr std::pair<Action, std::string_view> table[] = {{Action::preview, "preview"},
                                                                    {Action::accept, "accept"},
                                                                    {Action::undo, "undo"},
                                                                    {Action::reject, "reject"},
                                                                    {Action::cancel, "cancel"}};
};
