#include "menus/needmore/NeedMoreCargoTerminalButton.h"

#include "art/kit/Kit.h"
#include "config/ConfigStatic.h"
#include "config/factories/ConfigStaticFactories.h"
#include "config/logistics/ConfigStaticCargoTerminal.h"
#include "config/regions/ConfigStaticWorldBuildings.h"
#include "core/assets/Looks.h"
#include "core/connection/ConfigServer.h"
#include "core/modes/GameMode.h"
#include "core/modes/GameModeManager.h"
#include "engine/localisation/Tr.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "menus/cargoterminal/CargoTerminalMaterialButtonsController.h"
#include "platform/canvas/Image.h"
#include "platform/text/Label.h"
#include "playerdata/cargoterminal/PlayerDataCargoTerminalManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/dialogs/ConfirmOverlays.h"
#include "ui/goto/GoToBuilding.h"
#include "ui/goto/GoToData.h"
#include "ui/goto/GoToPlaces.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/buttons/OnTap.h"

#include <algorithm>
#include <utility>

namespace tramvik {

CNeedMoreCargoTerminalButton& CNeedMoreCargoTerminalButton::Build(GameObject& root) {
    auto& cargo = root.Add<CNeedMoreCargoTerminalButton>();
    const auto line = kit::Card(kit::Node(root).Column()).Row(theme::Gap).Pad(theme::Gap);
    line.Icon("Picture", theme::IconLarge, "🏗️");
    line.Label("Text", theme::Strong.Left(), "NeedMoreResources.CargoTerminal").Grow();
    const auto lock = line.Row("Locked", theme::GapSmall);
    cargo.lockContent = lock;
    const auto locked = lock.Icon("Icon", theme::IconMedium);
    locked.Icon("Padlock", 28, "🔒").At(anchor::BottomRight, {4, -4});
    cargo.lockImage = locked;
    cargo.lockText = lock.Label("Text", theme::Caption);
    cargo.assignButton =
        OnTap(kit::SmallButton(line, "Assign", kit::Role::Navigate, "NeedMoreResources.Assign").Width(240),
              Bind(&cargo, &CNeedMoreCargoTerminalButton::AssignVehicleForMaterial));
    cargo.tryNowButton =
        OnTap(kit::SmallButton(line, "TryNow", kit::Role::Confirm, "NeedMoreResources.TryNow").Width(240),
              Bind(&cargo, &CNeedMoreCargoTerminalButton::TryNowClicked));
    cargo.tryNowButton->Add<CTweener>(tweenAssets::Pulse());
    cargo.cargoTerminalMaterialButtonsController =
        line.Part<CCargoTerminalMaterialButtonsController>("Cargo").Width(340);
    line["Confirm"].Get<CUiHardCurrencyConfirmOverlay>().StandBeside();
    return cargo;
}

void CNeedMoreCargoTerminalButton::Construct(CPlayerDataManagerFacade& managers, CMenuManagerGlobal& globalMenus,
                                             CGameModeManager& modes) {
    facade = managers;
    menuManagerGlobal = globalMenus;
    gameModeManager = modes;
}

void CNeedMoreCargoTerminalButton::Init(Action<> onClaimed) {
    cargoTerminalMaterialButtonsController->Init(std::move(onClaimed));
}

void CNeedMoreCargoTerminalButton::Hide() {
    cargoTerminalMaterialButtonsController->ResetButtons();
    for (GameObject* block : {lockContent.Get(), assignButton.Get(), tryNowButton.Get(),
                              &cargoTerminalMaterialButtonsController->Object(), &Object()}) {
        block->SetActive(false);
    }
}

void CNeedMoreCargoTerminalButton::TryShow(EMaterialId shown) {
    Hide();
    material = shown;
    const auto& rows = CConfigStatic::CargoTerminal().Materials();
    const auto row = std::ranges::find(rows, material, &CConfigStaticCargoTerminalMaterial::MaterialId);
    if (row == rows.end() || !facade->Progress->HasReached(CConfigStaticCargoTerminal::ShowMaterialsUnlockLevel)) {
        return;
    }
    const int requiredLevel = std::max(row->UnlockLevel, CConfigStaticCargoTerminal::UnlockLevel);
    const bool isTooEarly = !facade->Progress->HasReached(requiredLevel);
    if (isTooEarly && CConfigStatic::Factories().GetFactoryThatCanMake(material) != EFactoryBuildingId::None) {
        return;
    }
    Object().SetActive(true);
    const auto* site = CConfigStatic::WorldBuildings().GetBuildingByMaterial(material);
    if (facade->Progress->IsCargoTerminalTutorialAboutToStart() &&
        !HasFlag(CConfigServer::Instance().ConnectionData.SkipTutorial, ESkipTutorial::CargoTerminal)) {
        tryNowButton->SetActive(true);
    } else if (isTooEarly) {
        ShowReason(SpriteOf(material, EImageSize::L_or_Xl), Tr("General.UnlockLevel", requiredLevel));
    } else if (site && facade->Materials->IsWorldBuildingLocked(site->Id)) {
        ShowReason(SpriteOf(site->Id), Tr("Generic.Required", NameOf(site->Id)));
    } else if (facade->CargoTerminal->GetAssignedVehiclesCountForMaterial(material) > 0) {
        cargoTerminalMaterialButtonsController->Object().SetActive(true);
        cargoTerminalMaterialButtonsController->Refresh(material);
    } else {
        assignButton->SetActive(true);
    }
}

void CNeedMoreCargoTerminalButton::ShowReason(const SpritePtr& locked, std::string_view reason) {
    lockContent->SetActive(true);
    lockImage->SetSprite(locked);
    lockText->SetText(reason);
}

void CNeedMoreCargoTerminalButton::AssignVehicleForMaterial() {
    SendGoTo(*this, std::make_shared<CGotoCargoTerminalMaterialsMenu>(material));
}

void CNeedMoreCargoTerminalButton::TryNowClicked() {
    menuManagerGlobal->CloseAllMenus();
    gameModeManager->LoadGameMode(EGameMode::City);
}

} // namespace tramvik
