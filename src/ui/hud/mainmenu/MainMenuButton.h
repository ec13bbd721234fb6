#pragma once

#include <functional>
#include <map>

namespace tramvik {

class GameObject;

/// The buttons of the main menu, in the order in which they are initialised. Its view decides where each stands.
enum class EMainMenuButton {
    Dispatchers,
    Announcements,
    TransportPass,
    Buildings,
    League,
    LiveEvent,
    WeekendMiniEvent,
    StoryProgression,
    StandaloneMiniGames,
    Contracts,
    Vehicles,
    World,
    Settings
};

/// A feature's button in the main menu.
class IMainMenuButton {
public:
    virtual ~IMainMenuButton() = default;
    /// Once the global menus, the markers and the player's data are ready.
    virtual void Init() = 0;
};

/// Puts a feature's button in its place; until one is registered, the place is empty.
///
///     const CMainMenuButtonRegistration leagueButton(EMainMenuButton::League, &CLeagueMainMenuButton::Build);
///
/// The root that `Build` gets is a `kit::HudTile` already, with its picture, caption and `Button`; for the transport
/// pass it is an empty column. The main menu itself answers taps on Contracts, Vehicles and World, and on plain tiles,
/// which have no class of their own.
class CMainMenuButtonRegistration {
public:
    template <class T> CMainMenuButtonRegistration(EMainMenuButton id, T& (*build)(GameObject&)) {
        Builders()[id] = build;
    }

    using BuilderMap = std::map<EMainMenuButton, std::function<void(GameObject&)>>;
    static BuilderMap& Builders();
};

} // namespace tramvik
