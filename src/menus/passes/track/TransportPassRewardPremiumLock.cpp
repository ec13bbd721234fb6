#include "menus/passes/track/TransportPassRewardPremiumLock.h"

#include "art/kit/Kit.h"
#include "engine/settings/PlayerPrefsX.h"
#include "menus/passes/track/TransportPassRewardsContent.h"
#include "playerdata/passes/PassRewardsAdapterBase.h"
#include "services/analytics/AnalyticsEnums.h"
#include "ui/widgets/countdowns/UiLockAnim.h"

namespace tramvik {

namespace {

/// The preference that remembers that the locks of a pass have been seen to open.
std::string AnimationSeenKey(EPassType pass) {
    constexpr std::array Owners{"None", "CPlayerDataTransportPassManager", "CPlayerDataLiveEventsManager",
                                "CPlayerDataLeagueManager", "CPlayerDataStandaloneMiniGamePassManager"};
    return Owners.at(static_cast<size_t>(pass)) + std::string("UnlockAnimationSeen");
}

} // namespace

CTransportPassRewardPremiumLock& CTransportPassRewardPremiumLock::Build(GameObject& root, float size) {
    auto& lock = root.Add<CTransportPassRewardPremiumLock>();
    lock.unlockAnimation = kit::Node(root).Part<CUiLockAnim>("Padlock", size);
    return lock;
}

void CTransportPassRewardPremiumLock::Set(const CTransportPassRewardsContent& track, Action<> onAnimationStart,
                                          Action<> onAnimationEnd) {
    const std::string seenKey = AnimationSeenKey(track.PassType());
    if (!track.RewardsAdapter().IsPremiumEnabled()) {
        if (CPlayerPrefsX::GetBool(seenKey)) {
            CPlayerPrefsX::SetBool(seenKey, false);
        }
        unlockAnimation->SetActiveObject(true);
    } else if (CPlayerPrefsX::GetBool(seenKey)) {
        unlockAnimation->SetActiveObject(false);
    } else {
        const auto onEnd = [seenKey, onAnimationEnd] {
            CPlayerPrefsX::SetBool(seenKey, true);
            onAnimationEnd();
        };
        if (!openRoutine.IsRunning()) {
            openRoutine = StartRoutine(Open(Bind(this, onEnd)));
        }
        onAnimationStart();
    }
}

Routine CTransportPassRewardPremiumLock::Open(Action<> onEnd) {
    // The menu that sold the premium is still closing over the track.
    co_await WaitSeconds(0.4f);
    unlockAnimation->PlayUnlockAnim(onEnd);
    while (unlockAnimation->IsPlaying()) {
        co_await WaitFrame();
    }
}

} // namespace tramvik
