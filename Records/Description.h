#pragma once

#include "Records/Reader.h"
#include "Records/Writer.h"

#include <algorithm>
#include <initializer_list>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace records {

template <class Class, class Type>
Class classOfMember(Type Class::*);
template <class Class, class Type>
Type typeOfMember(Type Class::*);

template <class T>
struct IsOptional : std::false_type {
};
template <class T>
struct IsOptional<std::optional<T>> : std::true_type {
};

/// One member of a record: its key, and how it is read, written and compared.
template <class Record>
struct Field {
    std::string_view name;
    void (*read)(std::string_view name, const Value& object, Record& into, Reader& reader);
    void (*write)(std::string_view name, const Record& from, Writer& writer);
    bool (*same)(const Record& a, const Record& b);
};

/// A member under this key. It must be there, unless it is a std::optional: that one is left out when absent, and
/// both a missing member and null read as absent. In a document of an earlier version every member may be missing: it
/// keeps the value that a new record has.
template <auto Member>
auto field(std::string_view name)
{
    using Record = decltype(classOfMember(Member));
    using Type = decltype(typeOfMember(Member));
    Field<Record> field;
    field.name = name;
    field.read = [](std::string_view name, const Value& object, Record& into, Reader& reader) {
        if constexpr (IsOptional<Type>::value) {
            const Value* value = object.find(name);
            if (!value || value->isNull())
                (into.*Member).reset();
            else
                reader.readAt(name, *value, (into.*Member).emplace());
        } else if (!reader.older() || object.find(name)) {
            reader.member(object, name, into.*Member);
        }
    };
    field.write = [](std::string_view name, const Record& from, Writer& writer) {
        if constexpr (IsOptional<Type>::value) {
            if (from.*Member)
                writer.member(name, *(from.*Member));
        } else {
            writer.member(name, from.*Member);
        }
    };
    field.same = [](const Record& a, const Record& b) { return Codec<Type>::same(a.*Member, b.*Member); };
    return field;
}

/// A std::optional that is always written, as null when absent.
template <auto Member>
auto nullable(std::string_view name)
{
    using Record = decltype(classOfMember(Member));
    auto field = records::field<Member>(name);
    field.write = [](std::string_view name, const Record& from, Writer& writer) { writer.member(name, from.*Member); };
    return field;
}

/// A member that keeps the value a new record has when it is absent.
template <auto Member>
auto defaulted(std::string_view name)
{
    using Record = decltype(classOfMember(Member));
    auto field = records::field<Member>(name);
    field.read = [](std::string_view name, const Value& object, Record& into, Reader& reader) {
        if (const Value* value = object.find(name))
            reader.readAt(name, *value, into.*Member);
    };
    return field;
}

/// The version of a stored document's form, which comes first in its description. The record says which one is the
/// `newest`. Documents of a later one are refused as such, those of an earlier one become documents of the newest. Where
/// it is a std::optional, the first ones didn't name it.
template <auto Member>
auto version(std::string_view name)
{
    using Record = decltype(classOfMember(Member));
    auto field = records::field<Member>(name);
    field.read = [](std::string_view name, const Value& object, Record& into, Reader& reader) {
        std::int64_t version = 1;
        if (!IsOptional<decltype(typeOfMember(Member))>::value || object.find(name))
            reader.member(object, name, version);
        reader.expectVersion(version, Record::newest);
        reader.setOlder(version < Record::newest);
        into.*Member = Record::newest;
    };
    return field;
}

/// The member that names a record's kind. It is written once, if at all.
struct Tag {
    std::string_view key;
    std::string_view name;

    void write(Writer& writer)
    {
        if (!key.empty())
            writer.member(std::exchange(key, {}), std::string(name));
    }
};

/// All members of a record. A record type has one, in its source file:
///
///     const records::Description<QuizGap>& QuizGap::description()
///     {
///         static const records::Description<QuizGap> fields{
///             records::field<&QuizGap::index>("index"),
///             records::field<&QuizGap::hint>("hint"),
///         };
///         return fields;
///     }
template <class Record>
class Description
{
public:
    Description(std::initializer_list<Field<Record>> fields) : m_declared(fields), m_sorted(fields)
    {
        std::sort(m_sorted.begin(), m_sorted.end(), [](const auto& a, const auto& b) { return a.name < b.name; });
    }

    /// Refuses members that the description does not name; otherwise they are ignored.
    Description&& closed() &&
    {
        m_closed = true;
        return std::move(*this);
    }

    /// Also reads a list of the members' values, each in its declared place.
    Description&& alsoListed() &&
    {
        m_listed = true;
        return std::move(*this);
    }

    /// A check or repair of the whole record once its members are read.
    Description&& afterReading(void (*check)(Record&, Reader&)) &&
    {
        m_check = check;
        return std::move(*this);
    }

    void read(const Value& value, Record& into, Reader& reader) const
    {
        if (m_listed && value.kind() == Kind::list)
            return readListed(value, into, reader);
        reader.expect(value, Kind::object);
        if (m_closed)
            refuseOthers(value, reader);
        for (const auto& field : m_declared)
            field.read(field.name, value, into, reader);
        if (m_check)
            m_check(into, reader);
    }

    /// Writes the members, and one more that names the record's kind if there are several.
    void write(const Record& from, Writer& writer, Tag tag = {}) const
    {
        const bool sorted = writer.order() == Order::sorted;
        writer.beginObject();
        for (const auto& field : sorted ? m_sorted : m_declared) {
            if (!sorted || tag.key < field.name)
                tag.write(writer);
            field.write(field.name, from, writer);
        }
        tag.write(writer);
        writer.endObject();
    }

    bool same(const Record& a, const Record& b) const
    {
        return std::all_of(m_declared.begin(), m_declared.end(), [&](const auto& field) { return field.same(a, b); });
    }

private:
    void readListed(const Value& list, Record& into, Reader& reader) const
    {
        if (list.items().size() != m_declared.size())
            reader.refuse("expected " + std::to_string(m_declared.size()) + " items");
        std::vector<Member> members;
        for (std::size_t i = 0; i < m_declared.size(); ++i)
            members.push_back({m_declared[i].name, list.items()[i]});
        std::sort(members.begin(), members.end(), [](const Member& a, const Member& b) { return a.key < b.key; });
        read(Value(std::span<const Member>(members)), into, reader);
    }

    void refuseOthers(const Value& value, Reader& reader) const
    {
        for (const Member& member : value.members()) {
            const bool known = std::any_of(m_declared.begin(), m_declared.end(),
                                           [&](const auto& field) { return field.name == member.key; });
            if (!known)
                reader.refuse("unknown member \"" + std::string(member.key) + "\"");
        }
    }

    std::vector<Field<Record>> m_declared;
    std::vector<Field<Record>> m_sorted;
    void (*m_check)(Record&, Reader&) = nullptr;
    bool m_closed = false;
    bool m_listed = false;
};

/// A description that refuses members it does not name.
template <class Record>
struct Closed : Description<Record> {
    Closed(std::initializer_list<Field<Record>> fields) : Description<Record>(Description<Record>(fields).closed()) {}
};

template <class T>
concept Described = requires { T::description(); };

template <Described T>
struct Codec<T> {
    static void read(const Value& value, T& into, Reader& reader) { T::description().read(value, into, reader); }
    static void write(const T& value, Writer& writer) { T::description().write(value, writer); }
    static bool same(const T& a, const T& b) { return T::description().same(a, b); }
};

} // namespace records
