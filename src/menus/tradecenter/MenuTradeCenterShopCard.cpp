/*
 * Drives one card of the shop tab: it paints an offer's goods, price and buttons, and turns a tap
 * into a purchase, a confirmation, a video or the crate scene. Repaint stores the data, and
 * RepaintOffer picks the active offer from it, which the painting, analytics and tap code then
 * read. Whichever way the tap went, the purchase itself is made in OnConfirm, which then repaints
 * the card or swaps in the second offer. Callbacks that may run late carry the offer they were
 * started for, since a repaint can change activeOffer.
 */
#include "menus/tradecenter/MenuTradeCenterShopCard.h"

#include "config/ConfigStatic.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "config/rewards/RewardData.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "core/audio/AudioController.h"
#include "core/modes/GameMode.h"
#include "core/modes/GameModeManager.h"
#include "engine/localisation/Tr.h"
#include "engine/tweens/Tweener.h"
#include "menus/shop/rewards/CrateRewardVisual.h"
#include "menus/tradecenter/MenuTradeCenter.h"
#include "menus/tradecenter/MenuTradeOfferOverlay.h"
#include "platform/base/Lists.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/controls/Button.h"
#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/rewards/GameModeDataCrateOpening.h"
#include "playerdata/tradecenter/PlayerDataTradeCenter.h"
#include "playerdata/tradecenter/PlayerDataTradeCenterManager.h"
#include "protocol/ids/AdType.h"
#include "protocol/ids/RewardId.h"
#include "protocol/ids/SpendCurrencySource.h"
#include "protocol/ids/TradeCenterItemTag.h"
#include "services/ads/RewardedVideoSource.h"
#include "services/analytics/Analytics.h"
#include "services/analytics/AnalyticsEnums.h"
#include "ui/ads/AdButton.h"
#include "ui/dialogs/ConfirmOverlays.h"
#include "ui/goto/GoToData.h"
#include "ui/goto/GoToPlaces.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/effects/TweenExtensions.h"
#include "ui/widgets/hints/HintArrowController.h"
#include "ui/widgets/items/UiMaterialWrapper.h"
#include "ui/widgets/prices/CurrencyIcon.h"
#include "ui/widgets/prices/PriceButton.h"
#include "ui/widgets/prices/UiPriceDisplay.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"
#include "ui/widgets/tooltips/UiTooltipWithGoto.h"

namespace tramvik {

namespace {

// True for a reward in either box list or one configured as a generated special item. The
// configuration entry is looked up only when both lists miss.
bool IsCrateOnSale(ERewardId reward) {
    const CConfigStaticRewards& rewards = CConfigStatic::Rewards();
    return rewards.VehicleBoxes.Contains(reward) || rewards.ScrewBoxes.Contains(reward) ||
           rewards[reward].As<CRewardGeneratedSpecialItem>();
}

} // namespace

// Offer stays active while it can be purchased or has no successor. Once it is bought out Offer2
// is returned, even if that is bought out too, and the card then shows Offer2 as sold out. Offer
// must not be null.
const TradeCenterOfferPtr& CTradeCenterShopData::GetActiveOffer() const {
    return Offer2 && !Offer->CanPurchase() ? Offer2 : Offer;
}

void CMenuTradeCenterShopCard::Construct(CGameModeManager& modes) {
    gameModeManager = modes;
}

void CMenuTradeCenterShopCard::PoolInit() {
    adButton->Init(EAdType::TradeCenter, ERewardedVideoSource::TradeCenter,
                   Bind(this, [this] { OnConfirm(offerOfVideo, false); }));
    adButton->SetOnClickCallback(Bind(this, &CMenuTradeCenterShopCard::BlockNonAdPurchaseClick), false);
    overlay->OnFadeOut.AddListener(Bind(this, [this] { data.MenuTradeCenter->SetShopMarker(); }));
}

void CMenuTradeCenterShopCard::Enable() {
    CMenuTradeCenterCardBase::Enable();
    overlay->SetActive(true);
}

void CMenuTradeCenterShopCard::Disable(Action<> onComplete) {
    overlay->SetActive(false);
    // SetPrice turns the refresh on at each repaint, so a card going out of use has to turn it
    // off.
    price->EnableRefresh(false);
    CMenuTradeCenterCardBase::Disable(std::move(onComplete));
}

void CMenuTradeCenterShopCard::Repaint(CTradeCenterShopData shopData, int index) {
    data = std::move(shopData);
    Object().SetSiblingIndex(index);
    RepaintOffer();
}

void CMenuTradeCenterShopCard::RepaintOffer() {
    // Must come first, because the steps below, SetReward, SetPrice and SetButtons included, read
    // activeOffer.
    activeOffer = data.GetActiveOffer();
    Object().SetName(activeOffer->AnalyticsId);
    overlay->Init(activeOffer->Guid, activeOffer->AnalyticsId);
    purchasedGraphics->SetActive(!activeOffer->CanPurchase());
    remainingCount->SetText(Tr("Generic.AvailableCount", activeOffer->RemainingPurchaseCount()));
    bestDealGraphics->SetActive(activeOffer->Tag == ETradeCenterItemTag::BestDeal);
    SetReward();
    SetPrice();
    SetButtons();
    SetMarker(activeOffer->Price.IsFree && activeOffer->CanPurchase());
}

// Sorts the reward into one of three kinds, asking for currency first, then material, and taking
// whatever is left as a crate. Each run sets all the visuals on or off, so nothing of the previous
// offer stays on a reused card. A crate shows its title, the other two an amount.
void CMenuTradeCenterShopCard::SetReward() {
    const CTradeCenterReward& reward = activeOffer->Reward;
    const bool isMaterial = !reward.IsCurrencyReward() && reward.IsMaterialReward();
    const bool isCrate = !reward.IsCurrencyReward() && !isMaterial;
    currencyIcon->Object().SetActive(reward.IsCurrencyReward());
    materialWrapper->SetActive(isMaterial);
    crateVisual->Object().SetActive(isCrate);
    title->Object().SetActive(isCrate);
    amount->Object().SetActive(!isCrate);
    if (isCrate) {
        // The key holds the number behind the enum value: a reward whose number is 12 gives
        // "Crate.12.Name".
        title->SetText(Tr(Format("Crate.{0}.Name", ToUnderlying(reward.RewardId))));
        crateVisual->Set(reward.RewardId, ERegion::None, 0);
    } else if (isMaterial) {
        materialWrapper->Set(reward.Material.Id);
        amount->SetText(Format("x{0}", reward.Material.Value));
    } else {
        currencyIcon->SetCurrency(reward.Currency.Id);
        amount->SetText(Format("x{0}", facade->TradeCenter->GetCurrencyReward(*activeOffer).Value));
    }
}

SCurrency CMenuTradeCenterShopCard::GetModifiedPrice() const {
    return facade->TradeCenter->GetCurrencyPrice(*activeOffer);
}

void CMenuTradeCenterShopCard::SetPrice() {
    const CTradeCenterPrice& cost = activeOffer->Price;
    if (cost.IsCurrencyPrice()) {
        price->PriceDisplay().SetPrice(GetModifiedPrice());
    } else if (cost.IsMaterialPrice()) {
        price->PriceDisplay().SetPrice(cost.MaterialPrice.Id, cost.MaterialPrice.Value);
    }
    price->EnableRefresh(true);
}

// The price and the ad button share one place, and one of them shows. The ad button also shows for
// free offers, but lets the tap through unless a video has to be played for something other than a
// crate. So a free offer and a crate for a video both reach OnBuyClick on the button beneath,
// while a video for currency starts from the ad button.
void CMenuTradeCenterShopCard::SetButtons() {
    const CTradeCenterPrice& cost = activeOffer->Price;
    price->Object().SetActive(!cost.IsFreeOrForAd());
    buyButton->SetInteractable(activeOffer->CanPurchase());
    adButton->SetActiveObject(cost.IsFreeOrForAd());
    adButton->SetNextAdFree(cost.IsFree);
    // A crate's video is offered by the scene that opens it.
    adButtonGroup->SetBlocksRaycasts(cost.ForAd && activeOffer->Reward.RewardId == ERewardId::None);
    CTweenerExtensions::TweenOrStopCarefully(*adButtonTweener, cost.IsFreeOrForAd() && activeOffer->CanPurchase());
}

void CMenuTradeCenterShopCard::TrySendSeenAnalytics(const Rect& viewBounds) const {
    if (!overlay->IsView() && IsInView(viewBounds)) {
        CAnalytics::ShowOfferTradeCenter(activeOffer->AnalyticsId, activeOffer->Guid, ETradeOfferTabId::Shop, false);
    }
}

void CMenuTradeCenterShopCard::OnBuyClick() {
    if (TryShowNotEnoughRequirements()) {
        return;
    }
    // A copy, because OnConfirm takes a reference and its repaint may assign another offer to
    // activeOffer while it runs.
    const TradeCenterOfferPtr offer = activeOffer;
    // Crates are sorted out before any price is looked at, so even a free one goes to its scene
    // and is claimed there.
    if (offer->Reward.RewardId != ERewardId::None) {
        if (IsCrateOnSale(offer->Reward.RewardId)) {
            gameModeManager->LoadGameMode(EGameMode::CrateOpening, GetCrateOpeningData());
        }
    } else if (offer->Price.IsFree) {
        OnConfirm(offer, true);
    } else if (offer->Price.IsCurrencyPrice()) {
        CAudioController::Instance().PlayClipOnButtonClick();
        confirmOverlay->Set(Bind(this, [this, offer] { OnConfirm(offer, false); }), GetModifiedPrice());
    } else if (offer->Price.IsMaterialPrice()) {
        confirmOverlay->Set(Bind(this, [this, offer] { OnConfirm(offer, true); }), offer->Price.MaterialPrice);
    }
}

// Returns true when the tap has been dealt with by telling the player what is lacking. HasEnough
// is asked of the price display, so SetPrice must have filled it for the active offer first.
bool CMenuTradeCenterShopCard::TryShowNotEnoughRequirements() {
    if (activeOffer->Price.IsFreeOrForAd() || price->PriceDisplay().HasEnough()) {
        return false;
    }
    const SCurrency cost = GetModifiedPrice();
    if (cost.Id == ECurrency::HardCurrency || cost.Id == ECurrency::SoftCurrency) {
        // Hands over the whole price, not the shortfall: with 300 held and a price of 500, the
        // value passed is 500.
        mainMenu->MenuManagerGlobal->OpenCurrencyExchangeMenu(cost.Id, cost.Value);
    } else {
        ExplainMissingPrice(cost.Id);
        CAudioController::Instance().PlayClipOnFailedButtonClick();
    }
    return true;
}

void CMenuTradeCenterShopCard::ExplainMissingPrice(ECurrency currency) {
    if (currency == ECurrency::TradeCoin) {
        mainMenu->TooltipWithGoTo->ShowLocalized(
            std::make_shared<CGoToTradeCenter>(CGoToTradeCenter::EGoToFlag::None, ETradeOfferTabId::Trade),
            CGoToSource(std::string(EnumName(ESpendCurrencySource::TradeCenter))), "Generic.NotEnoughTradeCoins");
    } else if (currency == ECurrency::None) {
        CUiSimpleTooltip::Shared().ShowLocalized("Generic.NotEnoughMaterial");
    } else {
        const bool isScrew = Contains(CConfigStaticVehicle::Screws, currency);
        CUiSimpleTooltip::Shared().ShowLocalized(isScrew ? "Generic.NotEnoughScrews" : "Generic.NotEnoughKeys");
    }
}

// Lists the same crate once for each purchase left, so an offer with 3 left gives 3 equal
// requests. The claim holds its own copy of the offer, and each claim buys once through OnConfirm
// with the region it is given.
std::shared_ptr<CGameModeDataCrateOpening> CMenuTradeCenterShopCard::GetCrateOpeningData() {
    const auto claim = [this, offer = activeOffer](ERegion region) { OnConfirm(offer, false, region); };
    const CCrateOpeningRequest crate{activeOffer->Reward.RewardId, GetModifiedPrice(), Bind(this, claim),
                                     activeOffer->Price.ForAd};
    return std::make_shared<CGameModeDataCrateOpening>(facade->Progress->HighestUnlockedRegion(),
                                                       std::vector(activeOffer->RemainingPurchaseCount(), crate), true);
}

bool CMenuTradeCenterShopCard::BlockNonAdPurchaseClick() {
    // Noted at the tap, so that the video's reward goes to the offer it was started for, even if
    // the card shows another one by then.
    offerOfVideo = activeOffer;
    return activeOffer->Price.ForAd;
}

void CMenuTradeCenterShopCard::OnConfirm(const TradeCenterOfferPtr& offer, bool playClickSound, ERegion region) {
    facade->TradeCenter->BuyOffer(*offer, &GetRectTransform(), false, region);
    if (playClickSound) {
        CAudioController::Instance().PlayClipOnButtonClick();
    }
    // The purchase has to go through even if the card was put away during a video or a crate
    // opening. Only the repainting is skipped then.
    if (!Object().IsActiveSelf()) {
        return;
    }
    data.MenuTradeCenter->SetShopMarker();
    if (data.Offer2 && data.Offer2->CanPurchase() && !data.Offer->CanPurchase()) {
        AnimateOfferSwap();
    } else {
        RepaintOffer();
    }
}

void CMenuTradeCenterShopCard::ShowArrow(CHintArrowController& arrows) const {
    arrows.ShowAt(buyButton->GetRectTransform(), EArrowDirection::DownRight);
}

// Shrinks the holder for 0.3 seconds, repaints while nothing can be seen, and grows it back for
// another 0.3. Until that repaint activeOffer is still the used-up offer, hence the lock on the
// button. An earlier swap is killed so that two sequences don't scale the same holder.
void CMenuTradeCenterShopCard::AnimateOfferSwap() {
    constexpr float HalfTurn = 0.3f;
    buyButton->Lock();
    swapTween.Kill();
    swapTween = tweens::Sequence(*this)
                    .Append(tweens::Scale(*holderTransform, 0.0f, HalfTurn))
                    .AppendCallback(Bind(this, &CMenuTradeCenterShopCard::RepaintOffer))
                    .Append(tweens::Scale(*holderTransform, 1.0f, HalfTurn));
}

} // namespace tramvik
