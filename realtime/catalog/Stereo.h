#pragma once

#include "Records/Records.h"

#include <array>
#include <cstdint>
#include <variant>

/// How a molecule's groups stand in space.
namespace catalog::stereo {

enum class Center : std::uint8_t { R, S, r, s };
enum class Alkene : std::uint8_t { E, Z };

/// A piece with four different groups around it.
struct CenterMark {
    static constexpr std::string_view caseName = "center";
    std::size_t atom = 0;
    Center configuration = Center::R;
    static const records::Description<CenterMark>& description();
};

/// A double bond whose ends have two different groups each.
struct AlkeneMark {
    static constexpr std::string_view caseName = "alkene";
    std::array<std::size_t, 2> bond{};
    Alkene configuration = Alkene::E;
    static const records::Description<AlkeneMark>& description();
};

struct Descriptor : std::variant<CenterMark, AlkeneMark> {
    using variant::variant;
    static constexpr std::string_view tag = "type";
};

} // namespace catalog::stereo

template <>
struct records::Names<catalog::stereo::Center> {
    using Center = catalog::stereo::Center;
    static constexpr std::pair<Center, std::string_view> table[] = {
        {Center::R, "R"}, {Center::S, "S"}, {Center::r, "r"}, {Center::s, "s"}};
};

template <>
struct records::Names<catalog::stereo::Alkene> {
    using Alkene = catalog::stereo::Alkene;
    static constexpr std::pair<Alkene, std::string_view> table[] = {{Alkene::E, "E"}, {Alkene::Z, "Z"}};
};
