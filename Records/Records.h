#pragma once

#include "Records/Description.h"
#include "Records/Names.h"
#include "Records/Standard.h"
#include "Records/Tagged.h"

namespace records {

/// Reads a record from an already parsed value.
template <class T>
tl::expected<T, Refusal> read(const Value& value, const Context& context = {})
{
    Reader reader(context);
    try {
        T into{};
        reader.read(value, into);
        return into;
    } catch (Refused& refused) {
        return tl::unexpected(std::move(refused.refusal));
    }
}

/// Reads a record from the bytes of a document.
template <class T>
tl::expected<T, Refusal> read(std::string_view bytes, const Context& context = {}, Limits limits = {})
{
    const auto document = parse(bytes, limits);
    if (!document)
        return tl::unexpected(document.error());
    return read<T>(document->root(), context);
}

/// Writes a record as a document, in one line. It fails where a value has no form in JSON.
template <class T>
tl::expected<std::string, Refusal> write(const T& value, const Context& context = {}, Order order = Order::sorted)
{
    Writer writer(context, order);
    try {
        writer.write(value);
        return writer.take();
    } catch (Refused& refused) {
        return tl::unexpected(std::move(refused.refusal));
    }
}

/// Whether two records are the same in all members that are stored. A record's operator== calls this.
template <class T>
bool same(const T& a, const T& b)
{
    return Codec<T>::same(a, b);
}

} // namespace records
