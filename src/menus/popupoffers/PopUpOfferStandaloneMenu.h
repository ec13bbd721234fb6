#pragma once

#include "menus/popupoffers/PopUpOfferMenuBase.h"
#include "platform/scene/Template.h"
#include "protocol/ids/DynamicOfferType.h"

namespace tramvik {

class CMenuManagerGlobal;
class CStandaloneOfferCard;
class Container;

/// Shows one of the shop's cards of whole sets alone.
class CPopUpOfferStandaloneMenu final : public CPopUpOfferMenuBase {
public:
    static CPopUpOfferStandaloneMenu& Build(GameObject& root);

    void Construct(Container& container, CMenuManagerGlobal& menus);

private:
    void MenuOpenStart() override;
    void MenuCloseEnd() override;
    void Show(const CDataDynamicOfferSet& offerSet) override;
    void ReportView(const CDataDynamicOfferSet& offerSet) const override;
    static Template<CStandaloneOfferCard> CardOf(EDynamicOfferType type);
    void MakeCard(EDynamicOfferType type);

    Ref<Container> diContainer;
    Ref<CMenuManagerGlobal> menuManager;
    Ref<RectTransform> panel;
    Ref<GameObject> cardPlace;
    Ref<CStandaloneOfferCard> currentItem;
};

} // namespace tramvik
