/*
 * Builds the JSON text by appending tokens to one string. Numbers and literals pass through raw,
 * opening brackets through open, and texts escape themselves; all of them first call separate,
 * which decides on a comma from the last character alone, so no nesting has to be tracked.
 */
#include "Records/Writer.h"

#include <charconv>
#include <cmath>

namespace records {

// Whatever was written last ends in a character that tells whether a comma must follow: texts end in a quote.
void Writer::separate()
{
    if (m_out.empty())
        return;
    // In {"a":[1,2]} only the 2 follows a finished value and gets a comma.
    const char last = m_out.back();
    if (last != '{' && last != '[' && last != ':')
        m_out += ',';
}

void Writer::raw(std::string_view token)
{
    separate();
    m_out += token;
}

void Writer::open(char bracket)
{
    separate();
    m_out += bracket;
}

// The view points into the caller's buffer, which must outlive it.
template <class Number>
static std::string_view shortest(Number value, char (&buffer)[40])
{
    const auto end = std::to_chars(buffer, buffer + sizeof buffer, value).ptr;
    return {buffer, static_cast<std::size_t>(end - buffer)};
}

void Writer::integer(std::int64_t value)
{
    char buffer[40];
    raw(shortest(value, buffer));
}

void Writer::integer(std::uint64_t value)
{
    char buffer[40];
    raw(shortest(value, buffer));
}

void Writer::real(double value)
{
    if (!std::isfinite(value))
        refuse("not a finite number");
    // 2 to the power of 63 takes 19 characters in full but 21 as 9.223372036854776e+18, so the
    // shortest form would drop the exponent.
    char buffer[40];
    // Written in full, a number this large would be an integer that no reader takes.
    if (std::abs(value) >= 0x1p63)
        raw({buffer, std::to_chars(buffer, buffer + sizeof buffer, value, std::chars_format::scientific).ptr});
    else
        raw(shortest(value, buffer));
}

void Writer::decimal(double value)
{
    // Only what this call adds is searched: 2 becomes 2.0, while 100000 comes out as 1e+05 and
    // stays so.
    const std::size_t start = m_out.size();
    real(value);
    if (m_out.find_first_of(".e", start) == std::string::npos)
        m_out += ".0";
}

// Widened to a double, 0.1f would be written as 0.10000000149011612.
void Writer::real(float value)
{
    if (!std::isfinite(value))
        refuse("not a finite number");
    char buffer[40];
    raw(shortest(value, buffer));
}

void Writer::text(std::string_view utf8)
{
    separate();
    m_out += '"';
    std::size_t plain = 0; // where the run of characters begins that need no escape
    for (std::size_t i = 0; i < utf8.size(); ++i) {
        const auto c = static_cast<unsigned char>(utf8[i]);
        if (c >= 0x20 && c != '"' && c != '\\')
            continue;
        m_out.append(utf8, plain, i - plain);
        plain = i + 1;
        switch (c) {
        case '"': m_out += "\\\""; break;
        case '\\': m_out += "\\\\"; break;
        case '\b': m_out += "\\b"; break;
        case '\f': m_out += "\\f"; break;
        case '\n': m_out += "\\n"; break;
        case '\r': m_out += "\\r"; break;
        case '\t': m_out += "\\t"; break;
        default:
            m_out += "\\u00";
            m_out += "0123456789abcdef"[c >> 4];
            m_out += "0123456789abcdef"[c & 15];
        }
    }
    m_out.append(utf8, plain);
    m_out += '"';
}

} // namespace records
