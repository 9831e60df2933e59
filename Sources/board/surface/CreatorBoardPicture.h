#pragma once

#include "board/cards/CreatorGrip.h"
#include "board/layout/CreatorLayout.h"
#include "board/surface/CreatorBoardContact.h"
#include "board/surface/CreatorSurfaceCollider.h"

#include <limits>
#include <memory>
#include <set>
#include <tuple>

/// The board at one moment as far as it is drawn behind and between the cards: its dots, the threads and the light that
/// runs along them.
struct CreatorBoardPicture {
    CreatorLayout layout;
    CreatorBoardContact contact;
    std::vector<CreatorSurfaceFootprint> controls; ///< what covers the board in the view

    // What the dots react to, beside what touches the board.
    std::optional<QPointF> target;   ///< where the carried card wants to go; it attracts the dots there
    std::optional<CreatorGrip> grip; ///< of a card that is pulled off its place
    double heldFor = std::numeric_limits<double>::infinity(); ///< seconds since the card was picked up
    std::vector<CreatorSurfaceCollider> colliders;            ///< what surfaces from the board now, in the view

    std::set<CreatorRoute> shops;         ///< routes with a joker shop, when the quiz has coins
    std::optional<double> lastConnection; ///< when a route was made last, in seconds of Surroundings::uptime
    bool atRest = true;                   ///< nothing moves, so that light may run along the threads

    /// Whether nothing has to be drawn anew for the other one. While a card is carried or something surfaces, no moment
    /// is like the one before.
    bool looksLike(const CreatorBoardPicture& other) const
    {
        const auto moves = [](const CreatorBoardPicture& picture) {
            return picture.target || picture.grip || picture.contact.carried || !picture.colliders.empty();
        };
        const auto members = [](const CreatorBoardPicture& picture) {
            const CreatorCamera& camera = picture.layout.camera;
            return std::tie(picture.layout.viewport, camera.center, camera.zoom, picture.controls, picture.shops,
                            picture.lastConnection, picture.atRest, picture.contact);
        };
        return !moves(*this) && !moves(other) && members(*this) == members(other);
    }
};
