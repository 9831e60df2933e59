/*
 * Makes, reads and writes identities of 16 bytes. Reading accepts several spellings and writing
 * gives just one, so a text can be tested for that spelling by reading it and writing it again.
 */
#include "realtime/Uuid.h"

#include <charconv>
#include <stdexcept>
#include <sys/random.h>

namespace {

constexpr std::string_view urn = "urn:uuid:";
// Both directions take the places of the hyphens from here.
constexpr std::string_view form = "xxxxxxxx-xxxx-xxxx-xxxx-xxxxxxxxxxxx";

} // namespace

Uuid Uuid::random()
{
    Uuid uuid;
    if (::getrandom(uuid.bytes.data(), uuid.bytes.size(), 0) != ssize_t(uuid.bytes.size()))
        throw std::runtime_error("no random numbers");
    uuid.bytes[6] = (uuid.bytes[6] & 0x0f) | 0x40; // version 4
    // The top two bits become 10, the standard variant: 0xff turns into 0xbf.
    uuid.bytes[8] = (uuid.bytes[8] & 0x3f) | 0x80;
    return uuid;
}

std::optional<Uuid> Uuid::parse(std::string_view text)
{
    if (text.starts_with(urn))
        text.remove_prefix(urn.size());
    else if (text.starts_with('{') && text.ends_with('}'))
        text = text.substr(1, text.size() - 2);

    // With hyphens a text has 36 signs, without them 32; other lengths are refused before any sign
    // is looked at.
    const bool hyphens = text.size() == form.size();
    if (!hyphens && text.size() != 2 * Uuid().bytes.size())
        return {};
    Uuid uuid;
    std::size_t at = 0;
    for (std::uint8_t& byte : uuid.bytes) {
        // Where the form has a hyphen, the text must have one too, and the check itself steps over
        // it.
        if (hyphens && form[at] == '-' && text[at++] != '-')
            return {};
        const char* const digits = text.data() + at;
        // Both signs must be used up: "4g" stops after the 4 and is refused.
        if (std::from_chars(digits, digits + 2, byte, 16).ptr != digits + 2)
            return {};
        at += 2;
    }
    return uuid;
}

std::string Uuid::text() const
{
    std::string text(form);
    std::size_t at = 0;
    for (const std::uint8_t byte : bytes) {
        at += form[at] == '-';
        text[at++] = "0123456789abcdef"[byte >> 4];
        text[at++] = "0123456789abcdef"[byte & 15];
    }
    return text;
}

bool Uuid::is_text(std::string_view text)
{
    // Capitals, braces and the URN can be parsed but come back written differently, so they fail
    // here.
    const auto uuid = parse(text);
    return uuid && uuid->text() == text;
}

void records::Codec<Uuid>::read(const Value& value, Uuid& into, Reader& reader)
{
    reader.expect(value, Kind::text);
    const auto uuid = Uuid::parse(value.text());
    if (!uuid)
        reader.refuse("no UUID");
    into = *uuid;
}
