#pragma once

#include "platform/json/Members.h"
#include "protocol/ids/CompanyIcon.h"
#include "protocol/ids/CompanyIconFrame.h"
#include "protocol/ids/League.h"
#include "protocol/ids/Platform.h"

#include <cstdint>
#include <string>

namespace tramvik {

/// Knows which company icons and frames this client can draw.
class ICompanyGraphics {
public:
    virtual ECompanyIcon IconOrDefault(ECompanyIcon icon) const = 0;
    virtual ECompanyIconFrame FrameOrDefault(ECompanyIconFrame frame) const = 0;

protected:
    ~ICompanyGraphics() = default;
};

/// One competitor of a league or a leaderboard.
struct CCompetitionPlayerDto {
    std::string Name;
    bool IsOnline = false;
    int Points = 0;
    std::int64_t PointsChangeTime = 0;
    std::string PublicUid;
    ECompanyIcon CompanyIcon{};
    ECompanyIconFrame CompanyIconFrame{};

    /// The static configuration installs its own at start-up. It is asked on any thread.
    static void SetGraphics(const ICompanyGraphics* graphics);

    /// Replaces an icon or frame that this client cannot draw by the default one.
    void AfterRead();
    /// Compares everything but `PointsChangeTime`.
    bool IsEqual(const CCompetitionPlayerDto& other) const;

    TRAMVIK_MEMBERS(Name, IsOnline, Points, PointsChangeTime, PublicUid, CompanyIcon, CompanyIconFrame)
};

/// What others may know of a competitor.
struct CCompetitionPlayerDetailDto {
    std::string CountryCode;
    EPlatform Platform{};
    bool OnlineStatus = false;
    int Level = 0;
    ELeague HighestAchievedLeague{};
    int Population = 0;
    int VehiclesCount = 0;
    int DispatchersCount = 0;
    int FirstPlacesInLeague = 0;

    TRAMVIK_MEMBERS(CountryCode, Platform, OnlineStatus, Level, HighestAchievedLeague, Population, VehiclesCount,
                    DispatchersCount, FirstPlacesInLeague)
};

} // namespace tramvik
