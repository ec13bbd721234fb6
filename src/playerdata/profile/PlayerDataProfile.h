#pragma once

#include <cstdint>
#include <string>

#include "playerdata/model/Data.h"
#include "playerdata/model/DataCollection.h"
#include "playerdata/model/PlayerDataProperties.h"
#include "playerdata/profile/PlayerDataCompanyVisual.h"
#include "protocol/ids/CompanyIcon.h"
#include "protocol/ids/CompanyIconFrame.h"
#include "protocol/profile/HeadquartersDto.h"
#include "protocol/profile/PlayerDataProfileDto.h"

namespace tramvik {

/// Who the player and their company are.
class CPlayerDataProfile final : public IPlayerData {
public:
    CPlayerDataProfile(const CPlayerDataProfileDto& profile, const CHeadquartersDto& headquarters);

    void AddIcon(ECompanyIcon icon, bool isSeen = false);
    void AddFrame(ECompanyIconFrame frame, bool isSeen = false);

    std::string PlayerId;
    std::string PublicUid;
    std::int64_t TimeZoneOffset;
    std::int64_t FirstEntryTime;
    bool IsTestPlayer;
    CDataString Name;
    CDataInt WarehouseLevel;
    int GlobalSeed;
    CDataBool SaveProgressDone;
    /// How many contracts were finished when the offer to save progress was last seen.
    CDataInt SaveProgressSeenAt;
    CDataString Country;
    /// `None` stands for the default icon, as it does for the frame.
    CDataEnum<ECompanyIcon> CompanyIcon;
    CDataEnum<ECompanyIconFrame> CompanyIconFrame;
    ItemList<CPlayerDataCompanyFrame> Frames;
    ItemList<CPlayerDataCompanyIcon> Icons;

    TRAMVIK_PLAYER_DATA(Name, WarehouseLevel, SaveProgressDone, SaveProgressSeenAt, Country, CompanyIcon,
                        CompanyIconFrame)
};

} // namespace tramvik
