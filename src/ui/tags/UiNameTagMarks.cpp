#include "ui/tags/UiNameTagMarks.h"

#include "core/assets/Resources.h"
#include "core/audio/AudioController.h"
#include "platform/canvas/Image.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/tags/UiNameTagManagerCity.h"

namespace tramvik {

void CUiNameTagUpgradeState::UpdateData(ENameTagBuildingState state) {
    Object().SetActive(state != ENameTagBuildingState::None);
    if (state != ENameTagBuildingState::None) {
        const CConfigNameTagBuildingState& look = CResources::Instance().NameTagBuildingStates[state];
        imageState->SetSprite(look.Icon());
        imageOutline->SetColor(look.outline);
    }
    // As small as that of a building without a permanent tag, while the player can do nothing about it.
    constexpr float QuietScale = 0.5f;
    GetTransform().SetLocalScale(state == ENameTagBuildingState::ResourcesRequired ? QuietScale : 1);
    if (state != ENameTagBuildingState::UpgradeAvailable) {
        Release();
    } else if (!bounce.Tween.IsActive()) {
        bounce.Start(BounceHeight, BounceSeconds);
    }
}

void CUiNameTagUpgradable::OnNameTagReleased() {
    CUiNameTagBaseText::OnNameTagReleased();
    upgradeState->Release();
}

void CUiNameTagUpgradable::OnButtonClick() {
    PlaySound(EAudioSound::ButtonDefault);
    CityTags().MenuManagerCity->OpenBuildingUpgradeMenu(buildingUid, true);
}

} // namespace tramvik
