#pragma once

#include "menus/buildings/BuildingItemStatRow.h"
#include "platform/canvas/UiComponent.h"
#include "protocol/ids/BuildingReward.h"

namespace tramvik {

class CBuildingItemStatRow;
class GameObject;
struct CConfigStaticCityBuildingItem;
struct CConfigStaticCityBuildingUpgradeItem;

/// The statistics of a building at its highest level, as the catalogue's cards and the close-up list them.
class CBuildingStatColumn final : public UiComponent {
public:
    static CBuildingStatColumn& Build(GameObject& root);

    /// A stashed building's `currentLevel` heads the list.
    void Show(const CConfigStaticCityBuildingItem& building, std::optional<int> currentLevel = {});
    void Clear();

private:
    void Add(EBuildingItemStatRow id, const char* picture, std::string_view value, std::string_view note = {});
    void AddReward(const CConfigStaticCityBuildingUpgradeItem& level, EBuildingReward id);
    void AddVariableStat(const CConfigStaticCityBuildingItem& building,
                         const CConfigStaticCityBuildingUpgradeItem& level);

    std::vector<Ref<CBuildingItemStatRow>> rows;
    size_t statRowsNumber = 0;
};

} // namespace tramvik
