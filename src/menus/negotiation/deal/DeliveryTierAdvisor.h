#pragma once

#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"
#include "protocol/ids/Customer.h"

namespace tramvik {

class CDeliveryHintsPanel;
class CPlayerDataStandaloneDeliveryNegotiationMiniGame;
class Image;
class RectTransform;

/// The client, and what they have to say about the delivery.
class CDeliveryTierAdvisor final : public UiComponent {
public:
    static CDeliveryTierAdvisor& Build(GameObject& root);

    void Init(CPlayerDataStandaloneDeliveryNegotiationMiniGame& game);
    void SetActive(bool state);
    void Refresh();
    /// The next client steps up after the delay.
    void RefreshWithAnimation(float delay);
    RectTransform& ContractorRectTransform() const;

private:
    void RefreshAdvisorIcon();

    Ref<Image> customerIcon;
    Ref<CDeliveryHintsPanel> hintsPanel;
    Ref<CPlayerDataStandaloneDeliveryNegotiationMiniGame> miniGame;
    Tween switchIconSequence;
};

} // namespace tramvik
