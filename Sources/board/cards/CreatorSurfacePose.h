#pragma once

#include "SceneCore/brindor_scene.h"

/// How far a card has come that surfaces from the board.
struct CreatorSurfacePose {
    BRECreatorSurfacePose contact;

    explicit CreatorSurfacePose(double progress) : contact(bre_creator_surface_pose(progress)) {}

    double scale() const { return contact.scale; }
    /// Rises while the card breaks through and falls when it comes to rest.
    double lift() const { return contact.pressure * (1 - contact.settling); }
};
