#include "menus/story/StoryProgressionMenuItem.h"

#include "art/kit/Faces.h"
#include "art/sounds/AudioSound.h"
#include "art/theme/Theme.h"
#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/regions/ConfigStaticRegions.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "config/story/ConfigStaticStoryContract.h"
#include "config/story/ConfigStaticStoryProgression.h"
#include "core/assets/Looks.h"
#include "core/assets/Resources.h"
#include "core/audio/AudioController.h"
#include "core/modes/GameModeManager.h"
#include "engine/localisation/Tr.h"
#include "engine/logging/Debug.h"
#include "engine/tweens/Tweener.h"
#include "menus/story/StoryProgressionMenu.h"
#include "menus/story/StoryTaskGoTo.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/controls/Slider.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/story/PlayerDataStoryProgressionManager.h"
#include "services/analytics/AnalyticsEnums.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/countdowns/UiLockAnim.h"
#include "ui/widgets/effects/TweenExtensions.h"
#include "ui/widgets/items/RewardTile.h"
#include "ui/widgets/prices/ValueFormatter.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

namespace {

/// The `{0}` of a task's texts.
std::string TitleParameter(const CStoryProgressionRequirement& requirement) {
    using enum EStoryProgressionRequirement;
    switch (requirement.Requirement) {
    case ReachPopulation:
    case ReachWarehouseCapacity:
        return CValueFormatter::ToStringIntFormat(requirement.TargetValue);
    case UpgradeVehicleBuilding:
        return CValueFormatter::ToStringIntFormat(requirement.TargetLevel);
    case MakeMaterialInFactory:
        return NameOf(requirement.FactoryId);
    case CompleteCasualContractInSpecificRegion:
        return Format("{0}", CConfigStatic::Regions().GetRegionIndex(requirement.Region));
    default:
        return {};
    }
}

/// Neighbours differ, and a task keeps its colour as the row moves up.
Color BackdropOf(const CConfigStaticStoryProgressionTask& task) {
    constexpr std::array colors{theme::Lilac, theme::Sky, theme::Mint, theme::Sand, theme::Rose};
    return colors[static_cast<size_t>(task.Index) % colors.size()];
}

bool IsCrateReward(ERewardId id) {
    const CRewardDataBase& reward = CConfigStatic::Rewards()[id];
    return reward.As<CRewardGeneratedVehicle>() || reward.As<CRewardGeneratedScrew>();
}

} // namespace

void CStoryProgressionMenuItem::Construct(CPlayerDataManagerFacade& facade, CMenuManagerGlobal& globalMenus,
                                          CGameModeManager& modes) {
    playerDataManagerFacade = facade;
    globalMenuManager = globalMenus;
    gameModeManager = modes;
}

void CStoryProgressionMenuItem::OnCollect() {
    gameModeManager->OnGameModeChange += Bind(this, &CStoryProgressionMenuItem::OnGameModeChange);
}

void CStoryProgressionMenuItem::OnRecycle() {
    gameModeManager->OnGameModeChange -= Bind(this, &CStoryProgressionMenuItem::OnGameModeChange);
    waitingClaimAnimation = false;
    fadeOutTween.Complete();
    pulseTween.Complete();
    claimButtonTweener->Stop();
}

void CStoryProgressionMenuItem::Set(const std::shared_ptr<CProgressionItemData>& data) {
    id = data->Id;
    Object().SetName(EnumName(id));
    background->SetLocalScale(1);

    const CConfigStoryProgressionTask& look = CResources::Instance().StoryProgressionRequirements[id];
    const std::string parameter = "<nobr>" + TitleParameter(Task().Requirement) + "</nobr>";
    const std::array arguments{FormatArg(parameter)};
    backdrop->SetColor(BackdropOf(Task()));
    picture->SetSprite(LoadSprite(look.backgroundImage));
    title->SetText(look.GetTitleText(arguments));
    content->SetText(look.GetContentText(arguments));

    ShowProgress();
    reward->Show({Task().Rewards.at(0), playerDataManagerFacade->Progress->HighestUnlockedRegion()});
    ShowLock(playerDataManagerFacade->StoryProgression->GetCurrentActiveTask() != id);
}

void CStoryProgressionMenuItem::ShowProgress() {
    const int target = CPlayerDataStoryProgressionManager::GetRequirementValue(id);
    const int progress = std::clamp(playerDataManagerFacade->StoryProgression->GetCurrentProgress(id), 0, target);
    sliderText->SetText(CValueFormatter::ToStringProgress(progress, target));
    slider->SetValue(static_cast<float>(progress) / static_cast<float>(target));
    complete = progress >= target;
    goToButton->SetActive(!complete);
    const int level = complete ? 0 : LevelToReach();
    auto& goToFace = goToButton->Get<kit::ButtonFace>();
    goToFace.SetRole(level > 0 ? kit::Role::Unavailable : kit::Role::Navigate);
    goToFace.SetCaption(level > 0 ? Tr("BuildingDetail.Requirements.PlayerLevel", level)
                                  : Tr("StoryProgressionMenu.GoTo"));
    claimButton->SetActive(complete);
    CTweenerExtensions::TweenOrStopCarefully(*claimButtonTweener, complete);
}

void CStoryProgressionMenuItem::ShowLock(bool locked) {
    tweens::Kill(*arrowIn);
    arrowIn->SetColor(arrowIn->GetColor().WithAlpha(locked ? 1 : 0));
    lockOverlay->SetShown(locked);
    lockAnim->SetActiveObject(locked);
}

void CStoryProgressionMenuItem::Pulse() {
    pulseTween.Complete();
    CTweenUtilities::CPulseData pulse{
        .Transform = background, .PunchScale = {0.1f, 0.1f, 0}, .PunchDuration = 0.4f, .PunchRepetitions = 2};
    pulseTween = CTweenUtilities::DoPulse(pulse);
}

void CStoryProgressionMenuItem::FadeOutArrow() {
    tweens::Fade(*arrowIn, 0, 0.4f);
}

Tween CStoryProgressionMenuItem::AnimateUnlock() {
    lockAnim->Rewind();
    lockAnim->PlayUnlockAnim();
    return tweens::Fade(*lockOverlay, 0, 0.3f).SetDelay(0.7f);
}

int CStoryProgressionMenuItem::LevelToReach() const {
    const CPlayerDataProgressManager& progress = *playerDataManagerFacade->Progress;
    const CStoryProgressionRequirement& requirement = Task().Requirement;
    int openLevel = Task().OpenLevel;
    if (requirement.ContractId != EStoryContract::None) {
        // Some contracts open later than the task that asks for them. Others come before them.
        const auto first = playerDataManagerFacade->Contracts->GetDependentContract(requirement.ContractId);
        const EStoryContract next = first ? first->Story.Id() : requirement.ContractId;
        openLevel = std::max(openLevel, CConfigStatic::StoryContracts().GetStoryContract(next)->GetUnlockLevel());
    }
    if (!progress.HasReached(openLevel)) {
        return openLevel;
    }
    if (requirement.Requirement == EStoryProgressionRequirement::OpenRegion &&
        !GoToOfStoryTask(requirement, *playerDataManagerFacade)) {
        const CConfigStaticRegions& regions = CConfigStatic::Regions();
        return regions.RequireRegion(regions.GetNextRegion(progress.HighestUnlockedRegion())).RequiredPlayerLevel;
    }
    return 0;
}

void CStoryProgressionMenuItem::OnGoto() {
    const CStoryProgressionRequirement& requirement = Task().Requirement;
    if (const int level = LevelToReach(); level > 0) {
        CUiSimpleTooltip::Shared().ShowLocalized("Generic.NeedLevel", level);
    } else if (const GoToDataPtr request = GoToOfStoryTask(requirement, *playerDataManagerFacade)) {
        SendGoTo(*this, request, EGoToSource::StoryProgression);
    } else {
        CDebug::LogError(Format("Go to requirement \"{0}\" not implemented", requirement.Requirement));
    }
}

void CStoryProgressionMenuItem::OnLockTapped() {
    if (!ParentMenu().IsClaiming()) {
        CUiSimpleTooltip::Shared().ShowLocalized(complete ? "StoryProgressionMenu.ClaimPrevious"
                                                          : "StoryProgressionMenu.FinishPrevious");
    }
}

void CStoryProgressionMenuItem::OnClaim() {
    if (ParentMenu().IsClaiming()) {
        return;
    }
    ParentMenu().BeginClaim();
    waitingClaimAnimation = std::ranges::any_of(Task().Rewards, IsCrateReward);
    playerDataManagerFacade->StoryProgression->ClaimTask(id, &reward->Icon().GetRectTransform());
    PlaySound(EAudioSound::TakeStory);
    if (!waitingClaimAnimation) {
        AnimateClaim();
    }
}

void CStoryProgressionMenuItem::OnGameModeChange(EGameMode mode) {
    if (!waitingClaimAnimation || (mode != EGameMode::City && mode != EGameMode::World)) {
        return;
    }
    waitingClaimAnimation = false;
    if (playerDataManagerFacade->StoryProgression->GetCurrentActiveTask() == id) {
        ParentMenu().EndClaim();
    } else {
        fadeOutTween =
            tweens::DelayedCall(*this, 0.8f, Bind(this, &CStoryProgressionMenuItem::AnimateClaim)).SetUnscaled();
    }
}

void CStoryProgressionMenuItem::AnimateClaim() {
    if (!ParentMenu().IsActive()) {
        return;
    }
    pulseTween.Complete();
    ParentMenu().FadeOutNextArrow();
    fadeOutTween =
        tweens::Scale(*background, {0, 0, 1}, 0.25f).OnComplete(Bind(this, [this] { ParentMenu().AnimateClaim(); }));
}

const CConfigStaticStoryProgressionTask& CStoryProgressionMenuItem::Task() const {
    return RequireRow(CConfigStatic::StoryProgression().GetTask(id), id);
}

CStoryProgressionMenu& CStoryProgressionMenuItem::ParentMenu() const {
    return *Ref(globalMenuManager->GetMenu<CStoryProgressionMenu>(EGlobalMenuId::StoryProgression));
}

} // namespace tramvik
