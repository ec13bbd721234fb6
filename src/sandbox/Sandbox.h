#pragma once

#include "protocol/codec/Crypt.h"
#include "protocol/ids/ErrorState.h"
#include "protocol/ids/LiveEvent.h"
#include "sandbox/server/Clock.h"

#include <filesystem>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace tramvik {

enum class EHit : int;
struct CHitRequestBase;
struct CHitResponseBase;
} // namespace tramvik

namespace tramvik::sandbox {

class CWebHost;
struct SPlayer;

struct SSandboxOptions {
    std::filesystem::path dataFolder;    ///< Made when missing.
    int port = 0;                        ///< Of the game's requests; 0 takes a free one.
    int webPort = 0;                     ///< Of HTTP; 0 takes a free one.
    std::optional<SChannelKeys> keys;    ///< Without them the cipher is off.
    bool develop = false;                ///< Allows presets, `OverrideUid` and deletion by device id.
    bool waitForDisk = true;             ///< Off, an answer survives a killed process but not a power cut.
    ELiveEvent event = ELiveEvent::None; ///< Runs today, whatever the calendar says.
    /// One person plays here: a device that has lost its logins gets whoever played last.
    bool isPrivate = false;
};

/// The local game server and its web host. It serves on loopback from its own threads for as long as it lives, and
/// every method is safe on any thread.
class CSandbox {
public:
    /// Sees a request before the server does. Null lets it through; anything else is the answer.
    using Interceptor = std::function<std::shared_ptr<CHitResponseBase>(const CHitRequestBase&)>;
    /// Sees an answer before it leaves. It may wait, or put another in its place.
    using AnswerInterceptor = std::function<void(std::shared_ptr<CHitResponseBase>&)>;

    /// Throws when the folder or a port cannot be opened.
    explicit CSandbox(const SSandboxOptions& options);
    ~CSandbox();

    int Port() const;
    /// Such as "http://127.0.0.1:40123", without a closing slash.
    std::string WebUrl() const;
    CWebHost& Web();
    CClock& Clock();

    /// Changes the stored player who connected last; a running client learns of it when it next connects. While
    /// nobody has connected, the change waits for the first player who does, and is in that connect's answer.
    void Arrange(std::function<void(SPlayer&)> change);
    /// A copy of the player who connected last. Throws when there is none.
    SPlayer Player() const;
    bool HasPlayer() const;
    /// The players were found lost, and are those of the latest copy.
    bool IsRestored() const;

    /// The game has loaded with the players as they are, which is when they are copied. True when it had gone back to
    /// them.
    bool ConfirmStart();
    /// The game has not loaded. Returns how old the latest copy of the players is that may help, in seconds; nothing
    /// when there is none.
    std::optional<std::int64_t> ReportFailedStart();
    /// Does so. Whoever plays must connect again, and should that start fail too, the later players are back. They are
    /// kept beside the others otherwise.
    void GoBack();

    /// Closes the game's port, or opens the same one again.
    void SetOnline(bool online);
    /// Answers the next request of a type (of any type for `None`) with a bare error, and does nothing else.
    void FailNext(EHit type, EErrorState error);
    /// An empty function takes the interceptor away.
    void Intercept(Interceptor interceptor);
    void InterceptAnswers(AnswerInterceptor interceptor);
    /// The types of the latest requests, oldest first.
    std::vector<EHit> Received() const;
    /// Why the server refused the latest requests that it did refuse, a line each, oldest first.
    std::vector<std::string> Refusals() const;

private:
    struct SParts;
    std::unique_ptr<SParts> parts;
};

} // namespace tramvik::sandbox
