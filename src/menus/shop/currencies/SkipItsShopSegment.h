#pragma once

#include "menus/shop/strip/ContinuousTabSegment.h"
#include "ui/hud/statusbar/CurrencyDisplay.h"

namespace tramvik {

class CPlayerDataProgressManager;
class CShopSkipItsItem;

/// The counter of skip-it tokens, as a sentence.
class CSkipItsCurrencyDisplay final : public CCurrencyDisplay {
public:
    static CSkipItsCurrencyDisplay& Build(GameObject& root);

    void Init(CMainMenu& menu, CPlayerDataManagerFacade& facade) override;
    void SetValue(int value) override;
};

/// The bar over the packs: what tokens are for, and how many the player has. Bought ones fly to it.
class CShopSkipItsStatus final : public UiComponent {
public:
    static CShopSkipItsStatus& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& managers, CMainMenu& menu);
    void Init();
    void SetActive(bool state);

private:
    Ref<CPlayerDataManagerFacade> facade;
    Ref<CMainMenu> mainMenu;
    Ref<CSkipItsCurrencyDisplay> currencyDisplay;
    bool isActive = false;
};

/// The packs of skip-it tokens.
class CSkipItsShopSegment final : public CContinuousTabSegmentBase {
public:
    static CSkipItsShopSegment& Build(GameObject& root);

    void Construct(CPlayerDataProgressManager& progress);
    void Init() override;
    bool IsValid() const override;
    void SetVisible() override { SetActive(IsValid()); }
    void SetInvisible() override { SetActive(false); }

private:
    /// Its width never changes.
    void UpdateLayout(bool) override {}
    void SetActive(bool state);

    Ref<CPlayerDataProgressManager> progressManager;
    Ref<CShopSkipItsStatus> status;
    std::vector<Ref<CShopSkipItsItem>> packs;
};

} // namespace tramvik
