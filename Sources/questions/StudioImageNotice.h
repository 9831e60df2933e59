#pragma once

#include "Records/Names.h"

/// What became of the pictures that an author gave to a question, in the words that are shown there.
enum class StudioImageNotice { loading, failed, unreadable, tooLarge, foreign, limited };

template <>
struct records::Names<StudioImageNotice> {
    static constexpr std::pair<StudioImageNotice, std::string_view> table[] = {
        {StudioImageNotice::loading, "Bilder werden geladen …"},
        {StudioImageNotice::failed, "Die Bilddatei konnte nicht geöffnet werden."},
        {StudioImageNotice::unreadable, "Nicht alle Dateien waren lesbare Bilder."},
        {StudioImageNotice::tooLarge, "Ein Bild ist zu groß. Bitte verkleinere es vorher."},
        {StudioImageNotice::foreign, "HEIC-Fotos kann Tavvel nicht öffnen. Speichere das Foto als JPEG."},
        {StudioImageNotice::limited, "Es wurden nur die verfügbaren Bildplätze gefüllt."},
    };
};
