#include "menus/unlocks/MenuNewMaterial.h"

#include "art/kit/Kit.h"
#include "engine/menus/transitions/MenuStrategyScaleBlend.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "ui/managers/MenuRegistration.h"

namespace tramvik {

const CMenuRegistration newMaterialMenu(EWorldMenuId::NewMaterial,
                                        Template<CMenuNewMaterial>("NewMaterial", &CMenuNewMaterial::Build));

CMenuNewMaterial& CMenuNewMaterial::Build(GameObject& root) {
    auto& menu = root.Add<CMenuNewMaterial>();
    menu.AddStrategy(CMenuStrategyScaleBlend());
    menu.menuOpenSound.openSound = EMenuOpenSound::Popup;
    const auto screen = kit::Node(root).Box("Screen").Fill();
    menu.overrideRootTransform = screen;

    const auto card = kit::Card(screen).Row(theme::GapHuge).Pad(theme::GapHuge).Align(anchor::Center);
    card.Hug().At(anchor::Bottom, {0, 110});
    const auto icon = card.Icon("Icon", 200);
    menu.materialIcon = icon;
    menu.tweener = icon.Add<CTweener>(tweenAssets::Pulse(), false);

    const auto words = card.Column("Words", theme::GapSmall).MinWidth(460).Align(anchor::Center);
    words.Label("Title", theme::Heading.Colored(theme::Confirm), "NewMaterial.Title");
    menu.materialName = words.Label("Name", theme::Display.Colored(theme::Ink));
    words.Label("Hint", theme::Caption, "NewMaterial.TapToContinue");
    return menu;
}

} // namespace tramvik
