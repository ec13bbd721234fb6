#include "menus/factory/UiMenuFactoryMaterial.h"

#include "art/kit/Kit.h"
#include "config/factories/ConfigStaticFactories.h"
#include "core/assets/Looks.h"
#include "core/audio/AudioController.h"
#include "core/settings/KalvexTimeSpanTramvik.h"
#include "engine/localisation/Tr.h"
#include "menus/factory/UiMenuFactory.h"
#include "menus/factory/UiMenuFactoryMaterialsPanel.h"
#include "menus/factory/UiMenuFactoryRequiredMaterialsPanel.h"
#include "menus/weekend/UiWeekendMiniBoost.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/controls/Button.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/factories/PlayerDataFactoriesManager.h"
#include "playerdata/factories/PlayerDataFactoryDecorator.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/widgets/effects/PulseController.h"
#include "ui/widgets/effects/TweenExtensions.h"
#include "ui/widgets/prices/ValueFormatter.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

void CUiMenuFactoryMaterial::Construct(CPlayerDataManagerFacade& managers, CPulseController& pulses) {
    facade = managers;
    pulseController = pulses;
}

void CUiMenuFactoryMaterial::Init(CUiMenuFactory& menu, CUiMenuFactoryMaterialsPanel& panel) {
    factoryMenu = menu;
    materialsPanel = panel;
    facade->Materials->OnMaterialChanged.AddListener(Bind(this, &CUiMenuFactoryMaterial::OnMaterialsChanged));
}

void CUiMenuFactoryMaterial::OnDisable() {
    tweens::Complete(*graphicsWrapper);
}

EMaterialId CUiMenuFactoryMaterial::MaterialId() const {
    return currentMaterial->Id;
}

RectTransform& CUiMenuFactoryMaterial::ConfirmButtonTransform() const {
    return confirmButton->GetRectTransform();
}

bool CUiMenuFactoryMaterial::IsUnlocked() const {
    return facade->Progress->HasReached(currentMaterial->UnlockLevel());
}

bool CUiMenuFactoryMaterial::CanBeMade() const {
    return IsUnlocked() && facade->Factories->IsFactoryMaterialReadyToMake(
                               *factoryMenu->CurrentFactory, MaterialId()) == EFactoryErrorState::EverythingOk;
}

void CUiMenuFactoryMaterial::SetData(const CConfigStaticFactoryMaterial& material, bool isMaterialAvailable) {
    currentMaterial = &material;
    Object().SetName(Format("{0}", material.Id));
    SetActiveConfirmButton(false);
    lockedGraphics->SetActive(!isMaterialAvailable);
    unlockLevelText->SetText(Tr("BuildingDetail.Tab.Upgrade.LevelMax", material.UnlockLevel()));
    icon->SetSprite(SpriteOf(material.Id, EImageSize::L_or_Xl));
    nameText->SetText(NameOf(material.Id));
    materialAmountToMake->SetText(CValueFormatter::ToStringTimes(material.Amount));

    const EFactoryBuildingId factory = factoryMenu->CurrentFactory->BuildingId();
    const std::int64_t seconds =
        facade->Factories->GetMaterialProductionTime(material.Id, factory, facade->Progress->LastSeenLevel());
    productionTime->SetText(CKalvexTimeSpanTramvik::GetDurationNoTrailingZeros(seconds));
    productionTimeBoostText->Refresh(factory);
    AnimateIn();
}

void CUiMenuFactoryMaterial::AnimateIn() {
    tweens::Kill(*graphicsWrapper);
    graphicsWrapper->SetLocalScale(0);
    tweens::Scale(*graphicsWrapper, 1, 0.15f);
}

void CUiMenuFactoryMaterial::SetActiveConfirmButton(bool state) {
    constexpr float PopDuration = 0.1f;
    highlightBorderGraphics->SetActive(state);
    overlayGraphics->SetActive(state);
    RectTransform& button = ConfirmButtonTransform();
    tweens::Kill(button);
    if (state) {
        RefreshConfirmButtonGraphics();
        mainButton->SetInteractable(false);
        confirmButton->SetAlpha(1);
        button.SetLocalScale(0);
        tweens::Scale(button, 1, PopDuration).OnComplete(Bind(this, [this] { confirmButton->SetShown(true); }));
    } else {
        confirmButton->SetBlocksRaycasts(false);
        tweens::Scale(button, 0, PopDuration * button.LocalScale().x).OnComplete(Bind(this, [this] {
            mainButton->SetInteractable(true);
            confirmButton->SetShown(false);
        }));
    }
    factoryMenu->OnMaterialButtonStateChanged.Invoke(*this, state);
}

bool CUiMenuFactoryMaterial::IsSelected() const {
    return highlightBorderGraphics->IsActiveSelf();
}

void CUiMenuFactoryMaterial::OnMaterialsChanged(const CPlayerDataMaterialsManager::CMaterialChangeData&) {
    if (Object().IsActiveSelf()) {
        RefreshConfirmButtonGraphics();
    }
}

void CUiMenuFactoryMaterial::RefreshConfirmButtonGraphics() {
    confirmButton->Object().Get<kit::ButtonFace>().SetRole(CanBeMade() ? kit::Role::Confirm : kit::Role::Unavailable);
}

void CUiMenuFactoryMaterial::PlayHighlightAnim() {
    tweens::Complete(*graphicsWrapper);
    tweens::PunchScale(*graphicsWrapper, {0.06f, 0.06f, 0}, 0.4f, 0, 0).SetLoops(2);
    if (IsUnlocked()) {
        ActivateMaterialSelection();
    }
}

void CUiMenuFactoryMaterial::ActivateMaterialSelection() {
    SetActiveConfirmButton(true);
    materialsPanel->requiredMaterialsPanel->Repaint(*currentMaterial, *this);
}

void CUiMenuFactoryMaterial::button_ClickOnMaterial() {
    materialsPanel->OnCellSelected(*this);
    if (IsUnlocked()) {
        ActivateMaterialSelection();
    } else {
        CUiSimpleTooltip::Shared().ShowLocalized("Factory.UnlocksAt", NameOf(MaterialId()),
                                                 currentMaterial->UnlockLevel());
        pulseController->Pulse(EPulseTarget::Level);
    }
}

void CUiMenuFactoryMaterial::button_ConfirmProduction() {
    switch (factoryMenu->StartMakeMaterial(MaterialId())) {
    case EFactoryErrorState::EverythingOk:
        PlaySound(EAudioSound::ProductionButton);
        SetActiveConfirmButton(false);
        materialsPanel->requiredMaterialsPanel->Disable();
        break;
    case EFactoryErrorState::NotEnoughMaterials:
        CAudioController::Instance().PlayClipOnFailedButtonClick();
        materialsPanel->requiredMaterialsPanel->DoPulseIfDontMeetRequirements();
        CUiSimpleTooltip::Shared().ShowLocalized("Generic.NotEnoughMaterial");
        break;
    case EFactoryErrorState::QueueFull:
        CUiSimpleTooltip::Shared().ShowLocalized("FactoryMenu.TicketQueue.Full");
        break;
    default:
        break;
    }
}

} // namespace tramvik
