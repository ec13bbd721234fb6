#pragma once

#include "platform/base/Color.h"
#include "platform/render/RenderFwd.h"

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
/// For light that adds to what is behind it, tinted by "_TintColor" and "_TintMul".
const MaterialPtr& GlowMaterial();

} // namespace crateStage

} // namespace tramvik
