#pragma once

#include "menus/shop/cards/StandaloneOfferCard.h"

namespace tramvik {

class CTreasureJourneyItem;
class CTreasureJourneySpaces;
class Container;

/// A path of rewards that are taken one after another. It serves the treasure journey and the chain deal.
class CTreasureJourney final : public CStandaloneOfferCard {
public:
    static CTreasureJourney& Build(GameObject& root, EDynamicOfferType type, EPlace place);

    void Construct(Container& container);
    void Init(ISpecialOffersShop& shop) override;
    void SetActive(bool state) override;
    void Set(bool animate) override;
    /// Chains come first.
    int GetSortingOrder() const override { return 0; }
    bool IsHidden() const override { return false; }
    /// The step that can be taken.
    RectTransform& GetHintTarget() const override;
    void SendPopUpAnalytics() const override;

    /// The step of that number, from 0; null past the end.
    CTreasureJourneyItem* GetReward(int index) const;
    /// For when the step before it has been taken.
    void SendNextRewardSeenAnalytics(int sourceIndex) const;

private:
    Ref<Container> diContainer;
    Ref<CTreasureJourneySpaces> spaces;
    std::vector<Ref<CTreasureJourneyItem>> items;
};

} // namespace tramvik
