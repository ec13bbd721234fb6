#pragma once

#include "art/kit/Node.h"
#include "platform/particles/ParticleSettings.h"

namespace tramvik::kit {

/// A burst of paper from its parent's middle, at each `Play` of its `CanvasParticles`.
Node Confetti(Node parent, int pieces = 50, float scale = 1);
/// The same paper for an emitter in a scene, where a unit of the canvas measures `scale`.
ParticleSettings ConfettiSettings(int pieces, float scale = 1);

} // namespace tramvik::kit
