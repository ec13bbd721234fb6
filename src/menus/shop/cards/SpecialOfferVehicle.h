#pragma once

#include "menus/shop/offers/ShopMenuSpecialOfferForMoneyItem.h"
#include "menus/shop/offers/ShopMenuSpecialOfferItemBase.h"
#include "protocol/ids/VehicleId.h"

namespace tramvik {

class CGameModeManager;
class CMenuManagerGlobal;
class CSpecialOfferRewardVisual;
class CUiLastChanceSticker;
class CUiRarityIconWithBg;
class Image;
struct CConfigSpecialOffer;

/// The card of one premium vehicle, with artwork of its own. The vehicle is bought in its showcase.
class CShopMenuSpecialOfferVehicle final : public CShopMenuSpecialOfferForMoneyItem {
public:
    static CShopMenuSpecialOfferVehicle& Build(GameObject& root, const CConfigSpecialOffer& artwork);
    /// Whether it is on offer, and its artwork is there.
    static bool IsOffered(const ISpecialOffersShop& shop, const CConfigSpecialOffer& artwork);

    void Construct(CGameModeManager& gameModes, CMenuManagerGlobal& menus);
    void Init(ISpecialOffersShop& shop) override;
    void SetActive(bool state) override;
    bool SetVisible(bool animate, bool withDelay) override;
    void Set(bool animate) override;
    bool ShouldBeVisible() const override;

private:
    void LoadArtwork();
    void ShowExtraRewards();
    void PlayEffects(bool state);
    void OnOverlayFadeOut() override { SetVisible(false, false); }
    void OnBuyButton() override { OnEyeButton(); }
    void ExpectRewards() override;
    void SetPrice() override;
    void OnEyeButton();
    void OpenBoostedDescription();

    Ref<CGameModeManager> gameModeManager;
    Ref<CMenuManagerGlobal> menuManager;
    const CConfigSpecialOffer* config = nullptr;

    Ref<Image> logo;
    Ref<Image> vehicleVisual;
    Ref<Image> background;
    Ref<Image> foreground;
    Ref<GameObject> bgParticleHolder;
    Ref<GameObject> fgParticleHolder;
    std::vector<Ref<GameObject>> particles;
    Ref<Label> title;
    Ref<Label> capacity;
    Ref<Label> rarity;
    Ref<CUiRarityIconWithBg> rarityIcon;
    Ref<GameObject> boostedInfoButton;
    Ref<GameObject> extraRewardsBg;
    std::vector<Ref<CSpecialOfferRewardVisual>> extraRewards;
    Ref<CUiLastChanceSticker> lastChanceSticker;
};

} // namespace tramvik
