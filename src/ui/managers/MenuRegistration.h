#pragma once

#include "engine/menus/MenuManagerBase.h"
#include "ui/managers/GameMenuId.h"
#include "ui/managers/MenuIds.h" // for the callers, which name their menu

namespace tramvik {

/// Hands a menu to the manager that its id belongs to. One stands beside each menu's `Build`:
///
///     const CMenuRegistration shopMenu(EGlobalMenuId::Shop, Template<CShopMenu>("Shop", &CShopMenu::Build));
class CMenuRegistration {
public:
    static constexpr int NeverPreloadMenu = -1;
    static constexpr int AlwaysPreloadMenu = 0;

    /// From `preloadLevel` on, the menu is built ahead of its first use. A later registration of an id hides an
    /// earlier one for as long as it lives.
    CMenuRegistration(SGameMenuId id, const Template<CMenuBase>& menu, int preloadLevel = NeverPreloadMenu);
    CMenuRegistration(const CMenuRegistration&) = delete;
    CMenuRegistration& operator=(const CMenuRegistration&) = delete;
    ~CMenuRegistration();

    static bool Exists(SGameMenuId id) { return Find(id) != nullptr; }
    static int GetPreloadLevel(SGameMenuId id);
    /// In the order of their ids.
    static std::vector<CMenuReference> MenusOf(EMenuSet set);

private:
    static const CMenuRegistration* Find(SGameMenuId id);

    SGameMenuId menuId;
    Template<CMenuBase> source;
    int firstPreloadLevel;
};

} // namespace tramvik
