#include "ui/hud/mainmenu/MainMenu.h"

#include "core/modes/GameModeManager.h"
#include "core/root/BaseGame.h"
#include "core/scenes/SceneManager.h"
#include "platform/canvas/Canvas.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/controls/Button.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/dialogs/DialogMenu.h"
#include "ui/guidance/TutorialStateBasedItem.h"
#include "ui/hud/mainmenu/MainMenuColumn.h"
#include "ui/hud/mainmenu/MenuUnderlay.h"
#include "ui/hud/particles/ParticlesManager.h"
#include "ui/hud/popupicons/PopUpIconsManager.h"
#include "ui/hud/sidebar/CurrenciesSidebar.h"
#include "ui/hud/statusbar/StatusBar.h"
#include "ui/hud/tray/TrayIconBar.h"
#include "ui/input/UiInputBlocker.h"
#include "ui/managers/MenuManagerBasic.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuManagerWorld.h"
#include "ui/widgets/hints/UiMarker.h"
#include "ui/widgets/tooltips/UiTooltipWithGoto.h"

namespace tramvik {

CMainMenuButtonRegistration::BuilderMap& CMainMenuButtonRegistration::Builders() {
    static BuilderMap builders;
    return builders;
}

void CMainMenu::Construct(CGameModeManager& modes, CPlayerDataProgressManager& progress,
                          CPlayerDataContractsManager& contracts, CMenuManagerGlobal& globalMenus) {
    gameModeManager = modes;
    playerDataProgressManager = progress;
    playerDataContractsManager = contracts;
    MenuManagerGlobal = globalMenus;
}

void CMainMenu::Initialize() {
    InputBlocker->Init();
    TooltipWithGoTo->Init();
    MarkerManager->Init();
    PopUpIconsManager->Init();
    MenuManagerGlobal->Init();
    ParticlesManager->Init();
    FactoryParticlesManager->Init();
    StatusBar->Init();
    CurrenciesSidebar->Init();
    InitButtons();
    ButtonsLayout->TrayIconBar->Init();
    ButtonsLayout->Init();
    for (const Ref<CMainMenuColumn>& column : columns) {
        column->Init();
    }
    ShowMainMenu(false);

    gameModeManager->OnGameModeChange += Bind(this, &CMainMenu::AnimateMainMenuButtonsOnGameModeLoaded);
    CSceneManager& scenes = *CBaseGame::Instance().SceneManager;
    scenes.OnLoadingStart += Bind(this, [this] { ShowMainMenu(false); });
    scenes.OnLoadingDone += Bind(this, [this](EGameMode mode, EContinent) { OnLoadingEnd(mode); });
    for (auto* item : Object().FindAllInChildren<CTutorialStateBasedItemBase>(Inactive::Include)) {
        item->Init(*playerDataProgressManager, *playerDataContractsManager);
    }
    BindMenuStateCallbacks(*MenuManagerGlobal);
}

void CMainMenu::Dispose() {
    OnMenuOpenStart.RemoveAllListeners();
    OnMenuCloseEnd.RemoveAllListeners();
}

void CMainMenu::InitButtons() {
    for (const auto& [id, rect] : buttons) {
        if (auto* featureButton = rect->Object().Find<IMainMenuButton>()) {
            featureButton->Init();
        }
    }
    const auto onClick = [this](EMainMenuButton id, Action<> action) {
        ButtonRect(id).Object().Get<Button>().OnClick.AddListener(std::move(action));
    };
    onClick(EMainMenuButton::Settings, Bind(this, [this] { MenuManagerGlobal->OpenSettingsMenu(); }));
    onClick(EMainMenuButton::Contracts, Bind(this, [this] { MenuManagerGlobal->OpenContractsMenu(); }));
    onClick(EMainMenuButton::Vehicles, Bind(this, [this] { MenuManagerGlobal->OpenVehiclesMenu(); }));
    onClick(EMainMenuButton::World, Bind(this, &CMainMenu::OnWorldButtonClicked));
}

void CMainMenu::OnWorldButtonClicked() {
    if (playerDataProgressManager->HighestUnlockedRegion() >= ERegion::Region4 &&
        MenuManagerGlobal->HasMenu(EGlobalMenuId::Continents)) {
        MenuManagerGlobal->OpenContinentsMenu();
    } else if (MenuManagerGlobal->OpenedMenus().empty() &&
               (!MenuManagerCity || MenuManagerCity->OpenedMenus().empty())) {
        gameModeManager->LoadGameMode(EGameMode::World, std::make_shared<CGameModeDataWorld>());
    }
}

void CMainMenu::RegisterMenuManagerCity(CMenuManagerCity& manager) {
    MenuManagerCity = manager;
    BindMenuStateCallbacks(manager);
}

void CMainMenu::RegisterMenuManagerWorld(CMenuManagerWorld& manager) {
    MenuManagerWorld = manager;
    BindMenuStateCallbacks(manager);
}

void CMainMenu::BindMenuStateCallbacks(CMenuManagerBase& manager) {
    manager.OnMenuOpenStartCallback += Bind(this, [this](CMenuBase& menu) { OnMenuOpenStart.Invoke(menu); });
    manager.OnMenuCloseStartCallback += Bind(this, [this](CMenuBase& menu) { OnMenuCloseEnd.Invoke(menu); });
}

void CMainMenu::ShowMainMenu(bool state) {
    mainMenuCg->SetShown(state);
    canvas->SetEnabled(state);
}

void CMainMenu::OnLoadingEnd(EGameMode mode) {
    ShowMainMenu(!HasAnyFlag(gameModesWithDisabledRaycaster, mode));
}

void CMainMenu::HideButtonsAnim(bool hide, const Component& hider, EMainMenuButtons groups, Action<> onComplete) {
    ButtonsLayout->HideButtonsAnim(hide, hider, groups, std::move(onComplete));
}

void CMainMenu::AnimateMainMenuButtonsOnGameModeLoaded(EGameMode mode) {
    // What hides them may sleep with the map that was left. Elsewhere nobody sees them.
    if (!HasAnyFlag(gameModesWithDisabledRaycaster, mode)) {
        ButtonsLayout->Refresh();
        MenuUnderlay->Follow();
    }
}

void CMainMenu::ShowExitDialog() {
    CBaseGame& game = CBaseGame::Instance();
    if (game.BasicMenuManager->IsMenuActive(EBasicMenuId::BasicDialog)) {
        if (std::exchange(isExitDialogActive, false)) {
            game.BasicMenuManager->CloseMenu(EBasicMenuId::BasicDialog);
        }
        return;
    }
    isExitDialogActive = true;
    // However it goes, an error that replaces it included.
    game.BasicMenuManager->OnMenuCloseStartCallback += Bind(this, &CMainMenu::OnBasicMenuClosing);
    game.OpenDialog([](CDialogMenu& dialog) {
        dialog.InitAsTwoButtons(&CBaseGame::ExitApp, "ExitDialog.Content")
            .SetType(EDialogType::Info)
            .SetCanBeCloseByEscape(false)
            .SetHeaderText("ExitDialog.Title");
    });
}

} // namespace tramvik
