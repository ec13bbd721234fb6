#pragma once

#include "platform/base/Exception.h"

#include <string>
#include <string_view>

// Bytes travel in strings. Every function here is safe on any thread.

namespace tramvik {

/// A key or vector has the wrong length, or the bytes were not enciphered with them.
class CipherError : public Exception {
public:
    using Exception::Exception;
};

enum class Padding {
    /// Zero bytes up to the next block boundary. Deciphering strips all trailing zeros, so it suits only text.
    Zeros,
    Pkcs7
};

constexpr std::size_t AesBlockSize = 16;

/// The key has 16, 24 or 32 bytes, the vector 16.
std::string EncryptAesCbc(std::string_view plain, std::string_view key, std::string_view iv, Padding padding);
std::string DecryptAesCbc(std::string_view secret, std::string_view key, std::string_view iv, Padding padding);

/// The key has 16 or 24 bytes; the padding is PKCS #7. Weak: only for peers that speak nothing else.
std::string EncryptTripleDesEcb(std::string_view plain, std::string_view key);
std::string DecryptTripleDesEcb(std::string_view secret, std::string_view key);

/// Unpredictable bytes for keys, vectors and tokens. Tests cannot seed them.
std::string SecureRandomBytes(std::size_t count);

/// The 32 bytes of the digest.
std::string Sha256(std::string_view bytes);

} // namespace tramvik
