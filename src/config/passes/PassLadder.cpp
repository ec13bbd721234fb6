#include "config/passes/PassLadder.h"

#include <algorithm>

#include "config/ConfigStatic.h"
#include "config/liveevents/ConfigStaticLiveEvents.h"
#include "config/minigames/ConfigStaticStandAloneMiniGameBase.h"
#include "config/passes/ConfigStaticLeaguePass.h"
#include "config/passes/ConfigStaticTransportPass.h"
#include "engine/math/Math.h"
#include "platform/base/Exception.h"

namespace tramvik {

SPassLadder SPassLadder::OfTransportPass(int tiers) {
    using Pass = CConfigStaticTransportPass;
    return {.Tiers = tiers,
            .Step = Pass::TransportPassRewardStep,
            .ExtraTiers = Pass::TransportPassExtraRewardsCount,
            .ExtraStep = Pass::TransportPassExtraRewardStep,
            .SkipCost = Pass::TierUnlockHardCurrencyCost,
            .ExtraSkipCost = Pass::ExtraTierUnlockHardCurrencyCost};
}

SPassLadder SPassLadder::OfEventPass(int tiers, int extraTiers) {
    using Events = CConfigStaticLiveEvents;
    return {.Tiers = tiers,
            .Step = Events::EventPassRewardStep,
            .ExtraTiers = extraTiers,
            .ExtraStep = Events::EventPassExtraRewardStep,
            .SkipCost = Events::TierUnlockHardCurrencyCost,
            .ExtraSkipCost = Events::ExtraTierUnlockHardCurrencyCost};
}

SPassLadder SPassLadder::OfLeaguePass(int tiers, ELeague league) {
    const CConfigStaticLeaguePassData* pass = CConfigStatic::LeaguePass().GetPass(league);
    if (!pass) {
        throw Exception(Format("The league {0} has no pass", league));
    }
    return {.Tiers = tiers,
            .Step = pass->LeaguePassRewardStep,
            .ExtraTiers = pass->ExtraRewardsCount(),
            .ExtraStep = pass->LeaguePassExtraRewardStep,
            .SkipCost = pass->TierUnlockHardCurrencyCost,
            .ExtraSkipCost = pass->ExtraTierUnlockHardCurrencyCost};
}

SPassLadder SPassLadder::OfMiniGamePass(int tiers, const CConfigStaticStandAloneMiniGamePass& pass) {
    return {.Tiers = tiers,
            .Step = pass.RewardStep,
            .ExtraTiers = pass.ExtraRewardsCount(),
            .ExtraStep = pass.ExtraRewardStep};
}

int SPassLadder::TierIndex(int points, bool ignoreExtraTiers) const {
    const int last = std::max(Tiers - 1, 0);
    if (ignoreExtraTiers || points <= last * Step) {
        return std::clamp(points / Step, 0, last);
    }
    return last + std::min((points - last * Step) / ExtraStep, ExtraTiers);
}

int SPassLadder::PointsToNextTier(int points) const {
    const int last = std::max(Tiers - 1, 0);
    return points / Step < last ? Step - points % Step : ExtraStep - (points - last * Step) % ExtraStep;
}

int SPassLadder::SkipPrice(int points) const {
    const bool isRegular = points / Step < Tiers - 1;
    const float missing =
        static_cast<float>(PointsToNextTier(points)) / static_cast<float>(isRegular ? Step : ExtraStep);
    return CMath::CeilToInt(CMath::Lerp(0, static_cast<float>(isRegular ? SkipCost : ExtraSkipCost), missing));
}

} // namespace tramvik
