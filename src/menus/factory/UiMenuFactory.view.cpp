#include "menus/factory/UiMenuFactory.h"

#include "art/kit/Kit.h"
#include "config/ConfigStatic.h"
#include "config/factories/ConfigStaticFactories.h"
#include "menus/factory/UiMenuFactoryCompletedMaterialsQueue.h"
#include "menus/factory/UiMenuFactoryFactoryButtons.h"
#include "menus/factory/UiMenuFactoryMaterialsPanel.h"
#include "menus/factory/UiMenuFactoryRequiredMaterialsPanel.h"
#include "menus/factory/UiMenuFactoryStatusWindow.h"
#include "menus/factory/UiMenuFactorySwipeController.h"
#include "menus/factory/UiMenuFactoryTicketsQueue.h"
#include "menus/factory/scenes/UiMenuFactoryMaterialMakeAnimationBridge.h"
#include "menus/weekend/UiWeekendMiniBoost.h"
#include "platform/canvas/Image.h"
#include "platform/scene/Template.h"
#include "platform/text/Label.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuRegistration.h"

namespace tramvik {

namespace {

constexpr int FirstFactoryLevel = 5;

const CMenuRegistration factoryMenuRegistration(ECityMenuId::Factories,
                                                Template<CUiMenuFactory>("FactoryMenu", &CUiMenuFactory::Build),
                                                FirstFactoryLevel);

kit::Node BoostWrapper(kit::Node parent, std::string name, EWeekendEventBonus bonus) {
    const auto wrapper = parent.Row(std::move(name), 0);
    wrapper.Part<CUiWeekendMiniBoostPercentage>("Boost", bonus, "FactoryMenu.WeekendBoost");
    return wrapper;
}

} // namespace

CUiMenuFactory& CUiMenuFactory::Build(GameObject& root) {
    auto& menu = root.Add<CUiMenuFactory>();
    const auto window = kit::Window(root, {});
    menu.UseWindow(window);
    menu.exitButton = window.close;
    menu.factoryName = window.title;
    menu.factoryIcon = window.header.Icon("FactoryIcon", theme::IconLarge);
    menu.factoryIcon->Object().SetSiblingIndex(window.title.Object().SiblingIndex());
    menu.manufacturerManiaBoostsWrapper =
        BoostWrapper(window.extras, "FactoryBoost", EWeekendEventBonus::FasterProductionInFactories);
    menu.mailManufacturerManiaBoostsWrapper =
        BoostWrapper(window.extras, "MailBoost", EWeekendEventBonus::FasterProductionInMail);

    const auto main = window.body.Row("Main", theme::GapLarge).Grow();
    menu.materialsPanel = main.Box("Left").Width(360).Part<CUiMenuFactoryMaterialsPanel>("Recipes");

    const auto right = main.Column("Right", theme::GapSmall).Grow();
    const auto area = right.Column("FactoryArea", 12).Grow();
    constexpr float OrdersHeight = 152;
    const auto orders = area.Row("Orders", theme::Gap);
    menu.ticketsQueue = orders.Part<CUiMenuFactoryTicketsQueue>("Queue").Height(OrdersHeight);
    menu.statusWindow = orders.Part<CUiMenuFactoryStatusWindow>("Status").Height(OrdersHeight).Grow();
    menu.ticketsQueue->pointOfHiddenTicketBehindStatusWindow = menu.statusWindow->TicketPoint();

    const auto hall = area.Box("Hall").Grow();
    menu.swipeController = hall.Add<CUiMenuFactorySwipeController>();
    menu.materialMakeAnimation = hall.Part<CUiMenuFactoryMaterialMakeAnimationBridge>("Scenes");
    menu.completedMaterials = hall.Part<CUiMenuFactoryCompletedMaterialsQueue>("Output");
    menu.animationControllerOnFactorySwap = area.Part<CUiMenuFactoryAnimationController>("Cover");
    menu.factoryButtons = right.Part<CUiMenuFactoryFactoryButtons>("Bar");

    const auto required = window.frame.Part<CUiMenuFactoryRequiredMaterialsPanel>("Required", window.close);
    menu.materialsPanel->requiredMaterialsPanel = required;
    return menu;
}

} // namespace tramvik
