/*
 * Builds the grid in three steps: the keys divide it into sectors, the special boxes are spread
 * over the finished sectors, and then the cells roll for special items. The order matters, because
 * a cut sector hands over no boxes and the items depend on where the golden boxes lie. The first
 * two steps draw from the shared generator, so one draw more or less changes all that follows.
 */
#include "config/minigames/safes/MenuSafeGridGenerator.h"

#include <algorithm>

#include "config/minigames/safes/MenuSafeGridSpecialItemsProvider.h"
#include "config/minigames/safes/SafeGridGeometry.h"
#include "platform/base/Lists.h"

namespace tramvik {

bool CMenuSafeGridGenerator::Generate(const CConfigStaticSafe& safe, std::uint32_t seed) {
    NumberGenerator.SetSeed(seed);
    specialItems.Clear();
    // After a failure the sectors of the last attempt are still there, so the caller has to heed
    // the result.
    if (!GenerateSectors(safe)) {
        return false;
    }
    GenerateBoxes(safe.Boxes);
    GenerateSpecialItems(safe);
    return true;
}

EMiniGameSafeBoxType CMenuSafeGridGenerator::BoxTypeAt(SInt2 position) const {
    for (const CKeySector& sector : sectors) {
        if (const SSectorBox* special = sector.GetSpecialBoxAtPosition(position)) {
            return special->Type;
        }
    }
    // Wooden boxes are not stored: a position without a special box counts as wooden, even outside
    // the grid.
    return EMiniGameSafeBoxType::Wooden;
}

bool CMenuSafeGridGenerator::GenerateSectors(const CConfigStaticSafe& safe) {
    for (int attempt = 1;; ++attempt) {
        // A failed attempt leaves the grid partly cut, so the next starts again from a single
        // sector.
        sectors.assign(1, CKeySector(0, {0, 0}, safe.Size));
        if (GenerateKeys(safe.Keys)) {
            return true;
        }
        if (attempt == MaxAttemptsToGenerateMiniGame) {
            return false;
        }
        // The next seed comes from where the failed attempt stopped, so the outcome still depends
        // on the first seed alone.
        NumberGenerator.SetSeed(NumberGenerator.State() + 1);
    }
}

bool CMenuSafeGridGenerator::GenerateKeys(const std::vector<CSafeTierItem>& keys) {
    return CountOf(keys) <= MaxAttemptsToGenerateAllSectors &&
           std::ranges::all_of(keys, [this](CSafeTierItem key) { return PlaceKey({key, safes::ItemSize(key.Id)}); });
}

bool CMenuSafeGridGenerator::PlaceKey(const CStaticCfgItemWrapper& key) {
    // No other sector is tried when the largest has no room; the whole attempt starts over.
    CKeySector* best = GetBestSectorToFitKey(key.Size);
    if (!best) {
        return false;
    }
    if (best->TryAssignKeyForEmptySector(key)) {
        return true;
    }
    const auto cutOff = best->TrySplitSectorAndSetKey(key, CountOf(sectors), NumberGenerator);
    if (cutOff) {
        // The new sector's number is its index, as the count was taken before this. Adding it may
        // move the sectors in memory, so `best` must not be used from here on.
        sectors.push_back(*cutOff);
    }
    return cutOff.has_value();
}

CKeySector* CMenuSafeGridGenerator::GetBestSectorToFitKey(SGrid2 keySize) {
    // Of equally large sectors the first wins. The area includes what its own key takes, so
    // passing the test below does not yet mean there is room.
    const auto largest =
        std::ranges::max_element(sectors, {}, [](const CKeySector& sector) { return sector.Size.Area(); });
    return largest->Size.Area() >= keySize.Area() ? &*largest : nullptr;
}

void CMenuSafeGridGenerator::GenerateBoxes(std::vector<SMiniGameSafeBoxesPerTier> boxes) {
    // Sorted by type, so the order in which the configuration lists the types does not change the
    // draws.
    std::ranges::stable_sort(boxes, {}, &SMiniGameSafeBoxesPerTier::Type);
    for (const auto& [type, amount] : boxes) {
        for (int i = 0; i < amount; ++i) {
            PlaceBox(type);
        }
    }
}

void CMenuSafeGridGenerator::PlaceBox(EMiniGameSafeBoxType type) {
    constexpr int MaxTries = 200;
    // The tries are limited because perhaps no sector can take the box, as with a golden one when
    // the keys fill all sectors. It is then left out.
    for (int i = 0; i < MaxTries; ++i) {
        CKeySector& sector = sectors.at(NumberGenerator.Range(sectors.size()));
        if (sector.CanAssignBox(type)) {
            sector.AssignBox(type, NumberGenerator);
            return;
        }
    }
}

void CMenuSafeGridGenerator::GenerateSpecialItems(const CConfigStaticSafe& safe) {
    // Of their own, since the hits go on from where the boxes ended.
    CSafeGridRandom random;
    random.SetSeed(~NumberGenerator.State());
    const SInt2 size = CSafeGridExtensions::ToInt2(safe.Size);
    for (SInt2 cell{0, 0}; cell.x < size.x; ++cell.x) {
        for (cell.y = 0; cell.y < size.y; ++cell.y) {
            // A cell rolls even if the key may turn out to lie there, since that is not yet
            // decided.
            const bool isGolden = BoxTypeAt(cell) == EMiniGameSafeBoxType::Golden;
            const auto item = CMenuSafeGridSpecialItemsProvider::TryRollSpecialItem(safe, isGolden, random);
            if (item) {
                specialItems.Add(cell, *item);
            }
        }
    }
}

} // namespace tramvik
