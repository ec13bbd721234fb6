/*
 * Decides whether another waste container may be spawned, and carries out the claim of the next
 * one. Containers are used up in list order, so the number claimed or skipped is also the index of
 * the current one. A reward earned by an advert waits in `earnedAt` until `ClaimEarnedReward` pays
 * it, which also happens when new data is loaded and before the game is left. A claim changes the
 * local data first, then goes to the server, whose answer is merged in when it arrives.
 */
#include "playerdata/waste/PlayerDataWasteContainersManager.h"

#include <algorithm>

#include "config/ConfigStatic.h"
#include "config/waste/ConfigStaticWasteContainer.h"
#include "core/audio/AudioController.h"
#include "core/modes/GameModeManager.h"
#include "core/requests/ServerClient.h"
#include "core/requests/ServerHits.h"
#include "platform/base/Format.h"
#include "playerdata/account/PlayerDataAds.h"
#include "playerdata/account/PlayerDataAdsManager.h"
#include "playerdata/account/PlayerDataRefreshUserManager.h"
#include "playerdata/challenges/PlayerDataChallengesManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/ModifiedDataHandler.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/facade/SendAndSync.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/model/PlayerDataType.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/waste/LastHour.h"
#include "playerdata/waste/PlayerDataWasteContainers.h"
#include "protocol/city/CityRewardHits.h"
#include "protocol/city/WasteDto.h"
#include "protocol/ids/ChallengeId.h"
#include "services/ads/AdsManagerFacade.h"
#include "services/analytics/Analytics.h"

namespace tramvik {

void CPlayerDataWasteContainersManager::Construct(CPlayerDataManagerFacade& managers, CModifiedDataHandler& handler,
                                                  CGameModeManager& gameModes, CAdsManagerFacade& ads) {
    facade = managers;
    modifiedDataHandler = handler;
    gameModeManager = gameModes;
    adsManager = ads;
}

void CPlayerDataWasteContainersManager::Initialize() {
    CountClaimedContainers();
    // Both events can come for the same reward. The run that pays it empties `earnedAt`, so the
    // other finds nothing to do.
    const Action<> claim = Bind(this, [this] { ClaimEarnedReward(); });
    facade->RefreshUser->OnNewDataLoaded += claim;
    CServerHits::Current().OnBeforeExit += claim;
}

void CPlayerDataWasteContainersManager::CountClaimedContainers() {
    // Skipped containers have a claim time too and are counted. Claim times of 500, 700, 0 and 0
    // give 2, which is also the index of the next container.
    ContainersClaimedOrDiscarded = static_cast<int>(std::ranges::count_if(
        data->ContainerRewards.Collection, [](const auto& container) { return container->ClaimTime.LocalValue > 0; }));
}

int CPlayerDataWasteContainersManager::ContainersLeft() const {
    return data->ContainerRewards.Count() - ContainersClaimedOrDiscarded;
}

bool CPlayerDataWasteContainersManager::MeetsCriteriaToSpawnContainer() const {
    // Each active container is set against one of those left. With 5 containers, 2 claimed and 3
    // active, 3 < 3 fails and no more are spawned.
    return ContainersActive < ContainersLeft() &&
           facade->Progress->HasReached(CConfigStaticWasteContainer::RequiredPlayerLevel) &&
           ContainersActive < CConfigStaticWasteContainer::MaxActiveWasteContainers && IsAdForWasteContainerAvailable();
}

bool CPlayerDataWasteContainersManager::IsAdForWasteContainerAvailable() const {
    const int uses = facade->Ads->Get(EAdType::ContainerReward)->RemainingUses.LocalValue;
    // Unless the uses are unlimited, each active container is reckoned to need one. With 2 uses
    // left and 2 containers active, none remains for a third.
    return uses == CPlayerDataAds::CRemainingAds::Unlimited || uses > ContainersActive;
}

Nullable<CWasteContainerItem> CPlayerDataWasteContainersManager::GetCurrentReward() const {
    // Once all containers are used up, the current index equals the list's size, so the count is
    // tested before the access.
    return ContainersLeft() > 0 ? data->ContainerRewards.Collection.at(ContainerIndexCurrent()) : nullptr;
}

std::int64_t CPlayerDataWasteContainersManager::GetLastClaimTime() const {
    std::int64_t latest = -1;
    for (const auto& container : data->ContainerRewards.Collection) {
        latest = std::max(latest, container->ClaimTime.LocalValue);
    }
    return latest;
}

bool CPlayerDataWasteContainersManager::IsAnyContainerClaimedLastHour() const {
    // Without a claim the latest time is 0 or -1, far more than an hour back, so the answer is
    // false.
    return IsWithinLastHour(GetLastClaimTime());
}

void CPlayerDataWasteContainersManager::RequestOpenMenu() {
    facade->Challenges->IncreaseChallengeProgress(EChallengeId::OpenWasteContainer);
    SendAndSync(*modifiedDataHandler, CHitContainerMenuOpenRequest());
}

void CPlayerDataWasteContainersManager::OnClaimRewardStart() {
    CServerHits::Client().AddValidationBlock(this);
}

void CPlayerDataWasteContainersManager::OnClaimRewardAborted() {
    CServerHits::Client().RemoveValidationBlock(this);
}

void CPlayerDataWasteContainersManager::ClaimEarnedReward(RectTransform* particlesSource) {
    // At the end of a day the server puts new containers out, and pays from those: the player must have them first.
    if (!earnedAt || facade->RefreshUser->IsRefreshingData()) {
        return;
    }
    // The place is taken out before the payment, so a repeated call cannot pay the same reward
    // twice.
    const std::string place = *std::exchange(earnedAt, std::nullopt);
    // When the data holds no unclaimed container any more, the earned reward lapses, as `earnedAt`
    // is already empty.
    if (GetCurrentReward()) {
        adsManager->CountClaimedSkipIts();
        RequestClaimReward(false, particlesSource, place);
    }
}

void CPlayerDataWasteContainersManager::RequestClaimReward(bool isSkipped, RectTransform* particlesSource,
                                                           std::string analyticsSpawnPositionName) {
    // The check runs between frames only, so it cannot see the claim half made.
    CServerHits::Client().RemoveValidationBlock(this);

    // A container must still be left when this is called; `ClaimEarnedReward` tests that
    // beforehand.
    CWasteContainerItem& container = *GetCurrentReward();
    // The index must be read before the counter goes up below, or the request would name the next
    // container.
    CHitClaimWasteContainerRequest request(ContainerIndexCurrent(), isSkipped);
    // A skipped container pays nothing and uses up no advert, but it still gets a claim time and
    // moves the index on.
    if (!isSkipped) {
        GrantReward(container, particlesSource);
    }
    // Uses the request's own time, so the local data and the request name the same moment.
    container.ClaimTime.LocalValue = request.ClientTime;
    ++ContainersClaimedOrDiscarded;

    const auto onClaimed = [this, isSkipped, analyticsSpawnPositionName](CHitClaimWasteContainerResponse& response) {
        // The claim is already in the local values, so the answer goes in as remote data. A new
        // container, if one was sent, joins the end of the list.
        data->UpdateData(*response.ModifiedContainer, response.NewContainer, EPlayerDataType::Remote);
        modifiedDataHandler->SyncData(response.ModifiedDataDto);
        if (!isSkipped) {
            CAnalytics::YellowContainerClaimRewardedPreset(
                response.ModifiedContainer->ContainerRewardsId,
                Format("{0}_{1}", gameModeManager->ActiveGameMode(), analyticsSpawnPositionName));
        }
    };
    CServerHitsExtensions::SendHit(std::move(request), Bind(this, onClaimed));
}

void CPlayerDataWasteContainersManager::GrantReward(const CWasteContainerItem& container,
                                                    RectTransform* particlesSource) {
    const auto* preset = CConfigStatic::WasteContainer().GetReward(container.ContainerRewardsId.LocalValue);
    // An unknown preset or reward id grants nothing, yet the advert use and the claimed container
    // are still counted below.
    if (const auto* reward = preset ? preset->GetReward(container.FinalRewardId.LocalValue) : nullptr) {
        const int amount = reward->GetRewardValue(facade->Progress->HighestUnlockedRegion());
        if (reward->Material.Id != EMaterialId::None) {
            facade->Materials->AddMaterial(reward->Material.Id, amount, particlesSource);
        } else {
            facade->Currency->AddCurrencyAmount(reward->Currency.Id, amount, particlesSource);
            CAudioController::Instance().PlayCurrencyGain(reward->Currency.Id);
        }
    }
    facade->Ads->MarkUsed(EAdType::ContainerReward);
    facade->Progress->IncrementClaimedContainersCount();
}

void CPlayerDataWasteContainersManager::SyncData(const CWasteContainersDto& containersDto) {
    data->SetData(containersDto);
    // The counter must follow the new list, or the current index would point at the wrong
    // container. `ContainersActive` is left as it is.
    CountClaimedContainers();
}

// Forgets the placed containers, but keeps a reward that waits in `earnedAt`.
void CPlayerDataWasteContainersManager::OnContainersReset() {
    CountClaimedContainers();
    ContainersActive = 0;
}

} // namespace tramvik
