#include "ui/dialogs/DialogMenu.h"

#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "engine/menus/transitions/CanvasStrategies.h"
#include "platform/canvas/Canvas.h"
#include "ui/buttons/OnClickActionButton.h"
#include "ui/effects/MultiImage.h"
#include "ui/managers/MenuRegistration.h"

namespace tramvik {

const CMenuRegistration basicDialog(EBasicMenuId::BasicDialog, Template<CDialogMenu>("Dialog", &CDialogMenu::Build));

CDialogMenu& CDialogMenu::Build(GameObject& root) {
    auto& menu = root.Add<CDialogMenu>();
    root.Add<Canvas>();
    menu.backgroundImage = kit::Scrim(root);
    const auto dialog = kit::Dialog(root, {}, 1000);
    menu.overrideRootTransform = dialog.root;
    menu.AddStrategy(CMenuStrategyScaleBlend());
    menu.header = dialog.title;
    menu.closeButton = dialog.close;

    const auto row = dialog.body.Row("Message", theme::GapHuge);
    menu.icon =
        row.Icon("Icon", 128).Add<CMultiImage>(std::vector{IconSprite("💡"), IconSprite("⚠️"), IconSprite("🎉")});
    menu.content = row.Label("Content", theme::Paragraph.Sized(32).Left()).Grow();

    const auto addButton = [&](EConfirmDialogButtonId id, kit::Role role) {
        const auto button = kit::Button(dialog.buttons, EnumName(id), role).Width(400);
        button.Add<CUiButtonSound>();
        menu.buttons.push_back({.Id = id, .Button = button, .Text = button["Caption"]});
    };
    addButton(EConfirmDialogButtonId::Negative, kit::Role::Quiet);
    addButton(EConfirmDialogButtonId::Positive, kit::Role::Confirm);
    addButton(EConfirmDialogButtonId::Confirm, kit::Role::Confirm);
    return menu;
}

} // namespace tramvik
