#include "app/GameHost.h"

#include "boot/GameStarter.h"
#include "core/assets/AssetBundle.h"
#include "core/auth/AuthToken.h"
#include "core/root/EarlierSave.h"
#include "core/root/LoadNotice.h"
#include "engine/settings/KLC.h"
#include "platform/os/Device.h"
#include "platform/os/Paths.h"
#include "protocol/values/ServerData.h"
#include "sandbox/ads/Offerwall.h"
#include "sandbox/player/Player.h"
#include "sandbox/services/AdStandIns.h"
#include "sandbox/services/DeviceStandIns.h"
#include "sandbox/web/WebHost.h"

namespace tramvik {

namespace {

sandbox::SSandboxOptions SandboxOptionsFor(const SLaunchOptions& options) {
    const KLC& keys = KLC::Instance();
    return {.dataFolder = Paths::Data("sandbox"),
            .keys = SChannelKeys{keys.R1(), keys.R2(), keys.R3(), keys.R4()},
            .develop = options.preset != ELikeABossPreset::None || options.skipTutorial != ESkipTutorial::None,
            .waitForDisk = options.waitForDisk,
            .event = options.event,
            .isPrivate = true};
}

} // namespace

CGameHost::CGameHost(SLaunchOptions launchOptions)
    : options(std::move(launchOptions)), server(SandboxOptionsFor(options)) {
    const bool isBegun = options.preset != ELikeABossPreset::None && !options.server && server.HasPlayer();
    if (isBegun && server.Player().account.preset != EnumName(options.preset)) {
        throw Exception(Format("A company that did not begin from {0} is saved here. Use --data DIR for a second one.",
                               options.preset));
    }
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

    if (options.server) {
        PlayElsewhere();
    } else {
        const auto confirmStart = [this] {
            if (server.ConfirmStart()) {
                CLoadNotice::Set("Sandbox.Save.WentBack");
            }
        };
        SEarlierSave::Current() = {.OnGameLoaded = Unowned(confirmStart),
                                   .OnStartFailed = Unowned([this] { return server.ReportFailedStart(); }),
                                   .GoBack = Unowned([this] { server.GoBack(); })};
        if (!std::exchange(hasToldOfLosses, true)) {
            TellOfLosses();
        }
    }
    CGameStarter::Launch();
}

void CGameHost::PlayElsewhere() {
    // Others play there too, each with accounts of their own. The device's id itself would sign anyone in.
    const std::string owner = Format(".{0}", CServerData::GetDeterministicHashCode(Device::UniqueId()));
    for (const auto& signIn : {services->gamesSignIn, services->socialSignIn, services->appleSignIn}) {
        signIn->accountId += owner;
    }
    // That server would never hear of a completed offer.
    services->offerwall->fails = true;
}

void CGameHost::TellOfLosses() {
    // Whoever holds a token has played here before.
    if (server.IsRestored()) {
        CLoadNotice::Set("Sandbox.Save.Restored");
    } else if (!server.HasPlayer() && !CAuthToken::SavedToken().empty()) {
        CLoadNotice::Set("Sandbox.Save.Lost");
    }
}

} // namespace tramvik
