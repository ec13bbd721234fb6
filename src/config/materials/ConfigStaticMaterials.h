#pragma once

#include "config/materials/ObtainingDifficultyMaterial.h"
#include "config/materials/SpecialItemType.h"
#include "protocol/ids/AdType.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/SpendMaterialSource.h"

#include <string>
#include <unordered_map>
#include <vector>

namespace tramvik {

class CConfigStaticRemoteAbTestingValues;

/// One material: a good, a special item or an evolution item.
struct CConfigStaticMaterialItem {
    EMaterialId MaterialId = EMaterialId::None;
    ERegion Region = ERegion::None;
    int UnlockLevel = 0;
    EObtainingDifficultyMaterial ObtainingDifficultyMaterial = EObtainingDifficultyMaterial::None;
    /// A site on the world map yields it. Not the same as the difficulty `Raw`: steel is raw, yet `Easy`.
    bool Raw = false;
    ESpecialItemType SpecialItemType = ESpecialItemType::None;

    std::string ToString() const;
};

/// The materials: what unlocks when, what is still fresh, and what a missing amount costs.
///
/// Seeded picks that the server repeats run over these lists, so the order of each is part of its contract.
class CConfigStaticMaterials {
public:
    using Rows = std::vector<const CConfigStaticMaterialItem*>;

    static constexpr int OpenLevelFasteners = 7;
    static constexpr int MaxShownLockedMaterials = 4;
    /// A material stays fresh for its region's level span divided by this.
    static constexpr int FreshnessLevelCap = 4;
    static constexpr int MaxMaterialFreshnessLevelCap = 25;
    static constexpr int MailSackOpen = 240;
    static constexpr int WarehouseGoToMinLevel = 25;

    explicit CConfigStaticMaterials(const CConfigStaticRemoteAbTestingValues& abTesting);

    const CConfigStaticMaterialItem* GetMaterial(EMaterialId materialId) const;
    /// Sorted by region, then by id.
    const Rows& GetAllMaterialsByRegion() const { return allMaterialsOrderedByRegion; }
    Rows GetMaterialsFromRegion(ERegion region) const;
    /// Special and evolution items included; the latest region comes first.
    std::vector<EMaterialId> GetMaterialsUnlockedOnLevel(int level) const;
    std::vector<EMaterialId> GetRegularMaterialsUnlockedOnLevel(int level) const;
    /// From the easiest difficulty of the mask to the hardest, each in row order.
    Rows GetMaterialsByDifficulty(EObtainingDifficultyMaterial difficulty) const;
    Rows GetMaterialsBySpecialItemType(ESpecialItemType specialItemType) const;
    /// The special and the evolution items.
    const std::vector<EMaterialId>& GetSpecialItems() const { return specialItems; }

    static EObtainingDifficultyMaterial GetLowerDifficulty(EObtainingDifficultyMaterial currentDifficulty);
    static EObtainingDifficultyMaterial GetRandomDifficulty();
    static bool IsMailMaterial(EMaterialId materialId);
    static ESpendMaterialSource GetMaterialSpendSource(EAdType adType);

    /// Whether the material is presented to the player when the site that yields it opens.
    bool IsMaterialShowcase(EMaterialId materialId) const;
    /// False for evolution items, unlike `IsMaterialSpecialItemType`.
    bool IsMaterialSpecialItem(EMaterialId materialId) const;
    bool IsMaterialEvolutionItem(EMaterialId materialId) const;
    bool IsMaterialSpecialItemType(EMaterialId materialId) const;

    /// The last player level at which the material is fresh.
    int GetFreshUnlockLevel(EMaterialId materialId, int levelsInRegion) const;
    bool IsMaterialFresh(EMaterialId materialId, int levelsInRegion, int playerLevel) const;
    /// 0.6 at the unlock level, rising to 1 at the last fresh level.
    float GetMaterialFreshnessAgainstPlayerLevel(EMaterialId materialId, int levelsInRegion, int playerLevel) const;

    /// In hard currency, for the whole amount.
    int MissingMaterialPrice(EMaterialId materialId, int materialAmount, int abTestValue, bool isDirectPurchase) const;
    /// In hard currency, for one item. Without a type, the material's own counts.
    int GetSpecialItemPrice(EMaterialId materialId, int abTestValue, bool isDirectPurchase,
                            ESpecialItemType specialItemType = ESpecialItemType::None) const;

private:
    static std::vector<CConfigStaticMaterialItem> MakeRows();
    const CConfigStaticMaterialItem& Require(EMaterialId materialId) const;
    static float PriceOfTenUnits(const CConfigStaticMaterialItem& material);

    const CConfigStaticRemoteAbTestingValues& abTestingValues;
    std::vector<CConfigStaticMaterialItem> materials;
    Rows allMaterialsOrderedByRegion;
    std::unordered_map<EMaterialId, const CConfigStaticMaterialItem*> allMaterialsById;
    std::vector<EMaterialId> specialItems;
};

} // namespace tramvik
