/*
 * Wraps OpenSSL's ciphers, random generator and SHA-256 in functions that take and return byte
 * strings. Each cipher function first picks the algorithm from the key length, which also rejects
 * wrong lengths, and then hands over to `RunCipher`, which does the work in either direction. PKCS
 * #7 padding is left to OpenSSL, while zero padding is added and stripped here, around that call.
 * Failures surface as `CipherError`.
 */
#include "platform/crypto/Ciphers.h"

#include <memory>
#include <openssl/evp.h>
#include <openssl/rand.h>
#include <openssl/sha.h>

namespace tramvik {
namespace {

enum class CipherDirection { Decrypt, Encrypt };

const unsigned char* CipherInput(std::string_view bytes) {
    return reinterpret_cast<const unsigned char*>(bytes.data());
}

unsigned char* CipherOutput(std::string& bytes) {
    return reinterpret_cast<unsigned char*>(bytes.data());
}

// OpenSSL gets bare pointers and reads as many bytes as the cipher needs, so the lengths must be
// checked before it sees them.
const EVP_CIPHER* AesCbcFor(std::string_view key, std::string_view iv) {
    if (iv.size() != AesBlockSize) {
        throw CipherError("An AES initialisation vector has 16 bytes.");
    }
    switch (key.size()) {
    case 16:
        return EVP_aes_128_cbc();
    case 24:
        return EVP_aes_192_cbc();
    case 32:
        return EVP_aes_256_cbc();
    default:
        throw CipherError("An AES key has 16, 24 or 32 bytes.");
    }
}

const EVP_CIPHER* TripleDesEcbFor(std::string_view key) {
    if (key.size() != 16 && key.size() != 24) {
        throw CipherError("A Triple-DES key has 16 or 24 bytes.");
    }
    // With 16 bytes the first 8 serve again as the third DES key.
    return key.size() == 16 ? EVP_des_ede_ecb() : EVP_des_ede3_ecb();
}

std::string RunCipher(const EVP_CIPHER* cipher, CipherDirection direction, std::string_view input, std::string_view key,
                      std::string_view iv, Padding padding) {
    const std::unique_ptr<EVP_CIPHER_CTX, void (*)(EVP_CIPHER_CTX*)> context(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
    // Padding can add up to one block to the input, so the buffer has room for it and is cut to
    // the real length at the end.
    std::string output(input.size() + EVP_MAX_BLOCK_LENGTH, '\0');
    int bodyLength = 0;
    int tailLength = 0;
    // The steps run in order and stop at the first failure. The size check comes before the cast
    // of the input length to int further down.
    const bool succeeded = context && output.size() <= INT_MAX &&
                           EVP_CipherInit_ex(context.get(), cipher, nullptr, CipherInput(key), CipherInput(iv),
                                             direction == CipherDirection::Encrypt) &&
                           EVP_CIPHER_CTX_set_padding(context.get(), padding == Padding::Pkcs7) &&
                           EVP_CipherUpdate(context.get(), CipherOutput(output), &bodyLength, CipherInput(input),
                                            static_cast<int>(input.size())) &&
                           EVP_CipherFinal_ex(context.get(), CipherOutput(output) + bodyLength, &tailLength);
    // When deciphering, the final step fails if the length is not a whole number of blocks, or if
    // the PKCS #7 padding does not check out.
    if (!succeeded) {
        throw CipherError("The cipher failed: the data is damaged or the key is wrong.");
    }
    output.resize(static_cast<std::size_t>(bodyLength + tailLength));
    return output;
}

} // namespace

std::string EncryptAesCbc(std::string_view plain, std::string_view key, std::string_view iv, Padding padding) {
    std::string padded(plain);
    if (padding == Padding::Zeros) {
        // Rounds up to whole blocks, since OpenSSL adds no padding in this mode: 20 bytes become
        // (20 + 15) / 16 * 16 = 32, while 16 and 0 stay as they are.
        padded.resize((plain.size() + AesBlockSize - 1) / AesBlockSize * AesBlockSize);
    }
    return RunCipher(AesCbcFor(key, iv), CipherDirection::Encrypt, padded, key, iv, padding);
}

std::string DecryptAesCbc(std::string_view secret, std::string_view key, std::string_view iv, Padding padding) {
    std::string plain = RunCipher(AesCbcFor(key, iv), CipherDirection::Decrypt, secret, key, iv, padding);
    if (padding == Padding::Zeros) {
        // If there are only zeros, the search returns `npos`, which wraps to 0 when 1 is added, so
        // everything is erased.
        plain.erase(plain.find_last_not_of('\0') + 1);
    }
    return plain;
}

std::string EncryptTripleDesEcb(std::string_view plain, std::string_view key) {
    // ECB uses no initialisation vector, so an empty one is passed.
    return RunCipher(TripleDesEcbFor(key), CipherDirection::Encrypt, plain, key, {}, Padding::Pkcs7);
}

std::string DecryptTripleDesEcb(std::string_view secret, std::string_view key) {
    return RunCipher(TripleDesEcbFor(key), CipherDirection::Decrypt, secret, key, {}, Padding::Pkcs7);
}

std::string SecureRandomBytes(std::size_t count) {
    std::string bytes(count, '\0');
    // Any result but 1 is a failure, and throwing keeps the zero-filled buffer from passing for
    // random bytes.
    if (RAND_bytes(CipherOutput(bytes), static_cast<int>(count)) != 1) {
        throw CipherError("The system has no randomness to give.");
    }
    return bytes;
}

std::string Sha256(std::string_view bytes) {
    std::string digest(SHA256_DIGEST_LENGTH, '\0');
    SHA256(CipherInput(bytes), bytes.size(), CipherOutput(digest));
    return digest;
}

} // namespace tramvik
