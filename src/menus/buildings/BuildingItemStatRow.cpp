#include "menus/buildings/BuildingItemStatRow.h"

#include "art/kit/Icons.h"
#include "config/buildings/CityBuildingType.h"
#include "config/buildings/ConfigStaticCityBuildingItem.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "engine/localisation/Tr.h"
#include "engine/logging/Debug.h"
#include "platform/canvas/Image.h"
#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"

#include <algorithm>

namespace tramvik {

const SBuildingRewardVisual& SBuildingRewardVisual::Of(EBuildingReward id) {
    using Reward = EBuildingReward;
    using Row = EBuildingItemStatRow;
    // clang-format off
    static constexpr SBuildingRewardVisual Visuals[] = {
        // reward                            row                            picture postfix
        {Reward::None,                       Row::None,                     "✨"},
        {Reward::Population,                 Row::Population,               "👥"},
        {Reward::TaxRate,                    Row::None,                     "🪙",   "%"},
        {Reward::Level,                      Row::None,                     "⭐"},
        {Reward::PostalPackageCapacity,      Row::None,                     "📦"},
        {Reward::PostalPackage,              Row::Mail,                     "✉️"},
        {Reward::MaxVehiclesInAction,        Row::None,                     "🚚"},
        {Reward::BoostAreaRange,             Row::Area,                     "📐"},
        {Reward::BoostPopulation,            Row::PopulationBoost,          "👥",   "%"},
        {Reward::BoostPostalPackages,        Row::MailBoost,                "📬",   "%"},
        {Reward::MaxBuildingsInConstruction, Row::BuildingsInConstruction,  "👷"},
        {Reward::PollutionDecrease,          Row::PollutionDecrease,        "♻️",   "%"},
        {Reward::EvolutionProductionSpeed,   Row::EvolutionProductionSpeed, "🔧",   "%"},
    };
    // clang-format on
    const auto found = std::ranges::find(Visuals, id, &SBuildingRewardVisual::reward);
    if (found == std::end(Visuals)) {
        CDebug::LogError(Format("Config pro {0} nenalezen", id));
        return Visuals[0];
    }
    return *found;
}

std::string SBuildingRewardVisual::Write(int value) const {
    return reward == EBuildingReward::BoostAreaRange ? Format("{0}x{1}", value, value)
                                                     : Format("{0}{1}", value, postfix);
}

void CBuildingItemStatRow::Set(EBuildingItemStatRow id, const char* picture, std::string_view primaryValue,
                               std::string_view secondaryValue) {
    Object().SetActive(true);
    Object().SetName(Format("{0}", id));
    icon->SetSprite(IconSprite(std::string_view(picture)));
    caption->SetText(Tr(Format("BuildingsMenu.Stat.{0}", id)));
    primary->SetText(primaryValue);
    secondary->SetText(secondaryValue);
    secondary->Object().SetActive(!secondaryValue.empty());
    SetLast(false);
}

void CBuildingItemStatRow::SetLast(bool isLast) {
    divider->SetActive(!isLast);
}

void CBuildingItemStatRow::Unset() {
    Object().SetActive(false);
}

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
