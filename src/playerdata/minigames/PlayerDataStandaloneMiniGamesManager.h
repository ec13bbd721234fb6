#pragma once

#include "playerdata/minigames/BaseStandaloneMiniGame.h"
#include "playerdata/minigames/PlayerDataStandaloneMiniGameLeaderboardManager.h"
#include "playerdata/minigames/PlayerDataStandaloneMiniGamePassManager.h"

namespace tramvik {

class Container;
class CPlayerDataStandaloneDeliveryNegotiationMiniGame;

/// The season of the standalone mini-game. Owns the running game, its pass and its leaderboard.
class CPlayerDataStandaloneMiniGamesManager final : public CPlayerDataManagerBase<CPlayerDataStandaloneMiniGames>,
                                                    public Disposable {
public:
    explicit CPlayerDataStandaloneMiniGamesManager(std::shared_ptr<CPlayerDataStandaloneMiniGames> part);

    void Construct(Container& container);
    void Initialize() override;
    void Dispose() override;

    EStandAloneMiniGame CurrentMiniGameId() const { return data->CurrentMiniGameId; }
    bool IsMiniGameActive() const { return CurrentMiniGameId() != EStandAloneMiniGame::None; }
    std::int64_t EndTime() const { return data->EndTime; }
    std::int64_t AfterEndTime() const { return data->AfterEndTime; }
    bool HasTimeLeft() const;
    /// Whether the pass can still be claimed.
    bool PassAfterDayTime() const;
    /// Null unless that is the running game.
    CPlayerDataStandaloneDeliveryNegotiationMiniGame* DeliveryNegotiation() const;

    CPlayerDataStandaloneMiniGamePassManager Pass;
    CPlayerDataStandaloneMiniGameLeaderboardManager Leaderboard;
    /// Null while none runs.
    std::unique_ptr<CBaseStandaloneMiniGame> CurrentMiniGame;

private:
    Ref<Container> diContainer;
};

} // namespace tramvik
