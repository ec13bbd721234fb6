#pragma once

#include "config/buildings/ConfigStaticCityBuildings.h"
#include "ui/tags/UiNameTagManagerBase.h"

namespace tramvik {

class CCityBuildingManager;
class CMenuManagerCity;
class CMenuManagerGlobal;

/// The city's tags. Until the city opens, one of its own says at which level that is.
class CUiNameTagManagerCity final : public CUiNameTagManagerBase {
public:
    static constexpr int CityOpenLevel = CConfigStaticCityBuildings::BuildingsMenuUnlockLevel;

    static CUiNameTagManagerCity& Build(GameObject& root);

    void Construct(CMenuManagerCity& cityMenus, CMenuManagerGlobal& globalMenus, CCityBuildingManager& buildings);
    void Init() override;
    EGameMode GameMode() const override { return EGameMode::City; }
    bool ButtonsEnabled() const override;
    void ReleaseNameTags() override;

    Ref<CCityBuildingManager> BuildingManager;
    Ref<CMenuManagerCity> MenuManagerCity;
    Ref<CMenuManagerGlobal> MenuManagerGlobal;

private:
    std::vector<Rect> Panels() const override;
    void ProcessCityNameTag();

    std::optional<int> cityNameTagId;
};

} // namespace tramvik
