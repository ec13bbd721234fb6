#pragma once

#include "platform/base/Vector.h"
#include "platform/render/RenderFwd.h"

namespace tramvik {
class BoxCollider;
class GameObject;
class MeshRenderer;
class ParticleSystem;
class Transform;
} // namespace tramvik

namespace tramvik::cityLooks {

// What the objects of the city scene share in how they are drawn.

/// Of every building, so that all of them can be greyed at once.
const MaterialPtr& BuildingMaterial();
/// Of arrows and flags, which keep their colours in every season.
const MaterialPtr& Signal();
/// Unlit and see-through, for markings.
const MaterialPtr& Overlay();
/// Of a building that is being placed: bands of light climb it, and nothing hides it, since its first place may well
/// lie behind a tower.
MaterialPtr MakeConstruction();

/// A child that draws a mesh without a shadow.
MeshRenderer& AddFlat(GameObject& parent, std::string name, MeshPtr mesh, MaterialPtr material = nullptr);
/// A box that taps hit, on the object itself.
BoxCollider& AddTapBox(GameObject& object, Vec2 footprint, float height);
/// The sun, and the haze that is set whenever the scene is shown.
Transform& AddDaylight(GameObject& parent, float fogStart, float fogEnd);
/// One of those that smoke is made of.
const MeshPtr& SmokePuff();
ParticleSystem& AddSmoke(GameObject& parent, Vec3 position, float size);

} // namespace tramvik::cityLooks
