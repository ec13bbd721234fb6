#pragma once

#include "menus/buildings/BuildingsMenuItem.h"
#include "protocol/ids/CityBuildingId.h"

namespace tramvik {

class CDailyBuildingOverlay;
class CGameModeManager;
class CUiCountdown;
class CUiLastChanceSticker;
class GameObject;
class Image;
class Label;

/// The card of a building that is offered for a limited time and in a limited number.
class CBuildingOfferItem final : public CBuildingsMenuItem {
public:
    static CBuildingOfferItem& Build(GameObject& root);

    void Construct(CGameModeManager& modes);
    void Init() override;
    void SetActive(bool state);
    void SetOffer(ECityBuildingId building, std::string guid);
    bool IsActive() const { return isActive; }
    bool IsRevealed() const;
    /// What an arrow points at while it is hidden.
    RectTransform& GetHintTarget() const;
    /// Once a day for each building of a live event.
    void TrySendLiveEventBuildAnalytics();

private:
    void ShowAvailability() override;
    void OnButtonBuy() override;
    void ShowLook();
    void OnOverlayFadeOut();
    void SetLastChanceSticker();
    void OnEyeButton();

    Ref<CGameModeManager> gameModeManager;
    Ref<CUiCountdown> countdown;
    Ref<GameObject> countdownChip;
    Ref<CDailyBuildingOverlay> overlay;
    Ref<GameObject> soldOutSticker;
    Ref<Image> outline;
    Ref<Image> banner;
    Ref<Label> offerTitle;
    Ref<CUiLastChanceSticker> lastChanceSticker;
    std::string dealGuid;
    bool isActive = false;
    bool soldOut = false;
};

} // namespace tramvik
