#pragma once

#include "ui/widgets/hints/UiMarker.h"

namespace tramvik {

class CMainMenu;
class CPlayerDataManagerFacade;

/// Keeps the markers of the shop's tabs current while the shop is open.
class CShopMenuMarkersController final : public Component {
public:
    /// Takes the holders of its markers.
    CShopMenuMarkersController(GameObject& box, GameObject& boxInfo, GameObject& dispatcher, GameObject& specialOffers);

    void Construct(CMainMenu& menu, CPlayerDataManagerFacade& managers);
    void SetActive(bool state);

private:
    void SetMarkers();
    int BoxesForKeysCount() const;

    Ref<CMainMenu> mainMenu;
    Ref<CPlayerDataManagerFacade> facade;
    CUiMarkerWrapperPredefined boxMarker;
    CUiMarkerWrapperPredefined boxInfoMarker;
    CUiMarkerWrapperPredefined dispatcherMarker;
    CUiMarkerWrapperPredefined specialOffersMarker;
    bool active = false;
};

} // namespace tramvik
