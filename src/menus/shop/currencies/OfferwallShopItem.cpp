#include "menus/shop/currencies/OfferwallShopItem.h"

#include "menus/shop/tiles/MultiplierStickers.h"
#include "platform/canvas/RectTransform.h"
#include "playerdata/messages/PlayerDataOfferwallManager.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/effects/Emphasis.h"
#include "ui/widgets/hints/HintArrowController.h"

namespace tramvik {

void COfferwallShopItem::Construct(CPlayerDataOfferwallManager& offerwall, CMenuManagerGlobal& menus,
                                   CHintArrowController& arrows) {
    offerwallManager = offerwall;
    menuManager = menus;
    hintArrowController = arrows;
}

void COfferwallShopItem::Init() {
    offerwallMultiplierSticker->Init();
}

void COfferwallShopItem::SetActive(bool state) {
    Object().SetActive(offerwallManager->IsAvailable());
    if (state && offerwallManager->IsAvailable()) {
        offerwallMultiplierSticker->Set(nullptr);
    } else {
        offerwallMultiplierSticker->Disable();
    }
}

float COfferwallShopItem::GetWidth() const {
    return offerwallManager->IsAvailable() ? Width : 0;
}

void COfferwallShopItem::Pulse() {
    if (offerwallManager->IsAvailable() && !pulseTween.IsActive()) {
        hintArrowController->ShowAt(*hintArrowTarget, EArrowDirection::Up, 0);
        PulseTwice(GetTransform(), pulseTween, 0.1f, 0.7f);
    }
}

void COfferwallShopItem::OnButton() {
    menuManager->TryOpenOfferwall(false);
}

} // namespace tramvik
