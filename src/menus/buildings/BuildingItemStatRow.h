#pragma once

#include "platform/canvas/UiComponent.h"
#include "protocol/ids/BuildingReward.h"

namespace tramvik {

class GameObject;
class Image;
class Label;

// clang-format off
TRAMVIK_ENUM(EBuildingItemStatRow, int,
    None = 0,
    CurrentLevel = 1,
    Population = 2,
    BuildingsInConstruction = 3,
    Mail = 4,
    PopulationBoost = 5,
    MailBoost = 6,
    Area = 7,
    PollutionDecrease = 8,
    EvolutionProductionSpeed = 9,
    UpgradeLevels = 10)

// clang-format on

/// How one effect of a building is shown.
struct SBuildingRewardVisual {
    static const SBuildingRewardVisual& Of(EBuildingReward id);

    /// "12", "35%", or an area's "3x3".
    std::string Write(int value) const;

    EBuildingReward reward;
    EBuildingItemStatRow row;
    const char* picture;
    const char* postfix = "";
};

/// One line of a building's statistics.
class CBuildingItemStatRow final : public UiComponent {
public:
    static CBuildingItemStatRow& Build(GameObject& root);

    void Set(EBuildingItemStatRow id, const char* picture, std::string_view primaryValue,
             std::string_view secondaryValue);
    void SetLast(bool isLast);
    void Unset();

private:
    Ref<Image> icon;
    Ref<Label> caption;
    Ref<Label> primary;
    Ref<Label> secondary;
    Ref<GameObject> divider;
};

} // namespace tramvik
