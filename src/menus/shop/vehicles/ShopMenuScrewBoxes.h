#pragma once

#include "menus/shop/vehicles/ShopMenuCrateBase.h"
#include "ui/widgets/hints/UiMarker.h"

namespace tramvik {

class CAdsManagerFacade;
class CPriceButton;
class CTweener;
class CUiCountdown;

/// The screw box that is free once, then once more for a video, and then rests for some hours.
class CShopMenuScrewBox final : public CShopMenuCrateBase {
public:
    static CShopMenuScrewBox& Build(GameObject& root, Vec2 size);

    void Construct(CAdsManagerFacade& ads);
    void Init() override;
    void SetActive(bool state) override;
    bool IsAvailable() const;

private:
    void SetAppearance() override;
    void SetButton();
    void SetMarker();
    bool AnyAdRemains() const;
    void OnButton();
    void ClaimFree();
    void ClaimForAd();
    Action<ERegion> ClaimAction(bool forAd);

    Ref<CAdsManagerFacade> adsManager;
    Ref<CUiCountdown> countdown;
    Ref<CTweener> btnTween;
    CUiMarkerWrapper marker;
};

/// The advanced screw box, for cash.
class CShopMenuScrewBoxBig final : public CShopMenuCrateBase {
public:
    static CShopMenuScrewBoxBig& Build(GameObject& root, Vec2 size);

    void SetActive(bool state) override;

private:
    void SetAppearance() override;
    void Buy();

    Ref<CPriceButton> moneyButton;
};

} // namespace tramvik
