#pragma once

#include <optional>

#include "engine/events/Event.h"
#include "engine/timers/Timer.h"
#include "platform/base/Ref.h"
#include "playerdata/model/PlayerDataManagerBase.h"
#include "playerdata/store/PlayerDataStoreSortiment.h"

namespace tramvik {

class CInAppPricer;
class CModifiedDataHandler;
class CPlayerDataManagerFacade;
class CPlayerDataTimer;
class RectTransform;
struct CValidatePurchaseResponse;
struct SRealMoneyOrder;

/// The free screw box, the special packs and the dynamic offers, and the shop's questions about them.
class CPlayerDataStoreManager final : public CPlayerDataManagerBase<CPlayerDataStoreSortiment>, public Disposable {
public:
    using Offer = CDataDynamicOffer;
    using OfferSet = CDataDynamicOfferSet;

    using CPlayerDataManagerBase::CPlayerDataManagerBase;

    void Construct(CInAppPricer& pricer, CPlayerDataManagerFacade& playerDataFacade, CModifiedDataHandler& handler,
                   CPlayerDataTimer& timer);
    void Initialize() override;
    void Dispose() override;

    /// A set whose first offer is already held is rebuilt in its place.
    void AddOrReplaceDynamicOffers(const std::vector<CPlayerDataDynamicOffersSetDto>& newOffers);
    /// A new day's offers. Raises nothing.
    void ClearAndReplaceSpecialOffers(const CSpecialOffersDto& specialOffers,
                                      const CPlayerDataDynamicOffersDto& dynamicOffers);
    void SyncSeenOffers(const std::vector<std::string>& newSeenOffers);

    EScrewBoxState ScrewBoxState() const { return data->ScrewBox.State.LocalValue; }
    bool ScrewBoxAvailable() const { return ScrewBoxState() != EScrewBoxState::OnCooldown; }
    CDataLong& NextAvailableScrewBoxTime() const { return data->ScrewBox.NextAvailableTime; }
    void UpdateScrewBoxState(EScrewBoxState state, EPlayerDataType dataType);
    /// Makes the box free once it has rested, now or later.
    void RefreshScrewBoxCooldown();

    const std::vector<std::string>& SeenOffers() const { return data->SeenSpecialOffers.Collection; }
    const ItemList<CDataSpecialOfferPack>& SpecialOfferPacks() const { return data->SpecialOfferPacks.Collection; }
    /// Expired sets stay until the next day.
    const ItemList<OfferSet>& DynamicOffers() const { return data->DynamicOffers.Collection; }
    Nullable<OfferSet> GetDynamicOfferSet(std::string_view guid) const;
    Nullable<Offer> GetDynamicOffer(std::string_view guid) const;
    /// The sets with exactly this placement.
    ItemList<OfferSet> GetOffersByPlacement(EDynamicOfferPlacement placement) const;
    Nullable<OfferSet> GetEventDynamicOffer() const;
    Nullable<OfferSet> GetFirstDynamicOfferByType(EDynamicOfferType type) const;
    Nullable<Offer> GetCurrentDynamicOfferFromSet(std::string_view guid) const;
    /// The last step of the set that has been bought; -1 when none has.
    int GetDynamicOfferClaimedIndex(std::string_view guid) const;
    bool CanClaimTreasureJourneyReward() const;

    /// Whether an offer of the type has buys left, expired or not. The vehicle types also need `vehicleId`.
    bool IsSpecialOfferAvailable(EDynamicOfferType type, EDynamicOfferPlacement placement, std::string& guid,
                                 EVehicleId vehicleId = EVehicleId::None) const;
    bool IsSpecialOfferAvailable(std::string_view guid, EDynamicOfferPlacement placement,
                                 EVehicleId vehicleId = EVehicleId::None) const;
    /// The one region pack that the shop offers now, from 0; -1 for none.
    int GetRegionPackIndex(std::string& guid) const;
    /// -1 for a type that is no region pack.
    static int RegionPackIndexOf(EDynamicOfferType type);

    bool IsDynamicPopUpOfferAvailable(std::string_view guid) const;
    /// Call it when the offer is shown. The others that are due wait a while, or each would follow on the last.
    void StartPopUpInterval(std::string_view guid) const;
    /// When the offer's set may pop up next; -1 for an unknown offer.
    std::int64_t PopUpDynamicTime(std::string_view guid) const;
    bool DynamicPopUpHasBackgroundImageReady(std::string_view guid) const;

    Nullable<CDataSpecialOfferPack> GetPack(ESpecialRewardPack id) const;
    /// In seconds. The next day can be claimed below 1.
    std::int64_t TimeToClaimSpecialPack(ESpecialRewardPack id) const;

    bool IsSpecialOfferRevealed(const std::string& id) const;
    void SetSpecialOfferSeen(const std::string& id);
    /// Lifts the cover of a hidden offer, for a gift.
    void RequestRevealSpecialOffer(const std::string& id, RectTransform* particlesSource = nullptr);
    /// Of those in the shop: no other offer has a cover.
    bool AllSpecialOffersSeen() const;
    bool IsSpecialOfferSetSeen(const OfferSet& offerSet) const;

    /// Takes one buy, and removes the set when it is sold out or `deleteImmediate`.
    void SetDynamicOfferBought(std::string_view guid, bool doNotNotify = false, bool deleteImmediate = false);
    /// Buys the current step of the set that holds `guid`. The caller has played its ad, if it has one.
    void ClaimChainDeal(const std::string& guid, int index = -1, Action<> onSuccess = {});

    void AddFollowedVehicle(EVehicleId vehicleId);
    bool IsVehicleFollowed(EVehicleId vehicleId) const { return data->FollowedVehicles.Contains(vehicleId); }

    int CratesMarkerValue() const;
    int SpecialOffersMarkerValue() const;
    int DynamicOffersMarkerValue() const;
    int ChainDealsMarkerValue() const;

    CEvent<> OnScrewBoxStateChanged;
    /// The number of sets that arrived; -1 after a reveal or a purchase, 0 after a step of a chain.
    CEvent<int> OnDynamicOffersChanged;

private:
    bool HasEnded(const SRealMoneyOrder& order) const;
    void BuyChainDealStep(std::shared_ptr<Offer> step, Action<> onSuccess);
    void ClaimTreasureJourneyInternal(const std::string& guid);
    void SendChainDealAnalytics(const Offer& step, float price, std::string_view currencyCode) const;
    void OnTreasureJourneyResponse(CValidatePurchaseResponse& response);
    bool CountsForMarker(const OfferSet& offerSet) const;
    bool AreMarkersUnlocked(int level) const;
    void TrySendWelcomeBackPackAnalytics() const;

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CInAppPricer> inAppPricer;
    Ref<CModifiedDataHandler> modifiedDataHandler;
    Ref<CPlayerDataTimer> globalTimer;
    TimerId screwBoxTimer = TimerId::None;
    /// Kept between counts only for its storage.
    mutable std::vector<std::pair<EDynamicOfferType, int>> alreadyCountedMarkerOffers;
};

} // namespace tramvik
