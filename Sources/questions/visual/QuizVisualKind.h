#pragma once

#include "platform/ClosedRange.h"
#include "questions/KindInfo.h"
#include "Records/Names.h"

/// The kinds of picture questions.
enum class QuizVisualKind {
    picture,
    silhouette,
    pixel,
    blur,
    zoom,
    collage,
    hotspot,
    differences,
    logo,
    crop,
    sequence,
    overlay,
    shadow,
    macro,
    flag,
    puzzle
};

template <>
struct records::Names<QuizVisualKind> {
    static constexpr TitledKindRow<QuizVisualKind> table[] = {
        {QuizVisualKind::picture, "picture", u"Bildfrage", u"photo", u"Auswahl oder Freitext"},
        {QuizVisualKind::silhouette, "silhouette", u"Silhouette", u"person.crop.square", u"Kontur enthüllen"},
        {QuizVisualKind::pixel, "pixel", u"Verpixelt", u"square.grid.3x3.fill", u"Pixel schrittweise verkleinern"},
        {QuizVisualKind::blur, "blur", u"Unschärfe", u"drop", u"Bild scharfstellen"},
        {QuizVisualKind::zoom, "zoom", u"Zoom-Ausschnitt", u"minus.magnifyingglass", u"Zum Gesamtbild zoomen"},
        {QuizVisualKind::collage, "collage", u"Collage", u"square.grid.2x2", u"4, 6 oder 9 Bilder"},
        {QuizVisualKind::hotspot, "hotspot", u"Hotspot", u"scope", u"Bis zu zehn Ziele markieren",
         u"Was soll im Bild gefunden werden?"},
        {QuizVisualKind::differences, "differences", u"Unterschiede finden", u"rectangle.split.2x1",
         u"Zwei Bilder vergleichen", u"Finde die Unterschiede."},
        {QuizVisualKind::logo, "logo", u"Logo erkennen", u"seal", u"Markennamen erraten", u"Welches Logo ist das?"},
        {QuizVisualKind::crop, "crop", u"Ausschnitt erraten", u"crop", u"Einen Bildteil zeigen"},
        {QuizVisualKind::sequence, "sequence", u"Bilderreihenfolge", u"list.number", u"Bilder benennen und ordnen",
         u"In welche Reihenfolge gehören die Bilder?"},
        {QuizVisualKind::overlay, "overlay", u"Überlagert", u"square.stack.3d.up", u"Zwei Ebenen mischen"},
        {QuizVisualKind::shadow, "shadow", u"Schattenriss", u"person.fill", u"Fester Schattenumriss"},
        {QuizVisualKind::macro, "macro", u"Nahaufnahme", u"magnifyingglass", u"Bis 9.000 % vergrößern"},
        {QuizVisualKind::flag, "flag", u"Flagge erkennen", u"flag", u"Land wählen oder hochladen",
         u"Welche Flagge ist das?"},
        {QuizVisualKind::puzzle, "puzzle", u"Puzzle-Enthüllung", u"puzzlepiece", u"Zufällige Kacheln aufdecken"},
    };
};

/// How many pictures a new question of this kind has room for.
int pictureSlots(QuizVisualKind kind);

/// Whether the picture is uncovered bit by bit.
bool reveals(QuizVisualKind kind);
/// Whether players answer with texts or choices, not on the picture itself.
bool usesAnswers(QuizVisualKind kind);
/// Whether a chosen part of the picture is shown.
bool usesPosition(QuizVisualKind kind);
/// Whether only the outline of what the picture shows is seen.
bool usesMask(QuizVisualKind kind);

ClosedRange<double> zoomRange(QuizVisualKind kind);
/// What may be chosen as the strength of a reveal's effect.
ClosedRange<double> strengthRange(QuizVisualKind kind);
