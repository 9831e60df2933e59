#pragma once

#include "Records/Description.h"
#include "Records/Standard.h"

#include <span>
#include <string>
#include <variant>
#include <vector>

namespace records {

/// A choice that is one object: the member `tag` holds the case's name, beside the members of the case's own record.
///
///     struct Action : std::variant<Resume, Help> {
///         using variant::variant;
///         static constexpr std::string_view tag = "op";
///     };
template <class T>
concept Tagged = requires
{
    T::tag;
};

template <Tagged T>
struct Codec<T> {
    static void read(const Value& value, T& into, Reader& reader)
    {
        std::string name;
        reader.expect(value, Kind::object);
        reader.member(value, T::tag, name);
        std::vector<Member> others;
        for (const Member& member : value.members())
            if (member.key != T::tag)
                others.push_back(member);
        if (!readCase(name, Value(std::span<const Member>(others)), into, reader))
            reader.refuse("unknown " + std::string(T::tag) + " \"" + name + "\"");
    }
    static void write(const T& value, Writer& writer)
    {
        const auto writeCase = [&]<class Case>(const Case& held) {
            Case::description().write(held, writer, {T::tag, Case::caseName});
        };
        std::visit(writeCase, value);
    }
    static bool same(const T& a, const T& b)
    {
        const auto sameCase = [&]<class Case>(const Case& held) { return Codec<Case>::same(held, std::get<Case>(b)); };
        return a.index() == b.index() && std::visit(sameCase, a);
    }

private:
    template <class... Cases>
    static bool readCase(std::string_view name, const Value& value, std::variant<Cases...>& into, Reader& reader)
    {
        return ((name == Cases::caseName && (reader.read(value, into.template emplace<Cases>()), true)) || ...);
    }
};

} // namespace records
