#pragma once

#include "platform/base/Color.h"
#include "platform/base/Vector.h"
#include "platform/render/RenderFwd.h"
#include "protocol/ids/VehicleId.h"

namespace tramvik {

class GameObject;
class MeshRenderer;
class ParticleSystem;

/// The scenery that the wheels and the showcase share.
namespace crateStage {

/// A mirror floor under a sky that darkens upward. Gives the sky, whose "_TintColor" colours it.
MeshRenderer& AddFloorAndSky(GameObject& parent, Color sky);
/// Shown in the mirror floor.
MeshRenderer& AddMesh(GameObject& parent, std::string name, MeshPtr mesh, MaterialPtr material = nullptr);
/// Plays once each time that it is told to.
ParticleSystem& AddBurst(GameObject& parent, std::string name, Color color, int count, float speed);
/// Specks of light that drift up through a box of that size.
ParticleSystem& AddMotes(GameObject& parent, Vec3 size);
/// A length, up to `room`, at which the vehicle is not much more than half as high as that.
float LengthToFit(EVehicleId vehicle, float room);
/// The vehicle with its smoke, facing along z.
GameObject& AddShowpiece(GameObject& parent, EVehicleId vehicle, float room);

// White light for the `GlowMaterial`, which fades away from the origin.

/// A disc on the ground, at its brightest at the radius `peak`.
MeshPtr BuildPoolOfLight(float inner, float peak, float outer, float brightness);
/// An open cone that stands on the origin.
MeshPtr BuildBeam(float radius, float topRadius, float height, float brightness);
/// A fan of rays round a halo, which looks along -z.
MeshPtr BuildSunburst(float radius);

/// Light, which the floor does not mirror.
MeshRenderer& AddGlow(GameObject& parent, std::string name, MeshPtr mesh, Vec3 position, Color color = Color::White);
/// For light that adds to what is behind it, tinted by "_TintColor" and "_TintMul".
const MaterialPtr& GlowMaterial();

} // namespace crateStage

} // namespace tramvik
