/*
 * Works out where data, cache and assets live, and checks names that are to become paths. The data
 * and cache folders are looked up anew on each call, so a changed home takes effect at once, while
 * the assets folder is found once and remembered.
 */
#include "platform/os/Paths.h"

#include <cstdlib>
#include <filesystem>
#include <mutex>

namespace tramvik {
namespace {

std::mutex homeMutex;
std::string chosenHome;

std::string EnvironmentPath(const char* variable) {
    const char* value = std::getenv(variable);
    return value ? value : "";
}

// The first that is set wins: the chosen home, `TRAMVIK_HOME`, the XDG variable, then the default
// below `HOME`. With `HOME` as "/home/me" and nothing else set, data goes to
// "/home/me/.local/share/tramvik".
std::string UserFolder(const char* homeSubfolder, const char* xdgVariable, const char* xdgDefault) {
    {
        const std::lock_guard lock(homeMutex);
        if (!chosenHome.empty()) {
            return Paths::Join(chosenHome, homeSubfolder);
        }
    }
    if (const std::string home = EnvironmentPath("TRAMVIK_HOME"); !home.empty()) {
        return Paths::Join(home, homeSubfolder);
    }
    // The XDG rules say that a relative path in these variables is to be ignored.
    const std::string base = EnvironmentPath(xdgVariable);
    return Paths::Join(base.starts_with('/') ? base : Paths::Join(EnvironmentPath("HOME"), xdgDefault), "tramvik");
}

std::string FindAssetsFolder() {
    if (std::string chosen = EnvironmentPath("TRAMVIK_ASSETS"); !chosen.empty()) {
        return chosen;
    }
    std::error_code error;
    auto folder = std::filesystem::read_symlink("/proc/self/exe", error).parent_path();
    // For "/opt/game/bin/run" this tries "/opt/game/bin/assets", "/opt/game/assets" and
    // "/opt/assets", then stops at the root. If the link cannot be read, the path is empty and the
    // loop is skipped.
    for (; folder.has_relative_path(); folder = folder.parent_path()) {
        if (std::filesystem::is_directory(folder / "assets", error)) {
            return folder / "assets";
        }
    }
    return "assets";
}

} // namespace

std::string Paths::Data(std::string_view relative) {
    return Join(UserFolder("data", "XDG_DATA_HOME", ".local/share"), relative);
}

std::string Paths::Cache(std::string_view relative) {
    return Join(UserFolder("cache", "XDG_CACHE_HOME", ".cache"), relative);
}

std::string Paths::Assets(std::string_view relative) {
    static const std::string folder = FindAssetsFolder();
    return Join(folder, relative);
}

void Paths::SetHome(std::string folder) {
    const std::lock_guard lock(homeMutex);
    chosenHome = std::move(folder);
}

// Adds a slash only between two non-empty parts that lack one: "a" and "b" give "a/b", while "a"
// and "" give "a".
std::string Paths::Join(std::string_view folder, std::string_view relative) {
    std::string path(folder);
    if (!path.empty() && !relative.empty() && !path.ends_with('/')) {
        path += '/';
    }
    return path.append(relative);
}

bool Paths::IsPlainName(std::string_view name) {
    // The length is given because the text contains a zero byte, at which it would otherwise end.
    constexpr std::string_view Forbidden("/\\\0", 3);
    return !name.empty() && name != "." && name != ".." && name.find_first_of(Forbidden) == std::string_view::npos;
}

// Checks the piece before each slash, then the rest. "a/../b" fails at its second piece; "/a",
// "a//b" and "a/" fail because they contain an empty one.
bool Paths::StaysInside(std::string_view relative) {
    for (auto slash = relative.find('/'); slash != std::string_view::npos; slash = relative.find('/')) {
        if (!IsPlainName(relative.substr(0, slash))) {
            return false;
        }
        relative.remove_prefix(slash + 1);
    }
    return IsPlainName(relative);
}

} // namespace tramvik
