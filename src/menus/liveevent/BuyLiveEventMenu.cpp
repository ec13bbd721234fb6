/*
 * Builds the purchase screen of the live event's pass on top of the shared transport pass menu,
 * and holds back both purchases until the event has started. Build creates the widgets once and
 * wires the taps, then Init makes the live events manager the source of the rewards that Set
 * reads. Set decides whether the top prize bar and the mini game button show. IsUnlocked is asked
 * afresh at each tap and in SetButtons, so the look of the buttons and what they do follow one
 * test.
 */
#include "menus/liveevent/BuyLiveEventMenu.h"

#include "core/assets/ids/MenuDescriptionId.h"
#include "engine/tweens/Tweener.h"
#include "menus/liveevent/EventWindow.h"
#include "menus/liveevent/track/MenuMiniGameRewards.h"
#include "menus/passes/adverts/PassAdverts.h"
#include "menus/passes/buy/BuyTransportPassRewards.h"
#include "menus/shop/tiles/ShopMoneyButton.h"
#include "platform/base/Lists.h"
#include "platform/canvas/Image.h"
#include "platform/text/Label.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "protocol/ids/CustomPlayerData.h"
#include "services/analytics/AnalyticsEnums.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/widgets/buttons/OnTap.h"
#include "ui/widgets/buttons/RewardEyeButton.h"
#include "ui/widgets/tooltips/HintButton.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

const CMenuRegistration buyLiveEventMenu(EGlobalMenuId::LiveEventBuyPremium,
                                         Template<CBuyLiveEventMenu>("BuyEventPass", &CBuyLiveEventMenu::Build));

CBuyLiveEventMenu& CBuyLiveEventMenu::Build(GameObject& root) {
    auto& menu = root.Add<CBuyLiveEventMenu>();
    // This comes first, because the header, the token icon and the row of extras used below are
    // reached through the parts it returns.
    const SOfferParts parts = menu.BuildOffers(root, "BuyPassMenu.LiveEvent.Title");
    // The parent of the extras serves as the header. DressForLiveEvent climbs one level further to
    // find "Panel", so the nesting matters.
    DressForLiveEvent(kit::Node(*parts.extras.Object().Parent()));
    ShowEventToken(parts.bonusOffer["Tokens"]["Icon"]);
    const auto rewards =
        kit::SmallButton(parts.extras, "MiniGameRewards", kit::Role::Special, "LiveEvent.Challenges.SeeRewards");
    menu.safeRewardsButton = OnTap(rewards, Bind(&menu, &CBuyLiveEventMenu::OpenMiniGameSafeRewards));
    menu.infoButton = parts.extras.Part<CHintButton>("Info", ECustomPlayerData::BoostedRarityHintSeen);
    menu.infoButton->AddListener(Bind(&menu, &CBuyLiveEventMenu::OnInfoButtonClick));
    menu.BuildTopPrize(kit::Node(*parts.art.Object().Parent()));
    return menu;
}

void CBuyLiveEventMenu::BuildTopPrize(const kit::Node& mainRewardCard) {
    constexpr float Height = 112;
    topPrize = mainRewardCard.Box("TopPrize").Dock(anchor::Top, Height);
    const kit::Node bar(*topPrize);
    bar.Row(theme::Gap).Align(anchor::Center).Pad(theme::Gap, theme::GapSmall).Paint(theme::Card);
    bar.Label("Caption", theme::Caption.Wrapped(), "LiveEvent.Challenges.MainReward").Grow();
    // The size is the bar's height less the padding above and below, so the picture fits whatever
    // Height is.
    topPrizePicture = bar.Icon("Picture", Height - 2 * theme::GapSmall);
    eyeButton = bar.Part<CRewardEyeButton>("Eye");
}

void CBuyLiveEventMenu::Construct(CMenuManagerGlobal& menus) {
    menuManagerGlobal = menus;
}

CMenuBase& CBuyLiveEventMenu::Init(CMenuManagerBase& menuManager) {
    // The adapter is in place before the base Init runs, and Set later dereferences it without a
    // check.
    rewardsAdapter = *playerDataFacade->LiveEvents;
    return CBuyTransportPassMenu::Init(menuManager);
}

void CBuyLiveEventMenu::MenuOpenStart() {
    CBuyTransportPassMenu::MenuOpenStart();
    // The hint button is on from the start of opening to the start of closing, so it does not
    // linger while the menu closes.
    infoButton->SetActive(true);
}

void CBuyLiveEventMenu::MenuCloseStart() {
    CBuyTransportPassMenu::MenuCloseStart();
    infoButton->SetActive(false);
}

void CBuyLiveEventMenu::Set() {
    CBuyTransportPassMenu::Set();
    safeRewardsButton->SetActive(playerDataFacade->LiveEvents->HasMiniGame());
    const ERewardId prize = rewards->MainReward();
    // The count must not exceed the number of premium rows, or first() is undefined. With 30 rows
    // and 25 on sale, a prize found only in row 28 leaves isOnSale false and the bar hidden.
    const auto onSale = std::span(rewardsAdapter->GetPremiumRewards()).first(rewardsAdapter->PremiumRowsOnSale(true));
    const bool isOnSale = std::ranges::any_of(onSale, [&](const auto& row) { return Contains(row->Rewards, prize); });
    // The card has an eye of its own for what it shows.
    topPrize->SetActive(isOnSale && CanPreviewReward(prize) && prize != passAdverts::HeadlineReward(*rewardsAdapter));
    topPrizePicture->SetSprite(passAdverts::PictureOf(prize));
    eyeButton->Set(prize, EPreviewSource::BuyLiveEventMenu);
}

bool CBuyLiveEventMenu::IsUnlocked() const {
    return !playerDataFacade->LiveEvents->IsPendingUnlock();
}

void CBuyLiveEventMenu::SetButtons(bool active) {
    // Before the start the base gets false even if active is true. The role follows the unlock
    // alone, so after the start the faces are Confirm even when active is false.
    CBuyTransportPassMenu::SetButtons(active && IsUnlocked());
    const kit::Role role = IsUnlocked() ? kit::Role::Confirm : kit::Role::Unavailable;
    for (const Ref<CTweener>& tween : buyButtonTweens) {
        tween->Object().Get<kit::ButtonFace>().SetRole(role);
    }
}

void CBuyLiveEventMenu::ShowLockedTooltip() {
    CUiSimpleTooltip::Shared().ShowLocalized("Menu.LiveEvent.Buy.Locked");
}

void CBuyLiveEventMenu::OnBuy() {
    // A tap before the start ends in the tooltip and does not reach the base purchase.
    if (IsUnlocked()) {
        CBuyTransportPassMenu::OnBuy();
    } else {
        ShowLockedTooltip();
    }
}

void CBuyLiveEventMenu::OnBuyBonus() {
    if (IsUnlocked()) {
        CBuyTransportPassMenu::OnBuyBonus();
    } else {
        ShowLockedTooltip();
    }
}

void CBuyLiveEventMenu::OnInfoButtonClick() {
    menuManagerGlobal->OpenDescriptionMenu(EMenuDescriptionId::BoostedRarity);
}

void CBuyLiveEventMenu::OpenMiniGameSafeRewards() {
    // The parade is prepared before the menu opens, so it is already set when the opening begins.
    menuManagerGlobal->GetMenu<CMenuMiniGameRewards>(EGlobalMenuId::LiveEventMiniGameRewards)
        ->PrepareParade(CMenuMiniGameRewards::EParade::FromPassMenu);
    menuManagerGlobal->OpenLiveEventMiniGameRewardsMenu();
}

} // namespace tramvik
