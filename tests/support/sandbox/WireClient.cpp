/*
 * Plays a game client against the sandbox server over a socket, and lets tests arrange and read
 * the player's state. Requests pass through Exchange, which stamps time and token, sends, and
 * blocks for the reply; RequireOk turns a refusal into an exception. TryConnect stores the tokens
 * that later requests use, so it comes first, and Wait renews one of them after moving the clock.
 */
#include "support/sandbox/WireClient.h"

#include "platform/base/DeviceClock.h"
#include "platform/base/Exception.h"
#include "protocol/hits/BaseRequestData.h"
#include "protocol/transport/BuildSettings.h"
#include "protocol/transport/ClientSocket.h"
#include "sandbox/player/Records.h"

#include <future>

namespace tramvik {

namespace {

/// 2026-05-05, 08:00 UTC.
constexpr std::int64_t TuesdayMorning = 1'777'968'000;

} // namespace

WireClient::WireClient(sandbox::CSandbox& server, std::optional<SChannelKeys> keys) : server(server) {
    auto settings = std::make_shared<CBuildSettings>(keys.has_value(), false, EServerType::Develop, true);
    settings->SetServersConfig({.Ip = "127.0.0.1", .Port = server.Port()});
    socket = std::make_unique<CClientSocket>(settings, 1, keys ? std::make_shared<CClientCrypt>(*keys) : nullptr);
}

WireClient::~WireClient() = default;

std::shared_ptr<CHitResponseBase> WireClient::TryConnect() {
    auto response = Try(CHitConnectRequest(connection, "test", authToken, cancelDeletion));
    // Stores tokens only from a reply that holds a user, so a refused attempt leaves the earlier
    // ones in place. The cast yields null for other kinds of reply.
    if (const auto* connected = dynamic_cast<const CHitConnectResponse*>(response.get());
        connected && connected->UserInfo) {
        token = connected->CommunicationToken;
        authToken = connected->AuthTokenService->AuthToken;
    }
    return response;
}

CTransportUserInfoDto WireClient::Connect(ELikeABossPreset preset) {
    connection.PlayerPreset = preset;
    return *dynamic_cast<const CHitConnectResponse&>(RequireOk(*TryConnect())).UserInfo;
}

void WireClient::Wait(std::int64_t seconds) {
    server.Clock().Advance(seconds);
    token = Send(CRefreshTokenRequest(authToken, connection.DeviceId, token)).CommunicationToken;
}

std::shared_ptr<CHitResponseBase> WireClient::Exchange(std::shared_ptr<CHitRequestBase> request) {
    request->ClientTime = Now() + clockError;
    // The token is set by a static call, not on this socket, so it is set again for each exchange
    // in case another client has put its own there.
    CBaseRequestData::SetToken(token);
    std::promise<std::shared_ptr<CHitResponseBase>> answer;
    // One of the two callbacks fills the promise; an error becomes a response with that code, so
    // callers handle both alike. They hold `answer` by reference, and get() below blocks until one
    // has filled it.
    socket->SendData(std::make_shared<COutgoingPacket>(
        request,
        [&](std::shared_ptr<CHitBase> hit) { answer.set_value(std::dynamic_pointer_cast<CHitResponseBase>(hit)); },
        [&](EErrorState error) { answer.set_value(std::make_shared<CHitResponseBase>(error)); }));
    socket->WaitUntilIdle(std::chrono::minutes(1));
    return answer.get_future().get();
}

const CHitResponseBase& WireClient::RequireOk(const CHitResponseBase& response) const {
    if (response.Error != EErrorState::Ok) {
        const std::vector<std::string> refusals = server.Refusals();
        // The latest refusal explains more than the error's name, which is the fallback when the
        // server has none.
        throw Exception(refusals.empty() ? EnumName(response.Error) : refusals.back());
    }
    return response;
}

SandboxRig::SandboxRig(ELiveEvent event)
    : server({.dataFolder = folder.Path(), .develop = true, .waitForDisk = false, .event = event}) {
    DeviceClock::Freeze(DateTime::FromUnixSeconds(TuesdayMorning));
    client.connection.SkipTutorial = ESkipTutorial::All;
}

int SandboxRig::Balance(ECurrency currency) const {
    CTransportUserInfoDto state = State();
    // Works on a local copy, so a missing currency is added here and not on the server.
    return sandbox::FindOrAdd(state.Currencies, &SCurrency::Id, currency).Value;
}

int SandboxRig::Stock(EMaterialId material) const {
    CTransportUserInfoDto state = State();
    return sandbox::FindOrAdd(state.Materials, &CMaterialItemDto::Id, material).Amount;
}

void SandboxRig::SetBalance(ECurrency currency, int amount) {
    server.Arrange([=](sandbox::SPlayer& player) {
        // Here the entry belongs to the server's own player, so a missing one is added for good.
        sandbox::FindOrAdd(player.state.Currencies, &SCurrency::Id, currency).Value = amount;
    });
}

void SandboxRig::SetStock(EMaterialId material, int amount) {
    server.Arrange([=](sandbox::SPlayer& player) {
        sandbox::FindOrAdd(player.state.Materials, &CMaterialItemDto::Id, material).Amount = amount;
    });
}

} // namespace tramvik
