#pragma once

#include "protocol/ids/MaterialId.h"
#include "protocol/ids/TransportType.h"

#include <array>
#include <cstdint>
#include <vector>

namespace tramvik {

struct CConfigStaticMaterialItem;

/// An item that vehicles of one transport type need to reach one star count.
struct CConfigStaticEvolutionMaterial {
    EMaterialId MaterialId = EMaterialId::None;
    const CConfigStaticMaterialItem* MaterialItem = nullptr;
    int StarsCount = 0;
    ETransportType TransportType = ETransportType::None;
};

/// The evolution items, and what it takes to merge three of them into one of the next star count.
class CConfigStaticMerging {
public:
    static constexpr int MaxStarsCount = 5;
    static constexpr int ItemsRequiredToMerge = 3;
    static constexpr int FinalAmountOfItemsAfterMerge = 1;

    static constexpr std::array OneStarEvolutionItems{EMaterialId::PlaneEngine1, EMaterialId::ShipPropeller1,
                                                      EMaterialId::TrainAxle1, EMaterialId::TruckWheel1};
    static constexpr std::array TwoStarsEvolutionItems{EMaterialId::PlaneEngine2, EMaterialId::TruckWheel2,
                                                       EMaterialId::ShipPropeller2, EMaterialId::TrainAxle2};
    static constexpr std::array FiveStarsEvolutionItems{EMaterialId::PlaneEngine5, EMaterialId::ShipPropeller5,
                                                        EMaterialId::TrainAxle5, EMaterialId::TruckWheel5};
    static constexpr int TypesOfEvolutionItems = OneStarEvolutionItems.size();

    CConfigStaticMerging();

    /// In rising id order: air, sea, road and rail, each from one star to five.
    const std::vector<CConfigStaticEvolutionMaterial>& Materials() const { return materials; }
    std::vector<EMaterialId> AllEvolutionItems() const;
    const CConfigStaticEvolutionMaterial* GetConfig(EMaterialId material) const;
    /// 0 for a material that is no evolution item.
    int GetStarsCount(EMaterialId materialId) const;
    bool IsEvolutionItem(EMaterialId materialId) const;
    bool IsTwoStarsEvolutionMaterial(EMaterialId materialId) const;
    std::vector<EMaterialId> GetEvolutionMaterialsThatCanBeMerged() const;
    std::vector<EMaterialId> GetItems(int starsCount) const;
    EMaterialId GetEvolutionItemOneTierLower(EMaterialId evolutionItem) const;
    EMaterialId GetEvolutionItemOneTierHigher(EMaterialId evolutionItem) const;

    /// `stars` is the star count of the items that go in; 0 when those cannot be merged.
    int GetRequiredSoftCurrency(int stars) const;
    /// In seconds, before the workshop's speed divides it.
    std::int64_t GetMergingDuration(int stars) const;
    float GetMergingSpeedMultiplier(int workshopBuildingLevel) const;
    int GetSpeedupPrice(std::int64_t secondsLeft) const;

private:
    void AddMaterials(EMaterialId oneStarItem, ETransportType transportType);

    std::vector<CConfigStaticEvolutionMaterial> materials;
};

} // namespace tramvik
