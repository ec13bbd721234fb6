/*
 * Runs a dialog that lets the player confirm only when each visible requirement row is fulfilled.
 * SetRequirements spreads the requirements over a fixed set of rows, and each later refresh lets
 * the visible rows read their amounts again and then repaints the confirm button. Purchases made
 * from a row, other menus closing and a tap on the button all lead to such a refresh. Hint arrows
 * asked for too early wait until the dialog is open.
 */
#include "ui/dialogs/DialogWithRequirementsBase.h"

#include "art/kit/Faces.h"
#include "core/audio/AudioController.h"
#include "platform/canvas/controls/Button.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "ui/dialogs/DialogRequirementRow.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/hints/HintArrowController.h"

#include <algorithm>

namespace tramvik {

void CDialogWithRequirementsBase::Construct(CPlayerDataManagerFacade& facade, CMenuManagerGlobal& globalMenus) {
    playerDataFacade = facade;
    MenuManagerGlobal = globalMenus;
}

CMenuBase& CDialogWithRequirementsBase::Init(CMenuManagerBase& menuManager) {
    // The rows must already be in the list by now, as one added later would have no parent to buy
    // through.
    for (const Ref<CDialogRequirementRow>& row : rows) {
        row->Init(*this, adType);
    }
    return CMenuTramvikBase::Init(menuManager);
}

void CDialogWithRequirementsBase::OnOtherMenuClosed(CMenuBase& /*closedMenu*/) {
    if (IsActive()) {
        RefreshRequirements();
    }
}

void CDialogWithRequirementsBase::SetRequirements(const std::vector<CDialogRequirementRowData>& requirements) {
    // Checked before any row is touched, so a list that is too long leaves the dialog as it was.
    if (requirements.size() > rows.size()) {
        throw Exception(Format("The dialog has room for {0} requirements, not {1}", rows.size(), requirements.size()));
    }
    for (size_t i = 0; i < rows.size(); ++i) {
        // With four rows and two requirements, the first two are filled and the others hidden.
        // Hiding matters because a row keeps its old data, and the checks go by visibility.
        rows[i]->SetVisible(i < requirements.size());
        if (i < requirements.size()) {
            rows[i]->Set(requirements[i], false);
        }
    }
    RepaintButton();
}

void CDialogWithRequirementsBase::RefreshRequirements() {
    for (const Ref<CDialogRequirementRow>& row : rows) {
        if (row->Visible()) {
            row->Refresh();
        }
    }
    RepaintButton();
}

void CDialogWithRequirementsBase::RequestBuyMaterial(EMaterialId material, int amount, RectTransform* source,
                                                     bool forAd, RectTransform* spentSource) {
    const EMaterialsErrorState result = playerDataFacade->Materials->RequestBuyMaterialForHc(
        material, amount, source, forAd, IsDirectPurchase(), spentSource);
    // After a failure the amounts shown still hold, so nothing is repainted.
    if (result == EMaterialsErrorState::EverythingOk) {
        RefreshRequirements();
    }
}

void CDialogWithRequirementsBase::PointAtAdButtonsOfRowsWithMissingMaterial(CHintArrowController& arrows) {
    if (MenuState() != EMenuState::Opened) {
        // Kept for MenuOpenEnd, which calls this again. A second early request replaces the first.
        waitingArrows = arrows;
        return;
    }
    // An arrow reaches into the row above its own, so only the first that wants something gets one.
    const auto row = std::ranges::find_if(rows, [](const Ref<CDialogRequirementRow>& each) {
        return each->Visible() && each->IsMaterialRequirementRow() && !each->Fulfilled();
    });
    if (row != rows.end()) {
        arrows.ShowAt((*row)->AdButtonRectTransform(), EArrowDirection::DownLeft);
    }
}

void CDialogWithRequirementsBase::PointAtNextStep(CHintArrowController& arrows) {
    WhenOpen(Bind(this, [this, &arrows] {
        // The two arrows exclude each other: if all rows are fulfilled, the search below finds
        // none. Without a goal and with nothing missing, no arrow shows.
        if (HasGoal() && CheckFulfilled(false)) {
            arrows.ShowAt(RectOf(*confirmButton), EArrowDirection::Down, 0);
        }
        const auto row = std::ranges::find_if(
            rows, [](const Ref<CDialogRequirementRow>& each) { return each->Visible() && !each->Fulfilled(); });
        if (row != rows.end()) {
            arrows.ShowAt((*row)->WaysRectTransform(), EArrowDirection::DownLeft);
        }
    }));
}

void CDialogWithRequirementsBase::OnButtonConfirm() {
    // What the rows need may have been spent over this dialog.
    RefreshRequirements();
    // Asks for the animation, so a refused tap pulses the rows that are still short.
    if (CheckFulfilled(true)) {
        Confirm();
    } else {
        CAudioController::Instance().PlayClipOnFailedButtonClick();
    }
}

// Goes through all rows without stopping at the first failure, so that each one that is short can
// pulse. With no visible rows the result is true.
bool CDialogWithRequirementsBase::CheckFulfilled(bool animate) {
    bool areAllMet = true;
    for (const Ref<CDialogRequirementRow>& row : rows) {
        if (row->Visible() && !row->Fulfilled()) {
            areAllMet = false;
            if (animate) {
                row->PulseOnCheck();
            }
        }
    }
    return areAllMet;
}

void CDialogWithRequirementsBase::RepaintButton() {
    // The goal is asked for separately, because an empty list of requirements would otherwise
    // count as ready.
    const bool isReady = HasGoal() && CheckFulfilled(false);
    confirmButton->Object().Get<kit::ButtonFace>().SetRole(isReady ? kit::Role::Confirm : kit::Role::Unavailable);
}

void CDialogWithRequirementsBase::MenuOpenEnd() {
    CMenuTramvikBase::MenuOpenEnd();
    // Emptied before the call, so the arrows are not shown again at the next opening. If the state
    // were not Opened yet, the call would simply store them once more.
    if (const auto arrows = std::exchange(waitingArrows, nullptr)) {
        PointAtAdButtonsOfRowsWithMissingMaterial(*arrows);
    }
}

// Leaves no row visible, so a refresh before the next SetRequirements does not touch outdated
// requirements.
void CDialogWithRequirementsBase::MenuCloseEnd() {
    for (const Ref<CDialogRequirementRow>& row : rows) {
        row->SetVisible(false);
    }
    CMenuTramvikBase::MenuCloseEnd();
}

} // namespace tramvik
