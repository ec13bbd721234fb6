#pragma once

#include "engine/events/Event.h"
#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"

namespace tramvik {

class CMenuManagerGlobal;
class CPassRewardsAdapterBase;
class CPlayerDataManagerFacade;
class CPriceButton;
class GameObject;
class IPassTrackHost;

/// The little train on a pass's track. The rail glows as far as it has come, and it sells the next tier.
class CEventPassRewardsSlider final : public UiComponent {
public:
    /// `root` is moved along the track; `glow` starts where the track does.
    static CEventPassRewardsSlider& Build(GameObject& root, RectTransform& glow);

    void Construct(CMenuManagerGlobal& globalMenus, CPlayerDataManagerFacade& facade);
    /// `tierWidth` lies between two tiers, and `start` before the first.
    void Init(IPassTrackHost& trackHost, CPassRewardsAdapterBase& adapter, float tierWidth, float start);
    void SetActive(bool state);

    /// Jumps there.
    void SetPosition(float tier);
    /// Rolls on to a tier, and beyond the last one into the tunnel. It never rolls back, but jumps.
    /// `onLevelCrossed` runs at each tier on the way.
    void AnimatePosition(int tier, const Action<>& onLevelCrossed);

    /// In tiers.
    float CurrentPosition() const { return currentPosition; }
    bool IsAnimationRunning() const { return positionTween.IsActive(); }

    CEvent<> OnMove;

private:
    int LastTier() const;
    void MoveTo(float tier, const Action<>& onLevelCrossed);
    void ShowSkipTier();
    void OnSkipTierButton();
    void OnSkipTier();

    Ref<RectTransform> bgGlow;
    Ref<CPriceButton> skipTierButton;

    Ref<CMenuManagerGlobal> globalMenuManager;
    Ref<CPlayerDataManagerFacade> playerDataManagerFacade;
    Ref<IPassTrackHost> host;
    Ref<CPassRewardsAdapterBase> rewardsAdapter;
    float levelWidth = 0;
    float startingOffset = 0;
    float currentPosition = 0;
    Tween positionTween;
};

} // namespace tramvik
