#pragma once

#include <cstdint>
#include <memory>
#include <memory_resource>
#include <span>
#include <string>
#include <string_view>

#include <tl/expected.hpp>

namespace records {

/// Why a document was not read or written, and the place in it ("questions.17.activity.items[2].id").
struct Refusal {
    std::string path;
    std::string reason;
    bool newer = false; ///< a later release wrote the document, so it isn't damaged

    std::string message() const { return path.empty() ? reason : path + ": " + reason; }
    friend bool operator==(const Refusal&, const Refusal&) = default;
};

enum class Kind : std::uint8_t {
    null,
    boolean,
    integer, ///< a number written without point and exponent that fits 64 signed bits
    large,   ///< such a number above that, up to 64 unsigned bits
    real,
    text,
    list,
    object
};

struct Member;

/// One value of a parsed document. It points into the Document that holds it.
class Value
{
public:
    Value() = default;
    explicit Value(bool value) : m_kind(Kind::boolean) { m_as.boolean = value; }
    explicit Value(std::int64_t value) : m_kind(Kind::integer) { m_as.integer = value; }
    explicit Value(std::uint64_t value) : m_kind(Kind::large) { m_as.large = value; }
    explicit Value(double value) : m_kind(Kind::real) { m_as.real = value; }
    explicit Value(std::string_view text) : m_kind(Kind::text), m_size(std::uint32_t(text.size()))
    {
        m_as.text = text.data();
    }
    explicit Value(std::span<const Value> items) : m_kind(Kind::list), m_size(std::uint32_t(items.size()))
    {
        m_as.items = items.data();
    }
    explicit inline Value(std::span<const Member> members);

    Kind kind() const { return m_kind; }
    bool isNull() const { return m_kind == Kind::null; }

    // Each of these holds only for its own kind.
    bool boolean() const { return m_as.boolean; }
    std::int64_t integer() const { return m_as.integer; }
    std::uint64_t large() const { return m_as.large; }
    double real() const { return m_as.real; }
    std::string_view text() const { return {m_as.text, m_size}; }
    std::span<const Value> items() const { return {m_as.items, m_size}; }
    inline std::span<const Member> members() const; ///< in the order of their keys

    /// The member of an object with this key, or null.
    const Value* find(std::string_view key) const;

private:
    Kind m_kind = Kind::null;
    std::uint32_t m_size = 0; // documents are smaller than 4 GiB, and a large one has millions of values
    union {
        bool boolean;
        std::int64_t integer = 0;
        std::uint64_t large;
        double real;
        const char* text;
        const Value* items;
        const Member* members;
    } m_as;
};

struct Member {
    std::string_view key;
    Value value;
};

Value::Value(std::span<const Member> members) : m_kind(Kind::object), m_size(std::uint32_t(members.size()))
{
    m_as.members = members.data();
}
std::span<const Member> Value::members() const { return {m_as.members, m_size}; }

/// A parsed document: its values live as long as it does.
class Document
{
public:
    const Value& root() const { return m_root; }

private:
    friend class DocumentBuilder;
    std::unique_ptr<std::pmr::monotonic_buffer_resource> m_memory;
    Value m_root;
};

struct Limits {
    std::size_t bytes = std::size_t{1} << 30;
    std::size_t depth = 128;
    std::size_t values = std::size_t{1} << 31; ///< each takes more memory than the two bytes that it may have in a file
};

/// Parses one JSON document. Beside what JSON forbids, a repeated key is refused, and whatever passes the limits.
tl::expected<Document, Refusal> parse(std::string_view bytes, Limits limits = {});

} // namespace records
