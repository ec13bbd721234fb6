#pragma once

#include "protocol/ids/BuildingReward.h"
#include "protocol/ids/Rarity.h"
#include "ui/widgets/lists/UiCarousel.h"

namespace tramvik {

class CMenuManagerGlobal;
class CPlayerDataTransportPassManager;
class CUiRarityIconWithBg;
class GameObject;
class Label;
enum class ECityBuildingId : int;
enum class EVehicleId : int;

/// The page that shows what waits at the end of the free row, and leads there.
class CLastFreeRewardCarouselContent final : public CUiCarouselContent {
public:
    static CLastFreeRewardCarouselContent& Build(GameObject& root);

    void Construct(CMenuManagerGlobal& menus, CPlayerDataTransportPassManager& transportPass);
    void Refresh() override;

private:
    /// A fact about the reward, which is hidden where there is nothing to say.
    struct SFact {
        void Show(std::string_view value) const;
        void Hide() const;

        Ref<GameObject> row;
        Ref<Label> text;
    };

    void SetVehicle(EVehicleId vehicle);
    void SetRarity(ERarity value);
    void SetBuilding(ECityBuildingId building);
    void OnShow();

    Ref<Image> icon;
    SFact vehicleCapacity;
    SFact rarity;
    Ref<CUiRarityIconWithBg> rarityIcon;
    SFact areaBoost;
    SFact populationBoost;
    SFact maxPopulation;
    SFact maxMail;
    Ref<CMenuManagerGlobal> menuManager;
    Ref<CPlayerDataTransportPassManager> transportPassManager;
};

} // namespace tramvik
