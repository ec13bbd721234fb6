/*
 * Shows a continent and opens the region that the player has newly reached. Initialize registers
 * the continent and its light probes and prepares graphics and waste; enabling then turns the
 * graphics on and works out the camera's bounds and aim before the movement receives them. Opening
 * a region brings up its menu, dissolves its cloud, moves the camera there and asks for the region
 * to be recorded as seen. Disabling caches the camera's movement and releases the graphics.
 */
#include "world/regions/ContinentController.h"

#include "city/waste/WasteSpawnerControllerSceneBase.h"
#include "config/ConfigStatic.h"
#include "config/regions/ConfigStaticRegions.h"
#include "core/camera/Movement.h"
#include "core/camera/MovementContinentData.h"
#include "core/graphics/LightProbeManager.h"
#include "core/modes/GameModeManager.h"
#include "platform/scene/GameObject.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/managers/MenuManagerWorld.h"
#include "world/map/WorldLayout.h"
#include "world/regions/ContinentGraphicsManager.h"
#include "world/regions/ContinentManager.h"
#include "world/regions/ContractsPositionsManager.h"
#include "world/regions/RegionGraphics.h"

namespace tramvik {

std::vector<CLightProbe*> CContinentData::LightProbes() const {
    return Object().FindAllInChildren<CLightProbe>(Inactive::Include);
}

void CContinentController::Construct(CContinentManager& continents, CMovement& cameraMovement,
                                     CMenuManagerWorld& worldMenus, CPlayerDataProgressManager& progress,
                                     CContractsPositionsManager& positions, CMovementContinentData& cameraLimits,
                                     CLightProbeManager& lightProbes, CGameModeManager& modes,
                                     CWasteSpawnerControllerSceneWorld& waste) {
    wasteSpawner = waste;
    manager = continents;
    movement = cameraMovement;
    menuManager = worldMenus;
    progressManager = progress;
    contractPositionManager = positions;
    movementContinentData = cameraLimits;
    lightProbeManager = lightProbes;
    gameModeManager = modes;
}

void CContinentController::Initialize() {
    manager->RegisterContinent(*this);
    continentGraphicsManager->Init();
    lightProbeManager->RegisterProbes(continent, continentData->LightProbes());
    wasteSpawner->Init();
}

// The argument is ignored: the controller shows the continent it was built for.
void CContinentController::EnableContinent(EContinent) {
    continentGraphicsManager->Enable();
    lightProbeManager->SetActiveContinent(continent);
    // Bounds and aim go into movementContinentData first, so that SetContinentData gets them
    // finished. ProcessNewRegion follows last, as it may move the camera through that same
    // movement.
    LimitCamera();
    AimAtRequestedRegion();
    movement->SetContinentData(*movementContinentData);
    ProcessNewRegion();
}

void CContinentController::DisableContinent() {
    movementContinentData->CacheMovement(*movement);
    continentGraphicsManager->Release();
}

void CContinentController::LimitCamera() {
    constexpr float Lowest = 72;
    constexpr float Highest = 180;
    constexpr float Slack = 15;
    constexpr float IntoTheCloud = 50;
    // Together with the next line this clamps the highest unlocked region to this continent, which
    // relies on the order of the ERegion values. A player still on an earlier continent gets the
    // home region, one already past this continent its last region.
    const ERegion reached = std::max(progressManager->HighestUnlockedRegion(), WorldLayout::Home(continent).region);
    const SWorldRegion& land = WorldLayout::Region(std::min(reached, WorldLayout::Regions(continent).back().region));
    // With land ending at 300 and a continent 320 long, the limit is 320 and not 350.
    const float east = std::min(land.East() + IntoTheCloud, WorldLayout::Length(continent));
    // Every way lies inside, since the camera lets go of a vehicle that leaves.
    const float south = WorldLayout::RowZ(EWorldRow::Islands) - 2 * Slack;
    const float north = WorldLayout::RowZ(EWorldRow::Highland) + 2 * Slack;
    const float west = WorldLayout::WestSeaX - Slack;
    Vec3 least = WorldLayout::Bend(continent, {west, Lowest, south});
    // The top height is set at once, because the samples below are all taken at the lowest one.
    Vec3 most{least.x, Highest, least.z};
    constexpr int Samples = 48;
    // The extremes of the bent strip need not lie at its corners, so both long edges are sampled.
    // Counting up to and including 48 gives 49 points, with west at 0 and east at 48.
    for (int sample = 0; sample <= Samples; ++sample) {
        const float x = std::lerp(west, east, static_cast<float>(sample) / Samples);
        for (const float z : {south, north}) {
            const Vec3 edge = WorldLayout::Bend(continent, {x, Lowest, z});
            least = glm::min(least, edge);
            most = glm::max(most, edge);
        }
    }
    movementContinentData->MovementBounds = Bounds::FromMinMax(least, most);
}

void CContinentController::AimAtRequestedRegion() {
    const auto* world = dynamic_cast<const CGameModeDataWorld*>(gameModeManager->GameModeData().get());
    // Data of another mode fails the cast above and ends here too, which leaves the camera's
    // stored position as it was.
    if (!world || world->Region == ERegion::None) {
        return;
    }
    const EContractPosition origin = CConfigStatic::Regions().RequireRegion(world->Region).OriginContract;
    if (const Transform* anchor = contractPositionManager->GetContractNameTagPosition(origin)) {
        movementContinentData->SetPosition(anchor->Position());
    }
}

void CContinentController::ProcessNewRegion() {
    const ERegion highest = CConfigStatic::Regions().GetPlayerHighestAvailableRegion(progressManager->LastSeenLevel());
    // A region of another continent has neither cloud nor sites here: it opens when its own continent is shown.
    if (highest != progressManager->LastRegionSeen() && continentGraphicsManager->GetCloud(highest)) {
        OpenRegion(highest);
    }
}

void CContinentController::OpenRegion(ERegion region) {
    // At once, since a reward that waits may be quicker than the menu.
    progressManager->NewRegionRevealing = true;
    menuManager->OpenNewRegionMenu(region);
    // The cloud is not tested here, since ProcessNewRegion calls this only for a region that has
    // one.
    continentGraphicsManager->GetCloud(region)->Dissolve();
    if (const Transform* anchor = contractPositionManager->GetFirstContractPosition(region)) {
        movement->MoveToWorldPosition(anchor->Position());
    }
    // ProcessNewRegion compares against the last region seen, so this request is what keeps the
    // same region from opening again.
    progressManager->RequestRegionSeen(region);
}

} // namespace tramvik
