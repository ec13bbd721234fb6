/*
 * Offers currency for a rewarded video on a mining cell. Show takes the cell, works out the reward
 * and either fills the icon and badge or hides the card. A tap then starts the ad, and the ad's
 * callback claims the very reward that Show stored. Show has to run before a tap can do anything,
 * since it sets the board and attaches the click listener.
 */
#include "menus/mining/board/MiningCellVideoRewardCard.h"

#include "art/kit/Kit.h"
#include "config/ConfigStatic.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "core/assets/Looks.h"
#include "engine/logging/Debug.h"
#include "engine/menus/StockMenuParts.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "menus/mining/MenuLiveEventMiniGameMining.h"
#include "menus/mining/board/MiningGridViewer.h"
#include "platform/canvas/events/DeliberateTaps.h"
#include "platform/di/Container.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/mining/PlayerDataLiveEventsManagerMining.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "services/ads/AdsManagerFacade.h"
#include "ui/ads/AdCostIcon.h"

namespace tramvik {

namespace {

/// `None` for a reward that is no currency.
SCurrency CurrencyOf(ERewardId id, ERegion region) {
    // A null result means that the reward is of some other kind than CRewardConstant. The empty
    // currency returned then makes Show hide the card.
    const auto* bundle = CConfigStatic::Rewards()[id].As<CRewardConstant>();
    if (!bundle) {
        CDebug::LogError(Format("The reward for a video, {0}, has no fixed contents; it shows as empty", id));
        return {};
    }
    if (!bundle->HasCurrencyReward()) {
        CDebug::LogError(Format("The reward for a video, {0}, is not a currency; it shows as empty", id));
        return {};
    }
    // Just the first entry of the bundle is offered; further entries would not show on the badge.
    return bundle->reward.front().GetModifiedCurrency(region, false);
}

} // namespace

CMiningCellVideoRewardCard& CMiningCellVideoRewardCard::Build(GameObject& root) {
    auto& card = root.Add<CMiningCellVideoRewardCard>();
    root.Add<CUiSubmenuSkipAutoInteractableButtonBehaviour>();
    const auto face = kit::Node(root).Solid().Tappable();
    face.Add<DeliberateTaps>();
    const auto tile = face.Box("Tile").Fill();
    tile.Paint({.corners = theme::InsetCorner,
                .top = theme::Lighter(theme::Special, 0.75f),
                .bottom = theme::Lighter(theme::Special, 0.5f),
                .borderWidth = 4,
                .borderColor = theme::Special});
    tile.Add<CTweener>(tweenAssets::Pulse());
    card.rewardIcon = tile.Icon("Icon", 58).At(anchor::Center, {0, 8});
    const auto price = tile.Box("Price").Size(40, 40).At(anchor::TopRight, {8, 8}).Paint(theme::Special, theme::Round);
    price.Part<CAdCostIcon>("Video", 28.f).At(anchor::Center);
    card.valueText = kit::Badge(tile, "Value", theme::HudPill).At(anchor::Bottom, {0, -4})["Text"];
    return card;
}

void CMiningCellVideoRewardCard::Show(const std::shared_ptr<Cell>& holder, CMiningGridViewer& viewer) {
    // The wiring is done on the first Show alone. A card shown again for another cell would
    // otherwise gain a second listener and start the ad twice for one tap.
    if (!board) {
        board = viewer;
        viewer.Tab().DiContainer->InjectTree(Object());
        Object().Get<Button>().OnClick.AddListener(Bind(this, &CMiningCellVideoRewardCard::GetVideoReward));
    }
    cell = holder;
    // Drawn once, so that the player gets what the badge says.
    reward =
        CurrencyOf(cell->GeneratedVideoRewardId(), viewer.Tab().PlayerDataFacade->Progress->HighestUnlockedRegion());
    if (reward.Id == ECurrency::None) {
        Hide();
        return;
    }
    rewardIcon->SetSprite(SpriteOf(reward.Id));
    valueText->SetText(Format("x{0}", reward.Value));
    Object().SetActive(true);
}

void CMiningCellVideoRewardCard::Hide() {
    Object().SetActive(false);
}

void CMiningCellVideoRewardCard::GetVideoReward() {
    // The claim waits in the callback, so a video that does not reach OnAdFinished changes nothing
    // here.
    board->Tab().AdsManager->TryPlayAd(EAdUnit::Rewarded, Bind(this, &CMiningCellVideoRewardCard::OnAdFinished), {},
                                       ERewardedVideoSource::MiniGameMiningMiniReward, &RectOf(rewardIcon->Object()));
}

void CMiningCellVideoRewardCard::OnAdFinished() {
    // The cell is asked again because time has passed since the tap. If it no longer offers a
    // reward, nothing is claimed.
    if (!cell->CanShowVideoReward()) {
        return;
    }
    // Sends the stored reward instead of calling CurrencyOf again, which keeps the claim equal to
    // the badge.
    board->Manager().RequestClaimVideoReward(*cell, reward, &GetRectTransform());
    Hide();
}

} // namespace tramvik
