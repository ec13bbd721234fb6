#pragma once

#include <string>
#include <string_view>

namespace tramvik {

/// Small values under text keys, kept between runs in an owner-only file of the data folder. Changes are saved at the
/// end of the frame. A key holds one value: asking for it as another type gives the default. Main thread only.
class Preferences {
public:
    static std::string GetString(std::string_view key, std::string_view fallback = {});
    static int GetInt(std::string_view key, int fallback = 0);
    static void SetString(std::string_view key, std::string_view value);
    static void SetInt(std::string_view key, int value);

    static bool HasKey(std::string_view key);
    static void DeleteKey(std::string_view key);
    static void DeleteAll();

    /// Writes pending changes now. A failure is logged as a warning and gives false.
    static bool Save();
    /// Saves, then forgets what is in memory, so that the next use reads the file again.
    static void Close();

    static std::string FilePath();
};

} // namespace tramvik
