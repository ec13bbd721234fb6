#pragma once

#include <memory>

#include "config/minigames/safes/KeySector.h"
#include "protocol/ids/MiniGameSafeItemRotation.h"

namespace tramvik {

class CPlayerDataSafeTier;
class CSafeGridRandom;

/// One cell of a sector.
struct CMenuSafeSectorPosition {
    SInt2 GridPosition;
    /// Its box is gone.
    bool IsRevealed = false;
    EMiniGameSafeItemPart ItemPart{};
};

/// What one hit found: a part of a key, a special item, or nothing.
struct CMiniGameSafeSectorHit {
    /// Both are `None` when nothing was found.
    CSafeTierItem GetItemHitData() const;
    EMiniGameSafeItemRotation GetRotation() const;
    bool IsSpecialItemFound() const;

    int SectorUid = 0;
    SInt2 GridPosition;
    EMiniGameSafeItemPart ItemPart{};
    CStaticCfgItemWrapper StaticCfgData;
    bool IsKeyRotated = false;
    /// It completed the key.
    bool IsLastFoundKeyPart = false;
};

/// Whether a hit breaks a box. The boosters and the bombs break any.
enum class EBoxHit { Damages, Breaks };

/// Where the key of one sector lies, as far as the hits have settled it.
class CMenuSafeGridSectorHandler {
public:
    /// Takes up what the tier has stored.
    CMenuSafeGridSectorHandler(CKeySector laidOut, std::shared_ptr<const CPlayerDataSafeTier> tier);

    const CKeySector& Sector() const { return sector; }
    /// Column by column, each from the top down.
    const std::vector<CMenuSafeSectorPosition>& AllPositions() const { return allPositions; }
    /// Null outside the sector.
    CMenuSafeSectorPosition* FindPosition(SInt2 cell);

    bool IsAnyKeyPartVisible() const { return !keyParts.empty(); }
    bool IsKeyCompletelyRevealed() const { return keyParts.size() == sector.AssignedKey.Size.Area(); }
    bool IsKeyPartPositionRevealed(SInt2 cell) const;
    bool TryIsKeyRotated() const { return IsAnyKeyPartVisible() && isKeyRotated; }

    /// By one more hit of the hammer.
    bool IsBoxAboutToBeDestroyed(SInt2 cell) const;
    bool IsGoldenBoxHit(SInt2 cell) const;
    /// The key lies there, or has no room elsewhere.
    bool IsKeyPosition(SInt2 cell) const;
    /// Whether the key would still fit if this cell held no part of it.
    bool TryFindEnoughSpaceToMiss(SInt2 cell) const;

    /// Puts a reward under the next box of the sector that breaks.
    void SetForceSpecialRewardOnAnyReveal(const CStaticCfgItemWrapper& reward);
    void SetForceSpecialRewardOnGoldenBoxReveal(const CStaticCfgItemWrapper& reward);

    CMiniGameSafeSectorHit HitPosition(CMenuSafeSectorPosition& position, EBoxHit strength, int chanceToMiss,
                                       CSafeGridRandom& random);

private:
    enum class EForcedReward { None, UnderAnyBox, UnderGoldenBox };

    void SetPositions();
    CMiniGameSafeSectorHit TryHitFirstItemPart(CMenuSafeSectorPosition& position, EBoxHit strength, int chanceToMiss,
                                               CSafeGridRandom& random);
    bool ShouldPlayerMiss(SInt2 cell, int chanceToMiss, CSafeGridRandom& random) const;
    EMiniGameSafeItemPart GetFirstItemPartOnCannotMiss(SInt2 cell, CSafeGridRandom& random);
    CMiniGameSafeSectorHit HitPositionOnAnyItemPartVisible(CMenuSafeSectorPosition& position, EBoxHit strength);
    EMiniGameSafeItemPart CalculateItemPartOnOtherItemPartVisible(SInt2 cell) const;

    void SetKeyRotation(bool rotated);
    void AddKeyPart(CMenuSafeSectorPosition& position, EMiniGameSafeItemPart part);
    std::vector<SInt2> GetRevealedPositions() const;
    bool IsRewardForcedUnder(SInt2 cell) const;
    CMiniGameSafeSectorHit TakeForcedReward(CMenuSafeSectorPosition& position);
    CMiniGameSafeSectorHit KeyPartHit(const CMenuSafeSectorPosition& position) const;

    CKeySector sector;
    std::shared_ptr<const CPlayerDataSafeTier> playerData;
    std::vector<CMenuSafeSectorPosition> allPositions;
    /// The cells of the key that were found, oldest first.
    std::vector<SInt2> keyParts;
    bool isKeyRotated = false;
    /// Known once a part is visible.
    SInt2 keyOrigin;
    EForcedReward forcedReward = EForcedReward::None;
    CStaticCfgItemWrapper forcedSpecialReward;
};

} // namespace tramvik
