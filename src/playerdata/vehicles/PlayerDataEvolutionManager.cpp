#include "playerdata/vehicles/PlayerDataEvolutionManager.h"

#include "config/ConfigStatic.h"
#include "config/materials/ConfigStaticMerging.h"
#include "config/story/StoryProgressionTask.h"
#include "config/vehicles/ConfigStaticVehicleEvolution.h"
#include "core/requests/ServerHits.h"
#include "core/root/BaseGameShortcut.h"
#include "engine/logging/Debug.h"
#include "platform/base/Format.h"
#include "platform/base/Lists.h"
#include "playerdata/challenges/PlayerDataChallengesManager.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/ModifiedDataHandler.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/model/PlayerDataTimer.h"
#include "playerdata/model/PlayerDataType.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/story/PlayerDataStoryProgressionManager.h"
#include "playerdata/vehicles/PlayerDataEvolution.h"
#include "playerdata/vehicles/PlayerDataEvolutionMergeDecorator.h"
#include "protocol/vehicles/VehicleHits.h"

namespace tramvik {

namespace {

SCurrency MergePrice(int stars) {
    return {ECurrency::SoftCurrency, CConfigStatic::Merging().GetRequiredSoftCurrency(stars)};
}

SCurrency MergeSpeedupPrice(std::int64_t secondsLeft) {
    return {ECurrency::HardCurrency, CConfigStatic::Merging().GetSpeedupPrice(secondsLeft)};
}

} // namespace

void CPlayerDataEvolutionManager::Construct(CModifiedDataHandler& handler, CPlayerDataTimer& timer,
                                            CPlayerDataManagerFacade& managers) {
    modifiedDataHandler = handler;
    globalTimer = timer;
    facade = managers;
}

void CPlayerDataEvolutionManager::Initialize() {
    for (const auto& item : data->RunningMerges) {
        evolutionMergeItemDecorators.push_back(std::make_shared<Merge>(item, *globalTimer));
    }
}

void CPlayerDataEvolutionManager::Dispose() {
    for (const auto& merge : evolutionMergeItemDecorators) {
        merge->Dispose();
    }
}

bool CPlayerDataEvolutionManager::IsEvolutionLocked() const {
    return facade->Progress->LastSeenLevel() < CConfigStaticVehicleEvolution::MinEvolutionLevel;
}

bool CPlayerDataEvolutionManager::HaveMaterialToMerge(EMaterialId itemToEvolve) const {
    return facade->Materials->HaveMaterial(itemToEvolve, CConfigStaticMerging::ItemsRequiredToMerge);
}

bool CPlayerDataEvolutionManager::HaveSoftCurrencyToMerge(int starsCount) const {
    return facade->Currency->HaveCurrency(MergePrice(starsCount));
}

bool CPlayerDataEvolutionManager::HaveCurrencyToSpeedupMerge(EMaterialId, std::int64_t secondsLeft) const {
    return facade->Currency->HaveCurrency(MergeSpeedupPrice(secondsLeft));
}

Nullable<CPlayerDataEvolutionMergeDecorator> CPlayerDataEvolutionManager::GetRunningMerge(int workshopGuid) const {
    return FindItem(evolutionMergeItemDecorators,
                    [&](const Merge& merge) { return merge.WorkshopGuid() == workshopGuid; });
}

float CPlayerDataEvolutionManager::GetMergingSpeedMultiplier(int workshopGuid) const {
    return CConfigStatic::Merging().GetMergingSpeedMultiplier(facade->City->GetBuilding(workshopGuid)->Level());
}

std::int64_t CPlayerDataEvolutionManager::GetMergingDuration(int workshopGuid, int stars) const {
    return ToLong(static_cast<double>(CConfigStatic::Merging().GetMergingDuration(stars)) /
                  double{GetMergingSpeedMultiplier(workshopGuid)});
}

EMaterialId CPlayerDataEvolutionManager::GetItemThatCanBeMerged() const {
    const CConfigStaticMerging& merging = CConfigStatic::Merging();
    for (const EMaterialId item : merging.GetEvolutionMaterialsThatCanBeMerged()) {
        if (HaveMaterialToMerge(item) && HaveSoftCurrencyToMerge(merging.GetStarsCount(item))) {
            return item;
        }
    }
    return EMaterialId::None;
}

template <class Response> void CPlayerDataEvolutionManager::OnMergeResponse(const Response& response) {
    data->UpdateData(*response.RunningMerges, EPlayerDataType::Remote);
    modifiedDataHandler->SyncData(response.ModifiedData);
}

Nullable<CPlayerDataEvolutionMergeDecorator>
CPlayerDataEvolutionManager::RequestStartEvolutionItemMerge(int workshopGuid, EMaterialId itemRequiredToMerge) {
    constexpr int itemsToSpend = CConfigStaticMerging::ItemsRequiredToMerge;
    const int stars = CConfigStatic::Merging().GetStarsCount(itemRequiredToMerge);
    const EMaterialId target = CConfigStatic::Merging().GetEvolutionItemOneTierHigher(itemRequiredToMerge);
    if (target == EMaterialId::None) {
        CDebug::LogError(Format("{0} cannot be merged into anything better", itemRequiredToMerge));
        return nullptr;
    }
    if (!HaveMaterialToMerge(itemRequiredToMerge)) {
        CDebug::LogError(Format("Nothing is merged: of {0} the player has {1}, not {2}", itemRequiredToMerge,
                                facade->Materials->GetAmount(itemRequiredToMerge), itemsToSpend));
        return nullptr;
    }
    if (!HaveSoftCurrencyToMerge(stars)) {
        CDebug::LogError("Nothing is merged: the player cannot pay for it");
        return nullptr;
    }

    const std::int64_t now = CBaseGameShortcut::EpochTime();
    const auto item =
        std::make_shared<CEvolutionMergeItem>(now + GetMergingDuration(workshopGuid, stars), workshopGuid, target);
    facade->Currency->SpendCurrency(MergePrice(stars));
    facade->Materials->AddMaterial(itemRequiredToMerge, -itemsToSpend);
    data->AddNewMerge(item);
    evolutionMergeItemDecorators.push_back(std::make_shared<Merge>(item, *globalTimer));
    CServerHitsExtensions::SendHit(
        CHitStartEvolutionItemMergeRequest(workshopGuid, target),
        Bind(this, &CPlayerDataEvolutionManager::OnMergeResponse<CHitStartEvolutionItemMergeResponse>));
    return evolutionMergeItemDecorators.back();
}

void CPlayerDataEvolutionManager::RequestClaimEvolutionItemMerge(int workshopGuid, bool isSpeedUp,
                                                                 RectTransform* rewardItemParticleSource,
                                                                 RectTransform* currencyExplosionOnSpeedup) {
    const auto merge = GetRunningMerge(workshopGuid);
    if (!merge) {
        CDebug::LogError(Format("The workshop {0} has no merge to claim", workshopGuid));
        return;
    }
    if (isSpeedUp) {
        const SCurrency price = MergeSpeedupPrice(merge->SecondsLeft());
        if (!facade->Currency->HaveCurrency(price)) {
            CDebug::LogError("The merge is not sped up: the player cannot pay for it");
            return;
        }
        facade->Currency->SpendCurrency(price, currencyExplosionOnSpeedup);
        merge->OnSpeedup();
    }

    facade->StoryProgression->IncreaseProgress(EStoryProgressionRequirement::MergeEvolutionItem, 1);
    facade->Challenges->IncreaseChallengeProgress(EChallengeId::MergeEvolutionItem, 1);
    RemoveFirst(evolutionMergeItemDecorators, merge);
    data->RemoveMerge(workshopGuid);
    merge->Dispose();
    facade->Materials->AddMaterial(merge->ItemToEvolve(), CConfigStaticMerging::FinalAmountOfItemsAfterMerge,
                                   rewardItemParticleSource);
    CServerHitsExtensions::SendHit(
        CHitClaimEvolutionItemMergeRequest(workshopGuid, isSpeedUp),
        Bind(this, &CPlayerDataEvolutionManager::OnMergeResponse<CHitClaimEvolutionItemMergeResponse>));
}

} // namespace tramvik
