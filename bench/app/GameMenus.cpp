/*
 * Answers what a menu is called, who manages it and which mode it opens from, all by way of one
 * table with a row for each menu set. RegisteredMenus walks the same table, so its result is
 * grouped by set in row order, and each id it returns can be passed to the other functions.
 */
#include "app/GameMenus.h"

#include "core/root/BaseGame.h"
#include "crate/menus/MenuManagerCrateOpening.h"
#include "ui/managers/MenuManagerBasic.h"
#include "ui/managers/MenuManagerBuildingLive.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuManagerWorld.h"
#include "ui/managers/MenuRegistration.h"

#include <algorithm>

namespace tramvik {

namespace {

template <class Id> std::string NameInSet(int id) {
    return std::string(EnumName(static_cast<Id>(id)));
}

template <class Manager> CMenuManagerBase& BoundManager(Journey& game) {
    return game.Get<Manager>();
}

CMenuManagerBase& BasicManager(Journey&) {
    return *CBaseGame::Instance().BasicMenuManager;
}

struct MenuSet {
    EMenuSet set;
    EGameMode home;
    std::string (*nameOf)(int id);
    CMenuManagerBase& (*manager)(Journey&);
};

// CrateOpening and BuildingLive have scenes of their own, yet name City: it is the mode they are
// entered from, and the menu benchmark takes leaving it as the sign that their scene has been
// reached.
constexpr MenuSet MenuSets[] = {
    {EMenuSet::Basic, EGameMode::City, &NameInSet<EBasicMenuId>, &BasicManager},
    {EMenuSet::Global, EGameMode::City, &NameInSet<EGlobalMenuId>, &BoundManager<CMenuManagerGlobal>},
    {EMenuSet::City, EGameMode::City, &NameInSet<ECityMenuId>, &BoundManager<CMenuManagerCity>},
    {EMenuSet::World, EGameMode::World, &NameInSet<EWorldMenuId>, &BoundManager<CMenuManagerWorld>},
    {EMenuSet::CrateOpening, EGameMode::City, &NameInSet<ECrateOpeningMenuId>, &BoundManager<CMenuManagerCrateOpening>},
    {EMenuSet::BuildingLive, EGameMode::City, &NameInSet<EBuildingLiveMenuId>, &BoundManager<CMenuManagerBuildingLive>},
};

const MenuSet& SetOf(SGameMenuId menu) {
    // A new menu set needs a row in the table before its ids come here.
    return *std::ranges::find(MenuSets, menu.set, &MenuSet::set);
}

} // namespace

std::vector<SGameMenuId> RegisteredMenus() {
    std::vector<SGameMenuId> menus;
    for (const MenuSet& set : MenuSets) {
        for (const CMenuReference& reference : CMenuRegistration::MenusOf(set.set)) {
            menus.emplace_back(set.set, reference.Menu.Facts().id);
        }
    }
    return menus;
}

std::string NameOf(SGameMenuId menu) {
    return SetOf(menu).nameOf(menu.id);
}

CMenuManagerBase& ManagerOf(SGameMenuId menu, Journey& game) {
    return SetOf(menu).manager(game);
}

EGameMode HomeOf(SGameMenuId menu) {
    return SetOf(menu).home;
}

} // namespace tramvik
