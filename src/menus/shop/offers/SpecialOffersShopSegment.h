#pragma once

#include "menus/shop/offers/ShopMenuSpecialOfferItemBase.h"
#include "menus/shop/strip/ContinuousTabSegment.h"
#include "platform/base/FunctionRef.h"
#include "platform/scene/Template.h"

namespace tramvik {

class CHintArrowController;
class CUiCountdown;
class Container;

/// Hands a kind of card to the special offers. One stands beside the card's `Build`, and counts while it lives.
class COfferCardRegistration {
public:
    using Card = CShopMenuSpecialOfferItemBase;

    /// The card is built once `shouldBeInstantiated` holds, and looks its offer up by itself.
    explicit COfferCardRegistration(const Template<Card>& card,
                                    bool (*shouldBeInstantiated)(ISpecialOffersShop&) = nullptr);
    COfferCardRegistration(const COfferCardRegistration&) = delete;
    COfferCardRegistration& operator=(const COfferCardRegistration&) = delete;
    ~COfferCardRegistration();

    static const std::vector<const COfferCardRegistration*>& All();

    const Template<Card> Source;
    bool (*const ShouldBeInstantiated)(ISpecialOffersShop&);
};

/// The first segment: a card for each special offer. It stays out of the strip while no kind of card is registered.
class CSpecialOffersShopSegment final : public CContinuousTabSegmentBase,
                                        public IShopSegment,
                                        public ISpecialOffersShop {
public:
    using Card = CShopMenuSpecialOfferItemBase;

    /// The countdown to the next day's offers goes into `header`, since the cards fill the strip.
    static CSpecialOffersShopSegment& Build(GameObject& root, GameObject& header);
    /// How many offers ask for attention; none while they could not be seen.
    static int MarkerValue(const CPlayerDataStoreManager& store);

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
    void InstantiateNeededOffers();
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
    OrderedMap<const COfferCardRegistration*, Ref<Card>> instantiatedOffers;
    float spacing = 0;
    /// How many cards the last layout placed.
    int elementCount = 0;
    bool isActive = false;
    bool refreshInProgress = false;
};

} // namespace tramvik
