/*
 * Drives the dialog that upgrades the warehouse. Set looks up the rows for the current and the
 * next level and fills the capacities and requirements from them. Confirm sends the request and
 * starts DoAnimateUpgrade, which plays the change and then calls Set again for the level after. A
 * missing row for the next level means that the warehouse is fully upgraded.
 */
#include "menus/warehouse/WarehouseUpgradeDialog.h"

#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/profile/ConfigStaticProfile.h"
#include "engine/math/Math.h"
#include "engine/menus/MenuBase.h"
#include "menus/warehouse/WarehouseUpgradeBonus.h"
#include "platform/animation/Ease.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/controls/Button.h"
#include "platform/particles/CanvasParticles.h"
#include "platform/scene/Routine.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/profile/PlayerDataProfileManager.h"
#include "protocol/ids/Currency.h"
#include "protocol/values/CurrencyAmount.h"
#include "protocol/values/MaterialAmount.h"
#include "ui/dialogs/DialogRequirementRow.h"
#include "ui/dialogs/DialogWithRequirementsBase.h"
#include "ui/widgets/effects/TweenExtensions.h"
#include "ui/widgets/hints/HintArrowController.h"
#include "ui/widgets/prices/ValueFormatter.h"

#include <vector>

namespace tramvik {

void CWarehouseUpgradeDialog::Construct(CHintArrowController& arrows) {
    hintArrowController = arrows;
}

void CWarehouseUpgradeDialog::MenuOpenStart() {
    CDialogWithRequirementsBase::MenuOpenStart();
    Set();
    playerDataFacade->Profile->SetWarehouseUpgradeSeen();
}

void CWarehouseUpgradeDialog::MenuCloseEnd() {
    // The routine stops first; otherwise completing the tween would end its last wait and let it
    // carry on in a closed dialog.
    upgradeAnimRoutine.Stop();
    upgradeAnimTween.Complete();
    upgradeParticles->StopAndClear();
    tweens::Kill(RectOf(*confirmButton));
    // The routine shrinks the button to nothing and grows it back only at its end, so closing
    // halfway has to restore the size. The kill above keeps a running tween from overwriting it.
    RectOf(*confirmButton).SetLocalScale(Vec3(1));
    CDialogWithRequirementsBase::MenuCloseEnd();
}

void CWarehouseUpgradeDialog::HighlightUpgradeButton() {
    PointAtNextStep(*hintArrowController);
}

void CWarehouseUpgradeDialog::Set() {
    capacityBonus->Set();
    const int level = playerDataFacade->Profile->WarehouseLevel();
    const auto* next = CConfigStatic::Profile().GetWarehouseLevelInfo(level + 1);
    capacities->SetActive(next != nullptr);
    maxReached->Object().SetActive(!next);
    emptySpace->SetActive(!next);
    // At the highest level the requirement rows are emptied, and the message and the empty space
    // stand in for the capacities.
    if (!next) {
        SetRequirements({});
        return;
    }
    ShowCapacities(RequireRow(CConfigStatic::Profile().GetWarehouseLevelInfo(level), level).Capacity, next->Capacity);
    // Population comes first, then the price, then the materials in the order of the table.
    std::vector<CDialogRequirementRowData> requirements{CDialogRequirementPopulationData{next->PopulationNeeded},
                                                        SCurrency{ECurrency::SoftCurrency, next->Price}};
    requirements.insert(requirements.end(), next->MaterialsNeeded.begin(), next->MaterialsNeeded.end());
    SetRequirements(requirements);
}

bool CWarehouseUpgradeDialog::HasGoal() const {
    return CConfigStatic::Profile().GetWarehouseLevelInfo(playerDataFacade->Profile->WarehouseLevel() + 1) != nullptr;
}

void CWarehouseUpgradeDialog::ShowCapacities(int current, int next) {
    currentCapacity->SetText(CValueFormatter::ToStringIntFormat(current));
    nextCapacity->SetText(CValueFormatter::ToStringIntFormat(next));
}

void CWarehouseUpgradeDialog::Confirm() {
    // A second tap during the animation would otherwise send a second request.
    if (upgradeAnimRoutine.IsRunning()) {
        return;
    }
    if (!HasGoal()) {
        CTweenExtensions::DoSmallPunchScaleXY(*maxReached);
        return;
    }
    // The request goes out before the routine starts, because the routine counts on the raised
    // level when it reads the capacities.
    playerDataFacade->Materials->RequestUpgradeWarehouse();
    upgradeAnimRoutine = StartRoutine(DoAnimateUpgrade());
}

Routine CWarehouseUpgradeDialog::DoAnimateUpgrade() {
    constexpr float ButtonDuration = 0.35f;
    tweens::Complete(RectOf(*confirmButton));
    tweens::Scale(RectOf(*confirmButton), Vec3{0, 0, 1}, ButtonDuration).SetEase(Ease::InBack);
    // Starts as true so that the wait below ends at once when no row sends an item flying.
    itemsArrived = true;
    for (const auto& row : Rows()) {
        if (row->Visible() && row->AnimateFlyingItem(*warehouseIcon, Bind(this, [this] { itemsArrived = true; }))) {
            itemsArrived = false;
        }
    }
    co_await WaitUntil([this] { return itemsArrived; });

    const auto& table = CConfigStatic::Profile();
    // The level read here is the new one. After an upgrade from 4 to 5, before comes from row 4,
    // reached from row 5 and next from row 6.
    const int level = playerDataFacade->Profile->WarehouseLevel();
    const int before = table.GetWarehouseLevelInfo(level - 1)->Capacity;
    const int reached = table.GetWarehouseLevelInfo(level)->Capacity;
    const auto* nextRow = table.GetWarehouseLevelInfo(level + 1);
    // Without a further level the right-hand number simply stays at the reached capacity.
    const int next = nextRow ? nextRow->Capacity : reached;
    for (RectTransform* punched : {&RectOf(*currentCapacity), &RectOf(*nextCapacity), warehouseIcon.Get()}) {
        tweens::PunchScale(*punched, CTweenExtensions::SmallPunchScaleXY, 0.3f, 0, 0).SetLoops(5);
    }
    // Both numbers climb together. With capacities of 100, 150 and 220, a share of 0.5 shows 125
    // and 185.
    upgradeAnimTween = tweens::Value(*this, 0.f, 1.f, 1.5f, Bind(this, [=, this](float share) {
        ShowCapacities(CMath::RoundToInt(std::lerp(static_cast<float>(before), static_cast<float>(reached), share)),
                       CMath::RoundToInt(std::lerp(static_cast<float>(reached), static_cast<float>(next), share)));
    }));
    upgradeParticles->Play();
    co_await WaitWhile([this] { return upgradeAnimTween.IsActive(); });
    upgradeParticles->Stop();

    tweens::Scale(RectOf(*confirmButton), 1.f, ButtonDuration).SetEase(Ease::OutBack);
    // Replaces the animated numbers and the old requirements with those of the new level, or with
    // the message for the highest one.
    Set();
    for (const auto& row : Rows()) {
        row->PulseOnCheck();
    }
}

} // namespace tramvik
