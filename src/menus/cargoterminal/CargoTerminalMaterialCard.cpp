/*
 * Runs one pooled card of the cargo terminal. Repaint binds it to a material and paints what stays
 * fixed for that material, then calls Refresh for the parts that change with vehicles and loads;
 * nearly everything reads materialDecorator, so Repaint has to come before the other painting
 * calls. The footer takes one of three forms: locked, building required, or working. The reveal is
 * a pair of calls, ResetAnimationState and then ShowAnimation, and the pool hooks undo what a
 * broken-off reveal leaves behind.
 */
#include "menus/cargoterminal/CargoTerminalMaterialCard.h"

#include "art/theme/Theme.h"
#include "config/ConfigStatic.h"
#include "config/logistics/ConfigStaticCargoTerminal.h"
#include "config/regions/ConfigStaticWorldBuildings.h"
#include "core/assets/Looks.h"
#include "core/assets/ids/ImageSize.h"
#include "engine/localisation/Tr.h"
#include "menus/cargoterminal/CargoTerminalMaterialButtonsController.h"
#include "menus/cargoterminal/CargoTerminalMaterialsPoolManager.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/controls/Button.h"
#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "playerdata/cargoterminal/CargoTerminalMaterialDecorator.h"
#include "playerdata/cargoterminal/PlayerDataCargoTerminalManager.h"
#include "playerdata/cargoterminal/PlayerDataCargoTerminalMaterialDecorators.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/widgets/items/UiRarityIconWithBg.h"
#include "ui/widgets/items/UiRegionIcon.h"
#include "ui/widgets/prices/ValueFormatter.h"

namespace tramvik {

namespace {

// How far the holder stands from its resting Y of 0 before the reveal.
constexpr float CargoCardStartY = 100;
constexpr float CargoCardRevealSeconds = 0.25f;

} // namespace

void CCargoTerminalMaterialCard::Construct(CPlayerDataManagerFacade& managers, CMenuManagerCity& cityMenus) {
    facade = managers;
    menuManagerCity = cityMenus;
}

void CCargoTerminalMaterialCard::Init() {
    // Redraws the stock label after a claim; the buttons do this through a callback because they
    // know nothing of the card.
    buttonsController->Init(Bind(this, &CCargoTerminalMaterialCard::TryShowCountWarehouseItems));
}

void CCargoTerminalMaterialCard::OnCollect() {
    // A card may have been recycled after ResetAnimationState but before its reveal, at alpha 0
    // and Y 100. Without these two lines it would come back from the pool invisible and out of
    // place.
    cardCanvasGroup->SetShown(true);
    holder->SetAnchoredPosition({0, 0});
}

void CCargoTerminalMaterialCard::OnRecycle() {
    // Stops the reveal before the card is reused, or its tweens could go on moving a card that now
    // shows another material.
    KillTweens();
    buttonsController->ResetButtons();
}

EMaterialId CCargoTerminalMaterialCard::MaterialId() const {
    return materialDecorator->MaterialId();
}

RectTransform& CCargoTerminalMaterialCard::SelectVehiclesButtonRectTransform() const {
    return selectVehiclesButton->GetRectTransform();
}

RectTransform& CCargoTerminalMaterialCard::MaterialIconRectTransform() const {
    return materialIcon->GetRectTransform();
}

void CCargoTerminalMaterialCard::Repaint(const CCargoTerminalMaterialData& data) {
    // Must come first: the lines below, and MaterialId itself, read this decorator.
    materialDecorator = facade->CargoTerminal->Decorators->GetDecorator(data.MaterialId);
    Object().SetName(std::string(EnumName(data.MaterialId)));
    selectVehiclesButton->SetInteractable(true);
    materialIcon->SetSprite(SpriteOf(data.MaterialId, EImageSize::L_or_Xl));
    materialName->SetText(NameOf(data.MaterialId));
    regionTier->SetRegionNumber(ToUnderlying(materialDecorator->ServerCfg().MaterialRegion));
    backdrop->SetColor(materialDecorator->IsUnlocked() ? theme::Sky : theme::Mist);
    countValuePanel->SetShown(materialDecorator->IsUnlocked());
    // Called here because Refresh leaves the warehouse stock out; later changes reach the label
    // through the menu's material event and the claim callback.
    TryShowCountWarehouseItems();
    Refresh();
}

void CCargoTerminalMaterialCard::Refresh() {
    UpdateFooterContent();
    RefreshCountVehiclesUsed();
    RefreshCountMaterials();
}

void CCargoTerminalMaterialCard::RefreshCountMaterials() {
    countMaterialItems->SetText(CValueFormatter::ToStringIntFormat(materialDecorator->MaterialAmountForClaim()));
}

void CCargoTerminalMaterialCard::RefreshCountVehiclesUsed() {
    // With 2 vehicles in 3 slots this gives "2/3 " and then the translated words; the space inside
    // the format keeps the two apart.
    usedVehiclesText->SetText(
        Format("{0}/{1} ", materialDecorator->AssignedVehiclesCount(), materialDecorator->SlotsCount()) +
        Tr("CargoTerminalMenu.VehiclesUsed"));
}

void CCargoTerminalMaterialCard::TryShowCountWarehouseItems() {
    countWarehouseItems->Object().SetActive(materialDecorator->IsUnlocked());
    countWarehouseItems->SetText(CValueFormatter::ToStringNamedCount(Tr("ContractsMenu.Item.Available"),
                                                                     facade->Materials->GetAmount(MaterialId())));
}

// Looks up the building that yields this material. A material without one, or with one that is
// already unlocked, gives None, so a result other than None means a building that still blocks the
// card. The null check has to stand before source->Id is read.
EWorldBuildingId CCargoTerminalMaterialCard::RequiredFactory() const {
    const auto* source = CConfigStatic::WorldBuildings().GetBuildingByMaterial(MaterialId());
    return source && facade->Materials->IsWorldBuildingLocked(source->Id) ? source->Id : EWorldBuildingId::None;
}

// Picks the footer, with the material's own lock ranking above a missing building. A locked
// material shows the lock and its level; an unlocked one with a locked building shows that
// building; otherwise the working panel is on. There, 0 assigned vehicles leaves the buttons off
// and brings up the prompt, while 1 or more lets the controller choose a button.
void CCargoTerminalMaterialCard::UpdateFooterContent() {
    const bool isLocked = !materialDecorator->IsUnlocked();
    // A locked material is not asked for its building, so the lock and the building panel cannot
    // show together.
    const EWorldBuildingId factory = isLocked ? EWorldBuildingId::None : RequiredFactory();
    const bool isWorking = !isLocked && factory == EWorldBuildingId::None;
    unlockPanel->SetActive(isLocked);
    factoryRequiredPanel->SetActive(factory != EWorldBuildingId::None);
    headerPanel->SetActive(isWorking);
    // Clears the buttons before the branches, since just one of them turns a button on again.
    // Otherwise a reused or newly emptied card would keep the old one.
    buttonsController->ResetButtons();

    if (isLocked) {
        unlockText->SetText(Tr("General.UnlockLevel", materialDecorator->ServerCfg().UnlockLevel));
    } else if (!isWorking) {
        factoryRequiredImage->SetSprite(SpriteOf(factory));
        factoryRequiredText->SetText(Tr("Generic.Required", NameOf(factory)));
    } else if (materialDecorator->AssignedVehiclesCount() > 0) {
        buttonsController->Refresh(MaterialId());
    }
    // Asks the controller and not the vehicle count, because prompt and buttons fill the same box.
    // It has to follow the branches above, which settle what IsActive returns.
    selectVehicleFirstText->SetActive(isWorking && !buttonsController->IsActive());
}

void CCargoTerminalMaterialCard::KillTweens() {
    moveTween.Kill();
    fadeTween.Kill();
}

void CCargoTerminalMaterialCard::ResetAnimationState() {
    // The tweens have to stop before the values are set, or a running reveal would overwrite them.
    KillTweens();
    cardCanvasGroup->SetAlpha(0);
    holder->SetAnchoredPosition({0, CargoCardStartY});
}

void CCargoTerminalMaterialCard::ShowAnimation() {
    // Both tweens start from where the card stands now, so without ResetAnimationState first, a
    // card already in place shows no movement.
    moveTween = tweens::AnchoredMoveY(*holder, 0, CargoCardRevealSeconds);
    fadeTween = tweens::Fade(*cardCanvasGroup, 1, CargoCardRevealSeconds);
}

void CCargoTerminalMaterialCard::SelectVehicle() {
    menuManagerCity->OpenCargoTerminalSelectVehiclesMenu(MaterialId());
}

} // namespace tramvik
