#pragma once

#include "engine/singletons/AssetSingleton.h"

#include <string>

namespace tramvik {

/// The keys and addresses under which the outside services know this build. A release build supplies its own.
struct CServiceSettings final : CAssetSingleton<CServiceSettings> {
    std::string AdsAppKeyAndroid;
    std::string AdsAppKeyIos;
    std::string OfferwallKeyAndroid;
    std::string OfferwallKeyIos;
    std::string AttributionDeveloperKey;
    std::string StoreAppId;
    /// Where players rate the game and fetch its updates.
    std::string StorePageUrl = "https://www.tramvik.example/get";
    std::string CommunityPageUrl = "https://community.tramvik.example/";
    std::string PrivacyStatementUrl = "https://www.tramvik.example/privacy";
    std::string TermsOfServiceUrl = "https://www.tramvik.example/terms";
    std::string TroubleshootingUrl = "https://www.tramvik.example/help/update";
};

} // namespace tramvik
