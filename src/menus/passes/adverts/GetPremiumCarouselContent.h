#pragma once

#include "ui/widgets/lists/UiCarousel.h"

namespace tramvik {

class CMenuManagerGlobal;
class CPlayerDataTransportPassManager;
class CValueMultiplierSticker;
class GameObject;

/// The page that advertises the premium transport pass by its best reward.
class CGetPremiumCarouselContent final : public CUiCarouselContent {
public:
    static CGetPremiumCarouselContent& Build(GameObject& root);

    void Construct(CMenuManagerGlobal& menus, CPlayerDataTransportPassManager& transportPass);
    void Refresh() override;

private:
    void OnBuy();

    Ref<Image> icon;
    Ref<CValueMultiplierSticker> valueSticker;
    Ref<CMenuManagerGlobal> menuManager;
    Ref<CPlayerDataTransportPassManager> transportPassManager;
};

} // namespace tramvik
