#pragma once

#include "city/grid/Cell.h"
#include "support/app/Journey.h"

namespace tramvik {

class CCityBuildingBase;
class RectTransform;

// Touching the city's scene, by points of the world.

/// In pixels from the top left, for `Journey::Tap`.
Vec2 OnScreen(Journey& game, Vec3 point);
void LookAt(Journey& game, Vec3 point);
/// Moves the camera until the point stands at that pixel.
void BringTo(Journey& game, Vec3 point, Vec2 pixel);
/// Looks at it first.
void TapInScene(Journey& game, Vec3 point);
/// Looks at a building and taps where nothing stands in front of it.
void TapBuilding(Journey& game, int uid);
void TapTag(Journey& game, RectTransform* tag);
/// Holds a finger still for `seconds` and then draws it through the other points.
void Stroke(Journey& game, std::initializer_list<Vec3> points, float seconds = 0.2f);
/// Drags the building that is being placed, until its lowest cell is `to`.
void Carry(Journey& game, SInt2 to);
/// Lays the road or places the house that the tutorial's hand shows.
void FollowTutorialHand(Journey& game);
/// Throws unless it stands in the city.
CCityBuildingBase& Standing(Journey& game, int uid);

} // namespace tramvik
