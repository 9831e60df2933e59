#pragma once

#include "Records/Reader.h"
#include "Records/Writer.h"

#include <array>
#include <iterator>
#include <optional>
#include <string_view>
#include <type_traits>
#include <utility>

namespace records {

/// The texts under which an enumeration is stored:
///
///     template <>
///     struct records::Names<StudioMode> {
///         static constexpr std::pair<StudioMode, std::string_view> table[] = {{StudioMode::classic, "Quiz"}, …};
///     };
template <class Enum>
struct Names;

template <class Enum>
concept Named = std::is_enum_v<Enum> && requires { Names<Enum>::table; };

template <Named Enum>
constexpr std::string_view nameOf(Enum value)
{
    for (const auto& entry : Names<Enum>::table)
        if (entry.first == value)
            return entry.second;
    return {};
}

template <Named Enum>
constexpr std::optional<Enum> named(std::string_view name)
{
    for (const auto& entry : Names<Enum>::table)
        if (entry.second == name)
            return entry.first;
    return std::nullopt;
}

/// All values in the order of the table, which is the order in which people see them listed.
template <Named Enum>
constexpr auto allCases = [] {
    std::array<Enum, std::size(Names<Enum>::table)> cases{};
    for (std::size_t i = 0; i < cases.size(); ++i)
        cases[i] = Names<Enum>::table[i].first;
    return cases;
}();

template <Named Enum>
struct Codec<Enum> {
    static void read(const Value& value, Enum& into, Reader& reader)
    {
        reader.expect(value, Kind::text);
        const auto found = named<Enum>(value.text());
        if (!found)
            reader.refuse("unknown value \"" + std::string(value.text()) + "\"");
        into = *found;
    }
    static void write(Enum value, Writer& writer)
    {
        const std::string_view name = nameOf(value);
        if (!name.data())
            writer.refuse("no such value");
        writer.text(name);
    }
    static bool same(Enum a, Enum b) { return a == b; }
};

} // namespace records
