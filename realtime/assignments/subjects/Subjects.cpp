#include "realtime/assignments/subjects/Subjects.h"

#include "realtime/assignments/subjects/Formulas.h"
#include "realtime/assignments/subjects/hand/Check.h"
#include "realtime/assignments/subjects/Physics.h"
#include "realtime/assignments/subjects/Plot.h"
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

struct FormulaSpec {
    std::string kind;
    std::string expression;
    static const records::Description<FormulaSpec>& description()
    {
        static const auto fields =
            records::Description<FormulaSpec>{records::field<&FormulaSpec::kind>("kind"),
                                              records::field<&FormulaSpec::expression>("expression")}
                .closed();
        return fields;
    }
};

struct QuantitySpec {
    std::string kind;
    physics::Quantity target;
    double tolerance = 0;
    static const records::Description<QuantitySpec>& description()
    {
        static const auto fields =
            records::Description<QuantitySpec>{records::field<&QuantitySpec::kind>("kind"),
                                               records::field<&QuantitySpec::target>("target"),
                                               records::field<&QuantitySpec::tolerance>("tolerance")}
                .closed();
        return fields;
    }
};

std::optional<std::string> handwriting(const Value& spec, const Value& answer)
{
    auto written = records::read<hand::Written>(answer);
    if (!written)
        return std::nullopt;
    const Value* expected = spec.find("expression");
    const bool known = expected && expected->kind() == records::Kind::text;
    return text_of(
        hand::check(known ? std::optional(std::string(expected->text())) : std::nullopt, std::move(*written)));
}

std::optional<std::string> plot_of(const Value&, const Value& answer)
{
    const auto plot = records::read<plot::Plot>(answer);
    return plot ? text_of(plot::check(*plot)) : std::nullopt;
}

std::optional<std::string> quantity(const Value& spec, const Value& answer)
{
    const auto wanted = records::read<QuantitySpec>(spec);
    const auto given = records::read<physics::Quantity>(answer);
    return wanted && given ? text_of(physics::check(wanted->target, wanted->tolerance, *given)) : std::nullopt;
}

std::optional<std::string> formula(const Value& spec, const Value& answer)
{
    const auto wanted = records::read<FormulaSpec>(spec);
    const auto given = records::read<formulas::Answer>(answer);
    return wanted && given ? text_of(formulas::check(wanted->expression, *given)) : std::nullopt;
}

struct Route {
    std::string_view kind;
    std::optional<std::string> (*check)(const Value& spec, const Value& answer);
    bool sketch = false; ///< admitted as a sketch request
};

constexpr Route routes[] = {
    {"ink_formula", handwriting, true},
    {"ink_plot", plot_of, true},
    {"quantity", quantity},
    {"formula", formula},
};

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
    if (!to || !to->sketch || !answer || answer->kind() != records::Kind::object)
        return "null";
    // Nothing else of the request is for the checker, so it can't bring its own solution.
    const records::Member spec{"kind", *kind};
    return dispatch(Value(std::span(&spec, 1)), *answer).value_or("null");
}

std::error_code sketch_stdin()
{
    const auto request = streams::read_all(STDIN_FILENO, most_bytes + 1);
    return request ? streams::write_all(STDOUT_FILENO, sketch(*request)) : request.error();
}

} // namespace assignments::subjects
