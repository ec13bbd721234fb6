#pragma once

#include "engine/events/Event.h"
#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"

namespace tramvik {

class CMenuLiveEventMiniGameMining;
class CPlayerDataLiveEventsManagerMining;
class Label;
class Slider;

/// The gold in the tier that is being filled. It runs after what the player has, and waits at each full tier.
class CMiningRewardProgressBar final : public UiComponent {
public:
    static CMiningRewardProgressBar& Build(GameObject& root);

    void Init(CMenuLiveEventMiniGameMining& owner);
    /// Shows gold that has been added to the player's already. `isRising`: its source scrolls up just now.
    void CollectGold(const RectTransform& source, int value, bool isRising);
    /// Goes on after a full tier.
    void Resume();
    /// Catches up at once, without announcing tiers.
    void ShowAtOnce();

    /// With the next tier, whenever one has been filled. The bar waits for `Resume`.
    CEvent<int> OnTierChanged;

private:
    /// Tiers count from 1. Past the last one, the track is full.
    struct SGold {
        int tier = 0;
        float amount = 0;

        bool operator==(const SGold&) const = default;
    };

    CPlayerDataLiveEventsManagerMining& Mining() const;
    SGold Target() const;
    float Remaining() const;
    float CapacityOf(int tier) const;
    int LastTier() const;
    void OnParticleArrived();
    void StartFilling(float seconds);
    Routine Fill();
    void Paint();

    Ref<Slider> progressBarSlider;
    Ref<Label> progressBarText;
    Ref<CMenuLiveEventMiniGameMining> tab;
    SGold shown;
    float fillEndTime = 0;
    bool isPaused = false;
    RoutineHandle filling;
    Tween pulse;
};

} // namespace tramvik
