#include "boot/installers/GameScenes.h"

#include "boot/GameStarter.h"
#include "boot/installers/Installers.h"

#include <list>

namespace tramvik {

namespace {

/// The scene gets one root object, which carries the installer and holds everything that it builds.
template <class TInstaller, class... Arguments> void Install(Scene& scene, ESceneId parent, Arguments... arguments) {
    GameObject& root = scene.CreateObject(scene.Name());
    Container::AttachTo(scene, parent == ESceneId::None ? "" : CConfigScene::Get(parent).sceneName);
    root.Add<TInstaller>(arguments...);
}

void BuildGameScene(Scene& scene, const CConfigScene& config) {
    switch (config.id) {
    case ESceneId::ConnectionScreen:
        scene.CreateObject("GameStarter").Add<CGameStarter>();
        return;
    case ESceneId::Base:
        return Install<CInstallerBase>(scene, ESceneId::None);
    case ESceneId::City:
        return Install<CInstallerCity>(scene, ESceneId::Base);
    case ESceneId::World:
        return Install<CInstallerWorld>(scene, ESceneId::Base);
    case ESceneId::CrateOpening:
        return Install<CInstallerCrateOpening>(scene, ESceneId::Base);
    case ESceneId::BuildingLive:
        return Install<CInstallerBuildingLive>(scene, ESceneId::Base);
    case ESceneId::VehicleLiveBase:
        return Install<CInstallerVehicleLive>(scene, ESceneId::Base);
    default:
        break;
    }

    if (config.gameMode == EGameMode::VehicleLive) {
        Install<CInstallerVehicleLiveSpecific>(scene, ESceneId::VehicleLiveBase, config.id);
    } else if (config.region != ERegion::None) {
        Install<CInstallerRegion>(scene, CConfigScene::OfContinent(config.continent), config.region);
    } else {
        Install<CInstallerContinent>(scene, ESceneId::World, config.continent);
    }
}

std::list<SceneRegistration> MakeSceneRegistrations() {
    std::list<SceneRegistration> registrations;
    for (const CConfigScene& config : CConfigScene::All()) {
        // The blank scene is the engine's.
        if (config.id != ESceneId::Blank) {
            registrations.emplace_back(config.sceneName, [&config](Scene& scene) { BuildGameScene(scene, config); });
        }
    }
    return registrations;
}

} // namespace

void RegisterGameScenes() {
    static const std::list<SceneRegistration> scenes = MakeSceneRegistrations();
}

} // namespace tramvik
