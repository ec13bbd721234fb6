#pragma once

#include "platform/base/Exception.h"

#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace tramvik {

/// A file or folder could not be written.
class FileError : public Exception {
public:
    using Exception::Exception;
};

enum class FileAccess { Default, OwnerOnly };

/// Whole files and folders. Safe on any thread.
class Files {
public:
    static bool Exists(const std::string& path);
    static bool FolderExists(const std::string& path);

    /// Nothing when the file is missing or cannot be read.
    static std::optional<std::string> Read(const std::string& path);
    static std::optional<std::vector<uint8_t>> ReadBytes(const std::string& path);

    /// Writes beside the file and renames, so a crash leaves the old contents or the new, never a mixture. Makes
    /// missing folders. Throws `FileError`.
    static void Write(const std::string& path, std::string_view contents, FileAccess access = FileAccess::Default);
    static void WriteBytes(const std::string& path, std::span<const uint8_t> contents,
                           FileAccess access = FileAccess::Default);

    /// Deletes what a killed process left of its writes, in the folder and all below it. Nobody may be writing there.
    static void DeleteUnfinished(const std::string& folder);
    /// Renames a file that cannot be used, so that the next write does not destroy it. Gives its new path.
    static std::string SetAside(const std::string& path);

    /// Throws `FileError`.
    static void CreateFolder(const std::string& path);
    /// The names of a folder's entries, sorted; none for a missing folder.
    static std::vector<std::string> List(const std::string& folder);

    /// Both answer whether something was deleted.
    static bool Delete(const std::string& path);
    static bool DeleteFolder(const std::string& path);
};

/// A new empty folder that is deleted, with everything in it, when this object goes.
class TemporaryFolder {
public:
    TemporaryFolder();
    TemporaryFolder(const TemporaryFolder&) = delete;
    TemporaryFolder& operator=(const TemporaryFolder&) = delete;
    ~TemporaryFolder();

    std::string Path(std::string_view relative = {}) const;

private:
    std::string path;
};

} // namespace tramvik
