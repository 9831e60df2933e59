#pragma once

#include "platform/ClosedRange.h"
#include "platform/RecordTypes.h"

#include <QRandomGenerator>

/// The ways in which a solution word is enciphered. They are stored as their numbers.
enum class QuizCipherMethod : quint8 { caesar, morse, binary, atbash };

QString title(QuizCipherMethod method);

struct QuizCipherHelp {
    QString instruction;
    QString example;
};
const QuizCipherHelp& help(QuizCipherMethod method);

/// How a solution word becomes a puzzle: enciphered, or as an anagram with its letters shuffled.
struct QuizCipherState {
    /// Why a word can't become a puzzle.
    enum class Issue { invalid, tooLong, identical };
    static constexpr ClosedRange<qint64> shifts{1, 25};

    QuizCipherMethod method = QuizCipherMethod::caesar;
    qint64 shift = 3;
    bool showShift = true;
    quint32 seed = randomSeed(); ///< of the shuffled letters; never 0, which would leave them in their order

    tl::expected<QString, Issue> puzzle(const QString& word, bool anagram) const;
    /// What players are told about the puzzle.
    QString heading(bool anagram) const;
    /// A puzzle as it is read out, sign by sign: "Punkt Strich, Strich".
    static QString spelled(const QString& puzzle);
    static bool accepts(const QString& reply, const QString& word, bool anagram);
    /// Shuffles anew, so that the anagram differs from the one shown.
    void mix(const QString& word, const QString& avoided, QRandomGenerator& random = *QRandomGenerator::system());
    /// A text in Caesar's cipher turned back by so many steps.
    static QString rewind(const QString& text, qint64 steps);

    static const records::Description<QuizCipherState>& description();

private:
    static quint32 randomSeed(QRandomGenerator& random = *QRandomGenerator::system());
};

template <>
struct records::Codec<QuizCipherMethod> {
    static void read(const Value& value, QuizCipherMethod& into, Reader& reader);
    static void write(QuizCipherMethod value, Writer& writer) { writer.write(quint8(value)); }
    static bool same(QuizCipherMethod a, QuizCipherMethod b) { return a == b; }
};
