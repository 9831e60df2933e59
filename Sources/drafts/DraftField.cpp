/*
 * Gives fields their order as map keys and lays out keys, fields and changes as records. The three
 * descriptions list members under their names, while a field's part has a codec of its own, as its
 * kind is written as a key and not as a value.
 */
#include "drafts/DraftField.h"

// The question comes first, so that its texts lie side by side in a map and can be found as one
// range.
bool operator<(const DraftField& a, const DraftField& b)
{
    if (a.question != b.question)
        return a.question < b.question;
    return a.part.kind != b.part.kind ? a.part.kind < b.part.kind : a.part.answer < b.part.answer;
}

const records::Description<DraftKey>& DraftKey::description()
{
    static const records::Description<DraftKey> fields{records::field<&DraftKey::account>("account"),
                                                       records::field<&DraftKey::project>("project")};
    return fields;
}

const records::Description<DraftField>& DraftField::description()
{
    static const records::Description<DraftField> fields{records::field<&DraftField::question>("question"),
                                                         records::field<&DraftField::part>("part")};
    return fields;
}

const records::Description<DraftChange>& DraftChange::description()
{
    static const records::Description<DraftChange> fields{
        records::field<&DraftChange::id>("id"),
        records::field<&DraftChange::base>("base"),
        records::field<&DraftChange::field>("field"),
        records::field<&DraftChange::text>("text"),
    };
    return fields;
}

namespace records {

void Codec<DraftField::Part>::read(const Value& value, DraftField::Part& into, Reader& reader)
{
    reader.expect(value, Kind::object);
    if (value.members().size() != 1)
        reader.refuse("Invalid number of keys found, expected one.");
    const auto& [key, held] = value.members().front();
    const auto kind = named<DraftField::Kind>(key);
    if (!kind)
        reader.refuse("unknown key \"" + std::string(key) + "\"");
    reader.expect(held, Kind::object);
    // The answer id is set to null for the other kinds, so that a part read here equals one made
    // from its kind alone.
    into = {*kind, {}};
    if (*kind == DraftField::answer)
        reader.member(held, "_0", into.answer);
}

void Codec<DraftField::Part>::write(const DraftField::Part& value, Writer& writer)
{
    // Stays empty but for an answer, so a prompt becomes {"prompt":{}}.
    std::map<std::string, QUuid> held;
    if (value.kind == DraftField::answer)
        held.emplace("_0", value.answer);
    writer.beginObject();
    writer.member(nameOf(value.kind), held);
    writer.endObject();
}

} // namespace records
