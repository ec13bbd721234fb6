#pragma once

#include "playerdata/contracts/ContractObservers.h"
#include "protocol/ids/ContractType.h"
#include "ui/widgets/hints/UiMarker.h"
#include "ui/widgets/tabs/TabButton.h"

namespace tramvik {

class CMainMenu;
class CPlayerDataContractDecorator;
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

} // namespace tramvik
