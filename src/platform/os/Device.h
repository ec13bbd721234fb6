#pragma once

#include <cstdint>
#include <optional>
#include <string>

namespace tramvik {

/// Answers that replace the machine's own, to try the game on a full disk, offline or on a weak phone.
struct DeviceOverrides {
    std::optional<int> memoryMb;
    std::optional<int64_t> freeDiskBytes;
    std::optional<bool> hasNetwork;
    std::optional<std::string> locale;
};

/// Facts about the machine that the game runs on.
class Device {
public:
    /// 32 hexadecimal digits, drawn once for a data folder and kept there. It signs the player in: keep it out of logs.
    static std::string UniqueId();
    static std::string Model();
    static std::string OperatingSystem();
    static int MemoryMb();

    /// Such as "pt_BR"; "en_US" when the user has chosen none.
    static std::string Locale();

    /// How far the time zone is ahead of UTC, leaving summer time aside.
    static int64_t StandardUtcOffsetSeconds();

    /// What the application may still write on the disk of its data folder.
    static int64_t FreeDiskBytes();
    /// Whether a network interface is up. Loopback counts, since a server may run on this machine.
    static bool HasNetwork();

    static DeviceOverrides& Overrides();
};

} // namespace tramvik
