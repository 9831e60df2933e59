#include "questions/visual/QuizVisualKind.h"

using namespace Qt::StringLiterals;

const QString& title(QuizVisualKind kind)
{
    static const QString table[] = {
        u"Bildfrage"_s,         u"Silhouette"_s, u"Verpixelt"_s,           u"Unschärfe"_s,     u"Zoom-Ausschnitt"_s,
        u"Collage"_s,           u"Hotspot"_s,    u"Unterschiede finden"_s, u"Logo erkennen"_s, u"Ausschnitt erraten"_s,
        u"Bilderreihenfolge"_s, u"Überlagert"_s, u"Schattenriss"_s,        u"Nahaufnahme"_s,   u"Flagge erkennen"_s,
        u"Puzzle-Enthüllung"_s,
    };
    static_assert(std::size(table) == records::allCases<QuizVisualKind>.size());
    return table[std::size_t(kind)];
}

const KindInfo& info(QuizVisualKind kind)
{
    static const KindInfo table[] = {
        {u"photo"_s, u"Auswahl oder Freitext"_s},
        {u"person.crop.square"_s, u"Kontur enthüllen"_s},
        {u"square.grid.3x3.fill"_s, u"Pixel schrittweise verkleinern"_s},
        {u"drop"_s, u"Bild scharfstellen"_s},
        {u"minus.magnifyingglass"_s, u"Zum Gesamtbild zoomen"_s},
        {u"square.grid.2x2"_s, u"4, 6 oder 9 Bilder"_s},
        {u"scope"_s, u"Bis zu zehn Ziele markieren"_s, u"Was soll im Bild gefunden werden?"_s},
        {u"rectangle.split.2x1"_s, u"Zwei Bilder vergleichen"_s, u"Finde die Unterschiede."_s},
        {u"seal"_s, u"Markennamen erraten"_s, u"Welches Logo ist das?"_s},
        {u"crop"_s, u"Einen Bildteil zeigen"_s},
        {u"list.number"_s, u"Bilder benennen und ordnen"_s, u"In welche Reihenfolge gehören die Bilder?"_s},
        {u"square.stack.3d.up"_s, u"Zwei Ebenen mischen"_s},
        {u"person.fill"_s, u"Fester Schattenumriss"_s},
        {u"magnifyingglass"_s, u"Bis 9.000 % vergrößern"_s},
        {u"flag"_s, u"Land wählen oder hochladen"_s, u"Welche Flagge ist das?"_s},
        {u"puzzlepiece"_s, u"Zufällige Kacheln aufdecken"_s},
    };
    static_assert(std::size(table) == records::allCases<QuizVisualKind>.size());
    return table[std::size_t(kind)];
}

int pictureSlots(QuizVisualKind kind)
{
    switch (kind) {
    case QuizVisualKind::collage: return 9;
    case QuizVisualKind::sequence: return 5;
    case QuizVisualKind::differences:
    case QuizVisualKind::overlay: return 2;
    default: return 1;
    }
}

bool reveals(QuizVisualKind kind)
{
    using enum QuizVisualKind;
    return kind == silhouette || kind == pixel || kind == blur || kind == zoom || kind == puzzle;
}

bool usesAnswers(QuizVisualKind kind)
{
    using enum QuizVisualKind;
    return kind != hotspot && kind != differences && kind != sequence;
}

bool usesPosition(QuizVisualKind kind)
{
    using enum QuizVisualKind;
    return kind == zoom || kind == crop || kind == macro;
}

bool usesMask(QuizVisualKind kind) { return kind == QuizVisualKind::silhouette || kind == QuizVisualKind::shadow; }

ClosedRange<double> zoomRange(QuizVisualKind kind)
{
    switch (kind) {
    case QuizVisualKind::macro: return {2, 90};
    case QuizVisualKind::zoom: return {1.1, 20};
    default: return {1, 20};
    }
}

ClosedRange<double> strengthRange(QuizVisualKind kind)
{
    return kind == QuizVisualKind::blur ? ClosedRange<double>{0, 100} : ClosedRange<double>{1, 160};
}
