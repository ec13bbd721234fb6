#pragma once

#include "art/models/ModelPainter.h"
#include "platform/base/Vector.h"
#include "platform/render/RenderFwd.h"

#include <span>

namespace tramvik {

enum class EVehicleId : int;
struct BuildingLook;

/// A festival's hall, with its vehicles on show in front.
MeshPtr BuildEventScene(const BuildingLook& hall, std::span<const EVehicleId> vehicles);

/// What a pass leads to, on a winners' stand of that colour.
enum class PassPrizes { Transport, League };
MeshPtr BuildPassScene(PassPrizes prizes, Color color);

/// A picture of a scene alone, on a clear ground. Each call paints a new one.
SpritePtr PaintScene(const MeshPtr& scene, Int2 pixels, ModelView view);
/// An opaque banner: the scene before soft rays of `color`. It has twice the detail of its size, to fill a screen.
SpritePtr PaintBanner(const MeshPtr& scene, Color color, Int2 size);

} // namespace tramvik
