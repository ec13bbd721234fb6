#include "city/builder/BuildingRangeManager.h"

#include "art/city/CityModels.h"
#include "art/models/Palette.h"
#include "city/builder/BuildingBuilder.h"
#include "city/builder/BuildingHammer.h"
#include "city/buildings/CityBuildingBase.h"
#include "city/buildings/CityBuildingManager.h"
#include "city/landscape/CityLooks.h"
#include "config/ConfigStatic.h"
#include "config/buildings/CityBuildingType.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "core/assets/PoolHolder.h"
#include "platform/render/MeshRenderer.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Time.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "protocol/ids/BuildingReward.h"

namespace tramvik {

namespace {

int RewardOf(const CCityBuildingBase& building, EBuildingReward reward) {
    return CConfigStatic::CityBuildings().GetRewardTotal(building.BuildingId(), building.Level(), reward);
}

bool IsSupport(ECityBuildingId id) {
    return CConfigStatic::CityBuildings().RequireBuilding(id).Type == ECityBuildingType::Support;
}

bool IsInRangeOf(const CCityBuildingBase& support, const CCityBuildingBase& target) {
    const int cells = RewardOf(support, EBuildingReward::BoostAreaRange);
    const SInt2 margin{cells, cells};
    return CPlayerDataCityManager::IsCollision(support.GridPosition() - margin, support.Size() + margin + margin,
                                               target.GridPosition(), target.Size());
}

} // namespace

CBuildingRange& CBuildingRange::Build(GameObject& root) {
    root.Add<MeshRenderer>(nullptr, cityLooks::Overlay());
    return root.Add<CBuildingRange>();
}

void CBuildingRange::SetBuilding(const CCityBuildingBase& support) {
    const int margins = 2 * RewardOf(support, EBuildingReward::BoostAreaRange);
    const SInt2 size = support.SizeStatic() + SInt2{margins, margins};
    building = support;
    Object().Get<MeshRenderer>().SetMesh(cityModels::Area({size.x, size.y}, palette::Blue));
}

void CBuildingRange::Release() {
    building.Reset();
    Object().Get<MeshRenderer>().SetMesh(nullptr);
}

void CBuildingRange::LateUpdate() {
    if (building) {
        GetTransform().SetPositionAndRotation(building->CenterPosition() * Vec3(1, 0, 1),
                                              building->GetTransform().Rotation());
    }
}

CBuildingRangeManager& CBuildingRangeManager::Build(GameObject& root) {
    auto& manager = root.Add<CBuildingRangeManager>();
    manager.activeRange = CBuildingRange::Build(root.CreateChild("Range"));
    return manager;
}

void CBuildingRangeManager::Construct(CCityBuildingManager& buildings) {
    buildingManager = buildings;
}

bool CBuildingRangeManager::IsAffectedBuildingHighlightAvailable(ECityBuildingId id) {
    const auto& first = *CConfigStatic::CityBuildings().RequireBuilding(id).GetUpgradeConfigForLevel(1);
    return IsSupport(id) || first.HasReward(EBuildingReward::Population) ||
           first.HasReward(EBuildingReward::PostalPackage);
}

void CBuildingRangeManager::InitData() {
    CCityBuildingBase& building = *buildingBuilder->ActiveRequest().Building;
    if (!IsAffectedBuildingHighlightAvailable(building.BuildingId())) {
        return;
    }
    activeBuilding = building;
    time = CollisionTick;
    if (IsSupport(building.BuildingId())) {
        activeRange->SetBuilding(building);
    }
}

void CBuildingRangeManager::ChangeState(EBuildBuildingState state) {
    if (state != EBuildBuildingState::Edit) {
        Release();
    }
}

void CBuildingRangeManager::Release() {
    activeRange->Release();
    for (const auto& [cell, outline] : std::exchange(collisions, {})) {
        outline->Return();
    }
    activeBuilding.Reset();
}

void CBuildingRangeManager::UpdateComponent() {
    if (!activeBuilding) {
        return;
    }
    time += Time::Delta();
    if (time > CollisionTick) {
        time = 0;
        IsSupport(activeBuilding->BuildingId()) ? ProcessSupport() : ProcessEconomy();
    }
}

void CBuildingRangeManager::SetOutline(CCityBuildingBase& building, bool isShown) {
    const auto outline = collisions.GetOr(building.GridPosition());
    if (isShown && !outline) {
        collisions.Set(building.GridPosition(), CBuildingOutline::Take(EPoolOthers::BuildingOutline, building));
    } else if (!isShown && outline) {
        outline->Return();
        collisions.Remove(building.GridPosition());
    }
}

void CBuildingRangeManager::ProcessSupport() {
    std::vector<SBuildingOnLevel> boosted;
    for (const auto& [cell, building] : buildingManager->GetBuildings()) {
        const bool profits =
            IsInRangeOf(*activeBuilding, *building) && (RewardOf(*building, EBuildingReward::Population) != 0 ||
                                                        RewardOf(*building, EBuildingReward::PostalPackage) != 0);
        SetOutline(*building, profits);
        if (profits && activeBuilding->IsConnectedToHighway()) {
            boosted.push_back({building->BuildingId(), building->Level()});
        }
    }
    const SBuildingOnLevel support{activeBuilding->BuildingId(), activeBuilding->Level()};
    const auto& table = CConfigStatic::CityBuildings();
    IBuildBuildingMenu& menu = buildingBuilder->Menu();
    menu.UpdateInfo(EBuildingReward::Population, 0, table.GetSupportBuildingBonusPopulation(support, boosted),
                    ECityBuildingType::Support);
    menu.UpdateInfo(EBuildingReward::PostalPackage, 0, table.GetSupportBuildingBonusPackages(support, boosted),
                    ECityBuildingType::Support);
}

void CBuildingRangeManager::ProcessEconomy() {
    for (const auto& [cell, building] : buildingManager->GetBuildings()) {
        SetOutline(*building, IsSupport(building->BuildingId()) && building->IsConnectedToHighway() &&
                                  IsInRangeOf(*building, *activeBuilding));
    }
    for (const EBuildingReward boost : CConfigStaticCityBuildings::AllBoosts) {
        int percent = 0;
        for (const auto& [cell, outline] : collisions) {
            percent += RewardOf(*outline->Building, boost);
        }
        const EBuildingReward reward = CConfigStaticCityBuildings::GetBoostBaseEffect(boost);
        const int own = activeBuilding->IsConnectedToHighway() ? RewardOf(*activeBuilding, reward) : 0;
        buildingBuilder->Menu().UpdateInfo(reward, own, own * percent / 100, ECityBuildingType::Economy);
    }
}

} // namespace tramvik
