#include "menus/popupoffers/DynamicPopUpOfferPartial.h"

#include "art/kit/Kit.h"
#include "menus/popupoffers/OfferPopUpPrice.h"
#include "menus/shop/cards/DynamicPackSingleReward.h"
#include "menus/shop/offers/OfferBuyButton.h"
#include "menus/shop/offers/OfferCardFace.h"
#include "menus/shop/tiles/MultiplierStickers.h"
#include "platform/canvas/CanvasGroup.h"
#include "playerdata/store/DataDynamicOffer.h"
#include "services/analytics/AnalyticsEnums.h"

namespace tramvik {

CDynamicPopUpOfferPartial& CDynamicPopUpOfferPartial::Build(GameObject& root) {
    auto& partial = root.Add<CDynamicPopUpOfferPartial>();
    partial.face = COfferCardFace::Build(root, PanelSize, COfferCardFace::ETitle::None);
    const kit::Node panel(root);
    partial.rewards = panel["Stage"].Part<CShopMenuDynamicPackSingleReward>(
        "Goods", CShopMenuDynamicPackSingleReward::EFlow::JoinedPairs, EPreviewSource::PopUpOffer);
    partial.rewards->showsCurrenciesFirst = true;
    partial.valueSticker = panel.Part<CValueMultiplierSticker>("Sticker").At(anchor::TopRight, {16, 16});
    const auto buy = [&partial] { partial.buy(); };
    partial.price =
        panel["Foot"].Part<COfferPopUpPrice>("Price", PanelSize.x - 2 * theme::GapLarge, Bind(&partial, buy)).Grow();

    const auto bought = panel.Column("Bought", 0).Fill().Align(anchor::Center).Paint(theme::Scrim, theme::CardCorner);
    bought.Solid().Icon("Check", theme::IconHuge, "✅");
    partial.purchasedOverlay = bought.Add<CanvasGroup>();
    return partial;
}

void CDynamicPopUpOfferPartial::Init(Action<> onBuy) {
    buy = std::move(onBuy);
}

void CDynamicPopUpOfferPartial::Set(const CDataDynamicOffer& offer) {
    const bool isBought = offer.RemainingBuys < 1;
    face->Set(offer);
    rewards->Set(offer, buy);
    price->Set(offer);
    price->Object().SetActive(!isBought);
    purchasedOverlay->SetShown(isBought);
    valueSticker->SetVisible(false);
    if (offer.FrontendBonusValue > 1 && !isBought) {
        valueSticker->Set(offer.FrontendBonusValue);
    }
}

void CDynamicPopUpOfferPartial::SetActive(bool state) {
    price->Button().SetActive(state);
}

} // namespace tramvik
