/*
 * Measures whether the service answers quickly and stays small while many clients ask at once,
 * with and without others that misbehave. Each client thread gets an Ask of its own and times its
 * calls; the median is compared with that of a plain socket echo under the same number of clients.
 * In builds with the address sanitizer the time and memory limits are not checked, only that no
 * request is lost.
 */
#include "realtime/Companion.h"

#include <algorithm>
#include <atomic>
#include <chrono>
#include <fstream>
#include <functional>
#include <memory>
#include <mutex>
#include <sys/socket.h>
#include <thread>

#include <gmock/gmock.h>

using namespace testing;
using companion::Client;
using companion::Folder;
using companion::Service;

namespace {

using Clock = std::chrono::steady_clock;
using Milliseconds = std::chrono::duration<double, std::milli>;

#ifdef __SANITIZE_ADDRESS__
constexpr bool is_instrumented = true; // too slow to measure: only whether all is answered
#else
constexpr bool is_instrumented = false;
#endif

constexpr int requests = is_instrumented ? 50 : 1000;
constexpr int most_tries = is_instrumented ? 1 : 4;

/// Connects as soon as there is a place. Those of clients that are gone stay taken for a moment.
std::shared_ptr<Client> connected(const Service& service)
{
    for (int tries = 0;; ++tries)
        try {
            return std::make_shared<Client>(service);
        } catch (const std::runtime_error&) {
            // 1000 pauses of 5 ms make at least five seconds before the last failure is passed on.
            if (tries == 1000)
                throw;
            std::this_thread::sleep_for(Milliseconds(5));
        }
}

/// Sends the request of this number and waits for the answer. False when none came.
using Ask = std::function<bool(int)>;

Ask ask_service(const Service& service)
{
    static constexpr const char* bodies[]{
        R"({"type":"learning_topics"})",
        R"({"type":"learning_journey","id":"de.mathematik.brueche","action":{"op":"resume"}})",
        R"({"type":"learning_journey","id":"de.mathematik.addition","action":{"op":"resume"}})",
    };
    // The client is shared because std::function needs a callable that can be copied. The
    // connection lasts as long as the last copy.
    return [client = connected(service)](int number) {
        client->send_request(bodies[number % std::size(bodies)]);
        const std::string reply = client->line();
        // A null result counts as no answer. It ends this client's loop, and the total then falls
        // short.
        return !reply.empty() && reply.find(R"("result":null)") == reply.npos;
    };
}

/// Asks a thread that only throws the bytes back.
Ask ask_echo()
{
    int ends[2];
    EXPECT_EQ(::socketpair(AF_UNIX, SOCK_STREAM | SOCK_CLOEXEC, 0, ends), 0);
    auto near = std::make_shared<streams::Descriptor>(ends[0]);
    // The thread alone holds the far end. Once the last copy of the returned function is gone, the
    // near end closes, read gives 0 and the thread ends by itself.
    std::thread([far = std::make_shared<streams::Descriptor>(ends[1])] {
        char bytes[512];
        while (::read(*far, bytes, sizeof bytes) > 0 && ::write(*far, bytes, sizeof bytes) > 0)
            ;
    }).detach();
    return [near](int) {
        char bytes[512]{};
        return ::write(*near, bytes, sizeof bytes) > 0 && ::read(*near, bytes, sizeof bytes) > 0;
    };
}

/// The median of all answering times when so many clients ask at once.
Milliseconds median_under_load(int clients, const std::function<Ask()>& connect)
{
    std::mutex lock;
    std::vector<Milliseconds> all;
    std::vector<std::jthread> threads;
    for (int i = 0; i < clients; ++i)
        threads.emplace_back([&] {
            // Connecting, which may take many tries, happens before the clock starts.
            const Ask ask = connect();
            std::vector<Milliseconds> times;
            // The request runs in the loop's condition, between taking the start and storing the
            // time. The clock is read anew afterwards, so storing is not counted.
            for (auto start = Clock::now(); int(times.size()) < requests && ask(int(times.size()));
                 start = Clock::now())
                times.push_back(Clock::now() - start);
            // Times are gathered per thread and merged once, so the lock does not slow the threads
            // between requests.
            const std::lock_guard guard(lock);
            all.insert(all.end(), times.begin(), times.end());
        });
    // Clearing joins the threads; only after that may all be read without the lock.
    threads.clear();
    EXPECT_EQ(all.size(), std::size_t(clients * requests)) << "requests were lost";
    // Only the middle element has to be in its sorted place: of 32 * 1000 times that is index
    // 16,000.
    std::nth_element(all.begin(), all.begin() + all.size() / 2, all.end());
    return all[all.size() / 2];
}

/// Answers come within a millisecond. On a machine that is busy with other things even an echo takes long: then the
/// service may take some times as long as that.
void expect_quick_answers(const Service& service, int clients)
{
    Milliseconds median, allowed;
    // Repeats only while the service is too slow, up to four times, so one busy moment does not
    // fail the test.
    for (int tries = 0; tries < most_tries && (tries == 0 || median > allowed); ++tries) {
        median = median_under_load(clients, [&] { return ask_service(service); });
        // An echo median of 0.05 ms leaves the limit at 1 ms; one of 0.3 ms raises it to 3 ms.
        allowed = std::max(Milliseconds(1), 10 * median_under_load(clients, ask_echo));
    }
    Test::RecordProperty("median_ms", std::to_string(median.count()));
    if (!is_instrumented) {
        EXPECT_LE(median.count(), allowed.count());
    }
}

void expect_small(const Service& service)
{
    std::ifstream status("/proc/" + std::to_string(service.process.id()) + "/status");
    int resident = 0; // kilobytes
    // The six characters of the label are cut off; stoi skips the blanks and stops before the
    // unit.
    for (std::string line; std::getline(status, line);)
        if (line.starts_with("VmRSS:"))
            resident = std::stoi(line.substr(6));
    Test::RecordProperty("resident_kb", resident);
    if (!is_instrumented) {
        EXPECT_LE(resident, 20'000);
    }
}

} // namespace

TEST(Load, ManyClients_AllSentAtOnce_AreAnsweredInAMoment)
{
    const Folder folder;
    const Service service(folder.path());
    expect_quick_answers(service, 32);
    expect_small(service);
}

TEST(Load, ClientsThatMisbehave_DisturbNobody)
{
    const std::function<void(const Service&)> habits[]{
        // The client is a temporary, so the connection closes in the middle of a line.
        [](const Service& service) { connected(service)->send(R"({"v":1,"requ)"); },
        [](const Service& service) {
            const auto client = connected(service);
            client->send("\x01\xff[[[[{{{{\n");
            client->line();
        },
        [](const Service& service) {
            const auto client = connected(service);
            // Four MiB without a newline never complete a request. line() then waits until the
            // service answers or ends the connection.
            client->send(std::string(4'194'304, '7'));
            client->line();
        },
        [](const Service& service) {
            const auto client = connected(service);
            // The client leaves without reading any of the hundred replies.
            for (int i = 0; i < 100; ++i)
                client->send(
                    R"({"v":1,"request":"00000000-0000-0000-0000-000000000000","body":{"type":"learning_topics"}})"
                    "\n");
        },
    };
    const Folder folder;
    const Service service(folder.path());
    std::atomic<bool> done = false;
    std::vector<std::jthread> misbehaving;
    for (const auto& habit : habits)
        misbehaving.emplace_back([&] {
            while (!done)
                habit(service);
        });

    expect_quick_answers(service, 24);
    // This has to come before clear(), which joins threads that run until done is set.
    done = true;
    misbehaving.clear();
    expect_small(service);
}
