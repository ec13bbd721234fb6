#include "ui/ads/AdButtonSkipIts.h"

#include "art/kit/Node.h"
#include "core/assets/Looks.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/UiMaterials.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"

namespace tramvik {

CAdButtonSkipIts& CAdButtonSkipIts::Build(GameObject& root, float size) {
    auto& skipIts = root.Add<CAdButtonSkipIts>();
    skipIts.token = kit::Node(root).Size(size, size).Icon("Token", size, SpriteOf(ECurrency::SkipItToken));
    skipIts.SetActive(false);
    return skipIts;
}

void CAdButtonSkipIts::Construct(CPlayerDataCurrencyManager& currencies) {
    currencyManager = currencies;
}

bool CAdButtonSkipIts::HaveSkipItTokens() const {
    return currencyManager->HaveCurrency({ECurrency::SkipItToken, 1});
}

void CAdButtonSkipIts::SetActive(bool state, bool setGrayscale) {
    Object().SetActive(state);
    if (state) {
        token->SetMaterial(setGrayscale ? uiMaterials::Grey() : nullptr);
    }
}

} // namespace tramvik
