/*
 * Turns the bundle links stored for live events, daily rewards and standalone mini games into
 * sprites and templates. A live event is asked with an order or a placement, and the first entry
 * that serves it supplies the link, so the sequence of entries decides between overlapping ones.
 * The GetBundleLinks methods load nothing and only gather links.
 */
#include "core/assets/configs/ConfigEvents.h"

#include "core/assets/BundleLinkExtensions.h"
#include "engine/localisation/Tr.h"
#include "platform/base/Exception.h"
#include "platform/base/Lists.h"
#include "platform/render/Sprite.h"

namespace tramvik {

namespace {

using GraphicsByOrder = std::vector<CConfigLiveEvent::CGraphicsWithOrder>;

// The result points into `entries`, so it holds only while that list is unchanged. An entry's
// order is a set of flags, so one entry can serve several occurrences.
const SBundleLink* GraphicsForOrder(const GraphicsByOrder& entries, ELiveEventOrderIndex orderIndex) {
    for (const auto& entry : entries) {
        if (HasFlag(entry.eventOrder, orderIndex)) {
            return &entry.sprite;
        }
    }
    return nullptr;
}

} // namespace

std::string CConfigLiveEvent::Name() const {
    // The key uses the id's number: an event with value 7 asks for "LiveEvent.7.Name", so
    // renumbering the enum would detach its texts.
    return Tr(Format("LiveEvent.{0}.Name", ToUnderlying(Id)));
}

SpritePtr CConfigLiveEvent::SmallEventBanner(ELiveEventOrderIndex orderIndex) const {
    if (const SBundleLink* link = GraphicsForOrder(smallBanner, orderIndex)) {
        // An entry whose link is unassigned still counts as found: the result is then null, not an
        // exception.
        return LoadSprite(*link);
    }
    throw Exception(Format("No small banner for event {0} and index {1}", Id, orderIndex));
}

SpritePtr CConfigLiveEvent::BigEventBanner(ELiveEventOrderIndex orderIndex) const {
    if (const SBundleLink* link = GraphicsForOrder(bigBanner, orderIndex)) {
        return LoadSprite(*link);
    }
    throw Exception(Format("No big banner for event {0} and index {1}", Id, orderIndex));
}

SpritePtr CConfigLiveEvent::TryGetFrameTrayIcon(ELiveEventOrderIndex orderIndex) const {
    if (const SBundleLink* link = GraphicsForOrder(frameTrayIcon, orderIndex)) {
        return LoadSprite(*link);
    }
    // Checked after the search, so an entry for this order wins even when the flag is set.
    if (noFrameTrayIcon) {
        return nullptr;
    }
    throw Exception(Format("No frame tray icon for event {0} and index {1}", Id, orderIndex));
}

AnyTemplate CConfigLiveEvent::GetVehiclesSetup(ELiveEventOrderIndex orderIndex) const {
    for (const CLiveEventVehiclesSetupOrder& setup : vehicleSetups) {
        if (HasFlag(setup.EventOrder, orderIndex)) {
            return CBundleLinkExtensions::LoadItemFromBundleManager<GameObject>(setup.VehiclesSetup);
        }
    }
    throw Exception(Format("No vehicle setup for event {0} and index {1}", Id, orderIndex));
}

SpritePtr CConfigLiveEvent::GetGraphicsForPlacement(ELiveEventGraphicsPlacement placement) const {
    for (const CGraphicsWithPlacement& entry : otherGraphics) {
        if (Contains(entry.placements, placement)) {
            return LoadSprite(entry.sprite);
        }
    }
    return nullptr;
}

// Only eventBuilding is tested for being assigned. Without a building, two small banners, one big,
// one tray icon, three other graphics and one vehicle setup give 2 + 4 + 3 + 1 = 10 links.
std::vector<SBundleLink> CConfigLiveEvent::GetBundleLinks() const {
    std::vector<SBundleLink> links{nameTagIcon, mainIcon};
    AddAssignedLinks(links, {eventBuilding});
    for (const GraphicsByOrder* entries : {&smallBanner, &bigBanner, &frameTrayIcon}) {
        std::ranges::transform(*entries, std::back_inserter(links), &CGraphicsWithOrder::sprite);
    }
    std::ranges::transform(otherGraphics, std::back_inserter(links), &CGraphicsWithPlacement::sprite);
    std::ranges::transform(vehicleSetups, std::back_inserter(links), &CLiveEventVehiclesSetupOrder::VehiclesSetup);
    return links;
}

SpritePtr CConfigDailyReward::RewardBackgroundImage() const {
    // Goes past LoadSprite because that helper offers no choice of cache.
    return CBundleLinkExtensions::LoadItemFromBundleManager<Sprite>(rewardBackgroundImage,
                                                                    EBundleCacheType::TemporaryCache);
}

std::vector<SBundleLink> CConfigStandaloneMiniGame::GetBundleLinks() const {
    return {bigPremiumPassBanner, smallPremiumPassBanner, bigMainIcon, smallMainIcon, mainMenuTrayIcon, titleBg};
}

} // namespace tramvik
