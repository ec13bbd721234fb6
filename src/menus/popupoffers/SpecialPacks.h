#pragma once

#include "menus/popupoffers/PopUpOfferMenuBase.h"

namespace tramvik {

class COfferCardFace;
class COfferPopUpPrice;
class CShopMenuDynamicPackSingleReward;
class CValueMultiplierSticker;
class CanvasParticles;

/// A pack that sells one offer together with dispatchers.
class CSpecialPackBase : public CPopUpOfferMenuBase {
protected:
    /// For views. Returns the panel.
    kit::Node BuildPack();
    virtual void ValidatePurchaseResponseCallback();
    void MenuOpenStart() override;
    void MenuCloseEnd() override;

private:
    void Show(const CDataDynamicOfferSet& offerSet) override;
    void ShowHintArrows(bool state) override;
    void OnBuy();

    Ref<COfferCardFace> face;
    Ref<CShopMenuDynamicPackSingleReward> rewards;
    Ref<CValueMultiplierSticker> sticker;
    Ref<COfferPopUpPrice> price;
};

/// For new players, among falling glitter.
class CStarterPack final : public CSpecialPackBase {
public:
    static CStarterPack& Build(GameObject& root);

private:
    void ValidatePurchaseResponseCallback() override;
    void MenuOpenStart() override;

    Ref<CanvasParticles> particles;
};

class CSpecialDispatchersPack final : public CSpecialPackBase {
public:
    static CSpecialDispatchersPack& Build(GameObject& root);
};

} // namespace tramvik
