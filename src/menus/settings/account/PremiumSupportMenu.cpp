#include "menus/settings/account/PremiumSupportMenu.h"

#include "playerdata/account/PlayerDataPremiumSupportManager.h"

namespace tramvik {

bool CPremiumSupportMenu::CanBeOpened() const {
    return premiumSupportManager->IsEligible() && !premiumSupportManager->IsPopupSeen();
}

void CPremiumSupportMenu::MenuOpenEnd() {
    CMenuTramvikBase::MenuOpenEnd();
    premiumSupportManager->SetPopupSeen();
}

} // namespace tramvik
