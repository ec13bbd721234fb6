#pragma once

#include "engine/events/Event.h"
#include "menus/shop/vehicles/ShopMenuCrateBase.h"
#include "protocol/ids/CustomPlayerData.h"
#include "ui/widgets/hints/UiMarker.h"

namespace tramvik {

class CPityGatchaDisplay;
class CUiPriceDisplay;
class Image;

/// A box of vehicles or parts, for keys while the player has enough, and otherwise for cash.
class CShopMenuVehicleBox final : public CShopMenuCrateBase {
public:
    /// What tells one box from another.
    struct SSetup {
        EProductId productIdHard;
        /// `None` for a box that keys do not open.
        EProductId productIdKeys;
        int showLevel;
        int unlockLevel;
        /// `None` for one that opens without an animation.
        ECustomPlayerData unlockSeenFlag;
        Color color;
        std::array<const char*, 2> contents;
    };

    static CShopMenuVehicleBox& Build(GameObject& root, Vec2 size, const SSetup& setup);

    void SetActive(bool state) override;
    void AnimateFadeIn(int index) override;
    bool IsVisible() const;
    int UnlockLevel() const { return box.unlockLevel; }
    RectTransform& KeysButtonTransform() const { return GetBuyButtonRectTransform(); }

    /// The tutorial listens.
    CEvent<> OnBuy;

private:
    void SetAppearance() override;
    void OnCurrencyChange();
    void SetKeysMarker();
    bool HasEnoughKeys() const;
    /// Until the lesson about the first crate, which the player's keys open.
    bool TakesOnlyKeys() const;
    void Buy();

    Ref<CUiPriceDisplay> price;
    Ref<GameObject> alternativePrice;
    Ref<Image> alternativePriceIcon;
    Ref<Label> alternativePriceText;
    Ref<Label> description;
    Ref<CPityGatchaDisplay> pityGatchaDisplay;
    CUiMarkerWrapper keysMarker;
    SSetup box{};
};

} // namespace tramvik
