#include "menus/workshop/WorkshopMenu.h"

#include "art/sounds/AudioSound.h"
#include "config/ConfigStatic.h"
#include "config/materials/ConfigStaticMerging.h"
#include "core/audio/AudioController.h"
#include "engine/localisation/Tr.h"
#include "menus/buildingdetail/MenuBuildingDetail.h"
#include "menus/workshop/WorkshopMenuMerging.h"
#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"
#include "playerdata/city/PlayerDataBuildingDecorator.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/rewards/ParticleSourcePositions.h"
#include "playerdata/vehicles/PlayerDataEvolutionManager.h"
#include "playerdata/vehicles/PlayerDataEvolutionMergeDecorator.h"
#include "protocol/ids/Currency.h"
#include "ui/dialogs/ConfirmOverlays.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/hud/particles/ParticlesManager.h"
#include "ui/hud/particles/UiSheetParticleModulePooled.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/effects/Emphasis.h"
#include "ui/widgets/effects/TweenExtensions.h"
#include "ui/widgets/items/UiMaterialWrapper.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

#include <utility>

namespace tramvik {

void CWorkshopMenuPanelPoolItem::Set(EMaterialId item, int stock, bool isSelected) {
    icon->Set(item);
    icon->SetAlpha(stock >= CConfigStaticMerging::ItemsRequiredToMerge ? 1 : 0.7f);
    icon->GetTransform().SetLocalScale(isSelected ? SelectedScale : 1.0f);
    amount->SetText(Format("x{0}", stock));
    outline->SetActive(isSelected);
    hooks->SetActive(!isSelected);
}

void CWorkshopMenuPanelPoolItem::DoPulse(bool doInterval) {
    PulseTwice(GetTransform(), pulse, 0.1f, doInterval ? 0.5f : 0);
}

void CWorkshopMenu::Init(CMenuBuildingDetail& menu) {
    CMenuBuildingDetailTab::Init(menu);
    facade->Currency->OnChange += Bind(this, &CWorkshopMenu::OnDataChanged);
    facade->Materials->OnMaterialChanged +=
        Bind(this, [this](const CPlayerDataMaterialsManager::CMaterialChangeData&) { OnDataChanged(); });
}

int CWorkshopMenu::WorkshopGuid() const {
    return detailMenu->DataConfig().Uid();
}

Nullable<CPlayerDataEvolutionMergeDecorator> CWorkshopMenu::RunningMerge() const {
    return facade->Evolution->GetRunningMerge(WorkshopGuid());
}

std::int64_t CWorkshopMenu::MergingDuration() const {
    return facade->Evolution->GetMergingDuration(WorkshopGuid(), CConfigStatic::Merging().GetStarsCount(selectedItem));
}

SCurrency CWorkshopMenu::Price() const {
    const CConfigStaticMerging& rules = CConfigStatic::Merging();
    if (const auto merge = RunningMerge()) {
        return {ECurrency::HardCurrency, rules.GetSpeedupPrice(std::max<std::int64_t>(0, merge->SecondsLeft()))};
    }
    return {ECurrency::SoftCurrency, rules.GetRequiredSoftCurrency(rules.GetStarsCount(selectedItem))};
}

bool CWorkshopMenu::HasAllToMerge() const {
    return facade->Evolution->HaveMaterialToMerge(selectedItem) && !detailMenu->DataConfig().IsUpgradeRunning();
}

void CWorkshopMenu::Repaint() {
    slotsAwaitFlight = false;
    EMaterialId item = std::exchange(forceSelectEvolutionItem, EMaterialId::None);
    if (item == EMaterialId::None) {
        item = buildingSelectionItems[WorkshopGuid()];
    }
    RepaintInternal(item);
}

void CWorkshopMenu::RepaintInternal(EMaterialId item, bool onMergeStart) {
    const auto merge = RunningMerge();
    if (merge) {
        item = CConfigStatic::Merging().GetEvolutionItemOneTierLower(merge->ItemToEvolve());
        merge->OnChangeState.AddListener(Bind(this, &CWorkshopMenu::OnMergeComplete));
        lockText->SetText(Tr(merge->CurrentState == EMergeState::Collect
                                 ? "BuildingDetail.Tab.Workshop.Panel.Info.Collect"
                                 : "BuildingDetail.Tab.Workshop.Panel.Info"));
    }
    selectedItem = cells.contains(item) ? item : cells.begin()->first;
    buildingSelectionItems[WorkshopGuid()] = selectedItem;
    for (const auto& [id, cell] : cells) {
        cell->Set(id, facade->Materials->GetAmount(id), id == selectedItem);
    }
    itemsPanelLockGraphics->SetActive(merge != nullptr);
    merging->Repaint(onMergeStart);
}

void CWorkshopMenu::OnDataChanged() {
    if (IsShown() && detailMenu->IsActive() && !mergeAnimationStarting) {
        RepaintInternal(selectedItem);
    }
}

void CWorkshopMenu::OnMergeComplete(CPlayerDataEvolutionMergeDecorator& merge) {
    if (merge.WorkshopGuid() == WorkshopGuid()) {
        OnDataChanged();
    }
}

void CWorkshopMenu::HighlightItem(EMaterialId item, bool selectItem, bool doInterval) {
    if (!cells.contains(item)) {
        return;
    }
    const auto merge = RunningMerge();
    if (merge || !selectItem) {
        cells[item]->DoPulse(doInterval);
    } else {
        RepaintInternal(item);
    }
    if (!merge || (item == selectedItem &&
                   (merge->CurrentState == EMergeState::Collect || facade->Currency->HaveCurrency(Price())))) {
        detailMenu->PointAt(merging->MergeButtonRectTransform());
    }
}

void CWorkshopMenu::HighlightItems(const std::vector<EMaterialId>& items) {
    if (RunningMerge()) {
        return detailMenu->PointAt(merging->MergeButtonRectTransform());
    }
    RepaintInternal(items.front());
    for (const EMaterialId item : items) {
        if (cells.contains(item)) {
            detailMenu->PointAt(cells[item]->GetRectTransform());
        }
    }
}

void CWorkshopMenu::OnButtonClickSelectAnotherItem(EMaterialId item) {
    if (item != selectedItem && !mergeAnimationStarting) {
        RepaintInternal(item);
    }
}

void CWorkshopMenu::OnMergeButton() {
    const auto merge = RunningMerge();
    if (mergeAnimationStarting) {
        CAudioController::Instance().PlayClipOnFailedButtonClick();
    } else if (!merge) {
        OnButtonClickMergeEvolutionItems();
    } else if (merge->CurrentState == EMergeState::InProgress) {
        OnButtonClickSpeedUpEvolution();
    } else {
        OnButtonClickCollectEvolutionItem();
    }
}

void CWorkshopMenu::OnButtonClickMergeEvolutionItems() {
    if (detailMenu->DataConfig().IsUpgradeRunning()) {
        CUiSimpleTooltip::Shared().ShowLocalized("BuildingDetail.Tab.Workshop.Merge.UpgradeInProgress");
        CAudioController::Instance().PlayClipOnFailedButtonClick();
        return;
    }
    // First, since coins make up for no missing item.
    if (!facade->Evolution->HaveMaterialToMerge(selectedItem)) {
        merging->PulseMissingMaterials();
        CUiSimpleTooltip::Shared().ShowLocalized("Generic.NotEnoughMaterial");
    } else if (detailMenu->MainMenu->MenuManagerGlobal->EnsureCanPay(Price())) {
        // Before the request, whose spending must not repaint the tab.
        mergeAnimationStarting = true;
        mergeAnimationStarting =
            facade->Evolution->RequestStartEvolutionItemMerge(WorkshopGuid(), selectedItem) != nullptr;
        if (mergeAnimationStarting) {
            SendParticlesOnMergeStart();
            PlaySound(EAudioSound::Merge);
        }
    }
}

void CWorkshopMenu::SendParticlesOnMergeStart() {
    CUiSheetParticleModulePooled& flight =
        detailMenu->MainMenu->ParticlesManager->TakeModule(EParticleModule::SpecialItems, selectedItem);
    slotsAwaitFlight = true;
    const auto flying = std::make_shared<size_t>(merging->requiredItems.size());
    const auto onLanded = [this, &flight, flying, guid = WorkshopGuid(), item = selectedItem](const std::string&) {
        if (--*flying == 0) {
            detailMenu->MainMenu->ParticlesManager->ReturnModule(EParticleModule::SpecialItems, flight);
            OnParticlesLanded(guid, item);
        }
    };
    const Vec3 start = CRectTransformExtensions::WorldSpaceCenterPosition(cells[selectedItem]->GetRectTransform());
    for (const auto& slot : merging->requiredItems) {
        flight.Emit(1, 2.0f, start, &slot->GetTransform(), {}, Bind(this, onLanded));
    }
}

void CWorkshopMenu::OnParticlesLanded(int workshopGuid, EMaterialId item) {
    mergeAnimationStarting = false;
    if (IsShown() && detailMenu->IsActive() && workshopGuid == WorkshopGuid()) {
        RepaintInternal(item, slotsAwaitFlight);
    }
}

void CWorkshopMenu::OnButtonClickSpeedUpEvolution() {
    if (facade->Materials->WarehouseIsFull()) {
        CUiSimpleTooltip::Shared().ShowLocalized("Generic.WarehouseFull");
        CAudioController::Instance().PlayClipOnFailedButtonClick();
    } else if (detailMenu->MainMenu->MenuManagerGlobal->EnsureCanPay(Price())) {
        const auto isAvailable = [this] {
            const auto merge = RunningMerge();
            return merge && merge->SecondsLeft() > 2;
        };
        merging->hardCurrencyConfirm->Set(Bind(this, [this] { Claim(true); }), {}, Bind(this, isAvailable));
    }
}

void CWorkshopMenu::OnButtonClickCollectEvolutionItem() {
    if (facade->Materials->WarehouseIsFull()) {
        CUiSimpleTooltip::Shared().ShowLocalized("Generic.WarehouseFull");
    } else {
        Claim(false);
    }
}

void CWorkshopMenu::Claim(bool isSpeedUp) {
    facade->Evolution->RequestClaimEvolutionItemMerge(WorkshopGuid(), isSpeedUp, &merging->MainItemIcon(),
                                                      isSpeedUp ? &merging->MergeButtonRectTransform() : nullptr);
    RepaintInternal(selectedItem);
    if (isSpeedUp) {
        CAudioController::Instance().PlayClipOnSpeedUp();
    }
}

} // namespace tramvik
