#pragma once

#include "sandbox/server/Turn.h"

#include <optional>

namespace tramvik {
struct CConnectionDataDto;
struct CHitConnectRequest;
struct CHitConnectResponse;
struct CHitPlayerDeleteRequest;
struct CHitServiceMigrationInfoRequest;
struct CHitServiceMigrationRequest;
struct CRefreshTokenRequest;
} // namespace tramvik

namespace tramvik::sandbox {

class CClock;
class CPlayerStore;

/// The requests that find, make, link or delete players, and so need the whole store.
class CAccounts {
public:
    using Answer = std::shared_ptr<CHitResponseBase>;

    CAccounts(CPlayerStore& store, SServerRules rules, const CClock& clock)
        : store(store), rules(rules), clock(clock) {}

    /// For a request without a communication token.
    Answer AnswerVisitor(const CHitRequestBase& request);
    /// For a signed-in request that no feature handles.
    Answer AnswerPlayer(CTurn& turn, const CHitRequestBase& request);

    void ArrangeNextPlayer(std::function<void(SPlayer&)> change) { arrangements.push_back(std::move(change)); }

private:
    /// Only developers may ask for more than to play.
    void RequireAcceptable(const CConnectionDataDto& connection) const;
    Answer Connect(const CHitConnectRequest& request);
    Answer RefreshToken(const CRefreshTokenRequest& request);
    Answer DeleteByDevice(const CHitPlayerDeleteRequest& request);
    Answer DescribeLinkedPlayer(CTurn& turn, const CHitServiceMigrationInfoRequest& request);
    Answer Migrate(CTurn& turn, const CHitServiceMigrationRequest& request);

    /// The one whom a developer chose, or else the token's.
    std::optional<SPlayer> FindNamedPlayer(const CHitConnectRequest& request);
    void OpenSession(const SPlayer& player, const CHitConnectRequest& request, bool keepsAuthToken,
                     CHitConnectResponse& response);
    std::optional<SPlayer> FindByLogin(ELoginService service, std::string_view key);
    /// Nothing for an account whose last day is over, which goes now.
    std::optional<SPlayer> DeleteIfDue(std::optional<SPlayer> player);
    /// A new player, or the preset's.
    SPlayer MakePlayer(const CConnectionDataDto& connection);
    void PrepareForPlay(SPlayer& player, const CConnectionDataDto& connection);
    void RequireDevelopment(std::string_view what) const;

    CPlayerStore& store;
    const SServerRules rules;
    const CClock& clock;
    std::vector<std::function<void(SPlayer&)>> arrangements;
};

} // namespace tramvik::sandbox
