/*
 * Formats two random 64-bit draws as a version 4 GUID: the digit 4 is fixed, and 0x8000 over a
 * 14-bit value sets the variant.
 */
#include "platform/base/Guid.h"

#include "platform/base/Random.h"

#include <fmt/core.h>

namespace tramvik {

std::string NewGuid() {
    const std::uint64_t high = SharedRandom::Bits();
    const std::uint64_t low = SharedRandom::Bits();
    return fmt::format("{:08x}-{:04x}-4{:03x}-{:04x}-{:012x}", high >> 32, high >> 16 & 0xFFFF, high & 0xFFF,
                       0x8000 | low >> 50, low & 0xFFFF'FFFF'FFFF);
}

} // namespace tramvik
