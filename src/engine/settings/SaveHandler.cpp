/*
 * Writes a JSON text to an enciphered file in the data folder and reads it back. Saving draws a
 * fresh IV, enciphers the text with AES-CBC, and puts three length and version fields in front.
 * Loading first compares the stated length with the real one, then decodes, deciphers and hands
 * the JSON to the caller's function. The byte offsets below are shared by both directions, so a
 * change to the layout has to be made in both.
 */
#include "engine/settings/SaveHandler.h"

#include "engine/settings/KLC.h"
#include "platform/base/Base64.h"
#include "platform/base/Format.h"
#include "platform/base/Log.h"
#include "platform/crypto/Ciphers.h"
#include "platform/os/Files.h"
#include "platform/os/Paths.h"

namespace tramvik {

namespace {

// A file is three little-endian integers (its own length, the version, the length of the IV text), then the IV and the
// ciphertext, both in Base64.
constexpr size_t FileLengthIndex = 0;
constexpr size_t VersionIndex = 4;
constexpr size_t IvLengthIndex = 8;
constexpr size_t IvIndex = 12;
constexpr size_t FieldSize = 4;
constexpr size_t SettingsKeySize = 32;

void AppendField(std::string& bytes, size_t value) {
    for (size_t i = 0; i < FieldSize; ++i) {
        // Lowest byte first: 300 is stored as 44, 1, 0, 0.
        bytes.push_back(static_cast<char>(value >> 8 * i));
    }
}

std::optional<std::uint32_t> ReadField(std::string_view bytes, size_t index) {
    if (bytes.size() < index + FieldSize) {
        return std::nullopt;
    }
    std::uint32_t value = 0;
    for (size_t i = 0; i < FieldSize; ++i) {
        // The step through an unsigned byte keeps a char above 127 from spreading its sign bit
        // over the higher bytes.
        value |= std::uint32_t{static_cast<std::uint8_t>(bytes[index + i])} << 8 * i;
    }
    return value;
}

std::string SettingsKey() {
    std::string key = KLC::Instance().R1();
    // The cipher gets exactly 32 bytes: longer text is cut and shorter text is filled with zero
    // bytes.
    key.resize(SettingsKeySize);
    return key;
}

std::string PrepareDataToSave(std::string_view json, int version) {
    const std::string iv = SecureRandomBytes(AesBlockSize);
    const std::string ivText = ToBase64(iv);
    const std::string encryptedText = ToBase64(EncryptAesCbc(json, SettingsKey(), iv, Padding::Pkcs7));

    std::string bytes;
    // Ten bytes of JSON are padded to 16, which is 24 characters in Base64; with 24 for the IV the
    // total is 12 + 24 + 24 = 60.
    AppendField(bytes, IvIndex + ivText.size() + encryptedText.size());
    AppendField(bytes, static_cast<std::uint32_t>(version));
    AppendField(bytes, ivText.size());
    return bytes + ivText + encryptedText;
}

std::string ParseFileContents(std::string_view bytes) {
    const auto ivLength = ReadField(bytes, IvLengthIndex);
    // A readable third field means at least 12 bytes, so the subtraction cannot wrap below zero.
    if (!ivLength || *ivLength > bytes.size() - IvIndex) {
        throw Exception("The IV does not fit in the file");
    }
    const auto iv = FromBase64(bytes.substr(IvIndex, *ivLength));
    const auto encrypted = FromBase64(bytes.substr(IvIndex + *ivLength));
    if (!iv || !encrypted) {
        throw Exception("The contents are not Base64");
    }
    return DecryptAesCbc(*encrypted, SettingsKey(), *iv, Padding::Pkcs7);
}

/// Empty when it is missing or cannot be read.
std::string ReadSettingsFile(std::string_view filePath) {
    const std::string path = CSaveHandler::FullFilePath(filePath);
    const auto bytes = Files::Read(path);
    // A missing file is an ordinary first start and stays silent; only one that exists but cannot
    // be read is logged.
    if (!bytes && Files::Exists(path)) {
        Log::Error("Cannot read " + path);
    }
    return bytes.value_or("");
}

bool HasItsStatedLength(std::string_view bytes) {
    // An absent field equals no number, so an empty or very short file fails here too.
    return ReadField(bytes, FileLengthIndex) == bytes.size();
}

} // namespace

std::optional<int> CSaveHandler::GetFileVersion(std::string_view filePath) {
    return ReadField(ReadSettingsFile(filePath), VersionIndex);
}

bool CSaveHandler::IsFileValid(std::string_view filePath) {
    return HasItsStatedLength(ReadSettingsFile(filePath));
}

void CSaveHandler::Delete(std::string_view filePath) {
    Files::Delete(FullFilePath(filePath));
}

std::string CSaveHandler::FullFilePath(std::string_view filePath) {
    return Paths::Data(filePath);
}

void CSaveHandler::SaveJson(FunctionRef<std::string()> serialise, std::string_view filePath, int version) {
    const bool saved = RunGuarded(
        [&] { Files::Write(FullFilePath(filePath), PrepareDataToSave(serialise(), version), FileAccess::OwnerOnly); });
    if (!saved) {
        Log::Error(Format("{0} was not saved", filePath));
    }
}

void CSaveHandler::LoadJson(std::string_view filePath, FunctionRef<void(std::string_view)> deserialise) {
    const std::string bytes = ReadSettingsFile(filePath);
    // The callback is not run for a missing or cut-off file, which leaves the result of TryLoad
    // empty.
    if (!HasItsStatedLength(bytes)) {
        return;
    }
    try {
        deserialise(ParseFileContents(bytes));
    } catch (const std::exception& error) {
        Log::Error(Format("Failed to load {0} from file: {1}", filePath, error.what()));
    }
}

} // namespace tramvik
