#pragma once

#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"

namespace tramvik {

class CHintArrowController;
class CPlayerDataStandaloneMiniGamesManager;
class CStandaloneDeliveryNegotiationMiniGamePatienceManager;
class CTweener;
class CUiCountdown;
class Image;
class Label;
class RectTransform;

/// The client's patience, which every placement costs, and the way to more.
class CDeliveryCurrencyField final : public UiComponent {
public:
    static CDeliveryCurrencyField& Build(GameObject& root);

    void Construct(CPlayerDataStandaloneMiniGamesManager& games, CHintArrowController& hintArrows);
    void Init(CStandaloneDeliveryNegotiationMiniGamePatienceManager& patienceManager);
    void SetActive(bool state);
    void Refresh();

    bool IsEnoughPatience() const;
    void SpendPatience();
    /// Points out, if there is none left, where to get more.
    void ProcessNotEnoughCurrency();
    /// Opens the offers; says so if there are none left.
    void GetMore();

private:
    void Update() override;
    void OnPatienceGenerated();
    void RefreshGetMoreButtonPulse();
    std::string CountdownText() const;

    Ref<Image> currencyImage;
    Ref<Label> countText;
    Ref<CUiCountdown> generatedText;
    Ref<RectTransform> addButton;
    Ref<CTweener> pulseGetMoreButton;

    Ref<CStandaloneDeliveryNegotiationMiniGamePatienceManager> patience;
    Ref<CPlayerDataStandaloneMiniGamesManager> miniGamesManager;
    Ref<CHintArrowController> hintArrowController;
    Tween hardPulseTween;
    Tween textPulseTween;
    Tween iconPulseTween;
    int shownCapacity = 0;
    bool isActive = false;
};

} // namespace tramvik
