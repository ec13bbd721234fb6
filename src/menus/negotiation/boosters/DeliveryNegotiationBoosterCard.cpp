#include "menus/negotiation/boosters/DeliveryNegotiationBoosterCard.h"

#include "core/assets/Looks.h"
#include "core/settings/KalvexTimeSpanTramvik.h"
#include "engine/localisation/Tr.h"
#include "menus/shop/offers/OfferPriceButtons.h"
#include "menus/shop/offers/OfferSales.h"
#include "platform/canvas/Image.h"
#include "platform/text/Label.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/minigames/PlayerDataStandaloneMiniGamesManager.h"
#include "playerdata/negotiation/PlayerDataStandaloneDeliveryNegotiationMiniGame.h"
#include "playerdata/store/DataDynamicOffer.h"
#include "services/analytics/Analytics.h"

namespace tramvik {

using Booster = CPlayerDataStandaloneMiniGameShopBoosterOffer;

namespace {

std::string DurationOf(const Booster& booster) {
    return CKalvexTimeSpanTramvik::GetDurationNoTrailingZeros(booster.DurationInSeconds());
}

} // namespace

void CDeliveryNegotiationBoosterCard::Disable(Action<> onComplete) {
    hcPriceButton->SetActive(false);
    CBoosterOfferCard::Disable(std::move(onComplete));
}

void CDeliveryNegotiationBoosterCard::Repaint(Nullable<CDataDynamicOffer> shown, CBoosterOffersMenu& menu, int place) {
    CBoosterOfferCard::Repaint(std::move(shown), menu, place);
    SetAmount();
    SetBuyButton();
}

void CDeliveryNegotiationBoosterCard::SetAmount() {
    const std::vector<Booster>& boosters = offer->StandaloneMiniGameShopBoosters;
    patience->SetActive(boosters.empty());
    for (std::size_t index = 0; index < effects.size(); ++index) {
        effects[index].root->SetActive(index < boosters.size());
        if (index < boosters.size()) {
            ShowEffect(effects[index], boosters[index]);
        }
    }
    amountText->SetText(boosters.empty() ? Format("{0}x", offer->Currencies.at(0).Value)
                                         : DurationOf(boosters.front()));
}

void CDeliveryNegotiationBoosterCard::ShowEffect(const SEffect& effect, const Booster& booster) const {
    const auto& game = playerDataManagerFacade->StandaloneMiniGames->DeliveryNegotiation()->PatienceManager;
    const bool isCapacity = booster.Id() == EStandaloneMiniGameBooster::Capacity;
    effect.icon->SetSprite(IconSprite(IconRecipe{.emoji = isCapacity ? "⏳" : "⏱️", .badge = isCapacity ? "➕" : "⚡"}));
    effect.name->SetText(Tr(Format("DeliveryNegotiation.Booster.{0}", booster.Id())));
    if (isCapacity) {
        effect.before->SetText(Format("{0}", game.GetMaxCapacity()));
        effect.after->SetText(Format("{0}", game.GetMaxCapacity() + booster.BonusValue()));
    } else {
        effect.before->SetText(CKalvexTimeSpanTramvik::GetDurationNoTrailingZeros(game.GetRegenerationTime()));
        effect.after->SetText(CKalvexTimeSpanTramvik::GetDurationNoTrailingZeros(booster.OverrideValue()));
    }
}

bool CDeliveryNegotiationBoosterCard::IsRealMoneyPriceOffer(const CDataDynamicOffer& offer) {
    return offer.Price.InGameCurrencyPrice.Id == ECurrency::None && offer.Price.PriceId != EInAppPrice::None;
}

void CDeliveryNegotiationBoosterCard::SetBuyButton() {
    const bool isForCurrency = offer->Price.InGameCurrencyPrice.Id != ECurrency::None;
    const auto show = [this](COfferBasePriceButton& button, bool isShown) {
        if (isShown) {
            button.Repaint(offer, SOfferGoods(RectOf(*patience)));
        }
        button.SetActive(isShown);
    };
    show(*hcPriceButton, isForCurrency);
    show(*realMoneyPriceButton, IsRealMoneyPriceOffer(*offer));
    show(*videoPriceButton, !isForCurrency && !IsRealMoneyPriceOffer(*offer));
}

void CDeliveryNegotiationBoosterCard::OnOfferBought(const CDataDynamicOffer& bought) {
    if (offer->OfferGuid == bought.OfferGuid) {
        CBoosterOfferCard::OnOfferBought(bought);
        if (const std::vector<Booster>& running = offer->StandaloneMiniGameShopBoosters; !running.empty()) {
            // Another purchase adds to its time, not to its effect.
            amountText->SetText("+" + DurationOf(running.front()));
        }
        return;
    }
    const auto sellsToo = [this](const Booster& booster) {
        return std::ranges::count(offer->StandaloneMiniGameShopBoosters, booster.Id(), &Booster::Id) > 0;
    };
    const std::vector<Booster>& boosters = bought.StandaloneMiniGameShopBoosters;
    // Who has bought both needs no single one. Who has bought one may still want both.
    const bool replacesOthers = boosters.size() > 1 || !HasBuysLeft(bought);
    if (replacesOthers && std::ranges::any_of(boosters, sellsToo)) {
        Retire();
    }
}

void CDeliveryNegotiationBoosterCard::OnSuccessPurchase(const CDataDynamicOffer& bought) {
    const SProductPrice storePrice = shop::StorePriceOf(bought, *inAppPricer);
    // The others have been concluded before the server's answer.
    if (IsRealMoneyPriceOffer(bought)) {
        ConcludePurchase(bought);
        CAnalytics::BuyDeliveryNegotiationBooster(bought.AnalyticsId, storePrice);
    } else {
        const SCurrency price = bought.Price.InGameCurrencyPrice;
        CAnalytics::BuyDeliveryNegotiationBooster(bought.AnalyticsId, price.Id, price.Value);
    }
    if (HasBuysLeft(bought)) {
        CAnalytics::ShowDeliveryNegotiationBoosterOffer(bought.OfferGuid, bought.AnalyticsId, storePrice, true);
    }
}

void CDeliveryNegotiationBoosterCard::TrySendSeenOfferAnalytics(const Rect& view) const {
    const Rect card = PlaceInRow();
    if (offer->RemainingBuys > 0 && view.Min().x <= card.Min().x && card.Max().x <= view.Max().x) {
        CAnalytics::ShowDeliveryNegotiationBoosterOffer(offer->OfferGuid, offer->AnalyticsId, StorePrice(), false);
    }
}

} // namespace tramvik
