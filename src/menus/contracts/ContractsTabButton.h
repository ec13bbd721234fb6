#pragma once

#include "platform/scene/Component.h"
#include "playerdata/contracts/ContractObservers.h"
#include "protocol/ids/ContractType.h"
#include "ui/hud/mainmenu/MainMenuButton.h"
#include "ui/widgets/hints/UiMarker.h"
#include "ui/widgets/tabs/TabMenuBase.h"

namespace tramvik {

class CMainMenu;
class CPlayerDataContractDecorator;
class CPlayerDataContractsManager;
class CPlayerDataManagerFacade;
class CPulseController;
class GameObject;
class ITabMenu;
class Label;

/// The tab of one contract type: its lock, its count, and the marker of contracts that are ready to collect.
class CContractsTabButton final : public CTabButton, public IContractFullyTransported, public IContractRemoved {
public:
    /// On a `kit::Tab`.
    static CContractsTabButton& Build(GameObject& root, EContractType type);

    void Construct(CPlayerDataManagerFacade& managers, CMainMenu& menu, CPulseController& pulses);
    void Init(ITabMenu& tabMenu, int index) override;
    void SetState(ETabMenuState state) override;
    Label& CountText() const { return *countText; }

    void OnMenuOpenStart() override;
    void OnMenuCloseStart() override;
    void OnContractFullyTransported(const std::string&) override { RefreshMarker(); }
    void OnContractRemoved(CPlayerDataContractDecorator& contract) override;

private:
    void SetLocked() override;
    void ShowTooltipOnTabLocked() override;

    void OnLevelUp();
    void RefreshMarker();

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CMainMenu> mainMenu;
    Ref<CPulseController> pulseController;
    Ref<GameObject> sumIcon;
    Ref<Label> countText;
    CUiMarkerWrapper marker;
    EContractType contractType = EContractType::None;
};

/// The markers on the main menu's contracts tile: ready to collect, and not seen yet.
class CContractsMainMenuButton final : public Component,
                                       public IMainMenuButton,
                                       public IContractFullyTransported,
                                       public IContractUnlocked {
public:
    static CContractsMainMenuButton& Build(GameObject& root);

    void Construct(CMainMenu& menu, CPlayerDataContractsManager& contracts);
    void Init() override;

    void OnContractFullyTransported(const std::string&) override { Invalidate(); }
    void OnContractUnlocked(const std::string&) override { Invalidate(); }

    int FullyTransportedContracts() const;
    int NotYetSeenContracts() const;

private:
    void OnEnable() override { Invalidate(); }
    void LateUpdate() override;

    /// A delivery ends in several steps, so the count waits for the end of the frame.
    void Invalidate() { isStale = true; }
    void RefreshMarker();

    Ref<CMainMenu> mainMenu;
    Ref<CPlayerDataContractsManager> playerDataContractsManager;
    CUiMarkerWrapper newMarker;
    CUiMarkerWrapper claimMarker;
    bool isInited = false;
    bool isStale = true;
};

} // namespace tramvik
