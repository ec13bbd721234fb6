#pragma once

#include "platform/render/RenderFwd.h"

#include <vector>

namespace tramvik::cityCountry {

// The meshes of the land and the sea that the city's grid lies in.

MeshPtr BuildGround();
/// Woods, farms and the grounds of the fixed structures, a square tile each so that what is out of view is not drawn.
std::vector<MeshPtr> BuildScenery();

} // namespace tramvik::cityCountry
