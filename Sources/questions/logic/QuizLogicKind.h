#pragma once

#include "questions/KindInfo.h"
#include "Records/Names.h"

/// The kinds of logic and word puzzles.
enum class QuizLogicKind {
    number,
    higher,
    fact,
    analogy,
    anagram,
    odd,
    cipher,
    range,
    elimination,
    emoji,
    sequence,
    math,
    crossword,
    puzzle,
    rule,
    search,
    elements,
    lock
};

template <>
struct records::Names<QuizLogicKind> {
    static constexpr std::pair<QuizLogicKind, std::string_view> table[] = {
        {QuizLogicKind::number, "Zahl schätzen"},      {QuizLogicKind::higher, "Höher oder niedriger"},
        {QuizLogicKind::fact, "Fact or Fake"},         {QuizLogicKind::analogy, "Analogie"},
        {QuizLogicKind::anagram, "Anagramm"},          {QuizLogicKind::odd, "Ausreißer"},
        {QuizLogicKind::cipher, "Entschlüsselung"},    {QuizLogicKind::range, "Bereich schätzen"},
        {QuizLogicKind::elimination, "Ausschluss"},    {QuizLogicKind::emoji, "Emoji-Rätsel"},
        {QuizLogicKind::sequence, "Folge ergänzen"},   {QuizLogicKind::math, "Rechenduell"},
        {QuizLogicKind::crossword, "Kreuzworträtsel"}, {QuizLogicKind::puzzle, "Logikrätsel"},
        {QuizLogicKind::rule, "Finde die Regel"},      {QuizLogicKind::search, "Wortsuche"},
        {QuizLogicKind::elements, "Periodensystem"},   {QuizLogicKind::lock, "Zahlenschloss"},
    };
};

const KindInfo& info(QuizLogicKind kind);
