#pragma once

#include "art/kit/Faces.h"
#include "engine/menus/MenuPart.h"
#include "engine/widgets/UiText.h"
#include "menus/dispatch/TweenFirstNeededController.h"
#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"
#include "playerdata/vehicles/PlayerDataVehicleDecorator.h"
#include "protocol/ids/Rarity.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/TransportType.h"

namespace tramvik {

class CDispatchMenuBaseBase;
class CHintButton;
class CMenuBase;
class CPlayerDataContractDecorator;
class CPlayerDataManagerFacade;
class CTweener;
class CanvasGroup;
class GameObject;
class Image;
class Label;
class RectTransform;
struct CConfigStaticWorldBuildingItem;

/// The speakers of a dispatch menu: the advisor, while no vehicle can be sent, and the customer with the reward.
class CDispatchForContractStateMessenger final : public UiComponent,
                                                 public ITweenFirstNeeded,
                                                 public IMenuPartCloseStart {
public:
    static CDispatchForContractStateMessenger& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& managers);
    void Init(CDispatchMenuBaseBase& menu);
    void OnMenuCloseStart() override;

    void Set(std::shared_ptr<CPlayerDataContractDecorator> contract, bool materialFullyTransported);
    void Set(const CConfigStaticWorldBuildingItem& worldBuilding);

    /// False without a contract.
    bool IsAnyUnlockedVehicleVisibleInMenu() const;
    /// The menus hide their hint meanwhile.
    bool IsDevazVisibleAboveMenu() const { return isDevazVisibleAboveMenu; }
    RectTransform& ClaimButtonRT() const;

    bool RequestTween() const override { return shouldDispatchersButtonTween; }
    void SetTween(bool state) override;

    Action<> OnClaim;

private:
    void BuildAdvisor(const kit::Node& sheet);
    void BuildCustomer(const kit::Node& sheet);

    void Update() override;

    bool IsAnyVehicle(EVehicleState state, ERarity ofRarity) const;
    void ShowDevaz(bool isWanted);
    /// False when she has nothing to say.
    bool PrepareDevaz();
    /// Of a vehicle after which one can be sent.
    std::optional<std::int64_t> NextReturn() const;
    void ShowCustomer(bool isFinished);
    /// Why the customer cannot pay yet, as a text; empty if they can.
    std::string_view HindranceToClaim() const;
    void SetClaimButton();
    void OnClaimButtonClick();
    void OnRarityDescriptionButtonClick();
    void OpenDispatchersMenu();
    void OnMaterialMenuOpened(CMenuBase& menu);

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CDispatchMenuBaseBase> parentMenu;
    Ref<CanvasGroup> devaz;
    Ref<Label> infoMessageText;
    CUiText dispatcherReadyInText;
    Ref<CTweener> goToDispatchersButton;
    Ref<CHintButton> rarityDescriptionButton;
    Ref<GameObject> customerMessageBubble;
    Ref<Image> portraitImage;
    Ref<Label> customerName;
    Ref<Label> customerMessage;
    Ref<kit::ButtonFace> claimButton;
    Ref<CTweener> claimButtonTweener;

    std::shared_ptr<CPlayerDataContractDecorator> activeContract;
    ERegion region = ERegion::None;
    ETransportType acceptedTransport = ETransportType::None;
    ERarity rarity = ERarity::None;
    std::optional<std::int64_t> nextAvailableDispatcherTime;
    std::optional<std::int64_t> shownSecondsLeft;
    Tween devazTween;
    bool isDevazActive = false;
    bool isDevazVisibleAboveMenu = false;
    bool shouldDispatchersButtonTween = false;
};

} // namespace tramvik
