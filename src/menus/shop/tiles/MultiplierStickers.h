#pragma once

#include "platform/canvas/UiComponent.h"
#include "platform/json/Nullable.h"
#include "protocol/ids/ProductId.h"

namespace tramvik {

class CDataDynamicOfferSet;
class CPlayerDataOfferwallManager;
class CUiCountdown;
class CanvasGroup;
class Label;

/// The badge that says how much more an offer is worth than it costs. Pin it to a corner of a card.
class CValueMultiplierSticker final : public UiComponent {
public:
    static CValueMultiplierSticker& Build(GameObject& root);

    /// Both show it.
    void Set(EProductId product);
    void Set(float value);
    void SetVisible(bool state);

private:
    Ref<Label> valueText;
    Ref<CanvasGroup> canvasGroup;
};

/// The badge of the offerwall's bonus, with the time that it has left. It starts hidden.
class COfferwallMultiplierSticker final : public UiComponent {
public:
    static COfferwallMultiplierSticker& Build(GameObject& root);

    void Construct(CPlayerDataOfferwallManager& offerwall);
    void Init();
    /// Shows it while the bonus runs, unless it is on the card of an offer that is not about the offerwall.
    void Set(Nullable<CDataDynamicOfferSet> data);
    void Disable();

private:
    Ref<CPlayerDataOfferwallManager> offerwallManager;
    Ref<Label> bonusMultiplier;
    Ref<CUiCountdown> bonusCountdown;
    Nullable<CDataDynamicOfferSet> currentData;
};

} // namespace tramvik
