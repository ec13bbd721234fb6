#pragma once

#include <optional>

#include "engine/events/Event.h"
#include "engine/timers/Timer.h"
#include "platform/base/Ref.h"
#include "playerdata/model/PlayerDataManagerBase.h"
#include "playerdata/store/OfferOrder.h"
#include "playerdata/store/PlayerDataStoreSortiment.h"
#include "protocol/ids/ProductId.h"

namespace tramvik {

class CInAppPricer;
class CModifiedDataHandler;
class CPlayerDataManagerFacade;
class CPlayerDataTimer;
class CProductBase;
class RectTransform;
struct CDispatcherReward;
struct CStoreScrewBoxDto;
struct CValidatePurchaseResponse;
struct SCurrencyReward;
struct SRealMoneyOrder;

enum class EDispatcherPaymentType : int;
enum class EQuickOfferTrigger : int;

/// The free screw box, the special packs and the dynamic offers, and the shop's questions about them.
class CPlayerDataStoreManager final : public CPlayerDataManagerBase<CPlayerDataStoreSortiment>,
                                      public Tickable,
                                      public Disposable {
public:
    using Offer = CDataDynamicOffer;
    using OfferSet = CDataDynamicOfferSet;

    using CPlayerDataManagerBase::CPlayerDataManagerBase;

    void Construct(CInAppPricer& pricer, CPlayerDataManagerFacade& playerDataFacade, CModifiedDataHandler& handler,
                   CPlayerDataTimer& timer);
    void Initialize() override;
    /// Tells of offers that have ended, and of gifts that have become due.
    void Tick() override;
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
    /// It has buys left, and has not ended.
    static bool IsOnSale(const Offer& offer);
    /// The sets with exactly this placement.
    ItemList<OfferSet> GetOffersByPlacement(EDynamicOfferPlacement placement) const;
    /// Null once they have ended.
    Nullable<OfferSet> GetEventDynamicOffer() const;
    Nullable<OfferSet> GetFirstDynamicOfferByType(EDynamicOfferType type) const;
    Nullable<Offer> GetCurrentDynamicOfferFromSet(std::string_view guid) const;
    /// The last step of the set that has been bought; -1 when none has.
    int GetDynamicOfferClaimedIndex(std::string_view guid) const;
    /// For a video, after any free steps that come first. Others cost money.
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
    /// Call it when the offer is shown.
    void OnPopUp(std::string_view guid) const;
    /// When the offer's set may pop up next; -1 for an unknown offer.
    std::int64_t PopUpDynamicTime(std::string_view guid) const;
    bool IsPopUpDue(std::string_view guid) const;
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
    void ClaimChainDeal(const std::string& guid, const SOfferGoods& goods = {});
    /// Takes the payment, hands the goods over with the server's answer, and counts the offer as bought. The caller has
    /// made sure that it is on sale and that the player can pay, or has played its ad.
    void BuyOffer(const SOfferOrder& order);
    /// The same for a price in the game, and for goods that need nothing from the answer: the player has them at once.
    void BuyOfferAtOnce(const SOfferOrder& order);
    /// Tells the server what the player is short of. It may have an offer for that.
    void RequestQuickOffer(EQuickOfferTrigger trigger, const std::string& contractId);

    /// Sells a product of the shop's table for its price in the game, or for an advert that has been played.
    void BuyProduct(EProductId product, RectTransform* priceSource = nullptr, RectTransform* goodsSource = nullptr);
    /// Sells one for real money, at the price that it is shown with. `onPaid` comes just before the goods, and
    /// `onFailed` when the player backs out or the payment fails.
    void BuyProductForMoney(EProductId product, EInAppPrice price, RectTransform* goodsSource = nullptr,
                            Action<> onPaid = {}, Action<> onFailed = {});
    /// Pays for a crate that the wheel is about to open. The answer brings what is in it.
    void RequestServerProduct(EProductId product, ERegion region);
    /// Whether the shop gives the product twice.
    static bool IsDoubled(EProductId product);

    /// Opens the free screw box, or opens it once more for an advert that the player has seen.
    void UpdateServerScrewBox(bool adSeen, ERegion region);
    /// Claims the pack's next day. Its currencies start from these places, and the answer brings its crate.
    void ClaimSpecialPack(ESpecialRewardPack id, const SOfferGoods::Places& places, Action<> onAnswer);
    /// Those of one day, from 0.
    std::vector<SCurrency> GetPackCurrencies(ESpecialRewardPack id, int day) const;

    /// As much of each as this player gets.
    std::vector<SCurrency> CurrenciesOf(const Offer& offer) const;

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
    void EndUselessOffers();
    bool IsHired(EProductId product) const;
    void SendOffer(const SOfferOrder& order, bool checksConsistency, bool lockScreen,
                   const Action<CValidatePurchaseResponse&>& onAnswer);
    void ConcludeOffer(const SOfferOrder& order, CValidatePurchaseResponse& answer);
    SCurrency AmountOf(const Offer& offer, SCurrency currency) const;
    void HandOver(const Offer& offer, const SOfferGoods& goods);
    void HandOverBuilding(ECityBuildingId building, const SOfferGoods& goods, std::int64_t changeTime);
    /// For as long as the answer says.
    void HireDispatchers(const Offer& offer, const CValidatePurchaseResponse& answer);
    void MarkBought(const Offer& offer);
    /// `answer` may be absent, and then the table says how long the product hires for.
    void HandOver(const CProductBase& product, EDispatcherPaymentType payment, int price, RectTransform* source,
                  const CValidatePurchaseResponse* answer = nullptr);
    SCurrency RewardAmount(EProductId product, const SCurrencyReward& currency) const;
    void Hire(const CDispatcherReward& dispatcher, EDispatcherPaymentType payment, int price,
              const CValidatePurchaseResponse* answer);
    void BuyChainDealStep(std::shared_ptr<Offer> step, const SOfferGoods& goods);
    void ClaimTreasureJourneyInternal(const std::string& guid);
    void SendChainDealAnalytics(const Offer& step, float price, std::string_view currencyCode) const;
    void OnTreasureJourneyResponse(CValidatePurchaseResponse& response);
    void SyncScrewBox(const CStoreScrewBoxDto& box);
    bool CountsForMarker(const OfferSet& offerSet) const;
    /// The special packs whose next day can be claimed, as far as the shop is marked for them.
    int CountDueGifts() const;
    bool AreMarkersUnlocked(int level) const;
    void TrySendWelcomeBackPackAnalytics() const;

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CInAppPricer> inAppPricer;
    Ref<CModifiedDataHandler> modifiedDataHandler;
    Ref<CPlayerDataTimer> globalTimer;
    TimerId screwBoxTimer = TimerId::None;
    std::ptrdiff_t endedOffers = 0;
    int dueGifts = 0;
    /// Kept between counts only for its storage.
    mutable std::vector<std::pair<EDynamicOfferType, int>> alreadyCountedMarkerOffers;
};

} // namespace tramvik
