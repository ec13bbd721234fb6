/*
 * Hands out what the shop gives without real money: the screw box, the special reward packs
 * claimed day by day, and promo codes. OpenShopGifts runs on each connect, frees a screw box whose
 * cooldown is over and decides from the time since the last connect whether to offer a pack; the
 * handlers then claim what is waiting. The progress of boxes and packs lives in the player's
 * StoreSortiment, while the last connect time and the used codes live in the player's events.
 * Handlers that give something fill their response through AnswerPurchase after the rewards are
 * granted or queued.
 */
#include <algorithm>

#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "config/store/ConfigStaticStoreSortiment.h"
#include "platform/base/Lists.h"
#include "protocol/inbox/PromoCodeHits.h"
#include "protocol/rewards/PeriodicRewardHits.h"
#include "protocol/values/ServerData.h"
#include "sandbox/ads/AdAllowances.h"
#include "sandbox/player/Records.h"
#include "sandbox/rewards/Rewards.h"
#include "sandbox/server/Feature.h"
#include "sandbox/server/Refusal.h"
#include "sandbox/server/Turn.h"

namespace tramvik::sandbox {

namespace {

constexpr std::int64_t AbsenceForWelcomeBack = 7 * CServerData::SecondsPerDay;
/// Counted from the first entry, or from the last such pack.
constexpr std::int64_t TimeBetweenLuckyDays = 30 * CServerData::SecondsPerDay;

struct SPromoCode {
    // Matched letter for letter, case included.
    std::string_view code;
    // The lowest level that may use the code. The default of 0 sets no real limit.
    int level = 0;
    // An expired code stays in the table so that the player is told it has expired; without its
    // row it would count as invalid.
    bool isExpired = false;
    CPromoCodeRewardDto reward;
};

const SPromoCode promoCodes[] = {
    {.code = "tramvik", .reward = {.Currencies = {{ECurrency::HardCurrency, 50}}}},
    {.code = "firstride", .isExpired = true},
    {.code = "skyline", .level = 20, .reward = {.Currencies = {{ECurrency::HardCurrency, 100}}}},
    {.code = "fullhouse",
     .reward = {.Currencies = {{ECurrency::SoftCurrency, 1000}, {ECurrency::HardCurrency, 20}},
                .RewardIds = {ERewardId::VehicleBox}}},
};

// Brings the box up to date before anyone reads it. A box never touched before, or one whose
// cooldown has run out, becomes Free; a box in ForAd stays as it is however long it waits. The
// reference points into the state, so changes by the caller are kept.
CStoreScrewBoxDto& ScrewBoxNow(CTurn& turn) {
    CStoreScrewBoxDto& box = turn.state.StoreSortiment.ScrewBox.Ensure();
    if (box.State == EScrewBoxState::None ||
        (box.State == EScrewBoxState::OnCooldown && turn.Time() >= box.NextAvailableTime)) {
        box.State = EScrewBoxState::Free;
    }
    return box;
}

// The box goes round Free, ForAd, OnCooldown and back to Free, which makes two claims per round.
// The first costs nothing and starts no cooldown; the second calls SpendSkipItIfHeld and starts
// the delay.
void ClaimScrewBox(CTurn& turn, const CClaimScrewBoxRequest& request, CClaimScrewBoxResponse& response) {
    turn.RequireLevel(CConfigStaticStoreSortiment::SCREWS_UNLOCK_LEVEL);
    CStoreScrewBoxDto& box = ScrewBoxNow(turn);
    // ScrewBoxNow has already turned a finished cooldown into Free, so OnCooldown here means that
    // the delay still runs.
    Require(request.ScrewBoxId == EProductId::ScrewBox && box.State != EScrewBoxState::OnCooldown,
            "no screw box waits");
    if (box.State == EScrewBoxState::Free) {
        box.State = EScrewBoxState::ForAd;
    } else {
        SpendSkipItIfHeld(turn);
        box = {EScrewBoxState::OnCooldown, turn.Time() + CConfigStaticRewards::DelayBetweenScrewBoxesInSecs};
    }
    Queue(turn,
          {.reward = ERewardId::ScrewBox, .source = ESpendCurrencySource::ScrewBox, .product = request.ScrewBoxId});
    AnswerPurchase(turn, response);
    // Copied after the state change, so the client sees the new state and the next available time.
    response.ScrewBoxData = box;
    // Both copies read ModifiedData, which AnswerPurchase has to fill first.
    response.ModifiedDataDto = response.ModifiedData;
    response.ModifiedTasksComplement = response.ModifiedData->ModifiedModifiedTasks;
}

// Writes the whole row anew, so an older pack with the same id loses its claimed days and its last
// claim time. ClaimedIndex holds the last day claimed; -1 means none yet, and the first claim
// raises it to 0.
void OfferPack(CTurn& turn, ESpecialRewardPack id, std::int64_t absence) {
    FindOrAdd(turn.state.StoreSortiment.SpecialRewardPacks, &CSpecialRewardPackDto::PackId,
              id) = {.PackId = id,
                     .ClaimedIndex = -1,
                     .LastGenerationTime = turn.now,
                     .TimeOfInactivityBeforePackGeneration = absence};
}

void OpenShopGifts(CTurn& turn) {
    ScrewBoxNow(turn);
    // Swapped before the early return, so that the time is recorded for players below the unlock
    // level too and the next absence is measured from this connect.
    const std::int64_t lastConnect = std::exchange(turn.player.events.lastConnectTime, turn.now);
    const std::int64_t absence = turn.now - lastConnect;
    // A last connect of 0 means there is no earlier visit to measure from; without this check the
    // absence would span the whole clock and bring a welcome-back pack.
    if (lastConnect == 0 || turn.Level() < CConfigStaticStoreSortiment::SPECIAL_OFFERS_UNLOCK_LEVEL) {
        return;
    }
    const auto* lucky = FindBy(turn.state.StoreSortiment.SpecialRewardPacks, &CSpecialRewardPackDto::PackId,
                               ESpecialRewardPack::LuckyDay);
    // At most one pack is offered per connect, and a long absence goes first. After 8 days away
    // the player gets WelcomeBack even if a LuckyDay is due; the LuckyDay then waits for a later
    // connect after a shorter absence.
    if (absence >= AbsenceForWelcomeBack) {
        OfferPack(turn, ESpecialRewardPack::WelcomeBack, absence);
    } else if (turn.now >=
               (lucky ? lucky->LastGenerationTime : turn.state.Profile.FirstEntryTime) + TimeBetweenLuckyDays) {
        OfferPack(turn, ESpecialRewardPack::LuckyDay, absence);
    }
}

void ClaimPackDay(CTurn& turn, const CHitClaimSpecialRewardPackRequest& request,
                  CHitClaimSpecialRewardPackResponse& response) {
    auto& pack =
        RequireBy(turn.state.StoreSortiment.SpecialRewardPacks, &CSpecialRewardPackDto::PackId, request.PackId, "pack");
    const auto& days = RequireRow(CConfigStatic::Rewards().GetSpecialRewardPack(pack.PackId), pack.PackId).RewardIds;
    // With three days in the pack, ClaimedIndex may go from -1 to 2; the next claim fails because
    // 3 is not below 3. The interval runs from the previous claim, so a missed day is postponed
    // and not lost.
    Require(pack.ClaimedIndex + 1 < CountOf(days) &&
                turn.Time() >= pack.LastClaimTime + CConfigStaticRewards::SpecialPackDayInterval,
            "no day of the pack waits");
    pack.LastClaimTime = turn.Time();
    // Raises the index first, then reads that day: from -1 it takes day 0.
    const CConfigSpecialRewardPackReward& day = days[++pack.ClaimedIndex];
    for (const ERewardId reward : day.RewardIds) {
        GrantClaimed(turn, {.reward = reward,
                            .source = ESpendCurrencySource::SpecialRewardPack,
                            .region = request.Region,
                            .product = day.ProductId,
                            .topScrews = true});
    }
    response.ClaimedIndex = pack.ClaimedIndex;
    response.PackId = pack.PackId;
    AnswerPurchase(turn, response);
}

const SPromoCode* FindCode(const std::string& code) {
    return FindBy(promoCodes, &SPromoCode::code, std::string_view(code));
}

// The first reason that applies is the answer: an expired code reports Expired even to a player
// who has used it, and skyline at level 19 reports LowLevel, while level 20 passes.
EPromoCodeState StateOfCode(const CTurn& turn, const std::string& code) {
    const SPromoCode* known = FindCode(code);
    if (!known) {
        return EPromoCodeState::Invalid;
    }
    if (known->isExpired) {
        return EPromoCodeState::Expired;
    }
    if (turn.Level() < known->level) {
        return EPromoCodeState::LowLevel;
    }
    return Contains(turn.player.events.promoCodesUsed, code) ? EPromoCodeState::AlreadyUsed : EPromoCodeState::Valid;
}

// Only looks the code up and shows its reward; the code remains unused until ClaimPromoCode.
void DescribePromoCode(CTurn& turn, const CHitGetPromoCodeInfoRequest& request,
                       CHitGetPromoCodeInfoResponse& response) {
    response.PromoCodeState = StateOfCode(turn, request.PromoCode);
    if (response.PromoCodeState == EPromoCodeState::Valid) {
        // FindCode cannot return null here, because Valid is given only to a code in the table.
        response.Reward = FindCode(request.PromoCode)->reward;
    }
}

void ClaimPromoCode(CTurn& turn, const CHitClaimPromoCodeRequest& request, CHitClaimPromoCodeResponse& response) {
    response.PromoCodeState = StateOfCode(turn, request.PromoCode);
    if (response.PromoCodeState == EPromoCodeState::Valid) {
        // Recorded under the text that StateOfCode searches for, which turns the next attempt into
        // AlreadyUsed.
        turn.player.events.promoCodesUsed.push_back(request.PromoCode);
        const CPromoCodeRewardDto& reward = FindCode(request.PromoCode)->reward;
        // Currencies are given at once, while the reward ids are queued.
        for (const SCurrency& currency : reward.Currencies) {
            turn.Give(currency, ESpendCurrencySource::PromoCode);
        }
        for (const ERewardId id : reward.RewardIds) {
            Queue(turn, {.reward = id, .source = ESpendCurrencySource::PromoCode});
        }
    }
    // Runs for a refused code as well, so that response carries PromoCodeState instead of an
    // error.
    AnswerPurchase(turn, response);
}

void ServeShopGifts(CRouter& router) {
    router.On(ClaimScrewBox);
    router.On(ClaimPackDay);
    router.On(DescribePromoCode);
    router.On(ClaimPromoCode);
}

const FeatureRegistration shopGifts({.name = "shop gifts", .serve = ServeShopGifts, .onConnect = OpenShopGifts});

} // namespace

} // namespace tramvik::sandbox
