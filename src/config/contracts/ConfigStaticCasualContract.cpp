#include "config/contracts/ConfigStaticCasualContract.h"

#include "config/ConfigLog.h"
#include "config/ConfigStatic.h"
#include "config/profile/ConfigStaticProfile.h"
#include "engine/math/Math.h"

#include <algorithm>

namespace tramvik {

const std::vector<CChanceToGenerateInRegion>&
CConfigStaticCasualContract::GetGenerationChancesInRegion(ERegion playerRegion) const {
    if (const auto* chances = chancesToGenerateInRegion.Find(playerRegion)) {
        return *chances;
    }
    LogConfigError("Region {0} has no chances for casual contracts; using those of Region9", playerRegion);
    return chancesToGenerateInRegion.At(ERegion::Region9);
}

SCasualContractReward CConfigStaticCasualContract::GetContractReward(int playerLevel, int todayCompletedContractsCount,
                                                                     EObtainingDifficultyMaterial difficultyMaterial) {
    const float multiplier = GetDifficultyMaterialMultiplier(difficultyMaterial);
    const auto baseXp = static_cast<float>(CConfigStatic::Profile().GetXpNeedPerContract(playerLevel));
    const int tokens =
        CMath::RoundToInt(multiplier * TokenPerDoneContract) - TokenDecreasePerContract * todayCompletedContractsCount;
    return {.Xp = CMath::FloorToInt(multiplier * baseXp), .Tokens = std::max(MinCapTokenPerDoneContract, tokens)};
}

} // namespace tramvik
