#pragma once

#include "platform/canvas/UiComponent.h"
#include "protocol/ids/CityBuildingId.h"
#include "protocol/ids/RewardId.h"
#include "protocol/ids/VehicleId.h"

namespace tramvik {

class CCurrencyIcon;
class CGameModeManager;
class CPlayerDataProgressManager;
class CUiRarityIconWithBg;
class CanvasGroup;
class GameObject;
class Image;
class Label;
enum class EPreviewSource : int;

/// Shows the reward that a pass is proudest of, and leads to its preview.
class CBuyTransportPassMainReward final : public UiComponent {
public:
    static CBuyTransportPassMainReward& Build(GameObject& root);

    void Construct(CGameModeManager& modes, CPlayerDataProgressManager& progress);
    void Init(EPreviewSource source);
    void Set(ERewardId reward);

private:
    void SetVehicle(EVehicleId vehicle);
    void SetBuilding(ECityBuildingId building);
    void SetCrate(ERewardId crate);
    void Show(CanvasGroup& group);
    void OpenPreview();

    Ref<Label> title;
    Ref<Image> vehicleIcon;
    Ref<CUiRarityIconWithBg> vehicleRarityIcon;
    Ref<Label> vehicleRarityText;
    Ref<Image> crateIcon;
    Ref<CUiRarityIconWithBg> crateRarityIcon;
    Ref<Label> crateRarityText;
    Ref<Image> buildingIcon;
    Ref<CCurrencyIcon> currencyIcon;
    Ref<Image> frameIcon;
    Ref<CanvasGroup> vehicleCG;
    Ref<CanvasGroup> crateCG;
    Ref<CanvasGroup> buildingCG;
    Ref<CanvasGroup> currencyCG;
    Ref<CanvasGroup> frameCG;
    Ref<CanvasGroup> rarityCrateCG;

    Ref<CGameModeManager> gameModeManager;
    Ref<CPlayerDataProgressManager> progressManager;
    EPreviewSource previewSource{};
    ERewardId rewardId{};
};

} // namespace tramvik
