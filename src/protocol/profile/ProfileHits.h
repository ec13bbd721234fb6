/*
 * Request and answer pairs for the company's name, icon and frame, the seen marks in the
 * headquarters, and the reward for saving progress. Each request type names its answer type as a
 * template argument, and the two are tied to separate EHit values. The two sign-in requests add no
 * fields of their own; the others carry the new values or the seen ids. Only the request for seen
 * marks switches the consistency check off, while the other four keep the template's default.
 */
#pragma once

#include "protocol/hits/HitRequest.h"
#include "protocol/hits/HitResponse.h"
#include "protocol/ids/CompanyIcon.h"
#include "protocol/ids/CompanyIconFrame.h"
#include "protocol/ids/Hit.h"
#include "protocol/profile/HeadquartersDto.h"

#include <string>
#include <vector>

namespace tramvik {

/// The answer to `CHitChangeCompanyNameRequest`.
struct CHitChangeCompanyNameResponse final : CHitResponse<EHit::ChangeCompanyNameResponse> {
    std::string NewName;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, NewName)
};

/// Renames the company.
struct CHitChangeCompanyNameRequest final : CHitRequest<EHit::ChangeCompanyNameRequest, CHitChangeCompanyNameResponse> {
    // Has to be declared because the constructor below suppresses the implicit one, and an empty
    // request could not be made without it.
    CHitChangeCompanyNameRequest() = default;
    // Takes the text by value and moves it on, so passing a temporary costs no copy.
    explicit CHitChangeCompanyNameRequest(std::string newName) : NewName(std::move(newName)) {}

    std::string NewName;

    TRAMVIK_MEMBERS_AFTER(CHitRequest, NewName)
};

/// The answer to `CHitChangeCompanyIconRequest`.
struct CHitChangeCompanyIconResponse final : CHitResponse<EHit::ChangeCompanyIconResponse> {
    ECompanyIcon NewIcon{};
    // Called NewIconFrame in the request, so the two member lists do not match by name.
    ECompanyIconFrame NewFrame{};

    TRAMVIK_MEMBERS_AFTER(CHitResponse, NewIcon, NewFrame)
};

/// Changes the company's icon and frame.
struct CHitChangeCompanyIconRequest final : CHitRequest<EHit::ChangeCompanyIconRequest, CHitChangeCompanyIconResponse> {
    CHitChangeCompanyIconRequest() = default;
    CHitChangeCompanyIconRequest(ECompanyIcon newIcon, ECompanyIconFrame newIconFrame)
        : NewIcon(newIcon), NewIconFrame(newIconFrame) {}

    ECompanyIcon NewIcon{};
    ECompanyIconFrame NewIconFrame{};

    TRAMVIK_MEMBERS_AFTER(CHitRequest, NewIcon, NewIconFrame)
};

/// The answer to `CHitHeadquartersSeenRequest`.
struct CHitHeadquartersSeenResponse final : CHitResponse<EHit::HeadquartersSeenResponse> {
    // Has the type of the whole headquarters record, whereas the request sends bare ids.
    Nullable<CHeadquartersDto> NewData;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, NewData)
};

/// Marks icons and frames as seen.
struct CHitHeadquartersSeenRequest final
    : CHitRequest<EHit::HeadquartersSeenRequest, CHitHeadquartersSeenResponse, EConsistencyCheck::Off> {
    CHitHeadquartersSeenRequest() = default;
    CHitHeadquartersSeenRequest(std::vector<ECompanyIcon> seenIcons, std::vector<ECompanyIconFrame> seenFrames)
        : SeenIcons(std::move(seenIcons)), SeenFrames(std::move(seenFrames)) {}

    std::vector<ECompanyIcon> SeenIcons;
    std::vector<ECompanyIconFrame> SeenFrames;

    TRAMVIK_MEMBERS_AFTER(CHitRequest, SeenIcons, SeenFrames)
};

/// The answer to `CHitSignInRewardRequest`.
struct CHitSignInRewardResponse final : CHitResponse<EHit::SignInRewardResponse> {
    Nullable<CModifiedDataDto> Data;
    bool SaveProgressDone = false;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, Data, SaveProgressDone)
};

/// Claims the reward for saving progress with a sign-in service.
struct CHitSignInRewardRequest final : CHitRequest<EHit::SignInRewardRequest, CHitSignInRewardResponse> {};

/// The answer to `CHitSignInRewardSeenAtRequest`.
struct CHitSignInRewardSeenAtResponse final : CHitResponse<EHit::SignInRewardSeenAtResponse> {
    // Shares its name with a profile field that counts finished contracts, so do not read it as a
    // time.
    int SaveProgressSeenAt = 0;

    TRAMVIK_MEMBERS_AFTER(CHitResponse, SaveProgressSeenAt)
};

/// Records that the prompt to save progress was shown.
struct CHitSignInRewardSeenAtRequest final
    : CHitRequest<EHit::SignInRewardSeenAtRequest, CHitSignInRewardSeenAtResponse> {};

} // namespace tramvik
