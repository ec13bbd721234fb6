#include "menus/factory/UiMenuFactoryMaterial.h"

#include "art/kit/Kit.h"
#include "engine/injection/ContainerInjector.h"
#include "engine/menus/StockMenuParts.h"
#include "menus/weekend/UiWeekendMiniBoost.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/events/RapidTaps.h"
#include "platform/text/Label.h"
#include "ui/widgets/buttons/OnTap.h"

namespace tramvik {

CUiMenuFactoryMaterial& CUiMenuFactoryMaterial::Build(GameObject& root) {
    auto& recipe = root.Add<CUiMenuFactoryMaterial>();
    root.Add<CContainerInjector>().injectsWholeTree = true;
    const auto place = kit::Node(root).Dock(anchor::Top, Height);
    recipe.materialsPanelPoint = place.Box("PanelPoint").Size(0, 0).At(anchor::Right, {4, 0});
    const auto graphics = place.Box("Graphics").Fill();
    recipe.graphicsWrapper = graphics;

    const auto card = kit::Card(graphics).Fill().Row(12).Pad(12, theme::GapSmall).Tappable();
    card.Add<CUiSubmenuSkipAutoInteractableButtonBehaviour>();
    card.Add<RapidTaps>("Make");
    recipe.mainButton = OnTap(card, Bind(&recipe, &CUiMenuFactoryMaterial::button_ClickOnMaterial));
    recipe.icon = card.Icon("Icon", 92);
    const auto words = card.Column("Words", 2).Align(anchor::Left).Grow();
    recipe.nameText = words.Label("Name", theme::SmallStrong.Left().Wrapped());
    const auto figures = words.Row("Figures", 6);
    recipe.materialAmountToMake = figures.Label("Amount", theme::Strong.Left().Colored(theme::Navigate)).MinWidth(76);
    figures.Icon("Clock", 26, "⏱️");
    const auto time = figures.Label("Time", theme::SmallStrong.Left().Colored(theme::SoftInk));
    recipe.productionTime = time;
    recipe.productionTimeBoostText = time.Add<CUiFactoryWeekendMiniBoostTextColor>(recipe.productionTime);

    const auto lock = card.Box("Lock").Fill().Paint(theme::Track.WithAlpha(0.6f), theme::CardCorner);
    const auto plate =
        lock.Row("Plate", theme::GapSmall).Dock(anchor::Bottom, 52, {.left = 110, .right = 12, .bottom = 12});
    plate.Align(anchor::Center).Paint(theme::SoftInk, theme::InsetCorner).Icon("Padlock", theme::IconSmall, "🔒");
    recipe.unlockLevelText = plate.Label("Level", theme::OnColor(theme::Strong));
    recipe.lockedGraphics = lock;

    recipe.overlayGraphics =
        card.Box("Overlay").Fill({.left = 108, .bottom = 62}).Paint(theme::Card, theme::CardCorner);
    recipe.highlightBorderGraphics = card.Box("Border").Fill().Paint({.corners = theme::CardCorner,
                                                                      .top = Color::Clear,
                                                                      .bottom = Color::Clear,
                                                                      .borderWidth = 4,
                                                                      .borderColor = theme::Navigate});
    // Over the name, so that the time which it will take stays in sight.
    const auto confirm = kit::SmallButton(graphics, "Make", kit::Role::Confirm, "FactoryMenu.Make").Size(220, 54);
    confirm.At(anchor::Center, {52, 30}).GetRectTransform().SetLocalScale(0);
    confirm.Get<Button>().OnClick.AddListener(Bind(&recipe, &CUiMenuFactoryMaterial::button_ConfirmProduction));
    confirm.Add<RapidTaps>("Make");
    recipe.confirmButton = confirm.Add<CanvasGroup>();
    return recipe;
}

} // namespace tramvik
