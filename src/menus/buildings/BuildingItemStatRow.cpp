#include "menus/buildings/BuildingItemStatRow.h"

#include "art/kit/Icons.h"
#include "engine/localisation/Tr.h"
#include "engine/logging/Debug.h"
#include "platform/canvas/Image.h"
#include "platform/text/Label.h"
#include "protocol/ids/BuildingReward.h"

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
        CDebug::LogError(Format("The building effect {0} has no icon; using the first one", id));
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

} // namespace tramvik
