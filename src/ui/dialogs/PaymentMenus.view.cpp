#include "art/kit/Kit.h"
#include "menus/shop/currencies/CurrencyShopItem.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/events/DeliberateTaps.h"
#include "ui/dialogs/ConfirmHardCurrencyMenu.h"
#include "ui/dialogs/CurrencyExchangeMenu.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/widgets/buttons/UiButtonSound.h"
#include "ui/widgets/prices/PriceButton.h"

namespace tramvik {

const CMenuRegistration confirmMenu(EGlobalMenuId::ConfirmHardCurrency,
                                    Template<CConfirmHardCurrencyMenu>("ConfirmHardCurrency",
                                                                       &CConfirmHardCurrencyMenu::Build));
const CMenuRegistration exchangeMenu(EGlobalMenuId::CurrencyExchange,
                                     Template<CCurrencyExchangeMenu>("CurrencyExchange",
                                                                     &CCurrencyExchangeMenu::Build));
const CMenuRegistration missingDollarsMenu(EGlobalMenuId::MissingDollars,
                                           Template<CMissingDollarsMenuNew>("MissingDollars",
                                                                            &CMissingDollarsMenuNew::Build));

CConfirmHardCurrencyMenu& CConfirmHardCurrencyMenu::Build(GameObject& root) {
    auto& menu = root.Add<CConfirmHardCurrencyMenu>();
    const auto dialog = kit::Dialog(root, "ConfirmHardCurrency.Title");
    menu.UseDialog(dialog);
    menu.closeMenuOnBackgroundClick = true;
    menu.textContent = dialog.body.Label("Content", theme::Paragraph.Sized(32));

    const auto confirm =
        dialog.buttons.Part<CPriceButton>("Confirm", kit::Role::Spend, kit::Words("ConfirmOverlay.Confirm"));
    confirm.Width(440).Get<CPriceButton>().AddListener(Bind(&menu, &CConfirmHardCurrencyMenu::Confirm));
    confirm.Add<CUiButtonSound>();
    confirm.Add<DeliberateTaps>();
    menu.price = confirm;
    return menu;
}

void CCurrencyShortageMenuBase::UseShortageDialog(const kit::DialogParts& dialog) {
    UseDialog(dialog);
    titleText = dialog.title;
    infoText = dialog.body.Label("Info", theme::Paragraph.Sized(32));
    const auto shop = kit::Button(dialog.buttons, "GoToShop", kit::Role::Navigate, "CurrencyExchange.Shop").Width(380);
    shop.Add<CUiButtonSound>();
    shop.Get<Button>().OnClick.AddListener(Bind(this, &CCurrencyShortageMenuBase::GoToShop));
    shop.Object().SetActive(CMenuRegistration::Exists(EGlobalMenuId::Shop));
}

CCurrencyExchangeMenu& CCurrencyExchangeMenu::Build(GameObject& root) {
    auto& menu = root.Add<CCurrencyExchangeMenu>();
    const auto dialog = kit::Dialog(root, {});
    menu.UseShortageDialog(dialog);

    const auto card = kit::Card(dialog.body, "Missing").Row(theme::GapLarge).Align(anchor::Center);
    menu.currencyImage = card.Icon("Currency", theme::IconHuge);
    menu.currencyValue = card.Label("Amount", theme::Display);

    const auto exchange =
        dialog.buttons.Part<CPriceButton>("Exchange", kit::Role::Spend, kit::Words("CurrencyExchange.Buy"));
    exchange.Add<CUiButtonSound>();
    exchange.Add<DeliberateTaps>();
    menu.hcExchangeButton = exchange.Width(380);
    menu.hcExchangeButton->AddListener(Bind(&menu, &CCurrencyExchangeMenu::DoExchange));
    return menu;
}

CMissingDollarsMenuNew& CMissingDollarsMenuNew::Build(GameObject& root) {
    auto& menu = root.Add<CMissingDollarsMenuNew>();
    const auto dialog = kit::Dialog(root, {});
    menu.UseShortageDialog(dialog);
    const auto offers = dialog.body.Row("Offers", theme::GapLarge).Align(anchor::Center);
    constexpr Vec2 OfferSize{360, 490};
    menu.offer1 = offers.Part<CCurrencyShopItem>("Offer", OfferSize);
    menu.offer2 = offers.Part<CCurrencyShopItem>("Offer", OfferSize);
    return menu;
}

} // namespace tramvik
