#pragma once

namespace tramvik::sandbox {

class CTurn;

/// Gains at most one level, however much is given.
void GiveXp(CTurn& turn, int amount);

} // namespace tramvik::sandbox
