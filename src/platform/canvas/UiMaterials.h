#pragma once

#include "platform/render/RenderFwd.h"

namespace tramvik {

/// Materials for `Graphic::SetMaterial`. Each change of material between neighbours costs a draw call.
namespace uiMaterials {

const MaterialPtr& Default();
const MaterialPtr& Grey();
/// Adds light instead of covering.
const MaterialPtr& Additive();

/// A new material whose float "_Shine" moves a streak of light across the second UV, from 0 to 1.
MaterialPtr CreateShine();

} // namespace uiMaterials

} // namespace tramvik
