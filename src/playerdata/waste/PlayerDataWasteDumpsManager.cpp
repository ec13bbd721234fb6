/*
 * Limits how many waste dumps may appear and pays a reward for a cleared one. `Rewards` wraps the
 * items of the data part in decorators that share them, so a claim made through a decorator shows
 * in the data as well. `generationTimes` holds one time for each dump counted as generated, and
 * both the daily and the hourly limit are worked out from it. A claim grants the reward, marks it
 * locally, sends the request and merges the answer later.
 */
#include "playerdata/waste/PlayerDataWasteDumpsManager.h"

#include <algorithm>

#include "config/story/StoryProgressionTask.h"
#include "config/waste/ConfigStaticWasteDump.h"
#include "core/audio/AudioController.h"
#include "core/modes/GameMode.h"
#include "core/requests/ServerHits.h"
#include "engine/logging/Debug.h"
#include "platform/base/Lists.h"
#include "platform/scene/Component.h"
#include "playerdata/challenges/PlayerDataChallengesManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/ModifiedDataHandler.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/model/PlayerDataType.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/story/PlayerDataStoryProgressionManager.h"
#include "playerdata/waste/LastHour.h"
#include "playerdata/waste/PlayerDataWasteDumps.h"
#include "protocol/city/CityRewardHits.h"
#include "protocol/city/WasteDto.h"
#include "services/analytics/Analytics.h"
#include "ui/widgets/effects/PulseController.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

void CPlayerDataWasteDumpsManager::Construct(CPlayerDataManagerFacade& managers, CModifiedDataHandler& handler,
                                             CPulseController& pulses) {
    facade = managers;
    modifiedDataHandler = handler;
    pulseController = pulses;
}

void CPlayerDataWasteDumpsManager::Initialize() {
    InitDecorators();
}

void CPlayerDataWasteDumpsManager::InitDecorators() {
    Rewards = MakeItems<CPlayerDataWasteDumpDecorator>(data->Rewards.Collection);
    // After loading, only claimed dumps are known to have appeared, and their claim time stands in
    // for the time of generation. Claim times of 0, 900 and 0 leave one entry, so two dumps are
    // free.
    generationTimes.clear();
    for (const auto& dump : Rewards) {
        if (dump->IsClaimed()) {
            generationTimes.push_back(dump->Data->ClaimTime.LocalValue);
        }
    }
}

int CPlayerDataWasteDumpsManager::GeneratedWasteDumps() const {
    return CountOf(generationTimes);
}

int CPlayerDataWasteDumpsManager::FreeWasteDumps() const {
    return CountOf(Rewards) - GeneratedWasteDumps();
}

int CPlayerDataWasteDumpsManager::GetRemainingWasteDumpsTimeDependent() const {
    // With 10 dumps, 7 of them generated, an hourly limit of 5 and 4 generated within the hour,
    // this gives min(3, max(0, 5 - 4)) = 1. The inner `max` stops the hourly part from going
    // negative when the hour holds more than the limit.
    return std::min(FreeWasteDumps(),
                    std::max(0, CConfigStaticWasteDump::MaxWasteDumpsPerHour - GetRewardsGeneratedLastHour()));
}

int CPlayerDataWasteDumpsManager::GetRewardsGeneratedLastHour() const {
    // A dump generated exactly 3600 seconds ago no longer counts.
    return static_cast<int>(std::ranges::count_if(generationTimes, IsWithinLastHour));
}

bool CPlayerDataWasteDumpsManager::IsAnyWasteDumpClaimedLastHour() const {
    // An unclaimed dump has time 0, which is far more than an hour back, so it needs no test of
    // its own.
    return std::ranges::any_of(Rewards,
                               [](const auto& dump) { return IsWithinLastHour(dump->Data->ClaimTime.LocalValue); });
}

int CPlayerDataWasteDumpsManager::GetRewardsClaimed() const {
    return static_cast<int>(std::ranges::count_if(Rewards, &CPlayerDataWasteDumpDecorator::IsClaimed));
}

Nullable<CPlayerDataWasteDumpDecorator> CPlayerDataWasteDumpsManager::GetReward(int rewardIndex) const {
    if (rewardIndex < 0 || rewardIndex >= CountOf(Rewards)) {
        CDebug::LogError(Format("There is no waste dump {0}", rewardIndex));
        return nullptr;
    }
    return Rewards[rewardIndex];
}

void CPlayerDataWasteDumpsManager::OnProcessingRewardStart(Component& rewardObject, EGameMode mode) {
    auto& clicked = mode == EGameMode::City ? cityWasteDumpsFirstTimeClicked : worldWasteDumpsFirstTimeClicked;
    // The set remembers the objects already clicked, so the start of a removal is reported only
    // for a new one.
    if (clicked.Add(rewardObject)) {
        CAnalytics::WastDumpRemoveStart();
    }
}

void CPlayerDataWasteDumpsManager::OnWasteDumpCollected(Component& collectedWasteDump) {
    // The mode is not known here, so the object is taken out of both sets.
    cityWasteDumpsFirstTimeClicked.Remove(collectedWasteDump);
    worldWasteDumpsFirstTimeClicked.Remove(collectedWasteDump);
}

bool CPlayerDataWasteDumpsManager::RequestClaimReward(RectTransform* particleSource) {
    // Pays the first unclaimed reward in list order, whichever dump object was cleared.
    const auto dump =
        FindItem(Rewards, [](const CPlayerDataWasteDumpDecorator& reward) { return !reward.IsClaimed(); });
    if (!dump) {
        CDebug::LogError("Every waste dump has been cleared already");
        return false;
    }
    // Built before the grant, because its time becomes the local claim time. If the grant fails,
    // the request is dropped without being sent.
    CHitClaimWasteDumpRequest request(IndexOf(Rewards, dump));
    // Nothing is marked or counted before the grant succeeds, so after a full warehouse the same
    // reward comes up on the next try.
    if (!TryGrantReward(*dump, particleSource)) {
        return false;
    }
    dump->SetClaimed(request.ClientTime);
    --ActiveWasteDumps;
    facade->Challenges->IncreaseChallengeProgress(EChallengeId::RemoveWasteDump, 1);
    facade->StoryProgression->IncreaseProgress(EStoryProgressionRequirement::ClearWasteDumps, 1);
    facade->Progress->IncrementWasteDumpsCount();

    const auto onClaimed = [this](CHitClaimWasteDumpResponse& response) {
        modifiedDataHandler->SyncData(response.ModifiedDataDto);
        data->UpdateReward(*response.ModifiedDump, EPlayerDataType::Remote);
        CAnalytics::WastDumpRewardClaim();
    };
    CServerHitsExtensions::SendHit(std::move(request), Bind(this, onClaimed));
    return true;
}

bool CPlayerDataWasteDumpsManager::TryGrantReward(const CPlayerDataWasteDumpDecorator& dump,
                                                  RectTransform* particleSource) {
    const CWasteDumpReward& reward = dump.Data->Reward;
    // Only materials need room in the warehouse, and it is checked before anything is added. A
    // reward with neither id set grants nothing but still counts as claimed.
    if (reward.Material != EMaterialId::None) {
        if (!facade->Materials->HaveSpaceForMaterial(reward.Value)) {
            CUiSimpleTooltip::Shared().ShowLocalized("Generic.WarehouseFull");
            pulseController->Pulse(EPulseTarget::Warehouse);
            return false;
        }
        facade->Materials->AddMaterial(reward.Material, reward.Value, particleSource);
    } else if (reward.CurrencyId != ECurrency::None) {
        facade->Currency->AddCurrencyAmount(reward.CurrencyId, reward.Value, particleSource);
        CAudioController::Instance().PlayCurrencyGain(reward.CurrencyId);
    }
    return true;
}

void CPlayerDataWasteDumpsManager::SyncData(const CWasteDumpsDto& wasteDumpsDto) {
    data->UpdateData(wasteDumpsDto);
    // The decorators must be built anew after the data: the old ones hold the replaced items, so a
    // claim through them would not reach the new list.
    InitDecorators();
}

// Starts the counts and click sets over, but leaves `Rewards` alone; new rewards come in through
// `SyncData`.
void CPlayerDataWasteDumpsManager::OnWasteDumpsReset() {
    cityWasteDumpsFirstTimeClicked = {};
    worldWasteDumpsFirstTimeClicked = {};
    generationTimes.clear();
    ActiveWasteDumps = 0;
}

} // namespace tramvik
