#pragma once

#include "city/structures/CityStructure.h"
#include "city/structures/PromoCityGoToProvider.h"
#include "playerdata/city/PlayerDataCityPromos.h"
#include <optional>

namespace tramvik {

class CMenuManagerGlobal;

/// The billboard of the running promotion, which leads to its offer.
class CPromoCityBuildingManager final : public CCityStructure {
public:
    void Construct(CMenuManagerGlobal& menus);
    void Init();
    void OnPointerClick() override;

private:
    void RefreshCurrentBuild();
    /// False for a promotion that has no model.
    bool TryShowBuilding(ECityPromotion id);

    std::optional<CPlayerDataCityPromo> activePromotion;
    std::optional<CPromoCityGoToProvider> promoCityGoToProvider;
    Ref<CMenuManagerGlobal> menuManagerGlobal;
};

} // namespace tramvik
