/*
 * Runs requests against a scripted local server that can answer fully, break off or go silent.
 * HttpFetch gives its response directly, while HttpRequest works in the background and is polled
 * for progress.
 */
#include "platform/os/Http.h"

#include "platform/os/ThreadPool.h"
#include "support/ScriptedWebServer.h"

#include <gtest/gtest.h>
#include <thread>

namespace tramvik {
namespace {

using Ending = ScriptedWebServer::Ending;

TEST(Http, TellsAnswersFromFailures) {
    ScriptedWebServer server;
    server.Serve("/ok", "hello");
    server.Serve("/cut", "0123456789", Ending::CutOff);
    server.Serve("/slow", "0123456789", Ending::Stall);
    const struct {
        std::string url;
        HttpOptions options;
        HttpResult result;
        std::string body;
    } cases[] = {
        {server.Url("/ok"), {}, HttpResult::Success, "hello"},
        {server.Url("/missing"), {}, HttpResult::ProtocolError, ""},
        {server.Url("/cut"), {}, HttpResult::ConnectionError, ""},
        {server.Url("/slow"), {.stallSeconds = 0.05f}, HttpResult::ConnectionError, ""},
        {server.Url("/slow"), {.timeoutSeconds = 0.05f}, HttpResult::ConnectionError, ""},
        {server.Url("/ok"), {.maxBytes = 4}, HttpResult::ConnectionError, ""},
        {"file:///etc/passwd", {}, HttpResult::ConnectionError, ""},
    };

    for (const auto& [url, options, result, body] : cases) {
        const HttpResponse response = HttpFetch(url, options);
        EXPECT_EQ(response.result, result) << url << ": " << response.error;
        // A failed transfer hands over no partial body: the bytes that arrived before the cut or
        // the stall are dropped.
        EXPECT_EQ(response.body, body) << url;
        // An error text is present exactly when the request failed.
        EXPECT_EQ(response.error.empty(), response.Succeeded()) << url;
    }
}

TEST(Http, RequestReportsProgressAndCanBeAborted) {
    ScriptedWebServer server;
    server.Serve("/slow", "0123456789", Ending::Stall);

    HttpRequest request(server.Url("/slow"));
    // Progress stays at 0 until part of the body is in. The server stops halfway through the ten
    // bytes, hence the 0.5 below.
    while (request.Progress() == 0) {
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    EXPECT_EQ(request.Progress(), 0.5f);
    EXPECT_EQ(request.Response().result, HttpResult::InProgress);

    request.Abort();
    // Abort does not finish the request on the spot; its result is settled once the pool is idle.
    ASSERT_TRUE(ThreadPool::WaitUntilIdle(10));
    EXPECT_EQ(request.Response().result, HttpResult::ConnectionError);
}

} // namespace
} // namespace tramvik
