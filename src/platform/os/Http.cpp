/*
 * Fetches a URL with libcurl, either blocking the calling thread or in the background while the
 * owner polls. `HttpRequest` shares an `Exchange` with a pool worker, which calls `HttpFetch`;
 * that drives one `CurlTransfer` until there is an answer, an error, a stall or an abort. Progress
 * and the abort flag cross between the threads as atomics. The response is a plain object, so the
 * worker must finish writing it before it sets `done`, and the owner must see `done` before
 * reading it.
 */
#include "platform/os/Http.h"

#include "platform/os/ThreadPool.h"

#include <chrono>
#include <curl/curl.h>

namespace tramvik {
namespace {

/// One request on libcurl's multi interface, which lets us look at the clock and the abort flag while nothing arrives.
class CurlTransfer {
public:
    CurlTransfer(const std::string& url, const HttpOptions& options, HttpControl& control)
        : options(options), control(control) {
        // A function-local static is initialised once even when several workers get here together,
        // and curl must be started before its first handle is made.
        [[maybe_unused]] static const CURLcode libraryStarted = curl_global_init(CURL_GLOBAL_DEFAULT);
        easy = curl_easy_init();
        multi = curl_multi_init();
        Configure(url);
        curl_multi_add_handle(multi, easy);
    }

    CurlTransfer(const CurlTransfer&) = delete;
    CurlTransfer& operator=(const CurlTransfer&) = delete;

    // The easy handle leaves the multi handle before either is destroyed, as curl demands. The
    // header list goes last because curl keeps a pointer to it and makes no copy.
    ~CurlTransfer() {
        curl_multi_remove_handle(multi, easy);
        curl_easy_cleanup(easy);
        curl_multi_cleanup(multi);
        curl_slist_free_all(headers);
    }

    HttpResponse Run() {
        while (!control.abort) {
            int running = 0;
            if (const CURLMcode code = curl_multi_perform(multi, &running); code != CURLM_OK) {
                return Failure(curl_multi_strerror(code));
            }
            // Nothing running means that the transfer has ended, well or badly; `Outcome` finds
            // out which.
            if (running == 0) {
                return Outcome();
            }
            // The clock starts when this object is made, so a server that never accepts the
            // connection is given up as well.
            if (std::chrono::duration<float>(Clock::now() - lastArrival).count() > options.stallSeconds) {
                return Failure("The transfer stalled");
            }
            ReportProgress();
            // Sleeps until a socket is ready or 20 ms have passed, which bounds how long an abort
            // goes unnoticed here.
            curl_multi_poll(multi, nullptr, 0, PollMilliseconds, nullptr);
        }
        return Failure("Request aborted");
    }

private:
    using Clock = std::chrono::steady_clock;

    static constexpr int PollMilliseconds = 20;
    static constexpr long MaxRedirects = 8;
    static constexpr long FirstErrorStatus = 400;

    static HttpResponse Failure(std::string error) { return {HttpResult::ConnectionError, 0, {}, std::move(error)}; }

    // Curl's write callback; its element size is always 1, so the third parameter is the byte
    // count. Returning less than that count makes curl end the transfer with `CURLE_WRITE_ERROR`.
    // With `maxBytes` 10 and 8 bytes held, a piece of 2 still fits, but a piece of 3 is refused.
    static size_t Receive(char* data, size_t, size_t size, void* self) {
        auto& transfer = *static_cast<CurlTransfer*>(self);
        if (transfer.body.size() + size > transfer.options.maxBytes) {
            return 0;
        }
        transfer.body.append(data, size);
        transfer.lastArrival = Clock::now();
        return size;
    }

    void Configure(const std::string& url) {
        for (const std::string& header : options.headers) {
            headers = curl_slist_append(headers, header.c_str());
        }
        curl_easy_setopt(easy, CURLOPT_URL, url.c_str());
        curl_easy_setopt(easy, CURLOPT_PROTOCOLS_STR, "http,https");
        // Redirects have a protocol list of their own, so both must be set to keep a server from
        // sending us on to another protocol.
        curl_easy_setopt(easy, CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
        curl_easy_setopt(easy, CURLOPT_FOLLOWLOCATION, 1L);
        curl_easy_setopt(easy, CURLOPT_MAXREDIRS, MaxRedirects);
        // Without this, curl may use signals for its timeouts, which does not suit a process with
        // many threads.
        curl_easy_setopt(easy, CURLOPT_NOSIGNAL, 1L);
        curl_easy_setopt(easy, CURLOPT_TIMEOUT_MS, static_cast<long>(options.timeoutSeconds * 1000));
        curl_easy_setopt(easy, CURLOPT_HTTPHEADER, headers);
        curl_easy_setopt(easy, CURLOPT_WRITEFUNCTION, &Receive);
        curl_easy_setopt(easy, CURLOPT_WRITEDATA, this);
        if (url.starts_with("http://127.0.0.1:") || url.starts_with("http://localhost:")) {
            // A proxy named in the environment could not reach a server on this machine.
            curl_easy_setopt(easy, CURLOPT_PROXY, "");
        }
        // Curl does not copy the body, so `options` must stay alive during the transfer. The
        // explicit size lets the body contain zero bytes.
        if (options.body) {
            curl_easy_setopt(easy, CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(options.body->size()));
            curl_easy_setopt(easy, CURLOPT_POSTFIELDS, options.body->data());
        }
    }

    void ReportProgress() {
        curl_off_t length = 0;
        // Curl gives -1 for an unknown length, and progress then stays where it was. With 256 of
        // 1024 bytes here it becomes 0.25.
        if (curl_easy_getinfo(easy, CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &length) == CURLE_OK && length > 0) {
            control.progress = std::min(1.0f, static_cast<float>(body.size()) / static_cast<float>(length));
        }
    }

    // Call it once, when nothing is running any more: it takes curl's message from the queue and
    // moves `body` out.
    HttpResponse Outcome() {
        int remaining = 0;
        const CURLMsg* message = curl_multi_info_read(multi, &remaining);
        const CURLcode code = message ? message->data.result : CURLE_FAILED_INIT;
        if (code != CURLE_OK) {
            return Failure(code == CURLE_WRITE_ERROR ? "The answer is too large" : curl_easy_strerror(code));
        }
        long status = 0;
        curl_easy_getinfo(easy, CURLINFO_RESPONSE_CODE, &status);
        HttpResponse response{HttpResult::Success, static_cast<int>(status), std::move(body), {}};
        // The body is kept for error statuses too, so a 404 still hands over the page or the
        // details that the server sent with it.
        if (status >= FirstErrorStatus) {
            response.result = HttpResult::ProtocolError;
            response.error = "HTTP status " + std::to_string(status);
        }
        return response;
    }

    const HttpOptions& options;
    HttpControl& control;
    CURL* easy = nullptr;
    CURLM* multi = nullptr;
    curl_slist* headers = nullptr;
    std::string body;
    Clock::time_point lastArrival = Clock::now();
};

} // namespace

// The transfer holds references to `options` and the control, and both outlive it because it ends
// within this statement. `unwatched` spares the loop a null check.
HttpResponse HttpFetch(const std::string& url, const HttpOptions& options, HttpControl* control) {
    HttpControl unwatched;
    return CurlTransfer(url, options, control ? *control : unwatched).Run();
}

// Owned jointly by the request and the worker's task, so the request can be dropped while the
// transfer is still winding down.
struct HttpRequest::Exchange {
    HttpControl control;
    /// The worker's until `done` is set.
    HttpResponse response;
    std::atomic<bool> done = false;
};

HttpRequest::HttpRequest(std::string url, HttpOptions options) : exchange(std::make_shared<Exchange>()) {
    ThreadPool::Run([exchange = exchange, url = std::move(url), options = std::move(options)] {
        exchange->response = HttpFetch(url, options, &exchange->control);
        // Must come after the response is stored: whoever sees `done` may read the response
        // without a lock.
        exchange->done = true;
    });
}

HttpRequest::~HttpRequest() {
    Abort();
}

bool HttpRequest::IsDone() const {
    return exchange->done;
}

// A failed or aborted exchange also gives 1 once it is done; look at the response to tell success.
float HttpRequest::Progress() const {
    return IsDone() ? 1.0f : exchange->control.progress.load();
}

const HttpResponse& HttpRequest::Response() const {
    static const HttpResponse pending;
    return IsDone() ? exchange->response : pending;
}

// Only raises the flag and does not wait. A transfer that has not begun sends nothing, and one
// that has already ended keeps its result.
void HttpRequest::Abort() {
    exchange->control.abort = true;
}

} // namespace tramvik
