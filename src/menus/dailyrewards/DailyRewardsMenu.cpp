#include "menus/dailyrewards/DailyRewardsMenu.h"

#include "city/structures/DronePortController.h"
#include "config/ConfigStatic.h"
#include "config/regions/ConfigStaticRegions.h"
#include "core/assets/Resources.h"
#include "core/modes/GameModeManager.h"
#include "engine/localisation/Tr.h"
#include "engine/tweens/Tweener.h"
#include "platform/di/Container.h"
#include "platform/text/Label.h"
#include "playerdata/dailyrewards/PlayerDataDailyRewardsManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "services/analytics/AnalyticsEnums.h"
#include "ui/widgets/buttons/RewardEyeButton.h"
#include "ui/widgets/items/RewardTile.h"

namespace tramvik {

void CDailyRewardsMenu::Construct(CPlayerDataManagerFacade& managers, CDronePortController& port,
                                  CGameModeManager& modes, Container& container) {
    facade = managers;
    portController = port;
    gameModeManager = modes;
    diContainer = container;
}

CMenuBase& CDailyRewardsMenu::Init(CMenuManagerBase& menuManager) {
    highlights->Init(*this, *diContainer);
    return CMenuTramvikBase::Init(menuManager);
}

CPlayerDataDailyRewardsManager& CDailyRewardsMenu::DailyRewards() const {
    return *facade->DailyRewards;
}

void CDailyRewardsMenu::MenuOpenStart() {
    CMenuTramvikBase::MenuOpenStart();
    canShowNextSetOfRewards = DailyRewards().IsRewardClaimed();
    RepaintRewards();
    SetClaimButton();
    highlights->SetActive(true);
    highlights->RepaintHighlights(false);
    DailyRewards().OnRewardClaimed += Bind(this, &CDailyRewardsMenu::OnRewardClaimed);
    gameModeManager->OnGameModeChange += Bind(this, &CDailyRewardsMenu::OnGameModeChange);
}

void CDailyRewardsMenu::MenuCloseStart() {
    CMenuTramvikBase::MenuCloseStart();
    DailyRewards().OnRewardClaimed -= Bind(this, &CDailyRewardsMenu::OnRewardClaimed);
    gameModeManager->OnGameModeChange -= Bind(this, &CDailyRewardsMenu::OnGameModeChange);
    claimPulse->Stop();
}

void CDailyRewardsMenu::MenuCloseEnd() {
    highlights->SetActive(false);
    CMenuTramvikBase::MenuCloseEnd();
}

int CDailyRewardsMenu::GetStartDay() const {
    const int days = CountOf(rewards);
    const int activeDay = DailyRewards().GetActiveDay();
    if (activeDay > 0 && activeDay % days == 0 && !canShowNextSetOfRewards) {
        return activeDay - days + 1;
    }
    return DailyRewards().ClaimedDay() / days * days + 1;
}

CUiDailyRewardData CDailyRewardsMenu::CardOf(int day) const {
    const ERegion region = facade->Progress->HighestUnlockedRegion();
    const CDailyLoginReward reward = CConfigStatic::DailyLoginRewards().GetReward(day);
    const bool isCurrency = reward.RewardId == ERewardId::None;
    const SRewardLook look =
        isCurrency ? SRewardLook(CConfigStatic::Regions().GetModifiedCurrency(reward.Currency, region, false))
                   : SRewardLook(reward.RewardId, region);
    const CConfigDailyReward* special =
        isCurrency ? nullptr : CResources::Instance().DailyRewards.GetConfig(reward.RewardId);
    const int claimedDay = DailyRewards().ClaimedDay();
    return {.Day = day,
            .Icon = look.picture,
            .BgSpecial = special ? special->RewardBackgroundImage() : nullptr,
            .Value = isCurrency ? look.amount : 1,
            .IsClaimed = claimedDay >= day,
            .IsReadyToClaim = day == claimedDay + 1 && day == DailyRewards().GetActiveDay()};
}

void CDailyRewardsMenu::RepaintRewards() {
    title->SetText(Tr("Menu.DailyRewards.Title", DailyRewards().GetActiveDay()));
    int day = GetStartDay();
    for (const Ref<CDailyRewardsMenuReward>& reward : rewards) {
        reward->Repaint(CardOf(day++));
    }
}

CDailyRewardsMenuReward* CDailyRewardsMenu::GetRewardReadyToClaim() const {
    if (DailyRewards().IsRewardClaimed()) {
        return nullptr;
    }
    return rewards.at((DailyRewards().GetActiveDay() - 1) % CountOf(rewards)).Get();
}

void CDailyRewardsMenu::SetClaimButton() {
    CDailyRewardsMenuReward* ready = GetRewardReadyToClaim();
    claimButton->SetActive(ready != nullptr);
    if (ready) {
        claimButton->SetParent(ready->ClaimButtonHolder().Object(), KeepPose::Local);
        claimPulse->Tween();
    }
}

void CDailyRewardsMenu::OnClaimButtonClicked() {
    if (CDailyRewardsMenuReward* ready = GetRewardReadyToClaim()) {
        ready->TweenClaimed();
        claimButton->SetActive(false);
        portController->ClaimDailyReward(&ready->Icon());
    }
}

void CDailyRewardsMenu::OnGameModeChange(EGameMode mode) {
    if (mode == EGameMode::City) {
        RepaintRewards();
        SetClaimButton();
    }
}

void CDailyRewardsMenu::OnCrateEyeButton(ERewardId reward) {
    PreviewReward(*gameModeManager, facade->Progress->HighestUnlockedRegion(), reward,
                  EPreviewSource::DailyLoginRewards, EPreviewRegions::Given);
}

} // namespace tramvik
