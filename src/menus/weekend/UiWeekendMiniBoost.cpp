#include "menus/weekend/UiWeekendMiniBoost.h"

#include "art/kit/Kit.h"
#include "engine/localisation/Tr.h"
#include "engine/math/Math.h"
#include "platform/text/Label.h"
#include "playerdata/factories/PlayerDataFactoriesManager.h"
#include "playerdata/weekend/PlayerDataWeekendMiniEventManager.h"

namespace tramvik {

CUiWeekendMiniBoostPercentage& CUiWeekendMiniBoostPercentage::Build(GameObject& root, EWeekendEventBonus bonus,
                                                                    const char* key) {
    auto& boost = root.Add<CUiWeekendMiniBoostPercentage>();
    boost.bonusId = bonus;
    boost.textKey = key;
    boost.text = kit::Badge(root, "Badge", theme::Spend)["Text"];
    return boost;
}

void CUiWeekendMiniBoostPercentage::Construct(CPlayerDataWeekendMiniEventManager& weekendEvents) {
    weekendMiniEventManager = weekendEvents;
}

void CUiWeekendMiniBoostPercentage::Refresh() {
    const std::optional<float> value = weekendMiniEventManager->GetEventBonus<float>(bonusId);
    Object().SetActive(value.has_value());
    if (value) {
        text->SetText(Tr(textKey, CMath::RoundToInt((invertValue ? 1 - *value : *value) * 100)));
    }
}

void CUiWeekendMiniBoostTextColor::Construct(CPlayerDataWeekendMiniEventManager& weekendEvents) {
    weekendMiniEventManager = weekendEvents;
}

void CUiWeekendMiniBoostTextColor::Refresh() {
    text.SetColor(weekendMiniEventManager->IsEventWithBoostActive(eventBonus) ? theme::Spend : text.DefaultColor());
}

void CUiFactoryWeekendMiniBoostTextColor::Construct(CPlayerDataWeekendMiniEventManager& weekendEvents) {
    weekendMiniEventManager = weekendEvents;
}

void CUiFactoryWeekendMiniBoostTextColor::Refresh(EFactoryBuildingId factory) {
    using enum EWeekendEventBonus;
    ForceActive((weekendMiniEventManager->IsEventWithBoostActive(FasterProductionInFactories) &&
                 CPlayerDataFactoriesManager::IsFactoryAllowedForManufacturerMania(factory)) ||
                (weekendMiniEventManager->IsEventWithBoostActive(FasterProductionInMail) &&
                 CPlayerDataFactoriesManager::IsFactoryAllowedForMailManufacturerMania(factory)));
}

void CUiFactoryWeekendMiniBoostTextColor::ForceActive(bool state) {
    text.SetColor(state ? theme::Spend : text.DefaultColor());
}

} // namespace tramvik
