/*
 * Converts between bytes and Base64 text. Both directions shift their input into `pending` and
 * take out whole groups from the top, with `bits` counting those not yet used; older bits simply
 * fall off the upper end.
 */
#include "platform/base/Base64.h"

#include <array>
#include <cstdint>

namespace tramvik {
namespace {

constexpr std::string_view Base64Alphabet = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";

constexpr std::array<std::int8_t, 256> Base64Digits = [] {
    std::array<std::int8_t, 256> digits{};
    // -1 marks characters outside the alphabet.
    digits.fill(-1);
    for (std::size_t i = 0; i < Base64Alphabet.size(); ++i) {
        digits[Base64Alphabet[i]] = static_cast<std::int8_t>(i);
    }
    return digits;
}();

} // namespace

std::string ToBase64(std::string_view bytes) {
    std::string text;
    text.reserve((bytes.size() + 2) / 3 * 4);
    std::uint32_t pending = 0;
    int bits = 0;
    for (const unsigned char byte : bytes) {
        pending = pending << 8 | byte;
        for (bits += 8; bits >= 6; bits -= 6) {
            text += Base64Alphabet[pending >> (bits - 6) & 63];
        }
    }
    // Two or four bits remain, filled up with zeros on the right. The single byte "M" gives "T",
    // then its last two bits give "Q", and padding makes it "TQ==".
    if (bits > 0) {
        text += Base64Alphabet[pending << (6 - bits) & 63];
    }
    return text.append((4 - text.size() % 4) % 4, '=');
}

std::optional<std::string> FromBase64(std::string_view text) {
    std::string bytes;
    bytes.reserve(text.size() / 4 * 3);
    std::uint32_t pending = 0;
    int bits = 0;
    int padding = 0;
    for (const unsigned char c : text) {
        // A digit after padding matches no branch that accepts it, so the text is refused.
        if (Base64Digits[c] >= 0 && padding == 0) {
            pending = pending << 6 | Base64Digits[c];
            bits += 6;
            if (bits >= 8) {
                bits -= 8;
                bytes += static_cast<char>(pending >> bits);
            }
        } else if (c == '=' && padding < 2) {
            ++padding;
        } else if (c != ' ' && c != '\t' && c != '\r' && c != '\n') {
            return std::nullopt;
        }
    }
    // Each padding sign stands for two bits left over.
    return bits == 2 * padding ? std::optional(std::move(bytes)) : std::nullopt;
}

} // namespace tramvik
