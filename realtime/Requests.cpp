/*
 * Answers a decoded request with one JSON object. answer() picks the handler by the type in the
 * envelope's body; both kinds of journey request find their lesson and go through act() to the
 * shared store. The descriptions at the end tie the members of each request to their names.
 */
#include "realtime/Requests.h"

#include "realtime/catalog/Lesson.h"

#include <chrono>

namespace transport {

namespace {

using namespace std::chrono;

struct Reply {
    std::string result = "null";
    // Goes into the JSON right behind the result, so it has to begin with a comma, as in
    // "result":null,"failure":"storage".
    std::string failure = {}; ///< members that tell of it
};

Reply act(const catalog::Lesson* lesson, const catalog::journey::Action& action, Host& host, std::uint64_t now)
{
    // Without a lesson the result is null and no failure is told; the store isn't touched.
    if (!lesson)
        return {};
    const auto view = host.store.handle(host.slot, *lesson, action, now);
    if (!view)
        return {.failure = view.error() == std::errc::not_supported ? R"(,"failure":"storage","newer":true)"
                                                                    : R"(,"failure":"storage")"};
    return {records::write(*view).value()};
}

struct Handling {
    Host& host;
    std::uint64_t now;

    Reply operator()(const LearningTopics&) const { return {catalog::learning_topics()}; }
    Reply operator()(const LearningJourney& request) const
    {
        return act(catalog::by_id(request.id), request.action, host, now);
    }
    Reply operator()(const PersonalJourney& request) const
    {
        // The lesson lives in this variable, and act() gets only a pointer to it.
        const auto lesson = request.exercise.lesson();
        return act(lesson ? &*lesson : nullptr, request.action, host, now);
    }
};

} // namespace

std::string answer(const Envelope& envelope, Host& host)
{
    // Two clocks: the steady one measures the duration, as the system's may be set meanwhile; the
    // system's gives the store its seconds since 1970.
    const auto start = steady_clock::now();
    const auto now = duration_cast<seconds>(system_clock::now().time_since_epoch()).count();
    // A clock before 1970 would turn into a huge unsigned number, so the reply is null instead.
    const Reply reply = now < 0 ? Reply() : std::visit(Handling{host, static_cast<std::uint64_t>(now)}, envelope.body);
    const auto elapsed = duration_cast<microseconds>(steady_clock::now() - start).count();
    return R"({"request":")" + envelope.request.text() + R"(","result":)" + reply.result + reply.failure
           + R"(,"elapsed_us":)" + std::to_string(elapsed) + "}";
}

const records::Description<LearningTopics>& LearningTopics::description()
{
    static const records::Description<LearningTopics> fields{};
    return fields;
}

const records::Description<PersonalJourney>& PersonalJourney::description()
{
    static const records::Closed<PersonalJourney> fields{
        records::field<&PersonalJourney::exercise>("exercise"),
        records::field<&PersonalJourney::action>("action"),
    };
    return fields;
}

const records::Description<LearningJourney>& LearningJourney::description()
{
    static const records::Closed<LearningJourney> fields{
        records::field<&LearningJourney::id>("id"),
        records::field<&LearningJourney::action>("action"),
    };
    return fields;
}

const records::Description<Envelope>& Envelope::description()
{
    // Built at the first call and kept, so the reference stays valid.
    static const auto fields =
        records::Description<Envelope>{
            records::field<&Envelope::v>("v"),
            records::field<&Envelope::request>("request"),
            records::field<&Envelope::body>("body"),
        }
            .closed()
            .alsoListed();
    return fields;
}

} // namespace transport
