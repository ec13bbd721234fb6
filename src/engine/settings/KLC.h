#pragma once

#include "engine/singletons/AssetSingleton.h"
#include "platform/json/Members.h"

#include <string>

namespace tramvik {

/// The four key texts. They are a setting, not part of the program: an owner-only file that the first run generates,
/// and any later one that finds it damaged. Only the settings files depend on keeping them.
class KLC final : public CAssetSingleton<KLC> {
public:
    KLC();

    static std::string FilePath();

    /// The key of outgoing messages and of the settings files.
    const std::string& R1() const { return r1; }
    /// The initialisation vector of outgoing messages.
    const std::string& R2() const { return r2; }
    /// Appended to outgoing messages.
    const std::string& R3() const { return r3; }
    /// The key of incoming messages.
    const std::string& R4() const { return r4; }

    TRAMVIK_MEMBERS(r1, r2, r3, r4)

private:
    bool TryLoad();
    void Generate();

    std::string r1;
    std::string r2;
    std::string r3;
    std::string r4;
};

} // namespace tramvik
