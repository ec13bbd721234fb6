#pragma once

#include "core/connection/ConfigServer.h"
#include "protocol/ids/LiveEvent.h"
#include "sandbox/Sandbox.h"
#include "sandbox/services/StandInServices.h"

#include <optional>

namespace tramvik {

/// How the game is started.
struct SLaunchOptions {
    /// What a player who does not exist yet starts from.
    ELikeABossPreset preset{};
    ESkipTutorial skipTutorial{};
    /// Runs today, whatever the calendar says.
    ELiveEvent event = ELiveEvent::None;
    /// A game server elsewhere, with its keys, in place of the sandbox's.
    std::optional<CServerConfig> server;
    std::optional<SChannelKeys> keys;
    bool waitForDisk = true;
};

/// Everything around the game on one machine: the sandbox, kept in the data folder, and the stand-in services.
class CGameHost {
public:
    /// Throws when the sandbox cannot be started, or when a preset would replace the player.
    explicit CGameHost(SLaunchOptions launchOptions);

    /// Points the game at this host and queues its first scene; the caller runs the frames. Once for each run.
    void Launch();
    /// After the application has quit. The sandbox serves on.
    void EndRun() { services.reset(); }

    sandbox::CSandbox& Sandbox() { return server; }
    sandbox::CStandInServices& Services() { return services.value(); }

private:
    void PlayElsewhere();
    void TellOfLosses();

    SLaunchOptions options;
    sandbox::CSandbox server;
    bool hasToldOfLosses = false;
    std::optional<sandbox::CStandInServices> services;
};

} // namespace tramvik
