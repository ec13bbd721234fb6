#pragma once

#include "engine/widgets/UiText.h"
#include "platform/base/Callback.h"
#include "platform/canvas/UiComponent.h"
#include "platform/render/RenderFwd.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/RewardId.h"

namespace tramvik {

class CanvasGroup;
class Image;
class Label;

/// A crate among the goods of a card, with the number of its region and a count.
class CCrateRewardVisual final : public UiComponent {
public:
    static CCrateRewardVisual& Build(GameObject& root, float size);

    /// No number shows for `ERegion::None`, and no count for 0.
    void Set(ERewardId crate, ERegion region, int amount);
    /// Forgets the crate, but leaves it on screen.
    void Unset();
    void Hide();
    /// Shows it again after `Hide` or `AnimateClaim`.
    void ResetAnim();
    /// Changes only what is shown.
    void OverrideAmountValue(int value);
    /// It swells and fades away.
    void AnimateClaim(float preDelay, Action<> onComplete = {});

    ERewardId RewardId() const { return rewardId; }
    int Amount() const { return crateAmount; }
    const SpritePtr& CurrentSprite() const;

    /// Its scale at rest, if above 0.
    float overrideScale = 0;

private:
    Ref<Image> icon;
    CUiText tierNumber;
    Ref<CanvasGroup> tierCG;
    Ref<Label> amountText;
    Ref<CanvasGroup> amountCG;
    Ref<CanvasGroup> canvasGroup;
    ERewardId rewardId = ERewardId::None;
    int crateAmount = 0;
};

} // namespace tramvik
