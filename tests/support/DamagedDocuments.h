#pragma once

#include <chrono>
#include <cstdlib>
#include <functional>
#include <random>
#include <string>
#include <string_view>
#include <vector>

#include <gmock/gmock.h>

/// A copy of a document in which some pieces were cut out or doubled and some bits flipped.
inline std::string damaged(std::string document, std::mt19937& random)
{
    for (auto faults = 1 + random() % 4; faults > 0 && !document.empty(); --faults) {
        const std::size_t at = random() % document.size();
        const std::size_t length = 1 + random() % (random() % 4 == 0 ? document.size() : 16);
        switch (random() % 3) {
        case 0: document.erase(at, length); break;
        case 1: document.insert(at, document.substr(at, length)); break;
        case 2: document[at] ^= char(1 << random() % 8); break;
        }
    }
    return document;
}

/// Has a reader of bytes from outside read damaged documents. It takes or refuses each of them; it never crashes or
/// hangs, and the sanitizers that watch it in .ci/run see no fault. Every area adds its readers in one line, in the
/// test suite "Reader", by which .ci/run finds them:
///
///     TEST(Reader, Quiz) { readDamaged({sampleQuiz}, [](auto bytes) { records::read<QuizDocument>(bytes); }); }
///
/// The documents come in the same order every time, so a fault shows again. DAMAGED_DOCUMENTS_SECONDS sets how long it
/// goes on.
inline void readDamaged(const std::vector<std::string>& documents, const std::function<void(std::string_view)>& read)
{
    using Clock = std::chrono::steady_clock;
    using Seconds = std::chrono::duration<double>;
    const char* wanted = std::getenv("DAMAGED_DOCUMENTS_SECONDS");
    const Seconds patience(wanted ? std::atof(wanted) : 0.1);
    std::mt19937 random;
    Seconds longest(0);
    const auto start = Clock::now();
    for (auto before = start; before - start < patience;) {
        const std::string document = damaged(documents[random() % documents.size()], random);
        read(document);
        const auto after = Clock::now();
        longest = std::max<Seconds>(longest, after - before);
        before = after;
    }
    EXPECT_LT(longest.count(), 5) << "seconds for one document";
}
