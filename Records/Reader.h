#pragma once

#include "Records/Context.h"
#include "Records/Value.h"

#include <string>
#include <string_view>
#include <vector>

namespace records {

template <class T, class Enable = void>
struct Codec;

/// The place in a document, for the message of a refusal.
class Path
{
public:
    void enter(std::string_view key) { m_steps.push_back({key, 0}); }
    void enter(std::size_t index) { m_steps.push_back({{}, index}); }
    void leave() { m_steps.pop_back(); }
    std::string text() const;

private:
    struct Step {
        std::string_view key; // without data: an index
        std::size_t index;
    };
    std::vector<Step> m_steps;
};

/// Thrown inside reading and writing only; read() and write() give it back as a value.
struct Refused {
    Refusal refusal;
};

/// Hands the context and the place through while values are read.
class Reader
{
public:
    explicit Reader(const Context& context) : m_context(context) {}

    template <class Object>
    Object* context() const
    {
        return m_context.find<Object>();
    }

    template <class T>
    void read(const Value& value, T& into)
    {
        Codec<T>::read(value, into, *this);
    }

    template <class T, class Place>
    void readAt(Place place, const Value& value, T& into)
    {
        m_path.enter(place);
        Codec<T>::read(value, into, *this);
        m_path.leave();
    }

    /// Reads a member that must be there.
    template <class T>
    void member(const Value& object, std::string_view key, T& into)
    {
        const Value* value = object.find(key);
        if (!value)
            missing(key);
        readAt(key, *value, into);
    }

    void expect(const Value& value, Kind kind);

    /// Refuses as `newer` a document whose version is above the newest that this release knows.
    void expectVersion(std::int64_t version, std::int64_t newest) const;
    /// Whether the document has an earlier form, which lacks what its records have had since.
    bool older() const { return m_older; }
    void setOlder(bool older) { m_older = older; }

    [[noreturn]] void missing(std::string_view key);
    [[noreturn]] void refuse(std::string reason) const;

private:
    const Context& m_context;
    Path m_path;
    bool m_older = false;
};

} // namespace records
