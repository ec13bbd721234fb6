#include "ui/hud/statusbar/WarehouseMaterialDetail.h"

#include "art/theme/Theme.h"
#include "core/assets/Looks.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "ui/widgets/prices/ValueFormatter.h"

namespace tramvik {

void CWarehouseMaterialDetail::Init(CPlayerDataMaterialsManager& materials) {
    materialsManager = materials;
    holderCg->SetAlpha(0);
    GetTransform().SetLocalScale({0, 1, 1});
    materialImageCg->SetAlpha(0);
    materialAmount->SetAlpha(0);
}

void CWarehouseMaterialDetail::ShowSpecificMaterial(EMaterialId material, bool goingForMaterial) {
    UpdateShownMaterial(material, goingForMaterial);
    if (std::exchange(isShown, true)) {
        return;
    }
    sequence.Kill();
    holderCg->SetAlpha(1);
    sequence = tweens::Sequence(*this)
                   .Append(tweens::ScaleX(GetTransform(), 1, TweenDuration))
                   .Append(tweens::Fade(*materialImageCg, 1, TweenDuration))
                   .Join(tweens::Fade(*materialAmount, 1, TweenDuration));
}

void CWarehouseMaterialDetail::HideShownMaterial() {
    if (!std::exchange(isShown, false)) {
        return;
    }
    sequence.Kill();
    sequence = tweens::Sequence(*this)
                   .Append(tweens::Fade(*materialImageCg, 0, TweenDuration))
                   .Join(tweens::Fade(*materialAmount, 0, TweenDuration))
                   .Append(tweens::ScaleX(GetTransform(), 0, TweenDuration))
                   .OnComplete(Bind(this, [this] { holderCg->SetAlpha(0); }));
}

void CWarehouseMaterialDetail::UpdateShownMaterial(EMaterialId material, bool goingForMaterial) {
    isGoingForMaterial = goingForMaterial;
    if (std::exchange(shownMaterial, material) != material) {
        materialImage->SetSprite(SpriteOf(material));
    }
    SetCurrentValue();
}

void CWarehouseMaterialDetail::TryHideOnGameModeChange(EGameMode mode) {
    if (mode != EGameMode::World) {
        holderCg->SetAlpha(0);
    } else if (isShown) {
        holderCg->SetAlpha(1);
        SetCurrentValue();
    }
}

void CWarehouseMaterialDetail::TryUpdateValuePartial(int step) {
    const int stock = materialsManager->GetAmount(shownMaterial);
    const int value = currentMaterialValue + step;
    ShowValue(step > 0 ? std::min(value, stock) : std::max(value, stock));
}

void CWarehouseMaterialDetail::SetCurrentValue() {
    ShowValue(materialsManager->GetAmount(shownMaterial));
}

void CWarehouseMaterialDetail::ShowValue(int value) {
    currentMaterialValue = value;
    const Color color = isGoingForMaterial || value > 0 ? theme::White : CValueFormatter::InsufficientColor();
    materialAmount->SetText(std::to_string(value));
    materialAmount->SetColor(color.WithAlpha(materialAmount->Alpha()));
}

} // namespace tramvik
