#include "playerdata/city/PlayerDataCityBuilding.h"

#include "config/ConfigStatic.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "core/root/BaseGameShortcut.h"
#include "engine/math/Math.h"
#include "platform/base/Lists.h"

namespace tramvik {

namespace {

constexpr EBuildingReward InitialBoosts[] = {EBuildingReward::Population, EBuildingReward::PostalPackage};

std::optional<std::int64_t> RunningUpgrade(std::optional<std::int64_t> completeTime) {
    return completeTime >= 0 ? completeTime : std::nullopt;
}

} // namespace

CPlayerDataCityBuilding::CPlayerDataCityBuilding(const CPlayerDataBuildingDto& dto)
    : CityBuildingId(dto.CityBuildingId), CityBuildingVariantId(dto.CityBuildingVariantId), BuildingId(dto.BuildingId),
      LastPosition2D(dto.Position2D), LastRotationY(dto.RotationY) {
    UpdateData(dto, EPlayerDataType::All);
    for (const CBuildingBonusDataDto& bonus : dto.Bonuses) {
        Bonuses.Collection.push_back(std::make_shared<CPlayerDataCityBuildingBonus>(bonus, BuildingId));
    }
}

CPlayerDataCityBuilding::CPlayerDataCityBuilding(SInt2 position, EBuildingRotation rotation,
                                                 ECityBuildingId cityBuildingId, ECityBuildingVariant variant,
                                                 int buildingId, int level,
                                                 std::optional<std::int64_t> upgradeCompleteTime,
                                                 int playerLevelWhileBuildingUpgradeBecomesAvailable, bool isInStash,
                                                 bool isConnectedToHighway, std::int64_t changeTime)
    : CityBuildingId(cityBuildingId), CityBuildingVariantId(variant), BuildingId(buildingId),
      PlayerLevelWhileBuildingUpgradeBecomesAvailable(playerLevelWhileBuildingUpgradeBecomesAvailable),
      Position2D(position), LastPosition2D(position), RotationY(rotation), LastRotationY(rotation), Level(level),
      IsInStash(isInStash), IsConnectedToHighway(isConnectedToHighway),
      UpgradeCompleteTime(RunningUpgrade(upgradeCompleteTime)) {
    const auto* upgrade =
        CConfigStatic::CityBuildings().RequireBuilding(cityBuildingId).GetUpgradeConfigForLevel(level);
    for (const EBuildingReward boost : InitialBoosts) {
        if (upgrade && upgrade->HasReward(boost)) {
            GetOrAddBonus(boost, changeTime < 0 ? CBaseGameShortcut::EpochTime() : changeTime, false);
        }
    }
}

ECityBuildingType CPlayerDataCityBuilding::Type() const {
    return CConfigStatic::CityBuildings().RequireBuilding(CityBuildingId).Type;
}

SInt2 CPlayerDataCityBuilding::Size() const {
    return CConfigStatic::CityBuildings().RequireBuilding(CityBuildingId).GetBuildingSize(RotationY.LocalValue);
}

SInt2 CPlayerDataCityBuilding::LastSize() const {
    return CConfigStatic::CityBuildings().RequireBuilding(CityBuildingId).GetBuildingSize(LastRotationY);
}

void CPlayerDataCityBuilding::UpdateData(const CPlayerDataBuildingDto& dto, EPlayerDataType dataType) {
    Position2D.UpdateValue(dto.Position2D, dataType);
    RotationY.UpdateValue(dto.RotationY, dataType);
    Level.UpdateValue(dto.Level, dataType);
    PlayerLevelWhileBuildingUpgradeBecomesAvailable.UpdateValue(dto.PlayerLevelWhileBuildingUpgradeBecomesAvailable,
                                                                dataType);
    UpgradeCompleteTime.UpdateValue(RunningUpgrade(dto.UpgradeCompleteTime), dataType);
    IsInStash.UpdateValue(dto.IsInStash, dataType);
    IsConnectedToHighway.UpdateValue(dto.IsConnectedToHighway, dataType);
    Bonuses.ServerItemsCount = CountOf(dto.Bonuses);
    for (const CBuildingBonusDataDto& record : dto.Bonuses) {
        if (const auto bonus = FindBonus(record.BoostId)) {
            bonus->Sync(record, dataType);
        }
    }
}

void CPlayerDataCityBuilding::UpdateData(SInt2 position, EBuildingRotation rotation, bool isConnectedToHighway,
                                         bool isInStash, EPlayerDataType dataType) {
    if (dataType == EPlayerDataType::Local) {
        const bool leavesStash = IsInStash.LocalValue && !isInStash;
        LastPosition2D = leavesStash ? position : Position2D.LocalValue;
        LastRotationY = leavesStash ? rotation : RotationY.LocalValue;
    }
    Position2D.UpdateValue(position, dataType);
    RotationY.UpdateValue(rotation, dataType);
    IsConnectedToHighway.UpdateValue(isConnectedToHighway, dataType);
    IsInStash.UpdateValue(isInStash, dataType);
}

void CPlayerDataCityBuilding::UpdateData(bool isConnectedToHighway, EPlayerDataType dataType) {
    IsConnectedToHighway.UpdateValue(isConnectedToHighway, dataType);
}

Nullable<CPlayerDataCityBuildingBonus> CPlayerDataCityBuilding::FindBonus(EBuildingReward effectId) const {
    return FindItem(Bonuses.Collection, [&](const auto& bonus) { return bonus.BoostId == effectId; });
}

std::shared_ptr<CPlayerDataCityBuildingBonus>
CPlayerDataCityBuilding::GetOrAddBonus(EBuildingReward effectId, std::int64_t currentTime, bool refresh) {
    const auto bonus = FindBonus(effectId);
    if (!bonus) {
        return AddBonus(effectId, UnboostedStrength(), currentTime);
    }
    if (refresh) {
        bonus->Refresh(currentTime, BaseValue(effectId));
    }
    return bonus;
}

int CPlayerDataCityBuilding::GetBonusTemporary(EBuildingReward effectId, std::int64_t currentTime) const {
    const auto bonus = FindBonus(effectId);
    return bonus ? bonus->GetTemporaryReward(currentTime, BaseValue(effectId)) : 0;
}

void CPlayerDataCityBuilding::RefreshBonuses(std::int64_t currentTime, bool refreshLastChangeTime) {
    for (const auto& bonus : Bonuses.Collection) {
        if (refreshLastChangeTime) {
            bonus->RefreshLastChangeTime(currentTime);
        }
        bonus->Refresh(currentTime, BaseValue(bonus->BoostId));
        bonus->EffectStrength.LocalValue = UnboostedStrength();
    }
}

void CPlayerDataCityBuilding::UpdateBonusData(EBuildingReward boostId, int value, std::int64_t currentTime) {
    const double strength = 1 + value / 100.0;
    if (const auto bonus = FindBonus(boostId)) {
        bonus->EffectStrength.LocalValue = CMath::Round(strength, 2);
    } else {
        AddBonus(boostId, strength, currentTime);
    }
}

int CPlayerDataCityBuilding::BaseValue(EBuildingReward effectId) const {
    return CConfigStatic::CityBuildings().GetRewardTotal(CityBuildingId, Level.LocalValue, effectId);
}

std::shared_ptr<CPlayerDataCityBuildingBonus>
CPlayerDataCityBuilding::AddBonus(EBuildingReward effectId, double strength, std::int64_t currentTime) {
    ++Bonuses.ServerItemsCount;
    return Bonuses.Collection.emplace_back(
        std::make_shared<CPlayerDataCityBuildingBonus>(effectId, strength, BuildingId, currentTime));
}

} // namespace tramvik
