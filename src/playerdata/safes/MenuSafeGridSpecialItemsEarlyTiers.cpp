/*
 * Arms a sector handler with one fixed reward in tier 2 and another in tier 3, each at most once
 * in the life of the object. The flags start from the stored cells of the safes and are set when a
 * reward is armed, not when it is found. The handler then gives the reward out when a fitting box
 * breaks.
 */
#include "playerdata/safes/MenuSafeGridSpecialItemsEarlyTiers.h"

#include <algorithm>

#include "playerdata/safes/PlayerDataSafeTier.h"

namespace tramvik {

using SafesConfig = CConfigStaticLiveEventMiniGameSafes;

namespace {

bool HasFoundReward(const ItemList<CPlayerDataSafeTier>& safes, ERewardId reward) {
    return std::ranges::any_of(safes, [reward](const auto& safe) {
        return std::ranges::any_of(safe->Cells(), [reward](const auto& cell) { return cell->RewardId == reward; });
    });
}

CStaticCfgItemWrapper RewardItem(ERewardId reward) {
    return {{EMiniGameSafeItem::Reward, reward}, safes::ItemSize(EMiniGameSafeItem::Reward)};
}

} // namespace

CMenuSafeGridSpecialItemsEarlyTiers::CMenuSafeGridSpecialItemsEarlyTiers(const ItemList<CPlayerDataSafeTier>& safes)
    : hasTriggeredIn2ndTier(HasFoundReward(safes, SafesConfig::SpecialRewardIn2ndTier)),
      hasTriggeredIn3rdTier(HasFoundReward(safes, SafesConfig::SpecialRewardIn3rdTier)) {}

void CMenuSafeGridSpecialItemsEarlyTiers::TryManipulateHandler(CMenuSafeGridSectorHandler& sectorHandler,
                                                               SInt2 hitPosition, const CPlayerDataSafeTier& safe) {
    if (safe.Tier == 2 && !hasTriggeredIn2ndTier && IsDueIn2ndTier(sectorHandler, hitPosition, safe)) {
        sectorHandler.SetForceSpecialRewardOnAnyReveal(RewardItem(SafesConfig::SpecialRewardIn2ndTier));
        // An armed reward that was never found is in no cell, so an object built later from the
        // safes can arm it again.
        hasTriggeredIn2ndTier = true;
    } else if (safe.Tier == 3 && !hasTriggeredIn3rdTier && IsDueIn3rdTier(sectorHandler, hitPosition, safe)) {
        sectorHandler.SetForceSpecialRewardOnGoldenBoxReveal(RewardItem(SafesConfig::SpecialRewardIn3rdTier));
        hasTriggeredIn3rdTier = true;
    }
}

bool CMenuSafeGridSpecialItemsEarlyTiers::IsDueIn2ndTier(const CMenuSafeGridSectorHandler& sector, SInt2 hitPosition,
                                                         const CPlayerDataSafeTier& safe) {
    // The cells come from the tier, which does not hold the current hit yet, so the hit that makes
    // the first find cannot arm the reward.
    const bool hasFoundAnything =
        std::ranges::any_of(safe.Cells(), [](const auto& cell) { return cell->Part != EMiniGameSafeItemPart::None; });
    return hasFoundAnything && !sector.IsKeyPosition(hitPosition);
}

bool CMenuSafeGridSpecialItemsEarlyTiers::IsDueIn3rdTier(const CMenuSafeGridSectorHandler& sector, SInt2 hitPosition,
                                                         const CPlayerDataSafeTier& safe) {
    const auto stored = safe.GetCell(hitPosition);
    // A golden box without a stored record is not due, even when the hit breaks it at once.
    return sector.IsGoldenBoxHit(hitPosition) && !sector.IsKeyPosition(hitPosition) && stored &&
           safes::IsAboutToBeDestroyed(stored->SafeBox);
}

} // namespace tramvik
