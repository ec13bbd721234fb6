/*
 * Shows the next gift in large and runs the claim from the tap to the following gift. OnClick
 * claims through the menu, the old gift fades out, and OnFadedOut either brings in the next one or
 * waits for the game to leave the crate scene. SetReward and SetButton read the managers afresh
 * each time, so they must run after the claim has changed the data. One tween sequence and the
 * flag isProcessingButtonAction are shared by all these steps.
 */
#include "menus/welcomerewards/WelcomeRewardsMenuPreview.h"

#include "art/kit/Faces.h"
#include "art/sounds/AudioSound.h"
#include "config/ConfigStatic.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "config/daily/ConfigStaticDailyRewards.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "core/assets/Looks.h"
#include "core/audio/AudioController.h"
#include "core/modes/GameModeManager.h"
#include "engine/localisation/Tr.h"
#include "menus/welcomerewards/WelcomeRewardsMenu.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/widgets/items/RewardTile.h"
#include "ui/widgets/items/UiRarityIconWithBg.h"
#include "ui/widgets/prices/ValueFormatter.h"
#include "ui/widgets/texts/TextWave.h"
#include "ui/widgets/texts/UiTextValueUnderWrapper.h"

namespace tramvik {

namespace {

constexpr float StepSeconds = 0.3f;
// Shorter than a step, so the parts overlap: the first moves from 0 to 0.3 seconds, the second
// from 0.1 to 0.4.
constexpr float StepInterval = 0.1f;
// Old parts leave upwards by this much and new ones start this far below, so both movements go up.
constexpr float Rise = 20;
/// The button makes room for the note about tomorrow.
constexpr float ButtonDrop = 45;

// The cast is dereferenced unchecked: a welcome reward has to be configured as a CRewardConstant.
const CRewardConstant& GiftOf(ERewardId reward) {
    return *CConfigStatic::Rewards()[reward].As<CRewardConstant>();
}

} // namespace

// Currency comes before vehicle, and whatever has neither is taken for a building, so such a gift
// needs at least one building.
std::string NameOfWelcomeReward(ERewardId reward) {
    const CRewardConstant& gift = GiftOf(reward);
    if (gift.HasCurrencyReward()) {
        return NameOf(gift.reward.front().currency);
    }
    return gift.HasVehicleReward() ? NameOf(gift.vehicles.front().vehicleId)
                                   : NameOf(gift.buildings.front().buildingId);
}

void CWelcomeRewardsMenuPreviewRewardSpecificVisuals::SetInactive() {
    vehicleVisualsHolder->SetActive(false);
    buildingVisualsHolder->SetActive(false);
}

void CWelcomeRewardsMenuPreviewRewardSpecificVisuals::SetVehicle(EVehicleId vehicle) {
    const CConfigStaticVehicle& vehicles = CConfigStatic::Vehicles();
    const ERarity rarity = vehicles.RequireVehicle(vehicle).Rarity;
    rarityIconWithBg->SetRarity(rarity);
    rarityName->SetText(NameOf(rarity));
    // Reads as a range, from the initial capacity of the rarity to the maximum of this very
    // vehicle.
    capacity->SetText(
        CValueFormatter::ToStringProgress(vehicles.GetInitialCapacity(rarity), vehicles.GetMaxCapacity(vehicle)));
    vehicleVisualsHolder->SetActive(true);
    buildingVisualsHolder->SetActive(false);
}

void CWelcomeRewardsMenuPreviewRewardSpecificVisuals::SetBuilding(ECityBuildingId building) {
    // The last upgrade, so the player sees what the building can reach and not what it starts
    // with. An area value of 3 becomes "3x3".
    const auto& top = CConfigStatic::CityBuildings().RequireBuilding(building).BuildingUpgradeItems.back();
    populationBoost->SetText(Format("{0}%", top.GetReward(EBuildingReward::BoostPopulation).TotalValueOnLevel));
    areaRange->SetText(Format("{0}x{0}", top.GetReward(EBuildingReward::BoostAreaRange).TotalValueOnLevel));
    vehicleVisualsHolder->SetActive(false);
    buildingVisualsHolder->SetActive(true);
}

void CWelcomeRewardsMenuPreview::Construct(CPlayerDataManagerFacade& managers, CGameModeManager& modes) {
    facade = managers;
    gameModeManager = modes;
}

CPlayerDataWelcomeRewardsManager& CWelcomeRewardsMenuPreview::WelcomeRewards() const {
    return *facade->WelcomeRewards;
}

void CWelcomeRewardsMenuPreview::Place(const SPart& part, float below, float alpha) {
    part.rect->SetAnchoredPosition(part.place - Vec2(0, below));
    part.group->SetAlpha(alpha);
}

void CWelcomeRewardsMenuPreview::Set(bool onDailyReset) {
    // A sequence still running from before would go on moving the parts that are placed below.
    fadeSequence.Complete();
    isProcessingButtonAction = false;
    // The gifts do not pop up again before the first lessons are over.
    const bool isTaught = facade->Progress->TutorialState() >= ETutorialState::Done;
    tomorrowNote->SetText(Tr(isTaught ? "WelcomeRewards.OpensTomorrow" : "WelcomeRewards.OpensWithCity"));
    Place(opensTomorrow, 0, 0);
    if (onDailyReset) {
        FadeInNewReward(0, false);
    } else {
        fadeSequence.Kill();
        Place(picture, 0, 1);
        Place(texts, 0, 1);
        Place(button, 0, 1);
    }
    // After a daily reset the parts are already transparent here, so the old gift is not seen
    // changing into the new one.
    SetReward();
    SetButton();
}

void CWelcomeRewardsMenuPreview::SetReward() {
    // There is no next day to look up any more, so the last gift stays in view.
    if (WelcomeRewards().AllRewardsClaimed()) {
        return;
    }
    const ERewardId reward = CConfigStatic::DailyRewards().GetDailyReward(WelcomeRewards().ClaimedDayIndex() + 1);
    const CRewardConstant& gift = GiftOf(reward);
    const SRewardLook look(reward, facade->Progress->HighestUnlockedRegion());
    rewardImage->SetSprite(look.picture);
    rewardName->SetText(NameOfWelcomeReward(reward));
    rewardValue->Object().SetActive(look.amount > 0);
    rewardValue->SetValue(look.amount);
    if (gift.HasVehicleReward()) {
        rewardSpecificVisuals->SetVehicle(gift.vehicles.front().vehicleId);
    } else if (gift.HasBuildingReward()) {
        rewardSpecificVisuals->SetBuilding(gift.buildings.front().buildingId);
    } else {
        rewardSpecificVisuals->SetInactive();
    }
}

void CWelcomeRewardsMenuPreview::SetButton() {
    rewardClaimed = !WelcomeRewards().IsRewardDue();
    confirmButton->SetCaption(Tr(rewardClaimed ? "Dialog.Default.OK" : "Generic.Claim"));
}

void CWelcomeRewardsMenuPreview::OnClick() {
    if (isProcessingButtonAction) {
        return;
    }
    if (rewardClaimed) {
        menu->CloseThisMenu();
        return;
    }
    isProcessingButtonAction = true;
    PlaySound(EAudioSound::DailyReward);
    // Tests whether the gift about to be claimed is the last. With 7 rewards and a claimed index
    // of 5, the next index is 6 and 5 + 2 reaches 7; with an index of 4, the sum is 6 and another
    // gift follows.
    if (WelcomeRewards().ClaimedDayIndex() + 2 >= CConfigStatic::DailyRewards().GetRewardsCount()) {
        ClaimLastReward();
    } else {
        ClaimAndFadeOutReward();
    }
}

void CWelcomeRewardsMenuPreview::ClaimLastReward() {
    menu->ClaimReward(*picture.rect);
    rewardClaimed = true;
    // Leaves the card's half-second tick time to finish. isProcessingButtonAction stays true
    // meanwhile, so further taps do nothing until Set clears it.
    tweens::DelayedCall(*this, 0.5f, Bind(&*menu, &CWelcomeRewardsMenu::CloseThisMenu));
}

void CWelcomeRewardsMenuPreview::ClaimAndFadeOutReward() {
    // Nothing was handed out, so the gift stays, and the button is brought up to date and
    // released.
    if (menu->ClaimReward(*picture.rect) == EDailyRewardState::RewardAlreadyObtained) {
        SetButton();
        isProcessingButtonAction = false;
        return;
    }
    fadeSequence = tweens::Sequence(*this);
    float time = 0;
    for (const SPart* part : {&picture, &texts, &button}) {
        fadeSequence.Insert(time, tweens::AnchoredMoveY(*part->rect, part->place.y + Rise, StepSeconds))
            .Insert(time, tweens::Fade(*part->group, 0, StepSeconds));
        time += StepInterval;
    }
    fadeSequence.OnComplete(Bind(this, &CWelcomeRewardsMenuPreview::OnFadedOut));
}

void CWelcomeRewardsMenuPreview::OnFadedOut() {
    SetButton();
    if (rewardClaimed) {
        SetReward();
        FadeInNewReward(0, true);
    } else {
        // A vehicle is claimed in a scene of its own.
        gameModeManager->OnGameModeChange += Bind(this, &CWelcomeRewardsMenuPreview::OnCrateOpeningExit);
    }
}

void CWelcomeRewardsMenuPreview::OnCrateOpeningExit(EGameMode mode) {
    // The change into the crate scene is ignored. The first other mode ends the wait, and
    // unsubscribing keeps later mode changes from replaying the fade.
    if (mode != EGameMode::CrateOpening) {
        gameModeManager->OnGameModeChange -= Bind(this, &CWelcomeRewardsMenuPreview::OnCrateOpeningExit);
        SetButton();
        SetReward();
        FadeInNewReward(0.5f, rewardClaimed);
    }
}

void CWelcomeRewardsMenuPreview::FadeInNewReward(float delay, bool showOpensTomorrow) {
    menu->SetRewardToBeCollected();
    // Released at the start of the fade, so the button already answers while it comes in.
    isProcessingButtonAction = false;
    fadeSequence = tweens::Sequence(*this);
    for (const SPart* part : {&picture, &texts, &opensTomorrow, &button}) {
        const float drop = part == &button && showOpensTomorrow ? ButtonDrop : 0;
        const bool isShown = part != &opensTomorrow || showOpensTomorrow;
        // With the note shown, the button starts at -82 - 45 - 20 = -147 and rises to -127. A note
        // that is not wanted moves along but keeps an alpha of 0.
        Place(*part, drop + Rise, 0);
        fadeSequence.Insert(delay, tweens::AnchoredMoveY(*part->rect, part->place.y - drop, StepSeconds))
            .Insert(delay, tweens::Fade(*part->group, isShown ? 1 : 0, StepSeconds));
        delay += StepInterval;
    }
}

} // namespace tramvik
