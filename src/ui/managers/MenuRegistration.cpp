/*
 * Keeps a list of registrations that add themselves when constructed and leave when destroyed.
 * Lookups go from the newest to the oldest, so a later registration of the same id takes the place
 * of an earlier one.
 */
#include "ui/managers/MenuRegistration.h"

#include <algorithm>
#include <ranges>
#include <set>

namespace tramvik {

namespace {

// Being local to the function, the list exists before the first registration uses it, and it
// outlives static ones.
std::vector<const CMenuRegistration*>& MenuRegistrations() {
    static std::vector<const CMenuRegistration*> all;
    return all;
}

} // namespace

CMenuRegistration::CMenuRegistration(SGameMenuId id, const Template<CMenuBase>& menu, int preloadLevel)
    : menuId(id), source(menu.WithFacts({.id = id.id, .lazy = true})), firstPreloadLevel(preloadLevel) {
    // The address is stored, so a registration must stay where it was built.
    MenuRegistrations().push_back(this);
}

CMenuRegistration::~CMenuRegistration() {
    std::erase(MenuRegistrations(), this);
}

int CMenuRegistration::GetPreloadLevel(SGameMenuId id) {
    const CMenuRegistration* registration = Find(id);
    return registration ? registration->firstPreloadLevel : NeverPreloadMenu;
}

std::vector<CMenuReference> CMenuRegistration::MenusOf(EMenuSet set) {
    // The set drops repeats and sorts: ids 7, 3, 7 give menus 3 and 7, the latter from its newest
    // registration.
    std::set<int> ids;
    for (const CMenuRegistration* registration : MenuRegistrations()) {
        if (registration->menuId.set == set) {
            ids.insert(registration->menuId.id);
        }
    }
    std::vector<CMenuReference> menus;
    for (const int id : ids) {
        menus.push_back({Find({set, id})->source});
    }
    return menus;
}

const CMenuRegistration* CMenuRegistration::Find(SGameMenuId id) {
    for (const CMenuRegistration* registration : std::views::reverse(MenuRegistrations())) {
        if (registration->menuId == id) {
            return registration;
        }
    }
    return nullptr;
}

} // namespace tramvik
