/*
 * Rates rewards by their value times the chance to get them, where a chance of 1 means certain.
 */
#include "config/design/GameDesignKpi.h"

#include "config/ConfigStatic.h"
#include "config/game/ConfigStaticGame.h"
#include "config/materials/ConfigStaticMaterials.h"
#include "engine/math/Math.h"

namespace tramvik {

float CGameDesignKpi::GetKpi(ECurrency currencyId, int value, float chanceToGet) {
    return CConfigStaticGame::GetCurrencyValue(currencyId, value) * chanceToGet;
}

int CGameDesignKpi::GetKpi(EMaterialId materialId, int value, float chanceToGet) {
    const int price = CConfigStatic::Materials().MissingMaterialPrice(materialId, value, 0, false);
    // A price of 14 at a chance of 0.2 is 2.8 and becomes 3, a whole number like the totals that
    // AddValue sums.
    return CMath::RoundToInt(static_cast<float>(price) * chanceToGet);
}

float CGameDesignKpi::GetKpi(ERewardId crateId, float chanceToGet) {
    return CConfigStaticGame::GetCrateValue(crateId) * chanceToGet;
}

float CGameDesignKpi::GetKpiSupportBuilding(int boostedCityFieldsAmount, float boostBonus) {
    // Twelve boosted fields at a bonus of 0.5 rate 6.
    return static_cast<float>(boostedCityFieldsAmount) * boostBonus;
}

} // namespace tramvik
