#pragma once

#include <memory>

namespace tramvik {

struct CPlayerDataQueuedDynamicReward;
struct CPlayerQueuedReward;

/// A message to the controller of the active mode, told apart by its class.
class IGameModeSignal {
public:
    virtual ~IGameModeSignal() = default;
};

/// A queued reward was claimed while crates are being opened.
class CGameModeSignalQueuedReward final : public IGameModeSignal {
public:
    explicit CGameModeSignalQueuedReward(std::shared_ptr<CPlayerQueuedReward> reward) : Reward(std::move(reward)) {}

    std::shared_ptr<CPlayerQueuedReward> Reward;
};

/// The same for the reward of an offer.
class CGameModeSignalQueuedDynamicReward final : public IGameModeSignal {
public:
    explicit CGameModeSignalQueuedDynamicReward(std::shared_ptr<CPlayerDataQueuedDynamicReward> reward)
        : Reward(std::move(reward)) {}

    std::shared_ptr<CPlayerDataQueuedDynamicReward> Reward;
};

/// The last queued reward was confirmed.
class CGameModeSignalRewardsQueueEmptyCommand final : public IGameModeSignal {};

} // namespace tramvik
