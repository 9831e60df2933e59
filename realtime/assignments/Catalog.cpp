/*
 * Maps each kind of question to its family through a fixed table. An unknown kind gets an empty
 * text instead of an error, and grading refuses such a question.
 */
#include "realtime/assignments/Catalog.h"

#include <algorithm>
#include <iterator>

namespace assignments::catalog {

namespace {

// Both views point to literals, so a family that is handed out stays valid as long as the program
// runs.
struct Entry {
    std::string_view kind;
    std::string_view family;
};

// The whole kind decides, not the part before the dot: "visual.sequence" belongs to "order", but
// "logic.sequence" to "text". Grading compares the family names letter by letter, so a new
// spelling here must be matched there. A "flexible" kind can be shown as "text" or "choice", and
// no key is valid for a question whose shown family is still "flexible". An entry must not have an
// empty family, as that means unknown.
constexpr Entry entries[] = {
    {"acronym", "text"},
    {"activity.categories", "matching"},
    {"activity.order", "order"},
    {"activity.pairs", "matching"},
    {"activity.pictures", "matching"},
    {"activity.ranking", "order"},
    {"activity.risk", "choice"},
    {"anime.attack", "flexible"},
    {"anime.group", "flexible"},
    {"anime.pictures", "flexible"},
    {"anime.score", "numeric"},
    {"anime.theme", "flexible"},
    {"anime.year", "numeric"},
    {"catalog.actor", "flexible"},
    {"catalog.album", "flexible"},
    {"catalog.artist", "flexible"},
    {"catalog.composer", "flexible"},
    {"catalog.director", "flexible"},
    {"catalog.musicVideo", "flexible"},
    {"catalog.pictures", "flexible"},
    {"catalog.runtime", "numeric"},
    {"catalog.scene", "flexible"},
    {"catalog.screenYear", "numeric"},
    {"catalog.song", "flexible"},
    {"catalog.songYear", "numeric"},
    {"catalog.soundtrack", "flexible"},
    {"cloze", "cloze"},
    {"completion", "text"},
    {"definitions", "matching"},
    {"distance", "numeric"},
    {"estimateChain", "numeric"},
    {"freeText", "text"},
    {"logic.anagram", "text"},
    {"logic.analogy", "text"},
    {"logic.cipher", "text"},
    {"logic.crossword", "special"},
    {"logic.elements", "special"},
    {"logic.elimination", "choice"},
    {"logic.emoji", "flexible"},
    {"logic.fact", "choice"},
    {"logic.higher", "special"},
    {"logic.lock", "numeric"},
    {"logic.math", "numeric"},
    {"logic.number", "numeric"},
    {"logic.odd", "choice"},
    {"logic.puzzle", "choice"},
    {"logic.range", "numeric"},
    {"logic.rule", "choice"},
    {"logic.search", "special"},
    {"logic.sequence", "text"},
    {"media.audio", "flexible"},
    {"media.beats", "numeric"},
    {"media.lyrics", "flexible"},
    {"media.sound", "flexible"},
    {"media.video", "flexible"},
    {"media.voice", "flexible"},
    {"multipleChoice", "choice"},
    {"quote", "choice"},
    {"singleChoice", "choice"},
    {"trueFalse", "choice"},
    {"visual.blur", "flexible"},
    {"visual.collage", "flexible"},
    {"visual.crop", "flexible"},
    {"visual.differences", "special"},
    {"visual.flag", "flexible"},
    {"visual.hotspot", "special"},
    {"visual.logo", "flexible"},
    {"visual.macro", "flexible"},
    {"visual.overlay", "flexible"},
    {"visual.picture", "flexible"},
    {"visual.pixel", "flexible"},
    {"visual.puzzle", "flexible"},
    {"visual.sequence", "order"},
    {"visual.shadow", "flexible"},
    {"visual.silhouette", "flexible"},
    {"visual.zoom", "flexible"},
    {"wordRelation", "choice"},
};

} // namespace

std::string_view family_of(std::string_view kind)
{
    // The search goes from the top and compares exactly, capitals included. It doesn't need the
    // table to be sorted, and of two entries with the same kind the first would win.
    const auto entry = std::ranges::find(entries, kind, &Entry::kind);
    return entry != std::end(entries) ? entry->family : std::string_view();
}

} // namespace assignments::catalog
