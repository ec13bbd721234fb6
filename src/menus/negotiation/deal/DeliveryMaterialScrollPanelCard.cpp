#include "menus/negotiation/deal/DeliveryMaterialScrollPanelCard.h"

#include "art/sounds/AudioSound.h"
#include "core/assets/Looks.h"
#include "core/audio/AudioController.h"
#include "menus/negotiation/deal/DeliveryMaterialScrollPanel.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/particles/CanvasParticles.h"
#include "platform/tween/Tweens.h"
#include "ui/widgets/effects/GraphicGroupShading.h"
#include "ui/widgets/effects/UiTintSwapper.h"

namespace tramvik {

void CDeliveryMaterialScrollPanelCard::Init(CDeliveryMaterialScrollPanel& row, int slotIndex) {
    parentRow = row;
    index = slotIndex;
}

void CDeliveryMaterialScrollPanelCard::Repaint(EMaterialId held, EVerdict known) {
    FinishAnimations();
    SetMaterial(held);
    SetVerdict(known);
}

void CDeliveryMaterialScrollPanelCard::SetMaterial(EMaterialId held) {
    material = held;
    SetVisibleIcon(IsSelected());
    if (IsSelected()) {
        materialImage->SetSprite(SpriteOf(material));
    }
}

void CDeliveryMaterialScrollPanelCard::SetVisibleIcon(bool visible) {
    isIconVisible = visible;
    materialImage->SetEnabled(visible);
}

void CDeliveryMaterialScrollPanelCard::SetVerdict(EVerdict value) {
    verdict = value;
    panelTint->SetTint(static_cast<int>(value));
}

RectTransform& CDeliveryMaterialScrollPanelCard::MaterialRectTransform() const {
    return materialImage->GetRectTransform();
}

void CDeliveryMaterialScrollPanelCard::TryUnselect() {
    if (IsSelected() && isIconVisible && parentRow->CanTakeBack(*this)) {
        SetVisibleIcon(false);
        parentRow->UnselectMaterial(*this);
        material = EMaterialId::None;
    }
}

void CDeliveryMaterialScrollPanelCard::ValidatePlatformWithAnimation(EVerdict value) {
    SetVerdict(value);
    if (value == EVerdict::Right) {
        PlaySound(EAudioSound::Safes_PickUp);
        glow->Play();
        return;
    }
    PlaySound(EAudioSound::Block);
    constexpr float Reach = 11;
    constexpr float Swing = 0.045f;
    RectTransform& icon = MaterialRectTransform();
    const float middle = icon.AnchoredPosition().x;
    shake.Complete();
    shake =
        tweens::Sequence(*this)
            .Append(tweens::AnchoredMoveX(icon, middle - Reach, Swing))
            .Append(
                tweens::AnchoredMoveX(icon, middle + Reach, Swing).SetEase(Ease::InOutSine).SetLoops(4, LoopType::Yoyo))
            .Append(tweens::AnchoredMoveX(icon, middle, Swing));
}

void CDeliveryMaterialScrollPanelCard::ShowPresentAnimation(float delay) {
    constexpr float Depth = 45;
    entrance.Complete();
    canvasGroup->SetAlpha(0);
    wagon->SetAnchoredPosition({0, -Depth});
    entrance = tweens::Sequence(*this)
                   .AppendInterval(delay)
                   .Append(tweens::Fade(*canvasGroup, 1, 0.12f).SetEase(Ease::InOutSine))
                   .Join(tweens::AnchoredMoveY(*wagon, 0, 0.35f).SetEase(Ease::OutBack));
}

void CDeliveryMaterialScrollPanelCard::FinishAnimations() {
    entrance.Complete();
    shake.Complete();
    glow->StopAndClear();
}

} // namespace tramvik
