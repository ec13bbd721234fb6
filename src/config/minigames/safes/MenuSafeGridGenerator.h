#pragma once

#include "config/minigames/safes/KeySector.h"
#include "config/minigames/safes/SafeGridRandom.h"

namespace tramvik {

/// Lays out the grid of a safe: a sector for each key, with the special boxes among them. The same seed always gives
/// the same grid, on which the cells that the server stores rely.
class CMenuSafeGridGenerator {
public:
    static constexpr int MaxAttemptsToGenerateMiniGame = 10;
    static constexpr int MaxAttemptsToGenerateAllSectors = 25;

    /// False for the rare seed from which the keys never fit.
    bool Generate(const CConfigStaticSafe& safe, std::uint32_t seed);

    const std::vector<CKeySector>& Sectors() const { return sectors; }

    /// It goes on to decide what the hits find.
    CSafeGridRandom NumberGenerator;

private:
    bool GenerateSectors(const CConfigStaticSafe& safe);
    bool GenerateKeys(const std::vector<CSafeTierItem>& keys);
    bool PlaceKey(const CStaticCfgItemWrapper& key);
    CKeySector* GetBestSectorToFitKey(SGrid2 keySize);
    void GenerateBoxes(std::vector<SMiniGameSafeBoxesPerTier> boxes);
    void PlaceBox(EMiniGameSafeBoxType type);

    std::vector<CKeySector> sectors;
};

} // namespace tramvik
