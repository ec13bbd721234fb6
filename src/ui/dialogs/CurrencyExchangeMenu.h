#pragma once

#include "art/kit/Kit.h"
#include "protocol/ids/Currency.h"
#include "ui/menubase/MenuTramvikBase.h"

#include <optional>

namespace tramvik {

class CCurrencyShopItem;
class CGameModeManager;
class CPlayerDataCurrencyManager;
class CPlayerDataProgressManager;
class CPriceButton;
class Image;
class Label;

/// Says that a currency is short, and leads to the shop.
class CCurrencyShortageMenuBase : public CMenuTramvikBase,
                                  public IUnderlayMenu,
                                  public InjectedBase<CCurrencyShortageMenuBase> {
public:
    void Construct(CGameModeManager& modes);
    virtual void SetMenu(ECurrency currency, int totalRequiredAmount);

protected:
    /// For views: the title, the explanation and the shop button.
    void UseShortageDialog(const kit::DialogParts& dialog);

    ECurrency currencyType = ECurrency::None;

private:
    void GoToShop();

    Ref<CGameModeManager> gameModeManager;
    Ref<Label> titleText;
    Ref<Label> infoText;
};

/// Shows how much is missing, and sells missing soft currency for hard currency.
class CCurrencyExchangeMenu final : public CCurrencyShortageMenuBase {
public:
    static CCurrencyExchangeMenu& Build(GameObject& root);

    void Construct(CPlayerDataCurrencyManager& currencies, CPlayerDataProgressManager& progress);
    std::string GetMenuName() const override;
    void SetMenu(ECurrency currency, int totalRequiredAmount) override;

private:
    void OnOtherMenuClosed(CMenuBase& closedMenu) override;
    void DoExchange();

    Ref<CPlayerDataCurrencyManager> currencyManager;
    Ref<CPlayerDataProgressManager> playerDataProgressManager;
    Ref<Image> currencyImage;
    Ref<Label> currencyValue;
    Ref<CPriceButton> hcExchangeButton;
    int missingCurrencyAmount = 0;
    /// What something costs, if it was the shortage that opened the menu.
    std::optional<int> wantedAmount;
};

/// The quick way to more hard currency: two of the shop's offers.
class CMissingDollarsMenuNew final : public CCurrencyShortageMenuBase {
public:
    static CMissingDollarsMenuNew& Build(GameObject& root);

    CMenuBase& Init(CMenuManagerBase& menuManager) override;

private:
    void MenuOpenStart() override;
    void MenuCloseEnd() override;

    Ref<CCurrencyShopItem> offer1;
    Ref<CCurrencyShopItem> offer2;
};

} // namespace tramvik
