#include "menus/warehouse/MenuDestroyMaterial.h"

#include "art/kit/Kit.h"
#include "menus/warehouse/MenuDestroyMaterialAnimation.h"
#include "platform/canvas/controls/Button.h"
#include "platform/scene/Template.h"
#include "platform/text/Label.h"
#include "ui/items/UiMaterialWrapper.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuRegistration.h"

namespace tramvik {

namespace {

const CMenuRegistration destroyMaterialMenu(EGlobalMenuId::DestroyMaterial,
                                            Template<CMenuDestroyMaterial>("DestroyMaterial",
                                                                           &CMenuDestroyMaterial::Build));

} // namespace

CMenuDestroyMaterialAnimation& CMenuDestroyMaterialAnimation::Build(GameObject& root) {
    auto& animation = root.Add<CMenuDestroyMaterialAnimation>();
    const auto stage = kit::Node(root).Fill().Paint(theme::Sky, theme::CardCorner).Clip(theme::CardCorner);
    stage.Box("Floor").Dock(anchor::Bottom, 40).Paint(theme::SoftInk);
    animation.particleLayer = stage.Box("Particles").Fill();

    const auto machine = stage.Box("Machine").Size(340, 230).At(anchor::Center, {130, -80});
    animation.machine = machine;
    machine.Box("Outlet").Size(90, 96).At(anchor::Left, {-60, -50}).Paint(theme::Ink, theme::InsetCorner);
    machine.Box("Neck").Size(190, 70).At(anchor::Top, {0, 50}).Paint(theme::SoftInk);
    machine.Box("Funnel").Size(270, 44).At(anchor::Top, {0, 84}).Paint(theme::Ink, theme::InsetCorner);
    machine.Box("Body").Fill().Paint(theme::Confirm, theme::CardCorner);
    const auto window =
        machine.Box("Window").Size(210, 130).At(anchor::Left, {24, 0}).Paint(theme::Ink, theme::InsetCorner);
    for (const float x : {-44.f, 44.f}) {
        animation.gears.push_back(window.Icon("Gear", 100, "⚙️").At(anchor::Center, {x, 0}));
    }
    machine.Icon("Sign", 72, IconRecipe{.emoji = "♻️", .tint = theme::White}).At(anchor::Right, {-18, 0});
    return animation;
}

CMenuDestroyMaterial& CMenuDestroyMaterial::Build(GameObject& root) {
    auto& menu = root.Add<CMenuDestroyMaterial>();
    const auto dialog = kit::Dialog(root, "DestroyMaterial.Title", 1000);
    menu.UseDialog(dialog);

    const auto stage = dialog.body.Box("Stage").Height(460).Part<CMenuDestroyMaterialAnimation>("Recycler");
    menu.anim = stage;
    const auto stock = kit::Card(stage, "Stock").Hug().At(anchor::TopLeft, {theme::GapLarge, -theme::GapLarge});
    menu.materialIcon = stock.Part<CUiMaterialWrapper>("Material", theme::IconHuge);
    menu.materialAmountText = stock.Label("Amount", theme::Title);

    for (const int amount : {1, 10, 25, 100}) {
        const auto button = kit::Button(dialog.buttons, Format("Destroy{0}", amount), kit::Role::Danger).Grow();
        button.Get<Button>().OnClick.AddListener(
            Bind(&menu, [&menu, amount] { menu.EnqueueMaterialToDestroy(amount); }));
        menu.destroyButtons.push_back({amount, button});
    }
    return menu;
}

} // namespace tramvik
