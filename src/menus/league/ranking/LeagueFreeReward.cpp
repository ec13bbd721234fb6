#include "menus/league/ranking/LeagueFreeReward.h"

#include "art/kit/Kit.h"
#include "core/audio/AudioController.h"
#include "engine/events/Follow.h"
#include "engine/logging/Debug.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/league/PlayerDataLeagueManager.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/widgets/buttons/OnTap.h"
#include "ui/widgets/countdowns/UiCountdown.h"
#include "ui/widgets/effects/TweenExtensions.h"
#include "ui/widgets/items/RewardTile.h"

namespace tramvik {

CLeagueFreeReward& CLeagueFreeReward::Build(GameObject& root) {
    auto& gift = root.Add<CLeagueFreeReward>();
    const auto card = kit::Card(root, "Gift").Align(anchor::Center);
    card.Label("Title", theme::Strong, "LeagueMenu.FreeReward.Title");

    const auto ready = card.Column("Ready", theme::Gap).Align(anchor::Center);
    gift.ready = ready;
    gift.rewardVisual = ready.Part<CRewardTile>("Reward", CRewardTile::SStyle{.iconSize = 120});
    const auto claim = OnTap(kit::Button(ready, "Claim", kit::Role::Confirm, "Generic.Claim").Width(240),
                             Bind(&gift, &CLeagueFreeReward::OnButtonClaim));
    gift.buttonTween = claim.Add<CTweener>(tweenAssets::Pulse(), false);
    gift.marker = CUiMarkerWrapper(claim);

    const auto waiting = card.Column("Waiting", theme::GapSmall).Align(anchor::Center);
    gift.waiting = waiting;
    waiting.Icon("Icon", 120, IconRecipe{.emoji = "🎁", .badge = "⏳"});
    waiting.Label("Next", theme::Caption, "LeagueMenu.FreeReward.Next");
    gift.countdown = waiting.Label("Time", theme::Strong).Add<CUiCountdown>();
    return gift;
}

void CLeagueFreeReward::Construct(CPlayerDataManagerFacade& facade, CMainMenu& menu) {
    playerDataFacade = facade;
    mainMenu = menu;
}

void CLeagueFreeReward::Init() {
    countdown->Init({}, {}, Bind(this, &CLeagueFreeReward::Refresh));
}

void CLeagueFreeReward::SetActive(bool state) {
    isActive = state;
    Follow(state, Bind(this, &CLeagueFreeReward::Refresh), playerDataFacade->League->OnFreeRewardChange);
    if (state) {
        Refresh();
    } else {
        countdown->SetEnabled(false);
        buttonTween->Stop();
        marker.Recycle();
    }
}

void CLeagueFreeReward::Refresh() {
    if (!isActive) {
        return;
    }
    const bool isAvailable = playerDataFacade->League->FreeRewardAvailable();
    ready->SetActive(isAvailable);
    waiting->SetActive(!isAvailable);
    CTweenerExtensions::TweenOrStopCarefully(*buttonTween, isAvailable);
    countdown->SetEnabled(!isAvailable);
    if (isAvailable) {
        ShowReward();
    } else {
        countdown->SetTargetTime(playerDataFacade->League->FreeRewards().NextClaimTime);
    }
    marker.Set(*mainMenu->MarkerManager, isAvailable, EUiMarkerType::Critical, EUiMarkerTextType::ExclamationMark);
}

void CLeagueFreeReward::ShowReward() {
    const auto& reward = playerDataFacade->League->FreeRewards().Current;
    if (reward.Material.Id != EMaterialId::None) {
        rewardVisual->Show(reward.Material);
    } else if (reward.Currency.Id != ECurrency::None) {
        rewardVisual->Show(playerDataFacade->League->AmountOf(reward.Currency));
    } else {
        CDebug::LogError("The league's free reward is empty");
    }
}

void CLeagueFreeReward::OnButtonClaim() {
    CPlayerDataLeagueManager& league = *playerDataFacade->League;
    if (!league.FreeRewardAvailable()) {
        return;
    }
    CAudioController& audio = CAudioController::Instance();
    if (const ECurrency gain = league.FreeRewards().Current.Currency.Id; gain != ECurrency::None) {
        audio.PlayCurrencyGain(gain);
    }
    audio.PlayClipOnCurrencySpend(ECurrency::None);
    league.ClaimFreeReward(&rewardVisual->Icon().GetRectTransform());
}

} // namespace tramvik
