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

bool CConfigStaticHeadquarters::IsCompanyNameValid(std::string_view companyName) const {
    constexpr std::u32string_view Blanks =
        U" \u00A0\u00AD\u1680\u2000\u2001\u2002\u2003\u2004\u2005\u2006\u2007\u2008\u2009\u200A\u200B\u200C\u200D"
        U"\u2028\u2029\u202F\u205F\u2060\u3000\uFEFF";
    const int length = Utf16Length(companyName);
    return length >= MinCompanyNameLength && length <= MaxCompanyNameLength &&
           companyName.find_first_of(GetInvalidUnicodeSet()) == std::string_view::npos &&
           ToUtf32(companyName).find_first_not_of(Blanks) != std::u32string::npos;
}

std::string_view CConfigStaticHeadquarters::GetInvalidUnicodeSet() const {
    return "<>\"%;')(&\n\t";
}

} // namespace tramvik
