/*
 * Reads, replaces and tidies up files through POSIX calls and `std::filesystem`. `Write` never
 * changes the target in place: it fills a marked neighbour and renames it over the target, so
 * readers find either the old or the new contents. A neighbour left behind by a crash is what
 * `DeleteUnfinished` looks for, by the same mark. Reading, listing and deleting report failure
 * through their result, whereas writing, setting aside and creating folders throw `FileError`.
 */
#include "platform/os/Files.h"

#include "platform/os/Paths.h"

#include <algorithm>
#include <cerrno>
#include <cstdio>
#include <cstdlib>
#include <fcntl.h>
#include <filesystem>
#include <sys/stat.h>
#include <unistd.h>

namespace tramvik {
namespace {

constexpr std::string_view UnfinishedMark = ".unfinished-";

[[noreturn]] void ThrowFileError(const std::string& path, int code) {
    throw FileError("Cannot write " + path + ": " + std::generic_category().message(code));
}

template <class Buffer> std::optional<Buffer> ReadWholeFile(const std::string& path) {
    const int file = open(path.c_str(), O_RDONLY | O_CLOEXEC);
    if (file < 0) {
        return std::nullopt;
    }
    // Files of /proc and /sys misreport their size, so read until the end instead of asking.
    Buffer contents;
    char chunk[16 * 1024];
    ssize_t count = 0;
    do {
        count = read(file, chunk, sizeof chunk);
        // An interrupted read returns -1 and is tried again; the `max` makes it add nothing to the
        // contents.
        contents.insert(contents.end(), chunk, chunk + std::max<ssize_t>(count, 0));
    } while (count > 0 || (count < 0 && errno == EINTR));
    close(file);
    // A count of 0 means the end was reached. After an error the partial contents are dropped, so
    // a caller never mistakes them for the file. An empty file gives an empty buffer, unlike a
    // missing one.
    return count == 0 ? std::optional(std::move(contents)) : std::nullopt;
}

bool WriteToDescriptor(int file, std::string_view contents) {
    while (!contents.empty()) {
        const ssize_t count = write(file, contents.data(), contents.size());
        if (count < 0 && errno != EINTR) {
            return false;
        }
        // `write` may take only a part: if 4 of 10 bytes go through, the next round offers the
        // other 6. An interrupted call removes nothing and is repeated.
        contents.remove_prefix(static_cast<size_t>(std::max<ssize_t>(count, 0)));
    }
    return fdatasync(file) == 0;
}

} // namespace

bool Files::Exists(const std::string& path) {
    std::error_code error;
    return std::filesystem::is_regular_file(path, error);
}

bool Files::FolderExists(const std::string& path) {
    std::error_code error;
    return std::filesystem::is_directory(path, error);
}

std::optional<std::string> Files::Read(const std::string& path) {
    return ReadWholeFile<std::string>(path);
}

std::optional<std::vector<uint8_t>> Files::ReadBytes(const std::string& path) {
    return ReadWholeFile<std::vector<uint8_t>>(path);
}

// Creates missing parent folders first. On failure the old file stays as it was, the unfinished
// one is removed and `FileError` is thrown.
void Files::Write(const std::string& path, std::string_view contents, FileAccess access) {
    if (const auto folder = std::filesystem::path(path).parent_path(); !folder.empty()) {
        CreateFolder(folder);
    }
    // It lies in the same folder, so the rename stays within one file system, where it is atomic.
    // `mkostemp` needs the six X at the very end and replaces them in the string itself.
    std::string aside = path + std::string(UnfinishedMark) + "XXXXXX";
    const int file = mkostemp(aside.data(), O_CLOEXEC);
    if (file < 0) {
        ThrowFileError(path, errno);
    }
    // The order matters. The file starts out readable by its owner alone, so the mode is set
    // before any contents arrive, and the data is synced before the rename, lest a power cut leave
    // the final name on incomplete contents. The chain stops at the first failure.
    const bool written = fchmod(file, access == FileAccess::OwnerOnly ? 0600 : 0644) == 0 &&
                         WriteToDescriptor(file, contents) && std::rename(aside.c_str(), path.c_str()) == 0;
    // Saved at once, because `close` and `unlink` may overwrite `errno`.
    const int code = errno;
    close(file);
    if (!written) {
        unlink(aside.c_str());
        ThrowFileError(path, code);
    }
}

void Files::WriteBytes(const std::string& path, std::span<const uint8_t> contents, FileAccess access) {
    Write(path, {reinterpret_cast<const char*>(contents.data()), contents.size()}, access);
}

// Must not run while a `Write` is under way in this folder, as it would delete that file too. A
// folder that is missing yields nothing to delete.
void Files::DeleteUnfinished(const std::string& folder) {
    // Collected first and deleted afterwards, since a directory that changes during the walk may
    // or may not show the changed entries.
    std::vector<std::filesystem::path> unfinished;
    std::error_code error;
    for (std::filesystem::recursive_directory_iterator entry(folder, error), end; !error && entry != end;
         entry.increment(error)) {
        if (entry->path().filename().string().find(UnfinishedMark) != std::string::npos) {
            unfinished.push_back(entry->path());
        }
    }
    for (const std::filesystem::path& file : unfinished) {
        Delete(file);
    }
}

std::string Files::SetAside(const std::string& path) {
    std::string kept;
    // Tries numbers until one is free, so earlier copies are kept: with ".damaged-1" and
    // ".damaged-2" present, the file becomes ".damaged-3". The test for an empty name lets the
    // first round run.
    for (int number = 1; kept.empty() || std::filesystem::exists(kept); ++number) {
        kept = path + ".damaged-" + std::to_string(number);
    }
    if (std::rename(path.c_str(), kept.c_str()) != 0) {
        ThrowFileError(kept, errno);
    }
    return kept;
}

void Files::CreateFolder(const std::string& path) {
    std::error_code error;
    // A folder that already exists is no error, so callers need not check beforehand.
    std::filesystem::create_directories(path, error);
    if (error) {
        ThrowFileError(path, error.value());
    }
}

std::vector<std::string> Files::List(const std::string& folder) {
    std::vector<std::string> names;
    std::error_code error;
    for (std::filesystem::directory_iterator entry(folder, error), end; !error && entry != end;
         entry.increment(error)) {
        names.push_back(entry->path().filename());
    }
    // The file system returns entries in no particular order; sorting makes the result repeatable.
    // Subfolders are listed as well, and a folder that cannot be read gives an empty list.
    std::sort(names.begin(), names.end());
    return names;
}

bool Files::Delete(const std::string& path) {
    // `unlink` does not remove folders, and a file that is already gone gives false.
    return unlink(path.c_str()) == 0;
}

bool Files::DeleteFolder(const std::string& path) {
    std::error_code error;
    // On an error `remove_all` returns the largest unsigned number, which would pass the
    // comparison with 0, so `error` is checked after it. The first test keeps a plain file from
    // being deleted here.
    return FolderExists(path) && std::filesystem::remove_all(path, error) > 0 && !error;
}

TemporaryFolder::TemporaryFolder() : path(std::filesystem::temp_directory_path() / "tramvik-XXXXXX") {
    // `mkdtemp` creates the folder for its owner alone and writes the chosen name into `path`, so
    // each object gets a folder of its own.
    if (!mkdtemp(path.data())) {
        ThrowFileError(path, errno);
    }
}

TemporaryFolder::~TemporaryFolder() {
    // Removes the folder with its contents. A failure is ignored, so files must not be expected to
    // outlast the object.
    Files::DeleteFolder(path);
}

std::string TemporaryFolder::Path(std::string_view relative) const {
    return Paths::Join(path, relative);
}

} // namespace tramvik
