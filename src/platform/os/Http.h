#pragma once

#include <atomic>
#include <cstddef>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace tramvik {

enum class HttpResult {
    InProgress,
    Success,
    /// No complete answer: refused, timed out, stalled, cut off, too large or aborted.
    ConnectionError,
    /// An answer with a status of 400 or more.
    ProtocolError,
};

struct HttpOptions {
    /// For the whole exchange; 0 for no limit.
    float timeoutSeconds = 0;
    /// The longest time without a byte arriving, connecting included.
    float stallSeconds = 30;
    size_t maxBytes = size_t{512} << 20;
    /// Makes the request a POST.
    std::optional<std::string> body = {};
    /// Each as "Name: value".
    std::vector<std::string> headers = {};
};

struct HttpResponse {
    HttpResult result = HttpResult::InProgress;
    int status = 0;
    std::string body;
    std::string error;

    bool Succeeded() const { return result == HttpResult::Success; }
};

/// How one thread watches and cancels a transfer that runs on another.
struct HttpControl {
    std::atomic<float> progress = 0;
    std::atomic<bool> abort = false;
};

/// One blocking exchange, for worker threads. Only http and https are spoken, after redirects too.
HttpResponse HttpFetch(const std::string& url, const HttpOptions& options = {}, HttpControl* control = nullptr);

/// An exchange that starts at once, runs in the background and is polled. Dropping it aborts it.
class HttpRequest {
public:
    explicit HttpRequest(std::string url, HttpOptions options = {});
    HttpRequest(const HttpRequest&) = delete;
    HttpRequest& operator=(const HttpRequest&) = delete;
    ~HttpRequest();

    bool IsDone() const;
    /// 0 to 1; it stays at 0 until the end when the server names no length.
    float Progress() const;
    /// Empty and `InProgress` until the request is done.
    const HttpResponse& Response() const;
    void Abort();

private:
    struct Exchange;
    std::shared_ptr<Exchange> exchange;
};

} // namespace tramvik
