#include "engine/settings/KLC.h"

#include "platform/base/Base64.h"
#include "platform/crypto/Ciphers.h"
#include "platform/json/Json.h"
#include "platform/os/Files.h"
#include "platform/os/Paths.h"

namespace tramvik {

namespace {

std::string RandomKeyText(size_t length) {
    return ToBase64(SecureRandomBytes(length)).substr(0, length);
}

} // namespace

KLC::KLC() {
    if (!Files::Exists(FilePath())) {
        Generate();
        return;
    }
    try {
        FillFromJson(Files::Read(FilePath()).value_or(""), *this);
    } catch (const JsonError&) {
        // The parser's own message might quote a key.
        r1.clear();
    }
    if (r1.empty()) {
        throw Exception("The key file " + FilePath() + " is damaged");
    }
}

std::string KLC::FilePath() {
    return Paths::Data("Configs/KLC.asset");
}

void KLC::Generate() {
    r1 = RandomKeyText(32);
    r2 = RandomKeyText(16);
    r3 = RandomKeyText(8);
    r4 = RandomKeyText(24);
    Files::Write(FilePath(), ToJson(*this), FileAccess::OwnerOnly);
}

} // namespace tramvik
