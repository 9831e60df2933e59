/*
 * Compares measured lengths with wanted ones by name, in whole micrometres. measure() looks up
 * each wanted name in the answer and hands its value and unit to micrometres(), which gives
 * nothing for an unknown unit or a length out of range. One such gap makes the whole result
 * nothing rather than false.
 */
#include "realtime/assignments/subjects/Measure.h"

#include "realtime/assignments/subjects/Codes.h"

#include <algorithm>
#include <cmath>

namespace assignments::subjects {

namespace {

constexpr std::uint64_t longest = 1'000'000'000; ///< micrometres

constexpr std::pair<std::string_view, int> units[] = {
    {"m", 1'000'000}, {"cm", 10'000}, {"mm", 1'000}, {"um", 1}, {"µm", 1}};

std::optional<std::int64_t> micrometres(const Measurement& measured)
{
    const auto unit = std::ranges::find(units, measured.unit, &std::pair<std::string_view, int>::first);
    if (unit == std::end(units))
        return std::nullopt;
    const double length = measured.value * unit->second;
    // A rounding error of the multiplication is forgiven, a real fraction isn't: 1.234 cm gives
    // 12340, but 12.3456 mm would be 12345.6 and gives nothing.
    const double whole = std::round(length);
    if (whole < 1 || whole > longest || std::abs(length - whole) > 1e-6)
        return std::nullopt;
    return std::int64_t(whole);
}

} // namespace

std::optional<bool> measure(const Dimensions& wanted, const Measurements& answer)
{
    const std::size_t count = wanted.dimensions.size();
    // With equal counts and each wanted name found below, the answer can't hold a name that wasn't
    // asked for.
    if (count < 1 || count > 16 || answer.dimensions.size() != count)
        return std::nullopt;
    // A wrong length doesn't end the loop, because a later one that is missing must still turn the
    // result into nothing.
    bool correct = true;
    for (const auto& [name, target] : wanted.dimensions) {
        if (!is_code(name) || target.um < 1 || target.um > longest || target.tolerance_um >= target.um)
            return std::nullopt;
        const auto measured = answer.dimensions.find(name);
        const auto length = measured != answer.dimensions.end() ? micrometres(measured->second) : std::nullopt;
        if (!length)
            return std::nullopt;
        // Both are at most 10^9 and fit a signed type, in which the difference may go below 0.
        // With 12340 wanted and a tolerance of 50, 12390 is accepted and 12391 isn't.
        correct = correct && std::abs(*length - std::int64_t(target.um)) <= std::int64_t(target.tolerance_um);
    }
    return correct;
}

const records::Description<Target>& Target::description()
{
    static const auto fields = records::Description<Target>{records::field<&Target::um>("um"),
                                                            records::field<&Target::tolerance_um>("tolerance_um")}
                                   .closed()
                                   .alsoListed();
    return fields;
}

const records::Description<Dimensions>& Dimensions::description()
{
    static const records::Closed<Dimensions> fields{records::field<&Dimensions::dimensions>("dimensions")};
    return fields;
}

const records::Description<Measurement>& Measurement::description()
{
    static const auto fields = records::Description<Measurement>{records::field<&Measurement::value>("value"),
                                                                 records::field<&Measurement::unit>("unit")}
                                   .closed()
                                   .alsoListed();
    return fields;
}

const records::Description<Measurements>& Measurements::description()
{
    static const auto fields =
        records::Description<Measurements>{records::field<&Measurements::dimensions>("dimensions")}
            .closed()
            .alsoListed();
    return fields;
}

} // namespace assignments::subjects
