/*
 * Implements both ends of a channel that uses a different cipher in each direction: AES-CBC for
 * requests, Triple-DES for answers. Each end's `GetDecrypted` undoes the other end's `GetCrypted`,
 * so a change to a cipher, padding or suffix has to be made in both classes.
 */
#include "protocol/codec/Crypt.h"

#include "platform/base/Base64.h"
#include "platform/base/Utf8.h"
#include "platform/crypto/Ciphers.h"

namespace tramvik {
namespace {

// Counts UTF-16 units, not bytes, so the two differ when `r1` holds characters outside ASCII. Both
// ends call this for the filler and so agree on its length.
std::size_t FillerLength(const SChannelKeys& keys) {
    return static_cast<std::size_t>(Utf16Length(keys.r1));
}

std::string CipherBytesOf(std::string_view text, std::size_t suffixLength) {
    std::optional<std::string> bytes;
    // Without this test a text shorter than the suffix would make the subtraction wrap round.
    if (text.size() >= suffixLength) {
        bytes = FromBase64(text.substr(0, text.size() - suffixLength));
    }
    if (!bytes) {
        throw CipherError("The enciphered text is not Base64 and a suffix.");
    }
    return *std::move(bytes);
}

} // namespace

std::string CClientCrypt::GetCrypted(std::string_view text) const {
    return ToBase64(EncryptAesCbc(text, keys.r1, keys.r2, Padding::Zeros)) + keys.r3;
}

std::string CClientCrypt::GetDecrypted(std::string_view text) const {
    return DecryptTripleDesEcb(CipherBytesOf(text, FillerLength(keys)), keys.r4);
}

std::string CServerCrypt::GetCrypted(std::string_view text) const {
    const std::size_t length = FillerLength(keys);
    // Base64 is longer than its input, so there is always enough to cut: 16 random bytes give 24
    // characters, of which 16 are kept.
    return ToBase64(EncryptTripleDesEcb(text, keys.r4)) + ToBase64(SecureRandomBytes(length)).substr(0, length);
}

std::string CServerCrypt::GetDecrypted(std::string_view text) const {
    if (!text.ends_with(keys.r3)) {
        throw CipherError("The enciphered text lacks its suffix.");
    }
    return DecryptAesCbc(CipherBytesOf(text, keys.r3.size()), keys.r1, keys.r2, Padding::Zeros);
}

} // namespace tramvik
