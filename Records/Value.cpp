/*
 * Turns JSON text into a tree of values held in memory that the Document owns. parse checks the
 * size, then the JSON library sends its events to a DocumentBuilder. Finished values wait on a
 * stack; when a list or object ends, its children are copied side by side into the document's
 * memory, and one value pointing to them takes their place. A handler that returns false stops the
 * parser, and take then gives the stored reason instead of a document.
 */
#include "Records/Value.h"

#include <algorithm>
#include <cstring>
#include <deque>
#include <vector>

#include <nlohmann/json.hpp>

namespace records {

namespace {

bool keyBefore(const Member& a, const Member& b) { return a.key < b.key; }

} // namespace

const Value* Value::find(std::string_view key) const
{
    // The payload is a union, so it may be read as members only in an object.
    if (m_kind != Kind::object)
        return nullptr;
    const auto all = members();
    // The binary search relies on end_object having sorted the members. It finds the first key not
    // below the one sought, so equality must still be checked.
    const auto found = std::lower_bound(all.begin(), all.end(), Member{key, {}}, keyBefore);
    return found != all.end() && found->key == key ? &found->value : nullptr;
}

/// Takes the parser's events and lays the values into the document's memory, each list and object in one piece.
class DocumentBuilder
{
public:
    DocumentBuilder(std::size_t bytes, Limits limits) : m_limits(limits)
    {
        // A text of 100 bytes starts with 256, one of 1000 with 2000, and none with more than 4
        // MiB. The resource fetches further blocks when the first is used up.
        const auto first = std::clamp<std::size_t>(bytes * 2, 256, std::size_t{1} << 22);
        m_document.m_memory = std::make_unique<std::pmr::monotonic_buffer_resource>(first);
    }

    bool null() { return add(Value()); }
    bool boolean(bool value) { return add(Value(value)); }
    bool number_integer(std::int64_t value) { return add(Value(value)); }
    bool number_unsigned(std::uint64_t value)
    {
        // Kind::large thus begins at 9223372036854775808; whatever fits the signed type becomes an
        // integer.
        return add(value <= INT64_MAX ? Value(static_cast<std::int64_t>(value)) : Value(value));
    }
    bool number_float(double value, const std::string& written)
    {
        // An integer beyond 64 bits reaches us as a real: nobody may read it as one. The point of a real is not
        // looked for, since the library writes the one of the user's language in its place.
        if (written.find_first_not_of("-0123456789") == std::string::npos)
            return refuse("number out of range");
        return add(Value(value));
    }
    bool string(const std::string& value) { return add(Value(keep(value))); }
    bool binary(const std::vector<std::uint8_t>&) { return refuse("not JSON"); }
    bool key(const std::string& value)
    {
        m_keys.push_back(keep(value));
        return true;
    }
    bool start_object(std::size_t) { return open(); }
    bool start_array(std::size_t) { return open(); }

    bool end_array()
    {
        // For [1,[2,3]] the stack holds 1, 2, 3 when the inner list ends: start is 1 and count is
        // 2. Closing it leaves 1 and the inner list.
        const std::size_t start = m_open.back().first;
        const std::size_t count = m_values.size() - start;
        Value* items = allocate<Value>(count);
        std::copy(m_values.begin() + start, m_values.end(), items);
        return close(Value(std::span<const Value>(items, count)));
    }

    bool end_object()
    {
        const auto [values, keys] = m_open.back();
        const std::size_t count = m_values.size() - values;
        Member* members = allocate<Member>(count);
        // Nested objects have already dropped their own keys, so key i belongs to value i.
        for (std::size_t i = 0; i < count; ++i)
            members[i] = {m_keys[keys + i], m_values[values + i]};
        // Value::find needs this order, and it brings equal keys side by side for the check below.
        if (!std::is_sorted(members, members + count, keyBefore))
            std::sort(members, members + count, keyBefore);
        const auto twice = std::adjacent_find(members, members + count,
                                              [](const Member& a, const Member& b) { return a.key == b.key; });
        if (twice != members + count)
            return refuse("the key \"" + std::string(twice->key) + "\" is given twice");
        return close(Value(std::span<const Member>(members, count)));
    }

    template <class Exception>
    bool parse_error(std::size_t position, const std::string&, const Exception& error)
    {
        // The library also reports a number too large for a double, such as 1e999, through this
        // callback, with the id 406.
        return refuse(error.id == 406 ? "number out of range" : "no JSON at byte " + std::to_string(position));
    }

    tl::expected<Document, Refusal> take(bool complete)
    {
        if (!complete)
            return tl::unexpected(Refusal{{}, m_refusal.empty() ? "no JSON" : m_refusal});
        // After a complete parse a single value is left on the stack, the root.
        m_document.m_root = m_values.front();
        return std::move(m_document);
    }

private:
    template <class T>
    T* allocate(std::size_t count)
    {
        return count == 0 ? nullptr : static_cast<T*>(m_document.m_memory->allocate(count * sizeof(T), alignof(T)));
    }

    // Copies the text, because the view must outlive the parser's string.
    std::string_view keep(const std::string& text)
    {
        if (text.empty())
            return {"", 0};
        char* copy = allocate<char>(text.size());
        std::memcpy(copy, text.data(), text.size());
        return {copy, text.size()};
    }

    bool add(Value value)
    {
        // A list or object counts when it closes, so [1,[2,3]] makes 5. Closing gives nothing
        // back.
        if (++m_count > m_limits.values)
            return refuse("more than " + std::to_string(m_limits.values) + " values");
        m_values.push_back(value);
        return true;
    }

    bool open()
    {
        // With a depth of 128, the 129th list or object inside one another is refused.
        if (m_open.size() >= m_limits.depth)
            return refuse("nested too deep");
        m_open.emplace_back(m_values.size(), m_keys.size());
        return true;
    }

    bool close(Value value)
    {
        const auto [values, keys] = m_open.back();
        m_open.pop_back();
        // The children are already copied, so they can leave the stack before their parent is
        // added.
        m_values.resize(values);
        m_keys.resize(keys);
        return add(value);
    }

    bool refuse(std::string reason)
    {
        m_refusal = std::move(reason);
        return false;
    }

    Limits m_limits;
    Document m_document;
    // Of every list and object still open. A vector would take three times the memory when it grows.
    std::deque<Value> m_values;
    std::deque<std::string_view> m_keys; // of objects only
    // Where the children begin in m_values and the keys in m_keys, innermost last.
    std::vector<std::pair<std::size_t, std::size_t>> m_open;
    std::size_t m_count = 0;
    std::string m_refusal;
};

tl::expected<Document, Refusal> parse(std::string_view bytes, Limits limits)
{
    if (bytes.size() > limits.bytes)
        return tl::unexpected(Refusal{{}, "larger than " + std::to_string(limits.bytes) + " bytes"});
    DocumentBuilder builder(bytes.size(), limits);
    const bool complete = nlohmann::json::sax_parse(bytes.begin(), bytes.end(), &builder);
    return builder.take(complete);
}

} // namespace records
