#pragma once

#include <string>
#include <string_view>

namespace tramvik {

/// Where the application keeps its files. The folders need not exist yet: writing a file makes them.
class Paths {
public:
    /// What must survive, such as settings and preferences: `$XDG_DATA_HOME/tramvik`.
    static std::string Data(std::string_view relative = {});
    /// What can be fetched again: `$XDG_CACHE_HOME/tramvik`.
    static std::string Cache(std::string_view relative = {});
    /// The read-only files shipped with the application: `$TRAMVIK_ASSETS`, or the nearest "assets" folder above the
    /// executable.
    static std::string Assets(std::string_view relative = {});

    /// Keeps data and cache under one folder, as `$TRAMVIK_HOME` does. An empty path brings the defaults back.
    static void SetHome(std::string folder);

    static std::string Join(std::string_view folder, std::string_view relative);
    /// True for one path element that stays inside its folder: not empty, no separator, not "." or "..".
    static bool IsPlainName(std::string_view name);
    /// True for a relative path made of plain names only.
    static bool StaysInside(std::string_view relative);
};

} // namespace tramvik
