/*
 * Works out which bundles the given regions, events, vehicles and buildings need, and narrows
 * lists of ids to those still to be downloaded or loaded. GetAssociatedBundleIds reads only the
 * configs, and the two filters ask for the current state of each bundle. The wrapper creates the
 * manager and initialises it, which registers the bundle descriptions.
 */
#include "core/assets/BundleManager.h"

#include "config/ConfigStatic.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "config/liveevents/ConfigStaticLiveEvents.h"
#include "config/regions/ConfigStaticRegions.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "core/assets/AssetBundle.h"
#include "core/assets/Resources.h"
#include "core/scenes/ConfigScene.h"
#include "platform/base/Lists.h"

namespace tramvik {

namespace {

// No event and an event without a config both give None, which the caller's add step drops.
EBundleId BundleOfEvent(ELiveEvent liveEvent) {
    const auto* event = liveEvent == ELiveEvent::None ? nullptr : CConfigStatic::LiveEvents().GetEventConfig(liveEvent);
    return event ? event->Bundle : EBundleId::None;
}

// Nothing is filtered here: GetAssociatedBundleIds drops None and repeated ids.
std::vector<EBundleId> BundlesOfRegion(ERegion region) {
    const CConfigRegion& config = CResources::Instance().Regions[region];
    std::vector<EBundleId> bundles{config.coreBundle};
    bundles.insert(bundles.end(), config.requiredBundles.begin(), config.requiredBundles.end());
    bundles.push_back(CConfigScene::Get(config.sceneId).sceneBundle);
    if (CConfigStatic::Regions().IsRegionBiggerOrEqual(region, ERegion::Region2)) {
        bundles.push_back(EBundleId::ExtendedFonts);
    }
    return bundles;
}

} // namespace

// The dereference relies on the wrapper's Init having set BundleManager.
CBundleManager& CBundleManager::Instance() {
    return *CBundleManagerWrapper::Instance().BundleManager;
}

std::vector<int> CBundleManager::GetBundleIds(const std::vector<EBundleId>& ids) {
    std::vector<int> numbers;
    for (const EBundleId id : ids) {
        numbers.push_back(ToUnderlying(id));
    }
    return numbers;
}

// The cast does not check that a number belongs to a known bundle.
std::vector<EBundleId> CBundleManager::GetBundleEnums(const std::vector<int>& ids) {
    std::vector<EBundleId> members;
    for (const int id : ids) {
        members.push_back(static_cast<EBundleId>(id));
    }
    return members;
}

// The result keeps the order of first mention: regions, events, vehicles, then buildings.
// Dependencies of these bundles are not added.
std::vector<int> CBundleManager::GetAssociatedBundleIds(const std::vector<ERegion>& regions,
                                                        const std::vector<ELiveEvent>& requiredLiveEvents,
                                                        const std::vector<EVehicleId>& additionalVehiclesToLoad,
                                                        const std::vector<ECityBuildingId>& additionalBuildingsToLoad) {
    std::vector<int> ids;
    // Two regions from Region2 upwards both ask for ExtendedFonts, but it is listed once, at its
    // first place.
    const auto add = [&ids](EBundleId id) {
        if (id != EBundleId::None && !Contains(ids, ToUnderlying(id))) {
            ids.push_back(ToUnderlying(id));
        }
    };
    for (const ERegion region : regions) {
        std::ranges::for_each(BundlesOfRegion(region), add);
    }
    for (const ELiveEvent liveEvent : requiredLiveEvents) {
        add(BundleOfEvent(liveEvent));
    }
    for (const EVehicleId id : additionalVehiclesToLoad) {
        if (const auto* vehicle = CConfigStatic::Vehicles().GetVehicle(id)) {
            // A vehicle's own bundle wins over that of its event. With neither, add gets None and
            // skips it.
            add(vehicle->OverrideBundle != EBundleId::None ? vehicle->OverrideBundle
                                                           : BundleOfEvent(vehicle->LiveEvent));
        }
    }
    for (const ECityBuildingId id : additionalBuildingsToLoad) {
        if (const auto* building = CConfigStatic::CityBuildings().GetBuilding(id)) {
            // A building has no event to fall back on here, so without a bundle of its own it adds
            // nothing.
            add(building->OverrideBundle);
        }
    }
    return ids;
}

// Works on its own copy, so the caller's list stays whole, and the remaining ids keep their order.
std::vector<int> CBundleManager::FilterBundlesToDownload(std::vector<int> ids) const {
    std::erase_if(ids, [this](int id) { return IsBundleCached(id); });
    return ids;
}

// Tests for loaded, not cached, so its result can differ from that of FilterBundlesToDownload.
std::vector<int> CBundleManager::FilterBundlesToLoad(std::vector<int> ids) const {
    std::erase_if(ids, [this](int id) { return IsBundleLoaded(id); });
    return ids;
}

// Must match the Filename that AddAllTo sets, which also comes from EnumName.
std::string CBundleManager::GetBundleName(int id) const {
    return EnumName(static_cast<EBundleId>(id));
}

void CBundleManager::DoInit() {
    // The descriptions must be in place when the base class initialises itself.
    CBundleDescriptions::AddAllTo(*this);
    CBundleManagerBase::DoInit();
}

void CBundleManagerWrapper::Init() {
    BundleManager = Object().GetOrAdd<CBundleManager>();
    BundleManager->Init();
}

} // namespace tramvik
