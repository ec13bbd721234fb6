#pragma once

#include "config/game/Continent.h"
#include "config/ids/BundleId.h"
#include "core/modes/GameMode.h"
#include "core/scenes/SceneId.h"
#include "platform/scene/Scenes.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/TransportType.h"

#include <span>

namespace tramvik {

/// One of the game's scenes, and when it is shown.
struct CConfigScene {
    /// Throws for `None`.
    static const CConfigScene& Get(ESceneId id);
    static std::span<const CConfigScene> All();
    /// `None` where there is no such scene.
    static ESceneId OfContinent(EContinent continent);
    static ESceneId OfRegion(ERegion region);
    /// Where a vehicle of that type is looked at.
    static ESceneId OfVehicles(ETransportType type);

    ESceneId id;
    const char* sceneName;
    EBundleId sceneBundle;
    LoadMode loadSceneMode;
    /// The scene is active only in this mode; with `None`, always.
    EGameMode gameMode;
    /// While it is active, new objects without a parent go into it.
    bool isRootScene;
    /// The part of the world map that it holds, if any.
    EContinent continent = EContinent::None;
    ERegion region = ERegion::None;
};

} // namespace tramvik
