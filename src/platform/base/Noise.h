#pragma once

namespace tramvik {

/// Smooth gradient noise, about 0 to 1, and 0.5 at whole coordinates.
float PerlinNoise(float x, float y);

} // namespace tramvik
