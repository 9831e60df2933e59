/// The scene core: pure computations for the studio and its companion, callable from C.
///
/// A text is a pointer to UTF-8 bytes and their number, without a closing zero. Buffers belong to the caller;
/// their size is counted in elements. Nothing is kept between calls, so every function may be called from any
/// thread, and equal arguments give equal results. Bad input (a null pointer, invalid UTF-8, a number out of
/// range) gives the failure value that stands with the function.
#pragma once

#include <stdbool.h>
#include <stddef.h>
#include <stdint.h>

#ifdef __cplusplus
extern "C" {
#endif

// Answers

/// Whether a typed answer counts as the expected one. White space counts only as the border between words; up
/// to `typos` characters may be wrong, missing or added. False on failure and when one of the texts is blank.
/// Both texts must be composed (NFC). From C++: quiz_rules::matches_text.
bool bre_matches_text(const char* expected, size_t expected_length, const char* answer, size_t answer_length,
                      bool case_sensitive, uint8_t typos);

/// Whether an answer lies within so many percent of the target. False for more than 100 percent.
bool bre_accepts_estimate(uint32_t tolerance_percent, double target, double answer);

/// Reads "90" or "1:30" as seconds. 0 on failure: over 32 bytes, another form, or not within 5 to 3600.
uint32_t bre_answer_seconds(const char* text, size_t length);

/// What one item of a ranking earns, 0 to 1, by its place in the solution and in the answer (from 1) and the
/// number of ranked places. Unless `ordered`, any of those places earns all.
double bre_rank_credit(int32_t correct, int32_t placed, int32_t top, bool ordered);

/// The balance after a stake was won or lost. Nobody stakes more than the balance.
uint32_t bre_wallet(uint32_t balance, uint32_t stake, uint32_t multiplier, bool won);

// Backdrop and brand

/// Colours as 0xRRGGBB.
typedef struct BREPalette {
    uint32_t base;
    uint32_t glow1;
    uint32_t glow2;
    uint32_t glow3;
} BREPalette;

/// Paints the dithered backdrop, four bytes a pixel (red, green, blue, 255), rows from the top. False when
/// `length` is not exactly width × height × 4; nothing is written then.
bool bre_render_ambience(uint32_t width, uint32_t height, BREPalette palette, uint8_t* pixels, size_t length);

/// The emblem while it is put together: the ring's start and sweep in degrees, the tail and the bead from 0
/// to 1.
typedef struct BREStudioMark {
    double start;
    double sweep;
    double tail;
    double bead;
} BREStudioMark;

BREStudioMark bre_studio_mark(double progress);

typedef struct BREWind {
    double x;
    double y;
} BREWind;

/// How far the wind moves a point of the relief. `height` runs from 0, where everything stands still, to 1;
/// `phase` sets neighbours apart.
BREWind bre_jade_wind(double time, double height, double phase);

// Dashboard

/// A tile of the dashboard. `id`: 1 featured, 2 creations, 3 covers, 4 people, 5 assignments, 6 questions, 7
/// ratings, 8 towers. `width` is asked for in sixths of a row; the layout writes `row` and `span`.
typedef struct BREDashboardTile {
    uint8_t id;
    uint8_t width;
    uint8_t row;
    uint8_t span;
} BREDashboardTile;

/// Lays the first `count` tiles out in rows and gives the number of tiles, 0 on failure (more than 8 tiles,
/// or a kind above 3). `tiles` must always have room for 8: where no tile is left, the default ones are
/// written. `kind`: 0 personal, 1 school, 2 club, 3 business.
size_t bre_dashboard_layout(uint32_t kind, bool analytics, bool single, bool narrow, BREDashboardTile* tiles,
                            size_t count);

#ifdef __cplusplus
}
#endif
