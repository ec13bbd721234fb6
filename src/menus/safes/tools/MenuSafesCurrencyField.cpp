/*
 * One field of the tool row, with the tool's amount and a button to select it. A tap goes through
 * TrySelect, which asks the manager either to select this tool or to lead the player to more. The
 * manager answers a selection with SetAsSelected and UnSelect, so the field does not mark itself.
 * The highlight borrows the field through ReparentForHighlightPurposes and gives it back with
 * SetDefaultParent.
 */
#include "menus/safes/tools/MenuSafesCurrencyField.h"

#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "menus/safes/MenuLiveEventMiniGameSafes.h"
#include "menus/safes/tools/MenuSafesCurrencyFieldsManager.h"
#include "platform/canvas/controls/Button.h"
#include "platform/text/Label.h"

namespace tramvik {

CMenuSafesCurrencyField& CMenuSafesCurrencyField::Build(GameObject& root, ECurrency tool,
                                                        std::string_view noneLeftKey) {
    auto& field = root.Add<CMenuSafesCurrencyField>();
    field.BuildFace(tool, noneLeftKey);
    if (tool == ECurrency::MiniGameSafesHammer) {
        // The hammer alone gets a pulse, on the button for getting more. It does not start by
        // itself.
        field.idlePulse = field.getMoreButton->Object().Add<CTweener>(tweenAssets::Pulse(), /*playsByItself*/ false);
    }
    return field;
}

void CMenuSafesCurrencyField::Init(CMenuLiveEventMiniGameSafes& tab, CMenuSafesCurrencyFieldsManager& manager) {
    fieldsManager = manager;
    // The parent at this moment is the one SetDefaultParent returns to, so Init must run while the
    // field stands in its own place.
    defaultParent = Object().Parent();
    CMiniGameToolField::Init(tab, ECurrency::MiniGameSafesHammer, Bind(this, &CMenuSafesCurrencyField::TrySelect),
                             Bind(&manager, &CMenuSafesCurrencyFieldsManager::GetMore));
}

void CMenuSafesCurrencyField::TrySelect() {
    // Asked before the amount: once the game is complete, even a player with tools left is sent to
    // GetMore and nothing is selected.
    if (IsGameComplete()) {
        // There is no box left to choose. This says so.
        fieldsManager->GetMore();
    } else if (GetCurrencyAmount() > 0) {
        fieldsManager->SetSelectedCurrency(Currency());
    } else {
        fieldsManager->GetMore();
        ShowTooltip();
    }
}

void CMenuSafesCurrencyField::SetAsSelected() {
    Select();
    amount->GetTransform().SetLocalScale(1.2f);
}

void CMenuSafesCurrencyField::UnSelect() {
    // The class name is needed, as a plain UnSelect() would call this method again without end.
    CMiniGameToolField::UnSelect();
    amount->GetTransform().SetLocalScale(1);
}

void CMenuSafesCurrencyField::ReparentForHighlightPurposes(GameObject& temporaryParent) {
    Object().SetParent(temporaryParent);
    // While lifted, the field cannot be selected a second time. SetDefaultParent makes the button
    // work again.
    selectButton->SetInteractable(false);
}

void CMenuSafesCurrencyField::SetDefaultParent() {
    Object().SetParent(*defaultParent);
    selectButton->SetInteractable(true);
}

} // namespace tramvik
