#pragma once

#include "config/buildings/CityBuildingType.h"
#include "platform/canvas/UiComponent.h"

namespace tramvik {

class CBuildingOfferItem;
class CHintArrowController;
class CPlayerDataManagerFacade;
class Container;
class GameObject;
class RectTransform;
struct CConfigStaticCityBuildingItem;

/// The day's offers, at the start of the Economy and Support lists.
class CBuildingsMenuSpecialItemsLayout final : public UiComponent {
public:
    /// The offers of one list, whose cards are made as they are needed.
    struct SOfferRow {
        ECityBuildingType type;
        Ref<GameObject> holder;
        Ref<RectTransform> divider;
        std::vector<Ref<CBuildingOfferItem>> cards{};
    };

    void Construct(CPlayerDataManagerFacade& managers, Container& container, CHintArrowController& arrows);
    void Set();
    void SetInactive();
    void HighlightHiddenOffer(int tabIndex);
    void TrySendEventAnalytics(int tabIndex);

    std::vector<SOfferRow> rows;

private:
    bool IsOnSale(const CConfigStaticCityBuildingItem& building) const;
    CBuildingOfferItem& CardAt(SOfferRow& row, size_t index);
    std::vector<CBuildingOfferItem*> ActiveCards(int tabIndex) const;

    Ref<CPlayerDataManagerFacade> facade;
    Ref<Container> diContainer;
    Ref<CHintArrowController> hintArrowController;
};

} // namespace tramvik
