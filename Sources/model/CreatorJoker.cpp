/*
 * Builds the list of jokers from one string of ids, each paired with a title. A title comes from
 * the German table if the id is there, otherwise it is formed from the id itself. The result is
 * made on the first call of catalog and shared from then on.
 */
#include "model/CreatorJoker.h"

#include <QHash>

using namespace Qt::StringLiterals;

namespace {

// In the order in which people see them.
const char ids[] =
    "EXTRA_LIFE SECOND_CHANCE TIME_FREEZE FIFTY_FIFTY HINT CATEGORY_PEEK DOUBLE_POINTS STREAK_SHIELD CHRONO_BOOST "
    "ANSWER_SWAP QUESTION_SWAP BOUNTY_MARK DOUBLE_OR_NOTHING CROWD_WISDOM PHOENIX_FEATHER GOLDEN_ANSWER "
    "COIN_MAGNET LOOT_GOBLIN COMBO_CATALYST MIRROR_MIND PERFECTION_AURA SHADOW_CLONE LAST_STAND GRAVITY_WELL "
    "TIME_BONUS SKIP_QUESTION CLARITY_PULSE AUDIO_REPLAY VIDEO_REPLAY FIRST_LETTER RANGE_HINT SEQUENCE_ANCHOR "
    "MATCH_ANCHOR CONSTRAINT_PEEK INPUT_BUFFER ARC_PEEK WILDCARD_TOKEN TIME_ECHO ANSWER_AURA LOGIC_LENS "
    "ARC_MEMORY CHAOS_REROLL SAFE_GUESS MUTATOR_SEAL VISUAL_UNMASK SOUND_ISOLATOR TOKEN_REVEAL UNIT_COMPASS "
    "ORDER_LOCK PAIR_BEACON LORE_THREAD RISK_INSURANCE FOCUS_FIELD PRISMATIC_KEY TIME_SPLICE COUNTDOWN_GRACE "
    "SLOW_MOTION EVIDENCE_PIN DECOY_CUTTER CHAIN_MARKER MEMORY_SNAPSHOT SIGNAL_BOOSTER PRISMATIC_CONVERTER "
    "MYTHIC_WARD TRIAL_ANSWER IMAGE_WINDOW PAIR_TEST TIME_BANK SHOP_FOCUS RULE_PROBE AUDIO_CLEAN_LOOP "
    "RANGE_SLIDER_ZONE VOWEL_REVEAL LETTER_BANK ANSWER_FORMAT ZOOM_OUT COLOR_RESTORE FREEZE_FRAME BEAT_MARKER "
    "ORDER_NEIGHBOR CATEGORY_AUTOPLACE CATEGORY_AUTOPLACE_REVEAL MAP_RADIUS_BOOST SAFE_WAGER SHOP_REROLL_LIGHT "
    "MODULE_SCOUT LAST_INPUT_LOCK REWARD_CHOICE ";

// Holds only the titles that differ from what titleFromID would form: HINT becomes "Hinweis", and
// DOUBLE_POINTS reads "Double Down". An id that is missing here is no error.
const QHash<QString, QString>& germanTitles()
{
    static const QHash<QString, QString> titles{
        {u"EXTRA_LIFE"_s, u"Extra Leben"_s},
        {u"SECOND_CHANCE"_s, u"Zweite Chance"_s},
        {u"TIME_FREEZE"_s, u"Zeit einfrieren"_s},
        {u"FIFTY_FIFTY"_s, u"50/50"_s},
        {u"HINT"_s, u"Hinweis"_s},
        {u"CATEGORY_PEEK"_s, u"Kategorie-Blick"_s},
        {u"DOUBLE_POINTS"_s, u"Double Down"_s},
        {u"ANSWER_SWAP"_s, u"Antwort-Tausch"_s},
        {u"QUESTION_SWAP"_s, u"Fragen-Tausch"_s},
        {u"BOUNTY_MARK"_s, u"Kopfgeld"_s},
        {u"DOUBLE_OR_NOTHING"_s, u"Alles oder nichts"_s},
        {u"CROWD_WISDOM"_s, u"Schwarmintelligenz"_s},
        {u"COMBO_CATALYST"_s, u"Combo-Katalysator"_s},
        {u"MIRROR_MIND"_s, u"Spiegelgeist"_s},
        {u"LAST_STAND"_s, u"Letztes Gefecht"_s},
        {u"GRAVITY_WELL"_s, u"Gravitationsbrunnen"_s},
        {u"TIME_BONUS"_s, u"Zeitbonus"_s},
        {u"SKIP_QUESTION"_s, u"Überspringen"_s},
        {u"TRIAL_ANSWER"_s, u"Probeantwort"_s},
        {u"IMAGE_WINDOW"_s, u"Bildfenster"_s},
        {u"PAIR_TEST"_s, u"Paar-Test"_s},
        {u"TIME_BANK"_s, u"Zeitbank"_s},
        {u"SHOP_FOCUS"_s, u"Shop-Fokus"_s},
        {u"RULE_PROBE"_s, u"Regelprobe"_s},
        {u"CATEGORY_AUTOPLACE_REVEAL"_s, u"Category Autoplace · Reveal"_s},
    };
    return titles;
}

/// "COIN_MAGNET" reads "Coin Magnet".
QString titleFromID(const QString& id)
{
    QStringList words = id.toLower().split(u'_');
    // Each word needs at least one character, so an id must not begin or end with an underscore or
    // contain two in a row.
    for (QString& word : words)
        word[0] = word[0].toUpper();
    return words.join(u' ');
}

} // namespace

const std::vector<CreatorJoker>& CreatorJoker::catalog()
{
    static const std::vector<CreatorJoker> jokers = [] {
        std::vector<CreatorJoker> all;
        // The lines of the string end in a space so that ids don't run together where the literals
        // join. The last space would give an empty id, which is skipped. An id written twice would
        // give two entries here but one in the set that CreatorShopRules checks against, and its
        // count of remaining jokers would be too high.
        for (const QString& id : QString::fromLatin1(ids).split(u' ', Qt::SkipEmptyParts))
            all.push_back({id, germanTitles().value(id, titleFromID(id))});
        return all;
    }();
    // The list lives until the program ends, so callers may keep references to its entries.
    return jokers;
}
