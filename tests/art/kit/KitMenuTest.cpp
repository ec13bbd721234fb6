/*
 * Opens a kit dialog through the menu manager while coins fly from its gift icon to a wallet on
 * the screen behind. The manager builds CGiftMenu from a template, and the test checks the button
 * during the opening, then taps it and waits for both the coins and the closing. The references
 * are declared before the Driver because its build function fills them in.
 */
#include "art/kit/Kit.h"
#include "engine/menus/MenuManagerBase.h"
#include "engine/menus/transitions/MenuStrategyScaleBlend.h"
#include "engine/sheetparticles/UiSheetParticleModule.h"
#include "platform/canvas/controls/Button.h"
#include "support/platform/Driver.h"

#include <gtest/gtest.h>

namespace tramvik {
namespace {

// A small dialog whose only button closes it. Build wires the button, the root to animate and the
// scale transition before the manager opens the menu.
class CGiftMenu final : public CMenuBase {
public:
    static void Build(GameObject& root) {
        auto& menu = root.Add<CGiftMenu>();
        const auto dialog = kit::Dialog(root, kit::Literal("A gift"));
        dialog.body.Icon("Gift", 200, "🎁");
        menu.collect = kit::Button(dialog.buttons, "Collect", kit::Role::Confirm, kit::Literal("Collect")).Grow();
        menu.collect->OnClick.AddListener(Bind(&menu, &CGiftMenu::QueuCloseThisMenu));
        menu.overrideRootTransform = dialog.root;
        menu.AddStrategy(CMenuStrategyScaleBlend());
    }

    // The same 0 is used to fetch and to open the menu below.
    int GetMenuId() const override { return 0; }

    Ref<Button> collect;
};

class CGiftMenuManager final : public CMenuManagerBase {};

TEST(KitMenu, ADialogPopsUpInItsOwnColoursAndItsCoinsFlyHome) {
    Ref<CGiftMenuManager> menus;
    Ref<CUiSheetParticleModule> coins;
    Driver game([&](GameObject& screen) {
        kit::Node(screen).Icon("Wallet", theme::IconMedium, "👛").At(anchor::TopRight, {-60, -40});
        menus = RectTransform::Create("Menus", screen).Stretch().Object().Add<CGiftMenuManager>();
        menus->menusTemplates = {{Template<CGiftMenu>("GiftMenu", &CGiftMenu::Build)}};
        coins = screen.CreateChild("Coins").Add<CUiSheetParticleModule>(
            Template<CUiSheetParticle>("Coin", &CUiSheetParticle::Build, IconSprite({.emoji = "🪙"}), Vec2(72)));
    });
    menus->Init();
    const Button& collect = *menus->GetMenu<CGiftMenu>(0)->collect;
    const Image& face = collect.Object().FindChild("Face")->Get<Image>();
    // A copy taken before opening, so the comparison below sees a change made to the face.
    const Shape usable = *face.GetShape();

    menus->OpenMenu(0);
    game.Wait(0.1f);
    // During the opening the button cannot be used, but it must keep its usual look and not turn
    // grey.
    EXPECT_FALSE(collect.IsInteractable());
    EXPECT_TRUE(*face.GetShape() == usable);
    game.Shot("menu-dialog");

    // The callback counts coins one by one, so 16 means that every emitted coin has landed.
    int arrivals = 0;
    coins->Emit(16, 0.5f, Vec3(game.MiddleOf("Gift"), 0), &game.Find("Wallet").GetTransform(),
                Unowned([&] { ++arrivals; }));
    // The tap has to wait until the opening is over, as the button takes no input before that.
    game.Wait(0.9f);
    game.Tap("Collect");
    game.WaitUntil([&] { return arrivals == 16 && !menus->IsActive(); }, "the coins to land and the dialog to close");
}

} // namespace
} // namespace tramvik
