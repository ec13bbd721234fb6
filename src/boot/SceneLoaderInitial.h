#pragma once

#include "core/scenes/SceneManager.h"

namespace tramvik {

class CPlayerData;

/// Tells which live events' models a player can come across.
class CLiveEventsRequirementsBasedLocator {
public:
    static std::vector<ELiveEvent> GetLiveEventsNeededForPlayer(const std::vector<EVehicleId>& vehicles,
                                                                const std::vector<ECityBuildingId>& buildings,
                                                                ELiveEvent currentActiveEvent);
};

/// Chooses and loads the first mode of a connection.
class CSceneLoaderInitial {
public:
    static void LoadMainScene(CSceneManager& sceneManager);
    /// What any load needs for this player.
    static SSceneContent GetPlayerContent(const CPlayerData& playerData);
    /// A beginner belongs on the world map until the city is open and nothing is left to claim there.
    static bool ShouldLoadWorld(const CPlayerData& playerData);

private:
    static CSceneManager::Progress LoadSceneAndReturnData(CSceneManager& sceneManager, const CPlayerData& playerData);
};

} // namespace tramvik
