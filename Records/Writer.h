#pragma once

#include "Records/Reader.h"

#include <cstdint>
#include <string>
#include <string_view>

namespace records {

enum class Order {
    sorted,  ///< members in the order of their keys
    declared ///< members in the order of the record's description
};

/// Writes one JSON document without white space, and hands the context and the place through.
class Writer
{
public:
    Writer(const Context& context, Order order) : m_context(context), m_order(order) {}

    template <class Object>
    Object* context() const
    {
        return m_context.find<Object>();
    }
    Order order() const { return m_order; }

    void null() { raw("null"); }
    void boolean(bool value) { raw(value ? "true" : "false"); }
    void integer(std::int64_t value);
    void integer(std::uint64_t value);
    void real(double value);
    void real(float value);
    void decimal(double value); ///< a real that keeps its point where it is whole: 2.0
    void text(std::string_view utf8);

    void beginObject() { open('{'); }
    void endObject() { m_out += '}'; }
    void beginList() { open('['); }
    void endList() { m_out += ']'; }

    template <class T>
    void write(const T& value)
    {
        Codec<T>::write(value, *this);
    }
    template <class T>
    void member(std::string_view key, const T& value)
    {
        text(key);
        m_out += ':';
        m_path.enter(key);
        Codec<T>::write(value, *this);
        m_path.leave();
    }
    template <class T>
    void item(std::size_t index, const T& value)
    {
        m_path.enter(index);
        Codec<T>::write(value, *this);
        m_path.leave();
    }

    [[noreturn]] void refuse(std::string reason) const { throw Refused{{m_path.text(), std::move(reason)}}; }
    std::string take() { return std::move(m_out); }

private:
    void separate();
    void raw(std::string_view token);
    void open(char bracket);

    const Context& m_context;
    Order m_order;
    Path m_path;
    std::string m_out;
};

} // namespace records
