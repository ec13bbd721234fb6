/*
 * Stores the connection's token and the login tokens of the linked services in the preferences,
 * separately for each server. SetAuthToken takes in the server's answer, and the queries read the
 * preferences afresh on each call, so no copy in memory can go stale. The keys depend on the
 * endpoint chosen at that moment: after a change of server the same calls see other data.
 */
#include "core/auth/AuthToken.h"

#include "core/connection/ConfigServer.h"
#include "engine/logging/Debug.h"
#include "engine/settings/PlayerPrefsX.h"
#include "platform/base/Lists.h"
#include "platform/json/Json.h"
#include "platform/os/Device.h"
#include "protocol/account/ServiceAuth.h"

#include <algorithm>

namespace tramvik {

namespace {

// The texts of these keys must stay as they are, or logins that are already stored will no longer
// be found.
constexpr std::string_view AuthTokenKey = "gdsfssa_AuthToken";
/// Older clients kept the service that they signed in with here.
constexpr std::string_view LegacyServiceKey = "gdsfssa_AuthTokenService";
constexpr std::string_view LoginTokensKey = "gdsfssa_LoginTokens";

/// A server knows nothing of another's tokens. Those of the usual one have the plain keys.
std::string KeyHere(std::string_view key) {
    // With a chosen endpoint the key is followed by @, the Ip, a colon and the Port, so two ports
    // on one host are kept apart too.
    const std::optional<CServerConfig>& chosen = CConfigServer::Instance().endpoint;
    return chosen ? Format("{0}@{1}:{2}", key, chosen->Ip, chosen->Port) : std::string(key);
}

struct SToken {
    std::string Token;
    ELoginService ServiceId{};

    TRAMVIK_MEMBERS(Token, ServiceId)
};

/// The login token of each linked service, in the order in which they were linked.
struct CLoginTokens {
    static CLoginTokens Load();

    // Keeps at most one token for each service. A known service is overwritten in its place, so
    // the order of linking survives, and a new one goes to the end.
    void Set(SToken token) {
        const auto known = std::ranges::find(Tokens, token.ServiceId, &SToken::ServiceId);
        (known == Tokens.end() ? Tokens.emplace_back() : *known) = std::move(token);
    }

    bool Confirms(const CLoggedServiceDto& offered) const {
        const bool needsNoProof =
            offered.Service == ELoginService::DeviceId || offered.Service == ELoginService::FaceBook;
        // This key carries no server suffix, since it is older than the separation by server.
        const bool isLegacy = CPlayerPrefsX::GetInt(LegacyServiceKey) == ToUnderlying(ELoginService::GooglePlay);
        const auto matches = [&](const SToken& held) {
            // Without the test for empty, a stored token with no text would match an offer with no
            // text.
            return !held.Token.empty() && held.Token == offered.LoginToken;
        };
        return needsNoProof || isLegacy || std::ranges::any_of(Tokens, matches);
    }

    std::vector<SToken> Tokens;

    TRAMVIK_MEMBERS(Tokens)
};

CLoginTokens CLoginTokens::Load() {
    CLoginTokens loaded;
    try {
        // Missing preferences read as an empty object and give an empty list. The temporary lives
        // as long as the loop because the range is directly its member.
        for (SToken& token : FromJson<CLoginTokens>(CPlayerPrefsX::GetString(KeyHere(LoginTokensKey), "{}")).Tokens) {
            // An unknown service is dropped here, because GetServiceShortName would throw on it
            // later.
            if (IsDefined(token.ServiceId)) {
                loaded.Set(std::move(token));
            }
        }
    } catch (const JsonError&) {
        // The parser's message could quote a token.
        CDebug::LogError("The stored login tokens are damaged");
        // Deleting the damaged text lets the next load start empty instead of failing again.
        CPlayerPrefsX::DeleteKey(KeyHere(LoginTokensKey));
    }
    return loaded;
}

} // namespace

std::string CAuthToken::SavedToken() {
    return CPlayerPrefsX::GetString(KeyHere(AuthTokenKey));
}

void CAuthToken::SetAuthToken(const CLoggedServicesDto& loggedServices, bool checkTokenValidity) {
    // The connection's token is saved in any case; the check below concerns the links only.
    CPlayerPrefsX::SetString(KeyHere(AuthTokenKey), loggedServices.AuthToken);

    CLoginTokens tokens = CLoginTokens::Load();
    std::vector<ELoginService> valid;
    for (const CLoggedServiceDto& service : loggedServices.Services) {
        // The comparison has to come before Set, which overwrites the token that it compares with.
        if (!checkTokenValidity || tokens.Confirms(service)) {
            tokens.Set({service.LoginToken, service.Service});
            valid.push_back(service.Service);
        }
    }
    // Links that the answer leaves out or that were not confirmed are forgotten. With GooglePlay
    // and FaceBook stored and only FaceBook in `valid`, GooglePlay goes.
    std::erase_if(tokens.Tokens, [&](const SToken& token) { return !Contains(valid, token.ServiceId); });
    CPlayerPrefsX::SetString(KeyHere(LoginTokensKey), ToJson(tokens));
}

void CAuthToken::ClearAuthToken() {
    // Only the current server's keys go, along with the shared legacy one. Tokens for other
    // servers remain.
    for (const std::string& key : {KeyHere(AuthTokenKey), KeyHere(LoginTokensKey), std::string(LegacyServiceKey)}) {
        CPlayerPrefsX::DeleteKey(key);
    }
}

bool CAuthToken::IsLoggedByService(ELoginService service) {
    return std::ranges::any_of(CLoginTokens::Load().Tokens,
                               [&](const SToken& token) { return token.ServiceId == service; });
}

bool CAuthToken::IsAuthorizedByAnyService() const {
    return std::ranges::any_of(CLoginTokens::Load().Tokens, [](const SToken& token) {
        // These two identify a device or a saved session, not an account with an identity
        // provider.
        return token.ServiceId != ELoginService::DeviceId && token.ServiceId != ELoginService::AuthToken;
    });
}

std::string CAuthToken::UserId() const {
    return Device::UniqueId();
}

// With GooglePlay linked first and FaceBook second the name is "_at_gp_fb"; with no links it is
// "_at_di".
std::string CAuthToken::GetServiceShortName() const {
    std::string linked;
    for (const SToken& token : CLoginTokens::Load().Tokens) {
        linked += CServiceBase::GetServiceShortName(token.ServiceId);
    }
    return CServiceBase::GetServiceShortName(Type()) +
           (linked.empty() ? CServiceBase::GetServiceShortName(ELoginService::DeviceId) : linked);
}

} // namespace tramvik
