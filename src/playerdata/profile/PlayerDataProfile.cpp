/*
 * Fills the player's profile from two server messages: the profile itself, and the headquarters
 * with the owned icons and frames. Both lists grow only at their end here, through the same two
 * methods that later grants use.
 */
#include "playerdata/profile/PlayerDataProfile.h"

#include <memory>

namespace tramvik {

CPlayerDataProfile::CPlayerDataProfile(const CPlayerDataProfileDto& profile, const CHeadquartersDto& headquarters)
    : PlayerId(profile.PlayerId), PublicUid(profile.PublicUid), TimeZoneOffset(profile.TimeZoneOffset),
      FirstEntryTime(profile.FirstEntryTime), IsTestPlayer(profile.IsTestPlayer), Name(profile.Name),
      WarehouseLevel(profile.WarehouseLevel), GlobalSeed(profile.GlobalSeed),
      SaveProgressDone(profile.SaveProgressDone), SaveProgressSeenAt(profile.SaveProgressSeenAt),
      Country(profile.Country), CompanyIcon(profile.CompanyIcon), CompanyIconFrame(profile.CompanyIconFrame) {
    // The seen flag must be passed on, as leaving it out would mark each icon as new.
    for (const SCompanyIconDto& icon : headquarters.Icons) {
        AddIcon(icon.Id, icon.IsSeen);
    }
    for (const SCompanyFrameDto& frame : headquarters.Frames) {
        AddFrame(frame.Id, frame.IsSeen);
    }
}

// Does not look for duplicates; the caller checks that the id is not there yet.
void CPlayerDataProfile::AddIcon(ECompanyIcon icon, bool isSeen) {
    Icons.push_back(std::make_shared<CPlayerDataCompanyIcon>(icon, isSeen));
}

void CPlayerDataProfile::AddFrame(ECompanyIconFrame frame, bool isSeen) {
    Frames.push_back(std::make_shared<CPlayerDataCompanyFrame>(frame, isSeen));
}

} // namespace tramvik
