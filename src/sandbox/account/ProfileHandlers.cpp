/*
 * Serves requests about the company's profile and the player's account, from the name and icon to
 * the sign-in reward, privacy consent and deletion. A handler refuses through Require where the
 * request has conditions, then changes the player's state and copies into the response what the
 * client has to show. ServeProfile registers the handlers with the router, and the registration at
 * the end makes them a feature of the server.
 */
#include "config/ConfigStatic.h"
#include "config/profile/ConfigStaticHeadquarters.h"
#include "protocol/account/AccountHits.h"
#include "protocol/account/ConnectHits.h"
#include "protocol/account/DevelopmentHits.h"
#include "protocol/account/PremiumSupportEligibilityDto.h"
#include "protocol/profile/ProfileHits.h"
#include "protocol/values/ServerData.h"
#include "sandbox/account/CompanyGraphics.h"
#include "sandbox/server/Turn.h"

namespace tramvik::sandbox {

namespace {

constexpr std::int64_t DeletionDelay = 14 * CServerData::SecondsPerDay;
constexpr SCurrency SignInReward{ECurrency::HardCurrency, 20};

void ChangeName(CTurn& turn, const CHitChangeCompanyNameRequest& request, CHitChangeCompanyNameResponse& response) {
    Require(CConfigStatic::Headquarters().IsCompanyNameValid(request.NewName), "the name is not valid");
    response.NewName = turn.state.Profile.Name = request.NewName;
}

void ChangeIcon(CTurn& turn, const CHitChangeCompanyIconRequest& request, CHitChangeCompanyIconResponse& response) {
    // Both graphics are checked before either is stored, so a locked frame does not leave a new
    // icon behind.
    Require(IsUnlocked(turn, request.NewIcon), "icon {0} is locked", request.NewIcon);
    Require(IsUnlocked(turn, request.NewIconFrame), "frame {0} is locked", request.NewIconFrame);
    response.NewIcon = turn.state.Profile.CompanyIcon = request.NewIcon;
    response.NewFrame = turn.state.Profile.CompanyIconFrame = request.NewIconFrame;
}

/// A graphic that the player earned by a milestone joins their collection once they have seen it.
template <class Record, class Id> void MarkSeen(CTurn& turn, std::vector<Record>& owned, const std::vector<Id>& seen) {
    // Locked ones are skipped without refusing the request. An id that is sent twice finds the
    // record of the first time and adds no other.
    for (const Id id : seen) {
        if (IsUnlocked(turn, id)) {
            FindOrAdd(owned, &Record::Id, id).IsSeen = true;
        }
    }
}

void SeeHeadquarters(CTurn& turn, const CHitHeadquartersSeenRequest& request, CHitHeadquartersSeenResponse& response) {
    MarkSeen(turn, turn.state.Headquarters.Icons, request.SeenIcons);
    MarkSeen(turn, turn.state.Headquarters.Frames, request.SeenFrames);
    response.NewData = turn.state.Headquarters;
}

void ClaimSignInReward(CTurn& turn, const CHitSignInRewardRequest&, CHitSignInRewardResponse& response) {
    // Checked before the flag is touched, so that a player without a linked service does not use
    // up the claim.
    Require(!turn.player.account.services.empty(), "no service is linked");
    // The exchange sets the flag and gives its old value in one step. The first claim sees false
    // and goes on, and a second sees true and is refused before anything is given.
    Require(!std::exchange(turn.player.rewards.signInRewardClaimed, true), "the reward was claimed");
    turn.Give(SignInReward, ESpendCurrencySource::SaveYourProgress);
    response.SaveProgressDone = turn.state.Profile.SaveProgressDone;
    // Taken after Give, so that the reward can be among the changes.
    response.Data = turn.Changes();
}

void SeeSignInPrompt(CTurn& turn, const CHitSignInRewardSeenAtRequest&, CHitSignInRewardSeenAtResponse& response) {
    // Holds a number of contracts and not a time: after 7 completed contracts, both the profile
    // and the response get 7.
    response.SaveProgressSeenAt = turn.state.Profile.SaveProgressSeenAt = turn.state.Contracts.CompletedContractsCount;
}

void SetCustomData(CTurn& turn, const CHitSetCustomPlayerDataRequest& request,
                   CHitSetCustomPlayerDataResponse& response) {
    // FindOrAdd would otherwise create a record for a number that is no flag.
    Require(IsDefined(request.Id), "no flag {0}", request.Id);
    FindOrAdd(turn.state.CustomPlayerData, &CCustomPlayerDataDto::Id, request.Id).Value = request.Data;
    response.Id = request.Id;
    response.Data = request.Data;
}

void SeeRateUs(CTurn& turn, const CHitSetRateUsSeenRequest&, CHitSetRateUsSeenResponse& response) {
    response.RateUsSeen = turn.state.Progress.RateUsSeen = true;
}

void ShowRateUs(CTurn& turn, const CHitSetRateUsShownAtRequest& request, CHitSetRateUsShownAtResponse& response) {
    // The count is the one the client sent, and is not compared with the completed contracts in
    // the state.
    turn.state.Progress.ContractsCompletedWhileRateUsDisplayed = request.ContractsCompletedWhileRateUsDisplayed;
    response.ContractsCompletedWhileRateUsDisplayed = request.ContractsCompletedWhileRateUsDisplayed;
}

void SeePremiumSupport(CTurn& turn, const CHitPremiumSupportPopupSeenRequest&, CHitPremiumSupportPopupSeenResponse&) {
    // The record may be missing, and Ensure creates it then.
    turn.state.Profile.PremiumSupport.Ensure().PopupSeen = true;
}

void AcceptPrivacy(CTurn& turn, const CHitAcceptPrivacyConsentRequest&, CHitAcceptPrivacyConsentResponse&) {
    turn.state.Profile.PrivacyConsentStatus = EPrivacyConsentStatus::Accepted;
}

void ScheduleDeletion(CTurn& turn, const CHitDeleteAccountRequest&, CHitDeleteAccountResponse&) {
    // Only notes when the account is due. Asking again counts from the new request: asked on day 0
    // it is day 14, and asked once more on day 3 it is day 17.
    turn.player.account.deletionTime = turn.now + DeletionDelay;
}

void FailOnPurpose(CTurn&, const CHitInternalErrorRequest&, CHitResponseBase&) {
    throw CRefusal("the client asked for an error", EErrorState::InternalServerError);
}

// On is given nothing but the function, so the request type in a handler's signature is what ties
// it to its request.
void ServeProfile(CRouter& router) {
    router.On(ChangeName);
    router.On(ChangeIcon);
    router.On(SeeHeadquarters);
    router.On(ClaimSignInReward);
    router.On(SeeSignInPrompt);
    router.On(SetCustomData);
    router.On(SeeRateUs);
    router.On(ShowRateUs);
    router.On(SeePremiumSupport);
    router.On(AcceptPrivacy);
    router.On(ScheduleDeletion);
    router.On(FailOnPurpose);
}

const FeatureRegistration profileFeature({.name = "profile", .serve = ServeProfile});

} // namespace

} // namespace tramvik::sandbox
