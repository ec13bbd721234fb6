#pragma once

#include "platform/base/OrderedSet.h"
#include "platform/di/Lifecycles.h"
#include "platform/scene/Component.h"
#include "platform/scene/Geometry.h"
#include "protocol/values/Int2.h"
#include <optional>

namespace tramvik {

class CCityGrid;
class CGameModeControllerCity;
class CGameModeManager;
class CPlayerDataCityManager;
class CPollutionParticle;
class MeshRenderer;

/// Shows the city's pollution as smog over its buildings.
class CPollutionManager final : public Component, public Initializable {
public:
    static constexpr int ChunkSize = 10;

    void Construct(CPlayerDataCityManager& city, CGameModeControllerCity& controller, CCityGrid& grid,
                   CGameModeManager& modes);
    void Initialize() override;

private:
    void LateUpdate() override;
    void ShowPuffs();
    void RefreshPollution();
    void OnGameModeChange();
    /// Round the chunk's buildings that no earlier chunk has counted.
    std::optional<Bounds> FindBuildings(SInt2 corner, OrderedSet<int>& closedSet) const;

    std::vector<Ref<CPollutionParticle>> pollutions;
    /// With those that fade, or rest in their pool without a puff.
    OrderedSet<Ref<CPollutionParticle>> everyCloud;
    /// The puffs of them all, drawn in one call.
    Ref<MeshRenderer> smog;
    /// While clouds fade or gather, which lasts until `settledFrom`.
    bool isSettling = false;
    float settledFrom = 0;
    Ref<CPlayerDataCityManager> cityManager;
    Ref<CGameModeControllerCity> gameModeController;
    Ref<CCityGrid> cityGrid;
    Ref<CGameModeManager> gameModeManager;
};

} // namespace tramvik
