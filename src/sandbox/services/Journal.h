#pragma once

#include "platform/base/OrderedMap.h"
#include "platform/json/JsonValue.h"

#include <mutex>
#include <string>
#include <vector>

namespace tramvik::sandbox {

/// A file of JSON lines in the data folder's "reports". When it is full it becomes NAME.old.jsonl, in place of the one
/// before, so the two never take more than twice the cap. Safe on any thread.
class CJournal {
public:
    static constexpr std::size_t DefaultCap = 1 << 20;

    explicit CJournal(const std::string& name, std::size_t capBytes = DefaultCap);

    /// Adds the "time". A line that cannot be written is lost without a word, since the log itself ends up here.
    void Append(JsonValue entry);
    /// Oldest first, earlier runs included.
    std::vector<JsonValue> Entries() const;
    static JsonValue ObjectOf(const OrderedMap<std::string, std::string>& values);

private:
    const std::string path;
    const std::string oldPath;
    const std::size_t cap;
    mutable std::mutex mutex;
};

} // namespace tramvik::sandbox
