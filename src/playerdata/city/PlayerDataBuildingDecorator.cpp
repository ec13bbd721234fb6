#include "playerdata/city/PlayerDataBuildingDecorator.h"

#include <algorithm>
#include <utility>

#include "config/ConfigStatic.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "core/root/BaseGameShortcut.h"
#include "playerdata/city/PlayerDataCityBuilding.h"
#include "playerdata/city/PlayerDataCityManager.h"

namespace tramvik {

CPlayerDataBuildingDecorator::CPlayerDataBuildingDecorator(std::shared_ptr<CPlayerDataCityBuilding> building,
                                                           CTimer& upgradeTimer, CPlayerDataCityManager& cityManager)
    : Building(std::move(building)), LevelToClaim(Level()), timer(upgradeTimer), manager(cityManager),
      serverCfg(CConfigStatic::CityBuildings().RequireBuilding(Id())) {
    TryStartUpgrade();
}

int CPlayerDataBuildingDecorator::Uid() const {
    return Building->BuildingId;
}

ECityBuildingId CPlayerDataBuildingDecorator::Id() const {
    return Building->CityBuildingId;
}

ECityBuildingType CPlayerDataBuildingDecorator::Type() const {
    return serverCfg.Type;
}

int CPlayerDataBuildingDecorator::Level() const {
    return Building->Level.LocalValue;
}

int CPlayerDataBuildingDecorator::GetRewardValue(EBuildingReward reward) const {
    return CConfigStatic::CityBuildings().GetRewardTotal(Id(), Level(), reward);
}

bool CPlayerDataBuildingDecorator::HasReward(EBuildingReward reward) const {
    const auto* level = serverCfg.GetUpgradeConfigForLevel(Level());
    return level && level->HasReward(reward);
}

std::int64_t CPlayerDataBuildingDecorator::UpgradeCompleteTime() const {
    return Building->UpgradeCompleteTime.LocalValue.value_or(0);
}

bool CPlayerDataBuildingDecorator::IsUpgradeRunning() const {
    return BuildingUpgradeSecondsLeft() > 0 || runningTimer != TimerId::None;
}

bool CPlayerDataBuildingDecorator::IsReadyForLevelUp() const {
    return Level() < LevelToClaim || (UpgradeCompleteTime() > 0 && BuildingUpgradeSecondsLeft() < 0);
}

bool CPlayerDataBuildingDecorator::CanBeUpgraded() const {
    return !IsUpgradeRunning() && !IsReadyForLevelUp() && IsConnectedToHighway() &&
           !manager->IsMaxBuilderLimitReached() && !IsMaxedOut();
}

bool CPlayerDataBuildingDecorator::IsConnectedToHighway() const {
    return Type() == ECityBuildingType::Vehicle || Building->IsConnectedToHighway.LocalValue;
}

bool CPlayerDataBuildingDecorator::IsMaxedOut() const {
    return Level() >= serverCfg.MaxLevel();
}

bool CPlayerDataBuildingDecorator::IsInStash() const {
    return Building->IsInStash.LocalValue;
}

std::int64_t CPlayerDataBuildingDecorator::BuildingUpgradeSecondsLeft() const {
    return UpgradeCompleteTime() - CBaseGameShortcut::EpochTime();
}

int CPlayerDataBuildingDecorator::ActiveLevelOnFrontend() const {
    return Level() + (IsUpgradeRunning() || IsReadyForLevelUp() ? 2 : 1);
}

Vec3 CPlayerDataBuildingDecorator::CenteredPos() const {
    const SInt2 cell = Type() == ECityBuildingType::Vehicle
                           ? CConfigStaticCityBuildings::GetVehicleBuildingPosition(Id())
                           : Building->Position2D.LocalValue + SInt2{serverCfg.Size.x / 2, serverCfg.Size.y / 2};
    return {static_cast<float>(cell.x), 0.0f, static_cast<float>(cell.y)};
}

void CPlayerDataBuildingDecorator::TryStartUpgrade() {
    if (!Building->UpgradeCompleteTime.LocalValue) {
        return;
    }
    if (const std::int64_t secondsLeft = BuildingUpgradeSecondsLeft(); secondsLeft > 0) {
        StartUpgrade(static_cast<int>(secondsLeft));
    } else {
        LevelToClaim = Level() + 1;
    }
}

void CPlayerDataBuildingDecorator::StartUpgrade(int durationInSecs) {
    StopTimer();
    Building->UpgradeCompleteTime.LocalValue = CBaseGameShortcut::EpochTime() + std::max(durationInSecs, 0);
    if (durationInSecs > 0) {
        runningTimer = timer->AddTimer(Bind(this, &CPlayerDataBuildingDecorator::FinishUpgrade),
                                       static_cast<float>(durationInSecs), false);
        OnUpgradeStatusChanged.Invoke(*this);
    } else {
        FinishUpgrade();
    }
}

void CPlayerDataBuildingDecorator::StopTimer() {
    timer->StopTimer(std::exchange(runningTimer, TimerId::None));
}

void CPlayerDataBuildingDecorator::FinishUpgrade() {
    StopTimer();
    LevelToClaim = Level() + 1;
    OnUpgradeStatusChanged.Invoke(*this);
}

void CPlayerDataBuildingDecorator::DoLevelUp() {
    // The server's clock can be ahead of the timer, which must not grant a second level afterwards.
    StopTimer();
    LevelToClaim = ++Building->Level.LocalValue;
    Building->UpgradeCompleteTime.LocalValue.reset();
    Building->PlayerLevelWhileBuildingUpgradeBecomesAvailable.LocalValue = manager->CurrentPlayerLevel();
}

void CPlayerDataBuildingDecorator::Dispose() {
    OnUpgradeStatusChanged.RemoveAllListeners();
}

} // namespace tramvik
