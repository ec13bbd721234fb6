/*
 * Builds the object tree of the dialog and registers it under its menu id. Build stores the
 * created parts in the menu's fields, which the menu's Init and setters then use without checking.
 * A small helper on the content label sets the label's height from its text each frame, up to a
 * limit.
 */
#include "ui/dialogs/DialogMenu.h"

#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "engine/menus/transitions/MenuStrategyScaleBlend.h"
#include "platform/canvas/Canvas.h"
#include "platform/canvas/UiComponent.h"
#include "platform/text/Label.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/widgets/buttons/UiButtonSound.h"
#include "ui/widgets/effects/MultiImage.h"

#include <algorithm>
#include <cmath>

namespace tramvik {

namespace {

/// Lets a dialog grow with its text only while its buttons stay on the screen; a longer text shrinks instead.
class CDialogTextLimit final : public UiComponent {
    static constexpr float TallestText = 600;

    // Above the height limit the text may shrink to the smallest type size, and what still does
    // not fit ends in an ellipsis.
    void OnAttached() override {
        auto& label = Object().Get<Label>();
        TextStyle style = label.Style();
        style.minSize = theme::SmallestType;
        style.ellipsis = true;
        label.SetStyle(style);
    }

    void LateUpdate() override {
        // Rounds up so that a fraction of a unit does not cut the text: 240.2 becomes 241, while
        // 812.5 is held at 600.
        kit::Node(Object()).Height(std::min(std::ceil(Object().Get<Label>().PreferredHeight()), TallestText));
    }
};

} // namespace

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
    // The order must match EDialogType without None, because SetType uses the value less one as
    // the index: information, error, mini event.
    menu.icon =
        row.Icon("Icon", 128).Add<CMultiImage>(std::vector{IconSprite("💡"), IconSprite("⚠️"), IconSprite("🎉")});
    const auto content = row.Label("Content", theme::Paragraph.Sized(32).Left()).Grow();
    content.Add<CDialogTextLimit>();
    menu.content = content;

    // Lists each button with its id and caption in the base's buttons, and returns it so that the
    // caller can keep a part of it.
    const auto addButton = [&](EConfirmDialogButtonId id, kit::Role role) {
        const auto button = kit::Button(dialog.buttons, EnumName(id), role).Width(400);
        button.Add<CUiButtonSound>();
        menu.buttons.push_back({.Id = id, .Button = button, .Text = button["Caption"]});
        return button;
    };
    addButton(EConfirmDialogButtonId::Negative, kit::Role::Quiet);
    // Only this face is kept, because Prepare and WarnOfPositive switch its role between Confirm
    // and Danger.
    menu.positiveFace = addButton(EConfirmDialogButtonId::Positive, kit::Role::Confirm).Get<kit::ButtonFace>();
    addButton(EConfirmDialogButtonId::Confirm, kit::Role::Confirm);
    return menu;
}

} // namespace tramvik
