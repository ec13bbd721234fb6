/*
 * Builds the list of waste dump rewards, works out the amount of a reward, and tells whether an
 * area has had its share of waste objects. The AddReward overloads weight the list by repeating
 * entries, so an even pick from it favours those with more copies. MaxAllowedObjectsSpawned
 * measures an area's objects against the joint limit of dumps and containers and compares the
 * result with GetShare.
 */
#include "config/waste/ConfigStaticWasteDump.h"

#include "config/ConfigStatic.h"
#include "config/regions/ConfigStaticRegions.h"
#include "config/waste/ConfigStaticWasteContainer.h"
#include "engine/math/Math.h"

namespace tramvik {

int CWasteDumpRewardConfig::GetRewardValue(ERegion highestUnlockedRegion) const {
    const CConfigStaticRegions& regions = CConfigStatic::Regions();
    // Each call draws anew, so a caller that shows the amount and then grants it must keep the
    // first result.
    const int amount = RewardRange.Value();
    if (CurrencyId != ECurrency::None) {
        return regions.GetModifiedCurrency({CurrencyId, amount}, highestUnlockedRegion, false).Value;
    }
    // Rounding up keeps a small amount from vanishing: 1 at a modifier of 0.2 still gives 1.
    return CMath::CeilToInt(regions.GetRegionMaterialIncomeMod(highestUnlockedRegion) * static_cast<float>(amount));
}

bool CWasteSpawnRatio::MaxAllowedObjectsSpawned(ESpawnRatio area, int currentAmountOfSpawnedObjects,
                                                bool hasOldContinents) const {
    // The limit is 8 + 5 = 13. As a float it also keeps the division below from dropping the
    // fraction.
    constexpr float MaxObjects =
        CConfigStaticWasteDump::MaxActiveWasteDumps + CConfigStaticWasteContainer::MaxActiveWasteContainers;
    // For a share of 0.3, 3 objects give about 0.23 and leave room, while 4 give about 0.31 and
    // fill it.
    return static_cast<float>(currentAmountOfSpawnedObjects) / MaxObjects > GetShare(area, hasOldContinents);
}

float CWasteSpawnRatio::GetShare(ESpawnRatio area, bool hasOldContinents) const {
    // With shares of 0.3 and 0.5, the old continents get the remaining 0.2. Without old continents
    // that remainder goes to the city, which then has 0.5.
    switch (area) {
    case ESpawnRatio::City:
        return hasOldContinents ? CMath::Clamp01(cityShare) : 1.0f - latestShare;
    case ESpawnRatio::LatestContinent:
        return !hasOldContinents || cityShare + latestShare < 1.0f ? latestShare : 0.0f;
    case ESpawnRatio::OldContinent:
        return hasOldContinents ? CMath::Clamp01(1.0f - cityShare - latestShare) : 0.0f;
    default:
        return 0.0f;
    }
}

CConfigStaticWasteDump::CConfigStaticWasteDump() {
    using Difficulty = EObtainingDifficultyMaterial;
    constexpr int MaterialBlocks = 3;

    // clang-format off
    // reward, amount, copies
    AddReward(ECurrency::SoftCurrency,   {5, 10}, 7);
    AddReward(ECurrency::SoftCurrency,   {5, 20}, 2);
    AddReward(ECurrency::SoftCurrency,   {5, 30}, 1);
    AddReward(ECurrency::SoftKey,        {1,  5}, 2);
    AddReward(ECurrency::CommonScrew,    {1,  5}, 1);
    AddReward(ECurrency::UncommonScrew,  {1,  4}, 1);
    AddReward(ECurrency::RareScrew,      {1,  3}, 1);
    AddReward(ECurrency::EpicScrew,      {1,  2}, 1);
    AddReward(ECurrency::LegendaryScrew, {1,  1}, 1);
    // Each block adds 10 entries, so materials make up 30 of the 47 entries and currencies the
    // other 17.
    for (int block = 0; block < MaterialBlocks; ++block) {
        AddReward(Difficulty::Easy,   {5, 10}, 2);
        AddReward(Difficulty::Raw,    {5, 15}, 3);
        AddReward(Difficulty::Raw,    {5, 20}, 2);
        AddReward(Difficulty::Medium, {2,  6}, 2);
        AddReward(Difficulty::Hard,   {1,  5}, 1);
    }
    // clang-format on
}

void CConfigStaticWasteDump::AddReward(ECurrency currency, SMinMax amount, int copies) {
    rewards.insert(rewards.end(), copies, {currency, EObtainingDifficultyMaterial::None, amount});
}

void CConfigStaticWasteDump::AddReward(EObtainingDifficultyMaterial difficulty, SMinMax amount, int copies) {
    // The currency `None` is what sends GetRewardValue down the material branch.
    rewards.insert(rewards.end(), copies, {ECurrency::None, difficulty, amount});
}

} // namespace tramvik
