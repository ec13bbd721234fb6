#include "menus/warehouse/MenuDestroyMaterial.h"

#include "art/kit/Kit.h"
#include "menus/warehouse/MenuDestroyMaterialAnimation.h"
#include "menus/warehouse/MenuDestroyMaterialButton.h"
#include "platform/base/Format.h"
#include "platform/scene/Template.h"
#include "platform/text/Label.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/widgets/items/UiMaterialWrapper.h"

namespace tramvik {

namespace {

const CMenuRegistration destroyMaterialMenu(EGlobalMenuId::DestroyMaterial,
                                            Template<CMenuDestroyMaterial>("DestroyMaterial",
                                                                           &CMenuDestroyMaterial::Build));

} // namespace

CMenuDestroyMaterial& CMenuDestroyMaterial::Build(GameObject& root) {
    auto& menu = root.Add<CMenuDestroyMaterial>();
    const auto dialog = kit::Dialog(root, "DestroyMaterial.Title", 1000);
    menu.UseDialog(dialog);

    const auto stage = dialog.body.Box("Stage").Height(460).Part<CMenuDestroyMaterialAnimation>("Recycler");
    menu.anim = stage;
    const auto stock = kit::Card(stage, "Stock").Hug().At(anchor::TopLeft, {theme::GapLarge, -theme::GapLarge});
    menu.materialIcon = stock.Part<CUiMaterialWrapper>("Material", theme::IconHuge);
    menu.materialAmountText = stock.Label("Amount", theme::Title);

    constexpr int LargestAmount = 100;
    for (const int amount : {1, 10, 25, LargestAmount}) {
        const auto place = dialog.buttons.Box(Format("Destroy{0}", amount)).Grow();
        CMenuDestroyMaterialButton& button = amount == LargestAmount ? place.Add<CMenuDestroyMaterialButtonSpecial>(0)
                                                                     : place.Add<CMenuDestroyMaterialButton>();
        button.Init(amount, Bind(&menu, &CMenuDestroyMaterial::EnqueueMaterialToDestroy));
        menu.destroyButtons.emplace_back(button);
    }
    return menu;
}

} // namespace tramvik
