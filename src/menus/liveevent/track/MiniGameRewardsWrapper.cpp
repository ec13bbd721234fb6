#include "menus/liveevent/track/MiniGameRewardsWrapper.h"

#include "art/kit/Kit.h"
#include "art/sounds/AudioSound.h"
#include "config/ConfigStatic.h"
#include "config/minigames/ConfigStaticLiveEventMiniGameBase.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "core/assets/Looks.h"
#include "core/audio/AudioController.h"
#include "core/modes/GameModeManager.h"
#include "engine/logging/Debug.h"
#include "engine/rendering/Screen.h"
#include "engine/timers/Routines.h"
#include "menus/liveevent/track/MenuMiniGameRewards.h"
#include "menus/liveevent/track/MiniGameInfinityRewardCard.h"
#include "menus/liveevent/track/MiniGameLineConnectRewardsManager.h"
#include "menus/liveevent/track/MiniGameRewardsAnimationsWaveController.h"
#include "menus/liveevent/track/MiniGameRewardsNavigation.h"
#include "menus/liveevent/track/MiniGameRewardsPlayerData.h"
#include "menus/liveevent/track/UiMenuSafesRewardsPool.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "platform/di/Container.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "playerdata/mining/PlayerDataLiveEventsManagerMining.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/safes/PlayerDataLiveEventsManagerSafes.h"
#include "services/analytics/AnalyticsEnums.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/widgets/buttons/RewardEyeButton.h"

namespace tramvik {

CMiniGameRewardsWrapper& CMiniGameRewardsWrapper::Build(GameObject& root) {
    auto& track = root.Add<CMiniGameRewardsWrapper>();
    track.canvas = CCanvasRaycasterCombo(root);
    const auto list = kit::ScrollArea(root, "Track", AxisX);
    list.view.Fill();
    kit::TuckScrollbar(list);
    track.lineConnectRewardsManager = list.content.Box("Road").Fill().Add<CMiniGameLineConnectRewardsManager>();
    track.infinityRewardCard =
        list.content.Part<CMiniGameInfinityRewardCard>("InfinityReward").At(anchor::Left).Hidden();
    track.rewardsPool = list.view.Add<CUiMenuSafesRewardsPool>();
    track.rewardsPool->viewTemplate = Template<CMiniGameRewardCard>("Reward", &CMiniGameRewardCard::Build);
    track.rewardsNavigation = kit::Node(root).Part<CMiniGameRewardsNavigation>("Navigation").Fill();
    return track;
}

void CMiniGameRewardsWrapper::Construct(Container& container, CMainMenu& menu, CGameModeManager& modes,
                                        CPlayerDataManagerFacade& managers) {
    diContainer = container;
    mainMenu = menu;
    gameModeManager = modes;
    facade = managers;
}

void CMiniGameRewardsWrapper::Init(CMenuMiniGameRewards& menu) {
    constexpr int PreloadedCards = 5;
    canvas.Init();
    parentMenu = menu;
    serverCtx.emplace(*facade->LiveEvents);
    rewardsAnimationsWaveController = std::make_unique<CMiniGameRewardsAnimationsWaveController>(*this);
    gameModeManager->OnGameModeChange += Bind(this, &CMiniGameRewardsWrapper::OnGameModeChanged);
    lineConnectRewardsManager->Init(*rewardsPool);
    rewardsNavigation->Init(*this);
    rewardsPool->Init(*diContainer, PreloadedCards);
    rewardsPool->GetScrollRect().OnValueChanged.AddListener(
        Bind(&*rewardsNavigation, &CMiniGameRewardsNavigation::RefreshMarkers));
    contentScrolling.emplace(rewardsPool->GetScrollRect());
}

void CMiniGameRewardsWrapper::OnMenuOpenStart() {
    canvas.Enable(true);
    Wave().StartAnimationProgress();
    CTimerExtensionsForComponent::Timer(*this, Bind(&*rewardsNavigation, &CMiniGameRewardsNavigation::RefreshMarkers),
                                        0.1f);
    CTimerExtensionsForComponent::Timer(*this, Bind(this, &CMiniGameRewardsWrapper::TryScrollToLastUnlockReward),
                                        0.05f);
}

void CMiniGameRewardsWrapper::OnMenuCloseStart() {
    infinityRewardCard->Recycle();
}

void CMiniGameRewardsWrapper::OnMenuCloseEnd() {
    canvas.Enable(false);
    contentScrolling->StopScrollMovement();
    rewardsPool->GetScrollRect().StopMovement();
    rewardsPool->SetActive(false);
    Wave().StopAnimationProgress();
    StopAllRoutines();
}

void CMiniGameRewardsWrapper::OnGameModeChanged(EGameMode mode) {
    if (!parentMenu->IsActive()) {
        return;
    }
    if (Contains(CGameModeManager::MainGameModes, mode)) {
        Repaint();
    } else {
        rewardsPool->SetActive(false);
    }
}

void CMiniGameRewardsWrapper::Repaint() {
    rewardsPool->SetActive(false);
    currentTier = -1;
    const int count = serverCtx->Rewards.RewardCount();
    CUiMenuSafesRewardsPool::Items cards;
    for (int tier = 1; tier <= count; ++tier) {
        const SRewardLook look = LookOf(RewardOf(tier));
        const auto card = std::make_shared<CMiniGameRewardCardData>();
        card->Tier = tier;
        card->Track = *this;
        card->RewardIcon = look.icon;
        card->RewardValue = look.value;
        card->IsSpecial = look.isSpecial;
        card->IsLastReward = tier == count;
        card->RefreshStatus();
        card->Position = {CMiniGameRewardCardData::PositionOf(tier), CUiMenuSafesRewardsPool::HeightOf(tier), 0};
        if (!card->IsCompleted && currentTier < 0) {
            currentTier = tier;
        }
        cards.push_back(card);
    }

    const bool hasInfinityReward = SMiniGameInfinityRewardPlayerDataProvider(MiniGameMediator()).IsExists;
    infinityRewardCard->Object().SetActive(hasInfinityReward);
    if (hasInfinityReward) {
        infinityRewardCard->GetRectTransform().SetAnchoredPosition({CMiniGameRewardCardData::PositionOf(count + 1), 0});
        RepaintInfinityReward();
    }
    constexpr float AfterInfinityReward = 200;
    const float extra = hasInfinityReward ? CMiniGameRewardCardData::Width + AfterInfinityReward : 0;
    rewardsPool->GetScrollRect().Content()->SetWidth(CMiniGameRewardCardData::PositionOf(count + 1) + extra +
                                                     CScreen::SafeAreaRight());
    rewardsPool->SetData(std::move(cards));
    rewardsPool->SetActive(true);
}

void CMiniGameRewardsWrapper::RepaintInfinityReward() {
    const SMiniGameInfinityRewardPlayerDataProvider state(MiniGameMediator());
    const SRewardLook look = LookOf(MiniGameMediator().Mining->GetRewardIdForTier(state.CurrentRewardTier));
    infinityRewardCard->Repaint({.RewardIcon = look.icon,
                                 .Tier = state.CurrentRewardTier,
                                 .RemainingCountRewards = state.RemainingCountRewards,
                                 .CountAvailableRewards = state.CountAvailableRewards,
                                 .IsSpecial = look.isSpecial,
                                 .CanBeClaimed = state.CanBeClaimed,
                                 .Amount = look.value},
                                *this, *mainMenu->MarkerManager);
}

const CPlayerDataManagerMiniGameMediator& CMiniGameRewardsWrapper::MiniGameMediator() const {
    return facade->LiveEvents->MiniGameMediator;
}

ERewardId CMiniGameRewardsWrapper::RewardOf(int tier) const {
    return serverCtx->Rewards.GetReward(facade->LiveEvents->EventOrderIndex(), tier - 1);
}

auto CMiniGameRewardsWrapper::LookOf(ERewardId reward) const -> SRewardLook {
    constexpr float CrateScale = 2.2f;
    const CRewardDataBase& row = CConfigStatic::Rewards()[reward];
    if (const auto* bundle = row.As<CRewardConstant>()) {
        return LookOfBundle(*bundle);
    }
    const bool isVehicleBox = row.As<CRewardGeneratedVehicle>() != nullptr;
    return {.icon = isVehicleBox ? SMiniGameRewardIconData{SpriteOf(reward), CrateScale} : SMiniGameRewardIconData{},
            .value = 0,
            .isSpecial = isVehicleBox};
}

auto CMiniGameRewardsWrapper::LookOfBundle(const CRewardConstant& bundle) const -> SRewardLook {
    constexpr float ScrewScale = 1.65f;
    constexpr float VehicleScale = 2.8f;
    if (bundle.HasCurrencyReward()) {
        const SCurrency amount =
            bundle.reward.front().GetModifiedCurrency(facade->Progress->HighestUnlockedRegion(), false);
        const bool isScrew = CConfigStaticVehicle::IsScrew(amount.Id);
        return {.icon = {SpriteOf(amount.Id), isScrew ? std::optional(ScrewScale) : std::nullopt},
                .value = amount.Value,
                .isSpecial = bundle.HasVehicleReward()};
    }
    if (bundle.HasVehicleReward()) {
        return {.icon = {SpriteOf(bundle.vehicles.front().vehicleId), VehicleScale}, .value = -1, .isSpecial = true};
    }
    CDebug::LogError(Format("The reward {0} has no picture, so its place stays empty", bundle.rewardId));
    return {.value = -1};
}

bool CMiniGameRewardsWrapper::CanUseAutoScroll() const {
    return facade->Progress->IsLiveEventTutorialInProgress() ||
           (parentMenu->HasOpenedByPremiumPassMenu() && parentMenu->CountTimesOpenedByPremiumPassMenu() == 1);
}

float CMiniGameRewardsWrapper::GetPositionRewardTier(int tier) const {
    constexpr int CardsBefore = 2;
    return tier <= CardsBefore ? 0 : CMiniGameRewardCardData::PositionOf(tier - CardsBefore);
}

void CMiniGameRewardsWrapper::ScrollToLastTier(Action<> onComplete, float duration, const Action<>& onScrollFailed) {
    if (CanUseAutoScroll()) {
        contentScrolling->ScrollTo(GetPositionRewardTier(CountItems()), std::move(onComplete), duration);
    } else {
        onScrollFailed();
    }
}

void CMiniGameRewardsWrapper::ScrollToEndImmediate() {
    contentScrolling->ScrollTo(GetPositionRewardTier(CountItems()), {}, 0.02f);
}

void CMiniGameRewardsWrapper::TryScrollToRewardTier(int tier) {
    if (!contentScrolling->IsMovementActive()) {
        contentScrolling->ScrollTo(GetPositionRewardTier(tier), {}, 0.4f);
    }
}

void CMiniGameRewardsWrapper::ScrollToLastUnlockReward() {
    if (facade->Progress->IsLiveEventTutorialInProgress()) {
        return;
    }
    const auto& cards = rewardsPool->Data;
    const auto last =
        std::ranges::find_if(cards.rbegin(), cards.rend(), [](const auto& card) { return card->IsCompleted; });
    TryScrollToRewardTier(last == cards.rend() ? currentTier : (*last)->Tier);
}

void CMiniGameRewardsWrapper::TryScrollToLastUnlockReward() {
    if (!CanUseAutoScroll() || facade->Progress->IsLiveEventTutorialInProgress()) {
        return;
    }
    const auto& cards = rewardsPool->Data;
    const auto last = std::ranges::find_if(cards.rbegin(), cards.rend(),
                                           [](const auto& card) { return card->IsClaimed || card->CanBeClaimed; });
    if (last != cards.rend()) {
        TryScrollToRewardTier((*last)->Tier);
    }
}

void CMiniGameRewardsWrapper::ResetContentPosition() {
    rewardsPool->GetScrollRect().Content()->SetAnchoredPosition({0, 0});
}

int CMiniGameRewardsWrapper::CountItems() const {
    return CountOf(rewardsPool->Data);
}

bool CMiniGameRewardsWrapper::IsSpecialReward(int tier) const {
    const CMiniGameRewardCardData* card = rewardsPool->Find(tier);
    return card && card->IsSpecial;
}

void CMiniGameRewardsWrapper::PulseRewardCard(int tier, float scale) {
    const CMiniGameRewardCardData* card = rewardsPool->Find(tier);
    if (card && card->ActualObject) {
        dynamic_cast<CMiniGameRewardCard&>(*card->ActualObject).PunchScale(scale);
    }
}

bool CMiniGameRewardsWrapper::IsOutsideCurrentTierReward() const {
    return rewardsPool->IsOutsideViewRewardTier(currentTier);
}

std::optional<SMiniGameRewardTargetMoveData> CMiniGameRewardsWrapper::TryGetNextOutsideViewSpecialReward() const {
    for (const auto& card : rewardsPool->Data) {
        const auto* bundle = CConfigStatic::Rewards()[RewardOf(card->Tier)].As<CRewardConstant>();
        if (bundle && bundle->HasVehicleReward() && rewardsPool->IsOutsideRewardRightSide(card->Tier)) {
            return SMiniGameRewardTargetMoveData{card->RewardIcon.Sprite, card->Tier};
        }
    }
    return std::nullopt;
}

void CMiniGameRewardsWrapper::DoActionOnButtonClick(int tier, bool canBeClaimed, RectTransform& particlesSource) {
    const bool isMining = MiniGameMediator().ActiveMiniGame == EMiniGame::Mining;
    const ERewardId reward = isMining ? MiniGameMediator().Mining->GetRewardIdForTier(tier) : RewardOf(tier);
    if (!TryClaimReward(tier, canBeClaimed, particlesSource)) {
        return PreviewReward(*gameModeManager, facade->Progress->HighestUnlockedRegion(), reward,
                             EPreviewSource::MiniGame);
    }
    PlaySound(EAudioSound::LeagueReward);
    const auto* bundle = CConfigStatic::Rewards()[reward].As<CRewardConstant>();
    if (bundle && bundle->HasCurrencyReward()) {
        CAudioController::Instance().PlayCurrencyGain(bundle->reward.front().currency);
    }
}

bool CMiniGameRewardsWrapper::TryClaimReward(int tier, bool canBeClaimed, RectTransform& particlesSource) {
    const CPlayerDataManagerMiniGameMediator& miniGame = MiniGameMediator();
    if (!canBeClaimed || !SMiniGameRewardsPlayerDataProvider(miniGame, tier).IsCompleted) {
        return false;
    }
    if (miniGame.ActiveMiniGame == EMiniGame::Mining) {
        miniGame.Mining->RequestClaimRewardTier(tier, &particlesSource);
    } else {
        miniGame.Safes->RequestClaimRewardOnSafeComplete(tier, &particlesSource);
    }
    return true;
}

} // namespace tramvik
