#pragma once

#include "platform/json/Members.h"
#include "protocol/ids/CompanyIcon.h"
#include "protocol/ids/CompanyIconFrame.h"

#include <vector>

namespace tramvik {

/// A company icon that the player owns.
struct SCompanyIconDto {
    ECompanyIcon Id{};
    bool IsSeen = false;

    bool operator==(const SCompanyIconDto&) const = default;

    TRAMVIK_MEMBERS(Id, IsSeen)
};

/// A company frame that the player owns.
struct SCompanyFrameDto {
    ECompanyIconFrame Id{};
    bool IsSeen = false;

    bool operator==(const SCompanyFrameDto&) const = default;

    TRAMVIK_MEMBERS(Id, IsSeen)
};

/// The company icons and frames that the player owns.
struct CHeadquartersDto {
    std::vector<SCompanyIconDto> Icons;
    std::vector<SCompanyFrameDto> Frames;

    TRAMVIK_MEMBERS(Icons, Frames)
};

} // namespace tramvik
