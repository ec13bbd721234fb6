#include "menus/needmore/NeedMoreResourcesMenu.h"

#include "art/kit/Kit.h"
#include "menus/cityhall/CityHallMenuButtonMail.h"
#include "menus/needmore/NeedMoreCargoTerminalButton.h"
#include "menus/needmore/NeedMoreResourcesMenuFactoryProduceContent.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/events/DeliberateTaps.h"
#include "platform/scene/Template.h"
#include "platform/text/Label.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/widgets/items/UiMaterialWrapper.h"
#include "ui/widgets/prices/PriceButton.h"

namespace tramvik {

namespace {

const CMenuRegistration needMoreResourcesMenu(EGlobalMenuId::NeedMoreResources,
                                              Template<CNeedMoreResourcesMenu>("NeedMore",
                                                                               &CNeedMoreResourcesMenu::Build));

} // namespace

CNeedMoreResourcesMenu::SSource CNeedMoreResourcesMenu::BuildSource(GameObject& parent, std::string name,
                                                                    void (CNeedMoreResourcesMenu::*onClick)()) {
    const auto line = kit::Card(parent, std::move(name)).Row(theme::Gap).Pad(theme::Gap);
    const auto picture = line.Icon("Picture", theme::IconLarge);
    const auto text = line.Label("Text", theme::Strong.Left()).Grow();
    const auto button = kit::SmallButton(line, "Go", kit::Role::Navigate, "NeedMoreResources.Go").Width(240);
    button.Get<Button>().OnClick.AddListener(Bind(this, onClick));
    return {line, picture, text, button};
}

CNeedMoreResourcesMenu& CNeedMoreResourcesMenu::Build(GameObject& root) {
    using Menu = CNeedMoreResourcesMenu;
    auto& menu = root.Add<Menu>();
    const auto dialog = kit::Dialog(root, "NeedMoreResources.Title", 960);
    menu.UseDialog(dialog);
    dialog.buttons.Hidden();

    const auto top = dialog.body.Row("Wanted", theme::GapLarge);
    menu.materialIconWrapper = top.Part<CUiMaterialWrapper>("Material", theme::IconHuge);
    const auto words = top.Column("Words", 0).Align(anchor::Left).Grow();
    menu.materialName = words.Label("Name", theme::Heading.Left());
    menu.resourcesAmountText = words.Label("Missing", theme::Strong.Left().Colored(theme::Danger));
    menu.payWithHcButton = top.Part<CPriceButton>("Pay", kit::Role::Spend, "NeedMoreResources.Pay").MinWidth(260);
    menu.payWithHcButton->AddListener(Bind(&menu, &Menu::DoPayWithHc));
    menu.payWithHcButton->Object().Add<DeliberateTaps>();

    menu.getMoreContent = dialog.body.Label("GetMore", theme::Caption.Left(), "NeedMoreResources.Sources");
    menu.gotoContent = menu.BuildSource(dialog.body, "Producer", &Menu::OnGoToButtonClick);
    menu.specialItemBoxContent = menu.BuildSource(dialog.body, "Shop", &Menu::JumpToShopAndShowSpecialItemBox);
    menu.sourceOfSpecialItemsContent = menu.BuildSource(dialog.body, "SpecialSource", &Menu::GoToSpecialItemSource);
    menu.claimMailContent = menu.BuildSource(dialog.body, "Mail", &Menu::GoToMail);
    menu.claimAllMailsButton = kit::Node(*menu.claimMailContent.Line).Part<CCityHallMenuButtonMail>("ClaimMail");
    menu.cargoTerminalButton = dialog.body.Part<CNeedMoreCargoTerminalButton>("CargoTerminal");
    menu.factoryProduceContent = dialog.body.Part<CNeedMoreResourcesMenuFactoryProduceContent>("Produce");
    return menu;
}

} // namespace tramvik
