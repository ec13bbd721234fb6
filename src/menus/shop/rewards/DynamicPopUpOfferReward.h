#pragma once

#include "platform/base/Callback.h"
#include "platform/canvas/UiComponent.h"
#include "protocol/ids/CityBuildingId.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/RewardId.h"
#include "protocol/ids/VehicleId.h"
#include "protocol/values/CurrencyAmount.h"
#include "protocol/values/DispatcherReward.h"
#include "protocol/values/MaterialAmount.h"

#include <optional>
#include <vector>

namespace tramvik {

class CCrateRewardVisual;
class CDataDynamicOffer;
class CGameModeManager;
class CMainMenu;
class CPlayerDataManagerFacade;
class CPopUpOfferVehicleHintArrow;
class CRewardTile;
class CUiRarityIconWithBg;
class CanvasGroup;
class GameObject;
class Image;
class Label;

enum class EPreviewSource : int;
struct SOfferGoods;
struct SRewardLook;

/// One of the goods of an offer on its platform.
class CDynamicPopUpOfferReward final : public UiComponent {
public:
    static constexpr Vec2 TileSize{360, 300};

    /// It starts hidden, in the middle of its parent.
    static CDynamicPopUpOfferReward& Build(GameObject& root, EPreviewSource previewSource);

    void Construct(CPlayerDataManagerFacade& managers, CGameModeManager& gameModes, CMainMenu& menu);

    // Each of these takes the place of what was shown before.
    /// The first of the offer's goods, of the kind that matters most.
    void SetReward(const CDataDynamicOffer& offer);
    void SetBuilding(ECityBuildingId id);
    /// Without `onEye`, its eye button shows the vehicle on the podium.
    void SetVehicle(EVehicleId id, Action<> onEye = {});
    void SetCrate(ERewardId id, ERegion crateRegion, int count);
    void SetMaterial(SMaterial reward);
    /// In the amount that this player gets. `onlyValue` leaves out the icon and the platform.
    void SetCurrency(SCurrency reward, bool onlyValue = false);
    void SetDispatcher(const SDispatcherReward& reward);
    void SetDispatchers(std::vector<SDispatcherReward> rewards);

    /// Shows it at that place of its parent, counted from the middle.
    void SetTransform(float scale, Vec2 localPosition);
    /// Shows it where it is.
    void SetTransform();
    /// Hides it, and forgets its reward.
    void Disable();

    /// Points at the eye of a building or of a legendary crate.
    void ShowCrateHintArrow();
    void HideCrateHintArrow();

    /// Tells an order where the reward starts its flight, and the seed of a building.
    void AddTo(SOfferGoods& goods) const;
    /// The offer has been bought: a crate rises, and dispatchers go to work.
    void Apply(Action<> onCrateAnimComplete = {});

    EVehicleId Vehicle() const { return vehicle; }
    bool SetAndActive() const { return isSet; }
    RectTransform& EyeButtonTransform() const;

    /// Whether amounts are those of the last region that the player has seen, not of the highest open one.
    bool usesLastRegionSeen = false;
    /// Whether a single crate has its "x1" too.
    bool countsSingleCrate = false;
    /// Whether a large amount is "x1,500", not "x1500".
    bool groupsDigits = true;

private:
    void ResetValues();
    void ShowPicture(const SRewardLook& look, float scale = 1, float drop = 0);
    void OnEye();

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CGameModeManager> gameModeManager;
    Ref<CMainMenu> mainMenu;

    Ref<CanvasGroup> canvasGroup;
    Ref<GameObject> platform;
    Ref<CRewardTile> tile;
    Ref<CCrateRewardVisual> crateVisual;
    Ref<GameObject> vehicleStats;
    Ref<CUiRarityIconWithBg> vehicleRarity;
    Ref<Label> vehicleRarityText;
    Ref<Label> vehicleCapacity;
    Ref<GameObject> multipleDispatcherVisual;
    std::vector<Ref<Image>> multipleDispatcherFaces;
    Ref<GameObject> eyeButton;
    Ref<CPopUpOfferVehicleHintArrow> crateHintArrow;

    // At most one kind of reward is set.
    std::optional<SCurrency> currency;
    std::optional<SMaterial> material;
    EVehicleId vehicle{};
    ECityBuildingId building{};
    ERewardId crateReward{};
    std::vector<SDispatcherReward> dispatchers;

    EPreviewSource previewSource{};
    ERegion region{};
    /// The purchase carries it, so that the server makes the same building.
    int buildingSeed = -1;
    Action<> onVehicleEye;
    bool isSet = false;
};

} // namespace tramvik
