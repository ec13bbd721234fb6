#include "menus/needmore/NeedMoreResourcesMenu.h"

#include "art/kit/Kit.h"
#include "config/ConfigStatic.h"
#include "config/factories/ConfigStaticFactories.h"
#include "config/logistics/ConfigStaticCargoTerminal.h"
#include "config/regions/ConfigStaticWorldBuildings.h"
#include "engine/localisation/Tr.h"
#include "game/assets/Looks.h"
#include "game/modes/GameMode.h"
#include "game/modes/GameModeManager.h"
#include "menus/cityhall/CityHallMenuButtonMail.h"
#include "platform/canvas/Image.h"
#include "platform/render/RenderFwd.h"
#include "platform/text/Label.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/factories/PlayerDataFactoriesManager.h"
#include "playerdata/factories/PlayerDataFactoryDecorator.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "protocol/ids/FactoryBuildingId.h"
#include "protocol/ids/MaterialId.h"
#include "services/analytics/AnalyticsEnums.h"
#include "tutorial/goto/GoToBuilding.h"
#include "tutorial/goto/GoToData.h"
#include "tutorial/goto/GoToPlaces.h"
#include "ui/effects/PulseController.h"
#include "ui/mainmenu/MainMenu.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/tooltips/UiSimpleTooltip.h"

#include <algorithm>
#include <vector>

namespace tramvik {

// The sources where the material is already waiting: mail, the cargo terminal and the factories.

void CNeedMoreResourcesMenu::SayWarehouseIsFull() {
    CUiSimpleTooltip::Shared().ShowLocalized("Generic.WarehouseFull");
    pulseController->Pulse(EPulseTarget::Warehouse);
}

void CNeedMoreResourcesMenu::SetMailButtons() {
    constexpr int ClaimMailLevel = 26;
    if (Material() == EMaterialId::Mail && facade->Progress->HasReached(ClaimMailLevel)) {
        claimMailContent.Show(IconSprite("📬"), Tr("NeedMoreResources.Mail"));
        const bool isCityLoaded = static_cast<bool>(mainMenu->MenuManagerCity);
        claimMailContent.Button->SetActive(!isCityLoaded);
        claimAllMailsButton->SetActive(isCityLoaded);
        if (isCityLoaded) {
            claimAllMailsButton->Repaint();
        }
    }
}

void CNeedMoreResourcesMenu::GoToMail() {
    SendGoTo(*this, std::make_shared<CGoToBuilding>()->SetGoToSpecial(CGoToBuilding::EBuildingFlag::BuildingWithMail));
}

void CNeedMoreResourcesMenu::SetCargoTerminalButton() {
    cargoAction = ECargoAction::None;
    const auto& rows = CConfigStatic::CargoTerminal().Materials();
    const auto row = std::ranges::find(rows, Material(), &CConfigStaticCargoTerminalMaterial::MaterialId);
    if (row == rows.end() || !facade->Progress->HasReached(CConfigStaticCargoTerminal::ShowMaterialsUnlockLevel)) {
        return;
    }
    const int requiredLevel = std::max(row->UnlockLevel, CConfigStaticCargoTerminal::UnlockLevel);
    const bool isLocked = !facade->Progress->HasReached(requiredLevel);
    if (isLocked && CConfigStatic::Factories().GetFactoryThatCanMake(Material()) != EFactoryBuildingId::None) {
        return;
    }

    const SpritePtr picture = IconSprite("🏗️");
    const std::string name = Tr("NeedMoreResources.CargoTerminal");
    const auto* site = CConfigStatic::WorldBuildings().GetBuildingByMaterial(Material());
    if (facade->Progress->IsCargoTerminalTutorialAboutToStart()) {
        cargoAction = ECargoAction::TryNow;
        cargoTerminalContent.Show(picture, name, Tr("NeedMoreResources.TryNow"));
    } else if (isLocked) {
        cargoTerminalContent.Show(picture, name + "\n" + Tr("General.UnlockLevel", requiredLevel));
    } else if (site && facade->Materials->IsWorldBuildingLocked(site->Id)) {
        cargoTerminalContent.Show(picture, name + "\n" + Tr("Generic.Required", NameOf(site->Id)));
    } else {
        // TODO(CCargoTerminalMaterialButtonsController): with vehicles assigned, claim here instead of leading there.
        cargoAction = ECargoAction::Open;
        cargoTerminalContent.Show(picture, name);
    }
    cargoTerminalContent.Button->SetActive(cargoAction != ECargoAction::None);
}

void CNeedMoreResourcesMenu::OnCargoTerminalClick() {
    if (cargoAction == ECargoAction::TryNow) {
        menuManagerGlobal->CloseAllMenus();
        gameModeManager->LoadGameMode(EGameMode::City);
    } else {
        SendGoTo(*this, std::make_shared<CGotoCargoTerminalMaterialsMenu>(Material()));
    }
}

void CNeedMoreResourcesMenu::SetFactoryProduceContent() {
    const auto& table = CConfigStatic::Factories();
    const EFactoryBuildingId maker = table.GetFactoryThatCanMake(Material());
    const bool isShown =
        maker != EFactoryBuildingId::None && Material() != EMaterialId::Mail && cargoAction == ECargoAction::None;
    factoryProduceContent->SetActive(isShown);
    if (!isShown) {
        return;
    }
    std::vector<EFactoryBuildingId> factorySources{maker};
    if (CConfigStaticFactories::IsMailFactory(maker)) {
        factorySources.assign(table.MailFactories.begin(), table.MailFactories.end());
    }

    size_t offered = 0;
    bool isQueued = false;
    for (const EFactoryBuildingId id : factorySources) {
        const CPlayerDataFactoryDecorator& factory = facade->Factories->GetOrAddFactory(id);
        isQueued |= std::ranges::any_of(factory.MaterialsInQueue(),
                                        [this](const auto& unit) { return unit->Id.LocalValue == Material(); });
        for (const auto& unit : factory.MaterialsInFinalState()) {
            if (unit->Id.LocalValue != Material() || offered == collectItems.size()) {
                continue;
            }
            SCollectItem& item = collectItems[offered++];
            item.Factory = id;
            item.Guid = unit->Guid.LocalValue;
            auto& face = item.Button->Get<kit::ButtonFace>();
            face.SetIcon(SpriteOf(Material()));
            face.SetCaption(Format("x{0}", table.GetFactory(id)->GetFactoryMaterial(Material())->Amount));
        }
    }
    for (size_t i = 0; i < collectItems.size(); ++i) {
        collectItems[i].Button->SetActive(i < offered);
    }
    infoText->Object().SetActive(offered == 0);
    infoText->SetText(Tr(isQueued ? "Factory.InProduction" : "SettingsMenu.Notifications.Dispatchers.Never.Title"));
}

void CNeedMoreResourcesMenu::ClaimUnit(size_t index) {
    const SCollectItem& item = collectItems.at(index);
    // A second tap can come before the menu has started to close.
    if (!facade->Factories->GetOrAddFactory(item.Factory).GetFactoryMaterial(item.Guid)) {
        return;
    }
    if (facade->Factories->RequestFactoryCollect(item.Factory, item.Guid, &RectOf(*item.Button),
                                                 EFactoryClaimSource::GetMore) == EFactoryErrorState::WarehouseFull) {
        SayWarehouseIsFull();
    }
    RefreshMaterialsStatus();
}

} // namespace tramvik
