#pragma once

#include "protocol/ids/CompanyIcon.h"
#include "protocol/ids/CompanyIconFrame.h"
#include "protocol/ids/League.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/TransportType.h"

#include <span>
#include <string_view>
#include <vector>

namespace tramvik {

/// How a company icon or frame is earned.
TRAMVIK_ENUM(ECompanyGraphicSource, int,
    None = 0,
    UnlockLevel = 1,
    Hyperloop = 2,
    TransportPass = 3,
    TransportPassPremium = 4,
    ClaimedContainers = 5,
    FirstPlaceLeague = 6,
    HighestAchievedLeague = 7,
    TheCompletionist = 8,
    FirstPlaceLeaderboard = 9)

/// The unlock condition that icons and frames share.
struct CConfigStaticIconBase {
    ECompanyGraphicSource Requirement = ECompanyGraphicSource::None;
    /// The count or level that the requirement needs; -1 where it needs none.
    int MilestoneValue = 0;
    /// Premium items are not added to a player's collection in advance.
    bool IsPremium = false;
    /// Reaching this league unlocks the item, whatever its requirement.
    ELeague UnlockLeague = ELeague::None;
};

struct CConfigStaticIcon : CConfigStaticIconBase {
    ECompanyIcon Id = ECompanyIcon::None;
    ETransportType TransportType = ETransportType::None;
    /// The region to complete, for `TheCompletionist`.
    ERegion Region = ERegion::None;
};

struct CConfigStaticIconFrame : CConfigStaticIconBase {
    ECompanyIconFrame Id = ECompanyIconFrame::None;
};

/// The company profile: its icons and frames, and the rule for its name.
class CConfigStaticHeadquarters {
public:
    static constexpr int UnlockLevel = 28;
    static constexpr int MinCompanyNameLength = 1;
    /// In UTF-16 code units.
    static constexpr int MaxCompanyNameLength = 35;

    std::span<const CConfigStaticIcon> GetAllIcons() const;
    std::span<const CConfigStaticIconFrame> GetAllFrames() const;
    const CConfigStaticIcon* GetConfig(ECompanyIcon icon) const;
    const CConfigStaticIconFrame* GetFrame(ECompanyIconFrame frame) const;
    bool IsIconValid(ECompanyIcon icon) const;
    bool IsFrameValid(ECompanyIconFrame frame) const;
    /// The first of each stands in for an unknown icon or frame.
    std::vector<ECompanyIcon> GetDefaultIcons() const;
    std::vector<ECompanyIconFrame> GetDefaultFrames() const;

    ECompanyIconFrame GetFrameForLeague(ELeague league) const;
    /// A league frame moves up with the player's league, never down; any other frame stays.
    ECompanyIconFrame ClampCompanyFrame(ECompanyIconFrame frame, ELeague league) const;
    /// Only the frame of the player's own league moves up with them: any other has been chosen.
    ECompanyIconFrame GetFrameAfterLeague(ECompanyIconFrame frame, ELeague before, ELeague after) const;

    bool IsCompanyNameValid(std::string_view companyName) const;
    /// The characters that a company name must not contain; all are ASCII.
    std::string_view GetInvalidUnicodeSet() const;
};

} // namespace tramvik
