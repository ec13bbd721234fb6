#include "menus/factory/UiMenuFactoryCompletedMaterial.h"

#include "config/factories/ConfigStaticFactories.h"
#include "core/assets/Looks.h"
#include "core/audio/AudioController.h"
#include "menus/factory/FactoryMenuItem.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/controls/Button.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "playerdata/factories/PlayerDataFactoriesManager.h"
#include "playerdata/factories/PlayerDataFactoryDecorator.h"
#include "services/analytics/AnalyticsEnums.h"
#include "ui/widgets/effects/PulseController.h"
#include "ui/widgets/effects/TweenExtensions.h"
#include "ui/widgets/prices/ValueFormatter.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

void CUiMenuFactoryCompletedMaterial::Construct(CPlayerDataFactoriesManager& factories, CPulseController& pulses) {
    playerDataFactoriesManager = factories;
    pulseController = pulses;
}

void CUiMenuFactoryCompletedMaterial::Enable() {
    tweens::Kill(*graphicsWrapper);
    graphicsWrapper->SetLocalScale(1);
    graphicsWrapper->SetAnchoredPosition({0, 0});
    button->SetInteractable(true);
    CUiPooledWidget::Enable();
}

RectTransform& CUiMenuFactoryCompletedMaterial::TutorialHighlightRect() const {
    return RectOf(*button);
}

void CUiMenuFactoryCompletedMaterial::SetData(const CPlayerDataFactoryDecorator& factory,
                                              const SFactoryMaterial& finished) {
    factoryId = factory.BuildingId();
    batch = finished;
    icon->SetSprite(SpriteOf(batch.Id, EImageSize::L_or_Xl));
    amount->SetText(CValueFormatter::ToStringTimes(RecipeOf(factory, batch.Id).Amount));
}

void CUiMenuFactoryCompletedMaterial::AnimateIn(Vec3 startPoint) {
    GetRectTransform().SetAnchoredPosition({0, 0});
    graphicsWrapper->SetPosition(startPoint);
    tweens::AnchoredMove(*graphicsWrapper, {0, 0}, 0.5f);
}

void CUiMenuFactoryCompletedMaterial::AnimateOut() {
    button->SetInteractable(false);
    tweens::Scale(*graphicsWrapper, 0, 0.15f);
}

void CUiMenuFactoryCompletedMaterial::PlayHighlightAnim() {
    tweens::Complete(*graphicsWrapper);
    tweens::PunchScale(*graphicsWrapper, CTweenExtensions::SmallPunchScaleXY, 0.4f, 0, 0).SetLoops(2);
}

void CUiMenuFactoryCompletedMaterial::button_Claim() {
    const EFactoryErrorState answer = playerDataFactoriesManager->RequestFactoryCollect(
        factoryId, batch.Guid, &icon->GetRectTransform(), EFactoryClaimSource::Factory);
    if (answer == EFactoryErrorState::EverythingOk) {
        // A closing menu no longer follows the factory, and would leave the card to be tapped again.
        button->SetInteractable(false);
        PlaySound(EAudioSound::Box);
    } else if (answer == EFactoryErrorState::WarehouseFull) {
        CUiSimpleTooltip::Shared().ShowLocalized("Generic.WarehouseFull");
        pulseController->Pulse(EPulseTarget::Warehouse);
    }
}

void CUiMenuFactoryFinalMaterialSlotsController::Repaint(int queueSlots) {
    for (int i = 0; i < CountOf(finalMaterialSlots); ++i) {
        finalMaterialSlots[i]->SetActive(i <= queueSlots);
    }
}

} // namespace tramvik
