#pragma once

#include "config/minigames/safes/KeySector.h"
#include "config/minigames/safes/SafeGridRandom.h"
#include "platform/base/OrderedMap.h"

namespace tramvik {

/// Lays out the grid of a safe: a sector for each key, with the special boxes among them, and the special items that
/// lie where no key turns out to be. The same seed always gives the same grid, on which the server relies.
class CMenuSafeGridGenerator {
public:
    static constexpr int MaxAttemptsToGenerateMiniGame = 10;
    static constexpr int MaxAttemptsToGenerateAllSectors = 25;

    /// False for the rare seed from which the keys never fit.
    bool Generate(const CConfigStaticSafe& safe, std::uint32_t seed);

    const std::vector<CKeySector>& Sectors() const { return sectors; }
    EMiniGameSafeBoxType BoxTypeAt(SInt2 position) const;
    /// Empty when there is none.
    CStaticCfgItemWrapper SpecialItemAt(SInt2 position) const { return specialItems.GetOr(position); }

    /// It goes on to decide where the hits find the keys.
    CSafeGridRandom NumberGenerator;

private:
    bool GenerateSectors(const CConfigStaticSafe& safe);
    bool GenerateKeys(const std::vector<CSafeTierItem>& keys);
    bool PlaceKey(const CStaticCfgItemWrapper& key);
    CKeySector* GetBestSectorToFitKey(SGrid2 keySize);
    void GenerateBoxes(std::vector<SMiniGameSafeBoxesPerTier> boxes);
    void PlaceBox(EMiniGameSafeBoxType type);
    void GenerateSpecialItems(const CConfigStaticSafe& safe);

    std::vector<CKeySector> sectors;
    OrderedMap<SInt2, CStaticCfgItemWrapper> specialItems;
};

} // namespace tramvik
