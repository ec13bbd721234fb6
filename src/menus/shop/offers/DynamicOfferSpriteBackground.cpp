#include "menus/shop/offers/DynamicOfferSpriteBackground.h"

#include "core/assets/PersistentSpriteCache.h"
#include "core/root/BaseGame.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/RectTransform.h"
#include "platform/render/Sprite.h"

namespace tramvik {

void CDynamicOfferSpriteBackground::Set(const std::string& address) {
    Disable();
    url = address;
    CPersistentSpriteCache& cache = *CBaseGame::Instance().PersistentSpriteCache;
    const bool isWanted = !url.empty() && !cache.IsUrlBad(url);
    const SpritePtr sprite = isWanted ? cache.GetSprite(CPersistentSpriteCache::SpriteNameOf(url)) : nullptr;
    targetImage->SetColor(sprite ? Color::White : Color::Clear);
    targetImage->SetSprite(sprite);
    if (standIn) {
        standIn->SetShown(!sprite);
    }
    if (sprite && isFlexibleWidth) {
        RectTransform& rect = targetImage->GetRectTransform();
        rect.SetWidth(rect.Height() * sprite->Size().x / sprite->Size().y);
    } else if (isWanted && !sprite) {
        // Any picture wakes it, and it looks for its own again.
        cache.OnSpriteLoaded += Bind(this, &CDynamicOfferSpriteBackground::OnSpriteLoaded);
    }
}

void CDynamicOfferSpriteBackground::Disable() {
    CBaseGame::Instance().PersistentSpriteCache->OnSpriteLoaded -=
        Bind(this, &CDynamicOfferSpriteBackground::OnSpriteLoaded);
}

} // namespace tramvik
