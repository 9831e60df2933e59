/*
 * Proves that the header compiles as C and that each function can be linked and called from there.
 * The calls run in order with small arguments whose answers are known, and the first wrong one
 * ends the function with its line number. InterfaceTest.cpp runs it under two language settings,
 * so the answers must not depend on them.
 */
#include "SceneCore/brindor_scene.h"

#include <string.h>

/* Every function of the interface, called as a program in C calls it. Gives the line of the first wrong answer, or 0.
 */
int first_wrong_answer_in_c(void)
{
/* Returns from the calling function, and __LINE__ gives the line where the macro is used, not this
   one. */
#define EXPECT(condition)                                                                                              \
    if (!(condition))                                                                                                  \
    return __LINE__

    const BRECreatorFootprint floor = {0, 0, 107, 48}, neighbour = {0, 200, 107, 48};
    const BRECreatorContactForce force = {1, 1, 0, 0};
    const BREDwellCandidate candidate = {floor, true};
    const BREPalette palette = {0x102030, 0x102030, 0x102030, 0x102030};
    const BRECreatorSurfacePose surfaced = bre_creator_surface_pose(1);
    const BREShakeAxis axis = {0};
    const double point[2] = {0, 60};
    const float silence[100] = {0};
    double pressure = 0;
    char secret[8] = "";
    /* An entry takes three numbers and the whole two more, so 2102 leaves room for 700 entries. */
    int32_t crossword[2102];
    /* Room for a grid of 8 by 8, the side passed below. */
    uint32_t square[64];
    uint8_t pixel[4];
    /* Needs all 8 places even though the call passes a count of 0, because the default tiles are
       written here. */
    BREDashboardTile tiles[8] = {{0}};

    EXPECT(bre_matches_text("Elbe", 4, " elbe ", 6, false, 0));
    EXPECT(bre_accepts_estimate(5, 100, 105));
    EXPECT(bre_answer_seconds("1:30", 4) == 90);
    EXPECT(bre_rank_credit(1, 2, 2, true) == 0.5);
    EXPECT(bre_wallet(10, 5, 2, true) == 15);
    EXPECT(bre_estimate_step(0, false, 0, 10, 2, 4) == 2);
    EXPECT(bre_estimate_tick(0, 10, 1, 4.2) == 4);
    EXPECT(bre_calculation("1+1", 3) == 2);
    EXPECT(bre_manual_code("007", 3) == 7);
    EXPECT(bre_clip(10, 2, 3).length == 3);
    EXPECT(bre_beats(silence, 100) == 0);
    EXPECT(bre_reveal(4, 0.5, 1, 0).tiles == 2);
    /* Each letter moves on by 3 and is written as a capital: Z wraps round to C, u gives X and g
       gives J. The answer is the length. */
    EXPECT(bre_cipher("Zug", 3, 0, 3, 0, secret, sizeof secret) == 3 && strcmp(secret, "CXJ") == 0);
    EXPECT(bre_crossword("ELBE", 4, false, 1, crossword, 2102) > 4);
    EXPECT(bre_word_grid("ELBE", 4, 8, 1, square, 64));
    EXPECT(bre_creator_attraction(0, 60, 107, 48).y < 0);
    /* The card is pulled up by 9, so the dot 12 below its lower edge is behind it and follows
       upwards. */
    EXPECT(bre_creator_edge_grip(0, 60, 107, 48, 0, -9, 0, 0).y < 0);
    /* The neighbour begins at 152, far below the dot at 60, and does not stop it. */
    EXPECT(bre_creator_contact_dot(&neighbour, 1, 0, 60, floor, force).y > 0);
    EXPECT(!bre_creator_overlaps(floor, neighbour, 5));
    EXPECT(bre_thread_pressure(0, 0, 107, 48, 0, 60, 0, 1) > 0);
    EXPECT(bre_thread_pressures(&floor, 1, point, 1, &pressure, 0, 1) && pressure > 0);
    EXPECT(bre_creator_contact_pose(0, 1, 0, 0).lift == 1);
    EXPECT(bre_creator_surface_contact(surfaced, 1, 0, 0, 107, 48, 16).visibility == 0);
    EXPECT(bre_dwell_target(&candidate, 1, 0, 0, 107, 48) == 0);
    EXPECT(bre_shake_axis(axis, 5, 1).extreme == 5);
    EXPECT(!bre_floor_shaken(axis));
    /* Four equal colours give that colour, so the third byte is the blue 0x30. */
    EXPECT(bre_render_ambience(1, 1, palette, pixel, 4) && pixel[2] == 0x30);
    EXPECT(bre_studio_mark(1).sweep == 305);
    EXPECT(bre_jade_wind(1, 0, 0).x == 0);
    EXPECT(bre_dashboard_layout(0, false, true, false, tiles, 0) == 3);
    EXPECT(bre_element_rows()[0] == '[');
    return 0;
}
