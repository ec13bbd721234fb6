#pragma once

namespace tramvik::sandbox {

class CTurn;

/// Starts a new day when the player's has ended. A day ends at midnight in the player's time zone.
void TurnDayIfDue(CTurn& turn);

} // namespace tramvik::sandbox
