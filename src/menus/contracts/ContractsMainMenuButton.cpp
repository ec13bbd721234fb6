#include "menus/contracts/ContractsMainMenuButton.h"

#include "art/kit/Kit.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/hud/mainmenu/MainMenuButton.h"
#include "ui/widgets/hints/UiMarker.h"

namespace tramvik {

namespace {

const CMainMenuButtonRegistration contractsButtonRegistration(EMainMenuButton::Contracts,
                                                              &CContractsMainMenuButton::Build);

} // namespace

CContractsMainMenuButton& CContractsMainMenuButton::Build(GameObject& root) {
    auto& button = root.Add<CContractsMainMenuButton>();
    button.claimMarker = CUiMarkerWrapper(root);
    // The marker grows to the left, and the screen's edge is near.
    button.newMarker = CUiMarkerWrapper(kit::Node(root).Box("NewMarkerHolder").Size(40, 24).At(anchor::TopLeft));
    return button;
}

void CContractsMainMenuButton::Construct(CMainMenu& menu, CPlayerDataContractsManager& contracts) {
    mainMenu = menu;
    playerDataContractsManager = contracts;
}

void CContractsMainMenuButton::Init() {
    isInited = true;
    playerDataContractsManager->SubscribeForContractsChange(*this);
    playerDataContractsManager->OnContractChanged.AddListener(Bind(this, &CContractsMainMenuButton::Invalidate));
    playerDataContractsManager->OnPremiumLeagueContractChange += Bind(this, &CContractsMainMenuButton::Invalidate);
}

void CContractsMainMenuButton::LateUpdate() {
    if (isInited && std::exchange(isStale, false)) {
        RefreshMarker();
    }
}

int CContractsMainMenuButton::FullyTransportedContracts() const {
    const auto isReady = [this](const auto& contract) {
        return playerDataContractsManager->IsContractFullyTransported(*contract);
    };
    return static_cast<int>(std::ranges::count_if(playerDataContractsManager->GetAllContracts(), isReady));
}

int CContractsMainMenuButton::NotYetSeenContracts() const {
    const auto isNew = [](const auto& contract) {
        return !contract->SeenContract() && contract->Story.IsUnlocked && contract->LeaguePremium.CanBeVisible();
    };
    return static_cast<int>(std::ranges::count_if(playerDataContractsManager->GetAllContracts(), isNew));
}

void CContractsMainMenuButton::RefreshMarker() {
    CUiMarkerManager& markers = *mainMenu->MarkerManager;
    claimMarker.Set(markers, Bind(this, &CContractsMainMenuButton::FullyTransportedContracts), EUiMarkerType::Critical,
                    EUiMarkerTextType::Number);
    newMarker.Recycle();
    newMarker.Set(markers, Bind(this, &CContractsMainMenuButton::NotYetSeenContracts), EUiMarkerType::Info,
                  EUiMarkerTextType::Number, claimMarker.IsActive() ? nullptr : claimMarker.Holder.Get());
}

} // namespace tramvik
