/*
 * Tells the player that a currency is short and offers ways to get more. The shared base fills in
 * the texts and leads to the shop; one menu on top of it works out the missing amount and sells
 * soft currency for hard, the other shows two shop offers. SetMenu stores the currency and the
 * amounts, and the button handlers act on these stored values later, so it has to run before the
 * player can tap anything. When another menu closes, the exchange menu compares the balance again
 * and either updates or closes itself.
 */
#include "ui/dialogs/CurrencyExchangeMenu.h"

#include "config/ConfigStatic.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "core/assets/Looks.h"
#include "core/modes/GameModeManager.h"
#include "menus/shop/currencies/CurrencyShopItem.h"
#include "platform/canvas/Image.h"
#include "platform/text/Label.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/goto/GoToData.h"
#include "ui/goto/GoToShop.h"
#include "ui/widgets/prices/PriceButton.h"
#include "ui/widgets/prices/UiPriceDisplay.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

void CCurrencyShortageMenuBase::Construct(CGameModeManager& modes) {
    gameModeManager = modes;
}

void CCurrencyShortageMenuBase::SetMenu(ECurrency currency, int /*totalRequiredAmount*/) {
    currencyType = currency;
    titleText->SetText(Tr("CurrencyExchange.Title", NameOf(currency)));
    infoText->SetText(Tr("CurrencyExchange.Info", NameOf(currency)));
}

void CCurrencyShortageMenuBase::GoToShop() {
    // One of the two flags is enough for the queued close; in every other mode the menu is killed
    // outright. The shop request goes out either way.
    if (HasAnyFlag(gameModeManager->ActiveGameMode(), EGameMode::City | EGameMode::World)) {
        QueuCloseThisMenu();
    } else {
        KillMenu();
    }
    SendGoTo(*this, std::make_shared<CGoToShop>()->SetGoToShopCurrency(currencyType));
}

void CCurrencyExchangeMenu::Construct(CPlayerDataCurrencyManager& currencies, CPlayerDataProgressManager& progress) {
    currencyManager = currencies;
    playerDataProgressManager = progress;
}

std::string CCurrencyExchangeMenu::GetMenuName() const {
    // The name follows the currency of the latest SetMenu call, so it changes when the menu is
    // filled for another one.
    return Format("{0}_{1}", CMenuBase::GetMenuName(), currencyType);
}

void CCurrencyExchangeMenu::SetMenu(ECurrency currency, int totalRequiredAmount) {
    CCurrencyShortageMenuBase::SetMenu(currency, totalRequiredAmount);
    const int held = currencyManager->GetCurrencyAmount(currency);
    // With 30 held and 100 required, the goal is 100 and 70 are missing. With 100 or more held
    // there is no shortage, so the goal stays empty and the whole 100 is offered instead.
    wantedAmount = held < totalRequiredAmount ? std::optional(totalRequiredAmount) : std::nullopt;
    missingCurrencyAmount = wantedAmount ? totalRequiredAmount - held : totalRequiredAmount;
    currencyImage->SetSprite(SpriteOf(currency, EImageSize::L_or_Xl));
    currencyValue->SetText(Format("x{0}", missingCurrencyAmount));

    // The exchange pays out soft currency and nothing else.
    const bool canExchange = currency == ECurrency::SoftCurrency;
    hcExchangeButton->Object().SetActive(canExchange);
    if (canExchange) {
        const ERegion region = playerDataProgressManager->HighestUnlockedRegion();
        hcExchangeButton->SetPrice(ECurrency::HardCurrency, CConfigStatic::Rewards().GetExchangeHardCurrencyPrice(
                                                                missingCurrencyAmount, region));
    }
}

void CCurrencyExchangeMenu::OnOtherMenuClosed(CMenuBase& closedMenu) {
    CCurrencyShortageMenuBase::OnOtherMenuClosed(closedMenu);
    // Without a goal there is nothing to reach, so the menu stays as it is.
    if (!IsActive() || !wantedAmount) {
        return;
    }
    if (currencyManager->GetCurrencyAmount(currencyType) < *wantedAmount) {
        // Takes the full goal, not the missing part, because SetMenu subtracts the balance itself.
        // If the balance rose from 30 to 60 of 100, this shows 40 and sets a new price.
        SetMenu(currencyType, *wantedAmount);
    } else {
        QueuCloseThisMenu();
    }
}

void CCurrencyExchangeMenu::DoExchange() {
    if (!hcExchangeButton->PriceDisplay().HasEnough()) {
        CUiSimpleTooltip::Shared().ShowLocalized("Generic.NotEnoughMoney");
        return;
    }
    // This is the same amount that SetMenu priced, so what is paid for matches what was shown.
    currencyManager->DoHcToScCurrencyExchange(missingCurrencyAmount, &currencyImage->GetRectTransform());
    QueuCloseThisMenu();
}

CMenuBase& CMissingDollarsMenuNew::Init(CMenuManagerBase& menuManager) {
    using enum CCurrencyShopItem::EVisualFlags;
    offer1->Init(EProductId::TinyGoldPack, HardCurrency);
    offer2->Init(EProductId::NormalGoldPack, HardCurrency | Favourite);
    return CCurrencyShortageMenuBase::Init(menuManager);
}

void CMissingDollarsMenuNew::MenuOpenStart() {
    CCurrencyShortageMenuBase::MenuOpenStart();
    offer1->SetActive(true);
    offer2->SetActive(true);
}

// Mirrors the opening: the offers go off before the base finishes closing, and are active only
// between the two calls.
void CMissingDollarsMenuNew::MenuCloseEnd() {
    offer1->SetActive(false);
    offer2->SetActive(false);
    CCurrencyShortageMenuBase::MenuCloseEnd();
}

} // namespace tramvik
