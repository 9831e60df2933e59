#pragma once

/// What the screens of the entry agree upon.
namespace StudioEntryPolicy {

constexpr double compactWindowWidth = 880; ///< in a narrower window the entry panel puts its parts below each other

/// Whether the way in is taken without animations.
constexpr bool direct(bool reducedMotion, bool screenReader) { return reducedMotion || screenReader; }

/// Whether the choice of a project's mode takes no input: one was chosen, or the screen is still appearing.
constexpr bool choicesDisabled(bool direct, bool emerging, bool selected) { return selected || (emerging && !direct); }

} // namespace StudioEntryPolicy
