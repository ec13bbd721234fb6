/*
 * Builds the tables behind CResources and keeps the reference that Instance returns, which is set
 * when the component is attached.
 */
#include "core/assets/Resources.h"

#include "core/assets/FontAssetMappings.h"
#include "core/assets/rows/ConfigAuthor.h"

namespace tramvik {

namespace {

Ref<CResources> currentResources;

} // namespace

CResources& CResources::Instance() {
    return *currentResources;
}

void CResources::OnAttached() {
    currentResources = this;
}

void CResources::Init() {
    fontAssetMappings = std::make_shared<CFontAssetMappings>();
    // Has to come before the indexing below, because each manager takes in only what configsDb
    // holds when its Init runs.
    CConfigAuthor(configsDb, nullptr).WriteAll(ConfigIcons);

    // The fold calls Init on each manager in turn. A manager left out of the list stays empty, and
    // its lookups find nothing.
    const auto index = [this](auto&... managers) { (managers.Init(configsDb), ...); };
    index(AudioClips, SceneCameras, CityBuildings, Materials, NameTagBuildingStates, Regions, Vehicles, Rarity,
          WorldBuildings, Customers, TransportTypes, Roads, Dispatchers, Factories, Challenges, Crates,
          TrafficComponents, TrafficEnviro, Currencies, SpecialOffers, StoryProgressionRequirements, MessageTypes,
          CommunityBannerTypes, Continents, PlayerFrames, PlayerIcons, MenuDescriptions, WeekendEventBonuses,
          LiveEvents, TrafficParticles, DailyRewards, Passes, StandaloneMiniGame);
}

} // namespace tramvik
