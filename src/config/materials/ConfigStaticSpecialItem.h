#pragma once

#include "config/materials/SpecialItemType.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/Rarity.h"
#include "protocol/ids/SpecialItemSize.h"
#include "protocol/values/MinMax.h"

#include <vector>

namespace tramvik {

struct CPlayerSpecialItemRewardDto;

struct CSpecialItemMaterial {
    EMaterialId MaterialId = EMaterialId::None;
    int Count = 0;
};

/// A set of special items, as the special-item crate hands it out.
struct CSpecialItem {
    ESpecialItemSize Size = ESpecialItemSize::None;
    /// 0 in a set that the server sent.
    float DropChance = 0.0f;
    std::vector<CSpecialItemMaterial> Materials;

    static CSpecialItem FromDto(const CPlayerSpecialItemRewardDto& dto);
    /// Orders sets from the rarest to the most frequent.
    static int Comparer(const CSpecialItem& x, const CSpecialItem& y);

    /// Together with the size, this identifies the set; the order counts.
    std::vector<EMaterialId> GetMaterialIds() const;
};

struct SContractSpecialItemReward {
    ESpecialItemType SpecialItemType = ESpecialItemType::None;
    float GenerationChance = 0.0f;
};

/// The special items that a VIP contract may pay in a range of player levels.
struct CContractSpecialItemRewards {
    SMinMax LevelRange;
    SMinMax Amount;
    std::vector<SContractSpecialItemReward> ItemsToBgGenerated;

    /// `None` when the chances do not reach the draw.
    ESpecialItemType GetRandomItemType() const;
};

/// The sets of the special-item crate and the special-item rewards of VIP contracts.
class CConfigStaticSpecialItem {
public:
    static constexpr int SpecialItemPriceHard = 30;
    static constexpr int SpecialItemPriceBase = 10;
    /// In percent. These are not derived from the sets' `DropChance`.
    static constexpr int ChanceToDropLarge = 15;
    static constexpr int ChanceToDropMedium = 35;
    static constexpr int ChanceToDropSmall = 50;

    CConfigStaticSpecialItem();

    const std::vector<CSpecialItem>& GetSpecialItemCrateItems() const { return crateItems; }
    /// The sets whose size has one of the rarities.
    std::vector<const CSpecialItem*> GetSpecialItem(ERarity rarities) const;
    static ERarity GetSpecialItemRarity(ESpecialItemSize size);
    const CContractSpecialItemRewards* GetSpecialItemRewardForLevel(int level) const;

private:
    void AddCrateItems();
    void AddContractRewards();

    std::vector<CSpecialItem> crateItems;
    std::vector<CContractSpecialItemRewards> specialItemRewardsPerLevel;
};

} // namespace tramvik
