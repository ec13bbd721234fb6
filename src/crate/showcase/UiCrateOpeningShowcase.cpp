/*
 * Fills and shows the captions over a vehicle's film and fades the black screen in and out. Skip
 * clicks go straight to the showcase manager, while InitData and ReleaseVehicleCanvas switch the
 * caption layer on and off. UpdateBlackScreen keeps its tween in `fade`, which IsProcessing reads
 * to tell whether a fade is under way.
 */
#include "crate/showcase/UiCrateOpeningShowcase.h"

#include "art/theme/Theme.h"
#include "config/ConfigStatic.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "core/assets/Looks.h"
#include "crate/showcase/CrateOpeningShowcaseManager.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/controls/Button.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "protocol/ids/VehicleId.h"
#include "ui/widgets/items/UiRarityIconWithBg.h"

namespace tramvik {

void CUiCrateOpeningShowcase::Construct(CCrateOpeningShowcaseManager& showcase) {
    buttonSkip->OnClick.AddListener(Bind(&showcase, &CCrateOpeningShowcaseManager::StopVehicleShowcase));
}

void CUiCrateOpeningShowcase::InitData(EVehicleId vehicle) {
    vehicleCanvas->SetActive(true);
    vehicleName->SetText(NameOf(vehicle));
    const CConfigStaticVehicleItem& row = CConfigStatic::Vehicles().RequireVehicle(vehicle);
    rarityIcon->SetRarity(row.Rarity, EFlagType::Horizontal, row.IsBoosted);
    newVehicleLabel->SetColor(theme::Lighter(theme::RarityColor(row.Rarity), 0.4f));

    constexpr float offScreen = -900;
    // Only x is replaced, so the height set by the layout stays; the title then slides from -900
    // to 80.
    title->SetAnchoredPosition({offScreen, title->AnchoredPosition().y});
    tweens::AnchoredMoveX(*title, TitleMargin, 0.6f).SetDelay(FadeDuration / 2).SetEase(Ease::OutBack);
}

void CUiCrateOpeningShowcase::ReleaseVehicleCanvas() {
    vehicleCanvas->SetActive(false);
}

void CUiCrateOpeningShowcase::UpdateBlackScreen(bool enabled) {
    fade.Kill();
    // Must be active for either direction to show; a fade to clear switches it off only once it
    // has ended.
    blackScreenCanvas->Object().SetActive(true);
    fade = tweens::Fade(*blackScreenCanvas, enabled ? 1 : 0, FadeDuration).OnComplete(Bind(this, [this, enabled] {
        blackScreenCanvas->Object().SetActive(enabled);
    }));
}

} // namespace tramvik
