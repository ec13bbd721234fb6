/*
 * Turns player actions such as upgrading buildings, gaining vehicles, finishing contracts and
 * loading cargo into named analytics events. A method takes ids and numbers from its caller, packs
 * them into key and value pairs and hands them to CAnalyticsEvent in a single call, through either
 * ToAll or ToService. That route is fixed per event here, so callers have no say in it. The
 * methods keep no state and need no order among themselves: calling one twice hands its event over
 * twice. Event names and keys are plain string literals, so the compiler will not notice when one
 * is changed.
 */
#include "services/analytics/Analytics.h"

#include "config/ConfigStatic.h"
#include "config/buildings/CityBuildingType.h"
#include "config/story/StoryProgressionTask.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "protocol/ids/ChallengeId.h"
#include "protocol/ids/ChallengeType.h"
#include "protocol/ids/CityBuildingId.h"
#include "protocol/ids/CompanyIcon.h"
#include "protocol/ids/CompanyIconFrame.h"
#include "protocol/ids/ContractPosition.h"
#include "protocol/ids/ContractType.h"
#include "protocol/ids/FactoryBuildingId.h"
#include "protocol/ids/Rarity.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/RewardId.h"
#include "protocol/ids/StoryContract.h"
#include "protocol/ids/StoryProgressionTaskId.h"
#include "protocol/ids/TransportType.h"
#include "protocol/ids/VehicleId.h"
#include "protocol/ids/WasteContainerReward.h"
#include "protocol/values/MaterialAmount.h"
#include "services/analytics/AnalyticsEvent.h"

namespace tramvik {

namespace {

// Slots count from 0 in the code and from 1 in the events, so index 0 becomes "1" and index 4
// becomes "5". The assign, unassign and unlock events of the cargo terminal all use this, which
// keeps their slot numbers comparable.
std::string SlotNumber(int slotIndex) {
    return ToString(slotIndex + 1);
}

} // namespace

// The caller passes just the id; the premium flag is looked up in the static vehicle config on
// each call. The entry is read without a check, so the id must be one that RequireVehicle can
// resolve.
void CAnalytics::FollowVehicle(EVehicleId vehicle) {
    const bool isPremium = CConfigStatic::Vehicles().RequireVehicle(vehicle).IsPremium;
    CAnalyticsEvent::ToService("FollowVehicle",
                               {{"InfoValue", vehicle}, {"InfoValue2", Text(isPremium ? "Premium" : "Normal")}});
}

// Source is sent even when it is empty, while the two other texts are tested separately and left
// out when empty. An empty target with moreInfo "x" gives an event with Source and MoreInfo but no
// Target key.
void CAnalytics::MovePlayerTo(Text source, Text target, Text moreInfo) {
    CAnalyticsEvent::Parameters parameters{{"Source", source}};
    if (!target.empty()) {
        parameters.emplace_back("Target", target);
    }
    if (!moreInfo.empty()) {
        parameters.emplace_back("MoreInfo", moreInfo);
    }
    CAnalyticsEvent::ToAll("MovePlayerTo", parameters);
}

// Callers fill in the id that fits the preview and leave the others at None. Whichever id is
// picked goes under the same Target key, so the event never carries more than one target.
void CAnalytics::OpenPreview(EPreviewSource source, ECityBuildingId building, ERewardId crate, EVehicleId vehicle) {
    CAnalyticsEvent::Parameters parameters{{"Source", source}};
    // The order of these tests is the priority: building before crate, crate before vehicle. With
    // building None but both crate and vehicle set, Target is the crate. With all three None, the
    // event still goes out, holding Source alone.
    if (building != ECityBuildingId::None) {
        parameters.emplace_back("Target", building);
    } else if (crate != ERewardId::None) {
        parameters.emplace_back("Target", crate);
    } else if (vehicle != EVehicleId::None) {
        parameters.emplace_back("Target", vehicle);
    }
    CAnalyticsEvent::ToAll("OpenPreview", parameters);
}

void CAnalytics::GetBuilding(ECityBuildingType type, ECityBuildingId building) {
    CAnalyticsEvent::ToAll("GetBuilding", {{"Type", type}, {"Building", building}});
}

// The whole cost list is joined with ", " into one Cost value, so an upgrade paid with several
// materials still yields a single parameter.
void CAnalytics::UpgradeBuilding(ECityBuildingType type, std::span<const SMaterial> cost, int finalLevel,
                                 ECityBuildingId building) {
    CAnalyticsEvent::ToAll(
        "UpgradeBuilding",
        {{"Type", type}, {"Cost", Join(", ", cost)}, {"FinalLevel", finalLevel}, {"Building", building}});
}

// The level is turned into text first, whereas finalLevel in UpgradeBuilding is handed over as an
// int.
void CAnalytics::WarehouseUpgrade(int level) {
    CAnalyticsEvent::ToAll("WarehouseUpgrade", {{"Level", ToString(level)}});
}

void CAnalytics::ClaimCityHallReward(bool withRewardVideo) {
    CAnalyticsEvent::ToAll("ClaimCityHallReward",
                           {{"InfoValue", Text(withRewardVideo ? "ClaimCityHallReward" : " ClaimCityHallNormal")}});
}

void CAnalytics::ClaimAllMail() {
    CAnalyticsEvent::ToAll("ClaimAllMail");
}

void CAnalytics::CompanyNameChange(Text name) {
    CAnalyticsEvent::ToAll("CompanyNameChange", {{"InfoValue", name}});
}

void CAnalytics::CompanyLogoChange(ECompanyIcon icon) {
    CAnalyticsEvent::ToAll("CompanyLogoChange", {{"InfoValue", icon}});
}

void CAnalytics::CompanyFrameChange(ECompanyIconFrame frame) {
    CAnalyticsEvent::ToAll("CompanyFrameChange", {{"InfoValue", frame}});
}

void CAnalytics::ShowDailyLoginRewards(EDailyLoginOpenSource source) {
    CAnalyticsEvent::ToAll("ShowDailyLoginRewards", {{"Source", source}});
}

// The day is passed on as received, without a shift like the one in SlotNumber, so the caller
// decides whether counting starts at 0 or 1.
void CAnalytics::ClaimDailyLoginRewards(int day, ERewardType reward) {
    CAnalyticsEvent::ToAll("ClaimDailyLoginRewards", {{"Day", day}, {"Reward", reward}});
}

void CAnalytics::WelcomeRewardClaim(ERewardId reward) {
    CAnalyticsEvent::ToAll("WelcomeRewardClaim", {{"Reward", reward}});
}

// The count becomes part of a label: 3 spins give "Spin3". The value is therefore text, with a
// different label for each count.
void CAnalytics::LuckyWheelSpin(int spinsExecuted) {
    CAnalyticsEvent::ToAll("LuckyWheelSpin", {{"Spin", Format("Spin{0}", spinsExecuted)}});
}

void CAnalytics::YellowContainerClick() {
    CAnalyticsEvent::ToService("YellowContainerClick");
}

// InfoValue and InfoValue2 do not describe their content, so the meaning rests on this pairing:
// reward first, position second. Swapping them would still compile.
void CAnalytics::YellowContainerClaimRewardedPreset(EWasteContainerReward reward, Text position) {
    CAnalyticsEvent::ToService("YellowContainerClaimRewardedPreset", {{"InfoValue", reward}, {"InfoValue2", position}});
}

void CAnalytics::WastDumpRemoveStart() {
    CAnalyticsEvent::ToService("WastDumpRemoveStart");
}

void CAnalytics::WastDumpRewardClaim() {
    CAnalyticsEvent::ToService("WastDumpRewardClaim");
}

// The task id travels under the generic key Value, next to the requirement and its quantity.
void CAnalytics::StoryProgressionRewardClaim(EStoryProgressionTaskId task, EStoryProgressionRequirement requirement,
                                             int quantity) {
    CAnalyticsEvent::ToAll("StoryProgressionRewardClaim",
                           {{"Value", task}, {"Requirement", requirement}, {"Quantity", quantity}});
}

// The event is called "GetVehicle", without the "New" of the method name. The owned count is not
// computed here, so whether it already includes this vehicle depends on when the caller takes it.
void CAnalytics::GetNewVehicle(EVehicleId vehicle, ERegion region, ERarity rarity, ETransportType type, int owned) {
    CAnalyticsEvent::ToAll("GetVehicle", {{"Vehicle", vehicle},
                                          {"Region", region},
                                          {"Rarity", rarity},
                                          {"Type", type},
                                          {"VehiclesOwned", ToString(owned)}});
}

void CAnalytics::VehicleUpgrade(EVehicleId vehicle, ERegion region) {
    CAnalyticsEvent::ToAll("VehicleUpgrade", {{"Vehicle", vehicle}, {"Region", region}});
}

// The star count goes under InfoValue as text. Unlike VehicleUpgrade, this event names no vehicle,
// just the region.
void CAnalytics::VehicleEvolve(int stars, ERegion region) {
    CAnalyticsEvent::ToAll("VehicleEvolve", {{"InfoValue", ToString(stars)}, {"Region", region}});
}

void CAnalytics::VehicleBrokenFix(ERegion region) {
    CAnalyticsEvent::ToAll("VehicleBrokenFix", {{"Region", region}});
}

void CAnalytics::OpenVehicleLive(EVehicleId vehicle, ETransportType type) {
    CAnalyticsEvent::ToService("OpenVehicleLive", {{"Vehicle", vehicle}, {"TransportType", type}});
}

// The event is sent for both values of the flag, so its name alone does not mean that the player
// stopped the showcase; State has to be read as well.
void CAnalytics::SkipVehicleShowcase(bool stoppedByPlayer) {
    CAnalyticsEvent::ToService("SkipVehicleShowcase", {{"State", stoppedByPlayer}});
}

// Contract and task number are merged into one value, so task 3 of a contract ends in "_3". The
// time is passed through in the unit the caller uses, with no conversion.
void CAnalytics::StoryContractTaskFinish(EStoryContract contract, int task, std::int64_t secondsToClaim) {
    CAnalyticsEvent::ToService("StoryContractTaskFinish",
                               {{"Contract", Format("{0}_{1}", contract, task)}, {"TimeToClaim", secondsToClaim}});
}

void CAnalytics::StoryContractFinish(EStoryContract contract) {
    CAnalyticsEvent::ToAll("StoryContractFinish", {{"Contract", contract}});
}

// For the casual, VIP and league contracts the key Contract holds a position, and the kind of
// contract shows only in the event name. In StoryContractFinish the same key holds the contract id
// instead.
void CAnalytics::CasualContractFinish(EContractPosition position) {
    CAnalyticsEvent::ToAll("CasualContractFinish", {{"Contract", position}});
}

void CAnalytics::VipContractFinish(EContractPosition position) {
    CAnalyticsEvent::ToAll("VipContractFinish", {{"Contract", position}});
}

void CAnalytics::LeagueContractFinish(EContractPosition position) {
    CAnalyticsEvent::ToAll("LeagueContractFinish", {{"Contract", position}});
}

void CAnalytics::DiscardContract(EContractType type) {
    CAnalyticsEvent::ToAll("DiscardContract", {{"Value", type}});
}

// Describes the discarded contract in detail, where DiscardContract sends the type alone. The type
// is under Type here and under Value there, and the reward arrives as finished text.
void CAnalytics::ClientDiscardContract(EContractType type, ERarity rarity, ERegion region, Text reward,
                                       EMaterialId material, int initialMaterialAmount) {
    CAnalyticsEvent::ToAll("ClientDiscardContract", {{"Type", type},
                                                     {"Rarity", rarity},
                                                     {"Region", region},
                                                     {"Reward", reward},
                                                     {"Material", material},
                                                     {"InitialMaterialAmount", initialMaterialAmount}});
}

// A contract type of None is a valid input here and is reported as "Material"; other types are
// reported by their own text. Both branches have to yield a string, hence the ToString call on the
// enum.
void CAnalytics::SpeedUpContract(EContractType type, int price, std::int64_t minutesLeft, int dispatcherCount,
                                 Text source) {
    CAnalyticsEvent::ToAll("SpeedUpContract", {{"Type", type == EContractType::None ? "Material" : ToString(type)},
                                               {"SpeedupPrice", ToString(price)},
                                               {"TimeLeft", minutesLeft},
                                               {"DispatcherCount", ToString(dispatcherCount)},
                                               {"Source", source}});
}

void CAnalytics::DiscardChallenge(EChallengeId challenge, bool isDiscardForAd) {
    CAnalyticsEvent::ToAll("DiscardChallenge", {{"Type", challenge}, {"IsDiscardForAd", isDiscardForAd}});
}

// The type is placed before the id, the reverse of the argument order, so the value reads as type,
// underscore, challenge.
void CAnalytics::ChallengessClaim(EChallengeId challenge, EChallengeType type) {
    CAnalyticsEvent::ToAll("ChallengessClaim", {{"Challenge", Format("{0}_{1}", type, challenge)}});
}

void CAnalytics::HyperloopDispatch(int level) {
    CAnalyticsEvent::ToAll("HyperloopDispatch", {{"Level", level}});
}

void CAnalytics::OpenFactoryMenu(EFactoryOpenSource source, EFactoryBuildingId factory) {
    CAnalyticsEvent::ToAll("OpenFactoryMenu", {{"InfoValue", source}, {"InfoValue2", factory}});
}

// Sent under the name "ClaimMaterial", with no mention of the factory; the source parameter tells
// where the claim was made.
void CAnalytics::ClaimFactoryMaterial(EMaterialId material, int amount, EFactoryClaimSource source) {
    CAnalyticsEvent::ToAll("ClaimMaterial", {{"Material", material}, {"Amount", amount}, {"Source", source}});
}

void CAnalytics::DestroyMaterial(EMaterialId material, int amount) {
    CAnalyticsEvent::ToService("DestroyMaterial", {{"Material", material}, {"Amount", amount}});
}

void CAnalytics::UseWorldBottomMenu(EMaterialId material) {
    CAnalyticsEvent::ToService("UseWorldBottomMenu", {{"Value", material}});
}

// The event name is "GetMoreOpen", and the material is keyed as MaterialId, not Material as in the
// neighbouring events.
void CAnalytics::GetMoreOpenMenu(EMaterialId material, int amount) {
    CAnalyticsEvent::ToAll("GetMoreOpen", {{"MaterialId", material}, {"Amount", ToString(amount)}});
}

void CAnalytics::CargoTerminalVehicleAssign(EMaterialId material, int slotIndex, EVehicleId vehicle) {
    CAnalyticsEvent::ToAll("CargoTerminalVehicleAssign",
                           {{"Material", material}, {"Slot", SlotNumber(slotIndex)}, {"Vehicle", vehicle}});
}

// Uses the same three keys as the assign event, so both can be matched by material, slot and
// vehicle. Keep the two in step when adding a key.
void CAnalytics::CargoTerminalVehicleUnassign(EMaterialId material, int slotIndex, EVehicleId vehicle) {
    CAnalyticsEvent::ToAll("CargoTerminalVehicleUnassign",
                           {{"Material", material}, {"Slot", SlotNumber(slotIndex)}, {"Vehicle", vehicle}});
}

void CAnalytics::CargoTerminalUnlockSlot(EMaterialId material, int slotIndex) {
    CAnalyticsEvent::ToAll("CargoTerminalUnlockSlot", {{"Material", material}, {"Slot", SlotNumber(slotIndex)}});
}

// Reports the terminal as a whole: there is no slot number, only the capacity and the number of
// assigned vehicles, both supplied by the caller.
void CAnalytics::CargoTerminalCollect(EMaterialId material, int capacity, int assignedVehicles) {
    CAnalyticsEvent::ToAll("CargoTerminalCollect",
                           {{"Material", material}, {"Capacity", capacity}, {"AssignedVehicles", assignedVehicles}});
}

void CAnalytics::ClaimMessage(Text messageId) {
    CAnalyticsEvent::ToAll("ClaimMessage", {{"InfoValue", messageId}});
}

// The event name is "ClickUrlButton"; the message id is under InfoValue, as in ClaimMessage.
void CAnalytics::MessageClickUrlButton(Text messageId) {
    CAnalyticsEvent::ToAll("ClickUrlButton", {{"InfoValue", messageId}});
}

// The event is named "AnnouncementMenu" and identifies the announcement by its guid under
// ItemName.
void CAnalytics::AnnouncementsMessageSeen(Text guid) {
    CAnalyticsEvent::ToAll("AnnouncementMenu", {{"ItemName", guid}});
}

} // namespace tramvik
