#include "menus/shop/offers/OfferCardFace.h"

#include "engine/localisation/Tr.h"
#include "menus/shop/offers/DynamicOfferSpriteBackground.h"
#include "platform/canvas/Graphic.h"
#include "platform/text/Label.h"
#include "platform/text/RichText.h"
#include "playerdata/store/DataDynamicOffer.h"

namespace tramvik {

void COfferCardFace::Set(const CDataDynamicOffer& offer, std::string_view defaultTitleKey) {
    SetColors(Color::Parse(offer.Color1).value_or(Color::Clear), Color::Parse(offer.Color2).value_or(Color::Clear));
    spriteBackground->Set(offer.ImageUrl);
    SetTitle(TitleOf(offer, defaultTitleKey));
    SetSubtitle(RichText::Escape(offer.LocalizedSubtitle));
}

std::string COfferCardFace::TitleOf(const CDataDynamicOffer& offer, std::string_view defaultTitleKey) {
    if (!offer.LocalizedTitle.empty()) {
        return RichText::Escape(offer.LocalizedTitle);
    }
    const std::string_view key = offer.LangKey.empty() ? defaultTitleKey : offer.LangKey;
    return key.empty() ? std::string() : Tr(key);
}

void COfferCardFace::SetTitle(std::string_view text) const {
    if (title) {
        title->SetText(text);
    }
}

void COfferCardFace::SetSubtitle(std::string_view text) const {
    if (subtitle) {
        subtitle->SetText(text);
        subtitle->Object().SetActive(!text.empty());
    }
}

void COfferCardFace::SetColors(Color background, Color light) const {
    for (const Ref<Graphic>& graphic : coloredBackground1) {
        graphic->SetColor(background);
    }
    for (const Ref<Graphic>& graphic : coloredBackground2) {
        graphic->SetColor(light);
    }
}

} // namespace tramvik
