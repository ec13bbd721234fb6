#pragma once

#include "support/app/GameStage.h"

namespace tramvik {

/// Makes the game choose medium quality by itself, as on a mid-range device.
void PretendMediumQualityDevice();

/// The game that the budgets speak of: level 50, 1280 x 720, medium quality, with sound.
JourneyOptions BudgetGame();
/// Until this is called, a journey only simulates its frames.
void DrawEveryFrame();

double ResidentMegabytes();

} // namespace tramvik
