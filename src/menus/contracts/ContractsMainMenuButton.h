#pragma once

#include "platform/scene/Component.h"
#include "playerdata/contracts/ContractObservers.h"
#include "ui/hud/mainmenu/MainMenuButton.h"
#include "ui/widgets/hints/UiMarker.h"

namespace tramvik {

class CMainMenu;
class CPlayerDataContractsManager;
class GameObject;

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
