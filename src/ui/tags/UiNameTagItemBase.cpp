#include "ui/tags/UiNameTagItemBase.h"

#include "core/assets/Resources.h"
#include "platform/canvas/Image.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"

namespace tramvik {

float CUiNameTagItemBase::ShownProgress(float progress) {
    return progress >= 1 ? 1 : std::clamp(progress, 0.025f, 0.975f);
}

void CUiNameTagItemBase::SetState(bool enable) {
    Object().SetActive(enable);
}

void CUiNameTagItemBase::UpdateMaterial(EMaterialId shown) {
    if (std::exchange(material, shown) != shown) {
        icon->SetSprite(
            CImageData::GetImageFromBundleLink(CResources::Instance().Materials[shown].nameTagImage, EImageSize::Xs));
    }
}

void CUiNameTagItemBase::SetFillAmount(float amount) {
    fillImage->SetFillAmount(amount);
    fillImage->SetColor(amount < 1 ? ProcessingColor : CompletedColor);
}

} // namespace tramvik
