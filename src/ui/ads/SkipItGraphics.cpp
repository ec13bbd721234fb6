#include "ui/ads/SkipItGraphics.h"

#include "art/kit/Kit.h"
#include "core/assets/Looks.h"
#include "engine/localisation/Tr.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"

namespace tramvik {

CSkipItGraphics& CSkipItGraphics::Build(GameObject& root, const TextStyle& style) {
    auto& graphics = root.Add<CSkipItGraphics>();
    const auto row = kit::Amount(root, "Ads", {}, style);
    graphics.icon = row["Icon"];
    graphics.label = row["Text"];
    return graphics;
}

void CSkipItGraphics::Construct(CPlayerDataCurrencyManager& currencies) {
    currencyManager = currencies;
    Repaint();
}

void CSkipItGraphics::Update() {
    if (showsToken != currencyManager->HaveCurrency({ECurrency::SkipItToken, 1})) {
        Repaint();
    }
}

void CSkipItGraphics::Repaint() {
    showsToken = currencyManager->HaveCurrency({ECurrency::SkipItToken, 1});
    icon->SetSprite(showsToken ? SpriteOf(ECurrency::SkipItToken) : IconSprite(VideoIcon));
    label->SetText(Tr(showsToken ? "CAdButton.SkipIts" : "Generic.Ads"));
}

} // namespace tramvik
