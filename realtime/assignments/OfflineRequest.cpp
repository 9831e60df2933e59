/*
 * Reads a grading request from its document into the types that grade it. The codecs follow the
 * nesting: the request reads its question, the question its structured part, and that part parses
 * a second document held in a text, which has the description, the media and the key. The key's
 * codec picks an alternative by its case name, and the smaller codecs fill it. Faults go to the
 * Reader, except in the description, and read at the end turns a failure into an empty optional.
 */
#include "realtime/assignments/Offline.h"

#include "Records/Records.h"

#include <cmath>

using namespace assignments;

// How a request stands in a document. Nothing here is ever written.

namespace records {

namespace {

/// Reads a list of exactly these items.
template <class... Items>
void read_list(const Value& value, Reader& reader, Items&... items)
{
    reader.expect(value, Kind::list);
    if (value.items().size() != sizeof...(Items))
        reader.refuse("expected " + std::to_string(sizeof...(Items)) + " items");
    // The fold runs from left to right, so the arguments are filled in the order in which the
    // items stand in the list. The count has been checked before, as the index isn't checked here.
    std::size_t index = 0;
    ((reader.readAt(index, value.items()[index], items), ++index), ...);
}

} // namespace

template <>
struct Codec<grading::Exact> {
    static void read(const Value& value, grading::Exact& into, Reader& reader)
    {
        read_list(value, reader, into.answers, into.order_free);
    }
};

template <>
struct Codec<grading::Words> {
    static void read(const Value& value, grading::Words& into, Reader& reader)
    {
        // For example, [[["rot", "red"]], false, true, 1] is one blank with two answers that
        // count, where case and accents don't matter and one typo is set.
        read_list(value, reader, into.groups, into.case_sensitive, into.fold, into.typos);
    }
};

template <>
struct Codec<grading::Target> {
    static void read(const Value& value, grading::Target& into, Reader& reader)
    {
        reader.member(value, "value", into.value);
        reader.member(value, "margin", into.margin);
        // Without this member the optional stays empty, which is how a target says that its margin
        // holds.
        if (const Value* percent = value.find("percent"))
            reader.readAt("percent", *percent, into.percent);
    }
};

template <>
struct Codec<grading::Numbers> {
    static void read(const Value& value, grading::Numbers& into, Reader& reader)
    {
        // Some writers put the list of targets into a list of its own.
        const bool nested =
            value.kind() == Kind::list && value.items().size() == 1 && value.items().front().kind() == Kind::list;
        // A target is read by its members, so a list as the only item can't be one: [[a, b]] is
        // unwrapped once, while [a] and [a, b] are read as they stand.
        reader.read(nested ? value.items().front() : value, into.targets);
    }
};

template <>
struct Codec<grading::Scale> {
    static void read(const Value& value, grading::Scale& into, Reader& reader)
    {
        reader.member(value, "value", into.value);
        reader.member(value, "percent", into.percent);
    }
};

template <>
struct Codec<grading::Spot::Circle> {
    static void read(const Value& value, grading::Spot::Circle& into, Reader& reader)
    {
        read_list(value, reader, into.x, into.y, into.radius);
    }
};

template <>
struct Codec<grading::Spot> {
    static void read(const Value& value, grading::Spot& into, Reader& reader) { reader.read(value, into.circles); }
};

template <>
struct Codec<grading::Key> {
    static void read(const Value& value, grading::Key& into, Reader& reader)
    {
        // Choice is the variant's first alternative, so a fresh key already holds it and nothing
        // has to be stored.
        if (value.kind() == Kind::text && value.text() == "Choice")
            return;
        reader.expect(value, Kind::object);
        if (value.members().size() != 1)
            reader.refuse("expected one case");
        const Member& member = value.members().front();
        // The chain stops at the first case whose name fits. A name that fits none leaves the key
        // as it was.
        const bool known =
            read_as<grading::Exact>(member, into, reader) || read_as<grading::Words>(member, into, reader)
            || read_as<grading::Numbers>(member, into, reader) || read_as<grading::Scale>(member, into, reader)
            || read_as<grading::Spot>(member, into, reader);
        if (!known)
            reader.refuse("no known case");
    }

private:
    template <class Case>
    static bool read_as(const Member& member, grading::Key& into, Reader& reader)
    {
        if (member.key != Case::caseName)
            return false;
        // The alternative is made with its defaults first and then filled in place, through the
        // reference that emplace returns.
        reader.readAt(member.key, member.value, into.emplace<Case>());
        return true;
    }
};

/// The description belongs to the learner's screen and may hold anything, so what isn't understood is passed over.
template <>
struct Codec<grading::Public> {
    static void read(const Value& value, grading::Public& into, Reader&)
    {
        into.kind = text(value.find("kind"));
        into.family = text(value.find("family"));
        into.math_mode = text(value.find("mathMode"));
        // The found pointer turns into true, whatever the member holds.
        into.crosswords = value.find("crosswords");
        const Value* slider = value.find("slider");
        // A slider of false counts too: the member has to be a boolean, but its value isn't asked
        // for.
        into.slider = slider && slider->kind() == Kind::boolean;
        if (const Value* range = value.find("range"))
            into.range = ends(*range);
    }

private:
    static std::string text(const Value* value)
    {
        return value && value->kind() == Kind::text ? std::string(value->text()) : std::string();
    }

    static std::optional<std::pair<double, double>> ends(const Value& value)
    {
        const auto ends = records::read<std::pair<double, double>>(value);
        // The difference is checked as well, because it can overflow between two finite ends, as
        // from -1e308 to 1e308. Equal ends such as 5 and 5 make no range.
        const bool sound = ends && ends->first < ends->second && std::isfinite(ends->second - ends->first);
        return sound ? std::optional(*ends) : std::nullopt;
    }
};

template <>
struct Codec<grading::Structured> {
    /// A key travels as a text that holds its document.
    static void read(const Value& value, grading::Structured& into, Reader& reader)
    {
        reader.expect(value, Kind::text);
        const auto document = parse(value.text());
        if (!document)
            reader.refuse(document.error().reason);
        reader.member(document->root(), "public", into.shown);
        reader.member(document->root(), "media", into.media);
        reader.member(document->root(), "key", into.key);
    }
};

template <>
struct Codec<material::Question> {
    static void read(const Value& value, material::Question& into, Reader& reader)
    {
        reader.member(value, "prompt", into.prompt);
        reader.member(value, "choices", into.choices);
        reader.member(value, "multiple", into.multiple);
        reader.member(value, "solution", into.solution);
        // The structured part is made only where the member stands. Without it the question is
        // graded by its choices.
        if (const Value* structured = value.find("structured"))
            reader.readAt("structured", *structured, into.structured.emplace());
    }
};

template <>
struct Codec<offline::Request> {
    static void read(const Value& value, offline::Request& into, Reader& reader)
    {
        reader.member(value, "question", into.question);
        reader.member(value, "choices", into.choices);
        if (value.members().size() != 2)
            reader.refuse("unknown member");
    }
};

} // namespace records

std::optional<offline::Request> offline::read(std::string_view bytes)
{
    // The reason for a failure is dropped here, so a caller learns just that there is no request.
    auto request = records::read<Request>(bytes);
    return request ? std::optional(std::move(*request)) : std::nullopt;
}
