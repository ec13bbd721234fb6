#include "app/GameHost.h"

#include "boot/GameStarter.h"
#include "core/assets/AssetBundle.h"
#include "engine/settings/KLC.h"
#include "platform/os/Paths.h"
#include "sandbox/ads/Offerwall.h"
#include "sandbox/services/AdStandIns.h"
#include "sandbox/web/WebHost.h"

namespace tramvik {

namespace {

sandbox::SSandboxOptions SandboxOptionsFor(const SLaunchOptions& options) {
    const KLC& keys = KLC::Instance();
    return {.dataFolder = Paths::Data("sandbox"),
            .keys = SChannelKeys{keys.R1(), keys.R2(), keys.R3(), keys.R4()},
            .develop = options.preset != ELikeABossPreset::None || options.skipTutorial != ESkipTutorial::None,
            .waitForDisk = options.waitForDisk,
            .event = options.event};
}

} // namespace

CGameHost::CGameHost(SLaunchOptions launchOptions)
    : options(std::move(launchOptions)), server(SandboxOptionsFor(options)) {
    server.Web().Mount("/bundles/", &CBundleDescriptions::ContentOf);
}

void CGameHost::Launch() {
    services.emplace(server.WebUrl());
    services->offerwall->onOfferCompleted = Unowned([&gameServer = server](int reward) {
        gameServer.Arrange([reward](sandbox::SPlayer& player) { sandbox::AddOfferwallReward(player, reward); });
    });
    CBundleDescriptions::UseContentHost(server.WebUrl() + "/bundles");

    CConfigServer& config = CConfigServer::Instance();
    config.endpoint = options.server;
    config.channelKeys = options.keys;
    config.networkAuthorityUrl = server.WebUrl() + "/probe";
    config.ConnectionData.PlayerPreset = options.preset;
    config.ConnectionData.SkipTutorial = options.skipTutorial;

    CGameStarter::Launch();
}

} // namespace tramvik
