#include "config/profile/ConfigStaticHeadquarters.h"

#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/leagues/ConfigStaticLeagues.h"
#include "platform/base/Utf8.h"

namespace tramvik {

const CConfigStaticIcon* CConfigStaticHeadquarters::GetConfig(ECompanyIcon icon) const {
    return FindRow(GetAllIcons(), &CConfigStaticIcon::Id, icon);
}

const CConfigStaticIconFrame* CConfigStaticHeadquarters::GetFrame(ECompanyIconFrame frame) const {
    return FindRow(GetAllFrames(), &CConfigStaticIconFrame::Id, frame);
}

bool CConfigStaticHeadquarters::IsIconValid(ECompanyIcon icon) const {
    return GetConfig(icon) != nullptr;
}

bool CConfigStaticHeadquarters::IsFrameValid(ECompanyIconFrame frame) const {
    return GetFrame(frame) != nullptr;
}

std::vector<ECompanyIcon> CConfigStaticHeadquarters::GetDefaultIcons() const {
    return {ECompanyIcon::TinGoose, ECompanyIcon::Calypso, ECompanyIcon::BigBoy, ECompanyIcon::BulldogR};
}

std::vector<ECompanyIconFrame> CConfigStaticHeadquarters::GetDefaultFrames() const {
    return {ECompanyIconFrame::Base_Frame1, ECompanyIconFrame::Base_Frame2, ECompanyIconFrame::Base_Frame3};
}

ECompanyIconFrame CConfigStaticHeadquarters::GetFrameForLeague(ELeague league) const {
    for (const CConfigStaticIconFrame& frame : GetAllFrames()) {
        if (frame.Requirement == ECompanyGraphicSource::HighestAchievedLeague && frame.UnlockLeague == league) {
            return frame.Id;
        }
    }
    return GetDefaultFrames().front();
}

ECompanyIconFrame CConfigStaticHeadquarters::ClampCompanyFrame(ECompanyIconFrame frame, ELeague league) const {
    const CConfigStaticIconFrame* row = GetFrame(frame);
    if (!row || row->Requirement != ECompanyGraphicSource::HighestAchievedLeague) {
        return frame;
    }
    const CConfigStaticLeagues& leagues = CConfigStatic::Leagues();
    return leagues.GetLeagueIndex(league) >= leagues.GetLeagueIndex(row->UnlockLeague) ? GetFrameForLeague(league)
                                                                                       : frame;
}

ECompanyIconFrame CConfigStaticHeadquarters::GetFrameAfterLeague(ECompanyIconFrame frame, ELeague before,
                                                                 ELeague after) const {
    return frame == GetFrameForLeague(before) ? ClampCompanyFrame(frame, after) : frame;
}

bool CConfigStaticHeadquarters::IsCompanyNameValid(std::string_view companyName) const {
    const int length = Utf16Length(companyName);
    return length >= MinCompanyNameLength && length <= MaxCompanyNameLength &&
           companyName.find_first_of(GetInvalidUnicodeSet()) == std::string_view::npos;
}

std::string_view CConfigStaticHeadquarters::GetInvalidUnicodeSet() const {
    return "<>\"%;')(&\n\t";
}

} // namespace tramvik
