#pragma once

#include "platform/json/Members.h"
#include "platform/json/Nullable.h"
#include "protocol/account/PremiumSupportEligibilityDto.h"
#include "protocol/ids/CompanyIcon.h"
#include "protocol/ids/CompanyIconFrame.h"
#include "protocol/ids/PrivacyConsentStatus.h"

#include <cstdint>
#include <string>

namespace tramvik {

/// Who the player and their company are.
struct CPlayerDataProfileDto {
    std::string PlayerId;
    std::string PublicUid; ///< The id that analytics and other players see.
    ECompanyIcon CompanyIcon{};
    ECompanyIconFrame CompanyIconFrame{};
    std::string Name;
    std::int64_t TimeZoneOffset = 0; ///< Seconds from UTC.
    std::int64_t FirstEntryTime = 0;
    int WarehouseLevel = 0;
    int GlobalSeed = 0; ///< Seeds what client and server draw alike.
    bool IsTestPlayer = false;
    int SaveProgressSeenAt = 0; ///< Contracts finished when the prompt to sign in was last shown.
    int StoreVersion = 0;
    bool SaveProgressDone = false;
    std::string Country;
    EPrivacyConsentStatus PrivacyConsentStatus{};
    Nullable<CPremiumSupportEligibilityDto> PremiumSupport;

    TRAMVIK_MEMBERS(PlayerId, PublicUid, CompanyIcon, CompanyIconFrame, Name, TimeZoneOffset, FirstEntryTime,
                    WarehouseLevel, GlobalSeed, IsTestPlayer, SaveProgressSeenAt, StoreVersion, SaveProgressDone,
                    Country, PrivacyConsentStatus, PremiumSupport)
};

} // namespace tramvik
