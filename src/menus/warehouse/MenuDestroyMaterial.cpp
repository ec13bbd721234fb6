/*
 * Shows the stock of one material and destroys an amount of it on request. Opening the menu and
 * each accepted request end in Repaint, which reads the stock once, so that the text and the
 * buttons agree.
 */
#include "menus/warehouse/MenuDestroyMaterial.h"

#include "menus/warehouse/MenuDestroyMaterialAnimation.h"
#include "menus/warehouse/MenuDestroyMaterialButton.h"
#include "platform/text/Label.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "ui/menubase/MenuTramvikBase.h"
#include "ui/widgets/items/UiMaterialWrapper.h"
#include "ui/widgets/prices/ValueFormatter.h"

namespace tramvik {

void CMenuDestroyMaterial::Construct(CPlayerDataManagerFacade& managers) {
    facade = managers;
}

void CMenuDestroyMaterial::MenuOpenStart() {
    CMenuTramvikBase::MenuOpenStart();
    Repaint();
}

void CMenuDestroyMaterial::Repaint() {
    const int stock = facade->Materials->GetAmount(currentMaterial);
    materialIcon->Set(currentMaterial);
    materialAmountText->SetText(CValueFormatter::ToStringIntFormat(stock));
    for (const auto& button : destroyButtons) {
        button->Repaint(stock, currentMaterial);
    }
}

void CMenuDestroyMaterial::EnqueueMaterialToDestroy(int amount) {
    // An amount above the stock is dropped before anything is animated or requested, such as 50
    // with only 30 left.
    if (!facade->Materials->HaveMaterial(currentMaterial, amount)) {
        return;
    }
    anim->AnimateDestroy(currentMaterial, amount);
    facade->Materials->RequestDestroyMaterial(currentMaterial, amount);
    // Follows the request, so that the buttons are judged by the stock as the manager reports it
    // afterwards.
    Repaint();
}

} // namespace tramvik
