/*
 * Keeps a log as one JSON object per line, split over a current file and an older one. `Append`
 * stamps, measures and writes under the lock, while `Entries` reads both files under the same
 * lock, so it can't meet a rename halfway.
 */
#include "sandbox/services/Journal.h"

#include "platform/base/DeviceClock.h"
#include "platform/base/Strings.h"
#include "platform/os/Files.h"
#include "platform/os/Paths.h"

#include <filesystem>
#include <fstream>

namespace tramvik::sandbox {

CJournal::CJournal(const std::string& name, std::size_t capBytes)
    : path(Paths::Data("reports/" + name + ".jsonl")), oldPath(Paths::Data("reports/" + name + ".old.jsonl")),
      cap(capBytes) {}

void CJournal::Append(JsonValue entry) {
    entry.Set("time", DeviceClock::UtcNow().UnixSeconds());
    const std::string line = entry.ToString() + '\n';
    // Such a line would not fit even an empty file, so it goes before it can cause a rename.
    if (line.size() > cap) {
        return;
    }

    const std::scoped_lock lock(mutex);
    std::error_code error;
    const std::uintmax_t size = std::filesystem::file_size(path, error);
    // No size usually means no file yet. Making the folder also resets `error`, even if the folder
    // was there, which lets the write below go ahead.
    if (error) {
        std::filesystem::create_directories(std::filesystem::path(path).parent_path(), error);
    } else if (size + line.size() > cap) {
        std::filesystem::rename(path, oldPath, error);
    }
    if (!error) {
        std::ofstream(path, std::ios::app | std::ios::binary) << line;
    }
}

std::vector<JsonValue> CJournal::Entries() const {
    const std::scoped_lock lock(mutex);
    const std::string lines = Files::Read(oldPath).value_or("") + Files::Read(path).value_or("");
    std::vector<JsonValue> entries;
    for (const std::string_view line : SplitViews(lines, '\n')) {
        // Lines that do not parse are skipped, so one bad line does not cost the rest.
        if (std::optional<JsonValue> entry = JsonValue::TryParse(line)) {
            entries.push_back(std::move(*entry));
        }
    }
    return entries;
}

JsonValue CJournal::ObjectOf(const OrderedMap<std::string, std::string>& values) {
    JsonValue object = JsonValue::Object();
    for (const auto& [key, value] : values) {
        object.Set(key, value);
    }
    return object;
}

} // namespace tramvik::sandbox
