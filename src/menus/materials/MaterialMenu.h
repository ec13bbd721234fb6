#pragma once

#include "menus/materials/MaterialMenuItem.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/StoryContract.h"
#include "ui/menubase/WorldMenuBase.h"
#include "ui/widgets/lists/UiSimplePooledScrollRect.h"

#include <vector>

namespace tramvik {

class CGameModeManager;
class CMainMenu;
class CanvasGroup;
class CMenuBase;
class CMenuManagerBase;
class CPlayerDataManagerFacade;
class CPulseController;
class CTutorialStateBasedItemBase;
class Container;
class LayoutElement;
class RectTransform;

/// The bar under the world map: its raw materials, and the way back to the city.
class CMaterialMenu final : public CWorldMenuBase {
public:
    static CMaterialMenu& Build(GameObject& root);

    void Construct(CGameModeManager& modes, CPlayerDataManagerFacade& managers, Container& container, CMainMenu& menu,
                   CPulseController& pulses);
    CMenuBase& Init(CMenuManagerBase& menuManager) override;
    bool CanBeClosedByEscape() const override { return false; }

    void GoToCity();
    void GoToMaterial(EMaterialId material);
    bool IsLoadingCity() const { return isLoadingCity; }
    RectTransform& GoToCityButtonTransform() const { return *backToCityButton; }
    /// All that the bar covers.
    RectTransform& BarTransform() const { return *bar; }
    std::vector<Rect> Panels() const override;

private:
    using Pool = CUiSimplePooledScrollRect<CMaterialMenuItem, CMaterialMenuItem::CItemData>;

    void MenuOpenStart() override;
    void MenuCloseStart() override;
    void MenuCloseEnd() override;

    void Rebuild();
    Pool::Items ListMaterials();
    void SetPositionsOfMaterials(const Pool::Items& items);

    Ref<CGameModeManager> gameModeManager;
    Ref<CPlayerDataManagerFacade> facade;
    Ref<Container> diContainer;
    Ref<CMainMenu> mainMenu;
    Ref<CPulseController> pulseController;
    Ref<Pool> pool;
    Ref<LayoutElement> tray;
    Ref<RectTransform> content;
    Ref<RectTransform> backToCityButton;
    Ref<RectTransform> bar;
    Ref<CanvasGroup> buttons;
    std::vector<Ref<CTutorialStateBasedItemBase>> tutorialStateBasedItems;
    /// One between each two continents.
    std::vector<Ref<RectTransform>> dividers;
    bool isLoadingCity = false;
};

} // namespace tramvik
