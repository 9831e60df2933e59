/*
 * Works out when a learner should come back and names the JSON keys under which a journey and the
 * result of an answer are sent.
 */
#include "realtime/catalog/View.h"

namespace catalog::journey {

// Three days after an answer at second 1,000 gives due_at = 1,000 + 259,200 = 260,200, and due
// turns true once now reaches that. With no interval or no answer, due_at stays as it was, which
// is empty in a new View.
void View::schedule(std::uint8_t interval, std::optional<std::uint64_t> last_answer, std::uint64_t now)
{
    days = interval;
    std::uint64_t time = 0;
    // The product fits easily, as days is at most 255. The sum may not, and then a wrapped time
    // would lie in the past, so due_at isn't set.
    if (days > 0 && last_answer && !__builtin_add_overflow(*last_answer, days * std::uint64_t{86'400}, &time))
        due_at = time;
    due = due_at && *due_at <= now;
}

const records::Description<Result>& Result::description()
{
    static const records::Description<Result> fields{
        records::field<&Result::correct>("correct"),
        records::field<&Result::assisted>("assisted"),
        records::field<&Result::completed_step>("completed_step"),
        records::field<&Result::pattern>("pattern"),
        records::field<&Result::feedback>("feedback"),
    };
    return fields;
}

const records::Description<View>& View::description()
{
    static const records::Description<View> fields{
        records::field<&View::attempt>("attempt"),
        records::field<&View::prompt>("prompt"),
        records::field<&View::step>("step"),
        records::field<&View::assisted>("assisted"),
        records::nullable<&View::help>("help"),
        records::field<&View::guidance>("guidance"),
        records::field<&View::progress>("progress"),
        records::field<&View::days>("days"),
        records::nullable<&View::due_at>("due_at"),
        records::field<&View::due>("due"),
        records::field<&View::deferred_count>("deferred_count"),
        records::field<&View::index>("index"),
        records::field<&View::count>("count"),
        records::field<&View::can_defer>("can_defer"),
        records::field<&View::result>("result"),
        records::field<&View::input_error>("input_error"),
    };
    return fields;
}

} // namespace catalog::journey
