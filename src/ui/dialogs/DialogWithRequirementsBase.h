#pragma once

#include "art/kit/Kit.h"
#include "art/kit/Words.h"
#include "ui/dialogs/DialogRequirementRow.h"
#include "ui/menubase/MenuTramvikBase.h"

namespace tramvik {

class Button;
class CHintArrowController;
class CMenuManagerBase;
class CMenuManagerGlobal;
class CPlayerDataManagerFacade;

/// A confirmation that lists what an action costs, and lets the player make up what is missing.
class CDialogWithRequirementsBase : public CMenuTramvikBase,
                                    public IUnderlayMenu,
                                    public InjectedBase<CDialogWithRequirementsBase> {
public:
    void Construct(CPlayerDataManagerFacade& facade, CMenuManagerGlobal& globalMenus);
    CMenuBase& Init(CMenuManagerBase& menuManager) override;
    void OnOtherMenuClosed(CMenuBase& closedMenu) override;

    /// Goes into the price of a missing unit.
    virtual bool IsDirectPurchase() const = 0;

    void RefreshRequirements();
    void RequestBuyMaterial(EMaterialId material, int amount, RectTransform* source, bool forAd,
                            RectTransform* spentSource);
    void PointAtAdButtonsOfRowsWithMissingMaterial(CHintArrowController& arrows);
    /// Once it is open: at the button "Confirm", or at the ways to what it still needs.
    void PointAtNextStep(CHintArrowController& arrows);
    const std::vector<Ref<CDialogRequirementRow>>& Rows() const { return rows; }

protected:
    /// For views: puts the rows under what is in the body so far, and adds the button "Confirm". A dialog of three
    /// buttons a row wants a width of about 1100.
    void UseRequirements(const kit::DialogParts& dialog, int rowCount, const kit::Words& confirmCaption,
                         EAdType offeredAd = EAdType::None);
    /// At every opening. Throws when there are more than rows.
    void SetRequirements(const std::vector<CDialogRequirementRowData>& requirements);
    /// Only when every requirement is met.
    virtual void Confirm() = 0;
    /// Without it, the button looks unavailable even though every requirement is met.
    virtual bool HasGoal() const { return true; }

    void OnButtonConfirm();
    bool CheckFulfilled(bool animate);
    void RepaintButton();
    void MenuOpenEnd() override;
    void MenuCloseEnd() override;

    Ref<CMenuManagerGlobal> MenuManagerGlobal;
    Ref<CPlayerDataManagerFacade> playerDataFacade;
    Ref<Button> confirmButton;

private:
    std::vector<Ref<CDialogRequirementRow>> rows;
    EAdType adType = EAdType::None;
    Ref<CHintArrowController> waitingArrows;
};

} // namespace tramvik
