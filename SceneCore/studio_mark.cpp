/*
 * One progress drives three eased moves that overlap: the ring until 0.82, the bead from 0.24 to
 * 0.70, the tail from 0.48 to 1.
 */
#include "SceneCore/brindor_scene.h"
#include "SceneCore/smoothstep.h"

BREStudioMark bre_studio_mark(double progress)
{
    const double ring = smoothstep(progress / 0.82);
    return {
        .start = 72 + 64 * (1 - ring),
        .sweep = 305 * ring,
        .tail = smoothstep((progress - 0.48) / 0.52),
        .bead = smoothstep((progress - 0.24) / (0.70 - 0.24)),
    };
}
