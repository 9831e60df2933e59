/*
 * Makes the refusals that end a reading. Each check throws Refused with the text of the current
 * path, so the message names the place that was entered last and not yet left.
 */
#include "Records/Reader.h"

namespace records {

namespace {

const char* kindName(Kind kind)
{
    switch (kind) {
    case Kind::null: return "null";
    case Kind::boolean: return "true or false";
    case Kind::integer:
    case Kind::large: return "an integer";
    case Kind::real: return "a number";
    case Kind::text: return "a text";
    case Kind::list: return "a list";
    case Kind::object: return "an object";
    }
    return "a value";
}

} // namespace

std::string Path::text() const
{
    std::string text;
    for (const Step& step : m_steps) {
        // The test is for a null pointer, not for emptiness, so an empty key still counts as a
        // key. The steps "atoms", 2, "label" give "atoms[2].label".
        if (!step.key.data()) {
            text += '[' + std::to_string(step.index) + ']';
            continue;
        }
        if (!text.empty())
            text += '.';
        text += step.key;
    }
    return text;
}

void Reader::expect(const Value& value, Kind kind)
{
    if (value.kind() != kind)
        refuse(std::string("expected ") + kindName(kind) + ", found " + kindName(value.kind()));
}

void Reader::missing(std::string_view key)
{
    // Entered without a matching leave(), since refuse() throws; the message then names the absent
    // member rather than the object around it.
    m_path.enter(key);
    refuse("missing");
}

void Reader::expectVersion(std::int64_t version, std::int64_t newest) const
{
    // Thrown directly because refuse() cannot set the flag that marks the document as newer.
    if (version > newest)
        throw Refused{{m_path.text(), "version " + std::to_string(version) + " is newer than this release", true}};
    if (version < 1)
        refuse("no such version");
}

void Reader::refuse(std::string reason) const { throw Refused{{m_path.text(), std::move(reason)}}; }

} // namespace records
