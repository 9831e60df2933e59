/*
 * Looks up the texts of a kind of media question in a table that is built once. The kind itself is
 * the index, so the rows must follow the order of the enum; the static_assert compares only their
 * number.
 */
#include "questions/media/QuizMediaKind.h"

using namespace Qt::StringLiterals;

const KindInfo& info(QuizMediaKind kind)
{
    static const KindInfo table[] = {
        {u"waveform"_s, u"Datei oder Audio-Link"_s, u"Was ist zu hören?"_s},
        {u"mic"_s, u"Spracherkennung per Hörprobe"_s, u"Wessen Stimme ist das?"_s},
        {u"film"_s, u"Ausschnitt mit Bildeffekten"_s, u"Was passiert im Video?"_s},
        {u"ear"_s, u"Geräusch per Audio erraten"_s, u"Was macht dieses Geräusch?"_s},
        {u"music.note"_s, u"Liedtext ergänzen"_s, u"Wie geht die Zeile weiter?"_s},
        {u"metronome"_s, u"Beats im Clip schätzen"_s, u"Wie viele Beats hörst du?"_s},
    };
    static_assert(std::size(table) == records::allCases<QuizMediaKind>.size());
    return table[std::size_t(kind)];
}
