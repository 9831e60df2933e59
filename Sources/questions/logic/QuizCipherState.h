#pragma once

#include "model/ClosedRange.h"
#include "platform/RecordTypes.h"

/// The ways in which a solution word is enciphered. They are stored as their numbers.
enum class QuizCipherMethod : quint8 { caesar, morse, binary, atbash };

/// How a solution word becomes a puzzle: enciphered, or its letters shuffled.
struct QuizCipherState {
    static constexpr ClosedRange<qint64> shifts{1, 25};

    QuizCipherMethod method = QuizCipherMethod::caesar;
    qint64 shift = 3;
    bool showShift = true;
    quint32 seed = randomSeed(); ///< of the shuffled letters; never 0, which would leave them in their order

    static const records::Description<QuizCipherState>& description();

private:
    static quint32 randomSeed();
};

template <>
struct records::Codec<QuizCipherMethod> {
    static void read(const Value& value, QuizCipherMethod& into, Reader& reader);
    static void write(QuizCipherMethod value, Writer& writer) { writer.write(quint8(value)); }
    static bool same(QuizCipherMethod a, QuizCipherMethod b) { return a == b; }
};
