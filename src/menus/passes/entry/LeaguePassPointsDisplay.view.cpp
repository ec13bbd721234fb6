/*
 * Builds the league points display from the shared parts, with its own icon and particle type.
 */
#include "menus/passes/entry/LeaguePassPointsDisplay.h"

namespace tramvik {

CLeaguePassPointsDisplay& CLeaguePassPointsDisplay::Build(GameObject& root) {
    auto& display = root.Add<CLeaguePassPointsDisplay>();
    display.BuildParts("🏆");
    display.particlesType = EParticleModule::LeaguePoints;
    return display;
}

} // namespace tramvik
