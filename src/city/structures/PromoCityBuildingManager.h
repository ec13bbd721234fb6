#pragma once

#include "city/structures/CityStructure.h"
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
    void GoTo(const CPlayerDataCityPromo& promo);

    std::optional<CPlayerDataCityPromo> activePromotion;
    Ref<CMenuManagerGlobal> menuManagerGlobal;
};

} // namespace tramvik
