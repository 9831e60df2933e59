/*
 * Gives standard types a Codec: read() fills an object from a Value, write() passes it to the
 * Writer, and same() compares two. Containers hand their items back to the Reader and Writer
 * instead of treating them here, so types nest freely and a refusal can name the item's place. A
 * value that does not fit is refused by throwing, which can leave the target partly filled.
 */
#pragma once

#include "Records/Reader.h"
#include "Records/Writer.h"

#include <algorithm>
#include <array>
#include <charconv>
#include <concepts>
#include <cstdint>
#include <limits>
#include <map>
#include <optional>
#include <set>
#include <string>
#include <type_traits>
#include <utility>
#include <variant>
#include <vector>

// How the types of the standard library stand in a document.

namespace records {

template <>
struct Codec<bool> {
    static void read(const Value& value, bool& into, Reader& reader)
    {
        // Numbers are not taken for truth values: 0 and 1 are refused here.
        reader.expect(value, Kind::boolean);
        into = value.boolean();
    }
    static void write(bool value, Writer& writer) { writer.boolean(value); }
    static bool same(bool a, bool b) { return a == b; }
};

template <std::integral T>
    requires(!std::same_as<T, bool>)
struct Codec<T> {
    static void read(const Value& value, T& into, Reader& reader)
    {
        if (value.kind() == Kind::large && std::in_range<T>(value.large())) {
            into = static_cast<T>(value.large());
            return;
        }
        // Must come before expect(), which would complain that it expected an integer and found an
        // integer, as both kinds share that wording.
        if (value.kind() == Kind::large)
            reader.refuse("number out of range");
        reader.expect(value, Kind::integer);
        // Compares by value whatever the signs of the types, so -1 for an unsigned member and 300
        // for a std::uint8_t are refused instead of wrapping round.
        if (!std::in_range<T>(value.integer()))
            reader.refuse("number out of range");
        into = static_cast<T>(value.integer());
    }
    static void write(T value, Writer& writer)
    {
        // Widens to 64 bits but keeps the signedness, so that the upper half of the unsigned range
        // does not turn negative.
        writer.integer(static_cast<std::conditional_t<std::is_signed_v<T>, std::int64_t, std::uint64_t>>(value));
    }
    static bool same(T a, T b) { return a == b; }
};

template <std::floating_point T>
struct Codec<T> {
    static void read(const Value& value, T& into, Reader& reader)
    {
        // Whole numbers are accepted for a real member, so 2 reads like 2.0. A long integer may be
        // rounded: 16777217 becomes 16777216 in an IEEE float.
        switch (value.kind()) {
        case Kind::integer: into = static_cast<T>(value.integer()); break;
        case Kind::large: into = static_cast<T>(value.large()); break;
        default:
            reader.expect(value, Kind::real);
            // Checked before the cast, because converting a value beyond the range of T is
            // undefined. 1e39 is thus refused for a float, whose largest value is about 3.4e38.
            if (value.real() > std::numeric_limits<T>::max() || value.real() < std::numeric_limits<T>::lowest())
                reader.refuse("number out of range");
            into = static_cast<T>(value.real());
        }
    }
    static void write(T value, Writer& writer) { writer.real(value); }
    // Plain comparison: 0.0 and -0.0 are the same, whereas a NaN differs even from itself.
    static bool same(T a, T b) { return a == b; }
};

template <>
struct Codec<std::string> {
    static void read(const Value& value, std::string& into, Reader& reader)
    {
        reader.expect(value, Kind::text);
        into = value.text();
    }
    static void write(const std::string& value, Writer& writer) { writer.text(value); }
    static bool same(const std::string& a, const std::string& b) { return a == b; }
};

template <class T>
struct Codec<std::optional<T>> {
    static void read(const Value& value, std::optional<T>& into, Reader& reader)
    {
        // emplace() starts from a new T, so nothing of an earlier value shows through where
        // reading leaves a member untouched.
        if (value.isNull())
            into.reset();
        else
            reader.read(value, into.emplace());
    }
    static void write(const std::optional<T>& value, Writer& writer)
    {
        // An absent value still has to fill its place, for instance in a list, hence the null.
        // Leaving out the whole member is decided by field().
        if (value)
            writer.write(*value);
        else
            writer.null();
    }
    static bool same(const std::optional<T>& a, const std::optional<T>& b)
    {
        // Once both are known to agree on having a value, testing `a` alone is enough before
        // dereferencing the two.
        return a.has_value() == b.has_value() && (!a || Codec<T>::same(*a, *b));
    }
};

/// Lists of every kind: what it takes is a begin, an end and a way to add.
template <class List, class Item>
struct ListCodec {
    static void read(const Value& value, List& into, Reader& reader)
    {
        reader.expect(value, Kind::list);
        into.clear();
        // A vector can reserve, a set cannot; the test lets one function serve both.
        if constexpr (requires { into.reserve(1); })
            into.reserve(value.items().size());
        std::size_t index = 0;
        for (const Value& item : value.items()) {
            // Each item is read on its own and then moved in, because the elements of a set cannot
            // be changed once inserted.
            Item read{};
            reader.readAt(index++, item, read);
            // A set takes the other branch, where repeated items merge without a refusal: [3, 1,
            // 3] becomes {1, 3}.
            if constexpr (requires { into.push_back(std::move(read)); })
                into.push_back(std::move(read));
            else
                into.insert(std::move(read));
        }
    }
    static void write(const List& value, Writer& writer)
    {
        writer.beginList();
        std::size_t index = 0;
        for (const Item& item : value)
            writer.item(index++, item);
        writer.endList();
    }
    static bool same(const List& a, const List& b)
    {
        // With both ends given, lists of different length are unequal, and neither is read past
        // its end.
        return std::equal(a.begin(), a.end(), b.begin(), b.end(), Codec<Item>::same);
    }
};

template <class T>
struct Codec<std::vector<T>> : ListCodec<std::vector<T>, T> {
};
template <class T>
struct Codec<std::set<T>> : ListCodec<std::set<T>, T> {
};

/// A list of exactly as many items.
template <class T, std::size_t Count>
struct Codec<std::array<T, Count>> {
    static void read(const Value& value, std::array<T, Count>& into, Reader& reader)
    {
        reader.expect(value, Kind::list);
        // Has to precede the loop, which indexes the items up to Count. Neither a shorter nor a
        // longer list is accepted.
        if (value.items().size() != Count)
            reader.refuse("expected " + std::to_string(Count) + " items");
        for (std::size_t i = 0; i < Count; ++i)
            reader.readAt(i, value.items()[i], into[i]);
    }
    static void write(const std::array<T, Count>& value, Writer& writer)
    {
        writer.beginList();
        for (std::size_t i = 0; i < Count; ++i)
            writer.item(i, value[i]);
        writer.endList();
    }
    static bool same(const std::array<T, Count>& a, const std::array<T, Count>& b)
    {
        // The end of `b` is not needed, as both arrays have Count items by their type.
        return std::equal(a.begin(), a.end(), b.begin(), Codec<T>::same);
    }
};

/// A list of the two.
template <class First, class Second>
struct Codec<std::pair<First, Second>> {
    using Pair = std::pair<First, Second>;
    static void read(const Value& value, Pair& into, Reader& reader)
    {
        reader.expect(value, Kind::list);
        // Guards the two fixed indexes below; a third item is refused too.
        if (value.items().size() != 2)
            reader.refuse("expected 2 items");
        reader.readAt(std::size_t{0}, value.items()[0], into.first);
        reader.readAt(std::size_t{1}, value.items()[1], into.second);
    }
    static void write(const Pair& value, Writer& writer)
    {
        writer.beginList();
        writer.item(0, value.first);
        writer.item(1, value.second);
        writer.endList();
    }
    static bool same(const Pair& a, const Pair& b)
    {
        return Codec<First>::same(a.first, b.first) && Codec<Second>::same(a.second, b.second);
    }
};

/// How a map's key is written as the key of a member.
template <class Key>
struct KeyText;

template <>
struct KeyText<std::string> {
    static std::string write(const std::string& key) { return key; }
    // Any text is a valid key here, the empty one included, so this does not return nullopt.
    static std::optional<std::string> read(std::string_view text) { return std::string(text); }
};

template <std::integral Key>
struct KeyText<Key> {
    static std::string write(Key key) { return std::to_string(key); }
    static std::optional<Key> read(std::string_view text)
    {
        // from_chars() stops at the first character that does not fit, hence the look at `end`:
        // "12a" would otherwise pass as 12. Writing the number back also catches "-0", which
        // parses as 0.
        Key key{};
        const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), key);
        // One number has one text: "007" beside "7" would be the same key twice.
        if (error != std::errc() || end != text.data() + text.size() || std::to_string(key) != text)
            return std::nullopt;
        return key;
    }
};

template <class Key, class T>
struct Codec<std::map<Key, T>> {
    using Map = std::map<Key, T>;
    static void read(const Value& value, Map& into, Reader& reader)
    {
        reader.expect(value, Kind::object);
        into.clear();
        for (const Member& member : value.members()) {
            auto key = KeyText<Key>::read(member.key);
            if (!key)
                reader.refuse("unexpected key \"" + std::string(member.key) + "\"");
            // The entry is made first and its value read in place. A key that is already there is
            // refused, so a later member cannot silently replace an earlier one.
            const auto [place, added] = into.try_emplace(std::move(*key));
            if (!added)
                reader.refuse("the key \"" + std::string(member.key) + "\" is given twice");
            reader.readAt(member.key, member.value, place->second);
        }
    }
    static void write(const Map& value, Writer& writer)
    {
        // The key texts are gathered first because their order can differ from the map's: the
        // numbers 2 and 10 sort as "10", "2". The pointers spare copying the values and hold while
        // the map is unchanged.
        std::vector<std::pair<std::string, const T*>> members;
        members.reserve(value.size());
        for (const auto& [key, item] : value)
            members.emplace_back(KeyText<Key>::write(key), &item);
        // Distinct keys have distinct texts, so sorting is settled by the text and does not depend
        // on the addresses.
        if (writer.order() == Order::sorted)
            std::sort(members.begin(), members.end());
        writer.beginObject();
        for (const auto& [key, item] : members)
            writer.member(key, *item);
        writer.endObject();
    }
    static bool same(const Map& a, const Map& b)
    {
        // Both maps run in the order of their keys, so equal maps line up entry by entry.
        return std::equal(a.begin(), a.end(), b.begin(), b.end(), [](const auto& x, const auto& y) {
            return x.first == y.first && Codec<T>::same(x.second, y.second);
        });
    }
};

/// A map as one list in which each key is followed by its value: for keys that are records, and where a format asks
/// for it.
template <class Map>
struct AlternatingCodec {
    static void read(const Value& value, Map& into, Reader& reader)
    {
        reader.expect(value, Kind::list);
        // An even count makes sure that items()[i + 1] exists for every key. An empty list is fine
        // and gives an empty map.
        if (value.items().size() % 2 != 0)
            reader.refuse("a key without a value");
        into.clear();
        for (std::size_t i = 0; i < value.items().size(); i += 2) {
            typename Map::key_type key{};
            // Keys and values are placed by their index in the flat list: in [k0, v0, k1, v1] a
            // refusal inside v1 names [3].
            reader.readAt(i, value.items()[i], key);
            const auto [place, added] = into.try_emplace(std::move(key));
            // The key may be a record without a short text, so the message gives its index. It
            // must do so itself, since readAt() has already left that place.
            if (!added)
                reader.refuse("the key at " + std::to_string(i) + " is given twice");
            reader.readAt(i + 1, value.items()[i + 1], place->second);
        }
    }
    static void write(const Map& value, Writer& writer)
    {
        writer.beginList();
        std::size_t index = 0;
        // Follows the map's own order whatever order the writer has, because these are items of a
        // list and not members.
        for (const auto& [key, item] : value) {
            writer.item(index++, key);
            writer.item(index++, item);
        }
        writer.endList();
    }
    static bool same(const Map& a, const Map& b)
    {
        return std::equal(a.begin(), a.end(), b.begin(), b.end(), [](const auto& x, const auto& y) {
            // Keys are compared through their Codec, so a key type needs no operator== for this.
            return Codec<typename Map::key_type>::same(x.first, y.first)
                && Codec<typename Map::mapped_type>::same(x.second, y.second);
        });
    }
};

/// A choice whose cases carry values: an object with one member, named after the case (its type's caseName). What
/// the member holds is the case's own record.
template <class... Cases>
struct Codec<std::variant<Cases...>> {
    using Choice = std::variant<Cases...>;
    static void read(const Value& value, Choice& into, Reader& reader)
    {
        reader.expect(value, Kind::object);
        const Member* chosen = nullptr;
        for (const Member& member : value.members()) {
            // Members that name no case are skipped, so others may stand beside the chosen one.
            // Two that do name cases are refused, even if it is the same case twice.
            if (!((member.key == Cases::caseName) || ...))
                continue;
            if (chosen)
                reader.refuse("more than one case");
            chosen = &member;
        }
        // From here on one case matches. The fold below tries the cases in turn, emplaces the one
        // whose caseName equals the key, reads into it and stops; the `true` after the comma gives
        // || its operand. Two cases must not share a caseName, or the first would take both.
        if (!chosen)
            reader.refuse("no known case");
        ((chosen->key == Cases::caseName && (reader.readAt(chosen->key, chosen->value, into.template emplace<Cases>()), true)) || ...);
    }
    static void write(const Choice& value, Writer& writer)
    {
        writer.beginObject();
        // The key comes from the type that is held, so it is the same caseName that read() looks
        // for.
        std::visit([&]<class Case>(const Case& held) { writer.member(Case::caseName, held); }, value);
        writer.endObject();
    }
    static bool same(const Choice& a, const Choice& b)
    {
        // The indexes are compared first, so std::get finds `b` holding the same case and does not
        // throw. It picks by type, so a type may stand in the variant just once.
        return a.index() == b.index()
            && std::visit([&]<class Case>(const Case& held) { return Codec<Case>::same(held, std::get<Case>(b)); }, a);
    }
};

} // namespace records
