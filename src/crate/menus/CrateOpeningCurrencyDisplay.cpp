//INC  CPlayerDataCurrencyManager

namespace tramvik {

CCrateOpeningCurrencyDisplay& CCrateOpeningCurrencyDisplay::Build(GameObject& root) {
    auto& display = root.Add<CCrateOpeningCurrencyDisplay>();
    display.BuildPill(ECurrency::SoftKey, EShopButton::None);
    return display;
}

void CCrateOpeningCurrencyDisplay::UpdateCurrencyType(ECurrency currency) {
    Object().SetActive(currency != ECurrency::None);
    if (currency != ECurrency::None) {
        type = currency;
        icon->Object().Get<Image>().SetSprite(SpriteOf(currency));
        playerDataManagerFacade->Currency->OnChange += Bind(this, &CCrateOpeningCurrencyDisplay::OnAmountChanged);
        OnAmountChanged();
    }
}

} // namespace tramvik
