#pragma once

#include "app/GameHost.h"
#include "platform/base/DateTime.h"
#include "support/app/SlowServer.h"
#include "support/platform/Driver.h"

#include <functional>

namespace tramvik {

class GameStage;

struct JourneyOptions {
    ELikeABossPreset preset{};
    ELiveEvent event = ELiveEvent::None;
    /// When the journey begins, on the device and on the server.
    DateTime date{2026, 3, 4, 12};

    /// What would interrupt a journey that is about something else is off unless asked for.
    bool tutorials = false;
    bool popups = false;
    bool inactivityReload = false;
    /// Start-up may end at a system dialog instead of in the game.
    bool mayStopAtDialog = false;

    /// Changes how the program is started.
    std::function<void(SLaunchOptions&)> launch = {};
    /// Changes the server's player before the first connection sees it.
    std::function<void(sandbox::SPlayer&)> arrange = {};
    /// Runs before the first frame of every run, restarts included: for settings, stand-ins and server faults.
    std::function<void(CGameHost&)> beforeStart = {};
    DriverOptions screen = {};
};

/// The whole game against its embedded sandbox.
class GameStage final : public Stage {
public:
    explicit GameStage(JourneyOptions journeyOptions);
    ~GameStage() override;

    void Start() override;
    void Stop() override;
    bool IsReady() const override;
    bool IsWaitingForOutside() const override;
    bool IsInputLocked() const override;

    /// A mode is active, and nothing is loading.
    static bool IsInGame();
    CGameHost& Host() { return *host; }
    SlowServer& ServerPace() { return serverPace; }
    const std::vector<std::string>& OpenedUrls() const { return openedUrls; }

private:
    JourneyOptions options;
    /// Before the host, whose threads use it.
    mutable SlowServer serverPace;
    std::optional<CGameHost> host;
    std::vector<std::string> openedUrls;
    bool hasRun = false;
};

} // namespace tramvik
