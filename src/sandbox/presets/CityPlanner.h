#pragma once

namespace tramvik::sandbox {

class CTurn;

/// Builds the city that a player of this level would have: most of what they may own, along a grid of streets, on the
/// plots that it takes. The same level always gives the same city.
void PlanCity(CTurn& turn);

} // namespace tramvik::sandbox
