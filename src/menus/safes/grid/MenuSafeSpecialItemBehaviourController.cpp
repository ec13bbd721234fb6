/*
 * Carries out a tap on a special item. Process looks up what lies on the cell and hands the action
 * to PlayAd, together with the matching video source. When that action runs, it first calls the
 * caller's callback, which locks the item, and then claims the reward or sets off the bomb. Both
 * ways send a request to the player's data before they change the grid.
 */
#include "menus/safes/grid/MenuSafeSpecialItemBehaviourController.h"

#include "config/minigames/safes/SafeGridGeometry.h"
#include "menus/liveevent/minigame/MiniGameBombAnimation.h"
#include "menus/safes/MenuLiveEventMiniGameSafes.h"
#include "menus/safes/grid/MenuSafeGrid.h"
#include "playerdata/safes/MenuSafeLogger.h"
#include "playerdata/safes/PlayerDataLiveEventsManagerSafes.h"
#include "services/ads/RewardedVideoSource.h"

namespace tramvik {

CMenuSafeSpecialItemBehaviourController::CMenuSafeSpecialItemBehaviourController(CMenuLiveEventMiniGameSafes& tab)
    : parent(tab) {}

void CMenuSafeSpecialItemBehaviourController::Process(SInt2 itemPosition, RectTransform& particleSource,
                                                      const Action<>& onActionSuccess) {
    const CSafeTierItem item = parent->PlayerDataSafes().GetStaticDataFromPosition(itemPosition).Item;
    const bool isReward = item.Reward != ERewardId::None;
    // Checked before PlayAd, so that no video is spent on an item that could do nothing.
    if (!isReward && item.Id != EMiniGameSafeItem::Bomb) {
        throw CMenuSafeLogger::GetException("A find in the safe is neither a reward nor a bomb",
                                            parent->Locator().Random());
    }
    const auto act = [this, itemPosition, isReward, source = Ref(particleSource), onActionSuccess] {
        onActionSuccess();
        if (isReward) {
            ClaimReward(itemPosition, *source);
        } else {
            ExplodeBomb(itemPosition, *source);
        }
    };
    parent->PlayAd(Bind(this, act),
                   isReward ? ERewardedVideoSource::MiniGameSafesMiniReward : ERewardedVideoSource::MiniGameSafesBomb,
                   particleSource);
}

void CMenuSafeSpecialItemBehaviourController::ClaimReward(SInt2 rewardPosition, RectTransform& particleSource) {
    parent->PlayerDataSafes().RequestClaimRewardSpecial(rewardPosition, &particleSource);
    parent->Grid().FadeOutSpecialItem(rewardPosition);
}

// Breaks the neighbouring boxes that still stand, whatever hits they had left. With five
// neighbours of which two are open, three are discovered and broken.
void CMenuSafeSpecialItemBehaviourController::ExplodeBomb(SInt2 bombPosition, const RectTransform& bomb) {
    CMenuSafeGridPositionLocator& locator = parent->Locator();
    std::vector<SSafeDiscovery> broken;
    for (const SInt2& cell : CMiniGameSafeSectorBoxesHelper::GetAdjacentPositions(bombPosition, locator.GridSize())) {
        if (!locator.IsPositionRevealed(cell)) {
            broken.push_back(locator.Discover(cell, EBoxHit::Breaks));
        }
    }
    // The request and the grid work from the same list, so the boxes that vanish on screen are
    // those reported as broken. The list may be empty, and the bomb is used up all the same.
    parent->PlayerDataSafes().RequestUseBomb(bombPosition, CellsOf(broken));
    parent->Grid().FadeOutSpecialItem(bombPosition);
    parent->Grid().OnBoosterUsed(broken);
    parent->BombAnimation().Animate(bomb.Position());
}

} // namespace tramvik
