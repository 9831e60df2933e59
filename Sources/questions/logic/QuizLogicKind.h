/*
 * Declares the kinds of logic puzzles and ties each to its title, symbol, description and prompt
 * through a specialization of records::Names. Other code branches on the enumerators, as the
 * cipher controller does to tell an anagram from a cipher. The order of the enumerators matters
 * too, because info() uses their values as row numbers.
 */
#pragma once

#include "questions/KindInfo.h"
#include "Records/Names.h"

/// The kinds of logic and word puzzles.
enum class QuizLogicKind {
    // Values count up from 0 without gaps, which info() relies on. A new kind needs a row at the
    // same position in its table: one inserted after fact would become 3 and move analogy to 4,
    // along with all that follow.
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

// A specialization has to be declared before the first use that would instantiate the general
// template for this enum, so it stays in the same header as the enum.
template <>
struct records::Names<QuizLogicKind> {
    // Here each row names its enumerator, unlike the table in info(), which goes by position.
    // Symbol, description and prompt repeat the texts of that table, so a change to one of them
    // has to be made in both places to keep them alike.
    static constexpr KindRow<QuizLogicKind> table[] = {
        {QuizLogicKind::number, "Zahl schätzen", u"number", u"Wert mit Einheit und Toleranz",
         u"Schätzfrage, z. B. Wie hoch ist der Eiffelturm?"},
        {QuizLogicKind::higher, "Höher oder niedriger", u"arrow.up.arrow.down", u"Zwei Werte vergleichen",
         u"Ist der nächste Wert höher oder niedriger?"},
        {QuizLogicKind::fact, "Fact or Fake", u"checkmark.seal", u"Aussage mit Quelle auflösen", u"Aussage eingeben …"},
        {QuizLogicKind::analogy, "Analogie", u"arrow.left.arrow.right", u"A zu B wie C zu …",
         u"Welcher Begriff ergänzt das zweite Paar?"},
        {QuizLogicKind::anagram, "Anagramm", u"shuffle", u"Bis zu 25 Buchstaben ordnen",
         u"Welches Wort steckt in diesen Buchstaben?"},
        {QuizLogicKind::odd, "Ausreißer", u"circle.dotted", u"Ein Wort oder Bild streichen",
         u"Welches Element passt nicht dazu?"},
        {QuizLogicKind::cipher, "Entschlüsselung", u"key", u"Caesar, Morse, Binär, Atbash",
         u"Wie lautet der Klartext?"},
        {QuizLogicKind::range, "Bereich schätzen", u"slider.horizontal.3", u"Auf einer Skala schätzen",
         u"Schätzfrage, z. B. Wie hoch ist der Eiffelturm?"},
        {QuizLogicKind::elimination, "Ausschluss", u"minus.circle", u"Mehrere Elemente streichen",
         u"Welche Elemente passen nicht dazu?"},
        {QuizLogicKind::emoji, "Emoji-Rätsel", u"face.smiling", u"Emoji-Folge deuten", u"Was bedeuten diese Emojis?"},
        {QuizLogicKind::sequence, "Folge ergänzen", u"ellipsis", u"Was kommt als Nächstes?",
         u"Was kommt als Nächstes?"},
        {QuizLogicKind::math, "Rechenduell", u"plus.forwardslash.minus", u"Rechnung oder Textaufgabe",
         u"Rechnung oder Textaufgabe, z. B. 12 × 8 + 4"},
        {QuizLogicKind::crossword, "Kreuzworträtsel", u"square.grid.3x3", u"Lösungswörter mit Hilfswörtern kreuzen",
         u"Thema des Kreuzworträtsels (optional)"},
        {QuizLogicKind::puzzle, "Logikrätsel", u"brain", u"Aus Hinweisen schließen",
         u"Situation und Frage beschreiben …"},
        {QuizLogicKind::rule, "Finde die Regel", u"arrow.right.square", u"Muster in Beispielen erkennen",
         u"Welche Ausgabe passt zur letzten Eingabe?"},
        {QuizLogicKind::search, "Wortsuche", u"text.magnifyingglass", u"Wörter im Raster verstecken",
         u"Finde die versteckten Wörter."},
        {QuizLogicKind::elements, "Periodensystem", u"atom", u"Bis zu sechs Elemente zuordnen",
         u"Welche Elemente fehlen?"},
        {QuizLogicKind::lock, "Zahlenschloss", u"lock", u"Zahlencode aus Wissen oder Mathe",
         u"Wissensfrage oder Rechnung für den Code"},
    };
};
