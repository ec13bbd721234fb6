/*
 * Runs the client and server sockets against each other, and each against a scripted peer, over
 * real connections on the loopback address. A recording client turns callbacks into a list of
 * results, which tests read after waiting for the socket to go idle. A raw server sends arbitrary
 * bytes and then keeps, closes, resets or slowly feeds the connection. The base request's token is
 * static and shared by the tests, so those that check it set it themselves.
 */
#include "platform/crypto/Gzip.h"
#include "protocol/codec/HitRegistry.h"
#include "protocol/hits/BaseRequestData.h"
#include "protocol/transport/ClientSocket.h"
#include "protocol/transport/ServerIpConfig.h"
#include "protocol/transport/ServerSocket.h"
#include "support/ExpectedErrors.h"
#include "support/protocol/Frames.h"
#include "support/protocol/SampleHits.h"

#include <gmock/gmock.h>
#include <semaphore>

namespace tramvik {
namespace {

using namespace std::chrono_literals;
using testing::ElementsAre;

// An upper bound that should not be reached, generous so that a slow machine does not turn a
// passing test into a timeout.
constexpr auto Patience = 60s;

/// A client that notes every callback.
struct RecordingClient {
    RecordingClient(int port, bool doCrypt, std::chrono::milliseconds timeout = Patience,
                    const SChannelKeys& keys = SampleKeys)
        : settings(std::make_shared<CBuildSettings>(doCrypt, false, EServerType::Develop, true)),
          socket(settings, 1, std::make_shared<CClientCrypt>(keys), timeout) {
        // The port goes into the settings that the socket already shares, which is enough as long
        // as it happens before the first Send.
        settings->SetServersConfig({.Ip = "127.0.0.1", .Port = port});
    }

    void Send(std::shared_ptr<CHitRequestBase> request = std::make_shared<CHitSignInRewardRequest>()) {
        // Each request adds one entry to results, either Ok or the error, so the length of that
        // list shows how many callbacks came.
        socket.SendData(std::make_shared<COutgoingPacket>(
            std::move(request),
            [this](std::shared_ptr<CHitBase> hit) {
                results.push_back(EErrorState::Ok);
                // An answer of an unrelated class is stored as null.
                answers.push_back(std::dynamic_pointer_cast<CHitResponseBase>(hit));
            },
            [this](EErrorState error) { results.push_back(error); }));
    }

    std::vector<EErrorState> Finish() {
        // The callbacks fill the lists while exchanges run, so they should be read only once the
        // socket is idle.
        EXPECT_TRUE(socket.WaitUntilIdle(Patience));
        return results;
    }

    // Both lists stand before the socket and so are destroyed after it, which matters because a
    // callback may still write to them until the socket is gone.
    std::vector<EErrorState> results;
    std::vector<std::shared_ptr<CHitResponseBase>> answers;
    // Members are initialised in the order of their declaration, and the socket's constructor
    // takes the settings, so they must stay above it.
    std::shared_ptr<CBuildSettings> settings;
    CClientSocket socket;
};

/// Reads one request and sends the given bytes, whatever they are.
class RawServer {
public:
    // Listen collects what the client still sends, HangUp closes after the reply, Reset closes
    // without reading the whole request, and Trickle adds one byte at a time.
    enum class Then { Listen, HangUp, Reset, Trickle };

    // The lambda copies the reply because the parameter is gone before the thread finishes.
    RawServer(std::string reply, Then then) : thread([this, reply, then] { Serve(reply, then); }) {}
    // Ends a pending Accept when no client came; otherwise joining the thread afterwards would
    // hang.
    ~RawServer() { listener.Abort(); }

    int Port() const { return listener.Port(); }

    /// What the client sent after its request.
    std::string Finish() {
        // The thread writes the collected bytes, so they may be read only after the join. A second
        // call would throw, as the thread is no longer joinable.
        thread.join();
        return rest;
    }

private:
    void Serve(const std::string& reply, Then then) {
        const auto connection = listener.Accept();
        char byte = 0;
        if (!connection || then == Then::Reset) {
            // Closing with unread bytes resets the connection.
            return connection ? void(connection->Read({&byte, 1}, Patience)) : void();
        }
        CBufferManager buffers;
        // Takes exactly one framed request off the connection, so that what is read later is only
        // what the client sent after it.
        CInPacket(buffers).Receive([&](std::span<char> buffer) {
            return SDataTransferResult{EErrorState::Ok, connection->Read(buffer, Patience).count};
        });
        connection->Write(reply, Patience);
        // The loop ends when writing fails, that is, once the client has given up and closed.
        while (then == Then::Trickle && connection->Write(" ", Patience).Succeeded()) {
            std::this_thread::sleep_for(20ms);
        }
        while (then == Then::Listen && connection->Read({&byte, 1}, Patience).count > 0) {
            rest += byte;
        }
    }

    TcpListener listener{"127.0.0.1", 0};
    std::string rest;
    // Declared last so that the thread starts when the listener and the string exist, and is
    // joined before they are destroyed.
    std::jthread thread;
};

CServerSocket::SOptions ServerOptions(bool doCrypt) {
    // A null cipher makes the server speak plain text.
    return {.crypt = doCrypt ? std::make_shared<CServerCrypt>(SampleKeys) : nullptr};
}

std::shared_ptr<CHitResponseBase> AnswerOk(CHitRequestBase&) {
    return std::make_shared<CHitResponseBase>(EErrorState::Ok);
}

TEST(Transport, EveryMessageRoundTripsWithTheCipherOnAndOff) {
    CBaseRequestData::SetToken("token");
    const std::vector<SampleExchange> samples = MakeSampleExchanges();
    for (const bool doCrypt : {false, true}) {
        std::mutex lock;
        std::vector<std::string> received;
        const CServerSocket server(ServerOptions(doCrypt), [&](CHitRequestBase& request) {
            const std::lock_guard guard(lock);
            received.push_back(HitToJson(request));
            // Responses are picked by arrival, so this relies on the requests being served one at
            // a time and in the order they were sent; at() throws if more arrive than there are
            // samples.
            return samples.at(received.size() - 1).response;
        });
        RecordingClient client(server.Port(), doCrypt);
        for (const SampleExchange& sample : samples) {
            client.Send(sample.request);
        }

        // Stops on any failure, since the loop below indexes the received requests and the answers
        // by sample.
        ASSERT_EQ(client.Finish(), std::vector(samples.size(), EErrorState::Ok));
        for (std::size_t i = 0; i < samples.size(); ++i) {
            // The client sent these same shared objects, so anything filled in while sending
            // appears on both sides of the comparison.
            EXPECT_EQ(received[i], HitToJson(*samples[i].request));
            EXPECT_EQ(HitToJson(*client.answers[i]), HitToJson(*samples[i].response));
        }
    }
}

TEST(Transport, ABadAnswerGivesOneCallbackWithItsCode) {
    using enum EErrorState;
    using Then = RawServer::Then;
    const auto verdict = [](std::string_view payload, bool isCompressed = false) {
        return MakeFrame(EHit::BaseResponse, payload, isCompressed);
    };
    // Gzip streams may be joined, so the 33 copies inflate to 33 MiB while the frame itself stays
    // small enough to be received. The limit therefore has to apply to the inflated size as well.
    const std::string zippedMegabyte = Gzip(std::string(1 << 20, ' '));
    std::string bomb;
    for (int i = 0; i < 33; ++i) {
        bomb += zippedMegabyte;
    }
    const CServerCrypt stranger({.r1 = SampleKeys.r1, .r4 = "another 16 bytes"});
    // The client confirms a fully received frame with a single zero byte, even when its content
    // turns out to be unusable. Failures in the length or during the transfer send nothing. A bad
    // length is judged from its four bytes alone, so those cases need no further data.
    const struct {
        const char* name;
        std::string reply;
        EErrorState expected;
        bool isAcknowledged = false;
        Then then = Then::Listen;
        bool doCrypt = false;
    } cases[] = {
        {"silent", "", ConnectionTimeout},
        {"hung up", "", ConnectionTimeout, false, Then::HangUp},
        {"cut off", verdict("{}").substr(0, 14), ConnectionTimeout, false, Then::HangUp},
        {"trickling", verdict(std::string(4000, ' ')).substr(0, 14), ConnectionTimeout, false, Then::Trickle},
        {"reset", "", ConnectionResetByPeer, false, Then::Reset},
        {"oversized", LittleEndian(16'384'001), TooLongData},
        {"empty", verdict(""), DataTransferError},
        {"negative length", LittleEndian(-5), DataTransferError},
        {"unknown type", MakeFrame(EHit{9999}, "{}"), BadGameVersion, true},
        {"garbled", verdict("{"), InternalHitError, true},
        {"wrong member type", verdict(R"({"Error": []})"), InternalHitError, true},
        {"deeply nested", verdict(R"({"A":)" + std::string(100'000, '[')), InternalHitError, true},
        {"not gzip", verdict("{}", true), ConnectionRejected, true},
        {"gzip bomb", verdict(bomb, true), TooLongData, true},
        {"not enciphered", verdict("{}"), InvalidCrypting, true, Then::Listen, true},
        {"wrong key", verdict(stranger.GetCrypted(R"({"Error": 1})")), InvalidCrypting, true, Then::Listen, true},
        {"enciphered nothing", verdict(CServerCrypt(SampleKeys).GetCrypted("")), InvalidCrypting, true, Then::Listen,
         true},
    };
    const ExpectedErrors errors{"prefix 13, read 13, total 13, data 13000100030000",
                                "read 4, total -5",
                                "JSON",
                                "not Base64",
                                "key is wrong",
                                "An enciphered message cannot be read"};
    for (const auto& test : cases) {
        SCOPED_TRACE(test.name);
        RawServer server(test.reply, test.then);
        // Only cases that must time out get the short limit. For the trickling one, bytes arrive
        // every 20 ms, well within 100 ms, but the remaining 3999 would take about 80 s, so the
        // limit must cover the whole exchange and not each read.
        RecordingClient client(server.Port(), test.doCrypt, test.expected == ConnectionTimeout ? 100ms : Patience);
        client.Send();

        EXPECT_THAT(client.Finish(), ElementsAre(test.expected));
        // The client still exists here, so it has to close its connection after the exchange for
        // the listening server to finish promptly.
        EXPECT_EQ(server.Finish(), std::string(test.isAcknowledged ? 1 : 0, '\0'));
    }
}

TEST(Transport, ARefusedConnectionIsRejected) {
    // The temporary listener closes at the end of this statement, which leaves a port number that
    // nobody listens on.
    const int closedPort = TcpListener("127.0.0.1", 0).Port();
    RecordingClient client(closedPort, false);
    client.Send();

    EXPECT_THAT(client.Finish(), ElementsAre(EErrorState::ConnectionRejected));
}

TEST(Transport, ServesTheLongestLegalFrame) {
    const std::string end = R"("Error":16})";
    // The 14 stands for the 13 header bytes and the opening brace, so the frame is exactly
    // 16,384,000 bytes long, one less than the length refused as oversized. Spaces between JSON
    // tokens are legal filler.
    RawServer server(MakeFrame(EHit::BaseResponse, "{" + std::string(16'384'000 - 14 - end.size(), ' ') + end),
                     RawServer::Then::Listen);
    RecordingClient client(server.Port(), false);
    client.Send();

    ASSERT_THAT(client.Finish(), ElementsAre(EErrorState::Ok));
    EXPECT_EQ(client.answers[0]->Error, EErrorState::PlannedMaintenance);
}

TEST(Transport, AServerTakesNoLongRequestAndLetsNobodyCrowdItOut) {
    const CServerSocket server(ServerOptions(false), AnswerOk);
    // Talks to the server without the client socket, which would not send such frames, and returns
    // the raw frame of the answer.
    const auto ask = [&](const std::string& frame) {
        TcpConnection peer;
        peer.Connect("127.0.0.1", server.Port(), Patience);
        peer.Write(frame, Patience);
        CBufferManager buffers;
        CInPacket packet(buffers);
        packet.Receive([&](std::span<char> buffer) {
            const SocketResult result = peer.Read(buffer, Patience);
            return SDataTransferResult{CPeerBase::GetErrorFromSocket(result), result.count};
        });
        return std::string(packet.Frame());
    };
    // Two MiB of spaces shrink to a tiny frame, so the refusal must come from the inflated size.
    const std::string text(2 * 1024 * 1024, ' ');
    EXPECT_THAT(ask(MakeFrame(EHit::SignInRewardRequest, Gzip(text), true)),
                testing::HasSubstr(Format("\"Error\": {0}", ToUnderlying(EErrorState::TooLongData))));

    // The connections stay open and silent until the test ends, so the client below is served only
    // if idle peers do not use up the server.
    std::array<TcpConnection, 70> idlers;
    for (TcpConnection& idler : idlers) {
        ASSERT_TRUE(idler.Connect("127.0.0.1", server.Port(), Patience).Succeeded());
    }
    RecordingClient client(server.Port(), false);
    client.Send();
    EXPECT_THAT(client.Finish(), ElementsAre(EErrorState::Ok));
}

TEST(Transport, SendsNothingWhenTheCipherFails) {
    const ExpectedErrors errors{"An AES key"};
    TcpListener listener("127.0.0.1", 0);
    // AES takes keys of 16, 24 or 32 bytes, so the five-byte one makes enciphering fail.
    RecordingClient client(listener.Port(), true, Patience, {.r1 = "short", .r2 = SampleKeys.r2});
    client.Send();

    EXPECT_THAT(client.Finish(), ElementsAre(EErrorState::InvalidCrypting));
    char byte = 0;
    // The connection waits in the listener's queue, so it can be accepted after the client is
    // done. Reading nothing shows that it was closed without a byte, neither enciphered nor plain.
    EXPECT_EQ(listener.Accept()->Read({&byte, 1}, Patience).count, 0u);
}

TEST(Transport, ResetSilencesTheRunningExchangeAndDropsTheWaitingOne) {
    // The handler signals that the first request has arrived and then blocks, which pins that
    // exchange in the running state while the test resets the socket.
    std::binary_semaphore arrived(0);
    std::binary_semaphore released(0);
    std::vector<std::string> tokens;
    const CServerSocket server(ServerOptions(false), [&](CHitRequestBase& request) {
        tokens.push_back(dynamic_cast<CHitRequestTokenBased&>(request).CommunicationToken);
        if (tokens.size() == 1) {
            arrived.release();
            released.acquire();
        }
        return AnswerOk(request);
    });
    RecordingClient client(server.Port(), false);
    CBaseRequestData::SetToken("old");
    client.Send();
    client.Send();
    // Without this wait, Reset could come before the first request reached the server, and the
    // token list would differ.
    arrived.acquire();

    client.socket.Reset();
    client.Send();
    // The third request is already queued but goes out with this token, so the token is read when
    // a request is sent and not when it is queued.
    CBaseRequestData::SetToken("refreshed while it waited");
    released.release();

    // Three requests give one callback: the running one is silenced, the waiting one is dropped
    // before reaching the server, and only the one sent after Reset reports.
    EXPECT_THAT(client.Finish(), ElementsAre(EErrorState::Ok));
    EXPECT_THAT(tokens, ElementsAre("old", "refreshed while it waited"));
}

TEST(Transport, ACallbackMaySendAndItsExceptionBecomesAnError) {
    const CServerSocket server(ServerOptions(false), AnswerOk);
    RecordingClient client(server.Port(), false);
    client.socket.SendData(std::make_shared<COutgoingPacket>(
        std::make_shared<CHitSignInRewardRequest>(),
        [&](std::shared_ptr<CHitBase>) {
            // The new request is queued behind the current exchange, so the error from the
            // exception is recorded first and Ok second.
            client.Send();
            throw Exception("The callback failed.");
        },
        [&](EErrorState error) { client.results.push_back(error); }));

    EXPECT_THAT(client.Finish(), ElementsAre(EErrorState::ConnectionRejected, EErrorState::Ok));
}

TEST(Transport, NeitherEndWaitsForASilentPeerWhenItIsDestroyed) {
    const auto start = std::chrono::steady_clock::now();
    {
        TcpListener listener("127.0.0.1", 0);
        // Declared before the client and so destroyed after it, which keeps the connection open
        // and unanswered while the client shuts down.
        std::unique_ptr<TcpConnection> silentServer;
        RecordingClient client(listener.Port(), false);
        client.Send();
        silentServer = listener.Accept();
    }
    {
        // Outlives the server for the same reason, so the server has to stop while this peer is
        // still connected and silent.
        TcpConnection silentClient;
        const CServerSocket server(ServerOptions(false), AnswerOk);
        ASSERT_TRUE(silentClient.Connect("127.0.0.1", server.Port(), Patience).Succeeded());
        RecordingClient client(server.Port(), false);
        client.Send();
        EXPECT_THAT(client.Finish(), ElementsAre(EErrorState::Ok));
    }
    // Far below the 60 s that either side would otherwise wait, yet loose enough for a slow
    // machine.
    EXPECT_LT(std::chrono::steady_clock::now() - start, 10s);
}

TEST(ServerSocket, AnswersWhatItCannotServeWithABareVerdict) {
    const ExpectedErrors errors{"The handler failed.", "Invalid JSON"};
    const CServerSocket server(ServerOptions(false), [](CHitRequestBase&) -> std::shared_ptr<CHitResponseBase> {
        throw Exception("The handler failed.");
    });
    // In turn: a handler that throws, a payload that is not JSON, a response type sent as a
    // request, and a type the server does not accept. Each one gets a plain base response with the
    // code instead of a dropped connection.
    const std::pair<std::string, EErrorState> cases[] = {
        {MakeFrame(EHit::SignInRewardRequest, "{}"), EErrorState::InternalServerError},
        {MakeFrame(EHit::SignInRewardRequest, "{"), EErrorState::InternalHitError},
        {MakeFrame(EHit::SignInRewardResponse, "{}"), EErrorState::ParseUnkownHitName},
        {MakeFrame(EHit::AdminWatchdogRequest, "{}"), EErrorState::ParseUnkownHitName},
    };
    for (const auto& [frame, expected] : cases) {
        TcpConnection connection;
        connection.Connect("127.0.0.1", server.Port(), Patience);
        connection.Write(frame, Patience);
        std::string reply(100, '\0');
        // Cuts the buffer to the bytes that arrived, so that the comparison covers the whole frame
        // and no padding.
        reply.resize(connection.Read(reply, Patience).count);

        EXPECT_EQ(reply, MakeFrame(EHit::BaseResponse, HitToJson(CHitResponseBase(expected))));
    }
}

TEST(ServerIpConfig, ComparesVersionsByTheirNumbers) {
    const CServerIpConfigWrapper servers{{{"junk", "a"}, {"1.9", "b"}, {"1.10", "c"}}};

    EXPECT_EQ(servers.GetConfigForVersion("1.9")->ServerIp, "b");
    // The lowest entry not below the asked version wins: 1.9.1 passes 1.9 and lands on 1.10, which
    // as text would sort before 1.9. The unparsable entry is skipped, and 2.0 is above them all,
    // so there is no result.
    EXPECT_EQ(servers.GetConfigForVersion("1.9.1")->ServerIp, "c");
    EXPECT_EQ(servers.GetConfigForVersion("2.0"), nullptr);
}

} // namespace
} // namespace tramvik
