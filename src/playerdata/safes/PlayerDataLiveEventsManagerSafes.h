#pragma once

#include <optional>
#include <span>

#include "config/minigames/safes/StaticCfgItemWrapper.h"
#include "engine/events/Event.h"
#include "playerdata/liveevents/PlayerDataManagerMiniGameMediator.h"
#include "playerdata/safes/PlayerDataSafeTier.h"
#include "protocol/values/CurrencyAmount.h"

namespace tramvik {

class RectTransform;

/// The safes game of a live event. The board decides what a hit finds; this records it and tells the server.
class CPlayerDataLiveEventsManagerSafes final : public Trackable, public ILiveEventMiniGame {
public:
    using Hit = CPlayerDataSafesCellDiscovered;

    CPlayerDataLiveEventsManagerSafes(std::shared_ptr<CPlayerDataLiveEventsMiniGame> miniGame,
                                      CPlayerDataManagerMiniGameMediator& owner);

    void Cleanup();
    /// Null unless the active event has safes.
    const CConfigStaticLiveEventMiniGameSafes* GetServerConfig() const;

    Nullable<CPlayerDataSafeTier> GetSafe(int tier) const;
    const ItemList<CPlayerDataSafeTier>& GetAllSafes() const;
    /// The reward of tier `index + 1`.
    ERewardId GetRewardId(int index) const;
    bool HasState() const override { return ActiveTier != nullptr; }
    bool IsMiniGameComplete() const override;
    bool IsCurrentSafeSolved() const;
    bool HaveHammerCurrency() const;
    /// Empty for a cell that has not been hit.
    std::optional<SMiniGameSafeBox> GetBoxAtPosition(int safeTier, SInt2 position) const;
    /// These two throw for a cell that has not been hit.
    CStaticCfgItemWrapper GetStaticDataFromPosition(SInt2 position) const;
    bool IsSpecialItemUsed(SInt2 itemPosition, std::optional<int> tierNumber = std::nullopt) const;

    void RequestUseHammer(const Hit& discoveredCell);
    void RequestUseBooster(ECurrency currency, std::span<const Hit> cells);
    /// The bomb that lay in the grid, with those of its neighbours that still stand.
    void RequestUseBomb(SInt2 bombPosition, std::span<const Hit> adjacentPositions);
    void RequestClaimRewardSpecial(SInt2 rewardPosition, RectTransform* particleSource = nullptr);
    void RequestClaimRewardOnSafeComplete(int tier, RectTransform* particleSource = nullptr);

    bool CanUseDefaultCurrency() const override { return !IsMiniGameComplete() && HaveHammerCurrency(); }
    int GetRewardsToClaim() const override;

    /// The first that is not solved, else the last; null when the event has no safes.
    Nullable<CPlayerDataSafeTier> ActiveTier;
    CEvent<> OnCellDiscovered;
    CEvent<> OnRewardClaim;

private:
    void SetActiveSafeTier();
    bool AreAllStanding(std::span<const Hit> cells) const;
    void Discover(const Hit& hit, SCurrency usedBooster);
    void TryCompleteActiveSafe();

    std::shared_ptr<CPlayerDataLiveEventsMiniGame> data;
    Ref<CPlayerDataManagerMiniGameMediator> mediator;
};

} // namespace tramvik
