/*
 * Compares the ciphers, the hash and the gzip code with fixed results made by other programs, then
 * feeds them bad input. The good cases run in both directions, so a fault shared by encoding and
 * decoding still shows against the stored bytes.
 */
#include "platform/base/Base64.h"
#include "platform/crypto/Ciphers.h"
#include "platform/crypto/Gzip.h"

#include <gtest/gtest.h>

namespace tramvik {
namespace {

// The expected bytes come from the `openssl enc`, `openssl dgst` and `gzip -n` programs.
constexpr std::string_view Plain = R"({"Hit":3,"Error":16})";
// Holds 32 characters; the tests cut prefixes of 16 and 24 from it for the shorter keys.
constexpr std::string_view Keys = "0123456789abcdefghijklmnopqrstuv";
constexpr std::string_view Iv = "fedcba9876543210";
constexpr std::string_view Zipped = "H4sIAAAAAAAAA6tW8sgsUbIy1lFyLSrKL1KyMjSrBQDJv2bhFAAAAA==";

TEST(Ciphers, AgreeWithOpenSsl) {
    const struct {
        std::size_t keyLength;
        Padding padding;
        const char* secret;
    } aes[] = {
        {16, Padding::Zeros, "Fvo/UnVzoLlufjUZGltu7y3QZEMN5//mIRM8Z9mVPJQ="},
        {16, Padding::Pkcs7, "Fvo/UnVzoLlufjUZGltu71xBDSmPPcz6rn8rnsklib8="},
        {24, Padding::Pkcs7, "01gnSBUqmPepP+17fyT1A7j7dMXfhpsBwyZkqHMyDBg="},
        {32, Padding::Pkcs7, "SslJNMjvkUxc77mYSlQyXQK8jF8TLWViRCbcQEBJoIU="},
    };
    // Plain has 20 bytes, so both paddings fill it up to 32. The two 16-byte rows agree in their
    // first block and differ in the second, where the padding sits. Decrypting has to strip it
    // again, zeros included.
    for (const auto& [keyLength, padding, secret] : aes) {
        EXPECT_EQ(ToBase64(EncryptAesCbc(Plain, Keys.substr(0, keyLength), Iv, padding)), secret);
        EXPECT_EQ(DecryptAesCbc(*FromBase64(secret), Keys.substr(0, keyLength), Iv, padding), Plain);
    }
    // Blocks of 8 bytes turn the 20 bytes into 24. A 16-byte key is the two-key form, which uses
    // its first 8 bytes again as the third part.
    for (const auto& [keyLength, secret] :
         {std::pair(16, "QthtnXG0y5Z+atHsxxkZiRW00CRWX1Up"), std::pair(24, "J5I7Xh/HS+R3VWmjnayzlPypOcC8+0Wb")}) {
        EXPECT_EQ(ToBase64(EncryptTripleDesEcb(Plain, Keys.substr(0, keyLength))), secret);
        EXPECT_EQ(DecryptTripleDesEcb(*FromBase64(secret), Keys.substr(0, keyLength)), Plain);
    }
    EXPECT_EQ(ToBase64(Sha256("abc")), "ungWv48Bz+pBQUDeXa4iI7ADYaOWF3qctBD/YfIAFa0=");
}

TEST(Ciphers, ZeroPaddingAddsNoBlockToAWholeOne) {
    EXPECT_EQ(EncryptAesCbc(std::string(32, 'a'), Keys, Iv, Padding::Zeros).size(), 32u);
    EXPECT_EQ(EncryptAesCbc(std::string(33, 'a'), Keys, Iv, Padding::Zeros).size(), 48u);
}

TEST(Ciphers, RefuseWrongLengthsAndKeys) {
    EXPECT_THROW(EncryptAesCbc(Plain, "short", Iv, Padding::Zeros), CipherError);
    EXPECT_THROW(EncryptAesCbc(Plain, Keys, "short", Padding::Zeros), CipherError);
    // Eleven bytes are no multiple of the 16-byte block.
    EXPECT_THROW(DecryptAesCbc("not a block", Keys, Iv, Padding::Zeros), CipherError);
    EXPECT_THROW(EncryptTripleDesEcb(Plain, Keys), CipherError);
    // The key has a valid length but is not the one used to encrypt, so the refusal comes from
    // what the decryption yields.
    EXPECT_THROW(DecryptTripleDesEcb(EncryptTripleDesEcb(Plain, Iv), Keys.substr(0, 16)), CipherError);
}

TEST(Gzip, AgreesWithTheGzipProgram) {
    const std::string stream = *FromBase64(Zipped);

    EXPECT_EQ(Gzip(Plain), stream);
    EXPECT_EQ(Gunzip(stream, Plain.size()), Plain);
    // Gzip streams may be joined end to end, and both members have to be unpacked.
    EXPECT_EQ(Gunzip(stream + stream, 100), std::string(Plain) + std::string(Plain));
}

TEST(Gzip, RefusesDamagedAndOverlongStreams) {
    std::string stream = *FromBase64(Zipped);

    // The limit is inclusive: 20 passes in the test above, 19 is too small.
    EXPECT_THROW(Gunzip(stream, Plain.size() - 1), GzipTooLongError);
    EXPECT_THROW(Gunzip(stream.substr(0, stream.size() - 1), 100), GzipError);
    EXPECT_THROW(Gunzip("", 100), GzipError);
    // The header takes 10 bytes here and the trailer the last 8 of 40, so byte 15 lies in the
    // compressed data.
    stream[15] ^= 1;
    EXPECT_THROW(Gunzip(stream, 100), GzipError);
}

} // namespace
} // namespace tramvik
