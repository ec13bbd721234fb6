#pragma once

#include "art/models/MeshBuilder.h"

/// What moves at a finished site, drawn where it rests, in the site's units.
namespace tramvik::shows {

void Rocket(MeshBuilder& mesh);
void Whale(MeshBuilder& mesh);
/// Swimming towards +z, round the origin.
void LevelWhale(MeshBuilder& mesh);
/// Round the origin.
void CentrifugeRing(MeshBuilder& mesh);
void Ship(MeshBuilder& mesh);
void Saucer(MeshBuilder& mesh);
/// The eastern half of a hatch; the other mirrors it.
void HatchDoor(MeshBuilder& mesh);
/// These two turn about the z axis, round the origin.
void MillSails(MeshBuilder& mesh);
void WindRotor(MeshBuilder& mesh);
void GiftPlane(MeshBuilder& mesh);
void GiftLid(MeshBuilder& mesh);

} // namespace tramvik::shows
