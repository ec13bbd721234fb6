/*
 * Gives the slots of the order and of the rewards their shared behaviour: pooling, placing,
 * joining the menu's parts, and changing an icon with or without a fade.
 */
#include "menus/hyperloop/HyperloopMenuMaterialsBase.h"

#include "engine/menus/MenuPart.h"
#include "menus/hyperloop/HyperloopMenu.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/RectTransform.h"
#include "platform/tween/Tweens.h"

#include <utility>

namespace tramvik {

void CHyperloopMenuMaterialsTemplateBase::Enable() {
    Object().SetActive(true);
}

// Nothing is animated here, so the completion runs before this returns.
void CHyperloopMenuMaterialsTemplateBase::Disable(Action<> onComplete) {
    Object().SetActive(false);
    onComplete();
}

void CHyperloopMenuMaterialsTemplateBase::RegisterParentMenu(CHyperloopMenu& menu) {
    ParentMenu = menu;
    // Inactive children count too, or parts inside marks that start hidden would miss the menu's
    // events.
    menu.AddMenuParts(Object().FindAllInChildren<IMenuPart>(Inactive::Include));
}

void CHyperloopMenuMaterialsTemplateBase::SetPosition(RectTransform& place) {
    if (Object().Parent() != &place.Object()) {
        Object().SetParent(place.Object(), KeepPose::Local);
        GetRectTransform().SetAnchoredPosition({0, 0});
    }
}

void CHyperloopMenuMaterialsTemplateBase::AnimateHideMaterial(bool animate, const SpritePtr& sprite,
                                                              float initialDuration, float scale) {
    // The target is recorded before the fade ends, so repeated repaints with the same sprite do
    // not restart it.
    if (std::exchange(activeSprite, sprite) == sprite) {
        return;
    }
    // Ends a fade still under way, or two sequences would compete for the alpha.
    iconSwapSequence.Complete();
    const auto setSprite = [this, sprite, scale] {
        materialImage->SetSprite(sprite);
        materialImage->GetTransform().SetLocalScale(scale);
    };
    if (!animate) {
        setSprite();
        return;
    }
    // With 0.5 it fades out and in for half a second each; with 0 it swaps at once and fades in
    // for a full second.
    iconSwapSequence = tweens::Sequence(*this)
                           .Append(tweens::Fade(*materialImage, 0, initialDuration))
                           .AppendCallback(Bind(this, setSprite))
                           .Append(tweens::Fade(*materialImage, 1, std::max(0.0f, 1 - initialDuration)));
}

} // namespace tramvik
