/*
 * Finds the symbol name, short description and prompt for a kind of logic question. The rows don't
 * say which kind they belong to: the numeric value of the enumerator picks the row, so the table
 * has to follow the order of QuizLogicKind in the header.
 */
#include "questions/logic/QuizLogicKind.h"

using namespace Qt::StringLiterals;

const KindInfo& info(QuizLogicKind kind)
{
    // Built on the first call and kept until the program ends, so the returned reference stays
    // valid.
    static const KindInfo table[] = {
        {u"number"_s, u"Wert mit Einheit und Toleranz"_s, u"Schätzfrage, z. B. Wie hoch ist der Eiffelturm?"_s},
        {u"arrow.up.arrow.down"_s, u"Zwei Werte vergleichen"_s, u"Ist der nächste Wert höher oder niedriger?"_s},
        {u"checkmark.seal"_s, u"Aussage mit Quelle auflösen"_s, u"Aussage eingeben …"_s},
        {u"arrow.left.arrow.right"_s, u"A zu B wie C zu …"_s, u"Welcher Begriff ergänzt das zweite Paar?"_s},
        {u"shuffle"_s, u"Bis zu 25 Buchstaben ordnen"_s, u"Welches Wort steckt in diesen Buchstaben?"_s},
        {u"circle.dotted"_s, u"Ein Wort oder Bild streichen"_s, u"Welches Element passt nicht dazu?"_s},
        {u"key"_s, u"Caesar, Morse, Binär, Atbash"_s, u"Wie lautet der Klartext?"_s},
        {u"slider.horizontal.3"_s, u"Auf einer Skala schätzen"_s, u"Schätzfrage, z. B. Wie hoch ist der Eiffelturm?"_s},
        {u"minus.circle"_s, u"Mehrere Elemente streichen"_s, u"Welche Elemente passen nicht dazu?"_s},
        {u"face.smiling"_s, u"Emoji-Folge deuten"_s, u"Was bedeuten diese Emojis?"_s},
        {u"ellipsis"_s, u"Was kommt als Nächstes?"_s, u"Was kommt als Nächstes?"_s},
        {u"plus.forwardslash.minus"_s, u"Rechnung oder Textaufgabe"_s,
         u"Rechnung oder Textaufgabe, z. B. 12 × 8 + 4"_s},
        {u"square.grid.3x3"_s, u"Lösungswörter mit Hilfswörtern kreuzen"_s, u"Thema des Kreuzworträtsels (optional)"_s},
        {u"brain"_s, u"Aus Hinweisen schließen"_s, u"Situation und Frage beschreiben …"_s},
        {u"arrow.right.square"_s, u"Muster in Beispielen erkennen"_s, u"Welche Ausgabe passt zur letzten Eingabe?"_s},
        {u"text.magnifyingglass"_s, u"Wörter im Raster verstecken"_s, u"Finde die versteckten Wörter."_s},
        {u"atom"_s, u"Bis zu sechs Elemente zuordnen"_s, u"Welche Elemente fehlen?"_s},
        {u"lock"_s, u"Zahlencode aus Wissen oder Mathe"_s, u"Wissensfrage oder Rechnung für den Code"_s},
    };
    // Stops the build when a kind is added without a row. It compares sizes alone, so two swapped
    // rows would still compile and show the wrong texts.
    static_assert(std::size(table) == records::allCases<QuizLogicKind>.size());
    // QuizLogicKind::fact has the value 2, for example, and gets the third row, “checkmark.seal”.
    // The kind has to be a declared enumerator, as its value is used as the index directly.
    return table[std::size_t(kind)];
}
