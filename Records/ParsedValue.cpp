/*
 * Writes a parsed value back by its kind, handing the items of lists and the members of objects to
 * the writer one by one.
 */
#include "Records/ParsedValue.h"

void records::Codec<records::Value>::write(const Value& value, Writer& writer)
{
    // Each case but the object's returns by itself, so the code below the switch deals with
    // objects alone.
    switch (value.kind()) {
    case Kind::null: return writer.null();
    case Kind::boolean: return writer.boolean(value.boolean());
    case Kind::integer: return writer.integer(value.integer());
    case Kind::large: return writer.integer(value.large());
    case Kind::real: return writer.real(value.real());
    case Kind::text: return writer.text(value.text());
    case Kind::list:
        writer.beginList();
        for (std::size_t i = 0; i < value.items().size(); ++i)
            writer.item(i, value.items()[i]);
        return writer.endList();
    case Kind::object: break;
    }
    writer.beginObject();
    for (const Member& member : value.members())
        writer.member(member.key, member.value);
    writer.endObject();
}
