#pragma once

#include "core/assets/configs/ImageData.h"
#include "protocol/ids/Currency.h"
#include "protocol/ids/DynamicOfferTrayIcon.h"
#include "protocol/ids/LoginService.h"

namespace tramvik {

template <class T> struct CIdSpritePair {
    T id{};
    SBundleLink SpriteLink;
};

/// The icons of ids that have no configuration of their own for it. An id without one gives null.
struct CConfigIcons final : IIHaveBundleLinks {
    SpritePtr GetSprite(ECurrency id) const;
    SpritePtr GetSprite(ELoginService id) const;
    SpritePtr GetSprite(EDynamicOfferTrayIcon id) const;
    std::vector<SBundleLink> GetBundleLinks() const override;

    std::vector<CIdSpritePair<ECurrency>> currencies;
    std::vector<CIdSpritePair<ELoginService>> services;
    std::vector<CIdSpritePair<EDynamicOfferTrayIcon>> dynamicOfferTrayIcons;
};

} // namespace tramvik
