/*
 * Checks a link and then hands it on: to the receiver when one is set, otherwise to a desktop
 * opener started as a child process. A detached thread waits for that child and, if it exits with
 * an error, posts the link to the fallback on the main thread. The receiver and the fallback are
 * shared by the whole process, and the reset hook clears both.
 */
#include "platform/os/UrlOpener.h"

#include "platform/base/Format.h"
#include "platform/base/Log.h"
#include "platform/base/ProcessState.h"
#include "platform/os/MainThread.h"

#include <algorithm>
#include <cctype>
#include <spawn.h>
#include <sys/wait.h>
#include <thread>
#include <unistd.h>

namespace tramvik {
namespace {

Action<const std::string&> urlReceiver;
Action<const std::string&> fallback;

const ResetHook resetUrlReceiver([] { urlReceiver = fallback = {}; });

bool HasScheme(std::string_view url, std::string_view scheme) {
    return url.size() > scheme.size() &&
           std::equal(scheme.begin(), scheme.end(), url.begin(),
                      [](char wanted, unsigned char found) { return wanted == std::tolower(found); });
}

bool StartDesktopOpener(std::string url) {
    std::string program = "xdg-open";
    // No shell reads the link: it goes to the program as one argument.
    char* const arguments[] = {program.data(), url.data(), nullptr};
    pid_t child = 0;
    if (posix_spawnp(&child, program.c_str(), nullptr, nullptr, arguments, environ) != 0) {
        Log::Warning(Format("Cannot open a link: {0} did not start", program));
        return false;
    }
    // The opener may live as long as the browser does, so it must not tie up a pool worker.
    std::thread([child, url = std::move(url)] {
        int status = 0;
        if (waitpid(child, &status, 0) == child && WIFEXITED(status) && WEXITSTATUS(status) != 0) {
            MainThread::Post(Unowned([url] { fallback(url); }));
        }
    }).detach();
    // True means only that the opener started; it may still fail later, and the fallback then gets
    // the link.
    return true;
}

} // namespace

bool UrlOpener::Open(const std::string& url) {
    if (!IsAllowed(url)) {
        Log::Warning("Refused to open a link that is not http, https or mailto");
        return false;
    }
    if (urlReceiver) {
        urlReceiver(url);
        return true;
    }
    const bool isStarted = StartDesktopOpener(url);
    if (!isStarted) {
        fallback(url);
    }
    return isStarted;
}

void UrlOpener::SetFallback(Action<const std::string&> show) {
    fallback = std::move(show);
}

bool UrlOpener::IsAllowed(std::string_view url) {
    return (HasScheme(url, "http://") || HasScheme(url, "https://") || HasScheme(url, "mailto:")) &&
           std::none_of(url.begin(), url.end(), [](unsigned char byte) { return std::iscntrl(byte); });
}

void UrlOpener::Redirect(Action<const std::string&> receiver) {
    urlReceiver = std::move(receiver);
}

} // namespace tramvik
