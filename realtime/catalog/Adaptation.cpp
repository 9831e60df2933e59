/*
 * Learns which kind of help lets a learner succeed alone. Help seen during a task gathers in an
 * exposure; an answer to a check task ends it and may add an entry to a short history, from which
 * a suggestion is counted. The codec at the end stores an exposure as a word or as an object with
 * one member.
 */
#include "realtime/catalog/Adaptation.h"

#include <algorithm>

namespace catalog::adaptation {

void Exposure::add(assistance::Kind seen)
{
    // Seeing the same kind again keeps a single exposure; a second kind makes it mixed, and it
    // stays so.
    const bool only = extent == Extent::none || (extent == Extent::single && kind == seen);
    *this = only ? Exposure{Extent::single, seen} : Exposure{Extent::mixed};
}

void conclude(Exposure& exposure, bool assisted, bool correct, History& history)
{
    // The exposure is reset even if the answer is not counted, so old help can't carry over into
    // the next conclusion.
    const Exposure seen = std::exchange(exposure, {});
    if (seen.extent != Exposure::Extent::single || assisted)
        return;
    if (history.size() == longest_history)
        history.erase(history.begin());
    history.emplace_back(seen.kind, correct);
}

std::optional<assistance::Kind> suggest(const History& history, const assistance::Kinds& available)
{
    std::optional<assistance::Kind> best;
    std::ptrdiff_t best_lead = 0;
    for (const assistance::Kind kind : available) {
        const auto solved = std::count(history.begin(), history.end(), std::pair(kind, true));
        const auto lead = solved - std::count(history.begin(), history.end(), std::pair(kind, false));
        // Three right and one wrong answer give a lead of 2, while two of each give 0 and no
        // suggestion. On equal leads the kind listed earlier in available wins.
        if (solved >= 2 && lead > best_lead) {
            best = kind;
            best_lead = lead;
        }
    }
    return best;
}

} // namespace catalog::adaptation

using catalog::adaptation::Exposure;

void records::Codec<Exposure>::read(const Value& value, Exposure& into, Reader& reader)
{
    if (value.kind() == Kind::object) {
        if (value.members().size() != 1)
            reader.refuse("expected one member");
        into.extent = Exposure::Extent::single;
        reader.member(value, "single", into.kind);
        return;
    }
    reader.expect(value, Kind::text);
    if (value.text() != "none" && value.text() != "mixed")
        reader.refuse("unknown value \"" + std::string(value.text()) + "\"");
    // Replacing the whole value also resets kind, which the comparison below takes into account
    // for every extent.
    into = {value.text() == "none" ? Exposure::Extent::none : Exposure::Extent::mixed};
}

void records::Codec<Exposure>::write(const Exposure& value, Writer& writer)
{
    if (value.extent != Exposure::Extent::single)
        return writer.text(value.extent == Exposure::Extent::none ? "none" : "mixed");
    writer.beginObject();
    writer.member("single", value.kind);
    writer.endObject();
}

bool records::Codec<Exposure>::same(const Exposure& a, const Exposure& b)
{
    return a.extent == b.extent && a.kind == b.kind;
}
