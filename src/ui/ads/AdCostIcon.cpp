#include "ui/ads/AdCostIcon.h"

#include "art/kit/Node.h"
#include "core/assets/Looks.h"
#include "platform/canvas/Image.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "ui/ads/SkipItGraphics.h"

namespace tramvik {

CAdCostIcon& CAdCostIcon::Build(GameObject& root, float size) {
    auto& cost = root.Add<CAdCostIcon>();
    const auto place = kit::Node(root).Size(size, size);
    cost.video = place.Icon("Film", size, CSkipItGraphics::VideoIcon);
    cost.token = place.Icon("Token", size, SpriteOf(ECurrency::SkipItToken)).Hidden();
    return cost;
}

void CAdCostIcon::Construct(CPlayerDataCurrencyManager& currencies) {
    currencyManager = currencies;
}

void CAdCostIcon::Update() {
    const bool takesToken = currencyManager->HaveCurrency({ECurrency::SkipItToken, 1});
    video->Object().SetActive(!takesToken);
    token->Object().SetActive(takesToken);
}

} // namespace tramvik
