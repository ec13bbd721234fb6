/*
 * Answers questions about the machine from Linux and POSIX sources: files under /sys, `uname`,
 * `sysconf`, environment variables and the list of network interfaces. Memory, free space, network
 * and locale first consult the shared `Overrides`, which a reset hook empties. The device id is
 * the one answer that is stored, in the data folder. Where a source fails, most methods fall back
 * to a plain default instead of throwing.
 */
#include "platform/os/Device.h"

#include "platform/base/DeviceClock.h"
#include "platform/base/Format.h"
#include "platform/base/Log.h"
#include "platform/base/ProcessState.h"
#include "platform/os/Files.h"
#include "platform/os/Paths.h"

#include <cstdlib>
#include <filesystem>
#include <fmt/core.h>
#include <ifaddrs.h>
#include <net/if.h>
#include <random>
#include <sys/utsname.h>
#include <unistd.h>

namespace tramvik {
namespace {

constexpr size_t DeviceIdLength = 32;

const ResetHook resetDeviceOverrides([] { Device::Overrides() = {}; });

// A missing or unreadable file counts as an empty line. Without a line break, `find` returns
// `npos` and the whole text is kept.
std::string FirstLineOfFile(const std::string& path) {
    const std::string text = Files::Read(path).value_or("");
    return text.substr(0, text.find('\n'));
}

utsname KernelNames() {
    // Zeroed first, so that the names are empty strings should `uname` fail.
    utsname names{};
    uname(&names);
    return names;
}

std::string DrawDeviceId() {
    std::random_device entropy;
    // Each draw is a 32-bit number padded to 8 hexadecimal digits, so four make the 32 that
    // `DeviceIdLength` demands. Without the padding, a small number would shorten the id and
    // `UniqueId` would reject it on the next read.
    return fmt::format("{:08x}{:08x}{:08x}{:08x}", entropy(), entropy(), entropy(), entropy());
}

} // namespace

std::string Device::UniqueId() {
    const std::string path = Paths::Data("device-id");
    // Only the length is checked, which is enough to turn down a missing, empty or truncated file;
    // a new id then replaces it.
    if (std::string stored = FirstLineOfFile(path); stored.size() == DeviceIdLength) {
        return stored;
    }
    try {
        const std::string id = DrawDeviceId();
        // The id signs the player in, so other users of the machine must not be able to read the
        // file.
        Files::Write(path, id + '\n', FileAccess::OwnerOnly);
        return id;
    } catch (const FileError& error) {
        Log::Warning(Format("The device id will last for this run only. {0}", error.what()));
        // Static, so that further calls that cannot write either return the same id instead of
        // drawing another.
        static const std::string idOfThisRun = DrawDeviceId();
        return idOfThisRun;
    }
}

std::string Device::Model() {
    const std::string product = FirstLineOfFile("/sys/class/dmi/id/product_name");
    return product.empty() ? fmt::format("PC ({})", KernelNames().machine) : product;
}

std::string Device::OperatingSystem() {
    const utsname names = KernelNames();
    return fmt::format("{} {} ({})", names.sysname, names.release, names.machine);
}

int Device::MemoryMb() {
    // The product is formed in `long` and shifted down to mebibytes before the cast to `int`:
    // 4194304 pages of 4096 bytes are 2^34 bytes, which gives 16384.
    return Overrides().memoryMb.value_or(static_cast<int>(sysconf(_SC_PHYS_PAGES) * sysconf(_SC_PAGESIZE) >> 20));
}

std::string Device::Locale() {
    if (Overrides().locale) {
        return *Overrides().locale;
    }
    // This is the POSIX order of precedence for messages, and an empty variable counts as unset.
    // The encoding and modifier are cut off, so "pt_BR.UTF-8" gives "pt_BR", while "C.UTF-8" gives
    // "C" and hence "en_US".
    for (const char* variable : {"LC_ALL", "LC_MESSAGES", "LANG"}) {
        if (const char* value = std::getenv(variable); value && *value) {
            const std::string_view setting = value;
            const std::string_view name = setting.substr(0, setting.find_first_of(".@"));
            return std::string(name == "C" || name == "POSIX" ? "en_US" : name);
        }
    }
    return "en_US";
}

int64_t Device::StandardUtcOffsetSeconds() {
    if (DeviceClock::IsFrozen()) {
        return DeviceClock::UtcOffset().TotalMilliseconds() / 1000;
    }
    tzset();
    // `tzset` fills `timezone` with the seconds west of UTC, without summer time, hence the minus
    // sign: one hour ahead of UTC is stored as -3600 and returned as 3600.
    return -timezone;
}

int64_t Device::FreeDiskBytes() {
    if (Overrides().freeDiskBytes) {
        return *Overrides().freeDiskBytes;
    }
    std::error_code error;
    auto folder = std::filesystem::absolute(Paths::Data(), error);
    // The data folder may not exist yet, so the search climbs to the nearest parent that does and
    // stops at the root. The path is made absolute first, because the parent of a bare relative
    // name is empty.
    while (folder.has_relative_path() && !Files::FolderExists(folder)) {
        folder = folder.parent_path();
    }
    const auto space = std::filesystem::space(folder, error);
    // `available` leaves out blocks reserved for privileged users, which `free` would include. A
    // failed query counts as no space.
    return error ? 0 : static_cast<int64_t>(space.available);
}

bool Device::HasNetwork() {
    if (Overrides().hasNetwork) {
        return *Overrides().hasNetwork;
    }
    ifaddrs* interfaces = nullptr;
    if (getifaddrs(&interfaces) != 0) {
        // Not being allowed to look says nothing about the network; a request will tell.
        return true;
    }
    bool isUp = false;
    for (const ifaddrs* entry = interfaces; entry; entry = entry->ifa_next) {
        isUp |= (entry->ifa_flags & IFF_UP) != 0;
    }
    freeifaddrs(interfaces);
    return isUp;
}

DeviceOverrides& Device::Overrides() {
    // Built on first use, so it is ready even if called while another file's statics are being
    // initialised.
    static DeviceOverrides overrides;
    return overrides;
}

} // namespace tramvik
