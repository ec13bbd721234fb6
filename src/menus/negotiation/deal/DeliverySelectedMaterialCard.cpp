#include "menus/negotiation/deal/DeliverySelectedMaterialCard.h"

#include "core/assets/Looks.h"
#include "menus/negotiation/deal/DeliverySelectedMaterialsPanel.h"
#include "platform/canvas/Image.h"
#include "platform/tween/Tween.h"
#include "platform/tween/Tweens.h"
#include "protocol/ids/MaterialId.h"
#include "ui/widgets/buttons/OnTap.h"

namespace tramvik {

CDeliverySelectedMaterialCard& CDeliverySelectedMaterialCard::Build(GameObject& root) {
    auto& card = root.Add<CDeliverySelectedMaterialCard>();
    const auto face =
        OnTap(kit::Node(root).Size(Size).Solid().Tappable(), Bind(&card, &CDeliverySelectedMaterialCard::TrySelect));
    face.Box("Place")
        .Dock(anchor::Bottom, 20, {.left = 10, .right = 10, .bottom = 8})
        .Paint(theme::Shadow, theme::Round);
    card.materialImage = face.Icon("Goods", 100).At(anchor::Bottom, {0, 14});
    return card;
}

void CDeliverySelectedMaterialCard::Repaint(EMaterialId shown, bool used) {
    StopAnimationProgress();
    material = shown;
    materialImage->SetSprite(SpriteOf(shown, EImageSize::L_or_Xl));
    SetUsed(used);
}

void CDeliverySelectedMaterialCard::SetUsed(bool used) {
    isUsed = used;
    materialImage->SetEnabled(!used);
}

RectTransform& CDeliverySelectedMaterialCard::MaterialRectTransform() const {
    return materialImage->GetRectTransform();
}

void CDeliverySelectedMaterialCard::TrySelect() {
    if (!isUsed && parentPanel->TrySelectMaterial(*this)) {
        StopAnimationProgress();
        SetUsed(true);
    }
}

void CDeliverySelectedMaterialCard::StartAnimation(float duration) {
    StopAnimationProgress();
    scaleTween =
        tweens::Scale(MaterialRectTransform(), 1.18f, duration).SetEase(Ease::InOutSine).SetLoops(2, LoopType::Yoyo);
}

void CDeliverySelectedMaterialCard::StopAnimationProgress() {
    scaleTween.Kill();
    MaterialRectTransform().SetLocalScale(1);
}

} // namespace tramvik
