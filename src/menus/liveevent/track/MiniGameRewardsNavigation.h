#pragma once

#include "platform/canvas/UiComponent.h"

namespace tramvik {

class CMiniGameRewardsWrapper;
class GameObject;
class Image;
class Label;

/// Two buttons at the ends of the track: back to the current tier, and on to the next vehicle.
class CMiniGameRewardsNavigation final : public UiComponent {
public:
    static CMiniGameRewardsNavigation& Build(GameObject& root);

    void Init(CMiniGameRewardsWrapper& wrapper);
    void RefreshMarkers();

private:
    void GoToCurrentTier();
    void GoToNextSpecialReward();

    Ref<CMiniGameRewardsWrapper> track;
    Ref<GameObject> currentRewardButton;
    Ref<Label> currentTierText;
    Ref<GameObject> nextSpecialRewardButton;
    Ref<Label> nextSpecialTierText;
    Ref<Image> nextSpecialIcon;
    int nextSpecialTier = 0;
};

} // namespace tramvik
