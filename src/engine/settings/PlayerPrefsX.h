#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace tramvik {

/// The preference store: texts, integers, booleans and 64-bit integers under text keys.
class CPlayerPrefsX {
public:
    /// False when the store refuses.
    static bool SetString(std::string_view name, std::string_view text);
    static bool SetInt(std::string_view name, int value);
    static bool SetBool(std::string_view name, bool value);
    static std::string GetString(std::string_view name, std::string_view defaultValue = {});
    static int GetInt(std::string_view name, int defaultValue = 0);
    static bool GetBool(std::string_view name, bool defaultValue = false);

    /// Stored as two integers under "<key>_lowBits" and "<key>_highBits"; `HasKey` and `DeleteKey` take those keys.
    static void SetLong(std::string_view key, std::int64_t value);
    static std::int64_t GetLong(std::string_view key, std::int64_t defaultValue = 0);

    static void DeleteLong(std::string_view key);

    static bool HasKey(std::string_view key);
    static void DeleteKey(std::string_view key);
    static void DeleteAll();
};

} // namespace tramvik
