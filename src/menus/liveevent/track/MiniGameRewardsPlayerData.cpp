/*
 * Copies the player's progress in the running mini-game into plain flags and counts. Everything is
 * read in the constructors, so a provider has to be made anew to see a claim.
 */
#include "menus/liveevent/track/MiniGameRewardsPlayerData.h"

#include "config/minigames/ConfigStaticLiveEventMiniGameMining.h"
#include "playerdata/liveevents/PlayerDataManagerMiniGameMediator.h"
#include "playerdata/mining/PlayerDataLiveEventsManagerMining.h"
#include "playerdata/safes/PlayerDataLiveEventsManagerSafes.h"

namespace tramvik {

SMiniGameRewardsPlayerDataProvider::SMiniGameRewardsPlayerDataProvider(
    const CPlayerDataManagerMiniGameMediator& miniGame, int tier) {
    // One generic reader serves both games, whose states share these member names. An empty state
    // leaves all flags false, as does any other mini-game.
    const auto read = [this](const auto& state) {
        if (state) {
            IsCompleted = state->IsCompleted;
            IsClaimed = state->IsClaimed;
            CanBeClaimed = state->CanBeClaimed();
        }
    };
    if (miniGame.ActiveMiniGame == EMiniGame::Mining) {
        read(miniGame.Mining->GetRewardTier(tier));
    } else if (miniGame.ActiveMiniGame == EMiniGame::Safes) {
        read(miniGame.Safes->GetSafe(tier));
    }
}

SMiniGameInfinityRewardPlayerDataProvider::SMiniGameInfinityRewardPlayerDataProvider(
    const CPlayerDataManagerMiniGameMediator& miniGame) {
    if (miniGame.ActiveMiniGame != EMiniGame::Mining || !miniGame.Mining->IsExistsInfinityReward()) {
        return;
    }
    IsExists = true;
    const CPlayerDataLiveEventsManagerMining& mining = *miniGame.Mining;
    const auto current = mining.GetFirstOrDefaultAvailableInfinityReward();
    CurrentRewardTier = current->Tier;
    CanBeClaimed = current->CanBeClaimed();
    // Counts the tiers after the current one, plus itself while unclaimed: with last tier 30, an
    // unclaimed 27 gives 3 + 1 = 4, and a claimed 30 gives 0.
    RemainingCountRewards = mining.GetServerConfig().LastTier() - current->Tier + (current->IsClaimed ? 0 : 1);
    CountAvailableRewards = mining.GetCountAvailableToClaimInfinityRewards();
}

} // namespace tramvik
