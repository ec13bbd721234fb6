#pragma once

#include "engine/singletons/AssetSingleton.h"
#include <string>

namespace tramvik {

/// The addresses that the inbox leads to.
struct CConfigAnnouncements final : CAssetSingleton<CConfigAnnouncements> {
    std::string NormalSupportEmail = "support@tramvik.example";
    std::string PremiumSupportEmail = "premium-support@tramvik.example";
    std::string SocialPageUrl = "https://community.tramvik.example";
};

} // namespace tramvik
