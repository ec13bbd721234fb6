/*
 * Keeps the process-wide values that new requests pick up, and the per-thread count that turns
 * this off. Getters and setters go through two helpers that hold one mutex just long enough to
 * copy or swap a field. Callers therefore get their own string or shared pointer, which stays
 * valid if another thread replaces the field. `CHitRequestBase` reads these values in its
 * constructor, but the token only in `LoadToken`.
 */
#include "protocol/hits/BaseRequestData.h"

#include "platform/base/ProcessState.h"
#include "protocol/values/ServerData.h"

#include <mutex>

namespace tramvik {
namespace {

struct SRequestData {
    std::string version;
    std::string token;
    std::shared_ptr<ITimeProvider> time;
    std::shared_ptr<IPlatformProvider> platform;
    std::shared_ptr<IErrorMessageProvider> errors;
};

std::mutex requestDataLock;
SRequestData requestData;
// A count rather than a flag, so scopes can nest: 0, 1, 2, then back to 1 is still active. Being
// per thread, it needs no lock.
thread_local int blankScopes = 0;

template <class T> T LoadRequestData(T SRequestData::* field) {
    const std::lock_guard lock(requestDataLock);
    // The copy is made before the lock is released.
    return requestData.*field;
}

template <class T> void StoreRequestData(T SRequestData::* field, T value) {
    const std::lock_guard lock(requestDataLock);
    // Swapping leaves the old value in the parameter, which outlives the lock. A replaced
    // provider's destructor thus runs unlocked and may call back here without deadlock.
    std::swap(requestData.*field, value);
}

const ResetHook resetRequestData([] { requestData = {}; });

} // namespace

std::int64_t CServerTimeProvider::GetTime() const {
    return CServerData::UnixTimestamp();
}

std::string CBaseRequestData::Version() {
    return LoadRequestData(&SRequestData::version);
}

void CBaseRequestData::SetVersion(std::string version) {
    StoreRequestData(&SRequestData::version, std::move(version));
}

std::string CBaseRequestData::Token() {
    return LoadRequestData(&SRequestData::token);
}

void CBaseRequestData::SetToken(std::string token) {
    StoreRequestData(&SRequestData::token, std::move(token));
}

std::shared_ptr<ITimeProvider> CBaseRequestData::TimeProvider() {
    std::shared_ptr<ITimeProvider> provider = LoadRequestData(&SRequestData::time);
    // Never null, so callers may use the result unchecked; setting a null provider restores this
    // fallback.
    return provider ? provider : std::make_shared<CServerTimeProvider>();
}

void CBaseRequestData::SetTimeProvider(std::shared_ptr<ITimeProvider> provider) {
    StoreRequestData(&SRequestData::time, std::move(provider));
}

std::shared_ptr<IPlatformProvider> CBaseRequestData::PlatformProvider() {
    // Null until one is set; callers must check.
    return LoadRequestData(&SRequestData::platform);
}

void CBaseRequestData::SetPlatformProvider(std::shared_ptr<IPlatformProvider> provider) {
    StoreRequestData(&SRequestData::platform, std::move(provider));
}

std::shared_ptr<IErrorMessageProvider> CBaseRequestData::ErrorProvider() {
    return LoadRequestData(&SRequestData::errors);
}

void CBaseRequestData::SetErrorsProvider(std::shared_ptr<IErrorMessageProvider> provider) {
    StoreRequestData(&SRequestData::errors, std::move(provider));
}

CBlankRequestScope::CBlankRequestScope() {
    ++blankScopes;
}

CBlankRequestScope::~CBlankRequestScope() {
    --blankScopes;
}

bool CBlankRequestScope::IsActive() {
    return blankScopes > 0;
}

} // namespace tramvik
