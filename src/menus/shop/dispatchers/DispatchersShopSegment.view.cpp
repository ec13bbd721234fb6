#include "menus/shop/dispatchers/DispatchersShopSegment.h"

#include "menus/shop/dispatchers/DispatcherPermanentShopItem.h"
#include "menus/shop/dispatchers/TemporaryDispatcherItems.h"
#include "menus/shop/tiles/ShopTile.h"
#include "platform/base/Format.h"

namespace tramvik {

CDispatchersShopSegment& CDispatchersShopSegment::Build(GameObject& root) {
    auto& segment = root.Add<CDispatchersShopSegment>();
    const kit::Node row(root);
    segment.spacing = shop::TileGap;
    segment.items.push_back(row.Part<CDispatcherPermanentShopPack>("PermanentPack"));
    segment.items.push_back(row.Part<CDispatcherPermanentShopItem>("PermanentDispatcher"));
    segment.items.push_back(row.Part<CDispatcherForAdShopItem>("DispatcherForAd"));
    segment.items.push_back(row.Part<CDispatcherTemporaryShopPack>("TemporaryPack"));
    for (const EDispatcher id : {EDispatcher::Caroline, EDispatcher::Maurice, EDispatcher::Oliver}) {
        segment.items.push_back(row.Part<CDispatcherTemporaryShopItem>(Format("Hire{0}", id), id));
    }
    return segment;
}

} // namespace tramvik
