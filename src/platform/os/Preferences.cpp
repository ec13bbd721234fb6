/*
 * Keeps typed values in a map that is filled from a text file on first use and written back when
 * something has changed. Getters and setters go through `OpenPreferences`, which loads the file;
 * setters mark the store as changed, and the hook at the end of the frame calls `Save`. The parser
 * takes a file whole or not at all, and a refused file is moved away before a later save could
 * replace it. Nothing here locks, so it all belongs on one thread.
 */
#include "platform/os/Preferences.h"

#include "platform/base/Format.h"
#include "platform/base/Log.h"
#include "platform/base/ProcessState.h"
#include "platform/os/Files.h"
#include "platform/os/Paths.h"
#include "platform/scene/FrameLoop.h"

#include <charconv>
#include <map>
#include <variant>

namespace tramvik {
namespace {

using PreferenceMap = std::map<std::string, std::variant<int, std::string>, std::less<>>;

// Between these two lines, each entry is a type letter and two fields of the form "length:bytes".
constexpr std::string_view PreferencesHeader = "tramvik preferences 1\n";
// A file that was cut short lacks this line and is refused, even if the entries it still has are
// whole.
constexpr std::string_view PreferencesFooter = "end\n";

struct PreferenceStore {
    std::string path;
    PreferenceMap values;
    bool changed = false;
};

// Empty until the first use and again after `Close`, so that the next use reads the file.
std::optional<PreferenceStore> preferenceStore;

const FrameHook savePreferences(FramePhase::FrameEnd, [] { Preferences::Save(); });
// Drops the values without saving, unlike `Close`.
const ResetHook resetPreferences([] { preferenceStore.reset(); });

// Leaves `text` alone when the prefix does not match, so that the caller can try another one.
bool TakePrefix(std::string_view& text, std::string_view prefix) {
    if (!text.starts_with(prefix)) {
        return false;
    }
    text.remove_prefix(prefix.size());
    return true;
}

// Takes the digits off the front of `text` and leaves what follows. It gives false when there is
// no number or when it does not fit the type.
template <class Number> bool TakeNumber(std::string_view& text, Number& number) {
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    text.remove_prefix(static_cast<size_t>(end - text.data()));
    return error == std::errc();
}

// Reads "5:music" as the field "music". As the length says where the field ends, its bytes may
// include spaces, colons and line breaks. The length is checked against what is left before
// anything is cut.
bool TakeField(std::string_view& text, std::string_view& field) {
    size_t length = 0;
    if (!TakeNumber(text, length) || !TakePrefix(text, ":") || length > text.size()) {
        return false;
    }
    field = text.substr(0, length);
    text.remove_prefix(length);
    return true;
}

// The entry "i 6:volume 2:80" with its line break becomes the int 80 under "volume". Each turn
// either consumes a whole entry or gives up, so the loop ends on bad input as well.
std::optional<PreferenceMap> ParsePreferences(std::string_view text) {
    if (!TakePrefix(text, PreferencesHeader)) {
        return std::nullopt;
    }
    PreferenceMap values;
    while (text != PreferencesFooter) {
        const bool isInt = TakePrefix(text, "i ");
        std::string_view key;
        std::string_view value;
        if (!(isInt || TakePrefix(text, "s ")) || !TakeField(text, key) || !TakePrefix(text, " ") ||
            !TakeField(text, value) || !TakePrefix(text, "\n")) {
            return std::nullopt;
        }
        // An int must fill its field: "12x" leaves "x" over and the whole file is refused. If a
        // key occurs twice, `emplace` keeps the first value.
        if (!isInt) {
            values.emplace(key, std::string(value));
        } else if (int number = 0; TakeNumber(value, number) && value.empty()) {
            values.emplace(key, number);
        } else {
            return std::nullopt;
        }
    }
    return values;
}

// The counterpart of `ParsePreferences`; a change to the format must be made in both. The map is
// sorted, so equal values give equal text.
std::string PrintPreferences(const PreferenceMap& values) {
    const auto field = [](const std::string& bytes) { return std::to_string(bytes.size()) + ':' + bytes; };
    std::string text(PreferencesHeader);
    for (const auto& [key, value] : values) {
        const int* number = std::get_if<int>(&value);
        text += number ? "i " : "s ";
        text += field(key) + ' ' + field(number ? std::to_string(*number) : std::get<std::string>(value)) + '\n';
    }
    return text.append(PreferencesFooter);
}

PreferenceStore& OpenPreferences() {
    if (preferenceStore) {
        return *preferenceStore;
    }
    // The store exists before the file is read, so a missing or refused file leaves an empty map
    // and the getters return their fallbacks. It starts unchanged, so loading alone causes no
    // write.
    auto& store = preferenceStore.emplace(PreferenceStore{Preferences::FilePath(), {}, false});
    if (Files::Exists(store.path)) {
        // A file that cannot be read counts as empty text, which lacks the header, so it is set
        // aside like a damaged one.
        if (auto values = ParsePreferences(Files::Read(store.path).value_or(""))) {
            store.values = std::move(*values);
        } else {
            Log::Warning(Format("The preferences cannot be read and are kept as {0}; using the defaults",
                                Files::SetAside(store.path)));
        }
    }
    return store;
}

// Gives null for a missing key and for a value of the other type. The pointer leads into the map,
// so use it before the entry is changed or the store is closed.
template <class T> const T* FindPreference(std::string_view key) {
    const auto& values = OpenPreferences().values;
    const auto found = values.find(key);
    return found == values.end() ? nullptr : std::get_if<T>(&found->second);
}

template <class T> void StorePreference(std::string_view key, T value) {
    // Storing the same value again must not cause a write at the end of the frame. A value of the
    // other type does not count as stored and is replaced.
    if (const T* stored = FindPreference<T>(key); stored && *stored == value) {
        return;
    }
    auto& store = OpenPreferences();
    store.values.insert_or_assign(std::string(key), std::move(value));
    store.changed = true;
}

} // namespace

std::string Preferences::GetString(std::string_view key, std::string_view fallback) {
    const auto* value = FindPreference<std::string>(key);
    return value ? *value : std::string(fallback);
}

int Preferences::GetInt(std::string_view key, int fallback) {
    const int* value = FindPreference<int>(key);
    return value ? *value : fallback;
}

void Preferences::SetString(std::string_view key, std::string_view value) {
    StorePreference(key, std::string(value));
}

void Preferences::SetInt(std::string_view key, int value) {
    StorePreference(key, value);
}

bool Preferences::HasKey(std::string_view key) {
    return OpenPreferences().values.contains(key);
}

void Preferences::DeleteKey(std::string_view key) {
    auto& store = OpenPreferences();
    // The `|=` keeps an earlier unsaved change pending when this key turns out not to exist.
    store.changed |= store.values.erase(std::string(key)) > 0;
}

void Preferences::DeleteAll() {
    auto& store = OpenPreferences();
    store.values.clear();
    store.changed = true;
}

bool Preferences::Save() {
    // The frame hook comes through here each frame, so the usual case costs two checks and does
    // not open the file.
    if (!preferenceStore || !preferenceStore->changed) {
        return true;
    }
    // Cleared even on failure, or a full disk would be tried and reported every frame. The next change tries again.
    preferenceStore->changed = false;
    try {
        Files::Write(preferenceStore->path, PrintPreferences(preferenceStore->values), FileAccess::OwnerOnly);
        return true;
    } catch (const FileError& error) {
        Log::Warning(Format("The preferences were not saved. {0}", error.what()));
        return false;
    }
}

void Preferences::Close() {
    Save();
    preferenceStore.reset();
}

std::string Preferences::FilePath() {
    return Paths::Data("preferences");
}

} // namespace tramvik
