/*
 * Holds the state of one visit to the crate-opening scene, from the reward it starts with until
 * that reward is taken. A constructor fits the state to its source, be it crates to buy, a drawn
 * multi-spin, a queued reward or a single vehicle, and the setters then adjust it. With a list of
 * crates, ProcessRequest moves the index on once a crate is bought, and OnRewardClaim later brings
 * RewardId into line with it. The region is settled in layers: the reward decides whether it is
 * variable, then a product or an override may fix it.
 */
#include "playerdata/rewards/GameModeDataCrateOpening.h"

#include <array>

#include "config/ConfigStatic.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "config/store/ConfigStaticStoreSortiment.h"
#include "platform/base/Lists.h"

namespace tramvik {

namespace {

// Products whose queued rewards go through a spin. Two constructors and IsSpun read this list, so
// an entry added here changes both how the visit is set up and how an arriving reward is classed.
constexpr std::array ProductsToSpin{EProductId::RegionPack1,
                                    EProductId::RegionPack2,
                                    EProductId::RegionPack3,
                                    EProductId::RegionPack4,
                                    EProductId::RegionPack5,
                                    EProductId::RegionPack6,
                                    EProductId::RegionPack7,
                                    EProductId::RegionPack8,
                                    EProductId::SpecialOffer_SmartGuyOffer,
                                    EProductId::SpecialOffer_VehicleCrateSmall,
                                    EProductId::SpecialOffer_VehicleCrateBig,
                                    EProductId::SpecialOffer_VehicleCrateMonster,
                                    EProductId::NullProductToSpin,
                                    EProductId::SpecialOffer_HalloweenPack,
                                    EProductId::SpecialOffer_ChristmasPack,
                                    EProductId::PopupOffers,
                                    EProductId::ShopSpecialOffers,
                                    EProductId::SnowstormPack,
                                    EProductId::TreasureJourney,
                                    EProductId::ChainDeal,
                                    EProductId::InfinityOffer};
// For a queued reward that has been drawn, these boxes are spun whatever product they came from.
constexpr std::array RewardsToSpin{ERewardId::ScrewBox, ERewardId::AdvancedScrewBox};

} // namespace

// Wraps the crate in a list of one. The delegate sets ShouldEnd to true for a single crate, so the
// caller's value has to be written afterwards. With false, ProcessRequest neither advances nor
// ends the visit, and the same crate stays on offer.
CGameModeDataCrateOpening::CGameModeDataCrateOpening(ERewardId rewardId, ERegion region, SCurrency price,
                                                     Action<ERegion> claimAction, bool shouldEnd, bool forAd)
    : CGameModeDataCrateOpening(region, {{rewardId, price, std::move(claimAction), forAd}}, false) {
    ShouldEnd = shouldEnd;
}

// The list must not be empty, or at(0) throws. Members are initialised in the order of their
// declaration, and requests is declared after the others, so the reads of crates happen before it
// is moved away. Declaring requests earlier would break them.
CGameModeDataCrateOpening::CGameModeDataCrateOpening(ERegion region, std::vector<CCrateOpeningRequest> crates,
                                                     bool availableLabelEnabled)
    : Region(region), RewardId(crates.at(0).RewardId), ShouldEnd(crates.size() == 1),
      AvailableLabelEnabled(availableLabelEnabled && crates.size() > 1), requests(std::move(crates)) {
    ProcessRegion();
    Type = GetCrateOpeningType();
}

// The reward must not be null. Region and RewardId are declared before MultiSpinReward, so both
// are read before the pointer is moved.
CGameModeDataCrateOpening::CGameModeDataCrateOpening(Nullable<CPlayerMultiSpinReward> multiSpinReward)
    : SpinType(ECrateOpeningSpin::MultiSpin), Region(multiSpinReward->Region), RewardId(multiSpinReward->SourceReward),
      MultiSpinReward(std::move(multiSpinReward)), BackButtonWheelEnabled(false) {
    Type = GetCrateOpeningType();
}

// Region1 is a starting value that the product's region may replace, and the reward's own override
// is applied last, so it wins over both. ProcessRegion has to come first, because it overwrites
// the VariableRegion flag that FixRegion clears.
CGameModeDataCrateOpening::CGameModeDataCrateOpening(const CPlayerDataQueuedDynamicReward& dynamicReward)
    : Type(ECrateOpeningType::Vehicle), Region(ERegion::Region1), RewardId(dynamicReward.SourceReward),
      PlayerDataQueuedDynamicReward(dynamicReward) {
    ProcessRegion();
    ApplyProductRegion(dynamicReward.SourceProduct);
    FixRegion(dynamicReward.OverrideRegion);
    if (Contains(ProductsToSpin, dynamicReward.SourceProduct)) {
        RequireFreeSpin();
    }
}

CGameModeDataCrateOpening::CGameModeDataCrateOpening(Nullable<CPlayerQueuedReward> queuedReward, ERegion region,
                                                     Action<ERegion> claimAction)
    : Region(region), RewardId(queuedReward->SourceReward), PlayerQueuedReward(queuedReward),
      RewardClaimAction(std::move(claimAction)) {
    // Without a source reward there is no box to open, so the vehicle itself is what the visit
    // shows.
    if (RewardId == ERewardId::None) {
        VehicleId = queuedReward->VehicleReward.Vehicle;
        CurrencyCompensation = GetCurrencyCompensation(VehicleId, region);
    }
    ApplyProductRegion(queuedReward->SourceProduct);
    // A vehicle that was given directly is not spun even if its product is in the list. VehicleId
    // is set here just for a reward without a source, so this is the same exception that IsSpun
    // makes.
    if ((Contains(ProductsToSpin, queuedReward->SourceProduct) && VehicleId == EVehicleId::None) ||
        Contains(RewardsToSpin, RewardId)) {
        RequireFreeSpin();
    }
    // Reads VehicleId, RewardId and PlayerQueuedReward, so it must follow their assignment.
    Type = GetCrateOpeningType();
}

CGameModeDataCrateOpening::CGameModeDataCrateOpening(EVehicleId vehicleId, ERegion region, Action<ERegion> claimAction,
                                                     bool backButtonShowcaseEnabled)
    : Type(ECrateOpeningType::Vehicle), Region(region), RewardClaimAction(std::move(claimAction)),
      BackButtonShowcaseEnabled(backButtonShowcaseEnabled), VehicleId(vehicleId),
      CurrencyCompensation(GetCurrencyCompensation(vehicleId, region)) {}

// Like the other setters that return Ptr, this hands back a shared pointer to the same object, so
// that calls can be chained or the result passed straight on to a mode load.
auto CGameModeDataCrateOpening::SetShowcaseOnly(bool variableRegion) -> Ptr {
    ShowcaseOnly = true;
    VariableRegion = variableRegion;
    return Share(this);
}

auto CGameModeDataCrateOpening::SetVehicleForRealMoney(std::string offerGuid,
                                                       Action<CValidatePurchaseResponse&> onPurchased) -> Ptr {
    BackButtonShowcaseEnabled = true;
    DynamicOfferGuid = std::move(offerGuid);
    ValidatePurchaseResponseCallback = std::move(onPurchased);
    VariableRegion = true;
    return Share(this);
}

auto CGameModeDataCrateOpening::SetHardCurrencyRequest(CCrateOpeningRequestHardCurrency request) -> Ptr {
    RequestHardCurrency = std::move(request);
    return Share(this);
}

auto CGameModeDataCrateOpening::SetMultiSpin(EProductId product) -> Ptr {
    SpinType = ECrateOpeningSpin::MultiSpin;
    ProductId = product;
    return Share(this);
}

auto CGameModeDataCrateOpening::SetTransportPassVehicleVariableRegion() -> Ptr {
    TransportPassVehicleVariableRegion = true;
    VariableRegion = true;
    return Share(this);
}

auto CGameModeDataCrateOpening::SetVehicleCondition(Callback<bool()> isStillDue) -> Ptr {
    vehicleCondition = std::move(isStillDue);
    return Share(this);
}

auto CGameModeDataCrateOpening::SetQueuedReward(Nullable<CPlayerQueuedReward> queuedReward) -> Ptr {
    PlayerQueuedReward = std::move(queuedReward);
    BackButtonShowcaseEnabled = false;
    // Read through the member, since the parameter has just been moved from. The reward must
    // therefore not be null.
    RewardId = PlayerQueuedReward->SourceReward;
    Type = GetCrateOpeningType();
    return Share(this);
}

void CGameModeDataCrateOpening::SetQueuedDynamicReward(const CPlayerDataQueuedDynamicReward& reward) {
    PlayerDataQueuedDynamicReward = reward;
    BackButtonShowcaseEnabled = false;
    RewardId = reward.SourceReward;
    // Set before FixRegion, which turns it off again if the reward names a region. In the other
    // order the player could change a fixed region.
    VariableRegion = true;
    FixRegion(reward.OverrideRegion);
}

// Moves to the next crate, or ends the visit after the last. With three crates the index goes 0,
// 1, 2, and the third call sets ShouldEnd, so AvailableRequests gives 3, 2, 1 and then 0. A single
// crate keeps the ShouldEnd it was built with. RewardId is left alone, as the reward just bought
// is still to be taken.
void CGameModeDataCrateOpening::ProcessRequest() {
    PlayerDataQueuedDynamicReward.reset();
    if (requestIndex < CountOf(requests) - 1) {
        ++requestIndex;
    } else if (CountOf(requests) > 1) {
        ShouldEnd = true;
    }
}

void CGameModeDataCrateOpening::OnRewardClaim() {
    // The action may leave the scene, which drops this data.
    const auto self = weak_from_this().lock();
    // The member is emptied before the action runs, so the action runs once at most, and a new one
    // that it sets for this data is not wiped out afterwards.
    std::exchange(RewardClaimAction, {})(Region);
    PlayerQueuedReward = nullptr;
    if (HasRequests()) {
        // The index was moved when the crate was bought, so this is the next crate, or the last
        // one again if none remain.
        RewardId = Request().RewardId;
    }
}

bool CGameModeDataCrateOpening::IsVehicleStillDue() const {
    // An empty condition and an expired one both fail the first test. IsExpired tells them apart:
    // with no condition the vehicle is still due, while a condition whose owner is gone counts as
    // no longer met.
    return vehicleCondition ? vehicleCondition() : !vehicleCondition.IsExpired();
}

ECrateOpeningType CGameModeDataCrateOpening::GetCrateOpeningType() const {
    // A vehicle already known outranks the reward's id, so a drawn vehicle is shown as one
    // whatever box it came from.
    const bool holdsVehicle = VehicleId != EVehicleId::None ||
                              (PlayerQueuedReward && PlayerQueuedReward->VehicleReward.Vehicle != EVehicleId::None);
    if (holdsVehicle || CConfigStaticRewards::IsRewardWithVariableRegion(RewardId)) {
        return ECrateOpeningType::Vehicle;
    }
    if (CConfigStatic::Rewards().ScrewBoxes.Contains(RewardId)) {
        return ECrateOpeningType::Screw;
    }
    return RewardId == ERewardId::SpecialItemBox ? ECrateOpeningType::SpecialItem : ECrateOpeningType::None;
}

// Overwrites VariableRegion outright, so a region must be fixed after this call, not before.
void CGameModeDataCrateOpening::ProcessRegion() {
    VariableRegion = CConfigStaticRewards::IsRewardWithVariableRegion(RewardId);
}

std::vector<SCurrency> CGameModeDataCrateOpening::GetCurrencyCompensation(EVehicleId vehicleId, ERegion region) {
    return CConfigStaticRewards::GetVehicleCurrencyCompensation(vehicleId, region);
}

// A product without a row in the store, or whose row names no region, leaves the region as it was.
void CGameModeDataCrateOpening::ApplyProductRegion(EProductId product) {
    if (const auto row = CConfigStatic::StoreSortiment().Products.GetOr(product)) {
        FixRegion(row->overrideRegion);
    }
}

// None means that there is no override. Calls can be stacked and the last real region wins: if the
// product names one and the override is None, the product's region stays.
void CGameModeDataCrateOpening::FixRegion(ERegion region) {
    if (region != ERegion::None) {
        Region = region;
        VariableRegion = false;
    }
}

// Replaces the list with one request at the default price, which is free, and with no claim
// action. RewardId must be set before. ShouldEnd is not touched, so with its default of true
// HasRequests holds while AvailableRequests is 0.
void CGameModeDataCrateOpening::RequireFreeSpin() {
    requests = {{.RewardId = RewardId}};
    BackButtonWheelEnabled = false;
}

bool CGameModeDataCrateOpening::IsSpun(const CPlayerQueuedReward& reward) {
    const bool isPlainVehicle =
        reward.SourceReward == ERewardId::None && reward.VehicleReward.Vehicle != EVehicleId::None;
    if (isPlainVehicle) {
        return false;
    }
    // DailyRewardsDay2 is exempt from the product rule and is not among RewardsToSpin, so it is
    // shown at once.
    return (Contains(ProductsToSpin, reward.SourceProduct) && reward.SourceReward != ERewardId::DailyRewardsDay2) ||
           Contains(RewardsToSpin, reward.SourceReward);
}

} // namespace tramvik
