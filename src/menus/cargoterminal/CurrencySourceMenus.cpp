/*
 * Tells the three menus that can leave the player with more currency from all others, by comparing
 * ids until one matches.
 */
#include "menus/cargoterminal/CurrencySourceMenus.h"

#include "engine/menus/MenuBase.h"
#include "ui/managers/MenuIds.h"
#include "ui/menubase/MenuTramvikBase.h"

namespace tramvik {

bool IsCurrencySourceMenu(const CMenuBase& menu) {
    return CMenuTramvikBase::IsMenu(menu, EGlobalMenuId::MissingDollars) ||
           CMenuTramvikBase::IsMenu(menu, EGlobalMenuId::CurrencyExchange) ||
           CMenuTramvikBase::IsMenu(menu, EGlobalMenuId::Shop);
}

} // namespace tramvik
