#include "city/tags/UiNameTagCityPromotion.h"

#include "core/assets/Resources.h"
#include "engine/localisation/Tr.h"
#include "platform/canvas/Image.h"
#include "platform/text/RichText.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/messages/PlayerDataOfferwallManager.h"
#include "ui/tags/UiNameTagManagerBase.h"
#include "ui/tags/UiNameTagText.h"

namespace tramvik {

void CUiNameTagCityPromotion::Init(CUiNameTagManagerBase& owner, int tagIndex) {
    CUiNameTagBaseText::Init(owner, tagIndex);
    OnLanguageChanged();
}

void CUiNameTagCityPromotion::OnLanguageChanged() {
    infoText->SetText(RichText::Capitals(Tr("Generic.Free")));
}

void CUiNameTagCityPromotion::OnNameTagSpawned(const CNameTagDataBase& data) {
    ShowContentOf(ECityPromotion::None);
    CUiNameTagBaseText::OnNameTagSpawned(data);
}

void CUiNameTagCityPromotion::RefreshDynamicOfferTrayIcon(EDynamicOfferTrayIcon trayIcon,
                                                          ECityPromotion cityPromotion) {
    if (ShowContentOf(cityPromotion)) {
        SetNameTagText(cityPromotion == ECityPromotion::OfferWall ? Facade().Offerwall->GetBonusMultiplierFormatted()
                                                                  : "");
    } else if (const SpritePtr sprite = CResources::Instance().ConfigIcons.GetSprite(trayIcon)) {
        icon->SetSprite(sprite);
    }
}

bool CUiNameTagCityPromotion::ShowContentOf(ECityPromotion cityPromotion) {
    for (const auto& [promotion, content] : specificContentsMap) {
        content->SetActive(promotion == cityPromotion);
    }
    const bool hasContent = specificContentsMap.contains(cityPromotion);
    icon->Object().SetActive(!hasContent);
    infoText->Object().Parent()->SetActive(hasContent);
    return hasContent;
}

} // namespace tramvik
