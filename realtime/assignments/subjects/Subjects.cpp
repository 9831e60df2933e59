/*
 * Leads an answer to the checker named by the "kind" of its spec and returns the reply as JSON
 * text. dispatch() finds the kind in routes; most entries wrap a typed checker in checked<>, which
 * reads the records that the checker's signature asks for, and the others read the values
 * themselves. sketch() is the narrower entrance for a whole request: it admits only routes marked
 * for it, and sketch_stdin() runs it between standard input and output. Unknown kinds and
 * unreadable values give nothing, which sketch() writes as "null".
 */
#include "realtime/assignments/subjects/Subjects.h"

#include "realtime/assignments/subjects/Arc.h"
#include "realtime/assignments/subjects/Codes.h"
#include "realtime/assignments/subjects/Construction.h"
#include "realtime/assignments/subjects/Formulas.h"
#include "realtime/assignments/subjects/Geometry.h"
#include "realtime/assignments/subjects/hand/Check.h"
#include "realtime/assignments/subjects/ink/Assist.h"
#include "realtime/assignments/subjects/ink/Figures.h"
#include "realtime/assignments/subjects/ink/Tools.h"
#include "realtime/assignments/subjects/Measure.h"
#include "realtime/assignments/subjects/Physics.h"
#include "realtime/assignments/subjects/Plot.h"
#include "realtime/assignments/subjects/Ring.h"
#include "realtime/catalog/Preview.h"
#include "realtime/Streams.h"

#include <algorithm>

namespace assignments::subjects {

namespace {

using records::Value;

constexpr std::size_t most_bytes = 262'144;

template <class Reply>
std::optional<std::string> text_of(const std::optional<Reply>& reply)
{
    if (!reply)
        return std::nullopt;
    return records::write(*reply).value();
}

// Overload resolution prefers this to the template for a bare yes or no, which thereby becomes an
// object with the member "correct".
std::optional<std::string> text_of(std::optional<bool> correct)
{
    if (!correct)
        return std::nullopt;
    return *correct ? R"({"correct":true})" : R"({"correct":false})";
}

// Wanted and Answer are deduced from the checker's parameters, so a new checker needs no reading
// code here. "kind" serves only the routing and is left out of what is read as Wanted.
template <class Wanted, class Answer, class Reply>
std::optional<std::string> run(Reply (*check)(const Wanted&, const Answer&), const Value& spec, const Value& answer)
{
    std::vector<records::Member> others;
    for (const records::Member& member : spec.members())
        if (member.key != "kind")
            others.push_back(member);
    // The value only spans the vector's members, so others has to outlive the reading.
    const auto wanted = records::read<Wanted>(Value(std::span<const records::Member>(others)));
    const auto given = records::read<Answer>(answer);
    return wanted && given ? text_of(check(*wanted, *given)) : std::nullopt;
}

// Chosen for checkers with a single parameter. The spec is then ignored, whatever it holds.
template <class Answer, class Reply>
std::optional<std::string> run(Reply (*check)(const Answer&), const Value&, const Value& answer)
{
    const auto given = records::read<Answer>(answer);
    return given ? text_of(check(*given)) : std::nullopt;
}

/// Has a checker judge an answer, by what the members beside "kind" say if it wants to know.
template <auto check>
std::optional<std::string> checked(const Value& spec, const Value& answer)
{
    return run(check, spec, answer);
}

struct Formula {
    std::string expression;
    static const records::Description<Formula>& description()
    {
        static const records::Closed<Formula> fields{records::field<&Formula::expression>("expression")};
        return fields;
    }
};

// Fits formulas::check(), which takes a plain string, to the two records that checked<> reads.
std::optional<Verdict> formula(const Formula& wanted, const formulas::Answer& answer)
{
    return formulas::check(wanted.expression, answer);
}

// What the spec of a "quantity" says: the physical quantity aimed at, together with its tolerance.
// The answer is a bare physics::Quantity.
struct Quantity {
    physics::Quantity target;
    double tolerance = 0;
    static const records::Description<Quantity>& description()
    {
        static const records::Closed<Quantity> fields{records::field<&Quantity::target>("target"),
                                                      records::field<&Quantity::tolerance>("tolerance")};
        return fields;
    }
};

std::optional<Verdict> quantity(const Quantity& wanted, const physics::Quantity& answer)
{
    return physics::check(wanted.target, wanted.tolerance, answer);
}

std::optional<std::string> handwriting(const Value& spec, const Value& answer)
{
    auto written = records::read<hand::Written>(answer);
    if (!written)
        return std::nullopt;
    // The expected expression is optional, and one that isn't text counts as absent. A request
    // through sketch() never has one, since its spec holds the kind alone.
    const Value* expected = spec.find("expression");
    const bool known = expected && expected->kind() == records::Kind::text;
    return text_of(
        hand::check(known ? std::optional(std::string(expected->text())) : std::nullopt, std::move(*written)));
}

// Only "target" is read from the spec. Without it, or where either structure can't be read, there
// is no reply.
std::optional<std::string> molecule(const Value& spec, const Value& answer)
{
    using catalog::molecule::Structure;
    const Value* target = spec.find("target");
    const auto wanted = target ? Structure::read(*target) : std::nullopt;
    const auto given = Structure::read(answer);
    return wanted && given ? text_of(catalog::molecule::check(*wanted, *given)) : std::nullopt;
}

// Serves both material kinds: the whole spec, "kind" included, is read as a task, and its type
// decides. A search is answered from the spec alone, without the answer.
std::optional<std::string> material(const Value& spec, const Value& answer)
{
    const auto task = records::read<catalog::Task>(spec);
    if (!task)
        return std::nullopt;
    if (const auto* search = std::get_if<catalog::MaterialSearch>(&*task))
        return text_of(catalog::preview(*search));
    // A task that is no search must be a Material, or std::get throws.
    return text_of(catalog::preview(std::get<catalog::Material>(*task), answer));
}

struct Route {
    std::string_view kind;
    std::optional<std::string> (*check)(const Value& spec, const Value& answer);
    bool sketch = false; ///< admitted as a sketch request
};

constexpr Route routes[] = {
    {"ink_formula", handwriting, true},
    {"ink_plot", checked<plot::check>, true},
    {"ink_construction", checked<construction::check>},
    {"ink_arc", checked<arc::check>},
    {"ink_assist", checked<ink::assist>},
    {"ink_guide", checked<ink::guide>},
    {"ink_construct", checked<ink::construct>},
    {"ink_geometry", checked<ink::recognize>},
    {"ink_symbol", checked<ink::compare>},
    {"molecule", molecule},
    {"material_search", material},
    {"material", material},
    {"quantity", checked<quantity>},
    {"formula", checked<formula>},
    {"ring", checked<ring>},
    {"ring_drag", checked<ring_drag>},
    {"triangle", checked<geometry>},
    {"right_angle", checked<right_angle>},
    {"dimensions", checked<measure>},
    {"code_order", checked<arrange>},
};

// Null for a kind that is absent, isn't text or has no route, so callers need just one test.
const Route* route(const Value* kind)
{
    if (!kind || kind->kind() != records::Kind::text)
        return nullptr;
    const auto found = std::ranges::find(routes, kind->text(), &Route::kind);
    return found != std::end(routes) ? found : nullptr;
}

} // namespace

std::optional<std::string> dispatch(const Value& spec, const Value& answer)
{
    const Route* to = route(spec.find("kind"));
    return to ? to->check(spec, answer) : std::nullopt;
}

std::string sketch(std::string_view request)
{
    const auto document = records::parse(request, {.bytes = most_bytes});
    if (!document)
        return "null";
    const Value* kind = document->root().find("kind");
    const Value* answer = document->root().find("answer");
    const Route* to = route(kind);
    // A kind that exists but isn't admitted gets the same reply as an unknown one.
    if (!to || !to->sketch || !answer || answer->kind() != records::Kind::object)
        return "null";
    // Nothing else of the request is for the checker, so it can't bring its own solution.
    const records::Member spec{"kind", *kind};
    // The spec is a span over the one local member, which lives until the call is done.
    return dispatch(Value(std::span(&spec, 1)), *answer).value_or("null");
}

std::error_code sketch_stdin()
{
    // One byte more than sketch() parses, so that a request over the limit can be told from one
    // that just fits.
    const auto request = streams::read_all(STDIN_FILENO, most_bytes + 1);
    return request ? streams::write_all(STDOUT_FILENO, sketch(*request)) : request.error();
}

} // namespace assignments::subjects
