/*
 * Adds types that the platform's preferences are not asked to store directly: a bool becomes an
 * int of 0 or 1, and a 64-bit number becomes two ints under keys derived from its own. The string,
 * int and bool setters report failure by their result instead of an exception.
 */
#include "engine/settings/PlayerPrefsX.h"

#include "platform/os/Preferences.h"

namespace tramvik {

namespace {

struct SLongHalves {
    int lowBits;
    int highBits;
};

SLongHalves SplitLong(std::int64_t input) {
    // 5000000000 splits into a high half of 1 and a low half of 705032704, as 1 * 4294967296 +
    // 705032704 gives it back.
    return {static_cast<int>(input), static_cast<int>(input >> 32)};
}

std::string LowBitsKey(std::string_view key) {
    return std::string(key) + "_lowBits";
}

std::string HighBitsKey(std::string_view key) {
    return std::string(key) + "_highBits";
}

// Turns a standard exception from the store into false; the reason for the failure is dropped.
template <class Store> bool TryStore(Store store) {
    try {
        store();
        return true;
    } catch (const std::exception&) {
        return false;
    }
}

} // namespace

bool CPlayerPrefsX::SetString(std::string_view name, std::string_view text) {
    return TryStore([&] { Preferences::SetString(name, text); });
}

bool CPlayerPrefsX::SetInt(std::string_view name, int value) {
    return TryStore([&] { Preferences::SetInt(name, value); });
}

bool CPlayerPrefsX::SetBool(std::string_view name, bool value) {
    return SetInt(name, value ? 1 : 0);
}

std::string CPlayerPrefsX::GetString(std::string_view name, std::string_view defaultValue) {
    return Preferences::GetString(name, defaultValue);
}

int CPlayerPrefsX::GetInt(std::string_view name, int defaultValue) {
    return Preferences::GetInt(name, defaultValue);
}

bool CPlayerPrefsX::GetBool(std::string_view name, bool defaultValue) {
    // Any stored number other than 1 reads as false, 2 included.
    return GetInt(name, defaultValue ? 1 : 0) == 1;
}

void CPlayerPrefsX::SetLong(std::string_view key, std::int64_t value) {
    const auto [lowBits, highBits] = SplitLong(value);
    // Goes to the preferences directly, so a failure here reaches the caller as an exception.
    Preferences::SetInt(LowBitsKey(key), lowBits);
    Preferences::SetInt(HighBitsKey(key), highBits);
}

std::int64_t CPlayerPrefsX::GetLong(std::string_view key, std::int64_t defaultValue) {
    // The default is split too, so that with neither half stored the two defaults join into the
    // full number again.
    const auto [lowDefault, highDefault] = SplitLong(defaultValue);
    // The step through 32 unsigned bits stops the sign from spreading: a low half of -1 would
    // otherwise fill the upper 32 bits with ones and drown the high half.
    const std::uint64_t low = static_cast<std::uint32_t>(GetInt(LowBitsKey(key), lowDefault));
    const std::uint64_t high = static_cast<std::uint32_t>(GetInt(HighBitsKey(key), highDefault));
    return static_cast<std::int64_t>(high << 32 | low);
}

void CPlayerPrefsX::DeleteLong(std::string_view key) {
    // The suffixes must match those of `LowBitsKey` and `HighBitsKey`, or the halves would stay
    // behind.
    DeleteKey(std::string(key) + "_lowBits");
    DeleteKey(std::string(key) + "_highBits");
}

bool CPlayerPrefsX::HasKey(std::string_view key) {
    return Preferences::HasKey(key);
}

void CPlayerPrefsX::DeleteKey(std::string_view key) {
    Preferences::DeleteKey(key);
}

void CPlayerPrefsX::DeleteAll() {
    Preferences::DeleteAll();
}

} // namespace tramvik
