#include "realtime/Companion.h"

#include <algorithm>
#include <atomic>
#include <chrono>
#include <fstream>
#include <functional>
#include <mutex>
#include <thread>

#include <gmock/gmock.h>

using namespace testing;
using companion::Client;
using companion::Folder;
using companion::Service;

namespace {

using Clock = std::chrono::steady_clock;
using Milliseconds = std::chrono::duration<double, std::milli>;

constexpr int requests = 1000;

#ifdef __SANITIZE_ADDRESS__
constexpr bool is_instrumented = true;
#else
constexpr bool is_instrumented = false;
#endif

/// Asks again and again. Every request must get its own answer.
std::vector<Milliseconds> keep_asking(const Service& service)
{
    constexpr const char* bodies[]{
        R"({"type":"learning_topics"})",
        R"({"type":"learning_journey","id":"de.mathematik.brueche","action":{"op":"resume"}})",
        R"({"type":"learning_journey","id":"de.mathematik.addition","action":{"op":"resume"}})",
    };
    Client client(service);
    std::vector<Milliseconds> times;
    for (int i = 0; i < requests; ++i) {
        const auto start = Clock::now();
        const auto reply = client.ask(bodies[i % std::size(bodies)]);
        times.push_back(Clock::now() - start);
        if (reply.is_null() || reply["result"].is_null())
            break;
    }
    return times;
}

/// The median of all answering times of so many clients at once.
Milliseconds median_under_load(const Service& service, int clients)
{
    std::mutex lock;
    std::vector<Milliseconds> all;
    std::vector<std::jthread> threads;
    for (int i = 0; i < clients; ++i)
        threads.emplace_back([&] {
            const auto times = keep_asking(service);
            const std::lock_guard guard(lock);
            all.insert(all.end(), times.begin(), times.end());
        });
    threads.clear();
    EXPECT_EQ(all.size(), std::size_t(clients * requests)) << "requests were lost";
    std::nth_element(all.begin(), all.begin() + all.size() / 2, all.end());
    return all[all.size() / 2];
}

/// The machine may be busy with other things: of some tries, the quickest counts.
void expect_quick_answers(const Service& service, int clients)
{
    Milliseconds median = median_under_load(service, clients);
    for (int tries = 1; tries < 4 && median > Milliseconds(1); ++tries)
        median = median_under_load(service, clients);
    Test::RecordProperty("median_ms", std::to_string(median.count()));
    if (!is_instrumented) {
        EXPECT_LE(median.count(), 1);
    }
}

void expect_small(const Service& service)
{
    std::ifstream status("/proc/" + std::to_string(service.process.id()) + "/status");
    int resident = 0; // kilobytes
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
        [](const Service& service) { Client(service).send(R"({"v":1,"requ)"); },
        [](const Service& service) {
            Client client(service);
            client.send("\x01\xff[[[[{{{{\n");
            client.line();
        },
        [](const Service& service) {
            Client client(service);
            client.send(std::string(4'194'304, '7'));
            client.line();
        },
        [](const Service& service) {
            Client client(service);
            for (int i = 0; i < 100; ++i)
                client.send(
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
    done = true;
    misbehaving.clear();
    expect_small(service);
}
