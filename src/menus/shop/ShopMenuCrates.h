#pragma once

#include "menus/shop/ShopMenuItemBase.h"
#include "protocol/ids/RewardId.h"

namespace tramvik {

class CPityGatchaDisplay;

/// A tile whose box is opened, and paid for, on the wheel.
class CShopMenuCrateBase : public CShopMenuItemBase {
protected:
    void SetCrateVisual(EProductId product, ERegion region);
    /// What the wheel runs to buy the product, for the region that the player has chosen there.
    Action<ERegion> ClaimActionOf(EProductId product);

private:
    void RequestServerProduct(EProductId productId, ERegion region);
};

/// The screw box that is free once, then once more for a video, and then rests.
class CShopMenuScrewBox final : public CShopMenuCrateBase {
public:
    static CShopMenuScrewBox& Build(GameObject& root);

private:
    void SetAppearance() override;
    void OnButton();
    Action<ERegion> Claim(bool forAd);
    void UpdateServerScrewBox(bool adSeen);
};

/// The advanced screw box, for cash.
class CShopMenuScrewBoxBig final : public CShopMenuCrateBase {
public:
    static CShopMenuScrewBoxBig& Build(GameObject& root);

private:
    void SetAppearance() override;
    void Buy();
};

/// A box of vehicles or parts, for keys while the player has enough, else for cash.
class CShopMenuVehicleBox final : public CShopMenuCrateBase {
public:
    struct SSetup {
        EProductId productIdHard;
        EProductId productIdKeys;
        int showLevel;
        int unlockLevel;
        ECustomPlayerData unlockSeenFlag;
        Color backdrop;
    };

    static CShopMenuVehicleBox& Build(GameObject& root, const SSetup& setup);

    bool ShouldBeVisible() const override;

    CEvent<> OnBuy;

private:
    void SetAppearance() override;
    bool HasEnoughKeys() const;
    void Buy();

    Ref<CPityGatchaDisplay> pityGatchaDisplay;
    SSetup box{};
};

} // namespace tramvik
