#pragma once

#include "core/input/InputLock.h"
#include "core/modes/GameModeData.h"
#include "platform/scene/Component.h"
#include "platform/tween/Tween.h"
#include "protocol/ids/WorldBuildingId.h"

namespace tramvik {

class CCameraEffectController;
class CGameModeControllerWorld;
class CGameModeManager;
class CMainMenu;
class CMenuBase;
class CMenuManagerWorld;
class CPlayerDataContractDecorator;
class CPlayerDataManagerFacade;
class CPulseController;
class CRegionManager;
class CStoryContractsManager;
class CWorldContractNameTagManager;
enum class EWorldMenuId : int;
struct CConfigStaticStoryContractItem;

/// Takes the camera to a building or a contract of the world map and opens its menu, or says why it is locked.
class CJumpToWorldController final : public Component {
public:
    void Construct(CStoryContractsManager& stories, CWorldContractNameTagManager& nameTags,
                   CPlayerDataManagerFacade& facade, CCameraEffectController& cameraEffects, CPulseController& pulses,
                   CMainMenu& menu, CRegionManager& regions, CGameModeManager& modes);
    void Init(CGameModeControllerWorld& controller);

    /// Finishes, once loading is done, what the world was entered for.
    void HandleGoTo(const GameModeDataPtr& gameModeData);

    void OnMaterialMenuItemButtonClicked(EMaterialId material);
    void OnWorldBuildingClick(EWorldBuildingId worldBuildingId);
    /// For a menu that sends the player to fetch a material.
    void MoveToBuilding(EMaterialId material);
    void OnContractMenuItemButtonClicked(std::string contractId);
    void OnContractClicked(std::string contractId);
    /// Whether the main tutorial lets the player in, rather than to wait for what is on its way.
    bool CanOpenContractInTutorial(const CPlayerDataContractDecorator& contract) const;
    /// The last step to a contract, for a site that has shown its film first.
    void OpenContractMenu(const std::string& contractId, bool isClickedFromContractMenu);

private:
    using Contract = CPlayerDataContractDecorator;
    using Story = CConfigStaticStoryContractItem;
    /// A go-to is not held back by the tutorial, and waits a moment before it opens the menu.
    enum class ETrigger { Tap, GoTo };

    CMenuManagerWorld& WorldMenus() const;
    void ShowSpecificWorldMenu(const GameModeDataPtr& data);

    Routine MoveToBuildingAfterMenus(EMaterialId material);
    void OnGoToWorldBuilding(EWorldBuildingId worldBuildingId, ETrigger trigger);
    Routine OpenBuildingAfterMenus(EWorldBuildingId worldBuildingId);
    void OpenBuilding(EWorldBuildingId worldBuildingId);
    /// One that is open only takes its new target, and no opening ends the way.
    void UnlockInputIfOpen(EWorldMenuId sheet);
    void OnMenuOpened(const CMenuBase& menu);
    void OnMenuClosed(const CMenuBase& menu);
    void EndMoveToBuilding();

    void OnContractClickedInternal(const std::string& contractId, bool isClickedFromContractMenu, bool gameModeChanged);

    // Each is true when the target is locked, and has then told the player why.
    bool OnContractLocked(const Contract& contract);
    bool OnWorldBuildingLocked(EWorldBuildingId worldBuildingId, ERegion region);
    bool OnStoryContractLocked(const Story& config, EWorldBuildingId worldBuilding, ERegion region);
    void PointAtRequiredContract(const Contract& required, EWorldBuildingId worldBuilding, ERegion region);
    void PulseRequiredContract(const Contract& required);
    void PulseRequiredLevel(int level, EWorldBuildingId worldBuilding);
    void FailContractLocked();

    // Input is locked on the way, and given back at each of its ends.
    void LockInput();
    void UnlockInputSoon();
    void UnlockInputNow();

    Ref<CGameModeControllerWorld> gameModeControllerWorld;
    Ref<CStoryContractsManager> storyContractsManager;
    Ref<CWorldContractNameTagManager> contractNameTagManager;
    Ref<CCameraEffectController> cameraEffectController;
    Ref<CPulseController> pulseController;
    Ref<CMainMenu> mainMenu;
    Ref<CRegionManager> regionManager;
    Ref<CGameModeManager> gameModeManager;
    Ref<CPlayerDataManagerFacade> playerDataManagerFacade;
    CInputLock buttonsLock{"MoveToWorldBuilding"};
    CInputLock inputLock{"JumpToWorld"};
    Tween unlocking;
    /// The sheet that the player leaves closes on the way, which is not yet the end of it.
    bool isLeavingSheet = false;
    /// Carries over the load of another region, to the click on the contract that stands in the way.
    bool goToWorldBuildingFromAnotherRegionOrCity = false;
};

} // namespace tramvik
