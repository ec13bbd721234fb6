#include "playerdata/factories/PlayerDataFactoriesManager.h"

#include <algorithm>

#include "config/ConfigStatic.h"
#include "config/factories/ConfigStaticFactories.h"
#include "config/story/StoryProgressionTask.h"
#include "core/audio/AudioController.h"
#include "core/requests/ServerHits.h"
#include "core/root/BaseGameShortcut.h"
#include "core/settings/SettingsDataNotifications.h"
#include "platform/base/Exception.h"
#include "platform/base/Format.h"
#include "playerdata/account/PlayerDataAdsManager.h"
#include "playerdata/challenges/PlayerDataChallengesManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/ModifiedDataHandler.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/factories/PlayerDataFactories.h"
#include "playerdata/factories/PlayerDataFactoryDecorator.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/model/PlayerDataTimer.h"
#include "playerdata/model/PlayerDataType.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/story/PlayerDataStoryProgressionManager.h"
#include "playerdata/weekend/PlayerDataWeekendMiniEventManager.h"
#include "protocol/factories/FactoryHits.h"
#include "services/analytics/Analytics.h"
#include "services/analytics/AnalyticsEnums.h"

namespace tramvik {

namespace {

constexpr int MinSecondsLeftForPaidSpeedup = 2;

const CConfigStaticFactoryMaterial& Recipe(EFactoryBuildingId factory, EMaterialId material) {
    const CConfigStaticFactoryItem* row = CConfigStatic::Factories().GetFactory(factory);
    const CConfigStaticFactoryMaterial* recipe = row ? row->GetFactoryMaterial(material) : nullptr;
    if (!recipe) {
        throw Exception(Format("{0} does not make {1}", factory, material));
    }
    return *recipe;
}

bool WantsProductionNotifications() {
    return CBaseGameShortcut::SettingsNotifications().ProductionCompleted();
}

} // namespace

void CPlayerDataFactoriesManager::Construct(CPlayerDataManagerFacade& managers, CModifiedDataHandler& handler,
                                            CPlayerDataTimer& timer) {
    facade = managers;
    modifiedDataHandler = handler;
    globalTimer = timer;
}

void CPlayerDataFactoriesManager::Initialize() {
    for (const auto& [id, item] : data->Factories.Collection) {
        AddDecorator(item);
    }
    OnFactoryStateChange.AddListener([](Factory& factory, const CFactoryDataPrototype&) {
        if (WantsProductionNotifications()) {
            factory.TrySetNotification();
        }
    });
}

void CPlayerDataFactoriesManager::Dispose() {
    OnFactoryStateChange.RemoveAllListeners();
    OnFactorySpawned.RemoveAllListeners();
    for (const auto& [id, factory] : Factories) {
        factory->Dispose();
    }
}

CPlayerDataFactoryDecorator& CPlayerDataFactoriesManager::AddDecorator(const std::shared_ptr<CFactoryItem>& item) {
    const auto factory = std::make_shared<Factory>(item, globalTimer->Timer(), WantsProductionNotifications(), *this);
    factory->OnFactoryChanged.AddListener(Bind(this, [this](Factory& changed, const CFactoryDataPrototype& before) {
        OnFactoryStateChange.Invoke(changed, before);
    }));
    return *Factories.Add(item->Building, factory);
}

CPlayerDataFactoryDecorator& CPlayerDataFactoriesManager::GetOrAddFactory(EFactoryBuildingId factoryId) {
    if (const auto factory = Factories.GetOr(factoryId)) {
        return *factory;
    }
    const auto item = std::make_shared<CFactoryItem>(factoryId);
    data->AddFactory(item);
    return AddDecorator(item);
}

std::int64_t CPlayerDataFactoriesManager::GetMaterialProductionTime(EMaterialId materialId,
                                                                    EFactoryBuildingId factoryId,
                                                                    int materialProductionStartLevel) const {
    return GetMaterialProductionTime(materialId, factoryId, materialProductionStartLevel,
                                     CBaseGameShortcut::EpochTime());
}

std::int64_t CPlayerDataFactoriesManager::GetMaterialProductionTime(EMaterialId materialId,
                                                                    EFactoryBuildingId factoryId,
                                                                    int materialProductionStartLevel,
                                                                    std::int64_t startTime) const {
    const EWeekendEventBonus bonus = CConfigStaticFactories::GetWeekendBonus(factoryId);
    return Recipe(factoryId, materialId)
        .GetProductionTime(materialProductionStartLevel,
                           facade->WeekendMiniEvents->GetEventBonus<float>(bonus, startTime));
}

bool CPlayerDataFactoriesManager::IsFactoryAllowedForManufacturerMania(EFactoryBuildingId factoryId) {
    return !CConfigStaticFactories::IsMailFactory(factoryId);
}

bool CPlayerDataFactoriesManager::IsFactoryAllowedForMailManufacturerMania(EFactoryBuildingId factoryId) {
    return CConfigStaticFactories::IsMailFactory(factoryId);
}

EFactoryErrorState CPlayerDataFactoriesManager::IsFactoryMaterialReadyToMake(const Factory& factory,
                                                                             EMaterialId material) const {
    if (factory.IsQueueFull()) {
        return EFactoryErrorState::QueueFull;
    }
    for (const auto& [id, amount] : Recipe(factory.BuildingId(), material).RequiredMaterials) {
        if (!facade->Materials->HaveMaterial(id, amount)) {
            return EFactoryErrorState::NotEnoughMaterials;
        }
    }
    return EFactoryErrorState::EverythingOk;
}

bool CPlayerDataFactoriesManager::IsSpeedupTooLate(const Factory& factory) {
    return factory.RemainingTime() < MinSecondsLeftForPaidSpeedup;
}

bool CPlayerDataFactoriesManager::IsMaterialReady(EMaterialId material) const {
    return std::ranges::any_of(Factories.Values(),
                               [&](const auto& factory) { return IsMaterialReady(material, *factory); });
}

bool CPlayerDataFactoriesManager::IsMaterialReady(EMaterialId material, const Factory& factory) {
    return factory.IsMaterialReadyToCollect(material);
}

bool CPlayerDataFactoriesManager::CanSpeedupMaterialInAnyFactory(
    Nullable<Factory>& factoryWithMaterialToSpeedUp) const {
    factoryWithMaterialToSpeedUp = FindItem(Factories.Values(), [](const Factory& factory) {
        return factory.IsMaterialInProcess() && factory.IsEnoughSpaceForFinishedMaterials() &&
               factory.CanSpeedUpMaterialByAds();
    });
    return factoryWithMaterialToSpeedUp != nullptr;
}

template <class Response> void CPlayerDataFactoriesManager::OnFactoryResponse(const Response& response) {
    UpdateFactoriesServerData(response.ModifiedFactories);
    modifiedDataHandler->SyncData(response.ModifiedData);
}

EFactoryErrorState CPlayerDataFactoriesManager::RequestFactoryMakeMaterial(Factory& factory, EMaterialId material) {
    if (const EFactoryErrorState refusal = IsFactoryMaterialReadyToMake(factory, material);
        refusal != EFactoryErrorState::EverythingOk) {
        return refusal;
    }
    for (const auto& [id, amount] : Recipe(factory.BuildingId(), material).RequiredMaterials) {
        facade->Materials->AddMaterial(id, -amount);
    }
    const std::int64_t now = CBaseGameShortcut::EpochTime();
    const auto unit = factory.AddToQueue(material, facade->Progress->LastSeenLevel());
    factory.RefreshFactory(now, true);
    CServerHitsExtensions::SendHit(
        CHitFactoryMakeMaterialRequest({factory.BuildingId(), material, unit->Guid.LocalValue, now}),
        Bind(this, &CPlayerDataFactoriesManager::OnFactoryResponse<CHitFactoryMakeMaterialResponse>));
    return EFactoryErrorState::EverythingOk;
}

void CPlayerDataFactoriesManager::TopUpFirstOrder(EFactoryBuildingId factoryId) {
    for (const auto& part :
         CConfigStatic::Factories().GetFactory(factoryId)->FactoryMaterials.front().RequiredMaterials) {
        facade->Materials->AddMaterial(part.Id, std::max(0, part.Amount - facade->Materials->GetAmount(part.Id)));
    }
}

EDispatcherErrorState CPlayerDataFactoriesManager::RequestFactoryUpgrade(Factory& factory, int amountOfHc,
                                                                         RectTransform* spendMoneyPosition) {
    const SCurrency price{ECurrency::HardCurrency, amountOfHc};
    if (!facade->Currency->HaveCurrency(price)) {
        return EDispatcherErrorState::NotEnoughHc;
    }
    const std::int64_t now = CBaseGameShortcut::EpochTime();
    facade->Currency->SpendCurrency(price, spendMoneyPosition);
    factory.SetQueueSlots(factory.QueueSlots() + 1);
    facade->StoryProgression->IncreaseProgress(EStoryProgressionRequirement::UpgradeFactory, 1);
    CServerHitsExtensions::SendHit(
        CHitFactoryUpgradeRequest(factory.BuildingId(), 1, now),
        Bind(this, &CPlayerDataFactoriesManager::OnFactoryResponse<CHitFactoryUpgradeResponse>));
    return EDispatcherErrorState::EverythingOk;
}

EFactoryErrorState CPlayerDataFactoriesManager::RequestFactorySpeedup(Factory& factory, bool isSpedUpByAd,
                                                                      RectTransform* spendMoneyPosition) {
    if (!factory.IsEnoughSpaceForFinishedMaterials()) {
        return EFactoryErrorState::NotEnoughSpaceForFinishedMaterial;
    }
    if (!factory.IsMaterialInProcess()) {
        return EFactoryErrorState::SpeedUpTooLate;
    }
    const CHitFactorySpeedupRecord record{.Factory = factory.BuildingId(),
                                          .SpeedupClickTime = CBaseGameShortcut::EpochTime(),
                                          .IsSpedUpByAd = isSpedUpByAd,
                                          .MaterialGuid = factory.MaterialInProcess()->Guid.LocalValue};
    if (isSpedUpByAd) {
        facade->Ads->MarkUsed(EAdType::FactorySpeedup);
    } else if (const EFactoryErrorState refusal = PayForSpeedup(factory, spendMoneyPosition);
               refusal != EFactoryErrorState::EverythingOk) {
        return refusal;
    }
    facade->Challenges->IncreaseChallengeProgress(EChallengeId::UseAnySpeedup, 1);
    factory.DoMaterialSpeedup();

    const auto onSpedUp = [this](CHitFactorySpeedupResponse& response) {
        OnFactoryResponse(response);
        facade->Ads->SyncAds(response.RemainingAdsComplement, EPlayerDataType::Remote);
    };
    CServerHitsExtensions::SendHit(CHitFactorySpeedupRequest(record), Bind(this, onSpedUp));
    return EFactoryErrorState::EverythingOk;
}

EFactoryErrorState CPlayerDataFactoriesManager::PayForSpeedup(const Factory& factory,
                                                              RectTransform* spendMoneyPosition) {
    if (facade->Progress->TutorialState() != ETutorialState::Done) {
        return EFactoryErrorState::EverythingOk;
    }
    if (IsSpeedupTooLate(factory)) {
        return EFactoryErrorState::SpeedUpTooLate;
    }
    const SCurrency price{ECurrency::HardCurrency, CConfigStaticFactories::SpeedupPrice(factory.RemainingTime())};
    if (!facade->Currency->HaveCurrency(price)) {
        return EFactoryErrorState::NotEnoughHardCurrency;
    }
    facade->Currency->SpendCurrency(price, spendMoneyPosition);
    CAudioController::Instance().PlayCurrencyGain(price.Id);
    return EFactoryErrorState::EverythingOk;
}

EFactoryErrorState CPlayerDataFactoriesManager::RequestFactoryCollect(EFactoryBuildingId factoryId,
                                                                      std::string materialGuid,
                                                                      RectTransform* particleSource,
                                                                      EFactoryClaimSource claimSource) {
    Factory& factory = GetOrAddFactory(factoryId);
    const auto unit = FindItem(factory.MaterialsInFinalState(), [&](const CFactoryPlayerMaterial& finished) {
        return finished.Guid.LocalValue == materialGuid;
    });
    const EMaterialId material = unit->Id.LocalValue;
    const int amount = Recipe(factoryId, material).Amount;
    if (!facade->Materials->HaveSpaceForMaterial(amount) &&
        facade->Progress->TutorialState() != ETutorialState::MaterialInProduction) {
        return EFactoryErrorState::WarehouseFull;
    }

    factory.CollectMaterial(materialGuid);
    CAnalytics::ClaimFactoryMaterial(material, amount, claimSource);
    facade->Materials->AddMaterial(material, amount, particleSource);
    facade->StoryProgression->IncreaseFactoryMakeMaterialTasks(factoryId);
    CServerHitsExtensions::SendHit(
        CHitFactoryCollectRequest({factoryId, materialGuid, CBaseGameShortcut::EpochTime()}),
        Bind(this, &CPlayerDataFactoriesManager::OnFactoryResponse<CHitFactoryCollectResponse>));
    return EFactoryErrorState::EverythingOk;
}

void CPlayerDataFactoriesManager::CallOnFactorySpawned(EFactoryBuildingId factory, Vec3 position) {
    OnFactorySpawned.Invoke(GetOrAddFactory(factory), position);
}

void CPlayerDataFactoriesManager::UpdateFactoriesServerData(const std::vector<CFactoryItemDto>& records) {
    for (const CFactoryItemDto& record : records) {
        UpdateFactoryServerData(record);
    }
}

void CPlayerDataFactoriesManager::UpdateFactoryServerData(const CFactoryItemDto& record) {
    GetOrAddFactory(record.Factory).UpdateServerData(record);
}

} // namespace tramvik
