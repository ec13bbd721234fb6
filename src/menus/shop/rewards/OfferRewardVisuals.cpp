#include "menus/shop/rewards/OfferRewardVisuals.h"

#include "core/assets/Resources.h"
#include "core/assets/ids/CurrencySpritePlacement.h"
#include "platform/canvas/CanvasGroup.h"
#include "ui/widgets/items/RewardTile.h"

namespace tramvik {

void CSpecialOfferRewardVisual::SetVisible(bool state) {
    isVisible = state;
    canvasGroup->SetShown(state);
}

void CSpecialOfferRewardVisual::Set(ECurrency type, int value, EImageSize imageSize, bool unit) {
    currencyType = type;
    materialId = EMaterialId::None;
    amount = value;
    if (isVisible) {
        const CConfigCurrency& look = CResources::Instance().Currencies[type];
        tile->Show({unit ? look.GetUnitSprite(imageSize) : look.GetSprite(imageSize), value});
    }
}

void CSpecialOfferRewardVisual::Set(EMaterialId material, int value) {
    currencyType = ECurrency::None;
    materialId = material;
    amount = value;
    tile->Show(SMaterial{material, value});
}

void CRegionPackCurrencyRewardVisual::SetVisible(bool state) {
    isVisible = state;
    canvasGroup->SetShown(state);
}

void CRegionPackCurrencyRewardVisual::Set(SCurrency shown) {
    currency = shown;
    if (isVisible) {
        const CConfigCurrency& look = CResources::Instance().Currencies[shown.Id];
        tile->Show({look.GetSpriteForPlacement(ECurrencySpritePlacement::RegionPackReward), shown.Value});
    }
}

} // namespace tramvik
