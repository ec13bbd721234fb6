#pragma once

#include "menus/shop/offers/ShopMenuSpecialOfferItemBase.h"
#include "menus/shop/strip/ContinuousTabSegment.h"
#include "platform/base/FunctionRef.h"
#include "platform/base/OrderedMap.h"
#include "platform/scene/Template.h"

#include <functional>

namespace tramvik {

class CDataDynamicOfferSet;
class CHintArrowController;
class CUiCountdown;
class Container;

/// A kind of card that looks its offer up by itself.
struct SOfferCardKind {
    /// The sets of these types get no generic card.
    std::vector<EDynamicOfferType> types;
    Template<CShopMenuSpecialOfferItemBase> card;
    /// The card is built once this holds.
    std::function<bool(const ISpecialOffersShop&)> isNeeded;
};

/// Hands kinds of card to the special offers. One stands beside the card's `Build`.
class COfferCardRegistration {
public:
    using Source = std::function<std::vector<SOfferCardKind>()>;

    explicit COfferCardRegistration(Source kinds);
    explicit COfferCardRegistration(SOfferCardKind kind);
    COfferCardRegistration(const COfferCardRegistration&) = delete;
    COfferCardRegistration& operator=(const COfferCardRegistration&) = delete;
    ~COfferCardRegistration();

    static std::vector<SOfferCardKind> AllKinds();

private:
    Source source;
};

/// The first segment: a card for each special offer.
class CSpecialOffersShopSegment final : public CContinuousTabSegmentBase,
                                        public IShopSegment,
                                        public ISpecialOffersShop {
public:
    using Card = CShopMenuSpecialOfferItemBase;

    /// The countdown to the next day's offers goes into `header`, since the cards fill the strip.
    static CSpecialOffersShopSegment& Build(GameObject& root, GameObject& header);

    void Construct(CPlayerDataManagerFacade& managers, Container& container, CHintArrowController& arrows);
    void Init() override;
    bool IsValid() const override;
    void SetVisible() override;
    void SetInvisible() override;
    void CullItems(RectTransform& window) override;

    void OnNewDataLoadStart() override;
    void OnNewDataLoaded() override;

    CPlayerDataStoreManager& StoreManager() const override;
    CPlayerDataProgressManager& ProgressManager() const override;
    void RefreshShop() override;

    /// The first offer of every set that is on sale here.
    std::vector<std::string> GetAllOffersGuids() const;

    // Each scrolls to a card and points at it.
    void MoveToHiddenOffer();
    void PointAtTreasureJourney();
    void PointAtSpecialOfferByProductId(EProductId productId);
    void PointAtSpecialOfferByName(std::string_view offerName);

private:
    void LateUpdate() override;
    void UpdateLayout(bool animate) override;
    bool HasOwnCard(EDynamicOfferType type) const;
    static Template<Card> GenericCardOf(const CDataDynamicOfferSet& offerSet);
    void InstantiateNeededOffers();
    Card& AddCard(const Template<Card>& source, const std::string& guid);
    void SetCardsActive();
    void SetCountdown();
    std::vector<Card*> SortedCards() const;
    /// Without an offset, the arrow is on its buy button.
    void PointAtCard(FunctionRef<bool(const Card&)> matches, std::optional<float> arrowOffset);

    Ref<CPlayerDataManagerFacade> facade;
    Ref<Container> diContainer;
    Ref<CHintArrowController> hintArrowController;
    Ref<CanvasGroup> productsCG;
    Ref<GameObject> countdownChip;
    Ref<CUiCountdown> countdown;
    Ref<RectTransform> cullingWindow;
    std::vector<SOfferCardKind> kinds;
    /// A place for each of `kinds`, empty until it is needed.
    std::vector<Ref<Card>> ownCards;
    /// By the guid of a set's first offer. A card stays when its offer has gone, but is not shown.
    OrderedMap<std::string, Ref<Card>> genericCards;
    float spacing = 0;
    /// How many cards the last layout placed.
    int elementCount = 0;
    bool isActive = false;
    bool refreshInProgress = false;
};

} // namespace tramvik
