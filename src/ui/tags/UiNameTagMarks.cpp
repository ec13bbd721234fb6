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
