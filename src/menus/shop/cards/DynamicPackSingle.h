#pragma once

#include "menus/shop/offers/ShopMenuSpecialOfferItemBase.h"

namespace tramvik {

class CDataDynamicOffer;
class CGameModeManager;
class COfferBuyButton;
class COfferCardFace;
class CShopMenuDynamicPackSingleReward;
class CValueMultiplierSticker;
class Label;

/// The card of any offer that has no kind of its own, wholly as the server describes it.
class CShopMenuDynamicPackSingle final : public CShopMenuSpecialOfferItemBase, public IGenericSpecialOffer {
public:
    enum class EPlace {
        /// A card of its own, with its goods in rows.
        Alone,
        /// The same for one thing or two, half as wide.
        AloneNarrow,
        /// One of the offers of a `CShopMenuDynamicPackMulti`, with its goods in a column.
        Partial,
        /// In the menu of the live event, as `Alone` but never covered.
        EventMenu,
    };

    static constexpr float PartialWidth = 300;

    /// How much room an offer of its own needs.
    static EPlace PlaceFor(const CDataDynamicOffer& offer);
    static CShopMenuDynamicPackSingle& Build(GameObject& root, EPlace place);

    void Construct(CGameModeManager& gameModes);
    void SetGuid(std::string offerGuid) override { guid = std::move(offerGuid); }
    void Init(ISpecialOffersShop& shop) override;
    void SetActive(bool state) override;
    void Set(bool animate) override;
    std::string GetGuid() const override { return guid; }
    bool ShouldBeVisible() const override;
    RectTransform& GetBuyButtonRectTransform() const override;

private:
    void OnLeftWindow() override;
    void ShowSticker(float value);
    void OnBuyButton();
    void ValidatePurchase();

    Ref<CGameModeManager> gameModeManager;
    Ref<COfferCardFace> face;
    Ref<CShopMenuDynamicPackSingleReward> rewards;
    Ref<COfferBuyButton> buyButton;
    Ref<Label> buysLeft;
    Ref<CValueMultiplierSticker> valueStickerCenter;
    Ref<CValueMultiplierSticker> valueStickerUp;
    std::string guid;
    bool isPartial = false;
};

} // namespace tramvik
