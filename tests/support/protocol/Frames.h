/*
 * Builds wire frames by hand and feeds bytes to a packet reader in pieces of a chosen size, so
 * that tests can check decoding without a socket.
 */
#pragma once

#include "protocol/codec/Crypt.h"
#include "protocol/codec/Packet.h"

namespace tramvik {

inline const SChannelKeys SampleKeys{"0123456789abcdef", "fedcba9876543210", "-tail", "0123456789abcdefghijklmn"};

inline std::string LittleEndian(int value) {
    return {static_cast<char>(value), static_cast<char>(value >> 8), static_cast<char>(value >> 16),
            static_cast<char>(value >> 24)};
}

/// A frame put together by hand, so that tests do not check the writer against itself.
inline std::string MakeFrame(EHit type, std::string_view payload, bool isCompressed = false) {
    // The 13 covers three 4-byte numbers and the compression byte: a payload of 5 bytes gives a
    // length of 18.
    return LittleEndian(static_cast<int>(payload.size()) + 13) + LittleEndian(1) + LittleEndian(ToUnderlying(type)) +
           static_cast<char>(isCompressed) + std::string(payload);
}

inline EErrorState ReceiveFrom(std::string_view stream, CInPacket& packet, std::size_t bytesPerRead = SIZE_MAX) {
    return packet.Receive([&](std::span<char> buffer) {
        // A drained stream reports Ok with 0 bytes.
        const std::size_t count = stream.copy(buffer.data(), std::min(buffer.size(), bytesPerRead));
        stream.remove_prefix(count);
        return SDataTransferResult{EErrorState::Ok, count};
    });
}

} // namespace tramvik
