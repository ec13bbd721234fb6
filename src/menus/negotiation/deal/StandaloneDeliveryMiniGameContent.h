#pragma once

#include "menus/negotiation/StandaloneGameplayTabContent.h"

namespace tramvik {

class CAttemptMaterialAnimationManager;
class CDeliveryCurrencyField;
class CDeliveryGameplayViewer;
class CDeliveryMaterialScrollPanelCard;
class CDeliverySelectedMaterialCard;
class CDeliverySelectedMaterialsPanel;
class CDeliveryTierAdvisor;
class CHintButton;
class CMenuManagerGlobal;
class CPlayerDataStandaloneDeliveryNegotiationMiniGame;
class RectTransform;

/// Delivery negotiation: a client wants goods loaded in an order that the player has to find out, row after row.
class CStandaloneDeliveryMiniGameContent final : public CBaseStandaloneMiniGameContent {
public:
    static CStandaloneDeliveryMiniGameContent& Build(GameObject& root);

    void Construct(CMenuManagerGlobal& menus);
    void Init(CPlayerDataStandaloneMiniGamesManager& manager, CStandaloneMiniGamePointsDisplay& pointsDisplay) override;
    void SetActive(bool state) override;
    void OnGameFinished() override;

    /// False when nothing was spent: there is no patience, or it is known not to belong there.
    bool TryAssignMaterialOnNextFreeSlot(CDeliverySelectedMaterialCard& source);
    /// Gives a point of patience back.
    void ReturnAttemptMaterial(CDeliveryMaterialScrollPanelCard& slot);
    /// From a full row until the next can be filled: taps do nothing then.
    bool IsValidateAnimationProcess() const { return isValidateAnimationProcess; }

    // For the tutorial.
    RectTransform& PatiencePointsRectTransform() const;
    RectTransform& ContractorRectTransform() const;
    /// The slots of the row in which the tutorial's wrong goods stand.
    RectTransform& WrongOrdersHelperTransform() const;
    CDeliverySelectedMaterialsPanel& MaterialsPanel() const { return *selectedMaterialsPanel; }
    CDeliveryGameplayViewer& GameplayViewer() const { return *gameplayViewer; }

private:
    void ProcessCompleteTier();
    void TryStartNextTier();
    void StartNextTier();
    void OnTierArrived();
    void RepaintAvailableMaterials();
    void OpenHintMenu();

    Ref<CDeliverySelectedMaterialsPanel> selectedMaterialsPanel;
    Ref<CDeliveryGameplayViewer> gameplayViewer;
    Ref<CDeliveryTierAdvisor> deliveryTierAdvisor;
    Ref<CDeliveryCurrencyField> currencyField;
    Ref<CAttemptMaterialAnimationManager> attemptMaterialAnimationManager;
    Ref<CHintButton> hintButton;

    Ref<CPlayerDataStandaloneDeliveryNegotiationMiniGame> deliveryNegotiationMiniGame;
    Ref<CMenuManagerGlobal> menuManagerGlobal;
    int lastSeenTier = 0;
    bool isValidateAnimationProcess = false;
    /// The delivery is done, and the next has yet to come from the server.
    bool isAwaitingTier = false;
};

} // namespace tramvik
