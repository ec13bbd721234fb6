#include "menus/shop/rewards/CrateRewardVisual.h"

#include "core/assets/Looks.h"
#include "core/assets/Resources.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "ui/widgets/prices/ValueFormatter.h"

namespace tramvik {

void CCrateRewardVisual::Set(ERewardId crate, ERegion region, int amount) {
    rewardId = crate;
    crateAmount = amount;
    tierCG->SetShown(region != ERegion::None);
    if (region != ERegion::None) {
        tierNumber.SetValue(CResources::Instance().Regions[region].regionNumber);
    }
    amountCG->SetShown(amount > 0);
    OverrideAmountValue(amount);
    if (crate != ERewardId::None) {
        icon->SetSprite(SpriteOf(crate));
    }
    ResetAnim();
}

void CCrateRewardVisual::Unset() {
    rewardId = ERewardId::None;
    crateAmount = 0;
}

void CCrateRewardVisual::Hide() {
    canvasGroup->SetShown(false);
}

void CCrateRewardVisual::ResetAnim() {
    GetTransform().SetLocalScale(overrideScale > 0 ? overrideScale : 1);
    canvasGroup->SetShown(true);
}

void CCrateRewardVisual::OverrideAmountValue(int value) {
    amountText->SetText("x" + CValueFormatter::ToStringIntFormat(value));
}

void CCrateRewardVisual::AnimateClaim(float preDelay, Action<> onComplete) {
    tweens::Sequence(*this)
        .AppendInterval(preDelay)
        .Append(tweens::Fade(*amountCG, 0, 0.2f))
        .Join(tweens::Fade(*tierCG, 0, 0.2f))
        .AppendInterval(0.2f)
        .Append(tweens::Scale(GetTransform(), Vec3(4, 4, 0), 0.5f))
        .Join(tweens::Fade(*canvasGroup, 0, 0.5f))
        .OnComplete(std::move(onComplete));
}

const SpritePtr& CCrateRewardVisual::CurrentSprite() const {
    return icon->GetSprite();
}

} // namespace tramvik
