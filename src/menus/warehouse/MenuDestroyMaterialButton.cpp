#include "menus/warehouse/MenuDestroyMaterialButton.h"

#include "art/kit/Kit.h"
#include "core/assets/Looks.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/events/DeliberateTaps.h"

#include <algorithm>
#include <utility>

namespace tramvik {

void CMenuDestroyMaterialButton::Init(int amount, Action<int> onDestroy) {
    maxMaterialToDestroy = amount;
    destroy = std::move(onDestroy);
    tint = kit::MakeButton(Object(), kit::Role::Danger).Add<CanvasGroup>();
    Object().Get<Button>().OnClick.AddListener(Bind(this, &CMenuDestroyMaterialButton::button_Destroy));
    Object().Add<DeliberateTaps>();
}

void CMenuDestroyMaterialButton::Repaint(int currentAmount, EMaterialId material) {
    Show(maxMaterialToDestroy, currentAmount >= maxMaterialToDestroy, material);
}

void CMenuDestroyMaterialButton::Show(int amount, bool interactable, EMaterialId material) {
    amountToDestroy = amount;
    isInteractable = interactable;
    tint->SetAlpha(interactable ? 1 : 0.4f);
    auto& face = Object().Get<kit::ButtonFace>();
    face.SetIcon(SpriteOf(material, EImageSize::L_or_Xl));
    face.SetCaption(Format("-{0}", amount));
}

void CMenuDestroyMaterialButton::button_Destroy() {
    if (isInteractable) {
        destroy(amountToDestroy);
    }
}

void CMenuDestroyMaterialButtonSpecial::Repaint(int currentAmount, EMaterialId material) {
    const bool interactable = currentAmount > minMaterialAmount;
    Show(interactable ? std::clamp(currentAmount, 1, maxMaterialToDestroy) : maxMaterialToDestroy, interactable,
         material);
}

} // namespace tramvik
