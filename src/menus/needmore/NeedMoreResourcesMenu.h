#pragma once

#include "core/input/InputLock.h"
#include "engine/events/Event.h"
#include "platform/canvas/controls/Button.h"
#include "platform/render/RenderFwd.h"
#include "platform/scene/Routine.h"
#include "protocol/ids/FactoryBuildingId.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/values/CurrencyAmount.h"
#include "services/analytics/AnalyticsEnums.h"
#include "ui/goto/GoToData.h"
#include "ui/menubase/MenuTramvikBase.h"

namespace tramvik {

class CCityHallMenuButtonMail;
class CGameModeManager;
class CMainMenu;
class CMenuBase;
class CMenuManagerBase;
class CMenuManagerGlobal;
class CNeedMoreCargoTerminalButton;
class CNeedMoreResourcesMenuFactoryProduceContent;
class CPlayerDataManagerFacade;
class CPriceButton;
class CUiMaterialWrapper;
class Image;
class Label;
class RectTransform;
struct CConfigStaticMaterialItem;

/// Every way to get a material that the player lacks.
class CNeedMoreResourcesMenu final : public CMenuTramvikBase, public IUnderlayMenu {
public:
    struct CNeedMoreResourcesPrototype {
        EMaterialId MissingMaterial{};
        /// 0 when the player only wants more.
        int MissingAmount = 0;
        CGoToSource Source{EGoToSource{}};
        Action<> onMoveToOtherGameMode;
    };

    static CNeedMoreResourcesMenu& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& managers, CGameModeManager& modes, CMainMenu& menu,
                   CMenuManagerGlobal& globalMenus);
    CMenuBase& Init(CMenuManagerBase& menuManager) override;
    bool CanBeClosedByEscape() const override;

    /// `totalCount` is the stock that the caller needs in all.
    void SetMenuData(CNeedMoreResourcesPrototype request, int totalCount);
    /// Closes every menu, flies to that factory and opens it on the missing material. Only in the city.
    void OnGoToFactory(EFactoryBuildingId buildingId);
    RectTransform& GoToFactoryButton() const { return RectOf(*gotoContent.Button); }

    CEvent<> OnJumpToFactoryClicked;

private:
    /// Where the material comes from.
    struct SOrigin {
        SpritePtr Picture;
        std::string Text;
        /// Null for a place in the world, to which `MoveIntoWorld` leads.
        GoToDataPtr GoTo;
        /// What it costs there, if that is known.
        std::optional<SCurrency> Price;
    };

    /// A line of the menu: a picture, what it offers, and a button.
    struct SSource {
        Ref<GameObject> Line;
        Ref<Image> Picture;
        Ref<Label> Text;
        Ref<GameObject> Button;
        SOrigin Origin{};
    };

    SSource BuildSource(GameObject& parent, std::string name, void (CNeedMoreResourcesMenu::*onClick)());
    EMaterialId Material() const { return requestData.MissingMaterial; }
    const CConfigStaticMaterialItem& MaterialRow() const;
    bool IsSpecialItem() const;
    bool IsEvolutionItem() const;
    bool IsOneStarItem() const;
    bool IsStayingInCity() const;

    std::optional<SOrigin> FindProducer() const;
    std::optional<SOrigin> FindShop() const;
    std::optional<SOrigin> FindSpecialSource() const;
    std::optional<SOrigin> FindMail() const;
    void Show(SSource& line, std::optional<SOrigin> origin);

    void SetMissingMaterial();
    void SetMailButtons();
    void SetFactoryProduceContent();
    void RefreshMaterialsStatus();
    void CheckMaterialValue(EMaterialId material, int change);

    void DoPayWithHc();
    void JumpToShopAndShowSpecialItemBox();
    void GoToMail();
    void OnGoToButtonClick();
    void DoMoveToBuilding();
    void MoveIntoWorld();
    Routine MoveToFactory(EFactoryBuildingId buildingId, EMaterialId material);
    void GoToSpecialItemSource();
    void GoTo(const GoToDataPtr& destination);

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CGameModeManager> gameModeManager;
    Ref<CMainMenu> mainMenu;
    Ref<CMenuManagerGlobal> menuManagerGlobal;
    Ref<CUiMaterialWrapper> materialIconWrapper;
    Ref<Label> materialName;
    Ref<Label> resourcesAmountText;
    Ref<CPriceButton> payWithHcButton;
    SSource gotoContent;
    SSource specialItemBoxContent;
    SSource sourceOfSpecialItemsContent;
    SSource claimMailContent;
    Ref<CCityHallMenuButtonMail> claimAllMailsButton;
    Ref<CNeedMoreCargoTerminalButton> cargoTerminalButton;
    Ref<GameObject> getMoreContent;
    Ref<CNeedMoreResourcesMenuFactoryProduceContent> factoryProduceContent;
    CNeedMoreResourcesPrototype requestData;
    int totalCountNeedResources = 0;
    bool isProcessingAction = false;
    CInputLock inputLock{"NeedMoreResources"};
};

} // namespace tramvik
