/*
 * Checks a physical quantity against a target in whole numbers, free of binary rounding. decimal()
 * turns a number into its written digits, in_finest_unit() multiplies them so that values of one
 * dimension share a unit, and accepts() brings target, answer and tolerance to one power of ten
 * and compares them. check() runs these steps. A target or tolerance that can't be used gives
 * nothing, while an answer that can't be used gives a verdict left open.
 */
#include "realtime/assignments/subjects/Physics.h"

#include <algorithm>
#include <charconv>
#include <string_view>

namespace assignments::subjects::physics {

namespace {

using Integer = __int128;

/// A decimal number as it is written: mantissa × 10^exponent.
struct Decimal {
    Integer mantissa = 0;
    int exponent = 0;
};

/// Takes the digits of the shortest text that means the number, so 0.1 is a tenth.
Decimal decimal(double number)
{
    char text[32];
    // 12.5 is written as 1.25e+01: the digits make 125, two of them are decimals, and the exponent
    // becomes 1 - 2 = -1.
    const char* end = std::to_chars(text, std::end(text), number, std::chars_format::scientific).ptr;
    Decimal decimal;
    int decimals = 0;
    const char* at = text;
    for (bool fraction = false; *at != 'e'; ++at) {
        fraction = fraction || *at == '.';
        // Both '-' and '.' come before '0' in ASCII, so this skips them. The sign is put back at
        // the end.
        if (*at < '0')
            continue;
        decimal.mantissa = decimal.mantissa * 10 + (*at - '0');
        decimals += fraction;
    }
    // std::from_chars takes a minus but no plus, so a plus is stepped over together with the e.
    at += at[1] == '+' ? 2 : 1;
    std::from_chars(at, end, decimal.exponent);
    decimal.exponent -= decimals;
    if (number < 0)
        decimal.mantissa = -decimal.mantissa;
    return decimal;
}

/// A value in this unit × numerator is a value in the finest unit of the dimension, of which `per_si` make one SI unit.
struct Unit {
    std::string_view text;
    std::string_view dimension;
    int numerator;
    int per_si;
};

// Rows of one dimension must have the same per_si, or their values couldn't be compared. For speed
// the finest unit is 1/18 m/s: 36 km/h × 5 and 10 m/s × 18 both give 180.
constexpr Unit units[] = {
    {"m", "length", 1000, 1000},
    {"mm", "length", 1, 1000},
    {"cm", "length", 10, 1000},
    {"km", "length", 1000000, 1000},
    {"g", "mass", 1, 1000},
    {"kg", "mass", 1000, 1000},
    {"s", "time", 1, 1},
    {"min", "time", 60, 1},
    {"h", "time", 3600, 1},
    {"A", "current", 1000, 1000},
    {"mA", "current", 1, 1000},
    {"V", "voltage", 1000, 1000},
    {"mV", "voltage", 1, 1000},
    {"W", "power", 1, 1},
    {"kW", "power", 1000, 1},
    {"J", "energy", 1, 1},
    {"kJ", "energy", 1000, 1},
    {"Wh", "energy", 3600, 1},
    {"kWh", "energy", 3600000, 1},
    {"N", "force", 1, 1},
    {"kN", "force", 1000, 1},
    {"Pa", "pressure", 1, 1},
    {"hPa", "pressure", 100, 1},
    {"kPa", "pressure", 1000, 1},
    {"bar", "pressure", 100000, 1},
    {"Hz", "frequency", 1, 1},
    {"kHz", "frequency", 1000, 1},
    {"L", "volume", 1000, 1000000},
    {"l", "volume", 1000, 1000000},
    {"mL", "volume", 1, 1000000},
    {"m³", "volume", 1000000, 1000000},
    {"m^3", "volume", 1000000, 1000000},
    {"cm³", "volume", 1, 1000000},
    {"cm^3", "volume", 1, 1000000},
    {"m²", "area", 1000000, 1000000},
    {"m^2", "area", 1000000, 1000000},
    {"cm²", "area", 100, 1000000},
    {"cm^2", "area", 100, 1000000},
    {"mm²", "area", 1, 1000000},
    {"mm^2", "area", 1, 1000000},
    {"m/s", "speed", 18, 18},
    {"km/h", "speed", 5, 18},
    {"m/s²", "acceleration", 100, 100},
    {"m/s^2", "acceleration", 100, 100},
    {"cm/s²", "acceleration", 1, 100},
    {"cm/s^2", "acceleration", 1, 100},
};

const Unit* unit(std::string_view text)
{
    const auto found = std::ranges::find(units, text, &Unit::text);
    return found != std::end(units) ? found : nullptr;
}

Integer magnitude(Integer value) { return value < 0 ? -value : value; }

/// value × 10^places, or nothing when that is too large.
std::optional<Integer> shifted(Integer value, int places)
{
    // Zero stops at once, so it fits with any exponent. places must not be negative, since the
    // value would then come back unchanged.
    for (; places > 0 && value != 0; --places)
        if (__builtin_mul_overflow(value, 10, &value))
            return std::nullopt;
    return value;
}

bool within(Decimal value, Integer bound)
{
    if (value.exponent >= 0) {
        const auto whole = shifted(magnitude(value.mantissa), value.exponent);
        return whole && *whole <= bound;
    }
    // The bound is scaled up instead of the value down, so no digit is lost. A bound that
    // overflows lies far above the mantissa, which has 24 digits at most, so the value is within
    // it.
    const auto fine_bound = shifted(bound, -value.exponent);
    return !fine_bound || magnitude(value.mantissa) <= *fine_bound;
}

/// A value in the finest unit of its dimension. Nothing beyond 10^12 SI units.
std::optional<Decimal> in_finest_unit(double number, const Unit& unit)
{
    Decimal value = decimal(number);
    value.mantissa *= unit.numerator; // has 17 digits at most
    if (!within(value, Integer(unit.per_si) * 1'000'000'000'000))
        return std::nullopt;
    return value;
}

/// Whether the answer is as near to the target as the tolerance says, or nothing where the numbers lie too far apart to
/// be compared digit by digit.
std::optional<bool> accepts(Decimal target, Decimal answer, Decimal tolerance)
{
    // 1.5 km is 15000000 × 10^-1 mm and 1500 m is 15000 × 10^2 mm. With -1 as the finest exponent
    // both become 15000000.
    const int finest = std::min({target.exponent, answer.exponent, tolerance.exponent, 0});
    const auto aligned = [&](Decimal value) { return shifted(value.mantissa, value.exponent - finest); };
    const auto t = aligned(target);
    const auto a = aligned(answer);
    const auto d = aligned(tolerance);
    Integer difference;
    if (!t || !a || !d || __builtin_sub_overflow(*t, *a, &difference))
        return std::nullopt;
    // check() lets no negative tolerance through, so this is a range around 0 with both ends
    // included.
    return difference <= *d && difference >= -*d;
}

} // namespace

std::optional<Verdict> check(const Quantity& target, double tolerance, const Quantity& answer)
{
    const Unit* wanted = unit(target.unit);
    // The range is negated as a whole so that NaN is refused as well.
    if (!wanted || !(tolerance >= 0 && tolerance <= 1'000'000))
        return std::nullopt;
    const auto target_value = in_finest_unit(target.value, *wanted);
    // The tolerance counts in the unit of the target, whatever unit the answer has.
    const auto room = in_finest_unit(tolerance, *wanted);
    if (!target_value || !room)
        return std::nullopt;

    const Verdict unclear{std::nullopt, "check_unit_or_range"};
    const Unit* given = unit(answer.unit);
    const auto value = given ? in_finest_unit(answer.value, *given) : std::nullopt;
    if (!value)
        return unclear;
    // given can't be null here, as value would be empty. The range was tested before, so a far too
    // large answer stays open even if its dimension is wrong.
    if (given->dimension != wanted->dimension)
        return Verdict{false, "check_dimension"};
    const auto accepted = accepts(*target_value, *value, *room);
    if (!accepted)
        return unclear;
    return *accepted ? Verdict{true, "equivalent"} : Verdict{false, "check_conversion"};
}

const records::Description<Quantity>& Quantity::description()
{
    // Built at the first call and kept, so the returned reference stays good.
    static const auto fields = records::Description<Quantity>{records::field<&Quantity::value>("value"),
                                                              records::field<&Quantity::unit>("unit")}
                                   .closed()
                                   .alsoListed();
    return fields;
}

} // namespace assignments::subjects::physics
