#pragma once

#include "platform/base/OrderedMap.h"
#include "platform/di/Lifecycles.h"
#include "platform/scene/Component.h"
#include "world/regions/ContinentHandler.h"

namespace tramvik {

class CContinentController;
class CGameModeManager;
class CRegionManager;
struct CConfigContinent;

/// Knows the loaded continents, and which of them is shown.
class CContinentManager final : public Component, public IContinentHandler, public Initializable {
public:
    /// With the region manager beside it.
    static CContinentManager& Build(GameObject& root);
    static const CConfigContinent& GetConfigContinent(EContinent continent);

    void Construct(CGameModeManager& modes);
    void Initialize() override;

    void RegisterContinent(CContinentController& controller);
    void EnableContinent(EContinent continent) override;
    void DisableContinent() override;
    /// `None` while the world is not shown.
    EContinent ActiveContinent() const { return activeContinent; }

    Ref<CRegionManager> RegionManager;

private:
    Ref<CGameModeManager> gameModeManager;
    OrderedMap<EContinent, Ref<CContinentController>> controllers;
    EContinent activeContinent = EContinent::None;
};

} // namespace tramvik
