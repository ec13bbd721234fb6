#include "menus/buildings/BuildingStatColumn.h"

#include "config/buildings/CityBuildingType.h"
#include "config/buildings/ConfigStaticCityBuildingItem.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "engine/localisation/Tr.h"
#include "engine/logging/Debug.h"
#include "menus/buildings/BuildingItemStatRow.h"
#include "platform/scene/GameObject.h"
#include "protocol/ids/BuildingReward.h"

namespace tramvik {

void CBuildingStatColumn::Show(const CConfigStaticCityBuildingItem& building, std::optional<int> currentLevel) {
    Clear();
    const CConfigStaticCityBuildingUpgradeItem& top = *building.GetUpgradeConfigForLevel(building.MaxLevel());
    if (currentLevel) {
        Add(EBuildingItemStatRow::CurrentLevel, "⭐", Format("{0}", *currentLevel));
    }
    Add(EBuildingItemStatRow::UpgradeLevels, "⏫", Format("{0}", top.Level));
    if (building.Type == ECityBuildingType::Support) {
        AddReward(top, EBuildingReward::BoostPopulation);
        AddReward(top, EBuildingReward::BoostPostalPackages);
        AddReward(top, EBuildingReward::BoostAreaRange);
    } else {
        AddReward(top, EBuildingReward::Population);
        AddVariableStat(building, top);
    }
    rows[statRowsNumber - 1]->SetLast(true);
}

void CBuildingStatColumn::Clear() {
    statRowsNumber = 0;
    for (const auto& row : rows) {
        row->Unset();
    }
}

void CBuildingStatColumn::Add(EBuildingItemStatRow id, const char* picture, std::string_view value,
                              std::string_view note) {
    rows.at(statRowsNumber++)->Set(id, picture, value, note);
}

void CBuildingStatColumn::AddReward(const CConfigStaticCityBuildingUpgradeItem& level, EBuildingReward id) {
    if (!level.HasReward(id)) {
        return;
    }
    const SBuildingRewardVisual& visual = SBuildingRewardVisual::Of(id);
    const bool isDaily = id == EBuildingReward::PostalPackage;
    Add(visual.row, visual.picture, visual.Write(level.GetReward(id).TotalValueOnLevel),
        isDaily ? Tr("BuildingDetail.Tab.IncomePerDay", CConfigStaticCityBuildings::PackageIncomeHours) : "");
}

void CBuildingStatColumn::AddVariableStat(const CConfigStaticCityBuildingItem& building,
                                          const CConfigStaticCityBuildingUpgradeItem& level) {
    for (const SBuildingUpgradeReward& reward : level.Rewards) {
        const EBuildingItemStatRow row = SBuildingRewardVisual::Of(reward.id).row;
        if (row != EBuildingItemStatRow::None && row != EBuildingItemStatRow::Population) {
            return AddReward(level, reward.id);
        }
    }
    CDebug::LogError(Format("Building {0} has no effect to list on its card.", building.Id));
}

} // namespace tramvik
