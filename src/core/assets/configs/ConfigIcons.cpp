/*
 * Finds the icon of a currency, login service or offer tray icon in the list for that id type,
 * through one shared search.
 */
#include "core/assets/configs/ConfigIcons.h"

namespace tramvik {

namespace {

// The first pair with the id wins. Null means either no pair or a pair whose link is unassigned.
template <class T> SpritePtr SpriteOfPair(const std::vector<CIdSpritePair<T>>& pairs, T id) {
    const auto found = std::ranges::find(pairs, id, &CIdSpritePair<T>::id);
    return found == pairs.end() ? nullptr : LoadSprite(found->SpriteLink);
}

// Takes in every pair, including later duplicates that SpriteOfPair never reaches.
template <class T> void AddPairLinks(std::vector<SBundleLink>& links, const std::vector<CIdSpritePair<T>>& pairs) {
    std::ranges::transform(pairs, std::back_inserter(links), &CIdSpritePair<T>::SpriteLink);
}

} // namespace

SpritePtr CConfigIcons::GetSprite(ECurrency id) const {
    return SpriteOfPair(currencies, id);
}

SpritePtr CConfigIcons::GetSprite(ELoginService id) const {
    return SpriteOfPair(services, id);
}

SpritePtr CConfigIcons::GetSprite(EDynamicOfferTrayIcon id) const {
    return SpriteOfPair(dynamicOfferTrayIcons, id);
}

std::vector<SBundleLink> CConfigIcons::GetBundleLinks() const {
    std::vector<SBundleLink> links;
    AddPairLinks(links, currencies);
    AddPairLinks(links, services);
    AddPairLinks(links, dynamicOfferTrayIcons);
    return links;
}

} // namespace tramvik
