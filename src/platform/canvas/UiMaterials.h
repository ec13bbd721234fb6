#pragma once

#include "platform/render/RenderFwd.h"

namespace tramvik {

/// Materials for `Graphic::SetMaterial`. Each change of material between neighbours costs a draw call.
namespace uiMaterials {

const MaterialPtr& Default();
const MaterialPtr& Grey();
/// Adds light instead of covering.
const MaterialPtr& Additive();
/// Keeps only the outline of a picture and fills it with the graphic's colour.
const MaterialPtr& Silhouette();

/// A new material whose float "_Shine" moves a streak of light across the second UV, from 0 to 1.
MaterialPtr CreateShine();

} // namespace uiMaterials

} // namespace tramvik
