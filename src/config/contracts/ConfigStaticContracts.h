#pragma once

namespace tramvik {

/// Constants and prices common to every kind of contract.
class CConfigStaticContracts {
public:
    static constexpr float ContractProgressBarSpeed = 1.0f;
    static constexpr float TimeForPlayerToSeeNewContractIndicator = 0.5f;
    static constexpr int UnlockLevelCasualContracts = 8;
    /// Hard currency for ending the wait after a discard.
    static constexpr int DiscardContractPrice = 20;
    /// Seconds that a slot waits after a discard.
    static constexpr int DiscardContractCooldown = 43'200;
    static constexpr int MaterialAnimationItemCount = 7;
    static constexpr float MaterialAnimationSpeed = 3.2f;

    /// Hard currency for skipping the wait of a contract that is not available yet.
    static int SpeedupPrice(int seconds);
    static int DiscardPrice(int seconds);
};

} // namespace tramvik
