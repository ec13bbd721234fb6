#pragma once

#include "protocol/hits/HitRequest.h"
#include "protocol/hits/HitResponse.h"
#include "protocol/ids/ChallengeId.h"

#include <functional>
#include <map>
#include <memory>
#include <string_view>
#include <vector>

namespace tramvik {
struct CContractItemDto;
struct CModifiedDataDto;
} // namespace tramvik

namespace tramvik::sandbox {

class CTurn;
struct SGrant;
enum class ESeason;

/// Finds the handler of a signed-in player's request.
class CRouter {
public:
    using Handler = std::function<std::shared_ptr<CHitResponseBase>(CTurn&, const CHitRequestBase&)>;

    /// A handler changes `turn.player`, fills the response, and refuses by throwing a `CRefusal`.
    template <class Request> void On(void (*handle)(CTurn&, const Request&, typename Request::Response&)) {
        Add(Request::HitType, [handle](CTurn& turn, const CHitRequestBase& request) {
            auto response = std::make_shared<typename Request::Response>();
            handle(turn, static_cast<const Request&>(request), *response);
            return response;
        });
    }

    /// Null when the type has no handler.
    const Handler* Find(EHit type) const;

private:
    /// Throws when the type has a handler already.
    void Add(EHit type, Handler handler);

    std::map<EHit, Handler> handlers;
};

/// The order in which features get a hook. Within a stage they go by name.
enum class EStage {
    Calendar, ///< Seasons, leagues and events, which decide the bonuses that the economy reads.
    Economy,
    Offers ///< Whatever is composed from the rest.
};

/// One feature of the server: its handlers, and the moments that it takes part in. Every hook is optional.
struct SFeature {
    std::string_view name;
    EStage stage = EStage::Economy;

    void (*serve)(CRouter&) = nullptr;

    /// At every connect, before `onNewDay`; the player may be new, made from a preset, or saved by an older server.
    /// Makes what is missing, and ends what has run out.
    void (*onConnect)(CTurn&) = nullptr;
    /// After any request of a signed-in player, when it is too late to change the answer.
    void (*onAnswered)(CTurn&) = nullptr;
    /// At a player's first connect, and when a connect or the client's day refresh finds that the day has turned.
    /// `state.DayRefreshTime` is already the new day's end.
    void (*onNewDay)(CTurn&) = nullptr;
    /// After `state.Progress.LastSeenLevel` has risen by one.
    void (*onLevelClaimed)(CTurn&) = nullptr;

    /// The player did something that a challenge may count, where and as often as the client counts it.
    void (*onAction)(CTurn&, EChallengeId, int amount) = nullptr;
    /// After its rewards were paid, except for `Rewards.LeaguePoints`. `xp` includes the weekend's bonus.
    void (*onContractCollected)(CTurn&, const CContractItemDto&, int xp) = nullptr;
    void (*onBuildingUpgradeClaimed)(CTurn&) = nullptr;
    /// A season's records are about to go. Claims what the player has won in it: adds that, and marks it as claimed,
    /// since the season goes on if the clock was ahead.
    void (*onSeasonEnd)(CTurn&, ESeason, std::vector<SGrant>& won) = nullptr;

    /// Adds to a partial update what `CTurn::Changes` cannot tell by comparing.
    void (*onChanges)(CTurn&, CModifiedDataDto&) = nullptr;
};

/// Adds a feature to every server: `const FeatureRegistration waste({.name = "waste", .serve = ServeWaste});`
struct FeatureRegistration {
    explicit FeatureRegistration(const SFeature& feature);
};

/// By stage, then by name.
const std::vector<SFeature>& Features();

} // namespace tramvik::sandbox
