#pragma once

#include "engine/widgets/UiText.h"
#include "platform/canvas/UiComponent.h"
#include "protocol/ids/Region.h"

namespace tramvik {

class CUiTextValueUnderWrapper;
class CanvasGroup;
class GameObject;
class Image;
class Label;

/// One day of the welcome rewards. The next one to collect stands out, and above the others.
class CWelcomeRewardsMenuItem final : public UiComponent {
public:
    static constexpr float Height = 230;
    static constexpr float HeightIncrease = 30;

    static CWelcomeRewardsMenuItem& Build(GameObject& root);

    /// From 0. It shows a day that is still to come.
    void Set(int day, ERegion region);
    void SetFinished(bool animate);
    void SetToBeCollected(bool animate);

private:
    void TweenItemSize(float height, bool animate);

    CUiText dayText;
    Ref<RectTransform> rootRectTransform;
    Ref<Image> rewardImage;
    Ref<CUiTextValueUnderWrapper> rewardValue;
    Ref<Label> rewardNameText;
    Ref<CanvasGroup> rewardDoneCg;
    Ref<GameObject> outlineHolder;
};

} // namespace tramvik
