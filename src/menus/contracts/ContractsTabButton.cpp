#include "menus/contracts/ContractsTabButton.h"

#include "art/kit/Kit.h"
#include "config/contracts/ConfigStaticContracts.h"
#include "config/contracts/ConfigStaticVipContract.h"
#include "config/leagues/ConfigStaticLeagues.h"
#include "platform/text/Label.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "protocol/ids/ContractType.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/widgets/effects/PulseController.h"
#include "ui/widgets/hints/UiMarker.h"
#include "ui/widgets/tabs/TabButton.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

namespace {

struct SContractsTabLock {
    int level;
    const char* textKey;
};

SContractsTabLock TabLockOf(EContractType type) {
    switch (type) {
    case EContractType::Casual:
        return {CConfigStaticContracts::UnlockLevelCasualContracts, "ContractsMenu.CasualContracts.Locked"};
    case EContractType::Vip:
        return {CConfigStaticVipContract::VipContractsUnlockLevel, "ContractsMenu.VipContracts.Locked"};
    case EContractType::League:
        return {CConfigStaticLeagues::UnlockLevel, "ContractsMenu.Tab.League.Locked"};
    default:
        return {0, "Generic.Tab.Locked"};
    }
}

} // namespace

CContractsTabButton& CContractsTabButton::Build(GameObject& root, EContractType type) {
    auto& button = root.Add<CContractsTabButton>();
    const auto count = kit::Chip(root, "Count").Pad(12, 0);
    button.contractType = type;
    button.sumIcon = count;
    button.countText = count.Label("Text", theme::SmallStrong.Colored(theme::SoftInk));
    button.marker = CUiMarkerWrapper(root);
    return button;
}

void CContractsTabButton::Construct(CPlayerDataManagerFacade& managers, CMainMenu& menu, CPulseController& pulses) {
    facade = managers;
    mainMenu = menu;
    pulseController = pulses;
}

void CContractsTabButton::Init(ITabMenu& tabMenu, int index) {
    CTabButton::Init(tabMenu, index);
    if (isLocked) {
        facade->Progress->OnSeenLevelChanged.AddListener(Bind(this, &CContractsTabButton::OnLevelUp));
    }
}

void CContractsTabButton::SetLocked() {
    isLocked = !facade->Progress->HasReached(TabLockOf(contractType).level);
}

void CContractsTabButton::SetState(ETabMenuState state) {
    CTabButton::SetState(state);
    sumIcon->SetActive(!isLocked && !marker.IsActive());
}

void CContractsTabButton::OnLevelUp() {
    SetLocked();
    SetState(ETabMenuState::Inactive);
    if (!isLocked) {
        facade->Progress->OnSeenLevelChanged.RemoveListener(Bind(this, &CContractsTabButton::OnLevelUp));
    }
}

void CContractsTabButton::ShowTooltipOnTabLocked() {
    const SContractsTabLock lock = TabLockOf(contractType);
    CUiSimpleTooltip::Shared().ShowLocalized(lock.textKey, lock.level);
    pulseController->Pulse(EPulseTarget::Level);
}

void CContractsTabButton::OnMenuOpenStart() {
    RefreshMarker();
    facade->Contracts->SubscribeForContractsChange(*this);
}

void CContractsTabButton::OnMenuCloseStart() {
    facade->Contracts->UnsubscribeFromContractsChange(*this);
    marker.Recycle();
}

void CContractsTabButton::OnContractRemoved(CPlayerDataContractDecorator& contract) {
    if (contract.Type() == contractType) {
        RefreshMarker();
    }
}

void CContractsTabButton::RefreshMarker() {
    int ready = 0;
    for (const auto& contract : facade->Contracts->GetContractsByType(contractType)) {
        ready += !isLocked && facade->Contracts->IsContractFullyTransported(*contract);
    }
    marker.Set(*mainMenu->MarkerManager, ready, EUiMarkerType::Critical, EUiMarkerTextType::Number);
    sumIcon->SetActive(!isLocked && ready == 0);
}

} // namespace tramvik
