/*
 * Turns rows of the reward table into concrete contents and hands those to the player, either at
 * once or through a queue that the client walks through. A queued grant starts as a ticket in
 * `waiting`, is expanded into contents when the head is free, and changes the player's state only
 * when the client reports it as seen. Crates whose region is still open stay in a list of their
 * own until the player opens them. Rewards that must come first push the current head onto the
 * `setAside` stack. `RewardsInQueue` holds the guids of the head, the set-aside and the waiting
 * rewards, so the functions that move rewards have to keep it in step.
 */
#include "sandbox/rewards/Rewards.h"

#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "config/store/ConfigStaticStoreSortiment.h"
#include "protocol/rewards/QueuedRewardHits.h"
#include "protocol/values/ServerData.h"
#include "sandbox/city/CityEconomy.h"
#include "sandbox/dispatch/Dispatchers.h"
#include "sandbox/minigames/Negotiation.h"
#include "sandbox/progress/StoryTasks.h"
#include "sandbox/rewards/CrateDraws.h"
#include "sandbox/server/Turn.h"
#include "sandbox/vehicles/Fleet.h"

namespace tramvik::sandbox {

namespace {

// Price, draws and opened-crate counts of a multi-crate all use this one number, so that they
// agree.
constexpr int CratesAtOnce = CConfigStaticStoreSortiment::MultiCrateCratesCount;

// Marks a vehicle that the player owns by filling in compensation. Elsewhere a non-empty
// `CurrencyCompensation` means that the currency is given instead of the vehicle.
// `contents.Region` must be set before the call, because the compensation depends on it.
void PutVehicle(const CTurn& turn, CPlayerQueuedRewardDto& contents, EVehicleId vehicle) {
    contents.Vehicle = CVehicleRewardDto{vehicle};
    if (FindVehicle(turn, vehicle)) {
        contents.CurrencyCompensation = CompensationFor(turn, vehicle, contents.Region);
    }
}

// Copies what a fixed bundle lists, without any draw. Currencies are scaled for the region here,
// so later steps take the amounts as final. `Guid` and `SourceProduct` stay unset; `Expand` fills
// them in for queued rewards.
CPlayerQueuedRewardDto Unpack(const CTurn& turn, const CRewardConstant& bundle, ERegion region, bool topScrews) {
    const bool crate = bundle.rewardVisual == ERewardVisualId::Crate || bundle.HasVehicleReward();
    CPlayerQueuedRewardDto contents{.Region = region,
                                    .RewardVisual = crate ? ERewardVisualId::Crate : ERewardVisualId::CurrencyGain,
                                    .SourceReward = bundle.rewardId};
    for (const SCurrencyReward& currency : bundle.reward) {
        contents.CurrencyRewards.push_back(currency.GetModifiedCurrency(region, topScrews));
    }
    for (const CRewardBuilding& building : bundle.buildings) {
        contents.BuildingRewards.push_back(building.buildingId);
    }
    for (const CDispatcherReward& dispatcher : bundle.dispatchers) {
        contents.DispatchersRewards.push_back({dispatcher.dispatcherId, dispatcher.durationInMinutes});
    }
    for (const CSpecialItem& set : bundle.specialItems) {
        contents.SpecialItems.push_back(ToRecord(set));
    }
    if (bundle.HasVehicleReward()) {
        // Contents have room for one vehicle, so only the first of the bundle is used.
        PutVehicle(turn, contents, bundle.vehicles.front().vehicleId);
    }
    return contents;
}

/// Of currencies or of materials.
template <class Amounts> void AddUp(Amounts& sums, const auto& amounts) {
    for (const auto& [id, value] : amounts) {
        // Merges by id: 5 of a currency plus 3 of the same gives one entry of 8, and an id not yet
        // in the sums gets its own entry.
        FindOrAdd(sums, &Amounts::value_type::Id, id).Value += value;
    }
}

// Leaves out the vehicle and its compensation, so the caller must keep bundles with vehicles away
// from here. `QueueTogether` does that by queueing them separately. The region and source reward
// of the sum stay as they were.
void AddTo(CPlayerQueuedRewardDto& sum, const CPlayerQueuedRewardDto& contents) {
    AddUp(sum.CurrencyRewards, contents.CurrencyRewards);
    const auto append = [](auto& to, const auto& from) { to.insert(to.end(), from.begin(), from.end()); };
    append(sum.BuildingRewards, contents.BuildingRewards);
    append(sum.DispatchersRewards, contents.DispatchersRewards);
    append(sum.SpecialItems, contents.SpecialItems);
}

// The step where contents become the player's property, shared by immediate grants and by rewards
// that have been seen. Amounts are given exactly as they stand in the contents.
void HandOver(CTurn& turn, const CPlayerQueuedRewardDto& contents, ESpendCurrencySource source, int buildingSeed) {
    RegainPatience(turn);
    for (const SCurrency& currency : contents.CurrencyRewards) {
        turn.Give(currency, source, contents.SourceReward);
    }
    for (const SCurrency& currency : contents.CurrencyCompensation) {
        turn.Give(currency, ESpendCurrencySource::CurrencyCompensation, contents.SourceReward);
    }
    for (const ECityBuildingId building : contents.BuildingRewards) {
        // The client's seed belongs to the first building only. With a seed of 7 and three
        // buildings, the calls get 7, -1 and -1.
        GiveBuilding(turn, building, std::exchange(buildingSeed, -1));
    }
    for (const auto& [dispatcher, minutes] : contents.DispatchersRewards) {
        // Minutes become seconds, so 90 turns into 5400. The marker for a permanent hire is tested
        // first, as it is no duration and must not be multiplied.
        HireDispatcher(turn, dispatcher, minutes == CDispatcherReward::Permanent ? ForGood : minutes * 60);
    }
    for (const CPlayerSpecialItemRewardDto& set : contents.SpecialItems) {
        for (const auto& [material, count] : set.Materials) {
            turn.Give({material, count}, ESpendMaterialSource::Shop);
        }
    }
    // Compensation replaces the vehicle. The lookup also stops a second copy when the player owns
    // the vehicle but its compensation came out empty.
    if (contents.Vehicle && contents.CurrencyCompensation.empty() && !FindVehicle(turn, contents.Vehicle->Vehicle)) {
        if (CConfigStaticRewards::IsRewardUsingShardSystem(contents.SourceReward)) {
            AddVehicleShard(turn, contents.Vehicle->Vehicle, contents.Region);
        } else {
            AddVehicle(turn, contents.Vehicle->Vehicle, contents.Region);
        }
    }
}

/// Icons and frames are not presented, so they never wait in the queue.
void GiveGraphics(CTurn& turn, const CRewardConstant& bundle) {
    // `Unpack` leaves icons and frames out of the contents, so the granting functions call this
    // beside it.
    for (const CRewardIcon& icon : bundle.icons) {
        FindOrAdd(turn.state.Headquarters.Icons, &SCompanyIconDto::Id, icon.iconId);
    }
    for (const CRewardFrame& frame : bundle.frames) {
        FindOrAdd(turn.state.Headquarters.Frames, &SCompanyFrameDto::Id, frame.frameId);
    }
}

// The tests are independent, so a crate that stands in several lists advances each matching
// challenge and task. `region` is the one that the crate was drawn for.
void CountOpenedCrate(CTurn& turn, ERewardId crate, ERegion region) {
    const CConfigStaticRewards& rewards = CConfigStatic::Rewards();
    if (rewards.VehicleBoxes.Contains(crate)) {
        turn.Count(EChallengeId::OpenVehicleCrate);
        // Any region other than the player's own passes; their order is not compared.
        if (rewards[crate].rewardVisual == ERewardVisualId::Crate && region != turn.Region()) {
            AdvanceStory(turn, EStoryProgressionRequirement::OpenCrateFromPreviousRegion);
        }
    }
    if (rewards.BasicVehicleBoxes.Contains(crate)) {
        turn.Count(EChallengeId::OpenBasicVehicleBox);
        AdvanceStory(turn, EStoryProgressionRequirement::OpenVehicleBox);
    }
    if (rewards.ScrewBoxes.Contains(crate)) {
        turn.Count(EChallengeId::OpenAnyBoxOfScrews);
    }
    if (crate == ERewardId::SpecialItemBox) {
        AdvanceStory(turn, EStoryProgressionRequirement::OpenSpecialItemBox);
    }
}

CPlayerQueuedRewardDynamicDto TicketFor(const CTurn& turn, const SGrant& grant) {
    // The product decides whether the client spins a waiting crate. Unspun, a shard would be shown as a whole vehicle.
    const bool needsSpin =
        grant.product == EProductId::None && CConfigStaticRewards::IsRewardUsingShardSystem(grant.reward);
    // The region is settled now, although the contents are drawn only in `Expand`. A crate that
    // waits while the player moves on therefore keeps the region it was granted for. The source,
    // building seed and screw scaling of the grant do not travel with the ticket.
    return {grant.reward, needsSpin ? EProductId::NullProductToSpin : grant.product, turn.ChosenRegion(grant.region),
            CServerData::GetUid()};
}

/// The player chooses the region on the crate's wheel, so that has to be spun.
void QueueUndrawn(CTurn& turn, const SGrant& grant) {
    const EProductId product = grant.product == EProductId::None ? EProductId::NullProductToSpin : grant.product;
    // The region `None` tells `ClaimDynamicReward` to take the one from the player's request. The
    // guid is not added to `RewardsInQueue` until the crate is opened.
    turn.state.QueuedReward.DynamicRewardsInQueue.push_back(
        {grant.reward, product, ERegion::None, CServerData::GetUid()});
}

/// The client knows the vehicles of one event only, and those of another just from what was drawn.
void DrawCratesOfPastEvents(CTurn& turn) {
    auto& undrawn = turn.state.QueuedReward.DynamicRewardsInQueue;
    // The list is emptied first and walked as a separate copy, because the loop puts tickets back
    // into it. If the second of three belongs to a past event, the first and third return in their
    // old order and the second joins the queue.
    for (const CPlayerQueuedRewardDynamicDto& ticket : std::exchange(undrawn, {})) {
        const auto* crate = CConfigStatic::Rewards()[ticket.SourceReward].As<CRewardGeneratedVehicle>();
        if (crate && crate->EventId != ELiveEvent::None && crate->EventId != turn.state.LiveEvents.LiveEventId) {
            // A region has to be named here: with `None`, `Queue` would put a crate of variable
            // region straight back among the undrawn.
            Queue(turn, {.reward = ticket.SourceReward, .region = turn.Region(), .product = ticket.SourceProduct});
        } else {
            undrawn.push_back(ticket);
        }
    }
}

// Fixed bundles are unpacked, and every other kind of row is drawn. The result is stored by the
// callers rather than computed again, so the player is granted what was shown. The ticket's guid
// carries over, so the client's later report finds the reward.
CPlayerQueuedRewardDto Expand(CTurn& turn, const CPlayerQueuedRewardDynamicDto& ticket) {
    const auto* bundle = CConfigStatic::Rewards()[ticket.SourceReward].As<CRewardConstant>();
    CPlayerQueuedRewardDto contents = bundle ? Unpack(turn, *bundle, ticket.OverrideRegion, false)
                                             : DrawCrate(turn, ticket.SourceReward, ticket.OverrideRegion);
    contents.SourceProduct = ticket.SourceProduct;
    contents.Guid = ticket.Guid;
    return contents;
}

// Does nothing while a head is present or when no ticket waits. Expanding one ticket at a time
// lets each draw see the vehicles that earlier rewards have added. The guid was already listed by
// `Queue`, so `RewardsInQueue` stays untouched.
void ExpandHead(CTurn& turn) {
    auto& waiting = turn.player.rewards.waiting;
    if (!turn.state.QueuedReward.QueuedReward && !waiting.empty()) {
        // A copy, since the next line erases the element.
        const CPlayerQueuedRewardDynamicDto ticket = waiting.front();
        waiting.erase(waiting.begin());
        turn.state.QueuedReward.QueuedReward = Expand(turn, ticket);
    }
}

// Puts finished contents before everything else; they need their guid already. With A at the head
// and B waiting, adding C gives the order C, A, B: A moves to `setAside` and B stays an unexpanded
// ticket.
void PutAtHead(CTurn& turn, CPlayerQueuedRewardDto contents) {
    CPlayerQueuedRewardsDto& queue = turn.state.QueuedReward;
    if (queue.QueuedReward) {
        turn.player.rewards.setAside.push_back(*queue.QueuedReward);
    }
    // Reads the guid before the contents are moved away below.
    queue.RewardsInQueue.insert(queue.RewardsInQueue.begin(), contents.Guid);
    queue.QueuedReward = std::move(contents);
}

/// The head, or one that was on the player's screen when another came before it.
CPlayerQueuedRewardDto TakeOut(CTurn& turn, const std::string& guid) {
    CPlayerQueuedRewardsDto& queue = turn.state.QueuedReward;
    auto& setAside = turn.player.rewards.setAside;
    RemoveFirst(queue.RewardsInQueue, guid);
    // A guid that is not the head's must be among those set aside. The present head then keeps its
    // place.
    if (!queue.QueuedReward || queue.QueuedReward->Guid != guid) {
        const CPlayerQueuedRewardDto contents = RequireBy(setAside, &CPlayerQueuedRewardDto::Guid, guid, "reward");
        std::erase_if(setAside, [&](const auto& each) { return each.Guid == guid; });
        return contents;
    }
    const CPlayerQueuedRewardDto contents = *std::exchange(queue.QueuedReward, nullptr);
    // The reward displaced last returns first. Waiting tickets are not touched here; `ExpandHead`
    // gets to them once nothing is set aside.
    if (!setAside.empty()) {
        queue.QueuedReward = setAside.back();
        setAside.pop_back();
    }
    return contents;
}

void SeeReward(CTurn& turn, const CRewardSeenRequest& request, CRewardSeenResponse& response) {
    CPlayerQueuedRewardsDto& queue = turn.state.QueuedReward;
    CPlayerQueuedRewardDto contents = TakeOut(turn, request.RewardGuid);
    // Ownership was checked when the contents were made, possibly several requests ago.
    // Compensation that is already there is kept as the player saw it.
    if (contents.Vehicle && contents.CurrencyCompensation.empty()) {
        // The player may have got it meanwhile.
        PutVehicle(turn, contents, contents.Vehicle->Vehicle);
    }
    // Queued contents remember neither source nor building seed, so fixed values stand in for
    // them.
    HandOver(turn, contents, ESpendCurrencySource::ShopVehicles, -1);
    CountOpenedCrate(turn, contents.SourceReward, contents.Region);
    // Comes after `TakeOut`, so the answer shows a set-aside reward that has returned to the head.
    // If none has, the head stays empty until `ClaimQueuedReward` or another `Queue` expands the
    // next ticket.
    response.QueuedRewards = queue;
    response.ModifiedDataDto = turn.Changes();
}

void ClaimQueuedReward(CTurn& turn, const CClaimQueuedRewardRequest&, CClaimQueuedRewardResponse& response) {
    ExpandHead(turn);
    response.QueuedRewards = turn.state.QueuedReward;
    response.PityGachaInfo = turn.state.PityGacha;
}

void ClaimDynamicReward(CTurn& turn, const CHitClaimDynamicRewardRequest& request,
                        CHitClaimDynamicRewardResponse& response) {
    auto& dynamic = turn.state.QueuedReward.DynamicRewardsInQueue;
    auto ticket = RequireBy(dynamic, &CPlayerQueuedRewardDynamicDto::Guid, request.RewardGuid, "reward");
    // Removed before the draw, so that one ticket opens one crate.
    std::erase_if(dynamic, [&](const auto& each) { return each.Guid == ticket.Guid; });
    // A region fixed on the ticket wins; the request's counts only where the ticket has none.
    ticket.OverrideRegion =
        turn.ChosenRegion(ticket.OverrideRegion == ERegion::None ? request.Region : ticket.OverrideRegion);
    PutAtHead(turn, Expand(turn, ticket));
    AnswerPurchase(turn, response);
}

// A vehicle that the player already has enters the total as currency, added to the same entries as
// the crate's ordinary currencies.
void AddToMultiCrate(CMultiCrateRewardDto& total, const CPlayerQueuedRewardDto& contents) {
    if (contents.Vehicle && contents.CurrencyCompensation.empty()) {
        total.Vehicles.push_back(*contents.Vehicle);
    }
    AddUp(total.Currencies, contents.CurrencyRewards);
    AddUp(total.Currencies, contents.CurrencyCompensation);
    for (const CPlayerSpecialItemRewardDto& set : contents.SpecialItems) {
        AddUp(total.Materials, set.Materials);
    }
}

void BuyMultiCrate(CTurn& turn, const CHitBuyMultiCrateRequest& request, CHitBuyMultiCrateResponse& response) {
    Require(CConfigStaticStoreSortiment::IsMultiVehicleProduct(request.ProductId), "{0} is sold singly",
            request.ProductId);
    // There is a single slot for such a purchase, and a second one would overwrite crates that
    // were paid for but not yet claimed.
    Require(!turn.state.QueuedReward.MultiCrateReward, "ten crates are waiting");
    const auto& product = *RequireRow(CConfigStatic::StoreSortiment().GetProduct(request.ProductId), request.ProductId)
                               .As<CProductInternalStore>();
    // The product's price is for one crate: at 50 each, ten crates cost 500.
    turn.Spend({product.price.Id, product.price.Value * CratesAtOnce}, product.spendCurrencySource);

    CMultiCrateRewardDto total{.SourceReward = product.rewards.front(),
                               .Region = turn.ChosenRegion(request.OverrideRegion)};
    for (int i = 0; i < CratesAtOnce; ++i) {
        // Vehicles won by the earlier crates are passed along, because they join the fleet only in
        // `ClaimMultiCrate` and a look at the fleet would miss them.
        AddToMultiCrate(total, DrawCrate(turn, total.SourceReward, total.Region, total.Vehicles));
    }
    // The total is kept in the state until it is claimed; up to then the purchase has given the
    // player none of it.
    response.Reward = turn.state.QueuedReward.MultiCrateReward = total;
    response.PityGacha = turn.state.PityGacha;
    response.ModifiedData = turn.Changes();
}

void ClaimMultiCrate(CTurn& turn, const CHitClaimMultiCrateRequest&, CHitClaimMultiCrateResponse& response) {
    // Emptying the slot first means that a repeated claim finds nothing and is refused by the next
    // line.
    const auto total = std::exchange(turn.state.QueuedReward.MultiCrateReward, nullptr);
    Require(total != nullptr, "no crates are waiting");
    for (const CVehicleRewardDto& won : total->Vehicles) {
        if (!FindVehicle(turn, won.Vehicle)) {
            AddVehicle(turn, won.Vehicle, total->Region);
        }
    }
    // Compensation was merged into these amounts at purchase, so it is given under the same source
    // as the rest.
    for (const SCurrency& currency : total->Currencies) {
        turn.Give(currency, ESpendCurrencySource::ShopVehicles, total->SourceReward);
    }
    for (const SMaterial& material : total->Materials) {
        turn.Give(material, ESpendMaterialSource::Shop);
    }
    // The total no longer tells the crates apart, but challenges and story tasks count each one.
    for (int i = 0; i < CratesAtOnce; ++i) {
        CountOpenedCrate(turn, total->SourceReward, total->Region);
    }
    response.ModifiedData = turn.Changes();
}

void ServeRewardQueue(CRouter& router) {
    router.On(SeeReward);
    router.On(ClaimQueuedReward);
    router.On(ClaimDynamicReward);
    router.On(BuyMultiCrate);
    router.On(ClaimMultiCrate);
}

// On connecting, crates of past events are drawn before the player could try to open them on the
// wheel.
const FeatureRegistration
    rewardQueue({.name = "reward queue", .serve = ServeRewardQueue, .onConnect = DrawCratesOfPastEvents});

} // namespace

void Grant(CTurn& turn, const SGrant& grant) {
    CConfigStatic::Rewards()[grant.reward].isAutoClaim ? GrantAtOnce(turn, grant) : Queue(turn, grant);
}

void GrantAtOnce(CTurn& turn, const SGrant& grant) {
    const auto* bundle = CConfigStatic::Rewards()[grant.reward].As<CRewardConstant>();
    if (!bundle) {
        return Queue(turn, grant);
    }
    GiveGraphics(turn, *bundle);
    // Source, seed and screw scaling all take effect on this direct path. An owned vehicle turns
    // into compensation here too.
    HandOver(turn, Unpack(turn, *bundle, turn.ChosenRegion(grant.region), grant.topScrews), grant.source,
             grant.buildingSeed);
}

void GrantClaimed(CTurn& turn, const SGrant& grant) {
    const auto* bundle = CConfigStatic::Rewards()[grant.reward].As<CRewardConstant>();
    if (bundle && bundle->HasVehicleReward()) {
        // The client may have shown it and added it already, so it waits for no other reward.
        GiveGraphics(turn, *bundle);
        // Expanded immediately instead of joining `waiting`, and `PutAtHead` lists the new guid.
        // The reward that was at the head comes back after this one has been seen.
        PutAtHead(turn, Expand(turn, TicketFor(turn, grant)));
        return;
    }
    // Crates, special items and dispatchers go through the queue; a bundle of only currencies,
    // buildings or graphics is given directly. The null test must stay first, as the others read
    // the bundle.
    const bool isShown = !bundle || !bundle->specialItems.empty() || !bundle->dispatchers.empty();
    isShown ? Queue(turn, grant) : GrantAtOnce(turn, grant);
}

void Queue(CTurn& turn, const SGrant& grant) {
    if (grant.region == ERegion::None && CConfigStaticRewards::IsRewardWithVariableRegion(grant.reward)) {
        return QueueUndrawn(turn, grant);
    }
    if (const auto* bundle = CConfigStatic::Rewards()[grant.reward].As<CRewardConstant>()) {
        GiveGraphics(turn, *bundle);
    }
    // The reference points into `waiting`, and `ExpandHead` may erase that very element, so the
    // guid has to be listed before that call.
    const auto& ticket = turn.player.rewards.waiting.emplace_back(TicketFor(turn, grant));
    turn.state.QueuedReward.RewardsInQueue.push_back(ticket.Guid);
    ExpandHead(turn);
}

void QueueTogether(CTurn& turn, std::span<const SGrant> grants) {
    // The merged reward mixes several rows, so it names no source reward. Its currencies are still
    // scaled by the region of each grant, as `Unpack` does that before they are added up.
    CPlayerQueuedRewardDto rest{.Region = turn.Region(), .RewardVisual = ERewardVisualId::CurrencyGain};
    bool hasRest = false;
    for (const SGrant& grant : grants) {
        const auto* bundle = CConfigStatic::Rewards()[grant.reward].As<CRewardConstant>();
        if (!bundle || bundle->HasVehicleReward()) {
            Queue(turn, grant);
            continue;
        }
        GiveGraphics(turn, *bundle);
        AddTo(rest, Unpack(turn, *bundle, turn.ChosenRegion(grant.region), grant.topScrews));
        hasRest = true;
    }
    // Without the flag, a set of nothing but crates would leave an empty reward at the head. The
    // merged reward goes in after the loop and so comes before the crates: two currency bundles
    // and a crate give one reward with both sums, then the crate.
    if (hasRest) {
        rest.Guid = CServerData::GetUid();
        PutAtHead(turn, std::move(rest));
    }
}

void QueueCurrencies(CTurn& turn, std::span<const SCurrency> currencies) {
    CPlayerQueuedRewardDto contents{
        .Region = turn.Region(), .RewardVisual = ERewardVisualId::CurrencyGain, .Guid = CServerData::GetUid()};
    // Entries of the same currency are merged, so the player sees one sum for each.
    AddUp(contents.CurrencyRewards, currencies);
    PutAtHead(turn, std::move(contents));
    AnnounceQueue(turn);
}

void AnnounceQueue(CTurn& turn) {
    // The list is assigned, not extended, so several calls in one turn still ask for the queue
    // once.
    turn.update.DataToRequest.Ensure().RequestHits = {EHit::ClaimQueuedRewardRequest};
}

void QueueVehicle(CTurn& turn, EVehicleId vehicle, ERegion region) {
    CPlayerQueuedRewardDto contents{
        .Region = turn.ChosenRegion(region), .RewardVisual = ERewardVisualId::Crate, .Guid = CServerData::GetUid()};
    // Needs the region set above, by which the compensation for an owned vehicle is worked out.
    PutVehicle(turn, contents, vehicle);
    PutAtHead(turn, std::move(contents));
}

void AnswerPurchase(CTurn& turn, CHitPurchaseResponseBase& response) {
    response.QueuedRewards = turn.state.QueuedReward;
    response.PityGachaInfo = turn.state.PityGacha;
    response.ModifiedData = turn.Changes();
}

} // namespace tramvik::sandbox
