#include "city/buildings/CityBuildingPackageManager.h"

#include "art/sounds/AudioSound.h"
#include "city/buildings/CityBuildingBase.h"
#include "city/buildings/CityBuildingManager.h"
#include "city/grid/CityGrid.h"
#include "config/buildings/CityBuildingType.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "config/city/ConfigStaticCityHall.h"
#include "core/audio/AudioController.h"
#include "core/root/BaseGameShortcut.h"
#include "platform/base/Lists.h"
#include "platform/canvas/RectTransform.h"
#include "platform/scene/Time.h"
#include "playerdata/account/PlayerDataAdsManager.h"
#include "playerdata/city/PlayerDataBuildingDecorator.h"
#include "playerdata/city/PlayerDataCityBuilding.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "protocol/ids/AdType.h"
#include "protocol/ids/BuildingReward.h"
#include "protocol/values/ServerData.h"
#include "services/ads/AdProvider.h"
#include "services/ads/AdsManagerFacade.h"
#include "services/ads/RewardedVideoSource.h"
#include "ui/widgets/effects/PulseController.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

namespace {

using PackageRules = CConfigStaticCityBuildings;

} // namespace

void CCityBuildingPackageManager::SClaim::Add(int uid, int count) {
    uids.push_back(uid);
    counts.push_back(count);
    total += count;
}

void CCityBuildingPackageManager::Construct(CPulseController& pulses, CCityGrid& grid,
                                            CPlayerDataManagerFacade& managers, CAdsManagerFacade& ads) {
    pulseController = pulses;
    cityGrid = grid;
    facade = managers;
    adsManager = ads;
}

void CCityBuildingPackageManager::Init(CCityBuildingManager& buildings) {
    buildingManager = buildings;
    for (const auto& building : facade->City->BuildingsList) {
        AddBuilding(*building);
    }
    UpdateBuildingPackages();
    facade->City->OnBuildingAdded += Bind(this, &CCityBuildingPackageManager::AddBuilding);
}

void CCityBuildingPackageManager::Update() {
    time += Time::Delta();
    if (time > SyncDelay && buildingManager) {
        time = 0;
        UpdateBuildingPackages();
    }
}

void CCityBuildingPackageManager::AddBuilding(CPlayerDataBuildingDecorator& building) {
    if (building.Type() == ECityBuildingType::Economy) {
        const auto bonus =
            building.Building->GetOrAddBonus(EBuildingReward::PostalPackage, CBaseGameShortcut::EpochTime(), false);
        buildingPackages.Set(building.Uid(), {bonus->LastClaimTime.LocalValue + PackageRules::PackageWaitingDuration});
    }
}

int CCityBuildingPackageManager::GetMaterialCount(int uid) const {
    const auto data = facade->City->GetBuilding(uid);
    return std::min(data->Building->GetBonusTemporary(EBuildingReward::PostalPackage, CBaseGameShortcut::EpochTime()),
                    data->GetRewardValue(EBuildingReward::PostalPackageCapacity));
}

void CCityBuildingPackageManager::UpdateBuildingPackages() {
    const std::int64_t now = CBaseGameShortcut::EpochTime();
    for (auto& [uid, package] : buildingPackages) {
        const bool wasAvailable = std::exchange(package.IsAvailable, package.PackageTime <= now);
        if (package.IsAvailable && GetMaterialCount(uid) < 1) {
            SetBuildingPackageUnavailable(uid);
        }
        CCityBuildingBase* building = buildingManager->GetBuilding(uid);
        if (building && package.IsAvailable != wasAvailable) {
            building->UpdateNameTag();
        }
    }
    RefreshIsAnyBuildingReadyToClaim();
}

void CCityBuildingPackageManager::SetBuildingPackageUnavailable(int uid) {
    buildingPackages.At(uid) = {CBaseGameShortcut::EpochTime() + PackageRules::PackageWaitingDuration};
}

bool CCityBuildingPackageManager::IsPackageAvailable(int uid) const {
    return buildingPackages.GetOr(uid).IsAvailable;
}

bool CCityBuildingPackageManager::IsReadyToClaim(int uid) const {
    if (!IsPackageAvailable(uid)) {
        return false;
    }
    const auto data = facade->City->GetBuilding(uid);
    return data->IsConnectedToHighway() && !data->IsInStash() &&
           UpgradeStateOf(*data) == ECityBuildingUpgradeState::None;
}

void CCityBuildingPackageManager::RefreshIsAnyBuildingReadyToClaim() {
    isAnyBuildingReadyToClaim =
        std::ranges::any_of(buildingPackages, [this](const auto& entry) { return IsReadyToClaim(entry.first); });
}

int CCityBuildingPackageManager::GetBuildingWithAvailablePackage() const {
    int found = 0;
    for (const auto& [uid, package] : buildingPackages) {
        if (IsReadyToClaim(uid)) {
            return uid;
        }
        found = found == 0 && package.IsAvailable ? uid : found;
    }
    return found;
}

std::int64_t CCityBuildingPackageManager::GetNextAvailablePackageClaimTime() const {
    constexpr std::int64_t longOverdue = CServerData::SecondsPerDay;
    const std::int64_t oldest = CBaseGameShortcut::EpochTime() - longOverdue;
    std::int64_t next = -1;
    for (const auto& [uid, package] : buildingPackages) {
        if (IsReadyToClaim(uid)) {
            return -1;
        }
        const bool isToCome = !package.IsAvailable && !facade->City->GetBuilding(uid)->IsInStash();
        if (isToCome && package.PackageTime >= oldest && (next < 0 || package.PackageTime < next)) {
            next = package.PackageTime;
        }
    }
    return next;
}

void CCityBuildingPackageManager::TryClaimPackage(int uid, RectTransform* source) {
    CCityBuildingBase* building = buildingManager->GetBuilding(uid);
    if (!building || !IsPackageAvailable(uid)) {
        return;
    }
    const int count = GetMaterialCount(uid);
    if (!facade->Materials->HaveSpaceForMaterial(count)) {
        CUiSimpleTooltip::Shared().ShowLocalized("Generic.WarehouseFull");
        pulseController->Pulse(EPulseTarget::Warehouse);
        return;
    }
    PlaySound(EAudioSound::Box);
    if (!TryClaimPackageArea(facade->City->GetBuildingCount(ECityBuildingType::Economy), building->GridPosition())) {
        SetBuildingPackageUnavailable(uid);
        facade->City->ClaimPackage(uid, count, source);
        building->UpdateNameTag();
        RefreshIsAnyBuildingReadyToClaim();
    }
}

bool CCityBuildingPackageManager::TryClaimPackageArea(int economyCount, SInt2 gridPosition) {
    if (economyCount < PackageRules::PackageAreaRequiredEconomyBuildings) {
        return false;
    }
    int standing = 0;
    std::vector<int> buildingsWithMaterials;
    for (const auto& data : facade->City->BuildingsList) {
        if (data->Type() == ECityBuildingType::Economy && !data->IsInStash()) {
            ++standing;
            if (GetMaterialCount(data->Uid()) > 0) {
                buildingsWithMaterials.push_back(data->Uid());
            }
        }
    }

    const int side = economyCount / PackageRules::PackageAreaRequiredEconomyBuildingsForAreaIncrease *
                         PackageRules::PackageAreaDeltaIncrease +
                     PackageRules::PackageAreaBaseSize;
    SClaim claim;
    CCellSpiral spiral(gridPosition);
    for (int step = 0; step < side * side && claim.total < PackageRules::MaxPackageAreaClaimAmount;
         ++step, spiral.Step()) {
        if (const CCityBuildingBase* building = cityGrid->GetCityBuilding(spiral.Cell)) {
            TryAddToAreaClaim(building->BuildingUid(), claim);
        }
    }
    const int stragglers = CountOf(buildingsWithMaterials) - CountOf(claim.uids);
    if (static_cast<float>(stragglers) / static_cast<float>(standing) <=
        PackageRules::PackageAreaLastBuildingClaimParameter) {
        for (const int uid : buildingsWithMaterials) {
            TryAddToAreaClaim(uid, claim);
        }
    }
    if (!claim.uids.empty()) {
        Claim(claim, buildingManager->GetBuilding(claim.uids.front())->GetStateNameTagTransform());
    }
    return true;
}

void CCityBuildingPackageManager::TryAddToAreaClaim(int uid, SClaim& claim) {
    const CCityBuildingBase* building = buildingManager->GetBuilding(uid);
    if (!IsPackageAvailable(uid) || !building || !building->IsConnectedToHighway()) {
        return;
    }
    if (const int count = GetMaterialCount(uid); facade->Materials->HaveSpaceForMaterial(claim.total + count)) {
        claim.Add(uid, count);
        SetBuildingPackageUnavailable(uid);
    }
}

CCityBuildingPackageManager::SClaim CCityBuildingPackageManager::FindPackagesThatFit() const {
    const int room = facade->Materials->GetWarehouseSpaceLeft();
    SClaim claim;
    for (const auto& [uid, package] : buildingPackages) {
        if (claim.total < room && IsReadyToClaim(uid) && buildingManager->GetBuilding(uid) &&
            claim.total + GetMaterialCount(uid) <= room) {
            claim.Add(uid, GetMaterialCount(uid));
        }
    }
    return claim;
}

EClaimMailError CCityBuildingPackageManager::TryClaimPackagesInCity(RectTransform* source) {
    const SClaim claim = FindPackagesThatFit();
    if (claim.uids.empty()) {
        return EClaimMailError::NotEnoughWarehouseSpace;
    }
    Claim(claim, source);
    return EClaimMailError::None;
}

void CCityBuildingPackageManager::Claim(const SClaim& claim, RectTransform* source) {
    facade->City->ClaimPackages(claim.uids, claim.counts, source);
    for (const int uid : claim.uids) {
        SetBuildingPackageUnavailable(uid);
        buildingManager->GetBuilding(uid)->UpdateNameTag();
    }
    RefreshIsAnyBuildingReadyToClaim();
}

int CCityBuildingPackageManager::BonusMailRemainingAdsToday() const {
    const auto ads = facade->Ads->Get(EAdType::CityHallClaimMail);
    return ads ? ads->RemainingUses.LocalValue : 0;
}

void CCityBuildingPackageManager::TryClaimBonusMail(RectTransform* source, Action<> onComplete) {
    if (!CanGetBonusMail()) {
        return;
    }
    if (!facade->Materials->HaveSpaceForMaterial(
            CConfigStaticCityHall::GetBonusMailAmount(facade->Progress->HighestUnlockedRegion()))) {
        CUiSimpleTooltip::Shared().ShowLocalized("Generic.WarehouseFull");
        return;
    }
    const auto onWatched = [this, origin = Ref<RectTransform>(source), onComplete] {
        facade->City->ClaimPackagesAd(origin.Get());
        if (!CanGetBonusMail()) {
            UpdateBuildingPackages();
        }
        onComplete();
    };
    adsManager->TryPlayAd(EAdUnit::Rewarded, Bind(this, onWatched), {}, ERewardedVideoSource::CityHallClaimBonusMail,
                          source);
}

} // namespace tramvik
