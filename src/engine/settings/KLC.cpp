/*
 * Loads the key texts from their file or makes new ones. A file that is missing leads straight to
 * `Generate`; one that fails `TryLoad` is first moved aside.
 */
#include "engine/settings/KLC.h"

#include "platform/base/Base64.h"
#include "platform/base/Log.h"
#include "platform/crypto/Ciphers.h"
#include "platform/json/Json.h"
#include "platform/os/Files.h"
#include "platform/os/Paths.h"

namespace tramvik {

namespace {

std::string RandomKeyText(size_t length) {
    // Base64 text is longer than its bytes, so the cut always has enough: 16 bytes give 24
    // characters, of which 16 stay.
    return ToBase64(SecureRandomBytes(length)).substr(0, length);
}

} // namespace

KLC::KLC() {
    const bool isStored = Files::Exists(FilePath());
    if (isStored && TryLoad()) {
        return;
    }
    if (isStored) {
        // Has to come before `Generate`, which writes to the same path.
        const std::string kept = Files::SetAside(FilePath());
        Log::Warning("The key file cannot be read and is kept as " + kept + "; the keys and the settings start afresh");
    }
    Generate();
}

bool KLC::TryLoad() {
    // The messages of these exceptions might quote a key.
    try {
        FillFromJson(Files::Read(FilePath()).value_or(""), *this);
        // Trial runs, made only for the exceptions that unusable keys raise; the results are
        // dropped.
        EncryptAesCbc("", r1, r2, Padding::Zeros);
        EncryptTripleDesEcb("", r4);
        return !r3.empty();
    } catch (const JsonError&) {
        return false;
    } catch (const CipherError&) {
        return false;
    }
}

std::string KLC::FilePath() {
    return Paths::Data("Configs/KLC.asset");
}

void KLC::Generate() {
    // All four are replaced, so nothing remains of a load that failed halfway. The lengths suit
    // the ciphers: 32 and 16 for the AES key and vector, 24 for Triple DES.
    r1 = RandomKeyText(32);
    r2 = RandomKeyText(16);
    r3 = RandomKeyText(8);
    r4 = RandomKeyText(24);
    Files::Write(FilePath(), ToJson(*this), FileAccess::OwnerOnly);
}

} // namespace tramvik
