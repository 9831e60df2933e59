/*
 * Recommends the next kind of help and keeps the tasks a learner has put aside. For a
 * recommendation the available kinds are ranked, turned by the number of misses, and searched for
 * the first that is not active already. Putting a task aside saves its support state in a bounded
 * list and clears that state for the next task. The descriptions and the codec give these types
 * their record form.
 */
#include "realtime/catalog/Assistance.h"

#include <algorithm>

namespace catalog::assistance {

namespace {

/// The order in which help is recommended.
Kinds ranked(const Guidance& guidance, const Kinds& available, const adaptation::History& history)
{
    Kinds order = available;
    std::optional<Kind> first = guidance.preferred;
    // The learner's own preference goes first, but only if that kind is available now; otherwise
    // the history decides.
    if (!first || std::find(order.begin(), order.end(), *first) == order.end())
        first = adaptation::suggest(history, available);
    // The partition is stable, so the other kinds keep their given order behind the first.
    if (first)
        std::stable_partition(order.begin(), order.end(), [&](Kind kind) { return kind == *first; });
    return order;
}

} // namespace

Options Guidance::options(const Kinds& available, std::optional<Kind> active, const adaptation::History& history) const
{
    Options options{available, preferred, {}};
    Kinds order = ranked(*this, available, history);
    // Must come before the rotation, where an empty order would mean a remainder by zero.
    if (order.empty())
        return options;
    // The first miss changes nothing; each further one moves on by one kind. With three kinds, 3
    // misses turn the order by 2 and recommend the third, and 4 misses lead back to the first.
    const std::size_t turns = misses > 0 ? misses - 1 : 0;
    std::rotate(order.begin(), order.begin() + turns % order.size(), order.end());
    // An empty active differs from every kind, so nothing is skipped then. If the only available
    // kind is active, no recommendation is made.
    const auto next = std::find_if(order.begin(), order.end(), [&](Kind kind) { return kind != active; });
    if (next != order.end())
        options.recommended = *next;
    return options;
}

// Leaves the deferred tasks alone, as they belong to other tasks than the current one.
void Support::clear()
{
    exposure = {};
    active.reset();
    worked_example = false;
    guided_first = false;
}

std::optional<Pending> Support::postpone(fraction_core::Sum task, journey::Step step, std::uint8_t misses)
{
    // The state has to be copied before it is cleared. New entries go to the back, which keeps the
    // oldest at the front.
    deferred.push_back({task, step, exposure, active, worked_example, guided_first, misses});
    clear();
    if (deferred.size() <= most_deferred)
        return {};
    // Beyond the limit the oldest task leaves the list and is handed to the caller; it is copied
    // first because erasing destroys it.
    const Pending oldest = deferred.front();
    deferred.erase(deferred.begin());
    return oldest;
}

const records::Description<NumberLine>& NumberLine::description()
{
    static const records::Description<NumberLine> fields{
        records::field<&NumberLine::denominator>("denominator"),
        records::field<&NumberLine::start>("start"),
        records::field<&NumberLine::end>("end"),
        records::field<&NumberLine::whole>("whole"),
    };
    return fields;
}

const records::Description<Aid>& Aid::description()
{
    static const records::Description<Aid> fields{
        records::field<&Aid::kind>("kind"),
        records::field<&Aid::title>("title"),
        records::field<&Aid::lines>("lines"),
        records::field<&Aid::number_line>("number_line"),
    };
    return fields;
}

const records::Description<Options>& Options::description()
{
    static const records::Description<Options> fields{
        records::field<&Options::available>("available"),
        records::nullable<&Options::preferred>("preferred"),
        records::nullable<&Options::recommended>("recommended"),
    };
    return fields;
}

const records::Description<Guidance>& Guidance::description()
{
    static const records::Closed<Guidance> fields{
        records::nullable<&Guidance::preferred>("preferred"),
        records::field<&Guidance::misses>("misses"),
    };
    return fields;
}

const records::Description<Pending>& Pending::description()
{
    static const records::Closed<Pending> fields{
        records::field<&Pending::task>("task"),
        records::field<&Pending::step>("step"),
        records::field<&Pending::exposure>("exposure"),
        records::nullable<&Pending::active>("active"),
        records::field<&Pending::worked_example>("worked_example"),
        records::field<&Pending::guided_first>("guided_first"),
        records::field<&Pending::misses>("misses"),
    };
    return fields;
}

const records::Description<Support>& Support::description()
{
    static const records::Closed<Support> fields{
        records::field<&Support::exposure>("exposure"),
        records::nullable<&Support::active>("active"),
        records::field<&Support::worked_example>("worked_example"),
        records::field<&Support::guided_first>("guided_first"),
        records::field<&Support::deferred>("deferred"),
    };
    return fields;
}

} // namespace catalog::assistance

void records::Codec<catalog::assistance::Pending>::read(const Value& value, Pending& into, Reader& reader)
{
    // A plain text is read as the task alone, and the other members of into keep the values they
    // had.
    if (value.kind() == Kind::text)
        reader.read(value, into.task);
    else
        Pending::description().read(value, into, reader);
}
