#include "menus/shop/currencies/SkipItsShopSegment.h"

#include "config/store/ConfigStaticStoreSortiment.h"
#include "engine/localisation/Tr.h"
#include "engine/localisation/Translation.h"
#include "menus/shop/currencies/CurrencyShopItem.h"
#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/widgets/prices/ValueFormatter.h"

namespace tramvik {

void CSkipItsCurrencyDisplay::Init(CMainMenu& menu, CPlayerDataManagerFacade& facade) {
    CCurrencyDisplay::Init(menu, facade);
    CTranslation::Instance().OnLanguageChanged += Bind(this, [this] { SetValue(TargetValue()); });
}

void CSkipItsCurrencyDisplay::SetValue(int value) {
    CCurrencyDisplay::SetValue(value);
    text->SetText(Tr("ShopMenu.SkipIts.YourSkipIts", CValueFormatter::ToStringIntFormat(value)));
}

void CShopSkipItsStatus::Construct(CPlayerDataManagerFacade& managers, CMainMenu& menu) {
    facade = managers;
    mainMenu = menu;
}

void CShopSkipItsStatus::Init() {
    currencyDisplay->Init(*mainMenu, *facade);
}

void CShopSkipItsStatus::SetActive(bool state) {
    if (std::exchange(isActive, state) == state) {
        return;
    }
    currencyDisplay->EnableParticles(state);
    if (state) {
        currencyDisplay->OnUnhidden();
    } else {
        currencyDisplay->OnHidden();
    }
}

void CSkipItsShopSegment::Construct(CPlayerDataProgressManager& progress) {
    progressManager = progress;
}

void CSkipItsShopSegment::Init() {
    status->Init();
    for (size_t i = 0; i < packs.size(); ++i) {
        packs[i]->Init(CConfigStaticStoreSortiment::skipItsProducts.at(i), CCurrencyShopItem::EVisualFlags::None);
    }
}

bool CSkipItsShopSegment::IsValid() const {
    return progressManager->HasReached(CConfigStaticStoreSortiment::SKIP_ITS_UNLOCK_LEVEL);
}

void CSkipItsShopSegment::SetActive(bool state) {
    Object().SetActive(state);
    status->SetActive(state);
    for (const Ref<CShopSkipItsItem>& pack : packs) {
        pack->SetActive(state);
    }
}

} // namespace tramvik
