/*
 * Registers the tracking preprompt under its menu id and builds its dialog: a scrim, a card with
 * an icon and text, and one button bound to button_Confirm.
 */
#include "ui/prompts/MenuAttPreprompt.h"

#include "art/kit/Kit.h"
#include "ui/managers/MenuRegistration.h"

namespace tramvik {

namespace {

const CMenuRegistration attPrepromptMenu(EBasicMenuId::AttPreprompt,
                                         Template<CMenuAttPreprompt>("AttPreprompt", &CMenuAttPreprompt::Build));

} // namespace

CMenuAttPreprompt& CMenuAttPreprompt::Build(GameObject& root) {
    auto& menu = root.Add<CMenuAttPreprompt>();
    kit::Scrim(kit::Node(root).Fill());
    const auto dialog = kit::Dialog(root, "AttPreprompt.Title");
    menu.UseDialog(dialog);
    // CanBeClosedByEscape refuses Escape as well, which leaves the confirm button, and with it the
    // stored action, as the way on.
    dialog.close.Hidden();

    const auto card = kit::Card(dialog.body).Align(anchor::Center);
    card.Icon("Icon", theme::IconHuge, "🛡️");
    card.Label("Content", theme::Paragraph, "AttPreprompt.Content");

    const auto confirm = kit::Button(dialog.buttons, "Confirm", kit::Role::Confirm, "AttPreprompt.Button").Grow();
    confirm.Get<Button>().OnClick.AddListener(Bind(&menu, &CMenuAttPreprompt::button_Confirm));
    return menu;
}

} // namespace tramvik
