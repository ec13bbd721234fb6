#pragma once

#include "config/minigames/ConfigStaticLiveEventMiniGameBase.h"
#include "config/minigames/MiniGameSafeRules.h"

#include <optional>
#include <span>
#include <string>

namespace tramvik {

/// Something that lies under the boxes of a safe.
struct CSafeTierItem {
    EMiniGameSafeItem Id = EMiniGameSafeItem::None;
    /// `None` for keys and bombs.
    ERewardId Reward = ERewardId::None;

    std::string ToString() const;
};

struct CSafeTierItemWeighted : CSafeTierItem {
    int Weight = 0;
};

struct SMiniGameSafeBoxesPerTier {
    EMiniGameSafeBoxType Type = EMiniGameSafeBoxType::None;
    int Amount = 0;
};

/// The chance, in percent, that a hit misses the keys: where it starts, and how a find and a miss move it.
struct CConfigStaticSafeMissChance {
    int BaseChance = 0;
    int OnHitIncrease = 0;
    int OnMissDecrease = 0;
};

/// One safe. Every cell without a special box has a wooden one.
struct CConfigStaticSafe {
    SGrid2 Size;
    std::vector<CSafeTierItem> Keys;
    std::span<const CSafeTierItemWeighted> SpecialItems;
    std::vector<SMiniGameSafeBoxesPerTier> Boxes;
    CConfigStaticSafeMissChance MissChance{30, 50, 20};

    /// The parts that must be found to open it.
    int KeyPartsCount() const;
    /// The keys, then the special items.
    std::vector<CSafeTierItem> GetAllItems() const;
};

/// The safes game: twenty safes, each opened by finding all its keys under a grid of boxes.
class CConfigStaticLiveEventMiniGameSafes final : public CConfigStaticLiveEventMiniGameBase {
public:
    static constexpr int TotalSafeTiers = 20;
    static constexpr int TutorialSeed = 2698555;
    /// In percent.
    static constexpr int ChanceToRollSpecialItem = 20;
    static constexpr int MissChanceOverrideForGoldenBox = 100;
    static constexpr ERewardId SpecialRewardIn2ndTier = ERewardId::MiniGameSafesSpecialReward2ndTier;
    /// It lies under the tier's golden box.
    static constexpr ERewardId SpecialRewardIn3rdTier = ERewardId::MiniGameSafesSpecialReward3rdTier;
    static constexpr int BoosterLightningMaxTargets = 5;
    /// Set it to lay out every safe from one seed while designing.
    static constexpr std::optional<int> EditorOverrideSeed{};

    explicit CConfigStaticLiveEventMiniGameSafes(std::vector<ERewardId> rewards);

    /// Tiers count from 1. Any other gives a safe without size, items or boxes, and with the usual miss chance.
    const CConfigStaticSafe& GetSafe(int tier) const;
    int GetMaxKeysCountAcrossAllSafes() const;

private:
    static std::vector<CConfigStaticSafe> MakeRows();

    std::vector<CConfigStaticSafe> tiers;
    CConfigStaticSafe noSafe;
};

} // namespace tramvik
