#pragma once

#include "platform/scene/Routine.h"

#include <map>
#include <optional>

namespace tramvik {

class CMiniGameRewardCard;
class CMiniGameRewardsWrapper;

/// A pulse that runs along the vehicles of the track that are in sight and unclaimed.
class CMiniGameRewardsAnimationsWaveController final : public Trackable {
public:
    static constexpr float AnimationPunchScale = 1.26f;

    explicit CMiniGameRewardsAnimationsWaveController(CMiniGameRewardsWrapper& wrapper) : track(wrapper) {}

    /// The first card of a tier stays.
    void RegisterReward(CMiniGameRewardCard& card);
    void UnRegisterReward(CMiniGameRewardCard& card);
    /// Again and again, until it is stopped.
    void StartAnimationProgress();
    void StopAnimationProgress();
    /// One slow pass over the whole track.
    void StartCustomTutorialWaveAnimation(float startDelay);

private:
    Routine Repeat();
    Routine PassOnce(float startDelay);
    void ResetTier();
    std::optional<int> NextTier() const;

    Ref<CMiniGameRewardsWrapper> track;
    std::map<int, Ref<CMiniGameRewardCard>> activeCards;
    RoutineHandle sequenceRoutine;
    int currentAnimationRewardTier = 1;
};

} // namespace tramvik
