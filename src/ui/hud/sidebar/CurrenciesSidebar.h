/*
 * Keeps the sidebar's pool of counter items and the set of kinds that are shown elsewhere. A
 * CCurrencyDisplay puts its currency into that set while it shows gains itself and takes it out
 * when it is hidden or deactivated, so responsibility for a currency passes between the two. The
 * ECurrency overloads convert to a kind first, so both ways of naming a kind work on the same set.
 */
#pragma once

#include "platform/scene/Component.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "protocol/ids/CompanyIcon.h"
#include "protocol/ids/CompanyIconFrame.h"
#include "protocol/ids/Dispatcher.h"
#include "ui/hud/sidebar/SidebarCurrencyType.h"

#include <set>

namespace tramvik {

class CMainMenu;
class CPlayerDataManagerFacade;
class Container;
class GameObject;
class RectTransform;
class CCurrenciesSidebarItem;

/// Slides in a counter for each gain that has none on screen. A widget that shows a kind itself disables it here.
class CCurrenciesSidebar final : public Component {
public:
    using ESidebarCurrencyType = tramvik::ESidebarCurrencyType;

    static CCurrenciesSidebar& Build(GameObject& root);
    static ESidebarCurrencyType CurrencyToSidebarCurrency(ECurrency currency);
    // Kinds such as Dispatcher, Frame and Materials share ECurrency::None in the SSidebarKind
    // table, so a currency does not identify every kind.
    static ECurrency SidebarCurrencyToCurrency(ESidebarCurrencyType type);

    void Construct(CPlayerDataManagerFacade& facade, Container& container, CMainMenu& menu);
    void Init();

    void Run(ESidebarCurrencyType type, int amount, RectTransform* source);
    // These four show whether their kind is disabled or not.
    void RunDispatcher(EDispatcher id, RectTransform* source);
    void RunFrame(ECompanyIconFrame id, RectTransform* source);
    void RunAvatar(ECompanyIcon id, RectTransform* source);
    void RunWeekendPoint(int amount, RectTransform* source);

    /// Not counted: one call enables what any number have disabled.
    void EnableCurrency(ESidebarCurrencyType type) { disabled.erase(type); }
    void DisableCurrency(ESidebarCurrencyType type) { disabled.insert(type); }
    void EnableCurrency(ECurrency currency) { EnableCurrency(CurrencyToSidebarCurrency(currency)); }
    void DisableCurrency(ECurrency currency) { DisableCurrency(CurrencyToSidebarCurrency(currency)); }

    bool HasActiveItem() const;

private:
    using MaterialChange = CPlayerDataMaterialsManager::CMaterialChangeData;

    static constexpr int MaxMaterialItems = 5;

    void RunSkipIt(int amount, RectTransform* source);
    void RunLeaguePoints(int amount, RectTransform* source) { Run(ESidebarCurrencyType::LeaguePoints, amount, source); }
    void RunMaterial(const MaterialChange& change);
    Routine RunMaterials();
    CCurrenciesSidebarItem& GetItemFromPool(ESidebarCurrencyType type, EMaterialId material = EMaterialId::None);
    CCurrenciesSidebarItem& CreateItem();

    // A pill is built 88 high, so a pitch of 104 leaves 16 between neighbours.
    float spacing = 104;
    float stayDuration = 1;
    // The "Items" box from Build, which carries the safe area component.
    Ref<GameObject> itemParent;

    Ref<CPlayerDataManagerFacade> playerDataManagerFacade;
    Ref<Container> diContainer;
    Ref<CMainMenu> mainMenu;
    // Finished items deactivate themselves and report IsFree, so they can serve another gain.
    std::vector<Ref<CCurrenciesSidebarItem>> pool;
    std::set<ESidebarCurrencyType> disabled;
    std::vector<MaterialChange> materialsToRun;
    RoutineHandle materialsRoutine;
};

} // namespace tramvik
