/// The scene core: pure computations for the studio and its companion, callable from C.
///
/// A text is a pointer to UTF-8 bytes and their number, without a closing zero. Buffers belong to the caller; their
/// size is counted in elements. Nothing is kept between calls, so every function may be called from any thread, and
/// equal arguments give equal results. Bad input (a null pointer, invalid UTF-8, a number out of range) gives the
/// failure value that stands with the function.
#pragma once

#include <stdbool.h>
#include <stddef.h>
#include <stdint.h>

#ifdef __cplusplus
extern "C" {
#endif

// Answers

/// Whether a typed answer counts as the expected one. White space counts only as the border between words; up to
/// `typos` characters may be wrong, missing or added. False on failure and when one of the texts is blank. Both texts
/// must be composed (NFC). From C++: quiz_rules::matches_text.
bool bre_matches_text(const char* expected, size_t expected_length, const char* answer, size_t answer_length,
                      bool case_sensitive, uint8_t typos);

/// Whether an answer lies within so many percent of the target. False for more than 100 percent.
bool bre_accepts_estimate(uint32_t tolerance_percent, double target, double answer);

/// Reads "90" or "1:30" as seconds. 0 on failure: over 32 bytes, another form, or not within 5 to 3600.
uint32_t bre_answer_seconds(const char* text, size_t length);

/// What one item of a ranking earns, 0 to 1, by its place in the solution and in the answer (from 1) and the number of
/// ranked places. Unless `ordered`, any of those places earns all.
double bre_rank_credit(int32_t correct, int32_t placed, int32_t top, bool ordered);

/// The balance after a stake was won or lost. Nobody stakes more than the balance.
uint32_t bre_wallet(uint32_t balance, uint32_t stake, uint32_t multiplier, bool won);

/// The step of an estimate's scale: the given one, or a fitting one for NaN. One position of the scale must count as
/// right (see bre_accepts_estimate), unless the answer is an interval. NaN when there is no such step.
double bre_estimate_step(uint8_t tolerance, bool interval, double lower, double upper, double step, double target);

/// A value on the scale, freed from digits that neither the lower bound nor the step has.
double bre_estimate_tick(double lower, double upper, double step, double value);

/// The value of a typed calculation such as "12 × 3 + 4 =", rounded only at the end. NaN on failure: over 512 bytes, no
/// operator, a division by zero, a step beyond the largest double, or anything left over.
double bre_calculation(const char* text, size_t length);

/// Reads a typed code: a whole number from 0 to 999999999999. NaN on failure.
double bre_manual_code(const char* text, size_t length);

// Clips and pictures

typedef struct BREClip {
    double start;
    double length;
} BREClip;

/// The nearest excerpt, in seconds, that lies inside a clip and lasts 50 ms or more. All zero unless the duration is a
/// positive number.
BREClip bre_clip(double duration, double start, double length);

/// The number of beats in a loudness envelope of 100 levels a second. 0 when it has none, is shorter than 65 levels or
/// longer than 8,640,000.
uint32_t bre_beats(const float* levels, size_t count);

/// A picture while it is revealed: the effect's value, the percentage still hidden, and the number of tiles uncovered.
typedef struct BREReveal {
    double value;
    double percent;
    uint8_t tiles;
} BREReveal;

/// `tiles` is the number of tiles of the whole picture. The effect's value falls from `from` to `to` and never rises.
BREReveal bre_reveal(uint8_t tiles, double progress, double from, double to);

// Puzzles

/// Writes a word in a secret writing and gives the number of bytes. `mode`: 0 Caesar with the key 1 to 25 (its low byte
/// counts), 1 Morse, 2 binary, 3 Atbash, 4 anagram by the seed (0 keeps the order), 5 plain capitals. Failures write
/// nothing: -1 invalid (only letters of the German alphabet are taken), -2 too long (144 bytes, 25 letters in an
/// anagram, 48 written-out letters otherwise), -3 all letters alike in an anagram, -4 no room.
int32_t bre_cipher(const char* text, size_t length, uint32_t mode, uint32_t key, uint32_t seed, char* output,
                   size_t capacity);

/// Lays out a crossword around an answer of at most 50 letters and digits (200 bytes) and gives its number of cells.
/// Only capitals are crossed. Writes the columns and rows of the grid, then for each cell its column, its row and its
/// letter; the cells of the answer come first, with 0 for the letter. 0 on failure.
size_t bre_crossword(const char* text, size_t length, bool english, uint64_t seed, int32_t* output, size_t capacity);

/// Hides 1 to 10 different words, separated by line feeds (609 bytes at most), in a square of letters and writes it row
/// by row. `side` is 8 to 15, and no word may be longer. False on failure; nothing is written then.
bool bre_word_grid(const char* text, size_t length, size_t side, uint64_t seed, uint32_t* cells, size_t capacity);

/// The periodic table as JSON, closed by a zero: nine rows of elements with "id", "symbol", "name" (German) and
/// "column". Rows 8 and 9 are the lanthanides and the actinides. The text lives as long as the program.
const char* bre_element_rows(void);

// Backdrop and brand

/// Colours as 0xRRGGBB.
typedef struct BREPalette {
    uint32_t base;
    uint32_t glow1;
    uint32_t glow2;
    uint32_t glow3;
} BREPalette;

/// Paints the dithered backdrop, four bytes a pixel (red, green, blue, 255), rows from the top. False when `length` is
/// not exactly width × height × 4; nothing is written then.
bool bre_render_ambience(uint32_t width, uint32_t height, BREPalette palette, uint8_t* pixels, size_t length);

/// The emblem while it is put together: the ring's start and sweep in degrees, the tail and the bead from 0 to 1.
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

/// How far the wind moves a point of the relief. `height` runs from 0, where everything stands still, to 1; `phase`
/// sets neighbours apart.
BREWind bre_jade_wind(double time, double height, double phase);

// Dashboard

/// A tile of the dashboard. `id`: 1 featured, 2 creations, 3 covers, 4 people, 5 assignments, 6 questions, 7 ratings, 8
/// towers. `width` is asked for in sixths of a row; the layout writes `row` and `span`.
typedef struct BREDashboardTile {
    uint8_t id;
    uint8_t width;
    uint8_t row;
    uint8_t span;
} BREDashboardTile;

/// Lays the first `count` tiles out in rows and gives the number of tiles, 0 on failure (more than 8 tiles, or a kind
/// above 3). `tiles` must always have room for 8: where no tile is left, the default ones are written. `kind`: 0
/// personal, 1 school, 2 club, 3 business.
size_t bre_dashboard_layout(uint32_t kind, bool analytics, bool single, bool narrow, BREDashboardTile* tiles,
                            size_t count);

// The board

/// A rectangle on the board: its centre and half its size, in world points. Floors have corners rounded by 16 points.
typedef struct BRECreatorFootprint {
    double x;
    double y;
    double half_width;
    double half_height;
} BRECreatorFootprint;

/// An offset in points and how strong the reason for it is, 0 to 1.
typedef struct BRECreatorPull {
    double x;
    double y;
    double strength;
} BRECreatorPull;

/// How a carried card draws a dot to its edge. (dx, dy) is the dot as seen from the card's centre. Dots under the card
/// stay where they are.
BRECreatorPull bre_creator_attraction(double dx, double dy, double half_width, double half_height);

/// How dots follow a card that is pulled away from its place but still holds on to it. (dx, dy) is the dot and (grip_x,
/// grip_y) the held card, both as seen from that place; `reach` is the longest stretch so far, `release` runs from 0
/// (holding) to 1 (let go).
BRECreatorPull bre_creator_edge_grip(double dx, double dy, double half_width, double half_height, double grip_x,
                                     double grip_y, double reach, double release);

/// What a floor does to the dots around it: its pressure pulls them along, its support tones them, its handoff attracts
/// them, and the motion of its edges presses them away.
typedef struct BRECreatorContactForce {
    double pull;
    double tone;
    double attract;
    double press;
} BRECreatorContactForce;

/// A dot's offset in points and how much it is toned and compressed, 0 to 1.
typedef struct BRECreatorContactDot {
    double x;
    double y;
    double tone;
    double compression;
} BRECreatorContactDot;

/// What a floor does to the dot at (x, y). A dot whose way is barred by one of the obstacles is toned but does not
/// move. A null pointer stands for no obstacles.
BRECreatorContactDot bre_creator_contact_dot(const BRECreatorFootprint* obstacles, size_t count, double x, double y,
                                             BRECreatorFootprint floor, BRECreatorContactForce force);

/// Whether less than `margin` lies between two rectangles.
bool bre_creator_overlaps(BRECreatorFootprint a, BRECreatorFootprint b, double margin);

/// How far a floor pushes a thread's point at (x, y) along a direction of length 1; negative against it.
double bre_thread_pressure(double floor_x, double floor_y, double half_width, double half_height, double x, double y,
                           double direction_x, double direction_y);

/// Writes for each point, given as x and y, the strongest push of the floors along the direction plus the strongest
/// against it. False on failure: a null pointer, also where the count is 0. Nothing is written then.
bool bre_thread_pressures(const BRECreatorFootprint* floors, size_t floor_count, const double* points,
                          size_t point_count, double* pressures, double direction_x, double direction_y);

/// A card that lands on the board. The fields are its lift, its offset downward in points (`offset_x`), its pressure on
/// the board (`offset_y`) and the weight that it hands over (`support`).
typedef struct BRECreatorContactPose {
    double lift;
    double offset_x;
    double offset_y;
    double support;
} BRECreatorContactPose;

/// The pose while a card lands, from the one in which it was let go: the card presses in, rebounds a little and rests.
BRECreatorContactPose bre_creator_contact_pose(double progress, double lift, double offset_x, double offset_y);

/// A card that surfaces from the board. `pressure` rises while it breaks through, `settling` while the dots come to
/// rest.
typedef struct BRECreatorSurfacePose {
    double progress;
    double scale;
    double opacity;
    double pressure;
    double settling;
} BRECreatorSurfacePose;

BRECreatorSurfacePose bre_creator_surface_pose(double progress);

/// How a surfacing card drives a dot away: the way in points, its strength and what is left to see of the dot, both 0
/// to 1.
typedef struct BRECreatorSurfaceContact {
    double advance_x;
    double advance_y;
    double strength;
    double visibility;
} BRECreatorSurfaceContact;

/// (dx, dy) is the dot as seen from the card's centre; the seed sets it apart from its neighbours.
BRECreatorSurfaceContact bre_creator_surface_contact(BRECreatorSurfacePose pose, uint32_t seed, double dx, double dy,
                                                     double half_width, double half_height, double radius);

typedef struct BREDwellCandidate {
    BRECreatorFootprint frame;
    bool stage;
} BREDwellCandidate;

/// The index of the floor that a card held at (x, y) hovers over, or `count` when there is none. `half_width` and
/// `half_height` are half the size of a tile.
size_t bre_dwell_target(const BREDwellCandidate* candidates, size_t count, double x, double y, double half_width,
                        double half_height);

/// The strokes of a shake along one axis, in points and seconds; all zero before the first position.
typedef struct BREShakeAxis {
    double extreme;
    double started;
    double last;
    int32_t direction;
    int32_t strokes;
} BREShakeAxis;

BREShakeAxis bre_shake_axis(BREShakeAxis axis, double position, double time);

/// Whether the strokes along an axis make a shake.
bool bre_floor_shaken(BREShakeAxis axis);

#ifdef __cplusplus
}
#endif
