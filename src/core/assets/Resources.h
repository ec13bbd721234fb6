/*
 * Gathers the configurations into one component, with a manager for each class of them. Attaching
 * it makes it reachable through Instance, but the managers are empty until Init has run. They all
 * index the one private configsDb, each picking out its own class by id.
 */
#pragma once

#include "core/assets/ResourceManager.h"
#include "core/assets/configs/ConfigAudioClip.h"
#include "core/assets/configs/ConfigBuildings.h"
#include "core/assets/configs/ConfigColors.h"
#include "core/assets/configs/ConfigGoods.h"
#include "core/assets/configs/ConfigIcons.h"
#include "core/assets/configs/ConfigMenus.h"
#include "core/assets/configs/ConfigPeople.h"
#include "core/assets/configs/ConfigRegion.h"
#include "core/assets/configs/ConfigVehicle.h"
#include "platform/scene/Component.h"

namespace tramvik {

// A declaration is enough here: the shared_ptr takes its deleter where the object is made, in
// Init.
class CFontAssetMappings;

/// How everything that has an id looks and sounds: `CResources::Instance().Vehicles[id].VehicleImage()`.
class CResources final : public Component, public IIHaveBundleLinks {
public:
    /// The one on the game root. Throws when there is none.
    static CResources& Instance();

    // Must run before any lookup. The managers clear their index first, so a second call does not
    // add to the old one.
    void Init();
    std::vector<SBundleLink> GetBundleLinks() const override { return ConfigIcons.GetBundleLinks(); }

    // Only valid after Init, which creates the object; before that the pointer is null.
    CFontAssetMappings& FontAssetMappings() const { return *fontAssetMappings; }

    // Indexing with [] throws for an unknown id, so use GetConfig where a row may be absent. A new
    // manager must also be added to the list in Init.
    CResourceManagerBase<CConfigAudioClip> AudioClips;
    CResourceManagerBase<CConfigSceneCamera> SceneCameras;
    CResourceManagerBase<CConfigCityBuilding> CityBuildings;
    CResourceManagerBase<CConfigMaterial> Materials;
    CResourceManagerBase<CConfigNameTagBuildingState> NameTagBuildingStates;
    CResourceManagerBase<CConfigRegion> Regions;
    CResourceManagerBase<CConfigVehicle> Vehicles;
    CResourceManagerBase<CConfigRarity> Rarity;
    CResourceManagerBase<CConfigWorldBuilding> WorldBuildings;
    CResourceManagerBase<CConfigCustomer> Customers;
    CResourceManagerBase<CConfigTransportType> TransportTypes;
    CResourceManagerBase<CConfigRoad> Roads;
    CResourceManagerBase<CConfigDispatcher> Dispatchers;
    CResourceManagerBase<CConfigFactory> Factories;
    CResourceManagerBase<CConfigChallenge> Challenges;
    CResourceManagerBase<CConfigCrate> Crates;
    CResourceManagerBase<CConfigTrafficComponent> TrafficComponents;
    // Has its own type because several rows can share one traffic vehicle type, and GetConfigs
    // collects them.
    CTrafficEnviroResourceManager TrafficEnviro;
    CResourceManagerBase<CConfigCurrency> Currencies;
    CResourceManagerBase<CConfigSpecialOffer> SpecialOffers;
    CResourceManagerBase<CConfigStoryProgressionTask> StoryProgressionRequirements;
    CResourceManagerBase<CConfigMessageType> MessageTypes;
    CResourceManagerBase<CConfigCommunityBannerType> CommunityBannerTypes;
    CResourceManagerBase<CConfigContinent> Continents;
    CResourceManagerBase<CConfigPlayerFrame> PlayerFrames;
    CResourceManagerBase<CConfigPlayerIcon> PlayerIcons;
    CResourceManagerBase<CConfigMenuDescription> MenuDescriptions;
    CResourceManagerBase<CConfigWeekendMiniEventBonus> WeekendEventBonuses;
    CResourceManagerBase<CConfigLiveEvent> LiveEvents;
    CResourceManagerBase<CConfigTrafficParticle> TrafficParticles;
    // Has its own type so that a row can also be found by its reward.
    CDailyRewardsResourceManager DailyRewards;
    CResourceManagerBase<CConfigPass> Passes;
    CResourceManagerBase<CConfigStandaloneMiniGame> StandaloneMiniGame;

    // Init passes this to the author that writes the rows, and GetBundleLinks reports the links
    // from here alone.
    CConfigIcons ConfigIcons;
    CConfigColors ConfigColors;
    CConfigMaterials ConfigMaterials;

private:
    void OnAttached() override;

    // The managers keep plain pointers to the configurations they got from here, not copies.
    CConfigsManager configsDb{"ZtConfigsManager"};
    std::shared_ptr<CFontAssetMappings> fontAssetMappings;
};

} // namespace tramvik
