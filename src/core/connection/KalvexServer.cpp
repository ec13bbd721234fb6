/*
 * Settles which server to use and reads whether it is up. For a local or develop server the fetch
 * is complete when its constructor returns; otherwise it starts a routine on the host that reads
 * the node for the game version and sets isDone last, whether or not the node was usable. Callers
 * therefore wait for isDone first and then check ServerConfig, which is empty after a failure. The
 * server status arrives through a callback instead.
 */
#include "core/connection/KalvexServer.h"

#include "platform/base/Strings.h"
#include "platform/json/Json.h"
#include "platform/scene/Component.h"
#include "services/remoteconfig/FirebaseRealtimeDatabase.h"

#include <algorithm>

namespace tramvik {

namespace {

constexpr int HighestPort = 65'535;

struct SServerInputParser {
    std::string Ip;
    int Port = 0;
    bool IsApproval = false;

    TRAMVIK_MEMBERS(Ip, Port, IsApproval)
};

// Needs exactly four parts, each from 0 to 255, so 256 fails. A part that is not a number becomes
// -1 and fails the same test.
bool IsIpAddress(std::string_view text) {
    const std::vector<std::string_view> parts = SplitViews(text, '.');
    return parts.size() == 4 && std::ranges::all_of(parts, [](std::string_view part) {
               const int number = ParseInt(part).value_or(-1);
               return number >= 0 && number <= 255;
           });
}

Routine ReadServerStatus(Action<CKalvexServer::EServerStatusResponse> onResponse) {
    using enum CKalvexServer::EServerStatusResponse;
    const CFirebaseRealtimeDatabase::Fetch read({"ServerStatus"});
    co_await WaitFor(&read);
    if (!read.IsSuccess()) {
        onResponse(UnknownError);
    } else {
        // Any response other than 1, unreadable text included, counts as offline; UnknownError is
        // left for a read that failed.
        onResponse(ParseInt(read.Response()) == 1 ? ServerOk : ServerOffline);
    }
}

} // namespace

std::optional<SServerIpConfig> SServerIpConfig::Init(std::string_view json) {
    try {
        const auto node = FromJson<SServerInputParser>(json);
        // Hyphens in the published address become dots before the check; an address already
        // written with dots passes unchanged.
        const std::string address = Replace(node.Ip, "-", ".");
        if (IsIpAddress(address) && node.Port > 0 && node.Port <= HighestPort) {
            return SServerIpConfig{address, node.Port, node.IsApproval};
        }
        return std::nullopt;
    } catch (const JsonError&) {
        return std::nullopt;
    }
}

CKalvexServer::CServerIpConfigFetch::CServerIpConfigFetch(const CDesiredServerConfig& desired, Component& host) {
    if (desired.IsLocalServer) {
        const bool isMaster = desired.DesiredServerType == EServerType::Master;
        ServerConfig = {"127.0.0.1", isMaster ? desired.DefaultPortMaster : desired.DefaultPortDevelop,
                        isMaster ? EServerDb::Master : EServerDb::Develop, EServerSubType::Main};
    } else if (desired.DesiredServerType == EServerType::Develop) {
        ServerConfig = {desired.DefaultIpDevelop, desired.DefaultPortDevelop, EServerDb::Develop, EServerSubType::Main};
    } else {
        isDone = false;
        // Version 1.2.3 is looked up as 1_2_3, because keys in the realtime database cannot
        // contain dots.
        host.StartRoutine(ReadNode(Replace(desired.GameVersion, ".", "_")));
    }
}

Routine CKalvexServer::CServerIpConfigFetch::ReadNode(std::string version) {
    const CFirebaseRealtimeDatabase::Fetch read({"ServerConfig", version});
    co_await WaitFor(&read);
    if (const auto node = SServerIpConfig::Init(read.Response())) {
        ServerConfig = {node->Ip, node->Port, node->IsApproval ? EServerDb::MasterApproval : EServerDb::Master,
                        node->IsApproval ? EServerSubType::Approval : EServerSubType::Main};
    }
    isDone = true;
}

void CKalvexServer::GetServerStatus(Action<EServerStatusResponse> onResponse, Component& host) {
    host.StartRoutine(ReadServerStatus(std::move(onResponse)));
}

} // namespace tramvik
