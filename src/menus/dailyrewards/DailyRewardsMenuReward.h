#pragma once

#include "engine/widgets/UiImage.h"
#include "engine/widgets/UiText.h"
#include "platform/canvas/UiComponent.h"

namespace tramvik {

class CUiTextValueUnderWrapper;
class CanvasGroup;
class GameObject;
class Graphic;
class Image;

struct CUiDailyRewardData {
    int Day = 0;
    SpritePtr Icon;
    /// Null for an ordinary day.
    SpritePtr BgSpecial;
    int Value = 0;
    bool IsClaimed = false;
    bool IsReadyToClaim = false;
};

/// The login reward of one day.
class CDailyRewardsMenuReward final : public UiComponent {
public:
    /// The week ends with its finest gift.
    enum class ERank { Ordinary, Finest };

    static CDailyRewardsMenuReward& Build(GameObject& root, ERank rank);

    void Repaint(const CUiDailyRewardData& data);
    void TweenClaimed();
    RectTransform& Icon() const { return *rewardIcon; }
    RectTransform& ClaimButtonHolder() const { return *claimButtonHolder; }

private:
    void SetReadyToClaim(bool isReady);

    CUiText rewardDay;
    CUiImage bg;
    Color bgColor;
    /// Null on an ordinary day.
    Ref<Graphic> shine;
    Ref<RectTransform> rewardIcon;
    Ref<CUiTextValueUnderWrapper> rewardValue;
    Ref<RectTransform> valuePlace;
    Ref<Image> bgSpecial;
    Ref<CanvasGroup> claimedGraphics;
    Ref<GameObject> outline;
    Ref<RectTransform> claimButtonHolder;
};

} // namespace tramvik
