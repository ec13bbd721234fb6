#pragma once

#include "config/contracts/ConfigStaticContractBase.h"

namespace tramvik {

/// The share of new casual contracts that goes to a region. The shares of one player region need not add up to 1.
struct CChanceToGenerateInRegion {
    ERegion Region = ERegion::None;
    float Chance = 0.0f;
};

struct SCasualContractReward {
    int Xp = 0;
    int Tokens = 0;
    int SoftCurrency = 0;
};

/// The everyday generated contracts, which pay experience and transport tokens.
class CConfigStaticCasualContract : public CConfigStaticContractBase {
public:
    static constexpr int CasualContractTravelTimeInSecs = 3600;
    static constexpr int MaxAvailableTokensGainPerDay = 500;
    static constexpr int TokenPerDoneContract = 60;
    static constexpr int TokenDecreasePerContract = 5;
    static constexpr int MinCapTokenPerDoneContract = 20;

    CConfigStaticCasualContract();

    /// Logs a region without an entry and answers with that of the last region.
    const std::vector<CChanceToGenerateInRegion>& GetGenerationChancesInRegion(ERegion playerRegion) const;

    static SCasualContractReward GetContractReward(int playerLevel, int todayCompletedContractsCount,
                                                   EObtainingDifficultyMaterial difficultyMaterial);
    /// Tokens beyond the daily cap are compensated one to one.
    static int GetCompensationForMaxTokensReached(int discardedTokensCount) { return discardedTokensCount; }

    /// The story contracts that open each region's casual positions.
    OrderedMap<ERegion, CUnlockContractRequirement> ContractPositionUnlockRequirements;

private:
    void AddGenerationChances();
    void AddUnlockRequirements();
    void AddGenerationRows();

    OrderedMap<ERegion, std::vector<CChanceToGenerateInRegion>> chancesToGenerateInRegion;
};

} // namespace tramvik
