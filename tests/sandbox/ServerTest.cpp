/*
 * Talks to the game server and the web host over real local connections and checks who is served
 * and what is answered. The server tests connect a client beside peers or clients that must not
 * get through, while the web test publishes content and reads it back as raw HTTP. Messages that
 * the server is bound to report are announced through ExpectedErrors first.
 */
#include "platform/net/Tcp.h"
#include "sandbox/web/WebHost.h"
#include "support/ExpectedErrors.h"
#include "support/protocol/Frames.h"
#include "support/sandbox/WireClient.h"

namespace tramvik::sandbox {
namespace {

using testing::EndsWith;
using testing::StartsWith;

constexpr TcpConnection::Timeout Patience = std::chrono::seconds(10);

std::string HttpGet(const CWebHost& web, const std::string& path) {
    TcpConnection connection;
    connection.Connect("127.0.0.1", web.Port(), Patience);
    // Asking the host to close the connection lets the loop below read until no more bytes come,
    // without parsing a length.
    connection.Write("GET " + path + " HTTP/1.1\r\nHost: sandbox\r\nConnection: close\r\n\r\n", Patience);
    std::string answer;
    char buffer[1024];
    while (const std::size_t count = connection.Read(buffer, Patience).count) {
        answer.append(buffer, count);
    }
    return answer;
}

TEST(SandboxServer, WithKeysItServesOnlyThoseWhoHoldThem) {
    const ExpectedErrors errors{"lacks its suffix", "An enciphered message cannot be read", "Invalid JSON"};
    const TemporaryFolder folder;
    CSandbox server({.dataFolder = folder.Path(), .keys = SampleKeys});
    EXPECT_NE(WireClient(server).TryConnect()->Error, EErrorState::Ok);
    // The refused client must not have left a player behind either.
    EXPECT_ANY_THROW(server.Player());
    EXPECT_EQ(WireClient(server, SampleKeys).TryConnect()->Error, EErrorState::Ok);
}

TEST(SandboxServer, GarbageAndAStalledPeerHoldNobodyUp) {
    const ExpectedErrors errors{"A frame's length does not fit"};
    SandboxRig rig;
    std::array<TcpConnection, 3> peers;
    // One peer stays silent, one stops after a single byte, and one sends bytes that make an
    // impossible frame length. All three remain connected while the real client tries.
    const std::string sent[] = {"", "\x01", std::string(4096, '\xff')};
    for (std::size_t i = 0; i < peers.size(); ++i) {
        ASSERT_TRUE(peers[i].Connect("127.0.0.1", rig.server.Port(), Patience).Succeeded());
        peers[i].Write(sent[i], Patience);
    }
    EXPECT_EQ(rig.client.TryConnect()->Error, EErrorState::Ok);
}

TEST(SandboxServer, TheWebHostServesWhatWasPutOnItAndNothingElse) {
    // Port 0 lets the system choose a free one, which HttpGet then asks for.
    CWebHost web(0);
    web.SetNode("ServerStatus", R"({"Open":true})");
    web.Publish("/images/news.png", "picture");
    EXPECT_THAT(HttpGet(web, "/probe"), StartsWith("HTTP/1.1 200"));
    EXPECT_THAT(HttpGet(web, "/database/ServerStatus.json"), EndsWith(R"({"Open":true})"));
    EXPECT_THAT(HttpGet(web, "/database/Unset.json"), EndsWith("null"));
    EXPECT_THAT(HttpGet(web, "/images/news.png"), EndsWith("picture"));
    EXPECT_THAT(HttpGet(web, "/images/../../etc/passwd"), StartsWith("HTTP/1.1 404"));
    // The failure covers the whole path prefix, so a picture that was served a moment ago now
    // answers 503.
    web.SetFailing("/images/", true);
    EXPECT_THAT(HttpGet(web, "/images/news.png"), StartsWith("HTTP/1.1 503"));
}

} // namespace
} // namespace tramvik::sandbox
