#pragma once

#include "protocol/ids/CityBuildingId.h"
#include "ui/managers/MenuManagerTramvik.h"

namespace tramvik {

/// The one menu of a building's close-up. It has no part in the back key or the underlay.
class CMenuManagerBuildingLive final : public CMenuManagerTramvik {
public:
    CMenuManagerBuildingLive() : CMenuManagerTramvik(EMenuSet::BuildingLive) {}
    static CMenuManagerBuildingLive& Build(GameObject& root);

    void Init() override;
    EGameMode GetParentGameMode() const override { return EGameMode::BuildingLive; }

    void OpenBuildingLiveMenu(ECityBuildingId building);

private:
    void DoOpenMenu(int id, const Action<CMenuBase&>& onSuccess, const Action<>& onFail, bool closeCurrent,
                    std::optional<int> strategy) override;
    CMenuManagerTramvik* GetOtherMenuManager() const override { return nullptr; }
};

} // namespace tramvik
