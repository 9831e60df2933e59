#pragma once

#include "Records/Records.h"

#include <array>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

/// An identity, written in small letters with hyphens.
struct Uuid {
    std::array<std::uint8_t, 16> bytes{};

    static Uuid random();

    /// Reads any of the usual forms: with hyphens or without, in braces, as a URN, in small or capital letters.
    static std::optional<Uuid> parse(std::string_view text);

    std::string text() const;
    /// Whether a text is an identity in that one form.
    static bool is_text(std::string_view text);

    friend bool operator==(const Uuid&, const Uuid&) = default;
};

template <>
struct records::Codec<Uuid> {
    static void read(const Value& value, Uuid& into, Reader& reader);
    static void write(const Uuid& value, Writer& writer) { writer.text(value.text()); }
    static bool same(const Uuid& a, const Uuid& b) { return a == b; }
};
