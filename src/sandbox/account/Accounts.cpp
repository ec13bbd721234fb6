/*
 * Finds, makes, links and deletes players for the requests that need the whole store. A connect
 * looks for its player by auth token or a developer's choice, then by device, then, in private
 * mode, as the last one who played, and makes a new one if all fail. The player found is repaired
 * and saved before a session is opened, so tokens name somebody who is stored. Searches by login
 * pass through the deletion check, which may remove an account on the way. A signed-in player can
 * also tie a sign-in service to this account or move over to the one already linked.
 */
#include "sandbox/account/Accounts.h"

#include "engine/config/ConfigVersion.h"
#include "platform/base/Strings.h"
#include "protocol/account/AccountHits.h"
#include "protocol/account/ConnectHits.h"
#include "protocol/account/DevelopmentHits.h"
#include "protocol/values/ServerData.h"
#include "sandbox/account/ClockRepair.h"
#include "sandbox/account/Dates.h"
#include "sandbox/account/DayRefresh.h"
#include "sandbox/account/NewPlayer.h"
#include "sandbox/account/PaidTimes.h"
#include "sandbox/account/TimeZone.h"
#include "sandbox/account/UnknownItems.h"
#include "sandbox/presets/Presets.h"
#include "sandbox/progress/Tutorials.h"
#include "sandbox/rewards/Rewards.h"
#include "sandbox/server/Clock.h"
#include "sandbox/server/PlayerStore.h"

namespace tramvik::sandbox {

namespace {

/// The sandbox has no sign-in service to ask, so whoever presents a token is its owner.
std::string LoginKeyOf(const CServiceAuth& auth) {
    std::string key;
    if (auth.LoginService == ELoginService::GooglePlay && auth.GoogleData) {
        key = auth.GoogleData->Token;
    } else if (auth.LoginService == ELoginService::AppleLogin && auth.AppleData) {
        key = auth.AppleData->PlayerId;
    } else if (auth.LoginService == ELoginService::FaceBook && auth.FacebookData) {
        key = auth.FacebookData->Token;
    }
    // A service without its data, a service not listed above and an empty field all end here, so
    // no player is searched for or linked under an empty key.
    if (key.empty()) {
        throw CRefusal(Format("{0} named nobody", auth.LoginService), EErrorState::InvalidServiceValidation);
    }
    return key;
}

/// A developer plays as somebody else.
bool IsOverridden(const CConnectionDataDto& connection) {
    // A missing value and an empty one both mean that nobody was chosen.
    return !connection.OverrideUid.value_or("").empty();
}

// Versions are compared number by number, since as text "1.10" would come before "1.9"; here {1,
// 10} is greater than {1, 9}. A part that is no number counts as 0, and of two versions that begin
// alike the longer is the greater.
std::vector<int> NumbersOf(std::string_view version) {
    std::vector<int> numbers;
    for (const std::string& number : Split(version, '.')) {
        numbers.push_back(ParseInt(number).value_or(0));
    }
    return numbers;
}

/// A damaged save may hold any number, and nobody can have asked for their deletion before the game existed.
bool AwaitsDeletion(const SPlayer& player) {
    return player.account.deletionTime >= EarliestRightTime;
}

/// Seconds until the account goes; 0 when it stays, or has been restored just now.
std::int64_t TimeToDeletion(SPlayer& player, bool restore, std::int64_t now) {
    // The last day is cleared too, so that a later request for deletion gets one of its own. This
    // changes only the copy in memory, and the caller has to save it.
    if (restore) {
        player.account.deletionTime = player.account.lastDayEnd = 0;
    }
    // Before the due time the wait runs to it, and afterwards to the end of the last day, which
    // DeleteIfDue has set. Due in 500 seconds gives 500; due an hour ago with a last day just
    // begun gives 86400.
    const std::int64_t due = player.account.deletionTime;
    return AwaitsDeletion(player) ? (due > now ? due : player.account.lastDayEnd) - now : 0;
}

} // namespace

// The casts are unchecked and rely on Hit naming the concrete type, so a new case must pair a
// HitType with its own class.
CAccounts::Answer CAccounts::AnswerVisitor(const CHitRequestBase& request) {
    switch (request.Hit) {
    case CHitConnectRequest::HitType:
        return Connect(static_cast<const CHitConnectRequest&>(request));
    case CRefreshTokenRequest::HitType:
        return RefreshToken(static_cast<const CRefreshTokenRequest&>(request));
    case CHitPlayerDeleteRequest::HitType:
        return DeleteByDevice(static_cast<const CHitPlayerDeleteRequest&>(request));
    case CHitValidateDbRequest::HitType: {
        RequireDevelopment("checking the database");
        auto response = std::make_shared<CHitValidateDbResponse>();
        response->IsSuccess = store.IsIntact();
        return response;
    }
    default:
        throw CRefusal("nothing handles it", EErrorState::ParseUnkownHitName);
    }
}

CAccounts::Answer CAccounts::AnswerPlayer(CTurn& turn, const CHitRequestBase& request) {
    switch (request.Hit) {
    case CHitServiceMigrationInfoRequest::HitType:
        return DescribeLinkedPlayer(turn, static_cast<const CHitServiceMigrationInfoRequest&>(request));
    case CHitServiceMigrationRequest::HitType:
        return Migrate(turn, static_cast<const CHitServiceMigrationRequest&>(request));
    case CHitCreatePresetRequest::HitType:
        RequireDevelopment("saving a preset");
        // The player is stored whole, with identity and account; MakePlayer replaces both when
        // somebody begins from the preset.
        store.SavePreset(static_cast<const CHitCreatePresetRequest&>(request).PresetId, turn.player);
        return std::make_shared<CHitCreatePresetResponse>();
    default:
        throw CRefusal("nothing handles it", EErrorState::ParseUnkownHitName);
    }
}

// Connect calls this before it touches the store, so a refused request leaves no trace there.
void CAccounts::RequireAcceptable(const CConnectionDataDto& connection) const {
    const bool choosesPreset = !connection.GetPreset().value_or("").empty();
    if (IsOverridden(connection) || choosesPreset || connection.LikeABoss || connection.LikeABossAllVehicles) {
        RequireDevelopment("choosing a player or a preset");
    }
    if (connection.SkipTutorial != ESkipTutorial::None) {
        RequireDevelopment("skipping the tutorials");
    }
    // The device is both a key to search by and one to link. Without this check, all devices that
    // send no id would share one player.
    if (connection.DeviceId.empty()) {
        throw CRefusal("it names no device", EErrorState::InvalidServiceValidation);
    }
}

CAccounts::Answer CAccounts::Connect(const CHitConnectRequest& request) {
    const CConnectionDataDto& connection = request.ConnectionData;
    RequireAcceptable(connection);
    // Asked before the search, which deletes an account that is due: nobody inherits the one before it.
    const std::string lastPlayer = rules.isPrivate ? store.LatestPlayerId() : "";
    std::optional<SPlayer> player = FindNamedPlayer(request);
    // True for a player chosen by a developer as well: the developer's own token then goes back
    // unchanged, and none is issued for the borrowed player.
    const bool keepsAuthToken = player.has_value();
    if (!player) {
        player = FindByLogin(ELoginService::DeviceId, connection.DeviceId);
    }
    if (!player) {
        player = DeleteIfDue(store.Load(lastPlayer));
    }
    // Checked before the deletion is looked at, so a banned player cannot cancel it by connecting.
    if (player && player->account.banned) {
        return std::make_shared<CHitBanResponse>();
    }

    auto response = std::make_shared<CHitConnectResponse>();
    response->TimeToDeleteAccount = player ? TimeToDeletion(*player, request.CancelAccountDeletion, clock.Now()) : 0;
    // No session is opened and no state is sent while a deletion is pending. The client has to
    // connect again with CancelAccountDeletion set, which makes the time 0 and lets the connect go
    // on; the Save below then keeps the cancellation.
    if (response->TimeToDeleteAccount > 0) {
        return response;
    }
    if (!player) {
        player = MakePlayer(connection);
    }
    // Whoever signed in to this account keeps it, whatever the game was started with.
    const std::string preset = connection.GetPreset().value_or("");
    // A player who began from preset A and has no linked service is refused when the game is
    // started with preset B, but may connect with A or with none. One just made from B passes,
    // because MakePlayer has noted B in the account.
    const bool hasSignedIn = !player->account.services.empty();
    Require(preset.empty() || hasSignedIn || preset == player->account.preset, "this player did not begin from {0}",
            preset);
    const std::string& version = CConfigVersion::Instance().version;
    if (NumbersOf(player->account.version) > NumbersOf(version)) {
        // Saving drops the members that only the newer version knows.
        store.Rescue().KeepForGood(store.Image());
    }
    // Set after the comparison, so that the next connect with this version makes no further copy.
    player->account.version = version;
    try {
        PrepareForPlay(*player, connection);
    } catch (const CRefusal& refusal) {
        // Nobody asked for more than to play, so it is what was saved that will not do.
        throw CRefusal(refusal.what(), EErrorState::InternalServerError);
    }
    // A new player enters the store here. It must precede the session, because RefreshToken
    // expects to find a session's player stored. A refusal in PrepareForPlay never gets this far,
    // and the stored player stays as it was.
    store.Save(*player);
    OpenSession(*player, request, keepsAuthToken, *response);
    // Asked again because an arrangement that ran in PrepareForPlay may have banned the player
    // since the first check.
    if (player->account.banned) {
        return std::make_shared<CHitBanResponse>();
    }
    player->state.ServerTimeInMs = clock.NowInMs();
    // The state is moved out, so the player must not be used or saved after this.
    response->UserInfo = std::move(player->state);
    return response;
}

std::optional<SPlayer> CAccounts::FindNamedPlayer(const CHitConnectRequest& request) {
    if (!IsOverridden(request.ConnectionData)) {
        return FindByLogin(ELoginService::AuthToken, request.AuthToken.value_or(""));
    }
    std::optional<SPlayer> player = store.Load(*request.ConnectionData.OverrideUid);
    // An unknown choice is refused and does not fall through to the device search, which would
    // quietly start somebody else.
    if (!player) {
        throw CRefusal("there is no such player", EErrorState::PlayerNotFound);
    }
    return player;
}

void CAccounts::OpenSession(const SPlayer& player, const CHitConnectRequest& request, bool keepsAuthToken,
                            CHitConnectResponse& response) {
    const std::string& id = player.state.Profile.PlayerId;
    const std::string& device = request.ConnectionData.DeviceId;
    // A borrowed player is not tied to the developer's device, so the next ordinary connect does
    // not find the borrowed one through it.
    if (!IsOverridden(request.ConnectionData)) {
        store.LinkIfUnknown(ELoginService::DeviceId, device, id);
    }
    // The old sessions go first, since closing them afterwards would take the new one along.
    store.CloseSessions(id);
    response.CommunicationToken = store.OpenSession(id, clock.Now());
    response.AuthTokenService = CLoggedServicesDto{
        player.account.services, keepsAuthToken ? request.AuthToken.value_or("") : store.IssueAuthToken(id, device)};
}

SPlayer CAccounts::MakePlayer(const CConnectionDataDto& connection) {
    SPlayer player = NewPlayer(clock.Now(), rules);
    // A copy, not a reference, since the whole player may be replaced by the saved preset below.
    const CPlayerDataProfileDto identity = player.state.Profile;
    const std::string preset = connection.GetPreset().value_or("");
    // A preset that was saved replaces the new player entirely. Any other name, or none, leaves
    // the new player and lets ApplyPresets work on it, which also serves the connection's other
    // options.
    if (std::optional<SPlayer> saved = preset.empty() ? std::nullopt : store.LoadPreset(preset)) {
        player = std::move(*saved);
    } else {
        CTurn turn(player, clock.Now(), rules);
        ApplyPresets(turn, connection);
    }
    // A saved preset carries the ids of the player it was taken from; without the fresh ones, the
    // new player would pass for that one. The account is replaced as well, which drops the former
    // owner's services, ban and deletion and keeps only the preset's name for the check in
    // Connect.
    player.state.Profile.PlayerId = identity.PlayerId;
    player.state.Profile.PublicUid = identity.PublicUid;
    player.account = {.preset = preset};
    return player;
}

// The order matters: the dates are mended before features, the day's turn and boosters work with
// them, and the arrangements come last so that none of these steps overwrites what they set.
void CAccounts::PrepareForPlay(SPlayer& player, const CConnectionDataDto& connection) {
    SetAsideUnknownItems(player);
    RepairDates(player, clock.Now());
    FollowTimeZone(player, connection.ClientTimeZoneOffset, clock.Now());
    // Emptied first, so that a key the client no longer sends does not linger from an earlier
    // connect.
    player.account.remoteConfig.clear();
    for (const CRemoteConfigValueDto& record : connection.RemoteConfig.Records) {
        player.account.remoteConfig[record.Key] = record.Value;
    }

    CTurn turn(player, clock.Now(), rules);
    SkipTutorials(turn, connection.SkipTutorial);
    turn.Raise(&SFeature::onConnect);
    TurnDayIfDue(turn);
    BeginBoosters(player, clock.Now());
    // RepairDates reads the previous value to notice that the clock was ahead. Stamped any
    // earlier, it would equal the present time and hide that.
    player.account.lastActionTime = clock.Now();
    // The list is emptied before the first change runs, so each one reaches a single player, the
    // first to get this far, and a change may safely arrange another.
    for (const auto& change : std::exchange(arrangements, {})) {
        change(player);
    }
}

CAccounts::Answer CAccounts::RefreshToken(const CRefreshTokenRequest& request) {
    // The old token stays, since the client may send several refreshes before the first is answered.
    const std::optional<SSession> session = store.FindSession(request.CommunicationToken);
    if (!session) {
        throw CRefusal("the token is unknown", EErrorState::InvalidCommunicationToken);
    }
    // The player is loaded anew, so a ban given since the connect takes effect at the next
    // refresh. If the session's player is not stored, value() throws, and not as a CRefusal.
    if (store.Load(session->playerId).value().account.banned) {
        return std::make_shared<CHitBanResponse>();
    }
    auto response = std::make_shared<CRefreshTokenResponse>();
    response->CommunicationToken = store.OpenSession(session->playerId, clock.Now());
    return response;
}

CAccounts::Answer CAccounts::DeleteByDevice(const CHitPlayerDeleteRequest& request) {
    RequireDevelopment("deleting by device id");
    // Finding nobody is no error: the answer is the same, also when the search itself has just
    // removed an account that was due.
    if (const std::optional<SPlayer> player = FindByLogin(ELoginService::DeviceId, request.DeviceId)) {
        store.Delete(player->state.Profile.PlayerId);
    }
    return std::make_shared<CHitPlayerDeleteResponse>();
}

CAccounts::Answer CAccounts::DescribeLinkedPlayer(CTurn& turn, const CHitServiceMigrationInfoRequest& request) {
    auto response = std::make_shared<CHitServiceMigrationInfoResponse>();
    std::optional<SPlayer> linked = FindByLogin(request.ServiceAuth.LoginService, LoginKeyOf(request.ServiceAuth));
    // The answer stays empty when nobody is linked or the link leads to the asking player, as
    // there is no other account to choose.
    if (!linked || linked->state.Profile.PlayerId == turn.state.Profile.PlayerId) {
        return response;
    }
    response->TimeToDeleteAccount = TimeToDeletion(*linked, request.CancelAccountDeletion, turn.now);
    // Level and balances are told only of an account that stays; while a deletion is pending, the
    // answer holds just the seconds left. Saving keeps a cancelled deletion, which so far is only
    // in this copy.
    if (response->TimeToDeleteAccount == 0) {
        const CTurn other(*linked, turn.now, rules);
        response->ExistingPlayerLevel = other.Level();
        response->ExistingPlayerSoftCurrency = other.Balance(ECurrency::SoftCurrency);
        response->ExistingPlayerHardCurrency = other.Balance(ECurrency::HardCurrency);
        store.Save(*linked);
    }
    return response;
}

CAccounts::Answer CAccounts::Migrate(CTurn& turn, const CHitServiceMigrationRequest& request) {
    const ELoginService service = request.ServiceAuth.LoginService;
    const std::string key = LoginKeyOf(request.ServiceAuth);
    std::optional<SPlayer> linked = FindByLogin(service, key);
    const bool isAnother = linked && linked->state.Profile.PlayerId != turn.state.Profile.PlayerId;
    // Refused before any link or list changes. Without UseRemoteAccount a missing link is fine,
    // since the service is then tied to the present player.
    if (request.UseRemoteAccount && !linked) {
        throw CRefusal("nobody is linked to the service", EErrorState::PlayerNotFound);
    }

    if (!request.UseRemoteAccount) {
        // One login belongs to one player. The other's list loses the service here, and the Link
        // below points the login at the present player; doing only one of these would leave list
        // and store in disagreement.
        if (isAnother) {
            std::erase_if(linked->account.services, [&](const auto& each) { return each.Service == service; });
            linked->state.Profile.SaveProgressDone = linked->rewards.signInRewardClaimed;
            store.Save(*linked);
        }
        // A player has one entry for each service, so signing in again with another login replaces
        // the token.
        FindOrAdd(turn.player.account.services, &CLoggedServiceDto::Service, service).LoginToken = key;
        turn.state.Profile.SaveProgressDone = true;
        store.Link(service, key, turn.state.Profile.PlayerId);
        // The flag is set and its old value tested in one step, so linking a second service, or
        // the same one again, grants nothing more.
        if (!std::exchange(turn.player.rewards.signInRewardClaimed, true)) {
            GrantAtOnce(turn,
                        {.reward = ERewardId::SaveYourProgress, .source = ESpendCurrencySource::SaveYourProgress});
        }
    }

    // The other account is kept only if it was asked for and is not the player's own. When the
    // link leads back to the same player, the turn's copy is used, not the one loaded from the
    // store.
    const SPlayer& kept = request.UseRemoteAccount && isAnother ? *linked : turn.player;
    const std::string& id = kept.state.Profile.PlayerId;
    // The device follows its player's choice, so that losing the token does not undo it.
    store.Link(ELoginService::DeviceId, request.DeviceId, id);
    auto response = std::make_shared<CHitServiceMigrationResponse>();
    // The present session is left as it is. The new auth token is what leads the next connect to
    // the kept player.
    response->Services = CLoggedServicesDto{kept.account.services, store.IssueAuthToken(id, request.DeviceId)};
    return response;
}

std::optional<SPlayer> CAccounts::FindByLogin(ELoginService service, std::string_view key) {
    return DeleteIfDue(store.LoadByLogin(service, key));
}

std::optional<SPlayer> CAccounts::DeleteIfDue(std::optional<SPlayer> player) {
    const std::int64_t now = clock.Now();
    // A player without a deletion, or with one still to come, passes through unchanged, as does an
    // empty result.
    if (!player || !AwaitsDeletion(*player) || player->account.deletionTime > now) {
        return player;
    }
    // The clock may have leapt, so the first start that finds the deletion due leaves a last day to think it over. One
    // that ends later was left by a clock further ahead.
    std::int64_t& end = player->account.lastDayEnd;
    // Found due at T, the account gets an end of T + 86400 and is returned. A start at T + 50000
    // still returns it, and one at T + 86400 or later deletes it. An end more than a day ahead is
    // set anew, so a clock put back does not stretch the last day.
    if (end == 0 || end > now + CServerData::SecondsPerDay) {
        end = now + CServerData::SecondsPerDay;
        store.Save(*player);
    }
    if (end > now) {
        return player;
    }
    store.Delete(player->state.Profile.PlayerId);
    return std::nullopt;
}

void CAccounts::RequireDevelopment(std::string_view what) const {
    Require(rules.develop, "{0} needs development mode", what);
}

} // namespace tramvik::sandbox
