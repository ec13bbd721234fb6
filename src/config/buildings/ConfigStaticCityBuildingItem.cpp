#include "config/buildings/ConfigStaticCityBuildingItem.h"

#include "config/TableLookup.h"
#include "platform/base/Lists.h"

namespace tramvik {

SBuildingUpgradeReward CConfigStaticCityBuildingUpgradeItem::GetReward(EBuildingReward id) const {
    const auto* reward = FindRow(Rewards, &SBuildingUpgradeReward::id, id);
    return reward ? *reward : SBuildingUpgradeReward();
}

bool CConfigStaticCityBuildingUpgradeItem::HasReward(EBuildingReward id) const {
    return FindRow(Rewards, &SBuildingUpgradeReward::id, id) != nullptr;
}

const CConfigStaticCityBuildingUpgradeItem* CConfigStaticCityBuildingItem::GetUpgradeConfigForLevel(int level) const {
    return level >= 1 && level <= MaxLevel() ? &BuildingUpgradeItems[level - 1] : nullptr;
}

int CConfigStaticCityBuildingItem::MaxLevel() const {
    return CountOf(BuildingUpgradeItems);
}

int CConfigStaticCityBuildingItem::BasePopulation() const {
    const auto* first = GetUpgradeConfigForLevel(1);
    return first ? first->GetReward(EBuildingReward::Population).TotalValueOnLevel : 0;
}

EBuildingVisual CConfigStaticCityBuildingItem::GetBuildingVisualForLevel(int level) const {
    EBuildingVisual visual = EBuildingVisual::None;
    for (const CConfigStaticCityBuildingUpgradeItem& entry : BuildingUpgradeItems) {
        if (entry.Level <= level && entry.Visual != EBuildingVisual::None) {
            visual = entry.Visual;
        }
    }
    return visual;
}

SInt2 CConfigStaticCityBuildingItem::GetBuildingSize(EBuildingRotation rotation) const {
    const bool turned = rotation == EBuildingRotation::_90 || rotation == EBuildingRotation::_270;
    return turned ? SInt2{Size.y, Size.x} : Size;
}

} // namespace tramvik
