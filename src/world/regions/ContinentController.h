#pragma once

#include "platform/di/Lifecycles.h"
#include "platform/scene/Component.h"
#include "protocol/ids/Region.h"
#include "world/regions/ContinentHandler.h"

namespace tramvik {

class CContinentGraphicsManager;
class CContinentManager;
class CContractsPositionsManager;
class CGameModeManager;
class CLightProbe;
class CLightProbeManager;
class CMenuManagerWorld;
class CMovement;
class CWasteSpawnerControllerSceneWorld;
class CMovementContinentData;
class CPlayerDataProgressManager;

/// What a continent's scene holds besides its graphics.
class CContinentData final : public Component {
public:
    std::vector<CLightProbe*> LightProbes() const;
};

/// Shows one continent, and opens a region that the player has just reached.
class CContinentController final : public Component, public IContinentHandler, public Initializable {
public:
    /// With the landscape, the clouds and the light probes.
    static CContinentController& Build(GameObject& root, EContinent continent);
    /// Says where the camera starts.
    static void MarkStart(CMovementContinentData& limits, EContinent continent);

    explicit CContinentController(EContinent shown) : continent(shown) {}

    void Construct(CContinentManager& continents, CMovement& cameraMovement, CMenuManagerWorld& worldMenus,
                   CPlayerDataProgressManager& progress, CContractsPositionsManager& positions,
                   CMovementContinentData& cameraLimits, CLightProbeManager& lightProbes, CGameModeManager& modes,
                   CWasteSpawnerControllerSceneWorld& waste);
    void Initialize() override;

    EContinent Continent() const { return continent; }
    void EnableContinent(EContinent) override;
    void DisableContinent() override;

private:
    /// A little way into the first locked region, where its name tag is.
    void LimitCamera();
    void AimAtRequestedRegion();
    void ProcessNewRegion();
    void OpenRegion(ERegion region);

    EContinent continent;
    Ref<CContinentGraphicsManager> continentGraphicsManager;
    Ref<CContinentData> continentData;
    Ref<CContinentManager> manager;
    Ref<CMovement> movement;
    Ref<CMenuManagerWorld> menuManager;
    Ref<CPlayerDataProgressManager> progressManager;
    Ref<CContractsPositionsManager> contractPositionManager;
    Ref<CMovementContinentData> movementContinentData;
    Ref<CLightProbeManager> lightProbeManager;
    Ref<CWasteSpawnerControllerSceneWorld> wasteSpawner;
    Ref<CGameModeManager> gameModeManager;
};

} // namespace tramvik
